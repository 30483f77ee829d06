/*
 * Marks the record as typed text in a normal balloon through its two kind numbers.
 */
namespace Vantrel.Records;

/// <summary>Writes a typed chat text.</summary>
public partial class ChatTextMessageDataGenerator
{
    public void Initialize()
    {
        Type = (int)EChatMessageType.Text;
        MessageBalloonType = (int)EChatMessageBalloonType.Normal;
    }
}
