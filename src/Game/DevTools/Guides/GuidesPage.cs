/*
 * Lets a developer try the tutorial layer, the highlight, the club guide and the feature guides
 * one button at a time, beside a doll that can be turned. The page normally hides the header and
 * locks the bars. Handlers that need the bars in another state change them first and restore that
 * state in the callback that ends the guide, where they also write a report.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>
/// All that shows the player the way: a tutorial's layer, the highlight, overlays and guide pages. And a doll to turn.
/// </summary>
public class GuidesPage : ModelPage
{
    private const int Doll = 1007;

    private static readonly OpenContentsType[] sFeatures = Enum.GetValues<OpenContentsType>();

    /// <summary>
    /// Grows with each press; its remainder picks the feature, so the guides start over after the
    /// last one.
    /// </summary>
    private int mPagesShown;

    public GuidesPage()
        : base("ガイド", "ListGallery.swf:mcGuides")
    {
        ShowMeadow(new Vector3(0, 2, 8.4f), new Vector3(0, 0.2f, 0), 42);
        Resources.CreateDollAsync(
            Doll,
            doll =>
            {
                // The turning control gets the doll only if Put kept it; a doll that comes after
                // the page was left is already removed.
                if (Put(doll, Vector3.Zero))
                    Bind<ModelRotationControlerWidget>("mcTurn").gameObj = doll;
            },
            GameConfig.AnimatorType.Mypage,
            0,
            false
        );
        Bars.Show(header: false);
        Bars.Lock();
        BindButton("mcLayerBtn", ShowLayer);
        BindButton("mcHighlightBtn", Highlight);
        BindButton("mcOpenBtn", OpenClubs);
        BindButton("mcJoinBtn", OpenContentsController.ShowJoiningClubReward);
        BindButton("mcNaviBtn", () => OpenContentsController.ShowNavi(sFeatures[mPagesShown++ % sFeatures.Length], null));
    }

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    private void ShowLayer()
    {
        var layer = new TutorialChild("ListGallery.swf:mcLayer");
        // Lifts the lock from the constructor while the layer is open; the callback sets it again
        // after closing the layer.
        Bars.Lock(false);
        layer.OpenLayer(() =>
        {
            layer.CloseLayer();
            Bars.Lock();
            SetText("txtReport", "案内どおりにタップしました");
        });
    }

    private void Highlight()
    {
        var button = Bind<ButtonWidget>("mcNaviBtn");
        Gui.RegisterHighlight(
            button,
            () =>
            {
                Gui.ClearHighlight();
                SetText("txtReport", "ハイライトをタップしました");
            },
            useArrow: true
        );
    }

    // The header needs the place of the gallery's bar.
    private void OpenClubs()
    {
        // The gallery's bar hangs on this root, so hiding the root frees the top of the screen for
        // the header until the callback brings it back.
        Gui.Root_CutIn.IsVisible = false;
        Bars.Show();
        OpenContentsController.PlayGvgTutorialPart2(() =>
        {
            Gui.Root_CutIn.IsVisible = true;
            Bars.Show(header: false);
            Bars.Lock();
            SetText("txtReport", "クラブの案内が終わりました");
        });
    }
}
