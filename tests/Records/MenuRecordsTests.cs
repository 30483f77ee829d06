using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class MenuRecordsTests
{
    // What the server sends for these values.
    public static TheoryData<BinarizedDataGenerator, string> KnownBytes => new()
    {
        {
            new CommonViewMaterialGenerator { Id = 1, Name = "a", Rarity = -1, ShortDescription = "", Description = "bc", Type = "d" },
            "01000000 18000000 FF000000 20000000 24000000 2C000000 01000000 61000000 00000000 02000000 62630000 01000000 64"
        },
        {
            new TeamInfoDataGenerator { SelectFlag = 1, TeamId = 2, TeamName = "A", PanelName = "", Avatar = [], DollList = [new() { DollId = 5 }] },
            "01000000 02000000 00000000 00000000 00000000 30000000 38000000 00000000 2C000000 01000000 2C000000 3C000000 01000000 41000000 00000000 05000000"
        },
        {
            new GvgEntryDataGenerator { FirstGameList = [1, 2, 1, 2, 1, 2, 1], SecondGameList = [2, 2, 2, 2, 2, 2, 2] },
            "07000000 10000000 07000000 17000000 01020102 01020102 02020202 0202"
        },
    };

    [Theory]
    [MemberData(nameof(KnownBytes), DisableDiscoveryEnumeration = true)]
    public void WritesWhatTheServerSends(BinarizedDataGenerator record, string bytes) =>
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(Bytes(record)));

    [Fact]
    public void NumbersNarrowerOnTheWireComeBackSigned()
    {
        Assert.Equal(44, new AvatarCollisionFlag(Bytes(new AvatarCollisionFlagGenerator { CollisionFlag = 300 }), 0).CollisionFlag);
        Assert.Equal(-25536, new MiniWindowMessageData(Bytes(new MiniWindowMessageDataGenerator { Id = 40000, Message = "" }), 0).Id);
    }

    [Fact]
    public void TheMissionPopupReadsLimitedMissionsAsItsOwn()
    {
        var mission = new MissionInfoGenerator { MissionId = 7, MissionTitle = "t", MissionDesc = "d", RewardName = "r", EventId = 9 };
        var answer = new LimitedMissionInfosGenerator { ListMission = [mission], Title = "event" };

        var missions = new MissionInfos(Bytes(answer), 0).ListMissionList;

        Assert.Equal((7, "r", 9), (missions[0].MissionId, missions[0].RewardName, missions[0].EventId));
    }

    [Fact]
    public void GachaNewsOfBothKindsShareOneList()
    {
        var doll = new GachaNewsDollInfoGenerator
        {
            Type = 1, DollIconId = 20, CharacterVoice = "", BurstName = "", BurstDesc = "", TacticsName = "", TacticsDesc = "", DollPassive = "last",
        };
        var film = new GachaNewsFilmInfoGenerator { Type = 2, FilmIconId = 30, SkillName = "", SkillDesc = "", TacticsName = "", TacticsDesc = "", TacticsPoint = 4 };
        var club = new ClubRankingInfoGenerator { ClubName = "", RewardName1 = "", RewardName2 = "", RewardName3 = "" };
        var answer = new InterruptInfoGenerator { ListUrl = [], ClubRankingInfo = club, GemPassList = [], GachaNewsInfoBase = [doll, film] };

        var news = new InterruptInfo(Bytes(answer), 0).GachaNewsInfoBaseList;

        Assert.Equal([1, 2], news.Select(entry => entry.Type));
        Assert.Equal((20, "last"), (news[0].As<GachaNewsDollInfo>().DollIconId, news[0].As<GachaNewsDollInfo>().DollPassive));
        Assert.Equal((30, 4), (news[1].As<GachaNewsFilmInfo>().FilmIconId, news[1].As<GachaNewsFilmInfo>().TacticsPoint));
    }

    private static byte[] Bytes(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }
}
