namespace Vantrel.Records;

public partial class ChatTextMessageData
{
    /// <summary>In UTF-16 units.</summary>
    public const int LongestText = 100;
}
