using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Stands in for a scene that is still to be built: one line of text, a way on, and perhaps a doll in a field.</summary>
public class SampleScreen : FrontScreen
{
    [Authored] private string mText = "";
    [Authored] private string mNext = "";
    [Authored] private int mMusic;
    [Authored] private string mField = "";
    [Authored] private int mDoll;

    private SceneObject? mModel;

    protected override void MenuStart()
    {
        ServiceLocator.Require<SoundManager>().PlayMusic(mMusic);
        ShowText();
        if (mField == "") return;
        StartFieldInitialize(mField, true, () => ResourceManager.Instance.CreateGameObjectAsync($"Characters/Doll/Dol_{mDoll:D4}", doll =>
        {
            mModel = doll;
            if (doll != null && mFieldScene?.Roots is [var field, ..])
            {
                doll.Transform.Position = field.Transform.Position;
                doll.Transform.Rotation = field.Transform.Rotation * Rotations.Euler(0, 180, 0);
            }
            OnLoadingSceneFinished?.Invoke();
        }));
    }

    public override void MenuUnloadingFinished()
    {
        base.MenuUnloadingFinished();
        ResourceManager.Instance.DestroyGameObject(mModel);
        if (mFieldScene != null) App.Scenes.UnloadAsync(mFieldScene);
    }

    protected override void MenuOnDestroy()
    {
        if (ServiceLocator.Get<GuiManager>() is { } gui) gui.Root_Background.OnMouseDownCallback -= Strike;
    }

    private void ShowText()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        var widget = new FrameImage("Sample.swf:mcSample");
        widget.SetText("txtMain", mText);
        widget.BindButton("mcNextBtn", GoOn);
        gui.Root_Hud.AddChild(widget);
        gui.Root_Background.OnMouseDownCallback += Strike;
    }

    private void GoOn()
    {
        if (ServiceLocator.Require<LoadingManager>().IsLoading) return;
        SystemSound.Play(SystemSound.Confirm);
        CommonUtility.StartPreloadChangeScene(mNext, true, ELoadingEffectType.Type0);
    }

    private void Strike(Widget widget) => mModel?.Get<Animator>()?.SetTrigger(Animator.Hash("attack"));
}
