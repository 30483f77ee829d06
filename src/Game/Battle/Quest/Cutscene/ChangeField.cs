using Vantrel.Battle.Quest;

namespace Vantrel.Cutscene;

/// <summary>Moves a quest battle to its second field, if it has one.</summary>
public sealed class ChangeField : InstantCommand
{
    public static readonly string StaticName = "Battle/Change Field";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => QuestBattleManager.Instance?.ChangeField(1);
}
