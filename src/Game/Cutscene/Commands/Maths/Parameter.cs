namespace Vantrel.Cutscene;

/// <summary>A variable of a script. Its value stays from one run to the next.</summary>
public sealed partial class Parameter : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Parameter";

    [Authored]
    private ParamInternal mParameter;

    [Authored]
    private string mName = "";

    public override string Name => StaticName;
    public string ParameterName => mName;

    public ParamInternal Value
    {
        get => mParameter;
        set => mParameter = value;
    }

    public enum Type
    {
        Bool = 0,
        Int = 1,
        Float = 2,
    }
}
