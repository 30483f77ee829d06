/*
 * Takes a quest battle through its calls: SetUp draws it and stores a QuestRun in the account's
 * OpenBattle, Start charges for it, OfferContinue and Continue handle defeats, and Finish settles
 * the report and closes the run. All state lives in OpenBattle, whose flags and stored answer let
 * a repeated call be recognised. Continue and Finish need a started run, except where Finish
 * repeats an answer. Prologue battles and tales branch off early in SetUp and open no run.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>A quest's battle from its set-up to its report. Each call may come twice and still takes its price once.</summary>
internal sealed class QuestBattleCalls : ICalls
{
    private static readonly Item sContinuePrice = Item.Gems(5);

    public void Register(Api api)
    {
        api.On(
            Calls.GetInitializeData,
            (account, asked) => SetUp(account, asked.StoryId, asked.TeamId, asked.HelperUserId, asked.DollId)
        );
        api.On(Calls.StartTutorialQuest, (account, asked) => SetUpTutorial(account, asked.StoryId));
        api.On(Calls.BattleStart, Start);
        api.On(Calls.GetGemData, (account, _) => OfferContinue(account));
        api.On(Calls.QuestContinue, account => new() { IsSuccess = Continue(account) ? 1 : 0 }).Once();
        api.On(Calls.GetFinalizeData, Finish);
    }

    private static Refused NoBattle() => new("進行中のバトルがありません。");

    /// <summary>
    /// The pattern fails for a missing run as well as for one that is not started, so both meet the
    /// same refusal.
    /// </summary>
    private static QuestRun StartedRun(Account account) =>
        account.Get<OpenBattle>().Run is { IsStarted: true } run ? run : throw NoBattle();

    /// <summary>
    /// The tutorial fixes the team and takes no helper from another user; the only supporter is the
    /// doll the quest lends, or 0 if it lends none.
    /// </summary>
    private static QuestBattleInitializeDataGenerator SetUpTutorial(Account account, int questId) =>
        account.World.Find<MainQuest>(questId) is { } step && Tutorial.Offers(account.Get<Player>().Progress, step)
            ? SetUp(account, questId, teamId: 1, helperUserId: 0, account.World.FindQuest(questId)?.Helper?.Id ?? 0)
            : throw new Refused("このクエストには挑戦できません。");

    private static QuestBattleInitializeDataGenerator SetUp(
        Account account,
        int questId,
        int teamId,
        int helperUserId,
        int helperDollId
    )
    {
        if (account.World.Find<PrologueBattle>(questId) is { } battle)
            return Prologue.SetUp(account, battle);
        // A tale has no fight: it needs neither team nor AP and leaves any open run alone. Finish
        // later knows it by its story id.
        if (account.World.Tales().FirstOrDefault(row => row.Id == questId) is { } tale)
        {
            account.DemandOpen(questId);
            return QuestSetUp.Write(tale);
        }
        var quest = account.World.QuestOf(questId);
        account.DemandOpen(questId);
        account.DemandChallenge(quest);
        if (teamId > Teams.LastQuest)
            throw new Refused("その編成はクエストに使えません。");
        int[] dolls = [.. Lineup.Of(account, teamId).Select(fighter => fighter.Doll.Number)];
        if (dolls.Length == 0)
            throw new Refused("編成にピノがいません。");
        var supporter = account.Get<Helpers>().Borrow(quest, helperUserId, helperDollId);
        // AP is only compared here and is spent in Start, so setting up a battle costs nothing.
        // This and the other refusals come before Open, so a refused request leaves the earlier
        // run in place.
        if (account.Get<Ap>().Value < account.ApOf(quest))
            throw Refused.Lacking("AP");
        var open = account.Get<OpenBattle>();
        // The seed is drawn only if none is held. A second set-up before the start therefore
        // begins the same random sequence, also for another quest.
        var random = new Random(open.Seed ??= account.Random.Next());
        var setUp = new QuestSetUp(account.World, random).Write(questId, account, teamId, supporter);
        // The waves are read back from the written set-up and not drawn again, so the run holds
        // the same enemies and chests that the game is sent.
        var waves = setUp._WaveData.Select(wave => new QuestWave(
            Foes(account.World, wave._StaticEnemyData),
            Foes(account.World, wave.ExtraEnemyData)
        ));
        open.Open(new(questId, helperUserId, helperDollId, [.. waves]) { Ap = account.ApOf(quest), Dolls = dolls });
        return setUp;
    }

    private static Foe[] Foes(World world, IEnumerable<StaticBattleCharacter_EnemyDataGenerator> enemies) =>
        [
            .. enemies.Select(enemy => new Foe(
                enemy._CharacterId,
                enemy.EnemyId,
                world.Get<Enemy>(enemy.EnemyId).Drop.ChestOf(enemy.DropValue)
            )),
        ];

    private static void Start(Account account)
    {
        var open = account.Get<OpenBattle>();
        var run = open.Run ?? throw NoBattle();
        // A repeated start ends here, before anything is charged.
        if (run.IsStarted)
            return;
        account.Get<Ap>().Spend(run.Ap);
        if (account.World.FestivalOf(run.QuestId) is { } festival)
            account.Get<Festivities>().TakeChallenge(festival, run.QuestId);
        run.IsStarted = true;
        // Once this battle is paid for, the next set-up may draw afresh.
        open.Seed = null;
    }

    // The game asks for the gems after each defeat, which tells a new continue from one that is repeated.
    private static GemDataGenerator OfferContinue(Account account)
    {
        var run = account.Get<OpenBattle>().Run;
        // With no open run nothing is reset and the gems are still told. With 2 gems an ordinary
        // battle reports 2 and a practice battle 5.
        run?.HasContinued = false;
        // The game offers no continue that it cannot pay, though that of a practice battle is free.
        return new()
        {
            GemNumber = Math.Max(account.Count(sContinuePrice), run is { IsPractice: true } ? sContinuePrice.Count : 0),
        };
    }

    private static bool Continue(Account account)
    {
        var run = StartedRun(account);
        // A repeat answers with success but neither pays nor counts again, until OfferContinue
        // clears the flag after the next defeat.
        if (run.HasContinued || run.IsPractice)
            return true;
        if (account.Count(sContinuePrice) < sContinuePrice.Count)
            return false;
        account.Pay(sContinuePrice);
        run.Continues++;
        run.HasContinued = true;
        return true;
    }

    // A game that is killed after the answer resumes, wins again and reports other bytes.
    private static Downlink_Battle_QuestResultDataGenerator Finish(Account account, Uplink_QuestResultData report)
    {
        var tale = account.World.Tales().FirstOrDefault(row => StoryId.FromMaster(row.Id) == report.StoryId);
        if (tale != null && report is { QuestMissionDataListCount: 0, WaveResultListCount: 0 })
            return QuestResult.Settle(account, tale);
        var open = account.Get<OpenBattle>();
        // This has to come before StartedRun, which would refuse the repeat because closing has
        // removed the run. Returning the stored answer also keeps the rewards from being given
        // twice.
        if (open.Answer != null && open.AnsweredStoryId == report.StoryId)
            return (Downlink_Battle_QuestResultDataGenerator)
                BinarizedGeneratorUtility.CreateFromData(new Downlink_Battle_QuestResultData(open.Answer, 0));
        var run = StartedRun(account);
        // Only a practice run reported under story id 0 skips QuestReport.Check.
        var answer =
            run.IsPractice && report.StoryId == QuestRun.Practice
                ? QuestResult.Practice(account, report)
                : QuestResult.Settle(account, QuestReport.Check(account, run, report));
        open.Close(run, Call.Bytes(answer));
        return answer;
    }
}
