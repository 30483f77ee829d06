using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A whole chain of normal attacks. Later attacks know what the earlier ones have done.</summary>
public abstract class CombatProcessSequence_Attack_List(CombatProcessSequence_Attack_List.Arguments arguments)
    : CombatProcessSequence
{
    /// <summary>By <see cref="EExtraAttackInformation"/>.</summary>
    private static readonly ExtraAttackEffectBase[] sExtraAttackEffects =
    [
        new ExtraAttackEffect_Critical(),
        new ExtraAttackEffect_Synchro(),
    ];

    /// <summary>What the chain has done to everybody, for whoever shows it.</summary>
    public CombatResultCache ResultCache { get; } = new();

    private List<NormalAttackInformation2> Attacks => arguments.NormalAttackInformationList;

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = CreateCombatResultData_Attack_List(Attacks);
        result.SetDriveEffectCutinId(arguments.DriveEffectCutinId);
        // A tribute takes up the whole chain.
        if (Attacks[0].AttackType == EDriveType.Tribute)
            BattleEvents.Post(new Event_TriggeredTribute(Attacks[0].Attacker));
        Process_CheckSynchroBonus(result);
        Process_CheckExtraAttackEffect(result);
        Process_AttackCombatProcessSequence(result);
        result.FixResult();
        return result;
    }

    protected virtual CombatResultData_Attack_List CreateCombatResultData_Attack_List(List<NormalAttackInformation2> attacks) =>
        new(attacks);

    protected abstract CombatProcessSequence_Attack_Drive CreateCombatProcessSequence_Attack_Drive(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    );

    protected abstract CombatProcessSequence_Attack_Synchro CreateCombatProcessSequence_Attack_Synchro(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    );

    /// <summary>The more dolls take part, the more each of them gains for its burst.</summary>
    private void Process_CheckSynchroBonus(CombatResultData_Attack_List result)
    {
        int attackers = 0;
        for (int i = 0; i < Attacks.Count; i++)
            if (IsFirstAttackOf(i))
                attackers++;
        for (int i = 0; i < Attacks.Count; i++)
            if (IsFirstAttackOf(i))
                result
                    .GetLinkDriveResultData(Attacks[i].Attacker)
                    ?.AddSmashPoint(BattleFormulas.SynchroAttackBonusTable[attackers - 1]);
    }

    private void Process_CheckExtraAttackEffect(CombatResultData_Attack_List result)
    {
        for (int i = 0; i < Attacks.Count; i++)
            foreach (var extra in Attacks[i].ExtraInformation)
                sExtraAttackEffects[(int)extra].Apply(result.DriveResultDataList[i]);
    }

    private bool IsFirstAttackOf(int index)
    {
        for (int i = 0; i < index; i++)
            if (Attacks[i].Attacker == Attacks[index].Attacker)
                return false;
        return true;
    }

    private void Process_AttackCombatProcessSequence(CombatResultData_Attack_List result)
    {
        var team = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(Attacks[0].Defender);
        var protector = team.CanProtect ? team.ProtectCharacter : null;
        for (int i = 0; i < Attacks.Count; i++)
        {
            if (FindDefender(Attacks[i], protector) is not { } defender)
                return;
            var drive = result.DriveResultDataList[i];
            drive.Defender = defender;
            if (Attacks[0].AttackType == EDriveType.Force)
                drive.SetIsFirstForce();
            var sequence = Attacks[i].IsSynchro
                ? CreateCombatProcessSequence_Attack_Synchro(result, i, ResultCache)
                : CreateCombatProcessSequence_Attack_Drive(result, i, ResultCache);
            result.AttackResultDataList.Add((CombatResultData_Attack_Drive)sequence.ExecuteInternal());
        }
    }

    /// <summary>Whom an attack hits; none when the chain has nobody left to hit.</summary>
    private BattleCharacter? FindDefender(NormalAttackInformation2 attack, BattleCharacter? protector)
    {
        // One scene shows all three attacks on one target, whether it still stands or not.
        if (arguments.DriveEffectCutinId.IsOverDrive)
            return protector ?? Attacks[2].Defender;
        if (protector != null && !ResultCache.IsDead(protector))
            return protector;
        if (!ResultCache.IsDead(attack.Defender))
            return attack.Defender;
        return FindAliveTarget(attack.Attacker) ?? (arguments.DriveEffectCutinId.IsSynchroDrive ? attack.Defender : null);
    }

    private BattleCharacter? FindAliveTarget(BattleCharacter attacker) =>
        ServiceLocator
            .Require<TargetFilterBase>()
            .GetOpponentAllList(attacker)
            .Find(opponent => opponent.GetComponent<CharacterEnableComponent>().IsEnable && !ResultCache.IsDead(opponent));

    /// <summary>What makes one attack of a chain special.</summary>
    public abstract class ExtraAttackEffectBase
    {
        public abstract void Apply(DriveResultData drive);
    }

    public sealed class ExtraAttackEffect_Critical : ExtraAttackEffectBase
    {
        public override void Apply(DriveResultData drive) => drive.SetIsCritical();
    }

    /// <summary>The joint blow has a sequence of its own, which does all the rest.</summary>
    public sealed class ExtraAttackEffect_Synchro : ExtraAttackEffectBase
    {
        public override void Apply(DriveResultData drive) { }
    }

    /// <summary>What a chain needs to know.</summary>
    public class Arguments(
        List<NormalAttackInformation2> normalAttackInformationList,
        DriveEffectCutinId driveEffectCutinId,
        RandomValue random
    )
    {
        /// <summary>In the order of the attacks.</summary>
        public List<NormalAttackInformation2> NormalAttackInformationList => normalAttackInformationList;
        public DriveEffectCutinId DriveEffectCutinId => driveEffectCutinId;
        public RandomValue Random => random;
    }
}
