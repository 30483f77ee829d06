namespace Vantrel.Records;

/// <summary>The kind of a chat message; it tells as which record the message is read.</summary>
public enum EChatMessageType
{
    Text,
    Stamp,
    System,
    Number,
}
