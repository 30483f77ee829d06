using System.Diagnostics;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>How what is drawn meets what is there.</summary>
internal enum Mixing
{
    Solid,

    /// <summary>Over a whole picture, without depth.</summary>
    Flat,
    SeeThrough,

    /// <summary>As a figure that fades, which hides what lies behind it.</summary>
    Fading,
    Glowing,
    GlowingOnTop,
}

/// <summary>What is drawn into.</summary>
[Flags]
internal enum Place
{
    Picture = 1,
    Window = 2,

    /// <summary>Cameras draw into a picture, or right into the window where that saves time.</summary>
    Either = Picture | Window,

    /// <summary>With several samples a pixel, as portraits are drawn.</summary>
    SmoothPicture = 4,

    /// <summary>The one in which cameras gather what the window shows. It has a depth even for flat things.</summary>
    WindowPicture = 8,
}

/// <summary>A way in which the game draws with a program.</summary>
/// <param name="Pictures">A letter for each picture, as <see cref="Rehearsal"/> knows them.</param>
internal readonly record struct FirstUse(
    string Program,
    Mixing Mixing,
    string Pictures = "",
    Omitted Omitted = Omitted.Nothing,
    bool IsPosed = false,
    Place Place = Place.Either
);

/// <summary>
/// Draws a speck without size in every way in which the game draws. A software renderer compiles a program anew for other
/// pictures, targets and mixing, and the frame that first needs it would stand still for up to a tenth of a second.
/// </summary>
internal sealed class Rehearsal(SceneGraphics scenes, ClipRenderer clips, WayWatch ways)
{
    /// <summary>What a new player meets in the prologue's title and first battles, in that order.</summary>
    private static readonly FirstUse[] sFirst =
    [
        new(ClipRenderer.Program, Mixing.Flat, "a", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "A", Place: Place.Window),
        new("Copy", Mixing.Flat, "a", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "p", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "w", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "h", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "P", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "W", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "H", Place: Place.Window),
        new(HiddenParts.Program, Mixing.Solid),
        new("Shadow", Mixing.Solid, IsPosed: true, Place: Place.Picture),
        new("Shadow", Mixing.Solid, Place: Place.Picture),
        new("Plain", Mixing.SeeThrough, "-"),
        new("Particle", Mixing.Glowing, "m"),
        new("Edges", Mixing.Flat, "a", Place: Place.Window),
        new(ClipRenderer.Program, Mixing.Flat, "a", Place: Place.Picture),
        new("Sky", Mixing.Solid, "s"),
        new("Field", Mixing.Solid, "a", Omitted.Picture),
        new("Field", Mixing.Solid, "ra"),
        new("Toon", Mixing.Solid, "m", Omitted.Picture, IsPosed: true),
        new("Toon", Mixing.Solid, "", Omitted.Picture | Omitted.Face, IsPosed: true),
        new("Outline", Mixing.Solid, IsPosed: true),
        new("Cloud", Mixing.Solid),
        new("Field", Mixing.Solid, "pa"),
        new("Toon", Mixing.Solid, "m", Omitted.Face, IsPosed: true),
        new("Image#4", Mixing.Flat, "app", Place: Place.Picture),
    ];

