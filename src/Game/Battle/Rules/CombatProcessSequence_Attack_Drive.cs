namespace Vantrel.Battle;

/// <summary>One drive of a chain: what it gives the attacker, and an attack on each of its targets.</summary>
public abstract class CombatProcessSequence_Attack_Drive(CombatProcessSequence_Attack_Drive.Arguments arguments)
    : CombatProcessSequence
{
    private readonly CombatResultData_Attack_Drive mResultData = new(arguments.ResultData);

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var drive = arguments.ResultData;
        var cache = arguments.ResultCache;
        DriveEffectBase.Of(drive.DriveType).Apply(drive, arguments.AttackOrder, cache.ChainCount);
        foreach (var target in drive.TargetList)
        {
            cache.AddChainCount(drive.ChainCount);
            mResultData.ResultDataList.Add(Attack(target));
            if (drive.IsUseChainCount)
                UseChain(target);
        }
        return mResultData;
    }

    /// <summary>Each kind of battle has normal attacks of its own.</summary>
    protected abstract CombatProcessSequence_NormalAttack CreateCombatProcessSequence(
        CombatProcessSequence_NormalAttack.Arguments attack
    );

    private CombatResultData_NormalAttack Attack(BattleCharacter target)
    {
        var drive = arguments.ResultData;
        var attack = new CombatProcessSequence_Attack.Arguments(
            drive.Attacker,
            target,
            drive.DriveType.ToTriggerType(),
            arguments.RandomValue,
            arguments.ResultCache
        );
        return (CombatResultData_NormalAttack)
            CreateCombatProcessSequence(new(attack, arguments.AttackOrder, drive) { IsPartOfSynchro = arguments.IsPartOfSynchro })
                .ExecuteInternal();
    }

    private void UseChain(BattleCharacter target)
    {
        var drive = arguments.ResultData;
        var cache = arguments.ResultCache;
        if (cache.ChainCount == 0)
            return;
        BattleEvents.Post(new Event_UseChain(drive.Attacker, target, drive.DriveType.ToTriggerType(), cache.ChainCount));
        cache.UseChainCount();
    }

    /// <summary>What a drive needs to know.</summary>
    public class Arguments(DriveResultData resultData, int attackOrder, RandomValue randomValue, CombatResultCache resultCache)
    {
        public DriveResultData ResultData => resultData;

        /// <summary>The place in the chain, from 0.</summary>
        public int AttackOrder => attackOrder;
        public RandomValue RandomValue => randomValue;
        public CombatResultCache ResultCache => resultCache;

        /// <summary>The drive is part of a joint blow, whose sum decides about the defender.</summary>
        public bool IsPartOfSynchro { get; init; }
    }
}
