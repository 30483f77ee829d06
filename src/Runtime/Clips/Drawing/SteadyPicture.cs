namespace Vantrel.Runtime.Clips;

/// <summary>
/// What is seen of clips while artwork is being painted beside the game. What changes looks as before until all of it is there,
/// and what is new comes as a whole. Everything around them goes on meanwhile, but when one screen follows another, all waits.
/// </summary>
internal sealed class SteadyPicture
{
    /// <summary>
    /// What moves so far in one frame, and not because it grows around its middle, stands for something else now, as a row that
    /// a list uses again.
    /// </summary>
    private const float Jump = 64;

    /// <summary>A picture as small as this is painted within the frame that needs it.</summary>
    private const int PixelsAtOnce = 64 * 64;

    /// <summary>Only what hides at least such a part of the picture counts as a screen.</summary>
    private const int PartsOfScreen = 4;

    private Sheet mLast;
    private Sheet mNext;

    /// <summary>Whether artwork is drawn as if it were painted already.</summary>
    private bool mCountsOnPainters;

    /// <summary>What the object that is being drawn has lacked so far.</summary>
    private Gaps mGaps;

    /// <summary>The largest place of what is new and not seen yet.</summary>
    private Area mHeldBack;

    /// <summary>
    /// For so many frames the whole picture has stayed, until the screen that follows is there and painted. Those before it is
    /// there count half.
    /// </summary>
    private float mKept;

    public SteadyPicture()
    {
        mLast = new Sheet(this);
        mNext = new Sheet(this);
    }

    /// <summary>What was seen last.</summary>
    public DrawList Last => mLast.Quads;

    /// <summary>Draws an object, and returns what is seen of it in this frame.</summary>
    public DrawList Show(DisplayObject shown, in DrawState state)
    {
        App.Clips.Atlas.Prepare();
        // What is new, such as a letter, is mostly painted in time, and then once is enough.
        mCountsOnPainters = true;
        Draw(shown, state);
        mCountsOnPainters = false;
        if (!App.Clips.Atlas.Finish(waits: false))
            Draw(shown, state);
        bool isPageComing = App.Screen.FramesToPage > 0;
        bool isLast = isPageComing || KeepsScreen(state.Clip.Size / PartsOfScreen);
        // However long a page was in coming, it has time to be painted.
        mKept = isLast ? mKept + (isPageComing ? 0.5f : 1) : 0;
        // A scene begins in time, painted or not.
        isLast |= App.Screen.FramesToScene > 0;
        if (!isLast)
            Turn();
        Last.IsLast = isLast;
        Last.IsWhole = mGaps == Gaps.None;
        return Last;
    }

    /// <summary>Remembers where the picture of an object begins.</summary>
    public Start Begin()
    {
        var start = new Start(mNext.Quads.Count, mNext.Parts.Count, mGaps);
        mGaps = Gaps.None;
        return start;
    }

    /// <summary>Whether a picture is left out, as it or the one that takes its place is not there yet.</summary>
    /// <param name="picture">None for one that is on its way.</param>
    public bool LeavesOut(Texture? picture, bool isPainted, bool isOutdated)
    {
        isPainted |= mCountsOnPainters;
        bool isThere = isPainted && picture is { } it && (!it.IsBeingPainted || it.Width * it.Height <= PixelsAtOnce);
        if (isThere && !isOutdated)
            return false;
        picture?.Hurry();
        mGaps |= Gaps.Own | (isOutdated ? Gaps.Successor : Gaps.Picture);
        return true;
    }

    /// <summary>Ends the picture of an object. While it has to wait, it looks as it did in the last picture.</summary>
    public void End(DisplayContainer shown, in Start start, in DrawState state)
    {
        var gaps = mGaps;
        mGaps = start.Gaps | (gaps & ~Gaps.Own);
        bool isEmpty = mNext.Quads.Count == start.Quads;
        if (shown.Parent is not { } parent || (isEmpty && gaps == Gaps.None))
            return;
        var last = LastOf(shown);
        int waited = MustWait(shown, last.IsNew, isEmpty, gaps) ? last.Waited + 1 : 0;
        if (waited is > 0 and <= Screen.LongestWait && mKept < Screen.LongestWait)
        {
            mNext.TakeBack(start);
            if (last.IsNew)
                HoldBack(shown.Bounds.Transform(state.Matrix));
            // What has nothing else in it changes with what lies around: an old face must not stay beside a new name.
            else if (isEmpty && parent.Parent != null)
                mGaps |= Gaps.Own;
            else
                Repeat(last, state);
        }
        int quads = mNext.Quads.Count - start.Quads;
        mNext.Parts.Add(new Part(shown, start.Parts, start.Quads, quads, state.Matrix, shown.Position, shown.Scale, waited));
    }

    private void Draw(DisplayObject shown, in DrawState state)
    {
        mNext.Quads.Clear();
        mNext.Parts.Clear();
        mGaps = Gaps.None;
        mHeldBack = default;
        if (shown.Visible && state.Below(shown, out var below))
            shown.Draw(mNext.Quads, below);
    }

