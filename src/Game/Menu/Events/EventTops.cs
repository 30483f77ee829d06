/*
 * Builds the two top screens of an event, one while it runs and one after its end. The base
 * constructor ties the medal text to the shared storage and binds the help button; each subclass
 * then binds its own buttons. Taps that lead on within the event pass through WhileCurrent, which
 * checks the dates first, while the way home is bound directly. Open puts the finished top on the
 * screen, and the running top may go straight on to its quest list.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>What both tops of an event have: the medals, the exchange, the help and the way home.</summary>
public abstract class EventTopBase : FrameImage
{
    protected EventTopBase(string symbol, EventReleaseStorage storage)
        : base($"{EventRelease.SwfName}:{symbol}")
    {
        Storage = storage;
        // The text must be bound before medalCount is set on the next line, since the setter
        // writes the number through medalCountText. In the other order the new top would not show
        // its count.
        storage.medalCountText = Bind<TextField>("txtCount02");
        storage.medalCount = storage.getData.MedalCount;
        BindButton("mcHelpBtn", WhileCurrent(() => storage.eventReleaseHelpPopup.OpenPopup()));
    }

    protected EventReleaseStorage Storage { get; }

    /// <param name="questList">The list that the player comes back to from a quest, or 0.</param>
    public virtual void Open(int questList)
    {
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
        TakeBackKey(EventRelease.GoHome);
    }

    /// <summary>
    /// The dates are checked at each tap, not when the button is bound, so a top left open past the
    /// end of its event shows the update message instead of running the action.
    /// </summary>
    protected Action WhileCurrent(Action action) => Callback.While(() => !Storage.IsCheckUpdatePopup(), action);

    protected void OnEventExchange() => Storage.eventReleaseExchangePopup.OpenPopup();
}

/// <summary>The top of an event that runs.</summary>
public class EventReleaseTop : EventTopBase
{
    public EventReleaseTop(EventReleaseStorage storage)
        : base("mcMain", storage)
    {
        var top = storage.getData;
        BindButton("mcTitleBtn00", SystemSound.Confirm, WhileCurrent(() => QuestPopup.OpenPopup(0)));
        BindButton("mcTitleBtn01", SystemSound.Confirm, WhileCurrent(() => MissionPopup.OpenPopup()));
        BindButton("mcTitleBtn02", SystemSound.Confirm, WhileCurrent(() => LoginPopup.OpenPopup()));
        BindButton("mcTitleBtn03", SystemSound.Confirm, WhileCurrent(OnEventExchange));
        BindButton("mcHomeBtnAnimation/mcHomeBtn", SystemSound.Confirm, EventRelease.GoHome);
        SetMissionBadge(top.MissionBadgeCount);
        // Adds up both lists: 2 challenges left in the first and 3 in the second show as 5.
        SetNumber("txtCount01", top.QuestCount1 + top.QuestCount2);
        SetText("mcTxtPeriod/txtPeriod", CommonFrontDateUtil.Period(top.EventStartDate, top.EventEndDate));

        var banner = Bind<FrameImage>("Bannerposition");
        banner.MouseEnabled = top.IsGachaClose != 1;
        // Frame 0 goes with a banner that takes clicks, frame 1 with one that does not, which is
        // the case when IsGachaClose is 1.
        banner.CurrentFrame = banner.MouseEnabled ? 0 : 1;
        banner.OnMouseClickCallback = _ => WhileCurrent(OnStepGacha)();
    }

    /// <summary>
    /// The popups are built at first use and then kept, so the quest popup remembers its list
    /// between openings.
    /// </summary>
    private EventReleaseQuestPopup QuestPopup => field ??= new(Storage);
    private EventReleaseLoginHistoryPopup LoginPopup => field ??= new(Storage);
    /// <summary>
    /// The popup reports through the same method that set the badge in the constructor, so the
    /// badge follows the count after a claim as well.
    /// </summary>
    private EventReleaseMissionPopup MissionPopup => field ??= new(Storage) { cbMissionBadgeCount = SetMissionBadge };

    public override void Open(int questList)
    {
        base.Open(questList);
        foreach (string entrance in new[] { "mcHomeBtnAnimation", "mcCharacter" })
            Bind<AnimationWidget>(entrance).PlayAnimation(0, AnimationWidget.LastFrame);
        if (questList != 0)
            QuestPopup.OpenPopup(questList);
    }

    private static void OnStepGacha()
    {
        SystemSound.Play(SystemSound.Confirm);
        CommonUtility.GoTo(MenuGacha.SceneName);
    }

    private void SetMissionBadge(int count) => Bind<BadgeWidget>("mcBadge").AddNumber(count);
}

/// <summary>The top of an event that has ended.</summary>
public class EventReleaseCloseTop : EventTopBase
{
    public EventReleaseCloseTop(EventReleaseStorage storage)
        : base("mcCloseTop", storage)
    {
        BindButton("mcTitleBtn03", WhileCurrent(OnEventExchange));
        BindButton("mcHomeBtn", SystemSound.Confirm, EventRelease.GoHome);
    }
}
