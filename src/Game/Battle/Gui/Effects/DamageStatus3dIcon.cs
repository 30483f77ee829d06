using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The number, or the mark of a miss, that rises from a character.</summary>
public sealed class DamageStatus3dIcon : PooledEffect<DamageStatus3dIcon>, IEffectKind
{
    private const int MostShown = 999999;

    /// <summary>A camera that moves so many metres in one frame has cut to another shot.</summary>
    private const float Cut = 1.5f;

    /// <summary>Whatever has been seen for so long does not go on into the next shot.</summary>
    private const int FramesToRead = 12;

    /// <summary>How far a number rises before it fades.</summary>
    private const float Rise = 140;

    private static readonly Area sScreen = new(0, 0, 640, 1136);
    private static readonly Area sWord = new(-70, -25, 140, 50);

    /// <summary>Whoever is so far out of the picture takes the number along.</summary>
    private const float FarOut = 100;

    /// <summary>What each pixel weighs by which a number is nearer to somebody else than to whom it hits.</summary>
    private const float Straying = 200;

    /// <summary>
    /// What each pixel weighs by which a number covers the head of somebody else; one of her own head weighs 1.
    /// </summary>
    private const float Covering = 8;

    /// <summary>By how much a number has to be nearer to whom it hits, since attackers move on.</summary>
    private const float Clearance = 40;

    /// <summary>What each pixel weighs by which a number moves away: rather up than aside, where the next one stands.</summary>
    private static readonly Vector2 sFarness = new(16, 6);

    private static readonly Vector2[] sPlaces =
    [
        .. from x in Enumerable.Range(-4, 9) from y in Enumerable.Range(-9, 13) select new Vector2(40 * x, 40 * y),
    ];

    private static readonly PerGame<List<DamageStatus3dIcon>> sRising = new(() => []);

    private readonly List<NumberWidget> mNumberList;
    private readonly List<FrameImage?> mWords;
    private readonly AnimationWidget mAvoid;
    private readonly AnimationWidget mMiss;
    private readonly AnimationWidget[] mAnimations;
    private AnimationWidget mShown;
    private Vector3 mEye;

    public DamageStatus3dIcon()
    {
        mNumberList = LoadWidgetListByName<NumberWidget>("mcDamageEffect");
        mWords = [.. mNumberList.Select(number => number.LoadWidgetByPath<FrameImage>("mcWord"))];
        mAvoid = Bind<AnimationWidget>("mcAvoidEffect");
        mMiss = Bind<AnimationWidget>("mcMissEffect");
        mAnimations = [.. mNumberList, mAvoid, mMiss];
        mShown = mMiss;
        foreach (var animation in mAnimations)
            animation.OnAnimationFinishedCallback += OnAnimationFinished;
    }

    /// <summary>Whom it hits.</summary>
    public BattleCharacter? Struck { get; private set; }

    public static string SWFPath => BattleGui.EffectSymbol("mcDamageStatus3D");
    public static int PoolSize => 20;

    public static Widget LayerOf(GuiManager gui) => gui.Root_Background;

    private Area AreaOnScreen => Moved(mShown is NumberWidget number ? number.DigitsArea : sWord, Position);

    public void Play(int damage, Transform? anchor, EGuiDamageEffectType style) =>
        Play(damage, anchor, style, Vector3.Zero, Vector2.One);

    /// <param name="offset">In pixels of the screen.</param>
    /// <param name="scale">Without effect: all numbers of a style have one size.</param>
    public void Play(int damage, Transform? anchor, EGuiDamageEffectType style, Vector3 offset, Vector2 scale)
    {
        var number = mNumberList[(int)style];
        number.SetNumber(Math.Clamp(damage, 0, MostShown), isPadZero: false, initialPos: true);
        // A short number has moved to the middle, where its word is already.
        mWords[(int)style]?.Position = number.InitialPosition - number.Position;
        Position = Vector2.Zero;
        Offset = new Vector2(offset.X, offset.Y);
        Show(number, anchor);
    }

    /// <summary>Ends all numbers that still rise, read or not: what comes now is about something else.</summary>
    public static void ClearAll() => sRising.Value.ToList().ForEach(number => number.LeaveWithTheShot());

    public void PlayMiss(Transform? anchor) => Show(mMiss, anchor);

    public void PlayAvoid(Transform? anchor) => Show(mAvoid, anchor);

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        sRising.Value.Remove(this);
        Struck = null;
    }

    private void Show(AnimationWidget shown, Transform? anchor)
    {
        foreach (var animation in mAnimations)
            animation.IsVisible = animation == shown;
        shown.PlayAnimation(0, LastFrame);
        mShown = shown;
        mEye = new(float.NaN);
        Struck = BattleCharacterReferenceBehaviour.FindBearer(anchor);
        Follow(anchor);
        sRising.Value.Add(this);
    }

    protected override void OnPlaced()
    {
        var eye = Camera.Main?.Transform.Position ?? default;
        if (!(Vector3.Distance(eye, mEye) < Cut))
        {
            if (mShown.CurrentFrame > FramesToRead)
            {
                LeaveWithTheShot();
                return;
            }
            KeepApart();
        }
        mEye = eye;
        if (Position.X > -FarOut && Position.X < sScreen.Width + FarOut)
            Position += new Vector2(WayIn(AreaOnScreen), 0);
    }

    private void LeaveWithTheShot() => OnAnimationFinished(mShown);

    /// <summary>
    /// Moves aside from everybody's head and the numbers that are rising already, and in from the edge, so that all can be seen,
    /// but never to somebody else.
    /// </summary>
    private void KeepApart()
    {
        Position -= Shift;
        var own = AreaOnScreen;
        List<Area> others = sRising.Value.FindAll(other => other != this).ConvertAll(other => other.AreaOnScreen);
        var place = Struck == null ? Position : ScreenAnchor.FindFace(Struck) ?? Position;
        List<(Area Place, float Weight)> heads = [];
        List<Vector2> strangers = [];
        foreach (var character in BattleManager.Instance.CharacterList)
        {
            if (ScreenAnchor.FindHead(character) is not { } head)
                continue;
            heads.Add((head, character == Struck ? 1 : Covering));
            if (character != Struck && !head.Intersect(sScreen).IsEmpty)
                strangers.Add(head.Middle);
        }
        Shift = sPlaces.MinBy(way =>
        {
            var there = Moved(own, way);
            var path = there with { Y = there.Y - Rise, Height = there.Height + Rise };
            float away = Vector2.Distance(path.Middle, place) + Clearance;
            return others.Sum(other => there.Intersect(other).Size)
                + heads.Sum(head => head.Weight * path.Intersect(head.Place).Size)
                + Straying * strangers.Select(stranger => away - Vector2.Distance(path.Middle, stranger)).Append(0).Max()
                + (sFarness * way).Length()
                - there.Intersect(sScreen).Size;
        });
        Position += Shift;
    }

    /// <summary>From beyond the left or right edge, where a blow may throw somebody.</summary>
    private static float WayIn(Area area) =>
        Math.Max(sScreen.X - area.X, 0) - Math.Max(area.X + area.Width - sScreen.X - sScreen.Width, 0);

    private static Area Moved(Area area, Vector2 way) => area with { X = area.X + way.X, Y = area.Y + way.Y };
}
