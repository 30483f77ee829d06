/*
 * Checks chat messages byte by byte and a lobby login through two views. The chat test relies on
 * Initialize being called before writing, since it sets no Type by hand. The login test reads one
 * buffer as two record types, which holds only while their common fields sit at the same places.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class SocialRecordsTests
{
    [Fact]
    public void ChatMessagesSayTheirKind()
    {
        var text = new ChatTextMessageDataGenerator { TextMessage = "abc" };
        var stamp = new ChatStampMessageDataGenerator { StampId = 5003 };
        var action = new GvgChatActionDataGenerator
        {
            Message = "",
            SystemCategory = 770,
            TargetPlayerGuid = 1,
            ActionId = 2,
            TargetPlayerAccountId = "",
        };
        text.Initialize();
        stamp.Initialize();
        action.Initialize();

        // The first four bytes carry the kind: 0 for text, 1 for a stamp and 2 for an action.
        Assert.Equal("000000000C00000001000000" + "03000000616263", Convert.ToHexString(SampleRecords.Bytes(text)));
        Assert.Equal("010000008B130000", Convert.ToHexString(SampleRecords.Bytes(stamp)));
        // SystemCategory 770 is 0x0302, written as 0203. The eight-byte guid follows directly at
        // 12, as only multiples of four are kept.
        Assert.Equal(
            "020000001C00000002030000" + "0100000000000000020000002000000000000000" + "00000000",
            Convert.ToHexString(SampleRecords.Bytes(action))
        );
    }

    [Fact]
    public void ALobbyLoginStartsLikeAFreeRunLogin()
    {
        var login = new LobbyDownlinkLoginGenerator
        {
            LocalAvatarId = 4,
            AvatarDataList = [],
            TimeOut = 20,
            RoomName = "abc",
            MoneyWheelJoin = 0xFF,
        };
        byte[] bytes = SampleRecords.Bytes(login);

        // The length is not rounded up to 56, as the end is not padded.
        Assert.Equal(55, bytes.Length);
        Assert.Equal((4, 20f), (new FreeRunDownlinkLogin(bytes, 0).LocalAvatarId, new FreeRunDownlinkLogin(bytes, 0).TimeOut));
        // MoneyWheelJoin is one signed byte, so 0xFF comes back as -1.
        Assert.Equal(("abc", -1), (new LobbyDownlinkLogin(bytes, 0).RoomName, new LobbyDownlinkLogin(bytes, 0).MoneyWheelJoin));
    }
}
