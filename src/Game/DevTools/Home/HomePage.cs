/*
 * Brings up home screen pop-ups, guides and tutorial layers at the press of a button, with made-up
 * data where they need some. The constructor ties each button to a method that builds a fresh
 * view, wires up how it closes and then opens it. The only state kept is the number of tutorial
 * layers shown so far.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>What the home screen shows only now and then.</summary>
public class HomePage : GalleryPage
{
    private static readonly int[] sLayers = [2, 3, 5, 12, 20, 21, 22, 30, 31, 33];

    private int mLayersShown;

    public HomePage()
        : base("ホーム", "HomeGallery.swf:mcMain")
    {
        SetText("mcLock/txtcount", "あと3話で解放");
        BindButton("mcUpBtn", () => ShowRank(3, 4));
        BindButton("mcDownBtn", () => ShowRank(3, 2));
        BindButton("mcKeepBtn", () => ShowRank(6, 6));
        BindButton("mcResumeBtn", () => Look(new InterruptRetryQuestView(), "btnGreen", "mcRedBtn"));
        BindButton("mcGachaBtn", () => Look(new InterruptReceiveGachaView(), "btnGreen", "mcRedBtn"));
        BindButton("mcLeaderBtn", () => Look(new ReplaceLeaderPopup(), "mcBtnGreen06", "mcBtnRejection"));
        BindButton("mcGuideBtn", ShowGuide);
        BindButton("mcLayerBtn", ShowLayer);
    }

    /// <summary>
    /// Makes up a record of 14 battles that fits the change of rank: from 3 to 4 gives 10 wins and
    /// 4 losses, from 3 to 2 gives 4 and 10, and an unchanged rank gives 7 and 7. The third reward
    /// is filled only when the number rises. With this formula a change of more than 2 would make
    /// one count negative.
    /// </summary>
    private static void ShowRank(int before, int after)
    {
        var writer = new ByteBufferWriter();
        // The view takes a ClubRankingInfo, which reads from bytes, so the values are first
        // written to a buffer and read back from its start.
        new ClubRankingInfoGenerator
        {
            ClubName = "星屑一座",
            PrevRank = before,
            AfterRank = after,
            RecordWin = 7 + 3 * (after - before),
            RecordLose = 7 - 3 * (after - before),
            RewardName1 = "アストロメダル×300",
            RewardName2 = "ジェニー×20000",
            RewardName3 = after > before ? "ジェム×50" : "",
        }.Generate(writer);
        new InterruptClubRankUpView(new ClubRankingInfo(writer.Buffer, 0)).Show();
    }

    // There is no battle, draw or letter behind these questions, so every answer only closes them.
    private static void Look(FrontPopupBaseWidget popup, params string[] answers)
    {
        // The names must be buttons inside mcPopupEtcWin of the given popup. Assigning replaces
        // the callback that the button had.
        foreach (string answer in answers)
            popup.Bind<ButtonWidget>("mcPopupEtcWin/" + answer).OnButtonClickedCallback = _ => popup.HidePopup();
        popup.OpenPopup();
        popup.PushPressedCallback(popup.HidePopup);
    }

    private static void ShowGuide()
    {
        var guide = new OpenContentsGuideCommonWidget("MyPage.swf:mcFunctionOpenChara", null);
        // Set before the guide is shown, so that its close event already has something to hide it.
        guide.cbCloseEvent = () => guide.Hide(true);
        guide.ShowOpenWidget(0, 4, 24);
    }

    private void ShowLayer()
    {
        // The number is padded to two digits, so the first press opens mcTutorial02; after the
        // last entry the list starts again.
        var layer = new TutorialChild($"Tutorial.swf:mcTutorial{sLayers[mLayersShown++ % sLayers.Length]:00}");
        var screen = new Area(0, 0, GameConfig.BASE_SCREEN_WIDTH, GameConfig.BASE_SCREEN_HEIGHT);
        // An empty widget has no picture to give it a size, so it gets the screen's bounds and
        // takes clicks anywhere. Its click closes the layer, as OpenLayer is given no callback
        // here.
        var cover = new EmptyWidget { FixedLocalBoundsRect = screen, MouseEnabled = true };
        cover.OnMouseClickCallback = _ => layer.CloseLayer();
        layer.AddChild(cover);
        layer.OpenLayer(null);
        layer.PlayLayer();
    }
}
