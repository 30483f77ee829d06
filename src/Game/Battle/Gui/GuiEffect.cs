using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Plays a symbol over the scene while its object is active, and ends the object with it.</summary>
public sealed class GuiEffect : Component
{
    private AnimationWidget? mAnimationWidget;
    private Func<string, AnimationWidget> mOnCreateCallback = OnDefaultCreate;
    private Action? mOnPlayAnimationCallback;

    /// <summary>The library, without its extension.</summary>
    [Authored]
    public string SwfName { get; set; } = "";

    [Authored]
    public string Linkage { get; set; } = "";

    public static AnimationWidget OnDefaultCreate(string path) =>
        new(path) { Position = new Vector2(GameConfig.BASE_SCREEN_WIDTH, GameConfig.BASE_SCREEN_HEIGHT) / 2 };

    public void RegisterCreater(Func<string, AnimationWidget> create) => mOnCreateCallback = create;

    public void RegisterPlayAnimation(Action play) => mOnPlayAnimationCallback = play;

    // Only now, when every other component of the object has had its chance to register a creator.
    protected override void Start()
    {
        mAnimationWidget = mOnCreateCallback($"{SwfName}.swf:{(Linkage.Length > 0 ? Linkage : "mcMain")}");
        mAnimationWidget.OnAnimationFinishedCallback += _ =>
        {
            if (Get<PoolableObjectComponent>() != null)
                ResourceManager.Instance.DestroyGameObject(Object);
            else
                Object.Destroy();
        };
        ServiceLocator.Require<GuiManager>().Root_Untouchable3d.AddChild(mAnimationWidget);
        OnEnable();
    }

    protected override void OnEnable()
    {
        if (mAnimationWidget == null)
            return;
        mAnimationWidget.IsVisible = true;
        if (mOnPlayAnimationCallback != null)
            mOnPlayAnimationCallback();
        else
            mAnimationWidget.PlayAnimation(0, FrameImage.LastFrame);
    }

    protected override void OnDisable() => mAnimationWidget?.IsVisible = false;

    protected override void OnDestroy() => mAnimationWidget?.Parent?.RemoveChild(mAnimationWidget, isDestroy: true);
}
