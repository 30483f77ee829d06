namespace Vantrel.Records;

/// <summary>Writes a chat stamp.</summary>
public partial class ChatStampMessageDataGenerator
{
    public void Initialize() => Type = (int)EChatMessageType.Stamp;
}
