using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>How each priority picks its target.</summary>
public static class TargetPriorityType
{
    private const int RandomRange = 5;

    /// <summary>Among how many of the best the target is picked; 0 for the very best.</summary>
    public static int GetRangeValue(ETargetPriorityType type) =>
        GetActionCode(type) == ETargetActionCode.Random ? RandomRange : 0;

    public static ETargetActionCode GetActionCode(ETargetPriorityType type) =>
        type is >= ETargetPriorityType.TotalGreaterAttackPoint and < ETargetPriorityType.Number
            ? ETargetActionCode.Random
            : ETargetActionCode.Limit;
}
