using Vantrel.Records;

namespace Vantrel.Battle;

public partial class CombatProcessSequence_NormalAttack
{
    /// <summary>What a normal attack needs to know.</summary>
    public new class Arguments
    {
        /// <summary>For an attack on its own.</summary>
        public Arguments(BattleCharacter attacker, BattleCharacter defender, RandomValue randomValue)
            : this(new(attacker, defender, EBattleTriggerType.Normal, randomValue, CombatResultCache.Dummy), 0, null) { }

        /// <summary>For an attack of a drive, at its place in the chain.</summary>
        public Arguments(CombatProcessSequence_Attack.Arguments baseArguments, int attackOrder, DriveResultData? driveResultData)
        {
            BaseArguments = baseArguments;
            DriveResultData = driveResultData;
            if (driveResultData == null)
                return;
            DriveBaseRate = BattleFormulas.Planner_Calculate_AttackRateForDriveBase(driveResultData.DriveType, attackOrder);
            if (driveResultData.IsUseChainCount)
                ChainRate = BattleFormulas.Planner_Calculate_ChainRate(
                    driveResultData.DriveType,
                    baseArguments.ResultCache.ChainCount
                );
            AttackerBurstPoint = driveResultData.SmashPoint;
        }

        public CombatProcessSequence_Attack.Arguments BaseArguments { get; }
        public DriveResultData? DriveResultData { get; }
        public float DriveBaseRate { get; } = 1;
        public float ChainRate { get; } = 1;

        /// <summary>The burst points that the attacker gains.</summary>
        public int AttackerBurstPoint { get; private set; }

        /// <summary>The attack is part of a joint blow, whose sum decides about the defender.</summary>
        public bool IsPartOfSynchro { get; init; }

        public void SetAttackerBurstPoint(int point) => AttackerBurstPoint = point;
    }
}
