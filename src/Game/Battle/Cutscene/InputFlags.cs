using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>Refuses the player's input to the battle until it is taken back.</summary>
public sealed class PushEnableInputFlag : InstantCommand
{
    public static readonly string StaticName = "Programmer/ PushEnableInputFlag";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        BattleManager.Instance?.PushCanAcceptInput(false);
}

/// <summary>Takes back the last refusal of input.</summary>
public sealed class PopEnableInputFlag : InstantCommand
{
    public static readonly string StaticName = "Programmer/ PopEnableInputFlag";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => BattleManager.Instance?.PopCanAcceptInput();
}
