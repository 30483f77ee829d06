using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Which quests an account may play, and at what price.</summary>
internal static class QuestAccess
{
    /// <summary>What the player has to do before a quest opens; none when it is open.</summary>
    public static string? LockOf(this Account account, int questId)
    {
        var world = account.World;
        var progress = account.Get<QuestProgress>();
        int owner = QuestIds.OwnerOf(questId);
        var kind = world.KindOf(questId);
        if (kind == QuestKind.Unlisted || progress.HasCleared(questId))
            return null;
        if (kind == QuestKind.Main)
            return account.Get<Voyage>().Next?.Id == questId ? null : "メインクエストを進めると解放";
        if (kind == QuestKind.Search && !account.Get<Voyage>().MaySearch(world.Get<Island>(owner)))
            return "メインクエストを進めると解放";
        if (kind == QuestKind.Doll)
        {
            if (account.Get<Dolls>().Find(owner) is not { } doll)
                return "このピノを仲間にすると解放";
            int episode = QuestIds.SectionOf(questId);
            if (Values.ClosenessLevel(doll) < episode)
                return $"親密度Lv{episode}で解放";
        }
        var before = Before(world, questId);
        return before == null || progress.HasCleared(before.Id) ? null : $"「{before.Title}」を\nクリアすると解放";
    }

    /// <summary>The same for this moment, in which a quest's day may be closed too.</summary>
    public static string? BarrierOf(this Account account, int questId) =>
        account.World.KindOf(questId) == QuestKind.Weekly && !account.Get<WeekDays>().IsOpen(QuestIds.OwnerOf(questId))
            ? "この曜日のクエストは閉じています"
            : account.LockOf(questId);

    public static void DemandOpen(this Account account, int questId)
    {
        if (account.BarrierOf(questId) is { } barrier)
            throw new Refused($"このクエストには挑戦できません。\n{barrier}。");
    }

    /// <summary>An event's battle needs the event to run, and one of the day's challenges.</summary>
    public static void DemandChallenge(this Account account, Quest quest)
    {
        if (account.World.FestivalOf(quest.Id) is not { } festival)
            return;
        if (!festival.RoundOf(account).IsRunning)
            throw Seasons.Ended();
        if (account.Get<Festivities>().ChallengesLeft(festival, QuestIds.SectionOf(quest.Id)) == 0)
            throw new Refused("挑戦回数が０になりました。");
    }

    public static int ApOf(this Account account, Quest quest) =>
        account.Get<Player>().Progress < Player.TutorialEnd
        && account.Get<QuestProgress>().Cleared.Count < QuestProgress.TutorialQuests
            ? 0
            : account.Boosted(quest, BoostType.LessAp, quest.Ap);

    public static int Boosted(this Account account, Quest quest, BoostType boost, int amount) =>
        Campaigns.Apply(account, account.World.TargetOf(quest.Id), boost, amount);

    /// <summary>How many of the quests are open and not cleared.</summary>
    public static int Waiting(this Account account, IEnumerable<Quest> series) =>
        series.FirstOrDefault(quest => !account.Get<QuestProgress>().HasCleared(quest.Id)) is { } next
        && account.BarrierOf(next.Id) == null
            ? 1
            : 0;

    // An event's lists open apart from each other, and its closing story follows the last quest of all.
    private static Quest? Before(World world, int questId)
    {
        IEnumerable<Quest> series = world.Series(world.KindOf(questId), QuestIds.OwnerOf(questId));
        if (world.FestivalOf(questId) is { } festival && questId != festival.Closing.Id)
            series = series.Where(quest => QuestIds.SectionOf(quest.Id) == QuestIds.SectionOf(questId));
        return series.TakeWhile(quest => quest.Id != questId).LastOrDefault();
    }
}
