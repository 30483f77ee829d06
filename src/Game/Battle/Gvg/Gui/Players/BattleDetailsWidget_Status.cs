using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// How everybody stands, and the clubs' tactics. A tap aims at an opponent; holding an icon shows that player's dolls.
/// </summary>
public class BattleDetailsWidget_Status : GvgPlayerStatusRootWidget
{
    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var (panel, club) in TeamList.Zip(Clubs))
        {
            panel.CharacterWidgetList.ForEach(icon => icon.IsVisible = false);
            foreach (var member in club.CharacterList)
                if (panel.CharacterWidgetList.ElementAtOrDefault(member.Slot()) is { } icon)
                    InitializeCharacterIcon(icon, member);
        }
        FollowTactics(Match.OwnTeam, "mcTacticsIconPosition_a");
        FollowTactics(Match.OpponentTeam, "mcTacticsIconPosition_e");
        FollowTarget(MarkTarget);
    }

    private static void InitializeCharacterIcon(GvgPlayerStatusCharacterWidget icon, BattleCharacter member)
    {
        icon.IsVisible = icon.MouseEnabled = true;
        icon.Name.Text = member.Name;
        icon.CharacterTypeMark.CurrentFrame = member.IsLocalPlayer() ? 1 : 0;
        icon.ShowPortrait("mcAvaterPosition", member);
        icon.OnMouseClickCallback += _ => AimAt(member);
        icon.OnMouseLongTouchCallback += _ => GvgHud.Current._CharacterDetailPopup.PopupCharacter(member);
        member.GetComponent<DamageableComponent>().OnHpChangedCallback += _ => Show(icon, member);
        member.GetComponent<ScoreComponent>().OnScoreChangedCallback += _ => Show(icon, member);
        FollowPlace(member, () => Show(icon, member));
    }

    private static void Show(GvgPlayerStatusCharacterWidget icon, BattleCharacter member)
    {
        var life = member.GetComponent<DamageableComponent>();
        icon.HpBar.Show(life.Hp, life.MaxHp);
        icon.ScoreField.Text = $"{member.GetComponent<ScoreComponent>().Score}";
        icon.FormationIdWidget.CurrentFrame = StarFrame.Of(member);
        icon.BreakMark.IsVisible = !member.IsForward() && life.IsDead;
        icon.RecoveryMark.IsVisible = !member.IsForward() && !life.IsDead;
    }

    private static bool CanAimAt(BattleCharacter? member) =>
        Option.IsManualTarget && member is BattleCharacter_Player && !member.IsAlly() && member.IsForward();

    private static void AimAt(BattleCharacter member)
    {
        if (!CanAimAt(member) || Match.IsInDuel)
            return;
        LocalSide.Aim.Target = member;
        SystemSound.Play(SystemSound.Choose);
    }

    private void MarkTarget(BattleCharacter? target)
    {
        var icon = CanAimAt(target) ? TeamList[1].CharacterWidgetList.ElementAtOrDefault(target!.Slot()) : null;
        TargetMark.IsVisible = icon != null;
        icon?.AddChild(TargetMark);
    }

    private void FollowTactics(Team_Gvg club, string slotName)
    {
        var slots = Bind<FrameImage>("mcPositionWinDetail").LoadWidgetListByName<FrameImage>(slotName, 0, 2);
        club.OnActiveTacticsChangedCallback += ShowTactics;
        ShowTactics(club);

        void ShowTactics(Team_Gvg changed)
        {
            foreach (var (i, slot) in slots.Index())
                if (changed.ActiveTacticsInfoList.ElementAtOrDefault(i) is { } info)
                    slot.ShowIcon(BattlePictures.Tactics(info.SkillData.IconId));
                else
                    slot.ClearPicture();
        }
    }
}
