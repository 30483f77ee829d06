using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Battle;

/// <summary>
/// Five dolls and two quests with numbers of their own, so that tuning the sample world breaks no test of the rules.
/// </summary>
internal static class BattleFixture
{
    public const int Story = 101010101;
    public const int TrainingGround = 101010102;

    private static readonly World sWorld = World.LoadPart(Path.Combine(AppContext.BaseDirectory, "Battle", "Fixture"));
    private static readonly Look sLook = new(Hair: 10011, Face: 20011, Top: 30001, Bottom: 40001, Voice: 3001, 0, 0);

    public static QuestBattleInitializeDataGenerator SetUp(int quest) =>
        new QuestSetUp(sWorld, new Random(1)).Write(
            quest,
            "ヒューゴ",
            sLook,
            [.. sWorld.All<Doll>().Zip(sWorld.All<Film>(), WithFilm)]
        );

    private static Fighter WithFilm(Doll doll, Film film) =>
        Fighter.Of(sWorld, DollRecords.Unowned(sWorld, doll.Id), [FilmRecords.Unowned(sWorld, film.Id)], []);
}
