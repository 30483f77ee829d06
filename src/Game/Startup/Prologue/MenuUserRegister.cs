/*
 * Puts the name form on the GUI root, then loads the gacha field behind it and plays a cutscene
 * there until the form reports a registered name.
 */
using System.Collections;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The scene in which a new player chooses his name, before the stage of the theatre.</summary>
public class MenuUserRegister : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu, "UserRegister.swf", Field = MenuGacha.FieldSceneName)]
    public const string SceneName = "MenuUserRegister";
    private const int Music = 5;

    private CutSceneGachaTop? mCutScene;

    protected override IEnumerator MenuStart()
    {
        SetCategory(EResourceCategory.MenuUserRegister);
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        // The form goes up before the field is loaded, so mCutScene is read when the name is
        // registered, not now; while it is still null, the call does nothing.
        ServiceLocator
            .Require<GuiManager>()
            .Root.AddChild(new UserRegisterTop { OnRegistered = () => mCutScene?.StopCutScene() });
        yield return StartFieldInitialize(MenuGacha.FieldSceneName);
        mCutScene = new CutSceneGachaTop();
        mCutScene.PlayCutScene();
        GachaField.Find(GachaField.Lights)?.SetActive(false);
    }
}
