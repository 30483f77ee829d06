using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class RecordFormatTests
{
    public static TheoryData<BinarizedDataGenerator, string> Written { get; } = new()
    {
        { new HttpRequestPackageGenerator { Data = new(), PlatformId = "1", AppVersion = "", Token = "" }, "0000000000000000 18000000 18000000 20000000 24000000 01000000 31000000 00000000 00000000" },
        { new Downlink_Battle_LogMessageDataGenerator { Messages = ["abc", ""] }, "02000000 08000000 10000000 18000000 03000000 61626300 00000000" },
        { new Downlink_ResponseDataGenerator { Time = 1.5f, RequestId = 7 }, "0000C03F 07000000" },
        { new UpLink_ClubConditionsGenerator { ClubId = -1, JoinStatusCode = 1, ExperienceCode = 2, MoodCode = 3 }, "FFFFFFFF 010203" },
        { new UpLink_UpdateClubUserPositionGenerator { PositionCode = 6, UserId = 9 }, "06000000 09000000" },
        { new UpLink_UserSearchGenerator { UserName = "abc", GvgTime = 2 }, "00000000 10000000 0000 0000 0000 0200 03000000 616263" },
        { new UpLink_DecisionTeamDataGenerator { EquipAvatarIdList = [], UserDollIdList = [5, 6], UserFilmIdList = [] }, "00000000 00000000 1C000000 02000000 1C000000 00000000 24000000 05000000 06000000" },
        { new Uplink_Battle_NormalAttackDataGenerator { RequestId = 1, AttackerId = [258, -1], DefenderId = -1 }, "01000000 02000000 10000000 FFFF 0000 0201 FFFF" },
        { new Uplink_Chat_UnlockStampSetListGenerator { Id = [7] }, "01000000 08000000 07" },
        { new Uplink_Chat_SendChatLogMessageGenerator { Message = new ChatStampMessageDataGenerator { Type = (int)EChatMessageType.Stamp, StampId = 5 }, ChatType = 3 }, "0C000000 00000000 03 000000 01000000 05000000" },
        { new UpLink_TeamMemberListGenerator { TeamList = [new() { TeamId = 9, UserId = [5, 6] }] }, "01000000 08000000 0C000000 09000000 02000000 0C000000 05000000 06000000" },
    };

    [Theory]
    [MemberData(nameof(Written), DisableDiscoveryEnumeration = true)]
    public void Records_are_written_byte_for_byte(BinarizedDataGenerator record, string bytes) =>
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(SampleRecords.Bytes(record)));

    [Fact]
    public void A_package_carries_its_operation_and_size_in_front_of_the_record()
    {
        byte[] bytes = SampleRecords.Bytes(new WebsocketPackageGenerator<Uplink_Battle_EncourageDataGenerator> { Data = new() { RequestId = 3 } });
        WebSocketPackageUtility.FormatHeader(0x18001, bytes);
        Assert.Equal("01800000" + "0C000000" + "03000000", Convert.ToHexString(bytes));

        byte[] message = [.. new byte[12], .. bytes];
        WebSocketPackageUtility.ParseHeader(message, 12, out int operation, out int size);
        Assert.Equal((0x8001, 12), (operation, size));
        Assert.Equal(3, new WebsocketPackage<Uplink_Battle_EncourageData>(message, 12).Data.RequestId);
    }

    [Fact]
    public void A_request_without_a_record_is_told_from_one_with()
    {
        var request = new HttpRequestPackageGenerator { Data = new(), PlatformId = "1", AppVersion = "1.0", Token = "" };
        Assert.False(new HttpRequestPackage(SampleRecords.Bytes(request), 0).HasData);
        request.Data = new Uplink_RequestDataGenerator { RequestId = 5 };
        Assert.True(new HttpRequestPackage(SampleRecords.Bytes(request), 0).HasData);
    }

    [Fact]
    public void An_unset_text_or_list_is_named()
    {
        var text = Assert.Throws<RecordException>(() => SampleRecords.Bytes(new UpLink_ClubNameGenerator()));
        Assert.Equal(("UpLink_ClubNameGenerator", "ClubName"), (text.Record, text.Field));
        var list = Assert.Throws<RecordException>(() => SampleRecords.Bytes(new UpLink_UserInvitationGenerator()));
        Assert.Equal("UserId", list.Field);
    }

    [Fact]
    public void Reading_numbers_allocates_nothing()
    {
        var team = new UpLink_DecisionTeamData(SampleRecords.Bytes(new UpLink_DecisionTeamDataGenerator { TeamId = 1, EquipAvatarIdList = [], UserDollIdList = [5, 6], UserFilmIdList = [] }), 0);
        long Sum() => team.TeamId + team.UserDollIdListListCount + team.GetUserDollIdList(1);
        Assert.Equal(9, Sum());
        Assert.Equal(0, Allocated.By(() => Sum()));
    }

    [Fact]
    public void Slots_that_share_one_text_cannot_fill_the_memory()
    {
        byte[] bytes = SampleRecords.Bytes(new Downlink_Battle_LogMessageDataGenerator { Messages = [.. Enumerable.Repeat("", 1000), new string('x', 100_000)] });
        for (int slot = 0; slot < 1000; slot++)
        {
            bytes.AsSpan(8 + 4 * 1000, 4).CopyTo(bytes.AsSpan(8 + 4 * slot));
        }

        var fault = Assert.Throws<RecordException>(() => new Downlink_Battle_LogMessageData(bytes, 0).MessagesList);
        Assert.Equal("Messages", fault.Field);
    }

    [Fact]
    public void Only_records_can_be_asked_for_by_name_or_type()
    {
        Assert.Equal(typeof(Uplink_RequestDataGenerator), BinarizedGeneratorUtility.GetType("Uplink_RequestDataGenerator"));
        Assert.Null(BinarizedGeneratorUtility.GetType("System.Diagnostics.Process"));
        Assert.Throws<RecordException>(() => new BinarizedData([], 0).As(typeof(System.Diagnostics.Process)));
    }

    [Theory]
    [InlineData(0L, "1970-01-01 09:00:00")]
    [InlineData(3_600_000L, "1970-01-01 10:00:00")]
    [InlineData(-32_400_000L, "1970-01-01 00:00:00")]
    public void A_timestamp_counts_from_nine_o_clock(long milliseconds, string expected)
    {
        var time = DateTime.Parse(expected);
        Assert.Equal(time, BinarizedDataBuffer.FromMillisecondsSinceUnixEpoch(milliseconds));
        Assert.Equal(milliseconds, ByteBufferWriter.ToMillisecondsSinceUnixEpoch(time));
    }

    [Theory]
    [InlineData(1.0f, 0x3C00, 1.0f)]
    [InlineData(-2.5f, 0xC100, -2.5f)]
    [InlineData(2049.0f, 0x6800, 2048.0f)]
    [InlineData(65520.0f, 0x7BFF, 65504.0f)]
    [InlineData(65536.0f, 0x7C00, float.PositiveInfinity)]
    [InlineData(100000.0f, 0x7E1A, float.NaN)]
    [InlineData(-0.0f, 0x8000, -0.0f)]
    [InlineData(1.0e-5f, 0x013E, 3.65e-39f)]
    public void A_half_float_is_cut_off_like_the_server_s(float value, int bits, float back)
    {
        Assert.Equal((short)bits, Float16.FromFloat(value));
        Assert.Equal(back, Float16.ToFloat((short)bits), 1e-40f);
    }
}
