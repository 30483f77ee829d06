using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Introduces each feature the first time that the player comes to it.</summary>
public static partial class OpenContentsController
{
    private static readonly Dictionary<OpenContentsType, Guide> sGuides = new()
    {
        [OpenContentsType.Archive] = new(40, flags => flags.EnteredArchive, flags => flags.EnteredArchive = 1),
        [OpenContentsType.ArenaNote] = new(50, flags => flags.EnteredArenaNote, flags => flags.EnteredArenaNote = 1),
        [OpenContentsType.EnhanceDoll] = new(70, flags => flags.EnteredEnhanceDoll, flags => flags.EnteredEnhanceDoll = 1),
        [OpenContentsType.EnhanceFilm] = new(80, flags => flags.EnteredEnhanceFilm, flags => flags.EnteredEnhanceFilm = 1),
        [OpenContentsType.Support] = new(60, flags => flags.EnteredSupport, flags => flags.EnteredSupport = 1),
        [OpenContentsType.Mall] = new(100, flags => flags.EnteredMall, flags => flags.EnteredMall = 1),
        [OpenContentsType.Mission] = new(140, flags => flags.EnteredMission, flags => flags.EnteredMission = 1),
        [OpenContentsType.MallSlon] = new(120, flags => flags.EnteredMallSalon, flags => flags.EnteredMallSalon = 1),
        [OpenContentsType.Quest_Search] = new(10, flags => flags.EnteredQuestSearch, flags => flags.EnteredQuestSearch = 1),
        [OpenContentsType.Quest_Weekly] = new(30, flags => flags.EnteredQuestDaily, flags => flags.EnteredQuestDaily = 1),
        [OpenContentsType.Quest_Pino] = new(20, flags => flags.EnteredQuestPino, flags => flags.EnteredQuestPino = 1),
    };

    /// <summary>
    /// The flags as the server last sent them and the game has set them since. Before that, none is set or kept.
    /// </summary>
    public static OpenContentsInfoData SharedData => RuntimeData.Get(SharedDataKey.OpenContestInfo, new OpenContentsInfoData());

    /// <summary>Whether the server has sent them. Who resumes a battle comes to a menu before that.</summary>
    public static bool HasSharedData => RuntimeData.Get<OpenContentsInfoData?>(SharedDataKey.OpenContestInfo, null) != null;

    /// <summary>Clubs and the arena are open to the player.</summary>
    public static bool IsGvgTutorialFinished => SharedData.GvgTutorialProgress == OpenContentsInfoData.GvgTutorialFinished;

    /// <summary>What their locks say. Before the flags are there, nobody knows.</summary>
    public static string GvgCondition =>
        !HasSharedData ? ""
        : SharedData.OpenGvgContents > 0 ? $"あと{SharedData.OpenGvgContents}話で解放"
        : "アストロで解放";

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public static void SetOpenContentsInfo(OpenContentsInfo info) =>
        RuntimeData.Set(SharedDataKey.OpenContestInfo, OpenContentsInfoData.Of(info));

    /// <summary>A quest may have brought clubs nearer since the player was at home.</summary>
    public static void UpdateGvgCondition()
    {
        if (SharedData.OpenGvgContents > 0)
            Calls.GetMyPageInfo.Send(home =>
            {
                SharedData.OpenGvgContents = home.OpenContentsInfo.OpenGvgContents;
                Bars.Header.UpdateClubGate();
            });
    }

    /// <summary>Goes on to a feature, by way of its guide page if the player has not seen that yet.</summary>
    public static void ShowNaviOnce(OpenContentsType type, Action enter)
    {
        if (sGuides[type].Flag(SharedData) == 0)
            ShowNavi(type, enter);
        else
            enter();
    }

    public static void ShowNavi(OpenContentsType type, Action? onClose)
    {
        if (!sGuides.TryGetValue(type, out var guide))
            return;
        if (type == OpenContentsType.Mall)
            RequestShowNaviMall();
        guide.SetFlag(SharedData);
        ShowNavi(NaviPage(guide.Page), onClose);
    }

    public static void ShowNavi(string pagePath, Action? onClose)
    {
        WebViewClosePopupWidget.ShowWebViewClosePopup(pagePath, null);
        ServiceLocator.Require<WebViewManager>().OnCloseWebViewEvent = onClose;
    }

    public static void RequestShowNaviMall() => Calls.ShowNaviMall.Send();

    public static void RequestShowMessageGvgEdit()
    {
        SharedData.EnableButtonGvgEdit = 1;
        Calls.ShowMessageGvgEdit.Send();
    }

    public static void RequestShowMessageMall()
    {
        SharedData.ShowMessageMall = 0;
        Calls.ShowMessageMall.Send();
    }

    /// <summary>Says once that the guild battle's team and the chat have opened.</summary>
    public static void CheckAstroContentOpenMessage()
    {
        if (TutorialProgressUtility.GetProgress() != ETutorialProgress.Finished || SharedData.ShowMessageGvgEdit != 1)
            return;
        Messages.Refuse("お知らせ", "アストロ編成\nチャット\nが解放されました。");
        SharedData.ShowMessageGvgEdit = 0;
        RequestShowMessageGvgEdit();
    }

    private static string NaviPage(int number) => $"/html/navi/navi_{number:D3}.html";

    private sealed record Guide(int Page, Func<OpenContentsInfoData, int> Flag, Action<OpenContentsInfoData> SetFlag);
}
