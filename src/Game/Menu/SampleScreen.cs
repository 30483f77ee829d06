/*
 * Runs a simple screen from its authored fields: music, a text with a button, and optionally a
 * field scene with a doll. MenuStart shows the text and then starts loading the field, whose
 * callback either sets the camera or creates the doll; both report the loading as finished. The
 * mouse handler added with the text and the loaded field are given back when the screen goes.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Stands in for a scene that is still to be built: one line of text, a way on, and perhaps a doll in a field.</summary>
public class SampleScreen : FrontScreen
{
    [Authored] private string mText = "";
    /// <summary>Where its button leads. Without one it has header and footer.</summary>
    [Authored] private string mNext = "";
    [Authored] private int mMusic;
    [Authored] private string mField = "";
    /// <summary>
    /// Zero means no doll. It counts only when mField names a scene, as the doll is placed after
    /// that has loaded.
    /// </summary>
    [Authored] private int mDoll;

    private readonly MyPageResourcesManager mHome = new();

    protected override void MenuStart()
    {
        ServiceLocator.Require<SoundManager>().PlayMusic(mMusic);
        ShowText();
        if (mNext == "") Bars.Show();
        if (mField != "") StartFieldInitialize(mField, true, mDoll == 0 ? LookAtField : PlaceDoll);
    }

    public override void MenuUnloadingFinished()
    {
        base.MenuUnloadingFinished();
        ServiceLocator.UnregisterService<MyPageResourcesManager>();
        if (mFieldScene != null) App.Scenes.UnloadAsync(mFieldScene);
    }

    protected override void MenuOnDestroy()
    {
        // The background would otherwise keep calling Strike on a screen that is gone.
        if (ServiceLocator.Get<GuiManager>() is { } gui) gui.Root_Background.OnMouseDownCallback -= Strike;
    }

    private void LookAtField()
    {
        // Looks only in the first root of the scene. Without a root or a "Viewpoint" child the
        // camera stays where it is, and loading is still reported as finished.
        if (mFieldScene?.Roots is [var field, ..] && field.Transform.Child("Viewpoint") is { } viewpoint)
            (Camera.Main!.Transform.Position, Camera.Main.Transform.Rotation) = (viewpoint.Position, viewpoint.Rotation);
        OnLoadingSceneFinished?.Invoke();
    }

    private void PlaceDoll()
    {
        GameManager.Instance.StartService(mHome);
        MyPageResourcesManager.CreateDollAsync(mDoll, doll =>
        {
            // Finished is reported from the callback, so the loading lasts until the doll is there
            // and Strike can reach her.
            mHome.DollObject = doll;
            OnLoadingSceneFinished?.Invoke();
        }, invisibleLayer: false);
    }

    private void ShowText()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        var widget = new FrameImage("Sample.swf:mcSample");
        widget.SetText("txtMain", mText);
        widget.BindButton("mcNextBtn", GoOn).IsVisible = mNext != "";
        gui.Root_Hud.AddChild(widget);
        gui.Root_Background.OnMouseDownCallback += Strike;
    }

    private void GoOn()
    {
        // A tap during a running load is dropped without a sound, so a second tap can't ask for
        // the scene again.
        if (ServiceLocator.Require<LoadingManager>().IsLoading) return;
        SystemSound.Play(SystemSound.Confirm);
        CommonUtility.GoTo(mNext);
    }

    /// <summary>
    /// Does nothing until a doll has been created, or if she has no animator.
    /// </summary>
    private void Strike(Widget widget) => mHome.DollObject?.Get<Animator>()?.SetTrigger(AnimatorKey.Attack);
}
