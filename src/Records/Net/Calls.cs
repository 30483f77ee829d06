namespace Vantrel.Records;

/// <summary>
/// Every call that the game makes of its server. The build adds one for each line "call" of the .records files.
/// </summary>
public static partial class Calls;

/// <summary>A call's path. Its class tells which records travel, each with its view and its writer.</summary>
public abstract class ApiCall(string path)
{
    /// <summary>The HTTP header with a request's random number. A retry has the same, an equal new request another.</summary>
    public const string NumberHeader = "Request-Number";

    /// <summary>The HTTP header with the session's token, for a request without an envelope.</summary>
    public const string TokenHeader = "Session-Token";

    public string Path => path;

    public override string ToString() => path;
}

/// <summary>A call without a record either way.</summary>
public sealed class PlainCall(string path) : ApiCall(path);

/// <summary>A call that sends no record and is answered with one.</summary>
public sealed class AskingCall<TAnswer, TAnswerWriter>(string path) : ApiCall(path)
    where TAnswer : BinarizedData, new()
    where TAnswerWriter : BinarizedDataGenerator;

/// <summary>A call that sends a record and is answered with none.</summary>
public sealed class TellingCall<TRequest, TRequestWriter>(string path) : ApiCall(path)
    where TRequest : BinarizedData, new()
    where TRequestWriter : BinarizedDataGenerator;

/// <summary>A call with a record each way.</summary>
public sealed class TwoWayCall<TRequest, TRequestWriter, TAnswer, TAnswerWriter>(string path) : ApiCall(path)
    where TRequest : BinarizedData, new()
    where TRequestWriter : BinarizedDataGenerator
    where TAnswer : BinarizedData, new()
    where TAnswerWriter : BinarizedDataGenerator;
