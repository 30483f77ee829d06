/*
 * Redraws a row of enemy marks from the present state of the battle when the target or the next
 * attacker changes and when a wave begins or ends. Each redraw blanks the marks, sets those of the
 * present opponents and last moves the target mark, if one was given. Until the first redraw the
 * marks stay at the frame for an empty place.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A mark for each enemy's place: how the next attacker fares against it, or that it has fallen.</summary>
public class EnemyMarkListWidget : FrameImage
{
    private readonly List<FrameImage> mEnemyMarkList;

    public EnemyMarkListWidget()
    {
        mEnemyMarkList = LoadWidgetListByName<FrameImage>("mcEnemyMark");
        ClearMarks();
        LocalSide.Aim.OnTargetChangedCallback += _ => UpdateList();
        LocalSide.Player.GetComponent<LocalPlayerComponent>().OnAttackerChangedCallback += _ => UpdateList();
        QuestBattleManager.Instance.OnBeginWaveCallback += UpdateList;
        QuestBattleManager.Instance.OnEndWaveCallback += UpdateList;
    }

    /// <summary>The frames of a mark.</summary>
    public enum EMarkType
    {
        /// <summary>
        /// The values are cast to frame numbers, so their order must match the frames of the mark,
        /// from Normal at 0 to NotExist at 4.
        /// </summary>
        Normal,
        Good,
        Bad,
        Dead,
        NotExist,
    }

    /// <summary>Is moved into the mark of the player's target.</summary>
    public FrameImage? TargetMark { get; set; }

    public void UpdateList()
    {
        var attacker = LocalSide.Player.GetComponent<LocalPlayerComponent>().GetNextAttacker(0)._BattleCharacter;
        // Without this, a place whose enemy is no longer among the opponents would keep its old
        // frame.
        ClearMarks();
        foreach (var enemy in LocalSide.Opponents)
            MarkOf(enemy)?.CurrentFrame = (int)TypeOf(attacker, enemy);
        if (TargetMark == null)
            return;
        // A fallen target counts as none, and so does one whose place has no mark; in both cases
        // the target mark is hidden and stays under its last parent.
        var aimedAt = LocalSide.Aim.UncheckedTarget is { } target && !IsDead(target) ? MarkOf(target) : null;
        TargetMark.IsVisible = aimedAt != null;
        aimedAt?.AddChild(TargetMark);
    }

    private static bool IsDead(BattleCharacter enemy) => enemy.GetComponent<DamageableComponent>().IsDead;

    /// <summary>
    /// Death is asked first, so a fallen enemy shows Dead whatever the forces say.
    /// </summary>
    private static EMarkType TypeOf(BattleCharacter attacker, BattleCharacter enemy) =>
        IsDead(enemy)
            ? EMarkType.Dead
            : DamageType.GetDamageType(attacker.ForceType, enemy.ForceType) switch
            {
                DamageType.Up or DamageType.HighUp => EMarkType.Good,
                DamageType.Down or DamageType.HighDown => EMarkType.Bad,
                _ => EMarkType.Normal,
            };

    private void ClearMarks() => mEnemyMarkList.ForEach(mark => mark.CurrentFrame = (int)EMarkType.NotExist);

    /// <summary>
    /// An index beyond the marks, such as 5 with five marks, gives null, and the callers then skip
    /// that enemy.
    /// </summary>
    private FrameImage? MarkOf(BattleCharacter enemy) =>
        mEnemyMarkList.ElementAtOrDefault(enemy.GetComponent<FormationComponent>()._FormationId.Index);
}