    /// <summary>Whether an object is not to be seen yet as it is now.</summary>
    private bool MustWait(DisplayContainer shown, bool isNew, bool isEmpty, Gaps gaps)
    {
        bool lacksPicture = (gaps & Gaps.Picture) != 0;
        bool isUnfinished = isNew
            ? lacksPicture
            : (gaps & Gaps.Own) != 0 || (isEmpty && lacksPicture) || (shown.ChangesAtOnce && gaps != Gaps.None);
        return isUnfinished && !shown.AwaitsNothing && !LiesInNew(shown);
    }

    /// <summary>Whether an object comes together with something new around it.</summary>
    private bool LiesInNew(DisplayContainer shown) =>
        shown.Parent is { Parent: not null } parent && (LastOf(parent).IsNew || LiesInNew(parent));

    private void HoldBack(in Area place)
    {
        if (place.Size > mHeldBack.Size)
            mHeldBack = place;
    }

    /// <summary>Shows an object, and all below it, as the last picture did, where it is now.</summary>
    private void Repeat(in Part last, in DrawState state)
    {
        if (!Matrix3x2.Invert(last.Place, out var back))
            return;
        var move = last.Place == state.Matrix ? Matrix3x2.Identity : back * state.Matrix;
        int shift = mNext.Quads.Count - last.FirstQuad;
        int partShift = mNext.Parts.Count - last.FirstPart;
        mNext.Quads.Add(mLast.Quads, last.FirstQuad, last.Quads, move, state.Clip);
        // The parts below are found by the numbers of their quads, which differ where an edge cuts them in another way.
        bool isCutAlike = mNext.Quads.Count == last.FirstQuad + last.Quads + shift;
        for (int i = last.FirstPart; isCutAlike && mLast.Parts[i].Object != last.Object; i++)
        {
            var below = mLast.Parts[i];
            mNext.Parts.Add(
                below with
                {
                    FirstPart = below.FirstPart + partShift,
                    FirstQuad = below.FirstQuad + shift,
                    Place = below.Place * move,
                    Waited = last.Waited + 1,
                }
            );
        }
    }

    /// <summary>
    /// Whether a screen has gone and the one that follows it is still being painted. Between them, the player would see an empty
    /// stage.
    /// </summary>
    private bool KeepsScreen(float least) =>
        mHeldBack.Size > least && (App.Screen.FramesToPage == 0 || mKept > 0 || HasLostGround(least));

    /// <summary>Whether what hid much of the last picture has gone from behind what is held back.</summary>
    private bool HasLostGround(float least) =>
        Last.Covers.Exists(ground =>
            ground.Area.Size > least
            && mHeldBack.Covers(ground.Area)
            && !mNext.Quads.Covers.Exists(cover => cover.Hides(ground.Area))
        );

    /// <summary>The next picture becomes the last.</summary>
    private void Turn()
    {
        (mLast, mNext) = (mNext, mLast);
        for (int i = 0; i < mLast.Parts.Count; i++)
        {
            var part = mLast.Parts[i];
            part.Object.Part = i;
            part.Object.ChangesAtOnce &= part.Waited > 0;
            part.Object.AwaitsNothing = false;
        }
    }

    /// <summary>What the last picture has shown of an object; nothing if it was not there.</summary>
    private Part LastOf(DisplayContainer shown) =>
        shown.Part < mLast.Parts.Count
        && mLast.Parts[shown.Part] is var last
        && last.Object == shown
        && (Vector2.DistanceSquared(last.Position, shown.Position) < Jump * Jump || last.Scale != shown.Scale)
            ? last
            : default;

    /// <summary>What an object lacks.</summary>
    [Flags]
    internal enum Gaps
    {
        None = 0,
        Picture = 1,

        /// <summary>A picture that takes the place of another. A row that a list uses again does not wait for it.</summary>
        Successor = 2,

        /// <summary>One of them lies directly in the object.</summary>
        Own = 4,
    }

    /// <summary>How much there was when an object's picture began.</summary>
    internal readonly record struct Start(int Quads, int Parts, Gaps Gaps);

    /// <summary>One picture, and what it shows of each object.</summary>
    private sealed class Sheet(SteadyPicture keeper)
    {
        public DrawList Quads { get; } = new() { Keeper = keeper };
        public List<Part> Parts { get; } = new(256);

        public void TakeBack(in Start start)
        {
            Quads.TakeBack(start.Quads);
            Parts.RemoveRange(start.Parts, Parts.Count - start.Parts);
        }
    }

    /// <summary>What a picture shows of an object.</summary>
    /// <param name="FirstPart">The first of the parts that lie below it, which come before it.</param>
    /// <param name="Waited">For how many pictures it has waited for its painters.</param>
    private readonly record struct Part(
        DisplayContainer Object,
        int FirstPart,
        int FirstQuad,
        int Quads,
        Matrix3x2 Place,
        Vector2 Position,
        Vector2 Scale,
        int Waited
    )
    {
        public bool IsNew => Quads == 0;
    }
}
