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

    /// <summary>Where a number may move to: rather above its character than beside, where the next one stands.</summary>
    private static readonly Vector2[] sPlaces =
    [
        .. from x in Enumerable.Range(-4, 9)
        from y in Enumerable.Range(-6, 10)
        orderby 8 * x * x + y * y
        select new Vector2(40 * x, 40 * y),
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
    }

    private void Show(AnimationWidget shown, Transform? anchor)
    {
        foreach (var animation in mAnimations)
            animation.IsVisible = animation == shown;
        shown.PlayAnimation(0, LastFrame);
        mShown = shown;
        mEye = new(float.NaN);
        Follow(anchor);
        sRising.Value.Add(this);
    }

    protected override void OnPlaced()
    {
        var eye = Camera.Main?.Transform.Position ?? default;
        if (!(Vector3.Distance(eye, mEye) < Cut))
        {
            if (mShown.CurrentFrame > FramesToRead)
                LeaveWithTheShot();
            else
                KeepApart();
        }
        mEye = eye;
        Position += new Vector2(WayIn(AreaOnScreen), 0);
    }

    private void LeaveWithTheShot()
    {
        mShown.IsVisible = false;
        sRising.Value.Remove(this);
    }

    /// <summary>
    /// Moves aside from the dolls' faces and the numbers that are rising already, and in from the edge, so that all can be seen.
    /// </summary>
    private void KeepApart()
    {
        Position -= Shift;
        var own = AreaOnScreen;
        List<Area> others = [.. sRising.Value.Where(other => other != this).Select(other => other.AreaOnScreen)];
        List<Area> faces = [.. Faces()];
        Shift = sPlaces.MinBy(place =>
        {
            var there = Moved(own, place);
            var way = there with { Y = there.Y - Rise, Height = there.Height + Rise };
            return others.Sum(other => Size(there.Intersect(other)))
                + faces.Sum(face => Size(way.Intersect(face)))
                - Size(there.Intersect(sScreen));
        });
        Position += Shift;
    }

    private static IEnumerable<Area> Faces() =>
        ScreenAnchor.FindFaces(BattleManager.Instance.GetFighters(0).Concat(BattleManager.Instance.GetFighters(1)));

    /// <summary>From beyond the left or right edge, where a blow may throw somebody.</summary>
    private static float WayIn(Area area) =>
        Math.Max(sScreen.X - area.X, 0) - Math.Max(area.X + area.Width - sScreen.X - sScreen.Width, 0);

    private static Area Moved(Area area, Vector2 way) => area with { X = area.X + way.X, Y = area.Y + way.Y };

    private static float Size(Area area) => area.Width * area.Height;
}
