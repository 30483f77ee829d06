namespace Vantrel.Records;

/// <summary>Writes a chat message that the game itself says.</summary>
public partial class ChatSystemMessageDataGenerator
{
    public void Initialize() => Type = (int)EChatMessageType.System;
}
