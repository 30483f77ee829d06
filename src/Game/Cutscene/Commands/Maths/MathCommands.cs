namespace Vantrel.Cutscene;

/// <summary>Names a condition and two commands, but does not decide between them.</summary>
public sealed class Math_If : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Math/If";

    [Authored]
    public Parameter? mCondition;

    [Authored]
    public CommandBase? mTrueCommand;

    [Authored]
    public CommandBase? mFalseCommand;

    public override string Name => StaticName;
}

/// <summary>Adds one to a parameter.</summary>
public sealed class Math_Increase : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Math/Increase";

    [Authored]
    private Parameter? mParameter;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        if (mParameter != null)
            mParameter.Value = (int)mParameter.Value + 1;
    }
}

/// <summary>Calculates with two parameters and writes the result into a third.</summary>
[Unread("mResultType")]
public sealed class Math_MathOperation : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Math/LogicCalculation";

    private const int FirstUntypedOperation = 10;

    private delegate Parameter.ParamInternal Operation(Parameter.ParamInternal a, Parameter.ParamInternal b);

    /// <summary>By the index that scripts name. The first ten work on numbers only.</summary>
    private static readonly Operation[] sOperationList =
    [
        (a, b) => (int)a + (int)b,
        (a, b) => (int)a - (int)b,
        (a, b) => (int)a * (int)b,
        (a, b) => Divide(a, b),
        (a, b) => (int)a > (int)b,
        (a, b) => (int)a < (int)b,
        (a, b) => (int)a >= (int)b,
        (a, b) => (int)a <= (int)b,
        (a, b) => a == b,
        (a, b) => a != b,
        (a, b) => (bool)a && b,
        (a, b) => (bool)a || b,
    ];

    [Authored]
    private Parameter? mResult;

    [Authored]
    private Parameter? mParameterA;

    [Authored]
    private Parameter? mParameterB;

    [Authored]
    private Parameter.Type mParameterType;

    [Authored]
    private int mOperatorIndex;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        if (mResult == null || mOperatorIndex < 0 || mOperatorIndex >= sOperationList.Length)
            return;
        bool isFit = mOperatorIndex >= FirstUntypedOperation || mParameterType is Parameter.Type.Int or Parameter.Type.Float;
        mResult.Value = isFit
            ? sOperationList[mOperatorIndex](mParameterA?.Value ?? default, mParameterB?.Value ?? default)
            : false;
    }

    // Nothing relies on a quotient by zero, but it must not end the scene; nor must the one that overflows.
    private static int Divide(int a, int b) =>
        b == 0 ? 0
        : b == -1 ? -a
        : a / b;
}
