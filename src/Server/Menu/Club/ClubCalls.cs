/*
 * Answers the requests by which a player finds clubs, reads them and changes the settings of his
 * own. Register binds each call to its handler. A handler that changes a club takes the account's
 * Seat, passes it through Who with a position rule from ClubPositionUtil, and then writes to the
 * Club that the seat holds; only the name goes on to Membership. Replies about a club are built by
 * ClubRecords, and input that breaks a rule here ends in a thrown Refused.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ClubPositionUtil;

namespace Vantrel.Server.Menu;

/// <summary>Finding and reading clubs, and the settings of one's own.</summary>
internal sealed class ClubCalls : ICalls
{
    private const int MostRecommended = 10;
    private const int MostFound = 30;

    public void Register(Api api)
    {
        api.On(Calls.GetClubInfo, View);
        // Goes through View for the list alone, so asking for the members of one's own club also
        // marks the guide and gives the welcome present.
        api.On(Calls.GetClubMembers, (account, asked) => new() { SearchClubMember = View(account, asked).ClubInfo.MemberList });
        api.On(Calls.GetRecommendClub, Recommended);
        api.On(Calls.SearchClub, Search);
        api.On(
            Calls.UpdateClubName,
            (account, asked) =>
                Membership.Rename(account.Realm, Seat.Of(account, asked.ClubId).Who(CanChangeClubName).Club, asked.ClubName)
        );
        // C# evaluates the target of an assignment first, so the seat and the position are looked
        // at before the text is. The result is the Comment that ClubRecords.Info shows to
        // everybody.
        api.On(
            Calls.UpdateClubIntro,
            (account, asked) =>
                Seat.Of(account, asked.ClubId).Who(CanEditProfile).Club.Comment = PlayerText.Lines(
                    asked.IntroText,
                    "紹介文",
                    ClubLimits.LongestIntroduction
                )
        );
        api.On(Calls.UpdateClubConditions, SetConditions);
        api.On(Calls.UpdateClubTeamConfig, SetTimes);
        api.On(Calls.UpdateStrategy, SetStrategies);
        api.On(Calls.GetEmblemViewInfo, Emblems);
        api.On(Calls.UpdateEmblemSelect, SetEmblem);
    }

    /// <summary>
    /// Callers get a club or an exception, never null. Only clubs kept in the realm are found; the
    /// league's far clubs are looked up in View.
    /// </summary>
    public static Club Find(Account account, int clubId) =>
        account.Realm.Find<Club>(clubId) ?? throw new Refused("そのクラブは見つかりませんでした。");

    private static ClubViewInfoDataGenerator View(Account account, UpLink_ClubViewInfoData asked)
    {
        // Far clubs have ids from FarClub.FirstId on and live in the league, not among the realm's
        // clubs. An id in that range that the league does not know falls through to the lookups
        // below.
        if (
            asked.ClubId >= FarClub.FirstId
            && account.Realm.Get<League>().FarClubs.Find(club => club.Id == asked.ClubId) is { } far
        )
            return FarClubRecords.View(account, far);
        // Only the id ClubLimits.Own leads on to the welcome below. A member who asks for his club
        // by its real id is answered here, like any outsider, though ClubRecords.View still shows
        // him what members see.
        if (asked.ClubId != ClubLimits.Own)
            return ClubRecords.View(account, Find(account, asked.ClubId));
        account.Get<Player>().Seen |= Guide.Club;
        account.Get<ClubWelcome>().Give();
        return ClubRecords.View(account, Seat.Of(account).Club);
    }

    // Those that fight when he likes to come first, then those that take him at once.
    private static RecommendClubViewInfoDataGenerator Recommended(Account account) =>
        new()
        {
            NaviMessage1 = "仲間を募集しているクラブです。",
            NaviMessage2 = "気になるクラブがあれば、のぞいてみましょう！",
            ClubInfoList =
            [
                .. account
                    .Realm.All<Club>()
                    .Where(club => club.HasRoom && club.JoinStatus != JoinStatusType.Non && club.Member(account.UserId) == null)
                    .OrderByDescending(club => club.Slots.Intersect(account.Get<Profile>().Times).Count())
                    .ThenBy(club => club.JoinStatus)
                    .Take(MostRecommended)
                    .Select(club => ClubRecords.Info(account, club)),
            ],
        };

    /// <summary>
    /// A club has to pass every filter. Take cuts the list before Info runs, so no more than
    /// MostFound rows are written, in the order in which the realm yields the clubs.
    /// </summary>
    private static SearchClubDataGenerator Search(Account account, UpLink_SearchClub asked)
    {
        // A filter of 0 lets everything pass: rank 0 finds clubs of all ranks, rank 3 only those
        // of rank 3.
        static bool Is(int filter, int value) => filter == 0 || filter == value;
        // The name may match anywhere and in either case, and a blank one matches every club. For
        // the time, one of the club's two slots is enough: a club with slots 2 and 3 is found by
        // 2, by 3 and by 0.
        bool Fits(Club club) =>
            club.Name.Contains(asked.ClubName.Trim(), StringComparison.OrdinalIgnoreCase)
            && Is(asked.ClubRank, club.Rank)
            && Is(asked.JoinStatus, (int)club.JoinStatus)
            && Is(asked.MoodCode, (int)club.Mood)
            && Is(asked.ExperienceCode, (int)club.Experience)
            && club.Slots.Any(slot => Is(asked.GvgTime, slot));

        return new()
        {
            SearchClub =
            [
                .. account.Realm.All<Club>().Where(Fits).Take(MostFound).Select(club => ClubRecords.Info(account, club)),
            ],
        };
    }

    private static void SetConditions(Account account, UpLink_ClubConditions asked)
    {
        // C# casts any int to an enum without complaint, so this check is what keeps numbers
        // outside 1 to 3 out of the club. That refuses 0 too, which Search reads as no filter.
        static int Checked(int code) => code is >= 1 and <= 3 ? code : throw new Refused("その募集条件は選べません。");

        var club = Seat.Of(account, asked.ClubId).Who(CanChangeWantedContent).Club;
        club.JoinStatus = (JoinStatusType)Checked(asked.JoinStatusCode);
        club.Experience = (ExperienceType)Checked(asked.ExperienceCode);
        club.Mood = (MoodType)Checked(asked.MoodCode);
    }

    /// <summary>
    /// Both times must be keys of GvgStartTimeDic, and the first must be the smaller: 2 and 3 are
    /// in order, while 3 and 3 or 3 and 2 are refused.
    /// </summary>
    private static void SetTimes(Account account, UpLink_ClubGvGTimeConfig asked)
    {
        var club = Seat.Of(account, asked.ClubId).Who(CanChangeTime4Astro).Club;
        club.Slots = [asked.GvgTime1, asked.GvgTime2];
        if (!club.Slots.All(GvgTimeConst.GvgStartTimeDic.ContainsKey) || asked.GvgTime1 >= asked.GvgTime2)
            throw new Refused("異なる2つの時間を選んでください。");
    }

    /// <summary>
    /// The list from the request replaces all earlier strategies, so an empty one clears them.
    /// TryAdd fails on a minute that is already taken, so two texts for the same minute are
    /// refused, as is a minute outside StrategyTimes.
    /// </summary>
    private static void SetStrategies(Account account, UpLink_ClubTeamStrategy asked)
    {
        var club = Seat.Of(account).Who(CanEditStrategy).Club;
        club.Strategies = [];
        foreach (var strategy in asked.StrategyListList)
        {
            string text = PlayerText.Lines(strategy.Text, "作戦", ClubLimits.LongestStrategy);
            if (!ClubLimits.StrategyTimes.Contains(strategy.Time) || !club.Strategies.TryAdd(strategy.Time, text))
                throw new Refused("その時間には作戦を登録できません。");
        }
    }

    // A club that has fallen keeps the emblem that it wears.
    private static IEnumerable<Emblem> EmblemsOf(Seat seat) =>
        seat.Realm.World.All<Emblem>().Where(emblem => emblem.Rank <= seat.Club.Rank || emblem.Id == seat.Club.Emblem);

    /// <summary>
    /// Every position may look; RoleFlag alone tells the menu whether this member may also change
    /// the emblem. The date shown on each emblem is the day that he joined.
    /// </summary>
    private static EmblemViewInfoDataGenerator Emblems(Account account)
    {
        var seat = Seat.Of(account);
        EmblemInfoDataGenerator Write(Emblem emblem) =>
            new()
            {
                EmblemId = emblem.Id,
                Name = emblem.Name,
                Description = emblem.Text,
                EquipFlag = emblem.Id == seat.Club.Emblem ? 1 : 0,
                GetDate = seat.Member.Joined,
            };
        return new()
        {
            RoleFlag = CanChangeEmblem(seat.Position) ? 1 : 0,
            EmblemCategoryList =
            [
                .. EmblemsOf(seat)
                    .GroupBy(emblem => emblem.Category)
                    .Select(category => new EmblemCategoryDataGenerator
                    {
                        CategoryName = category.Key,
                        EmblemList = [.. category.Select(Write)],
                    }),
            ],
        };
    }

    /// <summary>
    /// The id is looked up among the emblems open to this club, so one of too high a rank is
    /// refused just like an unknown one. A club of rank 2 can take ranks 1 and 2, and a higher one
    /// only if it wears it already. The refusal is thrown before the assignment, so the old emblem
    /// stays.
    /// </summary>
    private static void SetEmblem(Account account, UpLink_SetEmblem asked)
    {
        var seat = Seat.Of(account).Who(CanChangeEmblem);
        seat.Club.Emblem =
            EmblemsOf(seat).FirstOrDefault(emblem => emblem.Id == asked.EmblemId)?.Id
            ?? throw new Refused("そのエンブレムは選べません。");
    }

    /// <summary>
    /// The present for a first club. The flag belongs to the account and not to a club, so a later
    /// club brings no second present.
    /// </summary>
    private sealed class ClubWelcome(Account account) : ISubject
    {
        public bool WasGiven { get; set; }

        public void Give()
        {
            if (!WasGiven)
                account.Get<Presents>().Add(Item.Gems(50), "はじめてのクラブ加入の記念です。");
            WasGiven = true;
        }
    }
}
