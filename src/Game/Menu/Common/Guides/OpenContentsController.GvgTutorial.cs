using GameEngine.SharedData;
using Vantrel.Adventure;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

// The steps of the guild battle's tutorial that play in the menus.
public static partial class OpenContentsController
{
    private const string ClearEventName = "afqv_gvg_tutorial_clear";

    public static void PlayGvgTutorialPart1(Action? onEnd) => AdventureUtility.StartAdventure("Tutorial_0002_01_00_00", onEnd);

    public static void ShowGvgTutorialWebView(Action? onEnd) => ShowNavi(NaviPage(150), onEnd);

    /// <summary>After the practice battle: announces clubs, leads to their button and lets the player choose the hours.</summary>
    public static void PlayGvgTutorialPart2(Action? onEnd)
    {
        ShowNavi(NaviPage(160), Announce);

        void Announce()
        {
            Bars.Header.mcRereaceInfo.IsVisible = false;
            Bars.Header.SetClubBtnEnabled(true); // a grey plate would belie the announcement
            Overlay(0, PointAtClub).Show(true);
        }

        void PointAtClub()
        {
            var guide = Overlay(1);
            guide.cbClickClub = () =>
            {
                guide.Hide(true);
                Bars.Header.globalMenu.commonProfilePopup.popupProfile.profileAstroTimePopup.OpenPopup(
                    0,
                    0,
                    isFirst: true,
                    () => ShowNavi(NaviPage(90), onEnd)
                );
            };
            guide.Show(true);
        }
    }

    public static void ShowJoiningClubReward()
    {
        Overlay(2, Announce).ShowOpenWidget(0, 24, 24);

        static void Announce() => Overlay(3, () => { }).Show(true);
    }

    public static void RequestEndGvgTutorial()
    {
        if (IsGvgTutorialFinished)
            return;
        RuntimeData.Set(SharedDataKey.InGvgTutorialPractice, 0);
        SharedData.GvgTutorialProgress = OpenContentsInfoData.GvgTutorialFinished;
        Calls.ClearGvgTutorial.Send(OnAnswer, OnAnswer);
        App.Services.Attribution.Call("sendEvent", ClearEventName, new Dictionary<string, string>());

        static void OnAnswer() => SharedData.ShowMessageGvgEdit = 1;
    }

    // As popups, since they must cover the bars too. Without an action the veil only swallows taps.
    private static OpenContentsGuideCommonWidget Overlay(int number, Action? onDismissed = null)
    {
        var guide = new OpenContentsGuideCommonWidget($"FunctionOpen.swf:mcFanctionOpen{number:D3}", null);
        if (onDismissed == null)
            return guide;
        guide.cbCloseEvent = () =>
        {
            guide.Hide(true);
            onDismissed();
        };
        return guide;
    }
}
