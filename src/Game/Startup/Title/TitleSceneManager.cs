namespace Vantrel.Title;

/// <summary>The scene of the title, which is uncovered when its opening begins.</summary>
public class TitleSceneManager : StartUpSceneManager
{
    private TitleScene? mTitleScene;

    public override bool IsLoadingFinished() => mTitleScene is { IsReady: true };

    protected override void OnStart()
    {
        base.OnStart();
        mTitleScene = Get<TitleScene>();
    }
}
