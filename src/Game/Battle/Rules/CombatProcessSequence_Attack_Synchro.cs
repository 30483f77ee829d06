/*
 * Runs one child drive sequence per doll, gathers the children's results into a single joint
 * result and judges the defender once, on the total damage. CreateChildCombatProcessSequence and
 * CreateResultData are left to subclasses, which choose the kind of blow and of result. The
 * children must finish before the check, because it reads the total of the joint result.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The blow at the end of a chain that all of its dolls strike together.</summary>
public abstract class CombatProcessSequence_Attack_Synchro(CombatProcessSequence_Attack_Synchro.Arguments arguments)
    : CombatProcessSequence_Attack_Drive(arguments)
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        // The dolls strike in list order, and each child is handed the same RandomValue and
        // ResultCache.
        var result = CreateResultData(arguments.DollList.ConvertAll(Strike));
        Process_CheckTargetIsDeath(result);
        return result;
    }

    protected abstract CombatProcessSequence_Attack_Drive CreateChildCombatProcessSequence(
        CombatProcessSequence_Attack_Drive.Arguments child
    );

    protected abstract CombatResultData_Attack_Synchro CreateResultData(List<CombatResultData_Attack_Drive> children);

    private CombatResultData_Attack_Drive Strike(BattleCharacter doll)
    {
        var drive = new DriveResultData(doll) { Defender = arguments.ResultData.Defender, DriveType = EDriveType.Normal };
        // The cast requires the child to return a CombatResultData_Attack_Drive; another result
        // type would throw here.
        return (CombatResultData_Attack_Drive)
            CreateChildCombatProcessSequence(
                    new(drive, arguments.AttackOrder, arguments.RandomValue, arguments.ResultCache) { IsPartOfSynchro = true }
                )
                .ExecuteInternal();
    }

    // The dolls' damage counts only in part, so only their sum can tell whether the defender stands.
    private void Process_CheckTargetIsDeath(CombatResultData_Attack_Synchro result)
    {
        var total = result.TotalDamageResultData;
        var fate = Process_CheckTargetIsDeath(
            arguments.ResultCache,
            result.Attacker,
            result.Defender,
            total.Damage,
            result.BattleType
        );
        // Guts is marked on the total before the total goes to the cache, so what is applied
        // already carries it.
        if (fate == EFate.Guts)
        {
            total.SetGuts();
            total.UseGuts();
        }
        arguments.ResultCache.ApplyDamageResultData(total);
    }

    /// <summary>What a joint blow needs to know.</summary>
    public new class Arguments(
        List<BattleCharacter> dollList,
        DriveResultData resultData,
        int attackOrder,
        RandomValue randomValue,
        CombatResultCache resultCache
    ) : CombatProcessSequence_Attack_Drive.Arguments(resultData, attackOrder, randomValue, resultCache)
    {
        public List<BattleCharacter> DollList => dollList;
    }
}
