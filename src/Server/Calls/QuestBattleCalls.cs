/*
 * Takes a quest battle through its calls: SetUp builds it and opens a QuestRun, Start takes the
 * AP, Continue takes gems after a defeat, and Finish settles the report and closes the run. The
 * account's OpenBattle carries the run from one call to the next, and its flags tell a repeated
 * call from a new one. Continue and Finish need a started run and refuse without one.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battles;
using Vantrel.Server.Growth;

namespace Vantrel.Server;

/// <summary>A quest's battle from its set-up to its report. Each call may come twice and still takes its price once.</summary>
internal sealed class QuestBattleCalls : ICalls
{
    private static readonly Item sContinuePrice = Item.Gems(5);

    public void Register(Api api)
    {
        api.On(Calls.GetInitializeData, SetUp);
        api.On(Calls.BattleStart, Start);
        api.On(Calls.GetGemData, (account, _) => OfferContinue(account));
        api.On(Calls.QuestContinue, account => new() { IsSuccess = Continue(account) ? 1 : 0 }).Once();
        api.On(Calls.GetFinalizeData, Finish);
    }

    private static Refused NoBattle() => new("進行中のバトルがありません。");

    /// <summary>
    /// A run that was set up but not started is refused just like a missing one, so no battle can
    /// be continued or settled before its AP was taken.
    /// </summary>
    private static QuestRun StartedRun(Account account) => account.Get<OpenBattle>().Run is { IsStarted: true } run ? run : throw NoBattle();

    private static QuestBattleInitializeDataGenerator SetUp(Account account, UpLink_GetInitializeData asked)
    {
        var quest = account.World.QuestOf(asked.StoryId);
        if (asked.TeamId > Teams.LastQuest) throw new Refused("その編成はクエストに使えません。");
        if (Lineup.Of(account, asked.TeamId).Count == 0) throw new Refused("編成にピノがいません。");
        var supporter = Supporter(account, quest, asked);
        // Only a check, so that the player learns of the lack before the battle loads. The AP are
        // spent in Start.
        if (account.Get<Ap>().Value < quest.Ap) throw Refused.Lacking("AP");
        var setUp = new QuestSetUp(account.World, account.Random).Write(quest.Id, account, asked.TeamId, supporter);
        // Taken from the set-up that is sent to the game, so the foes and chests kept for the
        // report are the very ones the player meets.
        var waves = setUp._WaveData!.Select(wave => new QuestWave(Foes(account.World, wave._StaticEnemyData!), Foes(account.World, wave.ExtraEnemyData!)));
        account.Get<OpenBattle>().Open(new QuestRun(quest.Id, asked.TeamId, asked.HelperUserId, asked.DollId, [.. waves]));
        return setUp;
    }

    private static Fighter? Supporter(Account account, Quest quest, UpLink_GetInitializeData asked)
    {
        // Without helper and doll there is no supporter. A doll without a helper is the quest's
        // own, lent at the quest's level, if the ids match. Otherwise the doll must stand in the
        // support team of the account named.
        if (asked is { HelperUserId: 0, DollId: 0 }) return null;
        if (asked.HelperUserId == 0 && quest.Helper?.Id == asked.DollId)
        {
            var lent = DollRecords.Unowned(account.World, asked.DollId, quest.HelperLevel);
            return Fighter.Of(account.World, lent, [], []) with { Type = CharacterId.ECharacterType.SystemGuest };
        }
        // The player's own id is treated as not found, so he cannot bring his own support doll as
        // a guest.
        var owner = asked.HelperUserId == account.UserId ? null : account.Realm.FindAccount(asked.HelperUserId);
        var fighter = owner == null ? null : Lineup.Of(owner, Teams.Support).Find(offered => offered.Doll.DollId == asked.DollId);
        if (fighter == null) throw new Refused("そのサポートは見つかりませんでした。");
        bool isFollowed = account.Realm.Get<Follows>().Has(account.UserId, asked.HelperUserId);
        return fighter with { Type = isFollowed ? CharacterId.ECharacterType.FriendGuest : CharacterId.ECharacterType.NormalGuest };
    }

    private static Foe[] Foes(World world, IEnumerable<StaticBattleCharacter_EnemyDataGenerator> enemies) =>
        [.. enemies.Select(enemy => new Foe(enemy._CharacterId, enemy.EnemyId, world.Get<Enemy>(enemy.EnemyId).Drop.ChestOf(enemy.DropValue)))];

    private static void Start(Account account)
    {
        var run = account.Get<OpenBattle>().Run ?? throw NoBattle();
        // A repeated start finds the flag set and pays nothing. The flag is set after Spend, so if
        // Spend throws, the run stays unstarted.
        if (!run.IsStarted) account.Get<Ap>().Spend(account.World.QuestOf(run.QuestId).Ap);
        run.IsStarted = true;
    }

    // The game asks for the gems after each defeat, which tells a new continue from one that is repeated.
    private static GemDataGenerator OfferContinue(Account account)
    {
        account.Get<OpenBattle>().Run?.HasContinued = false;
        return new() { GemNumber = account.Count(sContinuePrice) };
    }

    private static bool Continue(Account account)
    {
        var run = StartedRun(account);
        // After a defeat OfferContinue clears the flag, the first Continue pays 5 gems and sets
        // it, and a repeat ends here with success and no second payment. The next defeat clears it
        // again.
        if (run.HasContinued) return true;
        if (account.Count(sContinuePrice) < sContinuePrice.Count) return false;
        account.Pay(sContinuePrice);
        run.Continues++;
        return run.HasContinued = true;
    }

    // A game that is killed after the answer resumes, wins again and reports other bytes.
    private static Downlink_Battle_QuestResultDataGenerator Finish(Account account, Uplink_QuestResultData report)
    {
        var open = account.Get<OpenBattle>();
        // A story already answered gets the stored answer back without a look at the new report,
        // so its rewards are not settled twice.
        if (open.Answer != null && open.AnsweredStoryId == report.StoryId)
            return (Downlink_Battle_QuestResultDataGenerator)BinarizedGeneratorUtility.CreateFromData(new Downlink_Battle_QuestResultData(open.Answer, 0));
        var answer = QuestResult.Settle(account, QuestReport.Check(account, StartedRun(account), report));
        // The bytes are kept with the closed run, as they are what the branch above sends when the
        // report is repeated.
        open.Close(Call.Bytes(answer));
        return answer;
    }
}
