using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The scene in which a new player chooses his name, before the stage of the theatre.</summary>
public class MenuUserRegister : FrontScreen
{
    private const int Music = 5;

    private CutSceneGachaTop? mCutScene;

    protected override void MenuStart()
    {
        SetCategory(EResourceCategory.MenuUserRegister);
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        ServiceLocator
            .Require<GuiManager>()
            .Root.AddChild(new UserRegisterTop { OnRegistered = () => mCutScene?.StopCutScene() });
        StartFieldInitialize(
            MenuGacha.FieldSceneName,
            false,
            () =>
            {
                mCutScene = new CutSceneGachaTop();
                mCutScene.PlayCutScene();
                GachaField.Find(GachaField.Lights)?.SetActive(false);
            }
        );
    }
}
