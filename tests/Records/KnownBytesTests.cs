/*
 * Pins the exact bytes of chosen records against hex written by hand, which a round trip cannot
 * do, since writer and reader could share a mistake. Numbers are little-endian. A text is an
 * offset to a length and its characters, and a list is a count and an offset to its items; lists
 * of texts or records hold a further offset per item. Offsets count from the start of the record
 * that holds them, and gaps are filled with zeros.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class KnownBytesTests
{
    /// <summary>
    /// The lists are set to empty because writing an unset list throws.
    /// </summary>
    private static readonly BasicDynamicDataGenerator sNothingNew = new()
    {
        _DynamicTeamData = [],
        _DynamicCharacterData = [],
        CoreAttackEndTime = [],
    };

    // csharpier-ignore
    public static TheoryData<BinarizedDataGenerator, string> Known => new()
    {
        // Requests
        {
            new HttpRequestPackageGenerator { Data = new(), PlatformId = "1", AppVersion = "", Token = "" },
            "0000000000000000 18000000 18000000 20000000 24000000 01000000 31000000 00000000 00000000"
        },
        {
            new Downlink_Battle_LogMessageDataGenerator { Messages = ["abc", ""] },
            "02000000 08000000 10000000 18000000 03000000 61626300 00000000"
        },
        { new Downlink_ResponseDataGenerator { Time = 1.5f, RequestId = 7 }, "0000C03F 07000000" },
        {
            new UpLink_ClubConditionsGenerator { ClubId = -1, JoinStatusCode = 1, ExperienceCode = 2, MoodCode = 3 },
            "FFFFFFFF 010203"
        },
        { new UpLink_UpdateClubUserPositionGenerator { PositionCode = 6, UserId = 9 }, "06000000 09000000" },
        {
            new UpLink_UserSearchGenerator { UserName = "abc", GvgTime = 2 },
            "00000000 10000000 0000 0000 0000 0200 03000000 616263"
        },
        {
            new UpLink_DecisionTeamDataGenerator { EquipAvatarIdList = [], UserDollIdList = [5, 6], UserFilmIdList = [] },
            "00000000 00000000 1C000000 02000000 1C000000 00000000 24000000 05000000 06000000"
        },
        {
            new Uplink_Battle_NormalAttackDataGenerator { RequestId = 1, AttackerId = [258, -1], DefenderId = -1 },
            "01000000 02000000 10000000 FFFF 0000 0201 FFFF"
        },
        { new Uplink_Chat_UnlockStampSetListGenerator { Id = [7] }, "01000000 08000000 07" },
        {
            new Uplink_Chat_SendChatLogMessageGenerator
            {
                // The message is a nested record found through the offset 0x0C. ChatType takes
                // only byte 8, so three zeros follow before the message starts at 12 with its type
                // 1 and stamp 5.
                Message = new ChatStampMessageDataGenerator { Type = (int)EChatMessageType.Stamp, StampId = 5 }, ChatType = 3,
            },
            "0C000000 00000000 03 000000 01000000 05000000"
        },
        {
            new UpLink_TeamMemberListGenerator { TeamList = [new() { TeamId = 9, UserId = [5, 6] }] },
            "01000000 08000000 0C000000 09000000 02000000 0C000000 05000000 06000000"
        },
        {
            new DropDataGenerator { _DropTable = [new() { DropId = 9, _DropItem = [new() { Probability = 0.25f, TreasureType = 3 }] }] },
            "01000000 08000000 0C000000 09000000 01000000 0C000000 10000000 0000803E 03"
        },

        // Battles
        {
            new Downlink_Battle_CharacterKilledDataGenerator { Time = 1.5f, AttackerId = 4660, DefenderId = -1 },
            "0000C03F 3412 FFFF"
        },
        {
            new Downlink_Battle_DynamicDataGenerator
            {
                // The fixed part is 0x20 bytes long. The empty lists take no room but still carry
                // an offset, so theirs and that of BasicData are all 0x20. Inside BasicData the
                // offsets are 0x18, its own length, since they count from its own start.
                BasicData = sNothingNew, _DynamicLocalPlayerData = [], _NetworkSequenceData = [], NetworkSequence = 2,
            },
            "00000000 00000000 20000000 00000000 20000000 00000000 20000000 02000000 "
                + "00000000 18000000 00000000 18000000 00000000 18000000"
        },
        {
            new DynamicLocalPlayerDollDataGenerator { CharacterId = 3, RemainSkillRecastTurn = [2, 0, 5] },
            "03000000 03000000 0C000000 020005"
        },
        {
            new DropTableGenerator { DropId = 7, _DropItem = [new() { Probability = 0.25f, TreasureType = 3 }] },
            "07000000 01000000 0C000000 10000000 0000803E 03"
        },
        {
            new ArtParameterRawData_ActiveGenerator
            {
                // The fields end at byte 25: 4 for ArtId, 8 for each list, 2 for each effect
                // number and 1 for Enable. Three zeros bring the first float to 28, which is the
                // 0x1C of Effect, and Grow follows at 0x20.
                ArtId = 1, Effect = [1.5f], Grow = [0.25f], GraphicEffect = 2, SoundEffect = 3, Enable = -1,
            },
            "01000000 01000000 1C000000 01000000 20000000 0200 0300 FF000000 0000C03F 0000803E"
        },
        {
            new StaticBattleComponentData_Skill_DollGenerator
            {
                // The skill's offset stands at 20 and the three single bytes at 24. One zero after
                // them brings the skill to 28 (0x1C), where it takes two bytes for SkillId and one
                // for Level, with nothing added at the end.
                _SkillParameter = [new() { SkillId = 9, Level = 4 }], ActiveSkillInformation = [0, 1, 2],
            },
            "00000000 01000000 14000000 03000000 18000000 1C000000 00010200 0900 04"
        },
        { new SingleResultDataGenerator { _CharacterId = 1, _Status = 2, _EnemyId = 5 }, "01000000 02000000 05000000" },
        {
            new NetworkSequenceData_CoreAttackGenerator
            {
                // RemainTime is a half float: 13 is 1.625 times 8, giving 0x4A80 with the low byte
                // first. The fields end at 14, and the empty list still rounds the record up to
                // its offset of 16.
                RemainTime = 13, _DynamicTeamData = [], AttackerTeamId = 1, RemainAttackCount = 6,
            },
            "804A0000 00000000 10000000 01060000"
        },

        // Rooms
        {
            new FreeRunUplinkSendAvatarMovePositionGenerator { AvatarMovePosition = new(1, 0, -2.5f) },
            "0000803F 00000000 000020C0"
        },
        { new FreeRunUplinkSendAvatarRotationGenerator { AvatarRotation = Quaternion.Identity }, "0000 0000 0000 003C" },

        // Menus
        {
            new CommonViewMaterialGenerator
            {
                // Texts follow in field order, each starting on a multiple of four: "a" at 0x18,
                // the empty one at 0x20 with only its length, "bc" at 0x24 and "d" at 0x2C. The
                // last is not padded.
                Id = 1, Name = "a", Rarity = -1, ShortDescription = "", Description = "bc", Type = "d",
            },
            "01000000 18000000 FF000000 20000000 24000000 2C000000 01000000 61000000 00000000 02000000 62630000 01000000 64"
        },
        {
            new TeamInfoDataGenerator
            {
                // The offsets of list items come before the texts. The slot for the doll is at
                // 0x2C, "A" at 0x30, the empty panel name at 0x38, and the doll itself only at
                // 0x3C, which is what the slot holds.
                SelectFlag = 1, TeamId = 2, TeamName = "A", PanelName = "", Avatar = [], DollList = [new() { DollId = 5 }],
            },
            "01000000 02000000 00000000 00000000 00000000 30000000 38000000 00000000 "
                + "2C000000 01000000 2C000000 3C000000 01000000 41000000 00000000 05000000"
        },
        {
            new GvgEntryDataGenerator { FirstGameList = [1, 2, 1, 2, 1, 2, 1], SecondGameList = [2, 2, 2, 2, 2, 2, 2] },
            "07000000 10000000 07000000 17000000 01020102 01020102 02020202 0202"
        },
    };

    /// <summary>
    /// Rows are built when the test runs, not during discovery. Spaces in the expected text only
    /// group the bytes and are removed, but its letters must be capitals, as ToHexString writes
    /// them. Padding and total length are compared too.
    /// </summary>
    [Theory]
    [MemberData(nameof(Known), DisableDiscoveryEnumeration = true)]
    public void RecordsAreWrittenAsTheServerReadsThem(BinarizedDataGenerator record, string bytes) =>
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(SampleRecords.Bytes(record)));
}
