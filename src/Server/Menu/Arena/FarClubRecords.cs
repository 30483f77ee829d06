/*
 * Fills in the club and member details that a far club lacks, deriving them from its id and rank
 * so that it looks the same on each request. Info writes the club, and View adds the member list
 * to it. Both take their people from Guests, whose order decides who leads.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes a far club as any other. What the league does not keep of it follows from its id.</summary>
internal static class FarClubRecords
{
    public static ClubInfoDataGenerator Info(World world, FarClub club)
    {
        var info = ClubRecords.InLeague(club);
        info.ClubLeaderName = Guests(world, club)[0].Name;
        info.ClubMemberCurrent = Club.MostMembers;
        info.Comment = "遠くの島から参戦しています。舞台でお会いしましょう。";
        info.JoinStatus = (int)JoinStatusType.Non;
        // Two ranks share a code: 1 and 2 give 1, 3 and 4 give 2.
        info.ExperienceCode = (club.Rank + 1) / 2;
        info.MoodCode = 1 + club.Id % 3;
        // Dividing first keeps this out of step with the mood: id 1000001 gives mood 3 and chat
        // rank 1.
        info.ChatRank = 1 + club.Id / 3 % 3;
        info.GvgTime1 = 1 + club.Id % 2;
        info.GvgTime2 = 3 + club.Id / 2 % 2;
        return info;
    }

    public static ClubViewInfoDataGenerator View(Account viewer, FarClub club)
    {
        var world = viewer.World;
        var info = Info(world, club);
        int growth = world.Get<BattleKind>(BattleKind.League).GuestGrowthAt(club.Rank);
        // Place 0 is the leader Info names. Level and last visit fall off from there: place 4 was
        // last here five hours ago.
        info.MemberList =
        [
            .. Guests(world, club)
                .Select(
                    (guest, place) =>
                        new UserInfoDataGenerator
                        {
                            UserId = Guest.UserId,
                            UserName = guest.Name,
                            UserLevel = growth + Club.MostMembers - place,
                            HairId = guest.Hair.Id,
                            FaceId = guest.Face.Id,
                            TopsId = guest.Top.Id,
                            BottomsId = guest.Bottom.Id,
                            NautsRank = guest.StrengthAt(world, growth),
                            AstroFrequencyOfParticipation = BattleTally.Counted,
                            AstroFrequency = BattleTally.Counted,
                            LastVisitAt = viewer.Clock.Now.AddHours(-place - 1),
                            IsLogin = 1,
                            Position = (int)(place == 0 ? ClubPositionType.MASTER : ClubPositionType.MEMBER),
                            GvgEntryList1 = [.. Enumerable.Repeat(WeekPlan.TakesPart, WeekPlan.Days)],
                            GvgEntryList2 = [.. Enumerable.Repeat(WeekPlan.TakesPart, WeekPlan.Days)],
                        }
                ),
        ];
        return new() { ClubInfo = info, UserId = viewer.UserId };
    }

    /// <summary>
    /// Fresh dice seeded with the id draw the same guests in the same order, as long as the world's
    /// guests do not change. The slice throws if there are fewer than Club.MostMembers.
    /// </summary>
    private static List<Guest> Guests(World world, FarClub club) =>
        new Dice { State = (ulong)club.Id }.Shuffled(world.All<Guest>())[..Club.MostMembers];
}
