/*
 * Tests the rules that hold for records in general, using a few types as examples: package
 * headers, absent records, unset fields, dumps, type lookup, timestamps and half floats. Two tests
 * guard the cost of reading, one against allocation and one against small buffers that unfold into
 * huge lists. Most build bytes with SampleRecords.Bytes and read them through a view.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class RecordFormatTests
{
    [Fact]
    public void APackageCarriesItsOperationAndSizeInFrontOfTheRecord()
    {
        byte[] bytes = SampleRecords.Bytes(
            new WebsocketPackageGenerator<Uplink_Battle_EncourageDataGenerator> { Data = new() { RequestId = 3 } }
        );
        // The header is written into finished bytes, so the record must be generated first. Only
        // the low 16 bits of the operation are kept, turning 0x18001 into 0x8001. The size 0x0C
        // counts the 8 header bytes and the 4 of the record.
        WebSocketPackageUtility.FormatHeader(0x18001, bytes);
        Assert.Equal("01800000" + "0C000000" + "03000000", Convert.ToHexString(bytes));

        // Twelve bytes in front show that header and record are both read from the given offset.
        // The size stays 12 although the message is now 24 bytes long.
        byte[] message = [.. new byte[12], .. bytes];
        WebSocketPackageUtility.ParseHeader(message, 12, out int operation, out int size);
        Assert.Equal((0x8001, 12), (operation, size));
        Assert.Equal(3, new WebsocketPackage<Uplink_Battle_EncourageData>(message, 12).Data.RequestId);
    }

    [Fact]
    public void ARequestWithoutARecordIsToldFromOneWith()
    {
        var request = new HttpRequestPackageGenerator
        {
            Data = new(),
            PlatformId = "1",
            AppVersion = "1.0",
            Token = "",
        };
        // A plain new() writes no bytes for Data, and the view must still tell this from a real
        // record.
        Assert.False(new HttpRequestPackage(SampleRecords.Bytes(request), 0).HasData);
        request.Data = new Uplink_RequestDataGenerator { RequestId = 5 };
        Assert.True(new HttpRequestPackage(SampleRecords.Bytes(request), 0).HasData);
    }

    [Fact]
    public void AnUnsetTextOrListIsNamed()
    {
        // The error comes while writing, and it names the writer class, not the view.
        var text = Assert.Throws<RecordException>(() => SampleRecords.Bytes(new UpLink_ClubNameGenerator()));
        Assert.Equal(("UpLink_ClubNameGenerator", "ClubName"), (text.Record, text.Field));
        var list = Assert.Throws<RecordException>(() => SampleRecords.Bytes(new UpLink_UserInvitationGenerator()));
        Assert.Equal("UserId", list.Field);
    }

    [Fact]
    public void ADumpBeginsWithWhatTheRecordCountsAs()
    {
        var answer = new FreeRunDownlinkGetCheersResultGenerator
        {
            IsSuccess = 1,
            AvatarIdList = [7],
            RewardMessage = "",
        };
        string dump = new FreeRunDownlinkGetCheersResult(SampleRecords.Bytes(answer), 0).ToString();
        // Time and RequestId are not set above, yet they lead the dump, ahead of the record's own
        // fields. The dot does not match a line break, so Time has to fit on one line.
        Assert.Matches("^Time: .*\nRequestId: 1\nIsSuccess: 1\n", dump);
        // A record without fields can be read from no bytes at all and dumps as empty text.
        Assert.Equal("", new FreeRunUplinkLogout([], 0).ToString());
    }

    [Fact]
    public void ReadingNumbersAllocatesNothing()
    {
        var team = new UpLink_DecisionTeamData(
            SampleRecords.Bytes(
                new UpLink_DecisionTeamDataGenerator
                {
                    TeamId = 1,
                    EquipAvatarIdList = [],
                    UserDollIdList = [5, 6],
                    UserFilmIdList = [],
                }
            ),
            0
        );
        long Sum() => team.TeamId + team.UserDollIdListListCount + team.GetUserDollIdList(1);
        // Adds TeamId 1, the count 2 and the second doll 6. It also runs the code once before the
        // allocation is measured.
        Assert.Equal(9, Sum());
        Assert.Equal(0, Allocated.By(() => Sum()));
    }

    [Fact]
    public void SlotsThatShareOneTextCannotFillTheMemory()
    {
        byte[] bytes = SampleRecords.Bytes(
            new Downlink_Battle_LogMessageDataGenerator { Messages = [.. Enumerable.Repeat("", 1000), new string('x', 100_000)] }
        );
        // The slots start at byte 8, four bytes each, and slot 1000 points to the long text.
        // Copying it over the others makes 1001 entries share that text, so a full list would need
        // about 100 million characters from a buffer of little more than 100,000 bytes.
        for (int slot = 0; slot < 1000; slot++)
            bytes.AsSpan(8 + 4 * 1000, 4).CopyTo(bytes.AsSpan(8 + 4 * slot));

        var fault = Assert.Throws<RecordException>(() => new Downlink_Battle_LogMessageData(bytes, 0).MessagesList);
        Assert.Equal("Messages", fault.Field);
    }

    [Fact]
    public void OnlyRecordsCanBeAskedForByNameOrType()
    {
        Assert.Equal(typeof(Uplink_RequestDataGenerator), BinarizedGeneratorUtility.GetType("Uplink_RequestDataGenerator"));
        // A class that exists but is no record gives null by name, while asking a view for it by
        // type throws.
        Assert.Null(BinarizedGeneratorUtility.GetType("System.Diagnostics.Process"));
        Assert.Throws<RecordException>(() => new BinarizedData([], 0).As(typeof(System.Diagnostics.Process)));
    }

    /// <summary>
    /// Zero is nine in the morning, so midnight of that day lies 9 × 3,600,000 = 32,400,000
    /// milliseconds before it. Both directions must use the same shift.
    /// </summary>
    [Theory]
    [InlineData(0L, "1970-01-01 09:00:00")]
    [InlineData(3_600_000L, "1970-01-01 10:00:00")]
    [InlineData(-32_400_000L, "1970-01-01 00:00:00")]
    public void ATimestampCountsFromNineOclock(long milliseconds, string expected)
    {
        var time = DateTime.Parse(expected);
        Assert.Equal(time, BinarizedDataBuffer.FromMillisecondsSinceUnixEpoch(milliseconds));
        Assert.Equal(milliseconds, ByteBufferWriter.ToMillisecondsSinceUnixEpoch(time));
    }

    /// <summary>
    /// Extra bits are dropped, not rounded: 65520 becomes 65504. From 65536 on the exponent is
    /// full, so that value reads as infinity, and 100000, with 0x21A left in its fraction, as NaN.
    /// For 1.0e-5 the exponent becomes 0 while the fraction 0x13E stays, hence the far smaller
    /// number read back.
    /// </summary>
    [Theory]
    [InlineData(1.0f, 0x3C00, 1.0f)]
    [InlineData(-2.5f, 0xC100, -2.5f)]
    [InlineData(2049.0f, 0x6800, 2048.0f)]
    [InlineData(65520.0f, 0x7BFF, 65504.0f)]
    [InlineData(65536.0f, 0x7C00, float.PositiveInfinity)]
    [InlineData(100000.0f, 0x7E1A, float.NaN)]
    [InlineData(-0.0f, 0x8000, -0.0f)]
    [InlineData(1.0e-5f, 0x013E, 3.65e-39f)]
    public void AHalfFloatIsCutOffLikeTheServers(float value, int bits, float back)
    {
        Assert.Equal((short)bits, Float16.FromFloat(value));
        Assert.Equal(back, Float16.ToFloat((short)bits), 1e-40f);
    }
}
