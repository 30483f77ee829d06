namespace Vantrel.Cutscene.Command;

/// <summary>Holds a place in a script.</summary>
public sealed class Null : InstantCommand
{
    public static readonly string StaticName = "System/Null";

    public override string Name => StaticName;
    public override bool IsEditableSkipFlag => false;
}