    /// <summary>What he meets later.</summary>
    private static readonly FirstUse[] sLater =
    [
        new("Grass", Mixing.Solid),
        new("Particle", Mixing.Glowing, "-"),
        new("Particle", Mixing.Glowing, "p"),
        new("Particle", Mixing.GlowingOnTop, "m"),
        new("Particle", Mixing.GlowingOnTop, "p"),
        new("Plain", Mixing.Glowing, "-"),
        new("Plain", Mixing.Glowing, "p"),
        new("Plain", Mixing.Glowing, "a"),
        new("Toon", Mixing.Fading, "-", Omitted.Picture, IsPosed: true),
        new("Toon", Mixing.Fading, "m-", IsPosed: true),
        new("Outline", Mixing.Fading, IsPosed: true),
        new("Toon", Mixing.Solid, "-", Omitted.Picture),
        new("Outline", Mixing.Solid),
        new("Water", Mixing.Solid, "ap"),
        new("Toon", Mixing.Solid, "p", Omitted.Face, IsPosed: true, Place: Place.SmoothPicture),
        new("Toon", Mixing.Solid, "m", Omitted.Face, IsPosed: true, Place: Place.SmoothPicture),
        new("Outline", Mixing.Solid, IsPosed: true, Place: Place.SmoothPicture),
        new("Field", Mixing.Solid, "a", Omitted.Picture, Place: Place.SmoothPicture),
        new("Edges", Mixing.Flat, "-", Place: Place.Picture),
        new("Image#0", Mixing.Flat, "a", Place: Place.Picture),
        new("Image#2", Mixing.Flat, "pa-", Place: Place.Picture),
        new("Image#3", Mixing.Flat, "pp", Place: Place.Picture),
        new("Image#7", Mixing.Flat, "a", Place: Place.Picture),
        new("Image#8", Mixing.Flat, "a", Place: Place.Picture),
        new("Image#9", Mixing.Flat, "apppp", Place: Place.Window | Place.WindowPicture),
        new("Image#10", Mixing.Flat, "aa", Place: Place.Window | Place.WindowPicture),
        new("Image#11", Mixing.Flat, "a", Place: Place.Picture),
        new("Image#12", Mixing.Flat, "aa", Place: Place.Window | Place.WindowPicture),
        new("Image#10", Mixing.Flat, "aa", Place: Place.Picture),
        new("Image#2", Mixing.Flat, "aa-", Place: Place.Picture),
        new("Image#2", Mixing.Flat, "p-a", Place: Place.Picture),
        new("Field", Mixing.Solid, "", Omitted.Picture | Omitted.Shadows),
        new("Field", Mixing.Solid, "r", Omitted.Shadows),
        new("Field", Mixing.Solid, "p", Omitted.Shadows),
        new("Toon", Mixing.Solid, "p", Omitted.Face, IsPosed: true),
        new("Toon", Mixing.Fading, "m", Omitted.Picture, IsPosed: true),
        new("Image#1", Mixing.Flat, "a", Place: Place.Picture),
        new(ClipRenderer.Program, Mixing.Flat, "M", Place: Place.Window),
        new("Plain", Mixing.Solid, "-"),
        new("Plain", Mixing.Solid, "p"),
        new("Plain", Mixing.Solid, "s"),
        new("Toon", Mixing.Solid, "m", Omitted.Picture, IsPosed: true, Place: Place.SmoothPicture),
        new("Toon", Mixing.Solid, "", Omitted.Picture | Omitted.Face, IsPosed: true, Place: Place.SmoothPicture),
        new("DollAtlas", Mixing.Solid, "mppp", Place: Place.SmoothPicture),
    ];

    /// <summary>Each with one place.</summary>
    private static readonly FirstUse[] sAll = [.. sFirst.SelectMany(InEachPlace), .. sLater.SelectMany(InEachPlace)];

    private static readonly Dictionary<char, PictureKind> sKinds = new()
    {
        ['a'] = PictureKind.Any,
        ['w'] = PictureKind.EvenWidth,
        ['h'] = PictureKind.EvenHeight,
        ['p'] = PictureKind.Even,
        ['A'] = PictureKind.Sharp,
        ['W'] = PictureKind.EvenWidth | PictureKind.Sharp,
        ['H'] = PictureKind.EvenHeight | PictureKind.Sharp,
        ['P'] = PictureKind.Even | PictureKind.Sharp,
        ['m'] = PictureKind.Even | PictureKind.Mipmaps,
        ['M'] = PictureKind.EvenHeight | PictureKind.Mipmaps | PictureKind.Sharp,
        ['s'] = PictureKind.Even | PictureKind.Repeats,
        ['r'] = PictureKind.Even | PictureKind.Mipmaps | PictureKind.Repeats,
        ['-'] = PictureKind.None,
    };

