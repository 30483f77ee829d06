/*
 * Plays quests to a win, along the story and through the festival. PlaysTheStoryTo and
 * CelebratesTheFestival choose the next quest and give Clears a way to its panel; Clears then
 * repeats Fights, growing the team or sleeping between attempts, and fails the test when he is
 * stuck. The account decides what comes next and what is left for the day, while the screens tell
 * when a battle is over. The two counters gather battles and defeats for LooksBack.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Journey;

// The story and the festival. He leaves the fighting to the dolls, and never pays for a continue.
internal sealed partial class Traveller
{
    /// <summary>
    /// Story quests are started from this one panel, whereas those of the festival are found by
    /// their title.
    /// </summary>
    private const string Panel = "mcQuestPnlBase";
    private const string FestivalQuests = "mcTitleBtn00";
    private const string FestivalMissions = "mcTitleBtn01";
    private const string FestivalExchange = "mcTitleBtn03";
    private const int MostDefeatsInARow = 3;

    /// <summary>
    /// From small to large: DrinksASoda takes the first that he owns, so the larger ones are kept
    /// for later.
    /// </summary>
    private static readonly string[] sSodas = ["potionS", "potionM", "potionL"];

    private int mBattles;
    private int mDefeats;

    private int Strength => Knows(account => Lineup.Strength(account, 1));

    /// <summary>
    /// Null once no step is left, which ends the loop of PlaysTheStoryTo whatever chapter was asked
    /// for.
    /// </summary>
    private MainQuest? NextStep => Knows(account => account.Get<Voyage>().Next);

    private World World => player.Server.Realm.World;

    public void PlaysTheStoryToItsEnd() => PlaysTheStoryTo(chapter: int.MaxValue);

    public void PlaysTheStoryTo(int chapter)
    {
        // The chapter itself is not played: with 3 he stops before its first step. NextStep is
        // read anew each round, since clearing or reading moves it on.
        while (NextStep is { } step && step.ChapterId < chapter)
        {
            if (step.IsTale)
                Reads(step);
            else
                Clears(World.QuestOf(step.Id), GoesToTheIsland, Panel);
        }
    }

    public void CelebratesTheFestival()
    {
        var festival = World.All<Festival>()[0];
        foreach (var quest in World.Series(Vantrel.Server.Worlds.QuestKind.Event, festival.Id))
        {
            int list = QuestIds.SectionOf(quest.Id);
            // Each list has its own count of challenges. At zero he sleeps, and the new day must
            // bring more before the quest is tried.
            if (Knows(account => account.Get<Festivities>().ChallengesLeft(festival, list)) == 0)
                Sleeps();
            Clears(quest, () => OpensTheFestivalsList(list, quest), quest.Title);
        }
        Assert.True(Knows(account => account.Get<QuestProgress>().HasCleared(festival.Closing.Id)));

        // Both kinds of rewards are collected before the exchange, so the medals noted there
        // include what they brought.
        GoesToTheFestival();
        player.Tap(FestivalMissions);
        TakesAll();
        player.Escape();
        GoesHome();
        TakesHisRewards();
        GoesToTheFestival();
        player.Tap(FestivalExchange);
        Notes($"has {player.Owns("eventMedals")} medals of the festival");
        Exchanges(World.Describe(Item.Film(29)).Name);
        player.Escape();
    }

    private void GoesToTheIsland()
    {
        if (Sight.Scene != "MenuQuest")
            TapsInTheFooter("mcQuestBtn");
        ReadsOnTo("mcWorldBtn");
        SeesForTheFirstTime($"island {Knows(account => account.Get<Voyage>().Here.Id)}");
    }

    private void GoesToTheFestival()
    {
        GoesHome();
        player.Tap("mcBannerBase");
        ReadsOnTo(FestivalQuests);
        SeesForTheFirstTime("festival");
    }

    private void OpensTheFestivalsList(int list, Quest quest)
    {
        GoesToTheFestival();
        player.Tap(FestivalQuests);
        player.Tap(list == 1 ? "mcQuestBtnA" : "mcQuestBtnB");
        player.ScrollTo(quest.Title);
        SeesForTheFirstTime("festival quests");
    }

    private void Reads(MainQuest tale)
    {
        GoesToTheIsland();
        player.Tap(Panel);
        // The button alone would not do: the account must also have moved past this tale, or the
        // caller would be given the same step again.
        ReadsOnUntil(sight => NextStep != tale && CanTouch(sight, "mcWorldBtn"));
    }

    /// <summary>He grows his team when the panel asks for more than it has, and after a defeat.</summary>
    private void Clears(Quest quest, Action findsItsPanel, string panel)
    {
        if (Strength < quest.Strength)
            GrowsStronger();
        for (int defeats = 0; ; defeats++)
        {
            // Allows attempts 0, 1 and 2. After the first defeat he only grows, after the second
            // and third he also sleeps, and then this check fails.
            Assert.True(defeats < MostDefeatsInARow, $"He is stuck at {quest.Title}.");
            // With a soda in hand he goes on despite the lack of AP, because Fights drinks it when
            // the game asks.
            if (LacksApFor(quest) && !sSodas.Any(soda => player.Owns(soda) > 0))
                Sleeps();
            findsItsPanel();
            if (Fights(quest, panel))
                return;
            // Tomorrow brings presents and missions.
            if (defeats > 0)
                Sleeps();
            GrowsStronger();
        }
    }

    private bool LacksApFor(Quest quest) => Knows(account => account.Get<Ap>().Value < account.ApOf(quest));

    private bool Fights(Quest quest, string panel)
    {
        // Kept from before the battle: the scene tells when he is back, and the strength belongs
        // to the team that fought.
        string scene = Sight.Scene;
        int strength = Strength;
        player.Tap(panel);
        // The panel leads either to the team choice or to the offer of a soda. After drinking he
        // has to tap the panel again.
        if (CanTouchOneOf("決定", "使う") == "使う")
        {
            DrinksASoda();
            player.Tap(panel);
        }
        SeesForTheFirstTime("team choice");
        player.SetsOut();
        LeavesItToTheDolls();
        player.SkipsStoriesUntil(sight => Hand.IsOver || CanTouch(sight, "あきらめる"), LongestBattle);
        // Read before GivesUp leaves the battle. Only BattleClear is a win; any other state counts
        // as a defeat.
        bool hasWon = Hand.Fight.CurrentStateType == Vantrel.Battle.BattleManager.EStateType.BattleClear;
        Notes($"{(hasWon ? "wins" : "LOSES")} {quest.Id} in {Hand.Fight.Turn} turns, with {strength} of {quest.Strength}");
        mBattles++;
        if (!hasWon)
            GivesUp();
        // The festival's list is recognised by its second button, for when the footer cannot be
        // touched.
        ReadsOnUntil(sight => Sight.Scene == scene && (CanTouch(sight, "mcFooter/mcHomeBtn") || CanTouch(sight, "mcQuestBtnB")));
        return hasWon;
    }

    /// <summary>Both switches keep their setting for the next battle.</summary>
    private void LeavesItToTheDolls()
    {
        player.SkipsStoriesUntil(sight => CanTouch(sight, "mcAutoButton"));
        // Since the settings last, a tap made without looking could undo them; each switch is
        // tapped only when it needs changing.
        if (new Sight().Named("×1").Any())
            player.Tap("mcSpeedBtn");
        if (!Hand.Fight.IsLocalPlayerAutoEnabled)
            player.Tap("mcAutoButton");
    }

    /// <summary>
    /// Waits until a button can be touched and returns its name. If several can, the order of the
    /// arguments decides.
    /// </summary>
    private string CanTouchOneOf(params string[] buttons)
    {
        string? found = null;
        player.WaitsUntil(() =>
        {
            found = buttons.FirstOrDefault(button => CanTouch(new Sight(), button));
            return found != null;
        });
        return found!;
    }

    private void DrinksASoda()
    {
        SeesForTheFirstTime("no AP");
        // Throws when he owns none; Clears has him sleep first if AP is short and no soda is left.
        string soda = World.Get<Goods>(sSodas.First(soda => player.Owns(soda) > 0)).Name;
        player.Tap("使う", beside: soda);
        player.Tap("はい");
        player.Sees("APを回復しました");
        player.Tap("閉じる");
        Notes("drinks a soda");
    }

    private void GivesUp()
    {
        mDefeats++;
        SeesForTheFirstTime("defeat");
        player.Tap("あきらめる");
        player.Tap("GAME OVER");
    }
}
