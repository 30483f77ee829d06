/*
 * Checks what an account owns under the beginnings "new", "ready" and "veteran", and that it obeys
 * the rules of the game. A TestServer is started with a beginning, a player joins or logs in, and
 * the account is examined inside With. CheckRules compares levels and closeness with their limits
 * and passes each team to CheckTeam, which checks its slots against the dolls and films owned.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class BeginningTests
{
    [Theory]
    [InlineData("new", 1, 0, 2)]
    [InlineData("ready", 8, 10, 15)]
    [InlineData("veteran", 45, 150, 60)]
    public async Task ABeginningOwnsOnlyWhatTheRulesAllowAndIsTheSameAfterARestart(
        string beginning,
        int dolls,
        int films,
        int clothes
    )
    {
        await using var server = new TestServer(beginning);
        var visitor = await server.Join();
        // Subjects are found by reflection, so a newly added class is covered by the restart check
        // without a change here.
        var subjects = typeof(ISubject)
            .Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(ISubject)))
            .ToList();
        var get = typeof(ServerAccount).GetMethod(nameof(ServerAccount.Get))!;
        // Writes the subjects in their stored form, in the same order each time, so that two lists
        // can be compared entry by entry. It asks for the account anew on each call and therefore
        // sees the reloaded one after a restart.
        List<string> Everything() =>
            visitor.With(account =>
                subjects.ConvertAll(subject => get.MakeGenericMethod(subject).Invoke(account, null)!).ConvertAll(StoredForm.Write)
            );

        var before = Everything();
        await server.Restart();

        Assert.Equal(before, Everything());
        visitor.With(account =>
        {
            // The veteran has more when there are more, but never all.
            int most = beginning == "veteran" ? account.World.All<Doll>().Count - 1 : dolls;
            Assert.InRange(account.Get<Dolls>().All.Count, dolls, most);
            Assert.Equal((films, clothes), (account.Get<Films>().All.Count, account.Get<Wardrobe>().Clothes.Count));
            CheckRules(account);
        });
    }

    [Fact]
    public async Task TheVeteranHasDollsAtEveryStage()
    {
        await using var server = new TestServer("veteran");
        (await server.Join()).With(account =>
        {
            var dolls = account.Get<Dolls>().All;
            // Comparing the sorted distinct values with a full range proves two things: no stage
            // from 0 to 11 is missing, and none lies beyond.
            Assert.Equal(Enumerable.Range(0, 12), dolls.Select(doll => doll.AwakeCount).Distinct().Order());
            Assert.Equal(Enumerable.Range(0, 5), dolls.Select(doll => doll.LimitBreaks).Distinct().Order());
            Assert.Equal(Enumerable.Range(0, 4), dolls.Select(doll => doll.Closeness / 100).Distinct().Order());
            // The lists above look at one value at a time; these two lines demand that the values
            // meet in a single doll.
            Assert.Contains(dolls, doll => doll is { AwakeCount: 3, Closeness: >= 200 });
            Assert.Contains(dolls, doll => doll is { AwakeCount: 10, Closeness: >= 300 });
        });
    }

    [Theory]
    [InlineData("new", false, false)]
    [InlineData("ready", true, false)]
    [InlineData("veteran", true, true)]
    public async Task ANewPlayerHasNoFriendsAndOnlyTheVeteranAClub(string beginning, bool isKnown, bool hasClub)
    {
        await using var server = new TestServer(beginning);

        var start = await server.LogIn();

        Assert.Equal(hasClub, start.ClubName != "");
        server.With(account =>
        {
            var followed = account.Realm.Get<Follows>().Of(account.UserId);
            var followers = account.Realm.Get<Follows>().FollowersOf(account.UserId);
            // The three groups are mutual follows, those only followed and those only following.
            // Either each has somebody or each is empty.
            Assert.All(
                [followed.Intersect(followers), followed.Except(followers), followers.Except(followed)],
                some => Assert.Equal(isKnown, some.Any())
            );
        });
    }

    internal static void CheckRules(ServerAccount account)
    {
        foreach (var doll in account.Get<Dolls>().All)
        {
            Assert.InRange(doll.Level, 1, LevelCaps.Doll(account.World.Get<Doll>(doll.DollId).Grade, doll.LimitBreaks));
            // From stage 1 on closeness has a floor: 200 for stage 1 and 300 for stage 2. At stage
            // 0 it may start from 0.
            Assert.InRange(doll.Closeness, doll.Stage == 0 ? 0 : 100 + 100 * doll.Stage, 399);
        }
        foreach (var film in account.Get<Films>().All)
            Assert.InRange(film.Level, 1, LevelCaps.Film(account.World.Get<Film>(film.FilmId).Rarity, film.LimitBreaks));
        foreach (var team in account.Get<Teams>().All)
            CheckTeam(account, team);
    }

    private static void CheckTeam(ServerAccount account, Team team)
    {
        Assert.Equal(
            team.Id == Teams.Support ? (6, 12, 11) : (5, 10, 11),
            (team.Dolls.Length, team.Films.Length, team.Clothes.Length)
        );
        bool isEmpty = account.Beginning == Beginning.Veteran && team.Id == 5;
        // A helper stands in the last of the five places of a quest team, and in no other team.
        // Team 5 of the veteran is left empty and has none either.
        Assert.Equal(team.Id <= Teams.LastQuest && !isEmpty ? 4 : -1, Array.IndexOf(team.Dolls, Team.Helper));
        // Without a row among the residents the comparison with 0 is false, so such an account
        // must have a guild team.
        bool sitsOut = team.Id == Teams.Guild && account.Realm.Get<Residents>().RowOf(account)?.GuildDolls == 0;
        Assert.Equal(isEmpty || sitsOut, team.Dolls[0] == Team.Blank);
        // Only numbers above 0 are compared, so blank places may repeat.
        foreach (int[] slots in (int[][])[team.Dolls, team.Films, team.Clothes])
            Assert.Distinct(slots.Where(number => number > 0));
        foreach (var (slot, number) in team.Films.Index().Where(slot => slot.Item != Team.Blank))
        {
            Assert.NotNull(account.Get<Films>()[number]);
            // Two film slots belong to each doll. The even one is open from the start, the odd one
            // needs an AwakeCount of 11: slot 7 belongs to doll 3 and has 7 % 2 * 11 = 11 as its
            // minimum.
            Assert.InRange(account.Get<Dolls>()[team.Dolls[slot / 2]].AwakeCount, slot % 2 * 11, 11);
        }
        // In the support team the place decides the role: slots 1 to 5 take a doll whose role has
        // that number, while slot 0 takes any.
        foreach (
            var (slot, number) in team.Dolls.Index().Where(slot => team.Id == Teams.Support && slot is { Index: > 0, Item: > 0 })
        )
            Assert.Equal(slot, (int)account.World.Get<Doll>(account.Get<Dolls>()[number].DollId).Role);
    }
}
