/*
 * Lays the home screen's buttons and badges over the doll and keeps them in step with MyPageInfo.
 * The constructor starts the music and binds the buttons; MenuMain then puts them to sleep, hands
 * in the info it fetched beforehand through OnPutLetterListResult, and wakes them when the news is
 * over. Request fetches the info anew and ends in that same method, which spreads it over badges,
 * countdown, open contents and quest campaigns. The popups come from MyPageResourcesManager and
 * report counts back through callbacks, some of which call Request again. OnDestroy cuts the ties
 * to objects that outlive the screen.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Title;

namespace Menu;

/// <summary>
/// What lies over the partner in the home scene: the boxes with their badges, banners, campaigns and the way to the arena.
/// </summary>
public partial class MainTop : FrameImage
{
    private const int Music = 2;
    private const int LargestBadge = 500;
    private const int UsualVoice = 1;
    private const int RareVoice = 2;
    private const int TouchesForRareVoice = 6;

    /// <summary>
    /// Buttons that SetButtonsEnable puts to sleep and wakes. BindBoxes keeps the chat button
    /// apart, so that one is not switched with them.
    /// </summary>
    private readonly List<ButtonWidget> mSleepers = [];

    /// <summary>
    /// Null until the first answer; until then a touch on the doll does nothing and the mission
    /// popup opens as normal.
    /// </summary>
    private MyPageInfo? mMyPageInfo;
    private CommonChatlogManager? mChatManager;
    private ButtonWidget mChatButton;
    private int mDollVoiceCount;
    private bool mIsGone;

    public MainTop()
        : base($"{MenuMain.SwfName}:mcMain")
    {
        KivethManager.offerCloseRePlayuMusicNo = Music;
        Sounds.PlayMusic(Music);
        BindBoxes();
        BindArena();
        BindBanners();
        Touchable("mcDollTouchArea").OnMouseClickCallback = _ => PlayDollVoice();
        BindButton("mcOffer", SystemSound.Confirm, KivethManager.Instance.OpenOffer);
        CreateOfferBtn();
        // A plain assignment, so this screen takes the place of an earlier listener. The offer
        // button has just been set by the flag and is set again when this runs.
        KivethManager.connetSuccessDelegate = CreateOfferBtn;
        GameManager.Instance.ApplicationFocusAction += OnFocus;
        TakeBackKey(TitleScene.OnTitlePressBackKey);
    }

    /// <summary>Runs an action after so many seconds, unless the scene ends before.</summary>
    public required Action<Action, float> Delay { get; init; }

    /// <summary>Starts or stops the calls of <see cref="CountDownMethod"/>.</summary>
    public required Action<bool> SwitchCountDown { get; init; }

    private static MyPageResourcesManager Resources => ServiceLocator.Require<MyPageResourcesManager>();
    private static SoundManager Sounds => ServiceLocator.Require<SoundManager>();

    public void SetButtonsEnable(bool isEnabled)
    {
        foreach (var button in mSleepers)
            button.IsButtonEnabled = isEnabled;
        Bind<FrameImage>("mcBannerBase").MouseEnabled = isEnabled;
        mCarouselWidget.IsVisible = isEnabled;
    }

    public void Request() => Calls.GetMyPageInfo.Send(OnPutLetterListResult);

    /// <summary>
    /// Takes both the info that MenuMain fetched before the scene and the answers to Request. An
    /// answer that comes after OnDestroy is dropped, because the screen it would write to is gone.
    /// </summary>
    public void OnPutLetterListResult(MyPageInfo info)
    {
        if (mIsGone)
            return;
        mMyPageInfo = info;
        Badge("mcNotice").AddNumber(info.NoticeBadgeCount);
        SetLetterBadgeCount(info.LetterBoxBadgeCount);
        SetPresentBadgeCount(info.PresentBadgeCount);
        SetMissionBadgeCount(info.MissionBadgeCount);
        SetLimitedMissionBadgeCount(info.LimitedMissionBadgeCount);
        StartCountDown((GvgState)info.GvgState, info.GvgTimeSec);
        OpenContentsController.SetOpenContentsInfo(info.OpenContentsInfo);
        SetActiveQuestCp(info.QuestBoostListList);
    }

    public void SetChatlogManager(CommonChatlogManager manager)
    {
        mChatManager = manager;
        manager.OnIsExistUnreadLogChangedCallback += OnIsExistUnreadLogChanged;
        // The callback brings later changes, so the state as it stands now is applied once by
        // hand.
        OnIsExistUnreadLogChanged(manager.IsExistUnreadLog);
    }

    public void SetLetterBadgeCount(int count) => Badge("mcLettertBox").AddNumber(count);

    public void SetMissionBadgeCount(int count) => Badge("mcMission").AddNumber(count);

    public void SetPresentBadgeCount(int count) => Badge("mcPresentBox").AddNumber(Math.Min(count, LargestBadge));

    /// <summary>
    /// Adds to the number shown, then sends the sum through the cap: 498 shown and 5 more give 503,
    /// which is passed on as 500.
    /// </summary>
    public void SetPresentBadgeAddCount(int count) => SetPresentBadgeCount(Badge("mcPresentBox").CurrentBadgeCount + count);

    public void SetLimitedMissionBadgeCount(int count)
    {
        // NoCampaign is a marker rather than a count: it hides the box, and any other value shows
        // it.
        SetVisible("mcSpecialMission", count != LimitedMissionPopup.NoCampaign);
        Badge("mcSpecialMission").AddNumber(Math.Min(count, LargestBadge));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mIsGone = true;
        // Removes this object's handler alone, so one that a newer screen has assigned meanwhile
        // stays in place.
        KivethManager.connetSuccessDelegate -= CreateOfferBtn;
        GameManager.Instance.ApplicationFocusAction -= OnFocus;
    }

    /// <summary>
    /// Lets the compiler accept the constructor, which fills the non-nullable mChatButton by way of
    /// this method.
    /// </summary>
    [MemberNotNull(nameof(mChatButton))]
    private void BindBoxes()
    {
        mChatButton = BindButton("mcChatIcon/mcChatIcon00", SystemSound.Confirm, OpenChat);
        mSleepers.AddRange(
            BindButton("mcNotice/mcNoticeBtn", () => Destination.To(DestinationType.Notice)),
            BindButton(
                "mcMission/mcMissionBtn",
                () => OpenContentsController.ShowNaviOnce(OpenContentsType.Mission, OpenMissionPopup)
            ),
            BindButton("mcLettertBox/mcLetter", OpenLetters),
            BindButton("mcPresentBox/mcPresent", OpenPresents),
            BindButton("mcSpecialMission/mcMissionBtn", OpenLimitedMissions)
        );
        SetVisible("mcSpecialMission", false);
        OnIsExistUnreadLogChanged(false);
        SetMissionBadgeCount(0);
    }

    private BadgeWidget Badge(string box) => Bind<BadgeWidget>($"{box}/mcBadge");

    private FrameImage Touchable(string path)
    {
        var part = Bind<FrameImage>(path);
        part.MouseEnabled = true;
        return part;
    }

    private void OnIsExistUnreadLogChanged(bool hasUnread) => SetVisible("mcChatIcon/mcShatBadge", hasUnread);

    private void OpenChat() => mChatManager?.Open();

    private void OpenMissionPopup()
    {
        // Fixed when the popup opens and captured by the callback below, so a beginner's list
        // keeps asking for fresh info even if a newer answer changes IsBiginner meanwhile.
        var type = mMyPageInfo?.IsBiginner == 1 ? MissionPopupType.Beginner : MissionPopupType.normal;
        var popup = Resources.GetMissionPopup();
        popup.cbUpdateHeaderMoneyCount = Bars.Header.UpdateMoneyCountRequest;
        popup.OpenPopup(
            type,
            SetPresentBadgeAddCount,
            count =>
            {
                SetMissionBadgeCount(count);
                if (type == MissionPopupType.Beginner)
                    Request(); // that may have been the beginner's last
            }
        );
    }

    private void OpenLetters()
    {
        Resources.LetterBoxPopup.CbItemCount = SetLetterBadgeCount;
        Resources.LetterBoxPopup.OpenPopup();
    }

    private void OpenPresents()
    {
        Resources.PresentPopup.OnListed = SetPresentBadgeCount;
        Resources.PresentPopup.CbItemCount = count =>
        {
            SetPresentBadgeCount(count);
            Request(); // what was received may have cleared a mission
        };
        Resources.PresentPopup.OpenPopup();
    }

    private void OpenLimitedMissions()
    {
        var popup = Resources.limitedMissionPopup;
        popup.cbMissionBadgeCount = SetLimitedMissionBadgeCount;
        // The name speaks of the letter box, but the count is added to the present box badge, as
        // with the mission popup.
        popup.cbLetterBoxBadgeCount = SetPresentBadgeAddCount;
        popup.OpenPopup();
    }

    private void PlayDollVoice()
    {
        if (mMyPageInfo is not { DollId: var dollId })
            return;
        Sounds.StopAllVoice();
        // Runs 1, 2, 3, 4, 5, 0 and round again, so the sixth touch lands on 0 and plays the rare
        // voice.
        mDollVoiceCount = (mDollVoiceCount + 1) % TouchesForRareVoice;
        int sound = mDollVoiceCount == 0 ? RareVoice : UsualVoice;
        Delay(() => Sounds.PlayVoice(dollId, sound, VoiceType.Common), 0);
        Resources.Greet();
    }

    private void CreateOfferBtn() => SetVisible("mcOffer", KivethManager.Instance.getOfferFlag);

    /// <summary>
    /// Regained focus does not bring the button back; that happens when CreateOfferBtn runs again
    /// through connetSuccessDelegate.
    /// </summary>
    private void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            SetVisible("mcOffer", false);
    }
}
