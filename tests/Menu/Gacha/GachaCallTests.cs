/*
 * Runs the server's draw calls end to end, covering the daily list of sets, plain, step and ticket
 * draws, refusals and the tutorial's draw. Each test starts its own TestServer, in a named state
 * or the default one, joins one player and sends calls as a client would. The answers are then
 * compared with the account itself, which With reads on the server. Time moves only through Pass
 * here, and Restart shows which state outlives the running server, so the order of calls within a
 * test matters.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class GachaCallTests
{
    /// <summary>
    /// Single throws unless the answer holds exactly one step set, so each use also checks that.
    /// </summary>
    private static GachaSetData Steps(GachaViewInfoData top) =>
        top.GachaSetListList.Single(set => set.TypeCode == (int)EGachaType.Step);

    [Fact]
    public async Task EveryDayHasItsSetsAndEachFeaturedOneIsNewsOnce()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var news = new List<int>();
        // The clock moves after the body, so day 0 is seen before any time has passed. The last
        // day seen is 21, which takes in three weekly changes.
        for (int day = 0; day < 22; day++, server.Pass(TimeSpan.FromDays(1)))
        {
            var sets = (await anna.Call(Calls.GetGachaTop)).GachaSetListList;
            // The order matters as well as the kinds, because sets[0] is taken below to be a
            // featured set.
            Assert.Equal([1, 2, 1, 0], sets.Select(set => set.TypeCode));
            // Dolls and films are joined and both sides sorted, so their order is free but a
            // missing, extra or repeated one fails.
            Assert.All(
                sets.Where(set => set.TypeCode == 1),
                set =>
                    Assert.Equal(
                        SampleWorld.Tables.Get<GachaSet>(set.GachaBannerId).Featured.Select(item => item.Id).Order(),
                        set.PickUpDollListList.Select(doll => doll.DollId)
                            .Concat(set.PickUpFilmListList.Select(film => film.FilmId))
                            .Order()
                    )
            );
            Assert.Equal(LevelCaps.HighestLevel, sets[0].GetPickUpDollList(0).Level);
            // This is asked every day, and a day is noted only if the answer has entries. News
            // told again on day 1 would put a 1 in the list and fail the last check.
            var entries = (await anna.Call(Calls.GetInterrupt)).GachaNewsInfoBaseList;
            if (entries.Count > 0)
                news.Add(day);
            // On a day without news there is nothing to check here. Otherwise Single also demands
            // that the doll in the news is featured in the first set.
            Assert.All(
                entries.Where(entry => entry.Type == (int)GachaNewsType.Doll).Select(entry => entry.As<GachaNewsDollInfo>()),
                told =>
                    Assert.Equal(
                        told.BurstDesc,
                        sets[0].PickUpDollListList.Single(doll => doll.DollId == told.DollIconId).BurstDesc
                    )
            );
        }
        // News comes on the first day and then every seventh, when the featured ones change.
        Assert.Equal([0, 7, 14, 21], news);
    }

    [Fact]
    public async Task EqualDrawsArePaidEachAndTellWhatIsNew()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Eleven draws at 250 gems come to 2750, so 3000 leaves the 250 expected at the end.
        anna.With(account => account.Holds("gems*3000"));
        // Both sets are taken before the first draw and grow with the results, so they always tell
        // what was owned just before the result being checked.
        var owned = anna.With(account => account.Get<Dolls>().All.Select(doll => doll.DollId).ToHashSet());
        var films = anna.With(account => account.Get<Films>().All.Select(film => film.FilmId).ToHashSet());
        int stars = 0;
        GachaResultData result = null!;
        for (int i = 0; i < 11; i++)
        {
            result = await anna.Call(Calls.GetGachaResult, new() { GachaId = 12 });
            // Dolls and films come in two lists but share one numbering, so together they must use
            // each index from 0 to 9 once.
            Assert.Equal(
                Enumerable.Range(0, 10),
                result
                    .GachaResultList.Select(doll => doll.ResultIndex)
                    .Concat(result.FilmResultList.Select(film => film.ResultIndex))
                    .Order()
            );
            foreach (var doll in result.GachaResultList)
            {
                // Add returns true only for an id not yet in the set. A doll that comes twice in
                // one draw is therefore expected as (1, 0) first and (0, 1) after.
                Assert.Equal(owned.Add(doll.DollId) ? (1, 0) : (0, 1), (doll.IsNew, doll.IsOverlapping));
                Assert.Equal((1, doll.DollId), (doll.Level, anna.With(account => account.Get<Dolls>()[doll.UserDollId].DollId)));
                stars += doll.IsOverlapping;
            }
            foreach (var film in result.FilmResultList)
                Assert.Equal(films.Add(film.FilmId), film.IsNew == 1);
        }

        var top = result.GachaViewInfo;
        // Eleven draws give 110 results, but the history keeps 100 of them, dolls and films
        // counted together.
        Assert.Equal((250, 100), (top.FreeChargeItemNum, top.GachaHistoryListListCount + top.GachaHistoryFilmListListCount));
        // Each duplicate pays one star of its own doll. The sum runs over all owned dolls, so it
        // matches only if the account held none of these stars before.
        Assert.Equal(stars, anna.With(account => owned.Sum(id => account.Count(Item.Star(id)))));
        Assert.True(anna.With(account => account.Get<Missions>().IsCleared(account.World.Get<Mission>(105))));
    }

    [Fact]
    public async Task WhatTheRulesForbidCostsNothing()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // With 249 gems the player is one short of a draw at 250, and there is no gold ticket to
        // pay with instead.
        anna.With(account => account.Holds("gems*249", "goldTicket*0"));
        (ApiCall, BinarizedDataGenerator)[] forbidden =
        [
            .. new[] { 0, 12, 61, 1031, GachaRules.TutorialGachaId }.Select(Plain),
            Step(11, 0),
            Step(62, 0),
            Step(61, 1030),
            Ticket(1, 1032),
            Ticket(2, 1033),
            Ticket(1, 11),
            Ticket(99, 1031),
        ];
        // None of these may change the account, which the answer of GetGachaTop shows at the end.
        foreach (var (call, request) in forbidden)
            Assert.NotEmpty(await anna.Refusal(call, request));
        // Set 41 is answered with the status Expired, so the request is sent directly and its
        // status compared.
        var (path, closed) = Plain(41);
        Assert.Equal(Refused.Expired, (await server.Send(path.Path, anna.Token, closed)).Status);
        // Fills the present box until it has no room for ten more, the number of results in a
        // draw.
        anna.With(account =>
        {
            while (account.Get<Presents>().HasRoom(10))
                account.Get<Presents>().Add(Item.Money(1), "");
        });
        // Looking for the box's name in the message makes sure that the draw fails for lack of
        // room and not for another reason.
        Assert.Contains("プレゼントボックス", await anna.Refusal(Calls.GetStepGachaResult, Step(61, 0).Item2));

        var top = await anna.Call(Calls.GetGachaTop);
        // The gems are still 249 and the step is still the first, so no refused call has taken
        // payment or moved the steps on.
        Assert.Equal((249, 0, 0, 1), (top.FreeChargeItemNum, top.IsCanDoGacha, top.GachaResultFlag, Steps(top).StepCurrent));

        // These helpers return the request as its base type, so that the three kinds fit into one
        // array.
        static (ApiCall, BinarizedDataGenerator) Plain(int id) =>
            (Calls.GetGachaResult, new UpLink_RequestGachaResultGenerator { GachaId = id });
        static (ApiCall, BinarizedDataGenerator) Step(int id, int doll) =>
            (Calls.GetStepGachaResult, new UpLink_RequestStepGachaResultGenerator { GachaId = id, DollId = doll });
        static (ApiCall, BinarizedDataGenerator) Ticket(int set, int id) =>
            (Calls.GetTicketGachaResult, new UpLink_RequestTicketResultGenerator { GachaBannerId = set, GachaTicketId = id });
    }

    [Fact]
    public async Task StepsBeginAgainAfterTheFifthAndEveryFortnight()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task<GachaResultData> Take(int id, int doll = 0) =>
            await anna.Call(Calls.GetStepGachaResult, new() { GachaId = id, DollId = doll });
        // Draws 61 to 64 are the first four steps and must be taken in this order.
        for (int id = 61; id < 65; id++)
            await Take(id);
        // The fifth step is taken after a restart, so the progress must have been stored.
        await server.Restart();
        // The fifth step lets the player choose a doll. It refuses both no choice and doll 1060,
        // and must stay open for the valid choice below.
        foreach (int doll in new[] { 0, 1060 })
            await anna.Refusal(
                Calls.GetStepGachaResult,
                new UpLink_RequestStepGachaResultGenerator { GachaId = 65, DollId = doll }
            );

        // Takes the first doll on offer that the account does not own, whatever the starting state
        // holds.
        int lacking = anna.With(account =>
            account.World.Get<GachaSet>(6).Picks.First(doll => account.Count(Item.Doll(doll.Id)) == 0).Id
        );
        var fifth = await Take(65, lacking);
        await anna.Call(Calls.CloseReviewPopup);
        // The chosen doll is the last result, and the steps stand at the first again.
        Assert.Equal(
            (lacking, 1, 1),
            (fifth.GachaResultList[^1].DollId, fifth.IsShowReviewPopup, Steps(fifth.GachaViewInfo).StepCurrent)
        );
        // Once the popup has been closed, a later draw must not ask for it again.
        Assert.Equal(
            0,
            (await anna.Call(Calls.GetTicketGachaResult, new() { GachaBannerId = 1, GachaTicketId = 1033 })).IsShowReviewPopup
        );
        // Step 61 is taken again so that 62 is next. Without this, the return to 61 after fourteen
        // days would prove nothing.
        Assert.Equal(62, Steps((await Take(61)).GachaViewInfo).Gacha10.GachaId);
        server.Pass(TimeSpan.FromDays(14));
        Assert.Equal(61, Steps(await anna.Call(Calls.GetGachaTop)).Gacha10.GachaId);
    }

    [Fact]
    public async Task TheTutorialsDrawIsHeldAndGrantedOnce()
    {
        await using var server = new TestServer();
        var anna = await server.Join();
        Task Reach(int progress) => anna.Call(Calls.UpdateProgress, new() { Progress = progress });
        int Films() => anna.With(account => account.Get<Films>().All.Count);
        var request = new UpLink_RequestGachaResultGenerator { GachaId = GachaRules.TutorialGachaId };
        await Reach(1060);
        await anna.Call(Calls.GetGachaResult, request);
        await Reach(1070);
        GachaResultData last = null!;
        for (int i = 0; i < 20; i++)
        {
            // Each draw at this progress replaces the one before, and only the last is kept.
            last = await anna.Call(Calls.GetGachaResult, request);
            // Nothing is owned yet, so newness is judged within the draw. IndexOf finds the first
            // place, so films 5, 7, 5 would be new, new and not new.
            var films = last.FilmResultList.Select(film => film.FilmId).ToList();
            Assert.All(
                last.FilmResultList.Index(),
                film => Assert.Equal(films.IndexOf(film.Item.FilmId) == film.Index, film.Item.IsNew == 1)
            );
        }
        // An id of 0 means that the result is only held and has no entry in the account yet.
        Assert.All(
            last.GachaResultList.Select(doll => doll.UserDollId).Concat(last.FilmResultList.Select(film => film.UserFilmId)),
            id => Assert.Equal(0, id)
        );
        Assert.Equal(0, Films());

        await server.Restart();
        // The step to 1080 grants the held draw. Repeating it, going on and going back must not
        // grant it again.
        foreach (int progress in new[] { 1080, 1080, 1090, 1070 })
            await Reach(progress);

        Assert.Equal(last.FilmResultListCount, Films());

        // Back at 1070 a draw is answered once more, but reaching 1080 a second time adds no
        // films, and from there the draw is refused.
        await anna.Call(Calls.GetGachaResult, request);
        await Reach(1080);
        Assert.Equal(last.FilmResultListCount, Films());
        await anna.Refusal(Calls.GetGachaResult, request);
    }
}
