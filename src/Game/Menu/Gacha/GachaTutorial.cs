using Vantrel.Media;

namespace Menu;

/// <summary>The new player's first draw, which he may repeat until he likes it.</summary>
public class GachaTutorial() : TutorialBase(SceneType.Gacha)
{
    private const int Layer = 4;

    public void TutorialStart()
    {
        if (!IsPlayTutorial)
            return;
        var popup = new TuGachaConfirmPopup(this);
        ServiceLocator.Require<GachaResourcesManager>().GachaResultPopup.IsTutorialAction = popup.OpenPopup;
        SetLayer(
            Layer,
            () =>
            {
                SystemSound.Play(SystemSound.Confirm);
                popup.Request();
            }
        );
    }
}
