namespace Vantrel.Gui;

/// <summary>Plays one animation over the scene and then ends with its object.</summary>
public class PlaySwfAnimationBehaviour : Component
{
    [Authored]
    private string mSwfName = "";

    [Authored]
    private string mLinkageName = "";

    private AnimationWidget mCutin = null!;

    protected override void Wake()
    {
        mCutin = new AnimationWidget($"{mSwfName}.swf:{mLinkageName}");
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(mCutin);
    }

    protected override void Start()
    {
        mCutin.IsVisible = true;
        mCutin.OnAnimationFinishedCallback += OnAnimationFinished;
        mCutin.PlayAnimation(0, FrameImage.LastFrame);
    }

    protected override void OnDisable() => mCutin.IsVisible = false;

    private void OnAnimationFinished(AnimationWidget widget)
    {
        ServiceLocator.Require<GuiManager>().Root_Hud.RemoveChild(mCutin);
        // A copy from a pool goes back to it; anything else ends here.
        ResourceManager.Instance.DestroyGameObject(Object);
        if (Object.ActiveSelf)
            Object.Destroy();
    }
}
