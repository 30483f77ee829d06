/*
 * Builds the battles that the other tests play, from the content folder beside the test program.
 * SetUp and PrologueSetUp let the server's own writers fill a generator, turn it into bytes and
 * read these back, so a battle starts from the same form of data that a call would carry. The
 * loaded world is shared by all callers, and both use the same name and look for the player.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Battle;

/// <summary>The proving quests of the sample world, set up without a server.</summary>
internal static class Proving
{
    public const int SampleFight = 109990101;
    public const int TrainingGround = 109990102;
    public const int OneSlime = 109990103;
    public const int Escape = 109990104;
    public const int Spores = 109990105;
    public const int Ghosts = 109990106;
    public const int Guardians = 109990107;
    public const int Shadows = 109990108;
    public const int Change = 109990109;
    public const int UserBoss = 109990110;
    public const int TwinDrakes = 109990111;
    public const int NeedsContinue = 109990112;

    private static readonly Look sLook = new(Hair: 10011, Face: 20011, Top: 30001, Bottom: 40001, Voice: 3001, 0, 0);

    public static World World { get; } = World.Load(Path.Combine(AppContext.BaseDirectory, "content"));
    public static IEnumerable<int> Quests =>
        World.All<Quest>().Select(quest => quest.Id).Where(id => World.KindOf(id) == QuestKind.Unlisted);

    /// <summary>The team for which the sample fight is tuned.</summary>
    public static int[] FirstFive => [1001, 1002, 1003, 1004, 1005];

    /// <summary>Each doll carries one of the first films. The seed draws the chests.</summary>
    public static QuestBattleInitializeData SetUp(
        int quest,
        int[]? dolls = null,
        int level = 1,
        int seed = 1,
        Action<QuestBattleInitializeDataGenerator>? changes = null
    )
    {
        // Zip pairs the dolls with the films in order and stops at the shorter list, so three
        // dolls give a team of three, and the second doll carries the second film.
        var team = (dolls ?? FirstFive).Zip(
            World.All<Film>(),
            (doll, film) => Fighter.Of(World, DollRecords.Unowned(World, doll, level), [FilmRecords.Unowned(World, film.Id)], [])
        );
        var setUp = new QuestSetUp(World, new Random(seed)).Write(quest, "ヒューゴ", sLook, [.. team]);
        // Changes must be made here, before the generator is written to bytes; the data returned
        // is read from those bytes.
        changes?.Invoke(setUp);
        return new QuestBattleInitializeData(Call.Bytes(setUp), 0);
    }

    /// <summary>A battle of the prologue, as the game enters it.</summary>
    public static QuestBattleInitializeData PrologueSetUp(int battle)
    {
        // The random source has a fixed seed, so a prologue battle is written the same way on
        // every call.
        var setUp = Vantrel.Server.Battle.Prologue.Write(
            World,
            new Random(1),
            World.Get<PrologueBattle>(battle),
            "ヒューゴ",
            sLook
        );
        return new QuestBattleInitializeData(Call.Bytes(setUp), 0);
    }
}
