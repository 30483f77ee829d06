/*
 * Turns clubs and accounts into the records that the menus read. A club is written in layers:
 * Blank gives empty defaults, InLeague adds name and results, Info what anybody may see, and View
 * the members and positions. AddSecrets comes last and only if the viewer is a member. User writes
 * one person, in a club or outside.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;

namespace Vantrel.Server.Menu;

/// <summary>Writes a club and its members as the menus show them.</summary>
internal static class ClubRecords
{
    /// <summary>What anybody may know of a club, as a row of a list.</summary>
    public static ClubInfoDataGenerator Info(Account viewer, Club? club)
    {
        // No club gives a blank row with the id NoClub, so callers need not test for null
        // themselves.
        if (club == null)
            return Blank();
        var info = InLeague(club);
        // Master is the first of the members in order and throws on an empty list, so a club must
        // have a member to be written.
        info.ClubLeaderName = new Account(viewer.Realm, club.Master.UserId).Name;
        info.ClubMemberCurrent = club.Members.Count;
        info.Comment = club.Comment;
        info.JoinStatus = (int)club.JoinStatus;
        info.ExperienceCode = (int)club.Experience;
        info.MoodCode = (int)club.Mood;
        info.ChatRank = Chatter.RankOf(club, viewer.Clock);
        // Relies on Slots holding two entries.
        info.GvgTime1 = club.Slots[0];
        info.GvgTime2 = club.Slots[1];
        info.IsApplication = club.Applicants.Contains(viewer.UserId) ? 1 : 0;
        return info;
    }

    /// <summary>Only what the league knows of it.</summary>
    public static ClubInfoDataGenerator InLeague(IContender club)
    {
        // Takes any IContender, so it reads only what that interface offers; leader, comment and
        // member count keep their values from Blank.
        var info = Blank();
        var standing = club.Standing;
        info.ClubId = club.Id;
        info.ClubName = club.Name;
        info.ClubEmblemId = club.Emblem;
        info.ClubRank = club.Rank;
        info.ClubOrder = standing.Order;
        info.TotalWinRecord = standing.Wins;
        info.TotalLoseRecord = standing.Losses;
        info.TotalGvgPoint = standing.Points;
        info.WeeklyWinRecord = standing.WeeklyWins;
        info.WeeklyLoseRecord = standing.WeeklyLosses;
        info.WeeklyGvgPoint = standing.WeeklyPoints;
        return info;
    }

    /// <summary>With its members; money and plans are shown to those only.</summary>
    public static ClubViewInfoDataGenerator View(Account viewer, Club club)
    {
        var info = Info(viewer, club);
        // The club is passed along here, which is what fills in each member's position and the
        // mark of the heir.
        info.MemberList = [.. club.InOrder.Select(member => User(new Account(viewer.Realm, member.UserId), club))];
        // Apprentices get no row. The others show the places held and the limit, such as 1 for the
        // master.
        info.ClubPositionDataList =
        [
            .. Enum.GetValues<ClubPositionType>()
                .Where(position => position != ClubPositionType.APPRENTICE)
                .Select(position => new ClubPositionDataGenerator
                {
                    Position = (int)position,
                    CurrentNum = club.Holders(position),
                    LimitNum = Club.MostHolders(position),
                }),
        ];
        // Null for an outsider, who then gets no money or strategies and the position 0.
        var own = club.Member(viewer.UserId);
        if (own != null)
            AddSecrets(viewer.Realm, club, info);
        return new()
        {
            ClubInfo = info,
            UserId = viewer.UserId,
            Position = (int)(own?.Position ?? 0),
        };
    }

    /// <param name="club">The one that he is in.</param>
    public static UserInfoDataGenerator User(Account account, Club? club = null)
    {
        var profile = account.Get<Profile>();
        var look = account.Get<Wardrobe>().Worn;
        var lastSeen = Park.LastSeen(account);
        // Feeds IsLogin below, where a long absence is tested first and gives 3. Short of that, a
        // full 24 hours gives 2 and anything less 1, so 23 hours and 59 minutes is still 1.
        var away = account.Clock.Now - lastSeen;
        return new()
        {
            UserId = account.UserId,
            UserName = account.Name,
            UserLevel = account.Get<Player>().Level,
            HairId = look.Hair,
            FaceId = look.Face,
            TopsId = look.Top,
            BottomsId = look.Bottom,
            NautsRank = Lineup.Strength(account, Teams.Guild),
            AstroFrequencyOfParticipation = profile.Record.TookPart,
            AstroFrequency = profile.Record.Held,
            LastVisitAt = lastSeen,
            IsLogin =
                away >= Offices.LongAbsence ? 3
                : away.TotalDays >= 1 ? 2
                : 1,
            Position = (int)(club?.Member(account.UserId)?.Position ?? 0),
            IsApply = club?.Succession?.Heir == account.UserId ? 1 : 0,
            GvgEntryList1 = [.. profile.FirstBattles],
            GvgEntryList2 = [.. profile.SecondBattles],
        };
    }

    /// <summary>
    /// The price of the next slot is a total and not what is missing: with 30,000 invested it is
    /// 50,000, and once all slots are open it is 0. Strategies come out by minute, as their
    /// dictionary is sorted.
    /// </summary>
    private static void AddSecrets(Realm realm, Club club, ClubInfoDataGenerator info)
    {
        info.ClubMoney = club.House.Money;
        info.CurrentInvestment = club.House.Invested;
        info.NextLevelInvestment = club.House.NextSlotPrice;
        info.ScoutNum = Scouting.Invited(realm, club).Count;
        info.StrategyList =
        [
            .. club.Strategies.Select(strategy => new StrategyDataGenerator { Time = strategy.Key, Text = strategy.Value }),
        ];
    }

    /// <summary>
    /// Texts and lists start empty instead of null, and numbers that no later layer sets stay 0.
    /// </summary>
    private static ClubInfoDataGenerator Blank() =>
        new()
        {
            ClubId = ClubLimits.NoClub,
            ClubName = "",
            ClubLeaderName = "",
            Comment = "",
            ClubMemberMax = Club.MostMembers,
            MemberList = [],
            StrategyList = [],
            ClubPositionDataList = [],
        };
}
