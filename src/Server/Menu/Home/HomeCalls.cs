/*
 * Answers what the home screen asks for: its badges and partner doll, its banners, and the news
 * told on entry. Page and Banners work their answers out afresh from the account and the tables of
 * the world. Interrupts also changes something, as it marks the tidings as told once they are in
 * the answer. Declining to resume a battle closes the open one.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The home screen: what it shows, its banners, and what it tells on entry.</summary>
internal sealed class HomeCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetMyPageInfo, Page);
        api.On(Calls.GetBanner, account => new() { BannerItemList = [.. Banners(account)] });
        api.On(Calls.GetInterrupt, Interrupts).Once();
        api.On(Calls.DoNotResumeBattle, account => account.Get<OpenBattle>().Close());
    }

    private static MyPageInfoGenerator Page(Account account)
    {
        var missions = account.Get<Missions>();
        // The time left is rounded up to whole seconds below, so 0.2 seconds are sent as 1 and the
        // countdown does not read 0 while time remains.
        var (state, left) = ArenaCalls.Countdown(account);
        return new()
        {
            DollId = Partner(account).DollId,
            GvgState = (int)state,
            GvgTimeSec = (int)Math.Ceiling(left.TotalSeconds),
            UserAccount = account.Id,
            IsBiginner = missions.IsBeginner ? 1 : 0,
            OpenContentsInfo = account.Get<Player>().OpenContents(),
            NoticeBadgeCount = NewNotices(account),
            LetterBoxBadgeCount = account.Get<Letters>().Waiting,
            PresentBadgeCount = account.Get<Presents>().All.Count,
            MissionBadgeCount = missions.Listed.Count(missions.IsCleared),
            LimitedMissionBadgeCount = account.DriveBadge(),
            QuestBoostList = Campaigns.Write(account),
        };
    }

    /// <summary>Until the day's page has told of them.</summary>
    private static int NewNotices(Account account) =>
        account.Get<Tidings>().Pages.Count == 0 ? 0 : account.Get<Mornings>().NewNotices;

    private static OwnedDoll Partner(Account account)
    {
        var dolls = account.Get<Dolls>().All;
        // The partner is the doll in the first filled slot of team 1. When no doll has the number
        // found here, the first one owned takes her place, so the account has to own at least one.
        int first = Array.Find(account.Get<Teams>()[1].Dolls, number => number > Team.Blank);
        return dolls.Find(doll => doll.Number == first) ?? dolls[0];
    }

    private static IEnumerable<BannerItemGenerator> Banners(Account account)
    {
        var now = account.Clock.Now;
        // ToList settles the festivals once. Their count is read again for each ordinary banner,
        // and the list itself is joined on at the end.
        var festivals = account
            .World.All<Festival>()
            .Where(row => !row.RoundOf(account).IsOver)
            .Select(row => new Banner(row.Banner, DestinationType.ReleaseEvent_Top, row.Id, row.Open, row.Stays, IsPickUp: true))
            .ToList();
        // There is one large banner, and an event takes it.
        var others = account.World.All<Banner>().Select(row => row with { IsPickUp = row.IsPickUp && festivals.Count == 0 });
        foreach (var row in others.Concat(festivals))
        {
            // The period is asked about a moment that lies Stays days back, so that a run which
            // has just ended is still found. With an end on day 10 and 3 days of stay, day 12 asks
            // about day 9, and the banner goes on day 13.
            var (start, end) = row.Open.Run(now.AddDays(-row.Stays), account.FirstDay);
            // The start is included and the end is not: at exactly the end plus the stay the
            // banner is gone.
            if (now < start || now >= end.AddDays(row.Stays))
                continue;
            yield return new()
            {
                ItemBannerId = row.Id,
                MissionArea = (int)row.LeadsTo,
                EventId = row.About,
                IsPickUp = row.IsPickUp ? 1 : 0,
                StartDate = start,
                EndDate = end,
                CloseDate = end.AddDays(row.Stays),
            };
        }
    }

    // During the tutorial everything goes on waiting.
    private static InterruptInfoGenerator Interrupts(Account account)
    {
        var tidings = account.Get<Player>().Progress >= Player.TutorialEnd ? account.Get<Tidings>() : new Tidings();
        var answer = new InterruptInfoGenerator
        {
            GachaNewsInfoBase = [.. tidings.News.Select(item => News(account.World, item))],
            ListUrl = [.. tidings.Pages],
            GemPassList = [.. tidings.Payments.Select(Payment)],
            ClubRankingInfo = Ranking(tidings.RankChange),
            HelperBonusPoint = tidings.HelperPoints,
            ReceivedGachaInfo = tidings.HasUnconfirmedDraw ? 1 : 0,
        };
        // This has to come after the answer is built. The lists have been copied into it by then,
        // so marking them can't empty what is sent.
        tidings.MarkAsTold();
        return answer;
    }

    /// <summary>
    /// Whatever is not a doll is looked up as a film, so the news may hold items of these two kinds
    /// only.
    /// </summary>
    private static GachaNewsInfoBaseGenerator News(World world, Item item) =>
        item.Kind == GenericItemType.Cha_Icon_c ? DollRecords.News(world, item.Id) : FilmRecords.News(world, item.Id);

    private static GemPassInfoGenerator Payment(PassPayment paid) =>
        new()
        {
            Name = paid.Name,
            GetCount = paid.Gems,
            StartDayCount = paid.FirstDay,
            EndDayCount = paid.LastDay,
            MaxDayCount = paid.Days,
        };

    /// <summary>
    /// Without a change the record is still sent, with IsShow at 0 and blank values instead of
    /// nulls. Fewer than three rewards leave the remaining names blank in the same way.
    /// </summary>
    private static ClubRankingInfoGenerator Ranking(RankChange? change) =>
        new()
        {
            IsShow = change == null ? 0 : 1,
            ClubName = change?.Club ?? "",
            PrevRank = change?.Before ?? 0,
            AfterRank = change?.After ?? 0,
            RecordWin = change?.Wins ?? 0,
            RecordLose = change?.Losses ?? 0,
            RewardName1 = change?.Rewards.ElementAtOrDefault(0) ?? "",
            RewardName2 = change?.Rewards.ElementAtOrDefault(1) ?? "",
            RewardName3 = change?.Rewards.ElementAtOrDefault(2) ?? "",
        };
}
