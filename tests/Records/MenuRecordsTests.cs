/*
 * Covers menu records whose reading differs from their writing: numbers that lose their upper
 * bits, an answer read through another record's view, and a list that mixes two kinds of entry.
 * Each test fills a writer, takes its bytes from SampleRecords and opens a view at offset 0.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class MenuRecordsTests
{
    [Fact]
    public void NumbersNarrowerOnTheWireComeBackSigned()
    {
        // One byte is kept: 300 is 0x12C, and 0x2C is 44.
        Assert.Equal(
            44,
            new AvatarCollisionFlag(
                SampleRecords.Bytes(new AvatarCollisionFlagGenerator { CollisionFlag = 300 }),
                0
            ).CollisionFlag
        );
        // Two bytes are kept and read as signed: 40000 - 65536 = -25536.
        Assert.Equal(
            -25536,
            new MiniWindowMessageData(SampleRecords.Bytes(new MiniWindowMessageDataGenerator { Id = 40000, Message = "" }), 0).Id
        );
    }

    [Fact]
    public void TheMissionPopupReadsLimitedMissionsAsItsOwn()
    {
        var mission = new MissionInfoGenerator
        {
            MissionId = 7,
            MissionTitle = "t",
            MissionDesc = "d",
            RewardName = "r",
            EventId = 9,
        };
        var answer = new LimitedMissionInfosGenerator { ListMission = [mission], Title = "event" };

        // The bytes come from LimitedMissionInfos but are read as MissionInfos. This works only
        // while both place the mission list alike, so moving it in one of them breaks the popup.
        var missions = new MissionInfos(SampleRecords.Bytes(answer), 0).ListMissionList;

        Assert.Equal((7, "r", 9), (missions[0].MissionId, missions[0].RewardName, missions[0].EventId));
    }

    [Fact]
    public void GachaNewsOfBothKindsShareOneList()
    {
        // Texts the test does not care about are set to empty, since writing stops with an error
        // at an unset one.
        var doll = new GachaNewsDollInfoGenerator
        {
            Type = 1,
            DollIconId = 20,
            CharacterVoice = "",
            BurstName = "",
            BurstDesc = "",
            TacticsName = "",
            TacticsDesc = "",
            DollPassive = "last",
        };
        var film = new GachaNewsFilmInfoGenerator
        {
            Type = 2,
            FilmIconId = 30,
            SkillName = "",
            SkillDesc = "",
            TacticsName = "",
            TacticsDesc = "",
            TacticsPoint = 4,
        };
        var club = new ClubRankingInfoGenerator
        {
            ClubName = "",
            RewardName1 = "",
            RewardName2 = "",
            RewardName3 = "",
        };
        var answer = new InterruptInfoGenerator
        {
            ListUrl = [],
            ClubRankingInfo = club,
            GemPassList = [],
            GachaNewsInfoBase = [doll, film],
        };

        var news = new InterruptInfo(SampleRecords.Bytes(answer), 0).GachaNewsInfoBaseList;

        // Type can be read from the shared base view, before it is known which kind an entry is.
        Assert.Equal([1, 2], news.Select(entry => entry.Type));
        // As opens the same entry as its full kind; the caller has to pick the one that fits Type.
        Assert.Equal((20, "last"), (news[0].As<GachaNewsDollInfo>().DollIconId, news[0].As<GachaNewsDollInfo>().DollPassive));
        Assert.Equal((30, 4), (news[1].As<GachaNewsFilmInfo>().FilmIconId, news[1].As<GachaNewsFilmInfo>().TacticsPoint));
    }
}
