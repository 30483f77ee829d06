namespace Vantrel.Battle;

/// <summary>The status effects that a hit leaves on its target.</summary>
public class StatusEffectResultData(BattleCharacter target)
{
    public BattleCharacter Target => target;
    public List<StatusEffectBase> StatusEffectList { get; } = [];

    public void AddStatusEffect(StatusEffectBase effect) => StatusEffectList.Add(effect);

    /// <summary>What two hits on one target leave.</summary>
    public static StatusEffectResultData operator +(StatusEffectResultData first, StatusEffectResultData second)
    {
        GDebug.Assert(first.Target == second.Target, "Target should be same.");
        var sum = new StatusEffectResultData(first.Target);
        sum.StatusEffectList.AddRange(first.StatusEffectList);
        sum.StatusEffectList.AddRange(second.StatusEffectList);
        return sum;
    }
}
