/*
 * Walks through the listed quests in order of id and prints, for each, the lowest level at which
 * the five test dolls win reliably, and the strength of that team. Run searches the levels
 * upwards, IsWon decides one level by repeated fights, and Strength turns the level found into the
 * number to recommend. Alongside, one doll collects the experience of the main quests, to show
 * what level the story has given by then.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;

namespace Vantrel.Bench.Battle;

/// <summary>
/// Finds for each listed quest the weakest team that wins it on auto play; its strength is the one to recommend.
/// </summary>
internal static class CampaignBalance
{
    private const int Fights = 20;
    private const int Wins = 18;

    private static readonly World sWorld = Proving.World;

    /// <param name="only">What the ids of the quests begin with; none for all.</param>
    public static void Run(string[] only)
    {
        using var battles = new UnseenBattles();
        var earned = DollRecords.Unowned(sWorld, Proving.FirstFive[0]);
        Console.WriteLine("quest\tlevel needed\tstrength needed\trecommended\tlevel that the story has given");
        foreach (
            var quest in sWorld
                .All<Quest>()
                .Where(quest => sWorld.KindOf(quest.Id) != QuestKind.Unlisted)
                .OrderBy(quest => quest.Id)
        )
        {
            var kind = sWorld.KindOf(quest.Id);
            // Read before this quest's own experience is added, so it is the level on arrival.
            int given = earned.Level;
            if (kind == QuestKind.Main)
                Levels.AddExp(sWorld, earned, quest.DollExp);
            // This comes after the experience is added, so skipped main quests still count towards
            // the level of later ones.
            if (only.Length > 0 && !only.Any($"{quest.Id}".StartsWith))
                continue;
            int id = kind == QuestKind.Doll ? quest.Id + Proving.FirstFive[0] * 10_000 : quest.Id;
            // Levels are tried lazily from 1, and the search stops at the first that wins. A level
            // of 0 in the table means that none up to 90 did.
            int level = Enumerable.Range(1, 90).FirstOrDefault(level => IsWon(battles, Proving.SetUp(id, level: level)));
            Console.WriteLine(
                $"{quest.Id}\t{level}\t{Strength(level)}\t{quest.Strength}\t{(kind == QuestKind.Main ? given : null)}"
            );
        }
    }

    /// <summary>
    /// Two losses in twenty are allowed. The third one passes Skip and ends the fights early.
    /// </summary>
    private static bool IsWon(UnseenBattles battles, QuestBattleInitializeData setUp) =>
        !Enumerable
            .Range(1, Fights)
            .Where(seed => !battles.Fight(setUp, seed, new BattlePolicy(true, 0)).IsWon)
            .Skip(Fights - Wins)
            .Any();

    private static int Strength(int level) =>
        TeamStrength.CalcDeckStatus(
            Proving.FirstFive.Zip(
                sWorld.All<Film>(),
                (doll, film) =>
                    Fighter
                        .Of(sWorld, DollRecords.Unowned(sWorld, doll, level), [FilmRecords.Unowned(sWorld, film.Id)], [])
                        .Status
            )
        );
}