    /// <summary>The last of them draws the sparks that answer a tap.</summary>
    private const int ProgramsOfSplashes = 6;
    private const int ProgramsPerScreen = 8;

    /// <summary>So many can be slow for other reasons.</summary>
    private const int MostSlow = 4;

    /// <summary>After so many, frames are slow by what they show, and no longer wait for what is compiled aside.</summary>
    private const int MostSlowFrames = 6;

    /// <summary>What was compiled on an earlier day comes from the disk with less work.</summary>
    private static readonly TimeSpan sFromDisk = TimeSpan.FromMilliseconds(6);
    private static readonly TimeSpan sLinkedFromDisk = TimeSpan.FromMilliseconds(25);
    private static readonly TimeSpan sShortFrame = TimeSpan.FromMilliseconds(12);
    private static readonly TimeSpan sSlowFrame = TimeSpan.FromMilliseconds(20);
    private static readonly TimeSpan sLongFrame = TimeSpan.FromMilliseconds(40);

    private static readonly Quad sSpeck = new(Vector2.One, Vector2.One, Vector2.One, Vector2.One, Vector4.Zero, 0, 0);
    private static readonly Area sView = new(0, 0, 2, 2);

    private readonly Texture mPicture = new(8, 8, isRenderTarget: true);
    private readonly Texture mFlatPicture = new(8, 8, isRenderTarget: true);
    private readonly Dictionary<char, Texture> mPictures = sKinds.ToDictionary(
        kind => kind.Key,
        kind => PictureKinds.Make(kind.Value)
    );
    private readonly Mesh mSpeck = Speck();
    private readonly PosedMesh mPosedSpeck = new(Speck());
    private readonly DrawList mClip = new();

    // The renderer never keeps on the disk what it compiles for these, so each start waits for a loading screen to hide it.
    private readonly Queue<Place> mCopies = new([Place.SmoothPicture, Place.Window]);
    private bool mWasSeen;

    // A graphics card compiles a program when it is linked, and hardly anything later, so one way is enough for each.
    private readonly Queue<int> mToLink = new(
        Enumerable.Range(0, sAll.Length).DistinctBy(way => (sAll[way].Program, sAll[way].Omitted))
    );
    private int mFramesOfScreen;

    // None while everything comes from the disk.
    private BackgroundRehearsal? mAside;
    private int mDone;

    // How many it compiled although they should have been on the disk, where it may be unable to write.
    private int mSlow;
    private int mSlowFrames;

    public static int Count => sAll.Length;

    /// <summary>How many of them a new player needs within his first minute.</summary>
    public static int CountAtFirst { get; } = sFirst.SelectMany(InEachPlace).Count();

    /// <summary>Takes the first steps, which tell whether the renderer has to compile.</summary>
    public void Begin()
    {
        // The very first draw costs more at any time.
        Try(mDone++);
        LinkAnew();
        TryNext(sFromDisk);
    }

    /// <summary>Goes on while a loading screen hides it, and else a little in each frame.</summary>
    /// <param name="frame">How long drawing the frame has taken so far.</param>
    public void Continue(bool isCovered, TimeSpan frame)
    {
        mSlowFrames = isCovered ? 0 : Math.Clamp(mSlowFrames + (frame > sSlowFrame ? 1 : -1), 0, MostSlowFrames);
        mAside?.MustRest = mSlowFrames == MostSlowFrames;
        // The first loading screen is not kept any longer.
        mWasSeen |= !isCovered;
        if (isCovered && mWasSeen && mCopies.TryDequeue(out var from))
        {
            scenes.RehearseCopy(from, mPicture);
            return;
        }
        // A walk with pictures shows too few frames to come to the last way.
        while (WayWatch.IsHeard && mDone < sAll.Length)
            TryNext(sLinkedFromDisk);
        if (mDone == sAll.Length)
            ways.Report();
        if (mDone == sAll.Length || (!isCovered && (mSlow > MostSlow || App.Clock.InFrame > sLongFrame)))
            return;
        var most = isCovered ? DesktopWindow.LoadingPerFrame : sShortFrame - frame;
        long began = Stopwatch.GetTimestamp();
        do
        {
            if (mAside?.Has(mDone) == false)
                return;
            TryNext(sLinkedFromDisk);
        } while (mDone < sAll.Length && Stopwatch.GetElapsedTime(began) < most);
    }

