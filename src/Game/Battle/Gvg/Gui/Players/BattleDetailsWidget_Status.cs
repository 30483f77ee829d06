/*
 * Keeps the icons of both clubs, the target mark and the tactics in step with the running battle.
 * The root hands each team panel its club, and the panel gives every member the icon at the index
 * of his formation id. From then on each icon redraws itself from its member's events. Taps go the
 * other way: an icon sets the local side's aim, and MarkTarget puts the one shared mark on an
 * opponent's icon.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// How everybody stands, and the clubs' tactics. A tap aims at an opponent; holding an icon shows that player's dolls.
/// </summary>
public class BattleDetailsWidget_Status : GvgPlayerStatusRootWidget
{
    public BattleDetailsWidget_Status()
    {
        foreach (var (panel, club) in TeamList.Cast<BattleDetailsWidget_Status_Team>().Zip(Clubs))
            panel.InitializeTeam(club);
        FollowTactics(Match.OwnTeam, "mcTacticsIconPosition_a");
        FollowTactics(Match.OpponentTeam, "mcTacticsIconPosition_e");
        FollowTarget(MarkTarget);
    }

    protected override List<GvgPlayerStatusTeamWidget> LoadTeamWidgetList(string name) =>
        [.. LoadWidgetListByName<BattleDetailsWidget_Status_Team>(name)];

    /// <summary>
    /// The type test also rejects null, so callers may use the member without a check of their own
    /// once this is true.
    /// </summary>
    internal static bool CanAimAt([NotNullWhen(true)] BattleCharacter? member) =>
        Option.IsManualTarget && member is BattleCharacter_Player && !member.IsAlly() && member.IsForward();

    private void MarkTarget(BattleCharacter? target)
    {
        var opponents = (BattleDetailsWidget_Status_Team)TeamList[1];
        // With automatic targeting, or a target in the back row, there is no icon here, and so the
        // mark is hidden.
        var icon = CanAimAt(target) ? opponents.GetCharacterWidget(target.GetComponent<FormationComponent>()._FormationId) : null;
        TargetMark.IsVisible = icon != null;
        // There is a single mark for the whole view, hung under the icon it belongs to.
        icon?.AddChild(TargetMark);
    }

    private void FollowTactics(Team_Gvg club, string slotName)
    {
        var slots = Bind<FrameImage>("mcPositionWinDetail").LoadWidgetListByName<FrameImage>(slotName, 0, 2);
        club.OnActiveTacticsChangedCallback += ShowTactics;
        // The event tells only of changes, so the tactics already active are drawn here.
        ShowTactics(club);

        void ShowTactics(Team_Gvg changed)
        {
            // Goes through the slots and not the tactics, so that old pictures vanish: with one
            // active tactic, slot 0 shows its icon and the later slots are cleared.
            foreach (var (i, slot) in slots.Index())
                if (changed.ActiveTacticsInfoList.ElementAtOrDefault(i) is { } info)
                    slot.ShowIcon(BattlePictures.Tactics(info.SkillData.IconId));
                else
                    slot.ClearPicture();
        }
    }
}

/// <summary>The icons of one club in the running battle.</summary>
public class BattleDetailsWidget_Status_Team : GvgPlayerStatusTeamWidget
{
    public void InitializeTeam(Team_Gvg team)
    {
        // All are hidden first and InitializeCharacterIcon shows its own again, so slots without a
        // member stay hidden.
        CharacterWidgetList.ForEach(icon => icon.IsVisible = false);
        foreach (var member in team.CharacterList)
            GetCharacterWidget(member.GetComponent<FormationComponent>()._FormationId)?.InitializeCharacterIcon(member);
    }

    /// <summary>None for a slot without an icon.</summary>
    public BattleDetailsWidget_Status_CharacterIcon? GetCharacterWidget(FormationId id) =>
        (BattleDetailsWidget_Status_CharacterIcon?)CharacterWidgetList.ElementAtOrDefault(id.Index);

    protected override List<GvgPlayerStatusCharacterWidget> LoadCharacterWidgetList(Widget parent, string name) =>
        [.. parent.LoadWidgetListByName<BattleDetailsWidget_Status_CharacterIcon>(name)];
}

/// <summary>One player of the running battle.</summary>
public class BattleDetailsWidget_Status_CharacterIcon : GvgPlayerStatusCharacterWidget
{
    /// <summary>
    /// Call it once for an icon: the handlers are added and never removed, so a second call would
    /// make each tap and change act twice.
    /// </summary>
    public void InitializeCharacterIcon(BattleCharacter member)
    {
        MouseEnabled = true;
        IsVisible = true;
        Name.Text = member.Name;
        CharacterTypeMark.CurrentFrame = member.IsLocalPlayer() ? 1 : 0;
        this.ShowPortrait("mcAvaterPosition", member);
        OnMouseClickCallback += _ => AimAt(member);
        OnMouseLongTouchCallback += _ => GvgHud.Current._CharacterDetailPopup.PopupCharacter(member);
        member.GetComponent<DamageableComponent>().OnHpChangedCallback += _ => Show(member);
        member.GetComponent<ScoreComponent>().OnScoreChangedCallback += _ => Show(member);
        FollowPlace(member, () => Show(member));
    }

    private void Show(BattleCharacter member)
    {
        var life = member.GetComponent<DamageableComponent>();
        HpBar.Show(life.Hp, life.MaxHp);
        ScoreField.Text = $"{member.GetComponent<ScoreComponent>().Score}";
        FormationIdWidget.CurrentFrame = StarFrame.Of(member);
        // Both marks belong to the back row: a dead member there has the break mark, a living one
        // the recovery mark. In the front row neither is shown.
        BreakMark.IsVisible = !member.IsForward() && life.IsDead;
        RecoveryMark.IsVisible = !member.IsForward() && !life.IsDead;
    }

    private static void AimAt(BattleCharacter member)
    {
        // Checked at the tap and not when the icon is set up, since rows, the targeting option and
        // duels change during the battle.
        if (!BattleDetailsWidget_Status.CanAimAt(member) || Match.IsInDuel)
            return;
        LocalSide.Aim.Target = member;
        SystemSound.Play(SystemSound.Choose);
    }
}
