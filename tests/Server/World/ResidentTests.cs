/*
 * Checks the residents that populate a test server, from their ranks, clubs and visits to the
 * teams they bring into battle. Most tests start a TestServer and read its state inside
 * Realm.Enter, while the move-in test builds a Realm itself so that it can start twice over one
 * folder. The last test reaches the same figures by two ways: the server writes a quest into a
 * buffer that a BattleGame reads back, and AsTeamEditShowsIt works them out from the edit records.
 */
using Vantrel.Battle;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Server;

public class ResidentTests
{
    [Fact]
    public async Task ResidentsOfEveryRankLiveInClubsWithOneMasterEach()
    {
        await using var server = new TestServer();
        server.Realm.Enter(() =>
        {
            var residents = server.Realm.Accounts;
            // Comparing the distinct ranks with the whole enum fails as soon as one rank has no
            // resident.
            var ranks = residents.Select(account => TeamStrength.CalcDeckRank(Lineup.Strength(account, Teams.Guild)));
            Assert.Equal(Enum.GetValues<DeckRank>(), ranks.Distinct().Order());
            Assert.All(
                residents,
                account =>
                {
                    var row = server.Realm.Get<Residents>().RowOf(account)!;
                    // The null-conditional on both sides lets a resident without a club match only
                    // a row without one.
                    Assert.Equal((row.Name, row.Club?.Name), (account.Player.Name, account.Club?.Name));
                    Assert.Equal(row.Follows.Length, server.Realm.Get<Follows>().Of(account.UserId).Count);
                    BeginningTests.CheckRules(account);
                }
            );
            // Assert.Single with a condition fails for a club with no master as well as for one
            // with two.
            Assert.All(
                server.Realm.All<Club>(),
                club => Assert.Single(club.Members, member => member.Position == ClubPositionType.MASTER)
            );
        });
    }

    [Fact]
    public async Task AtEveryHourSomeAreAboutAndSomeHaveBeenAwayForLong()
    {
        await using var server = new TestServer();
        // Forty-eight steps of half an hour cover one full day, and the clock moves before each
        // look.
        for (int halfHour = 0; halfHour < 48; halfHour++)
        {
            server.Pass(TimeSpan.FromMinutes(30));
            var away = server.Realm.Enter(() =>
                server.Realm.Accounts.ConvertAll(account => account.Clock.Now - account.LastVisit)
            );
            // A time of zero means that the last visit is now. The upper bound is whole-number
            // arithmetic: of 30 accounts, between 2 and 20 must be about.
            Assert.InRange(away.Count(time => time == TimeSpan.Zero), 2, away.Count * 2 / 3);
            // With some zeros already certain, this rules out negative times, that is, a last
            // visit in the future.
            Assert.Equal(TimeSpan.Zero, away.Min());
            Assert.InRange(away.Max().TotalDays, 7, 60);
        }
    }

