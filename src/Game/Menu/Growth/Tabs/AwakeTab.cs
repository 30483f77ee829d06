/*
 * Shows which abilities of the doll are awakened, lets the player awaken one through a popup, and
 * performs the final awakening of a page. Opening hides both pages and asks the server; the answer
 * goes to Show, which stores the doll and the abilities and draws one page. Spending an ability or
 * a final awakening brings back the same kind of answer, so it ends in Show as well. The state of
 * a final awakening is not stored but worked out from the doll when it is needed.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>How far an ability of the board is.</summary>
public enum AwakeSlotState
{
    Lock = 0,
    Finish = 1,

    /// <summary>Its materials are there. Today's board shows that by its picture alone, and counts it as locked.</summary>
    Stanby = 2,
}

/// <summary>The doll's board: two pages of abilities, each of which ends in a final awakening.</summary>
public sealed class AwakeTab : GrowthTab
{
    private const string Title = "覚醒";
    private const string Board = "mc04Awake";
    /// <summary>
    /// These three serve both as the state of a final awakening and as the frames of the stars and
    /// final buttons, so their numbers must match the order of the frames.
    /// </summary>
    private const int Locked = 0;
    private const int Ready = 1;
    private const int Done = 2;

    private static readonly int[] sSounds = [133, 135];

    /// <summary>The page of each slot, and the number of its clips there.</summary>
    private static readonly (int Page, int Clip)[] sSlots =
    [
        (0, 0),
        (0, 1),
        (0, 2),
        (1, 1),
        (1, 2),
        (1, 3),
        (1, 4),
        (1, 5),
        (1, 0),
    ];

    /// <summary>
    /// The index is the page. Count is the number of awakenings from which the final one of that
    /// page is done, and the two texts are for a tap that comes too early.
    /// </summary>
    private static readonly (AwakeCategoryValue Count, string Gift, string Conditions)[] sFinals =
    [
        (
            AwakeCategoryValue.AwakeFirst,
            "覚醒させてタクティクスを\n解放するには下記の2つを\n満たす必要があります。",
            "①3回能力解放\n②親密度Lv2"
        ),
        (
            AwakeCategoryValue.AwakeSecond,
            "覚醒させてフィルム枠+1を\n解放するには下記の2つを\n満たす必要があります。",
            "①6回能力解放\n②親密度Lv3"
        ),
    ];

    private NewEnhanceAwakePopup? mPopup;
    private FinalAwakeNoticePopup? mNotice;
    private NewAwakeResult? mResult;
    private EnhanceAwakeBonusData[] mBonuses = [];

    public AwakeTab(NewEnhanceTop screen)
        : base(screen, "mc04ConfigWin")
    {
        foreach (var (slot, (page, clip)) in sSlots.Index())
            Body.Bind<FrameImage>($"{Page(page)}/Star0{clip}").OnTap(() => onClickAwakeSlot(slot));
        foreach (var (page, _) in sFinals.Index())
            Body.Bind<FrameImage>(FinalButton(page)).OnTap(() => onClickFinalAwake(page));
    }

    /// <summary>Whether the board shows an ability as one that can be had now.</summary>
    public bool GetIsCanAwake(int slot) => StarAt(slot).CurrentFrame == Ready;

    public override void Open()
    {
        // Both pages stay hidden until the answer comes, so the board of the doll shown before is
        // not seen under the new one.
        foreach (var (page, _) in sFinals.Index())
            Body.SetVisible(Page(page), false);
        mScreen.Requests.Ask(Calls.GetDollAwake, new() { UserDollId = Doll.UserDollId, TabOnlyFlag = 1 }, Show);
    }

    private static string Page(int page) => $"{Board}/mc04AwakeFrame0{page}";

    private static string FinalButton(int page) => $"{Page(page)}/mcBtnAwake0{page}";

    private static AwakeSlotState StateOf(EnhanceAwakeBonusData bonus) =>
        bonus.AwakeFlag != 0 ? AwakeSlotState.Finish : AwakeSlotState.Lock;

    /// <summary>
    /// A slot is a place in the server's list and not the number of a clip: slot 8 is (1, 0), so
    /// its star is Star00 on page 1.
    /// </summary>
    private FrameImage StarAt(int slot) => Body.Bind<FrameImage>($"{Page(sSlots[slot].Page)}/Star0{sSlots[slot].Clip}");

    /// <summary>Lights an ability whose materials are there.</summary>
    private void SwitchAwakeFlag(int slot, bool isReady) => StarAt(slot).CurrentFrame = isReady ? Ready : Locked;

    /// <summary>
    /// The count is asked first, so a page that is done stays done whatever the rule says. The rule
    /// itself looks at the doll and not at the page.
    /// </summary>
    private int FinalState(int page)
    {
        if (Doll.AwakeCount >= (int)sFinals[page].Count)
            return Done;
        return GrowthRules.IsReadyForFinalAwakening(Doll.AwakeCount, Doll.IntimacyLevel) ? Ready : Locked;
    }

    private void Show(EnhanceAwakeViewInfoData view)
    {
        // Has to come first, because the page and the final button below are worked out from the
        // screen's doll.
        mScreen.SetDollData(view.EnhanceCommon);
        mBonuses = [.. view.EnhanceAwake.AwakeBonusListList];
        // Bonuses past the ninth have no clip and are left out; with fewer than nine, the
        // remaining stars keep their frames.
        foreach (var (slot, bonus) in mBonuses.Take(sSlots.Length).Index())
        {
            var (page, clip) = sSlots[slot];
            // Sets ready or locked at first, and a finished ability then overrides it, so one with
            // both flags ends on the finished frame.
            SwitchAwakeFlag(slot, bonus.FulfillFlag != 0);
            if (StateOf(bonus) == AwakeSlotState.Finish)
                StarAt(slot).CurrentFrame = Done;
            // Types count from 1 and frames from 0, so type 1 shows frame 0.
            Body.SetFrame($"{Page(page)}/Type0{clip}", bonus.AwakeType - 1);
        }
        // The second page opens as soon as the first final awakening is counted. With two pages, 1
        // - open is the other one.
        int open = Doll.AwakeCount < (int)AwakeCategoryValue.AwakeFirst ? 0 : 1;
        Body.SetVisible(Page(open), true);
        Body.SetVisible(Page(1 - open), false);
        Body.SetFrame(FinalButton(open), FinalState(open));
    }

    private void onClickAwakeSlot(int slot)
    {
        // Before the first answer the list is empty, so a tap finds no ability and does nothing.
        // One whose materials are missing does open the popup, which then offers no confirm
        // button.
        if (
            mScreen.Requests.IsSpending
            || mBonuses.ElementAtOrDefault(slot) is not { } bonus
            || StateOf(bonus) == AwakeSlotState.Finish
        )
            return;
        (mPopup ??= new()).OpenPopup(
            bonus,
            () => mScreen.Requests.Spend(Calls.Awake, new() { UserDollId = Doll.UserDollId, AwakeId = bonus.AwakeId }, OnAwakened)
        );
    }

    private void OnAwakened(EnhanceAwakeViewInfoData view)
    {
        Show(view);
        foreach (int sound in sSounds)
            SystemSound.Play(sound);
    }

    private void onClickFinalAwake(int page)
    {
        if (mScreen.Requests.IsSpending)
            return;
        // Worked out again at the tap. A finished page matches neither case below, so the tap does
        // nothing.
        int state = FinalState(page);
        if (state == Ready)
            mScreen.Requests.Spend(Calls.AwakeFully, new() { UserDollId = Doll.UserDollId }, OnPutFinalAwakeResult);
        if (state == Locked)
            (mNotice ??= new()).OpenPopup(sFinals[page].Gift, sFinals[page].Conditions);
    }

    /// <summary>
    /// The result popup needs the doll both before and after, so it opens before OnAwakened puts
    /// the new record on the screen. The voice comes last and is thus asked of the new record.
    /// </summary>
    private void OnPutFinalAwakeResult(EnhanceAwakeViewInfoData view)
    {
        (mResult ??= new(mScreen) { cbClose = TellWhatIsOpen }).OpenPopup(Doll, view.EnhanceCommon);
        OnAwakened(view);
        Doll.Say(GrowthVoice.Awakened);
    }

    /// <summary>
    /// Runs as the result popup's cbClose and reads the doll that the answer has put on the screen.
    /// At exactly the second final awakening it tells of the film slot. Otherwise it tells of the
    /// tactics skill, and that message carries the next one as its callback.
    /// </summary>
    private void TellWhatIsOpen()
    {
        SystemSound.Play(SystemSound.Cancel);
        if (Doll.AwakeCount == (int)AwakeCategoryValue.AwakeSecond)
            Messages.Show(Title, "フィルムの装備枠が＋１\nされました！");
        else
            Messages.Show(
                Title,
                "タクティクススキルが\n解放されました！",
                () => Messages.Show(Title, "新たな覚醒が出現しました")
            );
    }
}
