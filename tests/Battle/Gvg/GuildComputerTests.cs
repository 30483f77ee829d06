/*
 * Tests guild battles on the server alone, with nobody tapping a screen. A battle comes from
 * Sparring, Seating or Contestant, its clock is run on by Sparring.Play, a Referee or
 * TestServer.Play, and the assertions then read the battle itself or the events Play returned.
 * Each test starts and disposes a TestServer of its own, so no battle carries over to the next
 * test. CheckBounds is handed into the longest run so that limits are tested while members act,
 * not just at the end.
 */
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;

namespace Vantrel.Tests.Server;

public class GuildComputerTests
{
    [Fact]
    public async Task EqualClubsStayInBoundsMostlyRushACoreAndEitherWins()
    {
        await using var server = new TestServer();
        var battles = Enumerable.Range(0, 12).Select(club => Sparring.League(server.Realm, club)).ToList();
        // ConvertAll plays the battles at once and in order, so news[i] belongs to battles[i]; the
        // Zip below relies on that.
        var news = battles.ConvertAll(battle => Sparring.Play(server.Realm.World, battle, step: 3, () => CheckBounds(battle)));

        foreach (var (battle, happened) in battles.Zip(news))
        {
            // Both teams' points count, because one event can pay either side. Comparing their sum
            // with both final scores shows that no point came from anywhere but a Struck.
            int earned = happened
                .OfType<Struck>()
                .Sum(struck =>
                    struck.Result.AttackerTeamResultData.TotalGvgPoint + struck.Result.DefenderTeamResultData.TotalGvgPoint
                );
            Assert.Equal(earned, battle.Sides.Sum(side => side.Score));
        }
        // Any counts a battle once however many rushes it had, so the range below means at least 7
        // of the 12 battles.
        int rushed = news.Count(happened =>
            happened.OfType<Announced>().Any(line => line.Category == EChatSystemCategory.Gvg_CoreAttack_Begin)
        );
        Assert.InRange(rushed, 7, 12);
        Assert.InRange(battles.Count(battle => battle.HasWon(0)), 2, 10);
        // GetValues is sorted, hence the Order here. A new action id fails this test until one of
        // the twelve battles reports it.
        Assert.Equal(
            Enum.GetValues<EGvgChatActionId>(),
            news.SelectMany(happened => happened).OfType<Reported>().Select(line => line.Action).Distinct().Order()
        );
    }

    /// <param name="meetsAClub">Otherwise all places of the other side are free.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhomTheComputerPlaysInTheLeagueIsAMatchForWhoeverStandsOpposite(bool meetsAClub)
    {
        await using var server = new TestServer("veteran");
        var visitor = await server.Join();
        var battle = visitor.With(account =>
        {
            var own = Entry.Of(account.Realm, account.Club!);
            var rivals = account.Realm.All<Club>().Where(club => club.Id != own.ClubId).MaxBy(club => club.Members.Count)!;
            // His club fills at most five places, his own first; the other places are left to
            // Seating.
            return new Seating(account.Realm, account.World.Get<BattleKind>(BattleKind.League)).Make(
                own with
                {
                    Places = [account, .. own.Places.Skip(1).Take(4)],
                },
                meetsAClub ? Entry.Of(account.Realm, rivals) : new(0, "", 1, Rank: 1, [])
            );
        });
        int[] StrengthsOf(Side side) =>
            [.. side.Members.Select(member => TeamStrength.CalcDeckStatus(member.Dolls.Select(doll => doll.Fighter.Status)))];

        // Zip pairs members by place. The cast keeps the fraction: 900 against 1000 is 0.9, where
        // whole numbers would give 0.
        Assert.All(
            StrengthsOf(battle.Sides[0]).Zip(StrengthsOf(battle.Sides[1])),
            pair => Assert.InRange((double)pair.First / pair.Second, 0.7, 1.4)
        );
    }

    [Fact]
    public async Task WhoeverLeavesFindsHisItemsWhenHeComesBack()
    {
        await using var server = new TestServer();
        var battle = Sparring.League(server.Realm, club: 1);
        var away = battle.Sides[0].Members[0];
        var resident = battle.Sides[0].Members[1];
        away.WasPresent = true;
        int items = away.Items;

        Sparring.Play(server.Realm.World, battle);

        Assert.Equal((items, 0), (away.Items, resident.Items));
    }

    [Fact]
    public async Task ABattleIsTheSameHoweverOftenItIsCaughtUpOrStored()
    {
        await using var server = new TestServer();
        var world = server.Realm.World;
        var atOnce = Sparring.League(server.Realm, club: 1);
        // Both copies are taken before anything is played, so all three battles start from the
        // same state.
        var often = StoredForm.Copy(atOnce);
        var stored = StoredForm.Copy(atOnce);

        Sparring.Play(world, atOnce);
        Sparring.Play(world, often, step: 0.2);
        new Referee(world, stored).Start(DateTime.UnixEpoch);
        // Each round goes on with a fresh copy and a new Referee, so a value that StoredForm
        // leaves out but the battle needs would make the end differ.
        for (var now = DateTime.UnixEpoch; !stored.IsOver; stored = StoredForm.Copy(stored))
        {
            now = now.AddSeconds(97);
            new Referee(world, stored).CatchUp(now);
        }

        Assert.Equal(StoredForm.Write(atOnce), StoredForm.Write(often));
        Assert.Equal(StoredForm.Write(atOnce), StoredForm.Write(stored));
    }

    [Fact]
    public async Task ATenthLinkWaitsEightSecondsForAPerson()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        for (int link = 1; link <= 9; link++)
            he.Own.Chain.Link(he.Own.Members[link], second: 0);
        // Member 1 is due at once, so only the wait for a person holds the shot back: none after 7
        // seconds, one after 8.
        he.Own.Members[1].NextTurn = 0;
        server.Play(7);
        Assert.Equal(9, he.Own.Chain.Count);
        server.Play(1);
        Assert.Equal(1, he.Own.Members[1].Shots);
    }

    [Fact]
    public async Task NobodyAttacksSomebodyWhoIsInADuelUnlessItTakesTwoMinutes()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Empties(he.Own);
        he.Attack();
        foreach (var rival in he.Other.Members)
            rival.NextTurn = 0;
        // After 60 seconds he must be untouched; 90 more make 150, which is past the two minutes.
        server.Play(60);
        Assert.Equal(he.Me.MaxHp, he.Me.Hp);
        server.Play(90);
        Assert.True(he.Me.Hp < he.Me.MaxHp);
    }

    private static void CheckBounds(GuildBattle battle)
    {
        foreach (var member in battle.Members)
        {
            // Bp may exceed 100, Tp may not, and a broken member must have left the front.
            Assert.True(
                member is { Bp: >= 0 and <= 999, Tp: >= 0 and <= 100, Items: >= 0 } && !(member.IsBroken && member.IsInFront)
            );
            Assert.True(member.Dolls.All(doll => doll.Hp >= 0 && doll.Hp <= doll.MaxHp));
        }
    }
}
