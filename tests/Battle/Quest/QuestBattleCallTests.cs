/*
 * Checks the server's side of a quest battle: asking for the set-up, starting, continuing and
 * reporting the result. The calls have an order, which the tests keep or break on purpose:
 * GetInitializeData opens a battle, BattleStart pays for it and GetFinalizeData closes it. Where a
 * report is needed, Fight plays the set-up without a screen and yields one. Restarting the server
 * in between shows what the account itself remembers.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Social;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Server;

public class QuestBattleCallTests
{
    /// <summary>
    /// Each row has one thing wrong: a quest that cannot be entered, a team that is empty or not
    /// meant for quests, or a supporter who is not there.
    /// </summary>
    [Theory]
    [InlineData(101, 1, 0, 0)]
    [InlineData(Proving.SampleFight, 0, 0, 0)]
    [InlineData(Proving.SampleFight, Teams.Support, 0, 0)]
    [InlineData(Proving.SampleFight, Teams.LastQuest, 0, 0)]
    [InlineData(Proving.SampleFight, 1, 987654, 1001)]
    [InlineData(Proving.SampleFight, 1, 0, 1060)]
    public async Task AnUnknownQuestTeamOrSupporterAndAnEmptyTeamAreRefused(int quest, int team, int helper, int doll)
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        await anna.Refusal(
            Calls.GetInitializeData,
            new UpLink_GetInitializeDataGenerator
            {
                StoryId = quest,
                TeamId = team,
                HelperUserId = helper,
                DollId = doll,
            }
        );
        // Since the set-up was refused, no battle is open that could be started.
        await anna.Refusal(Calls.BattleStart);
    }

    [Fact]
    public async Task ASupporterTakesTheTeamsSlotAsAGuest()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var (friend, doll) = anna.With(account =>
        {
            int followed = account.Realm.Get<Follows>().Of(account.UserId)[0];
            // The supporter is the first account that the player follows, and the doll is the
            // first in that account's support team.
            return (followed, Lineup.Of(account.Realm.FindAccount(followed)!, Teams.Support)[0].Doll.DollId);
        });
        var setUp = await anna.Call(
            Calls.GetInitializeData,
            new()
            {
                StoryId = Proving.SampleFight,
                TeamId = 1,
                HelperUserId = friend,
                DollId = doll,
            }
        );
        // Index 4 is the last of five places: the guest stands in for the team's own fifth doll.
        var guest = setUp.Get_PlayerData(0).Get_DollData(4);
        Assert.Equal(
            (doll, CharacterId.ECharacterType.FriendGuest),
            (guest.DollId, ((CharacterId)guest._CharacterId).CharacterType)
        );
        Assert.True(Fight(setUp).IsWon);
    }

    [Fact]
    public async Task TheApAreTakenOnceForEachBattleAndOnlyAtItsStart()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // Spends all but 9 AP. Asking for the set-up takes none, the start takes 5, and a second
        // start after the restart takes nothing more, which leaves 4. That is too little for
        // another battle, so the next request is already refused.
        anna.With(account => account.Get<Ap>().Spend(account.Get<Ap>().Value - 9));
        await SetUp(anna, Proving.SampleFight);
        Assert.Equal(9, anna.With(account => account.Get<Ap>().Value));
        await anna.Call(Calls.BattleStart);
        await server.Restart();
        await anna.Call(Calls.BattleStart);
        Assert.Equal(4, anna.With(account => account.Get<Ap>().Value));
        Assert.Contains("AP", await anna.Refusal(Calls.GetInitializeData, Asking(Proving.SampleFight)));
    }

    [Fact]
    public async Task ChestsAreDrawnAnewOnlyOnceTheBattleIsPaidFor()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // Asks for the battle again and writes its enemies and chests as one string, so that two
        // draws can be compared as a whole.
        async Task<string> Chests()
        {
            await SetUp(anna, Proving.SampleFight);
            var waves = anna.With(account => account.Get<OpenBattle>().Run!.Waves);
            return string.Join(' ', waves.SelectMany(wave => wave.Enemies).Select(foe => $"{foe.EnemyId} {foe.Chest}"));
        }

        HashSet<string> free = [];
        HashSet<string> paid = [];
        for (int i = 0; i < 10; i++)
        {
            free.Add(await Chests());
            await server.Restart();
        }
        for (int i = 0; i < 10; i++)
        {
            await anna.Call(Calls.BattleStart);
            paid.Add(await Chests());
        }
        // Ten requests without a start must all give the same chests, restarts included, or a
        // player could ask until the draw is a good one. After a start the next request may draw
        // anew, so ten of them must show more than one result.
        Assert.Single(free);
        Assert.NotEqual(1, paid.Count);
    }

    [Fact]
    public async Task EachDefeatCostsItsGemsOnceAndTheServerCountsTheContinues()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        anna.With(account => account.Holds("gems*9"));
        var setUp = await SetUp(anna, Proving.Change);
        // A continue needs a battle that has been started, so this one is refused. Once the gems
        // run short later on, the call is answered instead, with IsSuccess 0.
        await anna.Refusal(Calls.QuestContinue);
        await anna.Call(Calls.BattleStart);
        Assert.Equal(1, (await anna.Call(Calls.QuestContinue)).IsSuccess);
        Assert.Equal(1, (await anna.Call(Calls.QuestContinue)).IsSuccess);
        // The two continues together have taken 5 of the 9 gems, and the 4 that are left do not
        // pay for a third.
        Assert.Equal(4, (await anna.Call(Calls.GetGemData, new())).GemNumber);
        Assert.Equal(0, (await anna.Call(Calls.QuestContinue)).IsSuccess);
        var outcome = Fight(setUp);
        // The fight knows nothing of the continues bought above and reports NotContinue as met.
        // The server goes by its own count and leaves that mission out of the progress.
        Assert.Contains(MissionCode.NotContinue, outcome.MissionsMet);
        await anna.Call(Calls.GetFinalizeData, outcome.Result!);
        Assert.Equal(
            outcome.MissionsMet.Except([MissionCode.NotContinue]),
            anna.With(account => account.Get<QuestProgress>().MissionsOf(Proving.Change))
        );
    }

    [Fact]
    public async Task AClearCountsOnceWhateverIsReportedAfterIt()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var ear = new Ear(server);
        var setUp = await SetUp(anna, Proving.SampleFight);
        var report = Fight(setUp).Result!;
        // The report is true but comes before the start, so it is refused; the same report is
        // taken after it.
        await anna.Refusal(Calls.GetFinalizeData, report);
        await anna.Call(Calls.BattleStart);
        var answer = await anna.Call(Calls.GetFinalizeData, report);
        await server.Restart();
        // The repeated report differs from the first, yet the answer must be the same. The one
        // clear and the six beaten enemies heard below show that nothing was counted twice.
        report.QuestMissionData = [];
        Assert.Equal(answer.ToString(), (await anna.Call(Calls.GetFinalizeData, report)).ToString());
        Assert.Equal((1, 6), (ear.Heard(Happened.QuestCleared).Count, ear.Heard(Happened.EnemyBeaten).Count));
        await anna.Refusal(Calls.BattleStart);
        Assert.All(
            (await SetUp(anna, Proving.SampleFight)).MissionReferenceList,
            mission => Assert.Equal(MissionConst.MISSION_STATE_CLEARED, mission.Status)
        );
        // The set-up requested just above has opened a new battle that is not started, so the old
        // report no longer gets the stored answer.
        await anna.Refusal(Calls.GetFinalizeData, report);
    }

    [Fact]
    public async Task OnlyATrueReportIsTakenAndItsChestsAreThoseThatThePlayerSaw()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var outcome = Fight(await SetUp(anna, Proving.Change));
        await anna.Call(Calls.BattleStart);
        // Each entry spoils one point of a true report: the quest, the number of waves, the status
        // or identity of an enemy, an enemy reported beaten along with the form it changes into, a
        // mission that the quest does not have, and a mission named twice.
        Action<Uplink_QuestResultDataGenerator>[] lies =
        [
            report => report.StoryId++,
            report => report.WaveResult = [report.WaveResult![0]],
            report => report.WaveResult![0].StaticEnemyResult![2]._Status = 0,
            report => report.WaveResult![0].StaticEnemyResult![2]._Status = 3,
            report => report.WaveResult![0].StaticEnemyResult![2]._EnemyId = 4,
            report =>
            {
                report.WaveResult![1].StaticEnemyResult![0]._Status = 1;
                report.WaveResult[1].ExtraEnemyResult![0]._Status = 1;
            },
            report => report.QuestMissionData![0].Id = (int)MissionCode.Hp,
            report => report.QuestMissionData![0].Id = report.QuestMissionData[1].Id,
        ];
        foreach (var lie in lies)
        {
            // A fresh copy for each lie keeps the changes from adding up, so a refusal is due to
            // that one lie.
            var report = (Uplink_QuestResultDataGenerator)BinarizedGeneratorUtility.Clone(outcome.Result!);
            lie(report);
            await anna.Refusal(Calls.GetFinalizeData, report);
        }
        var honest = new Uplink_QuestResultData(Vantrel.Server.Net.Call.Bytes(outcome.Result!), 0);
        // The chests are counted before the report is handed in, while the battle is still open.
        // The last call then shows that the refused reports did not close it.
        Assert.Equal(
            outcome.Chests,
            anna.With(account =>
                Vantrel.Server.Battle.QuestReport.Check(account, account.Get<OpenBattle>().Run!, honest).Chests.Count()
            )
        );
        await anna.Call(Calls.GetFinalizeData, outcome.Result!);
    }

    private static UpLink_GetInitializeDataGenerator Asking(int quest) => new() { StoryId = quest, TeamId = 1 };

    private static Task<QuestBattleInitializeData> SetUp(Visitor visitor, int quest) =>
        visitor.Call(Calls.GetInitializeData, Asking(quest));

    /// <summary>
    /// Plays the whole battle with seed 1 and allows nine continues, so a lost round need not end
    /// it.
    /// </summary>
    private static BattleOutcome Fight(QuestBattleInitializeData setUp)
    {
        using var battles = new UnseenBattles();
        return battles.Fight(setUp, 1, new BattlePolicy(Continues: 9));
    }
}
