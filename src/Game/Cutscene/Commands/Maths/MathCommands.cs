/*
 * Does small calculations on script parameters when a command begins. Math_MathOperation picks a
 * function from a table by an authored index, hands it the values of two parameters and stores
 * what it returns in a third. Values carry their own type, and the implicit conversions of
 * ParamInternal decide how an operand is read, so the type of a result follows from the function
 * and not from the result parameter.
 */
using Value = Vantrel.Cutscene.Parameter.ParamInternal;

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
        // The value is read as an int and stored as an Int, so Float 2.7 becomes Int 3 and Bool
        // true becomes Int 2.
        if (mParameter != null)
            mParameter.Value = (int)mParameter.Value + 1;
    }
}

/// <summary>Calculates with two parameters and writes the result into a third.</summary>
[Unread("mResultType")]
public sealed class Math_MathOperation : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Math/LogicCalculation";

    /// <summary>
    /// The index of OperationAnd. It must move along if an entry is put in before that one, and
    /// moving entries also changes what existing scripts calculate.
    /// </summary>
    private const int FirstUntypedOperation = 10;

    private delegate Value Operation(Value a, Value b);

    /// <summary>By the index that scripts name. The first ten work on numbers only.</summary>
    private static readonly Operation[] sOperationList =
    [
        OperationPlus,
        OperationMinus,
        OperationMultiplication,
        OperationDivision,
        OperationGreaterThan,
        OperationLessThan,
        OperationGreaterEqualThan,
        OperationLessEqualThan,
        OperationEqual,
        OperationNotEqual,
        OperationAnd,
        OperationOr,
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
        // Returning here leaves the result parameter with its earlier value, unlike the unfit type
        // below, which overwrites it with false.
        if (mResult == null || mOperatorIndex < 0 || mOperatorIndex >= sOperationList.Length)
            return;
        // Goes by the authored type, not by the types the operands carry. With Bool, an index
        // below 10 writes false without calculating.
        bool isFit = mOperatorIndex >= FirstUntypedOperation || mParameterType is Parameter.Type.Int or Parameter.Type.Float;
        // A missing operand becomes the default value, which is Bool false and counts as 0: Int 5
        // plus nothing gives Int 5.
        mResult.Value = isFit
            ? sOperationList[mOperatorIndex](mParameterA?.Value ?? default, mParameterB?.Value ?? default)
            : false;
    }

    /// <summary>
    /// The casts drop fractions before calculating: Float 2.9 plus Float 1.9 gives Int 3.
    /// </summary>
    private static Value OperationPlus(Value a, Value b) => (int)a + (int)b;

    private static Value OperationMinus(Value a, Value b) => (int)a - (int)b;

    private static Value OperationMultiplication(Value a, Value b) => (int)a * (int)b;

    // Nothing relies on a quotient by zero, but it must not end the scene; nor must the one that overflows.
    private static Value OperationDivision(Value a, Value b) =>
        (int)b == 0 ? 0
        : (int)b == -1 ? -(int)a
        : (int)a / (int)b;

    private static Value OperationGreaterThan(Value a, Value b) => (int)a > (int)b;

    private static Value OperationLessThan(Value a, Value b) => (int)a < (int)b;

    private static Value OperationGreaterEqualThan(Value a, Value b) => (int)a >= (int)b;

    private static Value OperationLessEqualThan(Value a, Value b) => (int)a <= (int)b;

    /// <summary>
    /// Compares without casting, so the types must match too: Int 1 does not equal Float 1.
    /// </summary>
    private static Value OperationEqual(Value a, Value b) => a == b;

    private static Value OperationNotEqual(Value a, Value b) => a != b;

    /// <summary>
    /// Any number other than zero counts as true, so Int 2 and Float 0.5 give true.
    /// </summary>
    private static Value OperationAnd(Value a, Value b) => (bool)a && (bool)b;

    private static Value OperationOr(Value a, Value b) => (bool)a || (bool)b;
}
