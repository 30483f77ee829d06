/*
 * Asks the server for what the home screen shows on entry and lets days pass between the calls.
 * The tests cover news that is told once, payments of the gem pass for missed days, badges that
 * must agree with the lists behind them, and campaigns bound to days. Most go through the calls of
 * a client; With is used to prepare an account or to read counts that no answer carries. The order
 * of calls matters, since asking for the tidings uses them up.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Server;

/// <summary>What the home screen is told, from day to day.</summary>
public class HomeCallTests
{
    /// <summary>
    /// Leaves ReceivedGachaInfo out, because an unseen draw is told again until it is confirmed,
    /// while the five fields tested here empty after one telling.
    /// </summary>
    private static bool IsEmpty(InterruptInfo told) =>
        told
            is {
                GachaNewsInfoBaseListCount: 0,
                ListUrlListCount: 0,
                GemPassListListCount: 0,
                HelperBonusPoint: 0,
                ClubRankingInfo.IsShow: 0
            };

    [Fact]
    public async Task WhatWaitsIsToldOnceAndNotDuringTheTutorial()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        anna.With(account =>
        {
            account.Player.Progress = 1200;
            account.Get<Tidings>().HasUnconfirmedDraw = true;
        });
        // At 1200 the tutorial is still running: nothing is told, and nothing may be used up
        // either, as the same tidings have to come in full at 1210.
        Assert.True(IsEmpty(await anna.Call(Calls.GetInterrupt)));

        anna.With(account => account.Player.Progress = 1210);
        var first = await anna.Call(Calls.GetInterrupt);
        // The restart shows that what has been told is saved and not just remembered by the
        // running server.
        await server.Restart();
        var second = await anna.Call(Calls.GetInterrupt);
        await anna.Call(Calls.GachaDone);

        var featured = SampleWorld.Tables.All<GachaSet>().First(set => set.IsFeatured).Featured;
        Assert.Equal(
            featured.Select(item => (int)(item.Kind == GenericItemType.Cha_Icon_c ? GachaNewsType.Doll : GachaNewsType.Film)),
            first.GachaNewsInfoBaseList.Select(news => news.Type)
        );
        Assert.Equal((1, 1, 30), (first.ListUrlListCount, first.GemPassListListCount, first.HelperBonusPoint));
        Assert.True(IsEmpty(second));
        // The second answer was taken before GachaDone and still reports the draw; the call made
        // here comes after it and no longer does.
        Assert.Equal((1, 0), (second.ReceivedGachaInfo, (await anna.Call(Calls.GetInterrupt)).ReceivedGachaInfo));
    }

    /// <summary>
    /// Day 1 is paid before the absence, so payment starts at day 2. Four days away pay days 2 to
    /// 5, which is 40 gems; ninety stop at day 30 and pay 29 days, which is 290.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 10)]
    [InlineData(4, 5, 40)]
    [InlineData(90, 30, 290)]
    public async Task TheGemPassPaysMissedDaysTogetherBeforeAnyCallIsAnswered(int daysAway, int lastDay, int gems)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        await anna.Call(Calls.GetInterrupt);
        int points = anna.With(account => account.Count("cosmoPoints"));

        server.Pass(TimeSpan.FromDays(daysAway));

        // GetPlayer comes before GetInterrupt, so the gems must already be there although the
        // payment has not been told.
        Assert.Equal(1000 + gems, (await anna.Call(Calls.GetPlayer)).ChageItemCount);
        var told = await anna.Call(Calls.GetInterrupt);
        var paid = Assert.Single(told.GemPassListList);
        Assert.Equal((2, lastDay, gems), (paid.StartDayCount, paid.EndDayCount, paid.GetCount));
        Assert.Equal(points + told.HelperBonusPoint, anna.With(account => account.Count("cosmoPoints")));
        server.Pass(TimeSpan.FromDays(1));
        // A pass that has reached day 30 pays nothing more; the others go on with the next day.
        Assert.Equal(lastDay < 30 ? 1 : 0, (await anna.Call(Calls.GetInterrupt)).GemPassListListCount);
    }

    [Fact]
    public async Task EveryDayOfTwoMonthsHasItsBannersAndBadgesThatCountTheirLists()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var notices = new List<int>();
        for (int day = 0; day < 60; day++, server.Pass(TimeSpan.FromDays(1)))
        {
            // The page is read before the lists and the tidings, as fetching those can change what
            // its badges count.
            var page = await anna.Call(Calls.GetMyPageInfo);
            var banners = (await anna.Call(Calls.GetBanner)).BannerItemListList.ToList();
            var now = anna.With(account => account.Clock.Now);

            notices.Add(page.NoticeBadgeCount);
            string told = Assert.Single((await anna.Call(Calls.GetInterrupt)).ListUrlList);
            // The address of the day's page carries "&news" exactly when there are unread notices.
            Assert.Equal(page.NoticeBadgeCount > 0, told.EndsWith("&news"));
            Assert.Equal((await anna.Call(Calls.GetPresentList)).ListPresentInfosListCount, page.PresentBadgeCount);
            // Plain letters count while they are new; the other kinds count as long as they are in
            // the box.
            Assert.Equal(
                (await anna.Call(Calls.GetLetterList)).ListNoticeInfosList.Count(letter =>
                    letter.Type != (int)LetterKind.Plain || letter.IsNew == 1
                ),
                page.LetterBoxBadgeCount
            );
            Assert.Equal(
                (await anna.Call(Calls.GetMission)).ListMissionList.Count(row => row.IsClear == 1),
                page.MissionBadgeCount
            );
            Assert.InRange(page.QuestBoostListListCount, 1, 4);
            Assert.Single(banners, banner => banner.IsPickUp == 1);
            Assert.All(banners, banner => Assert.InRange(now, banner.StartDate, banner.CloseDate));
        }
        // The six notices of the first day are read with that day's page and do not come back; the
        // next one appears a week later.
        Assert.Equal([6, 0, 0, 0, 0, 0, 0, 1], notices[..8]);
    }

    /// <summary>
    /// Of 15 points, half is 7.5 and 8 is expected, so the result is not cut down. The saving
    /// already holds three days after Wednesday, while the drops double to 30 on the fourth.
    /// </summary>
    [Theory]
    [InlineData(0, 15, 15)]
    [InlineData(3, 8, 15)]
    [InlineData(4, 8, 30)]
    public async Task ACampaignHoldsOnItsDaysForItsQuests(int daysAfterWednesday, int ap, int drops)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        server.Pass(TimeSpan.FromDays(daysAfterWednesday));

        Assert.Equal(
            (ap, drops),
            anna.With(account =>
                (
                    Campaigns.Apply(account, CampaignTarget.Main, BoostType.LessAp, 15),
                    Campaigns.Apply(account, CampaignTarget.Search, BoostType.MoreDrops, 15)
                )
            )
        );
    }
}
