/*
 * Shows what a limit break costs in the doll's own star and in stars of grade 4, 3 or 2, and
 * carries it out. Opening hides the panels and asks the server, and Show fills them from the
 * answer. The own star is confirmed by a plain question, while a grade opens a popup in which the
 * stars are counted out. Both ways meet in RequestLimitbreak, whose answer opens the result and
 * goes through Show again.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Offers a limit break for the doll's own star, or for other stars of one grade.</summary>
public sealed class LimitBreakTab : GrowthTab
{
    private const string Title = "限界突破";
    private const string OwnPanel = "mc03Pnl00";
    private const int IconSize = 100;

    private static readonly (string Panel, int Grade)[] sPanels = [("mc03Pnl01", 4), ("mc03Pnl02", 3), ("mc03Pnl04", 2)];

    private NewEnhanceLimitbreakPopup? mPopup;
    private NewLimitbreakResult? mResult;
    private EnhanceLimitData? mEnhanceLimitData;

    public LimitBreakTab(NewEnhanceTop screen)
        : base(screen, "mc03ConfigWin")
    {
        Body.BindButton(OwnPanel, SystemSound.Open, onClickLimitbreakItem).SetText("Txt_PnlTitle00", "同じスター");
        foreach (var (name, grade) in sPanels)
        {
            var panel = Body.BindButton(name, () => onClickLimitbreakItem(grade));
            panel.SetText("Txt_PnlTitle00", $"★{grade}スター");
            // The frames begin with grade 2, so grade 4 shows frame 2.
            panel.SetFrame("mc01RARE", grade - 2);
        }
    }

    public override void Open()
    {
        // Without this data the taps on the panels do nothing, so a star of the former doll cannot
        // be spent on the new one.
        mEnhanceLimitData = null;
        Body.SetVisible(OwnPanel, false);
        foreach (var (name, _) in sPanels)
            Body.SetVisible(name, false);
        mScreen.Requests.Ask(Calls.GetDollLimitBreak, new() { UserDollId = Doll.UserDollId }, Show);
    }

    private void Show(EnhanceLimitViewInfoData view)
    {
        mScreen.SetDollData(view.EnhanceCommon);
        var stars = view.EnhanceLimit;
        mEnhanceLimitData = stars;
        var own = stars.RarityDollStone;
        Body.Bind<FrameImage>(OwnPanel + "/mc00Position")
            .ShowIcon(Icon.Item(GenericItemType.Cha_Icon_d, own.DollStoneId), size: IconSize);
        // The own star costs one whatever the grade, which must agree with the single star that
        // its tap sends. A doll with no limit break left shows "--" for the cost.
        ShowPanel(OwnPanel, Doll.HasAllLimitBreaks ? GrowthRules.NoLimitBreakLeft : 1, own.Count);
        foreach (var (name, grade) in sPanels)
        {
            var choice = ChoiceOf(stars, grade);
            ShowPanel(name, choice.Needed, choice.Owned);
        }
    }

    private void ShowPanel(string name, int needed, int owned)
    {
        Body.SetVisible(name, true);
        Body.SetText(name + "/Txt_Pnl00", needed == GrowthRules.NoLimitBreakLeft ? "\n--" : $"{needed}個で\n限界突破！");
        Body.SetText(name + "/Txt_Count00", $"所持中：{owned}");
    }

    /// <summary>
    /// Makes a new choice with nothing counted out yet, from the doll as it is now. Show needs just
    /// its two totals, while the popup goes on to count in it.
    /// </summary>
    private StarChoice ChoiceOf(EnhanceLimitData stars, int grade) =>
        new(GrowthRules.GetCanLimitBreakNeedCount(Doll.Grade, grade, Doll.LimitBreakCount), GetLimitBreakItems(stars, grade));

    /// <summary>
    /// The last case takes in whatever is not 2 or 3; the panels ask for 4, 3 and 2.
    /// </summary>
    private static List<EnhanceLimitDollStoneData> GetLimitBreakItems(EnhanceLimitData stars, int grade) =>
        grade switch
        {
            2 => [.. stars.Rarity2StoneListList],
            3 => [.. stars.Rarity3StoneListList],
            _ => [.. stars.Rarity4StoneListList],
        };

    private void onClickLimitbreakItem()
    {
        // Ignored until the stars have come and while a spending is under way. The cap is checked
        // before the count, so a doll at its limit gets that message even when the player has no
        // star.
        if (mEnhanceLimitData?.RarityDollStone is not { } star || mScreen.Requests.IsSpending)
            return;
        if (Doll.HasAllLimitBreaks)
            Messages.Show(Title, "限界突破できません。");
        else if (star.Count <= 0)
            Messages.Show(Title, "スターがありません。");
        else
            Messages.Ask(
                Title,
                "1個の同じスターを消費して\n限界突破を行います。",
                () => RequestLimitbreak([StarChoice.Use(star, 1)])
            );
    }

    /// <summary>
    /// The popup is made once and kept for the three grades. That works because its callback is
    /// handed the choice and does not capture one. It opens even when too few stars are owned, and
    /// its own button then stays disabled.
    /// </summary>
    private void onClickLimitbreakItem(int grade)
    {
        if (mEnhanceLimitData is not { } stars || mScreen.Requests.IsSpending)
            return;
        if (Doll.HasAllLimitBreaks)
            Messages.Refuse(Title, "最大限界突破済みのため\n限界突破できません。");
        else
            (mPopup ??= new(choice => RequestLimitbreak(choice.Stones))).OpenPopup(ChoiceOf(stars, grade));
    }

    private void RequestLimitbreak(IEnumerable<EnhanceLimitUseItemDataGenerator> stones) =>
        mScreen.Requests.Spend(
            Calls.LimitBreak,
            new() { UserDollId = Doll.UserDollId, StoneList = [.. stones] },
            OnLimitBreakPutResult
        );

    private void OnLimitBreakPutResult(EnhanceLimitViewInfoData view)
    {
        // The popup stays up until the answer has come. The own star does not use it, so it may be
        // closed or not yet made.
        if (mPopup is { IsOpen: true })
            mPopup.HidePopup();
        // The level cap on the after side comes from the answer's limit data and replaces the one
        // of the doll's record. The popup must open before Show, while Doll is still the old
        // record.
        var after = Grown.Of(view.EnhanceCommon) with { Cap = view.EnhanceLimit.DollMaxLevelBefore };
        (mResult ??= new(MenuNewEnhance.SwfName, mScreen)).OpenPopup(Grown.Of(Doll), after);
        Show(view);
        // Asked after Show, so that the break just made is counted in the choice of voice.
        Doll.Say(Doll.HasAllLimitBreaks ? GrowthVoice.LastLimitBreak : GrowthVoice.LimitBreak);
    }
}
