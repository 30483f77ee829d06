using Vantrel.Battle.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Whom the local player aims at: a player of the other front row, or in a duel one of that one's dolls.</summary>
public class GvgLocalPlayerTargetComponent : TargetComponent
{
    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;

    public GvgLocalPlayerTargetComponent(BattleCharacter player)
        : base(player) =>
        mBattle.Option.OnSelectTargetTypeChangedCallback += type =>
        {
            if (type == GvgOption.ESelectTargetType.Manual)
                OnLostTarget();
        };

    public enum ETargetMode
    {
        Normal = 0,
        Duel = 1,
    }

    public ETargetMode TargetMode { get; set; }

    /// <summary>On the field he keeps whom he is attacking, whatever becomes of that one.</summary>
    public override bool IsTargetLost =>
        UncheckedTarget is not { } target
        || !target.IsEnabled()
            && (mBattle.IsInDuel || target != GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget);

    public BattleCharacter? GetRandomTarget() =>
        TargetMode == ETargetMode.Duel ? AnyOf(DuelData.DuelTargetDollList) : GetRandomTarget_Player();

    public BattleCharacter? GetRandomTarget_Player() => AnyOf(mBattle.OpponentTeam.FrontRow.Select(one => one.Player));

    /// <summary>Steps along the other front row, to the next one who stands.</summary>
    public void ChangeTarget(int offset)
    {
        if (Target is not { } current)
            return;
        var row = mBattle.OpponentTeam.GetFormationList(FormationId.Forward);
        int slot = current.GetComponent<FormationComponent>()._FormationId.Index;
        for (int step = 0; step < row.Length; step++)
        {
            slot = (slot + offset + row.Length) % row.Length;
            if (row[slot].CurrentBattleCharacter is not { } next || next.IsDead() && next != current)
                continue;
            Target = next;
            return;
        }
    }

    protected override void OnLostTarget() => Target = GetRandomTarget();

    protected override void OnEnterTarget(BattleCharacter target)
    {
        base.OnEnterTarget(target);
        target.FindComponent<FormationComponent>()?.OnFormationIdChangedCallback += OnMoveFormationTarget;
    }

    protected override void OnExitTarget(BattleCharacter target)
    {
        target.FindComponent<FormationComponent>()?.OnFormationIdChangedCallback -= OnMoveFormationTarget;
        base.OnExitTarget(target);
    }

    // What the screen reads must not change what a duel draws.
    private static BattleCharacter? AnyOf(IEnumerable<BattleCharacter> candidates) =>
        ShowRandom.Source.AnyOf(candidates.Where(LocalSide.IsEnabled));

    // Who moves while he is being attacked is left to his fate.
    private void OnMoveFormationTarget(FormationComponent formation, FormationId oldId)
    {
        if (Target?.IsBusy() == true)
            formation.OnFormationIdChangedCallback -= OnMoveFormationTarget;
        else
            OnLostTarget();
    }
}

/// <summary>Whom the local player is attacking. While there is someone, he can begin nothing else.</summary>
public class GvgLocalPlayerAttackingTargetComponent : BattleCharacterComponent, INullComponent
{
    public Action<BattleCharacter?>? OnAttackingTargetChangedCallback;

    public GvgLocalPlayerAttackingTargetComponent(BattleCharacter player)
        : base(player) => GetComponent<DamageableComponent>().OnCharacterDeadCallback += _ => AttackingTarget = null;

    public BattleCharacter? AttackingTarget
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnAttackingTargetChangedCallback?.Invoke(value);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) =>
        new GvgLocalPlayerAttackingTargetComponentNull(character);

    private sealed class GvgLocalPlayerAttackingTargetComponentNull(BattleCharacter character)
        : GvgLocalPlayerAttackingTargetComponent(character)
    {
        public override bool IsNull => true;
    }
}