    [Fact]
    public void ANewRowMovesInAtTheNextStartAndTheOthersStayAsTheyAre()
    {
        var folder = Directory.CreateTempSubdirectory("vantrel-residents-");
        string tables = Path.Combine(folder.FullName, "content");
        SampleWorld.CopyTo(tables);
        // Each run loads the tables afresh and disposes its realm at the end, so the second run
        // knows of the first only what the shared folder has kept. MoveIn comes before the work,
        // as it does at every start here.
        void Run(Action<Realm> work)
        {
            using var realm = new Realm(
                World.Load(tables),
                new() { ContentFolder = folder.FullName, StateFolder = folder.FullName }
            );
            realm.Enter(() => realm.Get<Residents>().MoveIn());
            realm.Enter(() => work(realm));
        }

        Run(realm =>
        {
            // These three changes, a new name, no follows and one member fewer, are what the
            // second MoveIn must not undo.
            realm.Accounts[0].Player.Name = "改名";
            realm.Get<Follows>().All.Clear();
            realm.Find<Club>(1)!.Members.RemoveAt(1);
        });
        // The new row asks for the post of MASTER, but the newcomer is expected below as a plain
        // MEMBER of the oldest resident's club. AppendAllText adds no line break in front, so the
        // table has to end with one.
        File.AppendAllText(
            Path.Combine(tables, "World", "residents.tsv"),
            "9001\t新顔\t3\t5\t1001\t10011\t20011\t30001\t40001\tsun\t1\tMASTER\t1\n"
        );
        Run(realm =>
        {
            var oldest = realm.Accounts[0];
            var newest = realm.Accounts[^1];
            // One account for each row shows that the second MoveIn doubled nobody.
            Assert.Equal(realm.World.All<Resident>().Count, realm.Accounts.Count);
            Assert.Equal(("改名", "新顔"), (oldest.Player.Name, newest.Player.Name));
            Assert.Null(realm.Accounts[1].Club);
            Assert.Equal(ClubPositionType.MEMBER, oldest.Club!.Member(newest.UserId)!.Position);
            // The list was emptied in the first run, so a single entry means that only the
            // newcomer's follow was added.
            Assert.Equal([(newest.UserId, oldest.UserId)], realm.Get<Follows>().All.Select(follow => (follow.From, follow.To)));
        });
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("new")]
    [InlineData("ready")]
    [InlineData("veteran")]
    public async Task TheFirstTeamOfAnybodyEntersAQuestWithItsLevelsFilmsAndClothes(string beginning)
    {
        await using var server = new TestServer(beginning);
        await server.Join();
        using var game = new TestGame();
        // Each beginning takes along a third of the residents.
        int third = (int)server.Realm.Beginning;
        var accounts = server.Realm.Enter(() => server.Realm.Accounts);
        // With a Beginning of 1 this takes the user ids 1, 4, 7 and so on. The last account is
        // taken whatever its id.
        foreach (var account in accounts.Where(account => account.UserId % 3 == third || account == accounts[^1]))
        {
            var writer = new ByteBufferWriter();
            // The quest and the expectation are made within one Enter, so both see the same state.
            // ToList is needed because AsTeamEditShowsIt is an iterator, which would otherwise
            // read the account only after Enter has returned.
            var expected = server.Realm.Enter(() =>
            {
                new QuestSetUp(account.World, account.Random)
                    .Write(Battle.Proving.SampleFight, account, teamId: 1)
                    .Generate(writer);
                return AsTeamEditShowsIt(account).ToList();
            });

            using var battle = new BattleGame(new QuestBattleInitializeData(writer.Buffer, 0), game);

            // The sequences are compared in order, so the dolls must stand in battle in the order
            // of their team slots.
            Assert.Equal(
                expected,
                battle.Dolls.Select(doll =>
                {
                    var body = doll.GetComponent<DamageableComponent>();
                    var skills = doll.GetComponent<SkillComponent>();
                    var names = Enumerable.Range(0, skills.GetSkillCount()).Select(index => skills.GetSkill(index)!.Name);
                    return (
                        doll.Name,
                        body.Hp,
                        doll.GetComponent<AttackableComponent>().AtkPoint,
                        body.DefPoint,
                        string.Concat(names)
                    );
                })
            );
        }
    }

    /// <summary>
    /// Yields one entry for each filled slot of team 1, in slot order, using the records that the
    /// edit screens get and nothing from the battle.
    /// </summary>
    private static IEnumerable<(string Name, int Hp, int Atk, int Def, string Skills)> AsTeamEditShowsIt(ServerAccount account)
    {
        var world = account.World;
        var team = account.Get<Teams>()[1];
        var clothes = team
            .Clothes.Where(number => number > 0)
            .Select(number => AvatarRecords.Edit(world, account.Get<Wardrobe>()[number]));
        // Index comes before Where so that each doll keeps her own slot number: dolls 5, 0, 8 give
        // slots 0 and 2, and the films below are found by that number.
        foreach (var (slot, number) in team.Dolls.Index().Where(slot => slot.Item > 0))
        {
            var doll = DollRecords.Edit(world, account.Get<Dolls>()[number]);
            // Films lie in one list, two to a slot, so slot 2 owns positions 4 and 5. Empty places
            // are dropped only after Skip and Take, since dropping them earlier would shift the
            // films of later slots.
            var films = team
                .Films.Skip(2 * slot)
                .Take(2)
                .Where(film => film > 0)
                .Select(film => FilmRecords.Enhance(world, account.Get<Films>()[film], isInTeam: true))
                .ToList();
            // The whole team's clothes go into the sum for each doll, every piece with its own
            // role type and with 0 HP.
            var (hp, atk, def) = TeamStrength.CalcDollStatus(
                new(doll.DollHp, doll.DollAtk, doll.DollDef),
                (ERoleType)doll.DollType,
                [.. clothes.Select(piece => ((ERoleType)piece.DollType, new DollStatusDataModel(0, piece.Atk, piece.Def)))],
                films.Select(film => new DollStatusDataModel(film.Hp, film.Atk, film.Def))
            );
            yield return (doll.DollName!, hp, atk, def, string.Concat(films.Select(film => film.QuestTitle)));
        }
    }
}
