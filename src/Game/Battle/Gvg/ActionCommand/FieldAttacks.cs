/*
 * Shows attacks between characters outside the local duel, with the outcome taken from the
 * server's result instead of being computed here. Command_AttackBase resolves both characters,
 * turns the result into one displayed hit and tracks whether the attack is over.
 * Command_NormalAttack waits for both, reserves them and plays the blow, adding a heal if the
 * attacker has drained HP. Command_MobAction stands apart: it has no result and gives way when
 * either character is taken.
 */
using GameEngine.SharedData;
using Vantrel.Battle.ActionCommand;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>An attack that the server has decided.</summary>
public abstract class Command_AttackBase(Command_AttackBase.InitialData initialData)
    : GvgCommand<Command_AttackBase.InitialData>(initialData),
        IAttacker
{
    public BattleCharacter Attacker => _InitialData.Attacker;
    public BattleCharacter AttackerOwnerOrSelf => Attacker.OwnerOrSelf;
    public BattleCharacter Defender => _InitialData.Defender;
    public AttackResultData ResultData => _InitialData.ResultData;

    /// <summary>True once it has been shown or dropped.</summary>
    public bool IsOver { get; private set; }

    /// <summary>
    /// Marks the attack as over, which a waiting Command_Dead relies on. For the local player's own
    /// attack it also ends the attack in Battle, so an override has to call this one.
    /// </summary>
    protected override void OnDestroyCommand()
    {
        IsOver = true;
        if (Attacker.IsLocalPlayer())
            Battle.EndAttack();
    }

    /// <summary>
    /// Adds the defender's part to a scene that already has its attacker: the actor, the hit shown
    /// on him, and the raw result under a shared key. The caller still has to play it.
    /// </summary>
    protected BattleScene Hits(BattleScene scene, ScriptName script) =>
        scene
            .Cast(Type_Defender, script, Defender)
            .Shows(Type_Defender, _InitialData.DamageResultDataList)
            .Shares(Type_Defender, SharedDataKey.GvgAttackResultData, ResultData);

    /// <summary>The server's result, both of whose characters must be known.</summary>
    public abstract class InitialData : PairData
    {
        /// <summary>
        /// The base constructor looks up both ids first, so Attacker and Defender can be used in
        /// the body below.
        /// </summary>
        protected InitialData(AttackResultData resultData)
            : base(Find(resultData.AttackerId), Find(resultData.DefenderId))
        {
            ResultData = resultData;
            var hit = new DamageResultData_NormalAttack(Attacker, Defender, EBattleTriggerType.Normal);
            hit.AddParticleEffectAndSoundEffectForNormalAttack();
            // The team's total goes into a single hit: a total of 300 is shown as one 300, however
            // many blows made it up.
            hit.AddDamage(resultData.DefenderTeamResultData.TotalDamage);
            DamageResultDataList = [hit];
        }

        public AttackResultData ResultData { get; }

        /// <summary>All that the defender suffers, as one hit.</summary>
        public List<IDamageResultData> DamageResultDataList { get; }

        private static BattleCharacter Find(int id) => Battle.RequireBattleCharacter((CharacterId)id);
    }
}

/// <summary>The duel of two others, shown as one blow.</summary>
public class Command_NormalAttack(Command_NormalAttack.InitialData initialData) : Command_AttackBase(initialData)
{
    /// <summary>
    /// Keeps the data under its own type, since the base exposes it as
    /// Command_AttackBase.InitialData, which has no heal members.
    /// </summary>
    private readonly InitialData mInitialData = initialData;

    protected override IEnumerable<Func<bool>> Run()
    {
        // Passes on each wait of WaitFor, because an iterator has to yield the items of another
        // one itself. The characters are reserved only after the last wait.
        foreach (var until in WaitFor(Attacker, Defender))
            yield return until;
        Hold(Attacker);
        Hold(Defender);
        Act(Attacker);
        Aim(Attacker, Defender);
        var scene = new BattleScene(GvgScripts.NormalAttack[0]).Cast(Type_AttackerOwner, GvgScripts.NormalAttacker[0], Attacker);
        // The heal gets a second cast entry of the attacker, under Type_AttackerOwner | 1. Without
        // a heal that entry is left out altogether.
        if (mInitialData.HasAttackerHeal)
            scene
                .Cast(Type_AttackerOwner | 1, GvgScripts.NormalAttacker[1], Attacker)
                .Shows(Type_AttackerOwner | 1, mInitialData.AttackerResultDataList);
        yield return Play(Hits(scene, GvgScripts.NormalDefender[0]), [Attacker, Defender]);
    }

    /// <inheritdoc/>
    public new class InitialData : Command_AttackBase.InitialData
    {
        public InitialData(AttackResultData resultData)
            : base(resultData)
        {
            // A heal arrives as negative damage: a total of -120 gives 120 healed and a heal to
            // show, while 0 or 50 gives none.
            int healed = -resultData.AttackerTeamResultData.TotalDamage;
            HasAttackerHeal = healed > 0;
            var drained = new DamageResultData_Attacker(Attacker, Attacker, EBattleTriggerType.Normal);
            // The entry is filled even when there is no heal, with zero or a negative value, so
            // check HasAttackerHeal before showing the list.
            drained.AddHealHp(healed);
            AttackerResultDataList = [drained];
        }

        public bool HasAttackerHeal { get; }

        /// <summary>What the attacker has drained, if anything.</summary>
        public List<IDamageResultData> AttackerResultDataList { get; }

        public override Command Create() => new Command_NormalAttack(this);
    }
}

/// <summary>A clash for show, which changes nothing.</summary>
public class Command_MobAction(Command_MobAction.InitialData initialData) : GvgCommand<Command_MobAction.InitialData>(initialData)
{
    private const int ActionPattern = 3;

    protected override IEnumerable<Func<bool>> Run()
    {
        BattleCharacter[] both = [_InitialData.Attacker, _InitialData.Defender];

        // Something real has come in between, and two scenes would pull at one model.
        if (!both.All(GvgCharacters.IsFreeInFront))
            yield break;
        // Blocks both only after the check above, so a clash that is given up reserves nobody.
        Array.ForEach(both, Block);
        // One random pick serves both actors, so attacker and defender play matching parts. The
        // scene itself is always entry 0.
        var script = GvgScripts.MobAction[ShowRandom.Source.Int(0, ActionPattern)];
        // A hit to which no damage is added, so the scene has a result to read while no HP
        // changes.
        List<IDamageResultData> noHarm = [new DamageResultData_NormalAttack(both[0], both[1], EBattleTriggerType.Normal)];
        yield return Play(
            new BattleScene(GvgScripts.MobAction[0])
                .Cast(Type_AttackerOwner, script, both[0])
                .Cast(Type_Defender, script, both[1])
                .Shares(Type_Defender, SharedDataKey.DamageResultDataList, noHarm),
            both
        );
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter attacker, BattleCharacter defender) : PairData(attacker, defender)
    {
        public override Command Create() => new Command_MobAction(this);
    }
}
