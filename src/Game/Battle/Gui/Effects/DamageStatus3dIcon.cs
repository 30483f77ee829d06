using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The number, or the mark of a miss, that rises from a character.</summary>
public sealed class DamageStatus3dIcon : PooledEffect<DamageStatus3dIcon>, IEffectKind
{
    private const int MostShown = 999999;

    private List<NumberWidget> mNumberList = [];
    private AnimationWidget mAvoid = null!,
        mMiss = null!;
    private AnimationWidget[] mAnimations = [];

    public static string SWFPath => BattleGui.EffectSymbol("mcDamageStatus3D");
    public static int PoolSize => 20;

    public static Widget LayerOf(GuiManager gui) => gui.Root_Background;

    public void Play(int damage, Transform? anchor, EGuiDamageEffectType style) =>
        Play(damage, anchor, style, Vector3.Zero, Vector2.One);

    /// <param name="offset">In pixels of the screen.</param>
    /// <param name="scale">Without effect: all numbers of a style have one size.</param>
    public void Play(int damage, Transform? anchor, EGuiDamageEffectType style, Vector3 offset, Vector2 scale)
    {
        var number = mNumberList[(int)style];
        number.SetNumber(Math.Clamp(damage, 0, MostShown), isPadZero: false, initialPos: true);
        (Position, Offset) = (Vector2.Zero, new Vector2(offset.X, offset.Y));
        Show(number, anchor);
    }

    public void PlayMiss(Transform? anchor) => Show(mMiss, anchor);

    public void PlayAvoid(Transform? anchor) => Show(mAvoid, anchor);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mNumberList = LoadWidgetListByName<NumberWidget>("mcDamageEffect");
        (mAvoid, mMiss) = (Bind<AnimationWidget>("mcAvoidEffect"), Bind<AnimationWidget>("mcMissEffect"));
        mAnimations = [.. mNumberList, mAvoid, mMiss];
        foreach (var animation in mAnimations)
            animation.OnAnimationFinishedCallback += OnAnimationFinished;
    }

    private void Show(AnimationWidget shown, Transform? anchor)
    {
        foreach (var animation in mAnimations)
            animation.IsVisible = animation == shown;
        shown.PlayAnimation(0, LastFrame);
        Follow(anchor);
    }
}
