/*
 * Lists the local player's tactics skills with their present cost, masks those he cannot use, and
 * turns a tap into a command to the battle. The constructor subscribes to changes of TP, cost
 * rate, usage counts, place and state, which lead to Flush and so to a redraw of the rows through
 * ShowItem. Both refresh methods do nothing while the popup is closed, so OnOpening fills the list
 * and refreshes it again.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The player's tactics with what they cost, and those that are at work on him. A tap uses one on his target.</summary>
public class TacticsPopupWidget : GvgPopup
{
    private readonly ListWidget<Skill_Tactics> mList;
    private readonly List<ActiveTacticsWidget> mActiveTacticsList;

    public TacticsPopupWidget()
    {
        BindChoice("mcPopup00/mcCloseBtn", SystemSound.Cancel);
        mActiveTacticsList = LoadWidgetListByName<ActiveTacticsWidget>("mcTacticsIconPosition", 0, 2);
        mList = Bind<ListWidget<Skill_Tactics>>("mcList");
        mList.EmptyMessage = "使えるタクティクスがありません。";
        mList.Rows.Add(
            () => new FrameImage(MainSymbol("mcTacticsPnl")) { MouseEnabled = true, MouseChildrenEnabled = false },
            ShowItem
        );
        mList.Rows.OnClicked = Use;

        Means.OnTpChangedCallback += _ => Flush();
        Status.OnTpCostRateChangedCallback += _ => Flush();
        Status.OnCanNotUseTacticsChangedCallback += _ => Flush();
        Status.OnActiveTacticsChangedCallback += _ => FlushActiveTactics();
        // Covers the skills that exist when the popup is built; one added to the list later would
        // not cause a redraw when its count changes.
        foreach (var skill in Skills)
            skill.OnUsageCountChangedCallback += _ => Flush();
        OwnLife.OnCharacterDeadCallback += _ => ClosePopup();
        FollowPlace(Own, Flush);
        FollowState(_ => Flush());
    }

    public static bool CanUseTactics => GvgBattleManager.Actions.MayAct && Own.IsForward() && !Status.CanNotUseTactics;

    private static GvgLocalPlayerStatusComponent Status => Own.GetComponent<GvgLocalPlayerStatusComponent>();
    private static List<Skill_Tactics> Skills => Own.GetComponent<TacticsComponent>().TacticsSkillList;

    public void OpenPopup() => Show();

    public void ClosePopup() => this.Close();

    protected override void OnOpening()
    {
        base.OnOpening();
        mList.Show(Skills);
        Flush();
    }

    private static int CostOf(Skill_Tactics skill) => GvgBattleConfigUtility.CalculateTpCost(Own, skill);

    /// <summary>
    /// With 10 TP, a skill that costs 10 and has a use left passes, one that costs 11 does not. The
    /// mask and the tap share this test, so they follow the same rule.
    /// </summary>
    private static bool IsEnable(Skill_Tactics skill) => CanUseTactics && skill.UsageCount > 0 && Means.Tp >= CostOf(skill);

    private static void ShowItem(FrameImage row, Skill_Tactics skill)
    {
        row.SetText("txtTacticsName", skill.Name);
        row.SetText("txtTacDetail", skill.Description);
        row.SetNumber("txtTacticsLv", skill.Level);
        row.SetNumber("txtTacticsTP", CostOf(skill));
        row.SetNumber("txtTacticsDetail", skill.UsageCount);
        row.Bind<FrameImage>("mcTacticsIconPosition").ShowIcon(BattlePictures.Tactics(skill.IconId));
        row.SetVisible("mcTacPnlMask", !IsEnable(skill));
    }

    private void Use(Skill_Tactics skill)
    {
        // A masked row still takes the mouse, and things may have changed since it was drawn, so
        // the test is made again here.
        if (!IsOpen || !IsEnable(skill))
            return;
        SystemSound.Play(SystemSound.Confirm);
        ClosePopup();
        // The action gets the skill's position in TacticsSkillList, not its id.
        GvgBattleManager.Actions.TriggerTacticsSkill(LocalSide.Aim.Target, Skills.IndexOf(skill));
    }

    private void Flush()
    {
        if (!IsOpen)
            return;
        Bind<ProgressBar>("mcPopup00/mcTPBarBase/mcTPBar2").Show(Means.Tp, Means.MaxTp);
        SetText("mcPopup00/mcTPBarBase/txtCostCounts", $"{Means.Tp:D2}/{Means.MaxTp:D2}");
        mList.Rows.Redraw();
        FlushActiveTactics();
    }

    private void FlushActiveTactics()
    {
        if (!IsOpen)
            return;
        // A slot beyond the end of the list gets null and hides itself: with one tactic at work,
        // slot 0 shows it and slot 1 disappears.
        foreach (var (i, slot) in mActiveTacticsList.Index())
            slot.SetData(Status.ActiveTacticsInfoList.ElementAtOrDefault(i));
    }

    /// <summary>A tactic at work: what is left of it, and how many times over.</summary>
    public class ActiveTacticsWidget : FrameImage
    {
        public void SetData(GvgPlayerStatusComponent.ActiveTacticsInfo? info)
        {
            IsVisible = info != null;
            if (info == null)
                return;
            Bind<FrameImage>("mcTacticsIconPosition").ShowIcon(BattlePictures.Tactics(info.SkillData.IconId));
            SetText("mcTime/txtTime", info.GetLeastLifeTimeString());
            SetNumber("mcBadge1/Txt", info.Count);
            SetVisible("mcBadge1", info.Count > 1);
        }
    }
}