    /// <summary>Has a graphics card link what is seen before the first loading screen.</summary>
    public void BeginOnCard()
    {
        for (int i = 0; i < ProgramsOfSplashes; i++)
            Link(mToLink.Dequeue());
    }

    /// <summary>Has it link the others behind loading screens: one in a frame, and so few that none lasts noticeably longer.</summary>
    public void ContinueOnCard(bool isCovered)
    {
        mFramesOfScreen = isCovered ? mFramesOfScreen + 1 : 0;
        if (mFramesOfScreen is > 0 and <= ProgramsPerScreen && mToLink.TryDequeue(out int way))
            Link(way);
    }

    /// <summary>Draws in one of the ways, even where no game runs that could tell of a refused program.</summary>
    public void Link(int way)
    {
        try
        {
            Try(way);
        }
        catch (InvalidOperationException)
        {
            // The scenes that need it try once more, and then do without.
            scenes.Leave();
            ways.IsRehearsing = false;
        }
    }

    private void TryNext(TimeSpan quick)
    {
        var worked = ThreadTime.Worked;
        Try(mDone++);
        if (ThreadTime.Worked - worked < quick)
            return;
        LinkAnew();
        // Where the display gives no second context, it will not give one later either.
        if (mSlow++ == 0)
            mAside = BackgroundRehearsal.Begin(mDone);
    }

    /// <summary>Draws in one of the ways.</summary>
    public void Try(int number)
    {
        var use = sAll[number];
        bool hasDepth = use.Mixing != Mixing.Flat || use.Place == Place.WindowPicture;
        ways.IsRehearsing = true;
        scenes.Enter(use.Place, hasDepth ? mPicture : mFlatPicture, isFlat: !hasDepth);
        if (use.Program == ClipRenderer.Program)
        {
            mClip.Clear();
            mClip.Add(sSpeck, sView, mPictures[use.Pictures[0]]);
            clips.Draw(mClip.Vertices, mClip.Batches, Vector2.Zero, Vector2.One);
        }
        else if (use.Program == HiddenParts.Program)
            HiddenParts.FillDepth(new Area(0, 0, 1, 1));
        else
            scenes.Rehearse(
                use,
                use.IsPosed ? mPosedSpeck.Mesh : mSpeck,
                use.IsPosed ? mPosedSpeck : null,
                [.. use.Pictures.Select(kind => mPictures[kind])]
            );
        scenes.Leave();
        ways.IsRehearsing = false;
    }

    /// <summary>
    /// To be called after something was compiled. That changes a program, and the renderer would keep all that it compiles of
    /// the changed one under names by which no other context and no later start looks for it.
    /// </summary>
    public void LinkAnew()
    {
        scenes.ForgetPrograms();
        clips.ForgetProgram();
    }

    private static IEnumerable<FirstUse> InEachPlace(FirstUse use) =>
        Enum.GetValues<Place>()
            .Where(place => int.IsPow2((int)place) && use.Place.HasFlag(place))
            .Select(place => use with { Place = place });

    private static Mesh Speck()
    {
        var mesh = new Mesh { Positions = new Vector3[3] };
        mesh.Parts.Add([0, 1, 2]);
        return mesh;
    }
}
