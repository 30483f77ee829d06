/*
 * Builds a battle from the field, avatar, dolls and enemies that a developer names, and opens it
 * as the account's current run. Open checks the request against the world, wraps the enemies in a
 * made-up quest of one wave, and lets QuestSetUp write it as it does for real quests. Ids the
 * world does not know are refused by name. All checks come before the run is opened, so a refused
 * request leaves the account's open battle as it was.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.DevTools;

/// <summary>Sets up the quest battle that a developer has put together, of things that he need not own.</summary>
internal static class PracticeBattle
{
    private const int MostDolls = 5;
    private const int MostEnemies = 6;
    private const int FilmsOfDoll = 2;

    public static QuestBattleInitializeDataGenerator Open(Account account, BattleViewerRequestData asked)
    {
        var world = account.World;
        // Both lists need at least one entry: 5 dolls against 6 enemies pass, 6 dolls or an empty
        // enemy list do not.
        if (asked.DollIdListCount is < 1 or > MostDolls || asked.EnemyIdListCount is < 1 or > MostEnemies)
            throw new Refused($"A battle needs 1 to {MostDolls} dolls\nand 1 to {MostEnemies} enemies.");
        // A field counts as known if some quest or prologue battle of this world uses it. The
        // query is lazy and stops at the first match.
        var fields = world
            .All<Quest>()
            .SelectMany(quest => quest.Fields)
            .Concat(world.All<PrologueBattle>().Select(battle => battle.Field));
        Demand(fields.Any(field => field == asked.Field), "field", asked.Field);
        var (look, accessory) = ReadAvatar(account, asked);

        // This quest exists only for this call and is not added to the world. Its id is the one
        // the run below gets, which marks both as practice.
        var quest = new Quest(
            QuestRun.Practice,
            "QuestViewer",
            [(short)asked.Field],
            [
                [.. asked.EnemyIdList.Select(model => EnemyOf(world, model))],
            ],
            QuestSetUp.PracticeGoals(world),
            world.All<Quest>().First().Music
        );
        var setUp = new QuestSetUp(world, account.Random).Write(
            quest,
            account.Get<Player>().Name,
            look,
            [.. asked.DollIdList.Select(id => Lend(world, id))],
            [.. world.All<PlayerSkill>().Take(1)],
            met: null
        );
        // The look has no place for the accessory, so it is put into the finished set-up.
        setUp._PlayerData[0].AvatarPartsId_Accessory = accessory;
        // Started already, as there is nothing to take and a game in its prologue announces no start.
        account.Get<OpenBattle>().Open(new(QuestRun.Practice, 0, 0, []) { IsStarted = true });
        return setUp;
    }

    private static (Look Look, int Accessory) ReadAvatar(Account account, BattleViewerRequestData asked)
    {
        // The pattern wants exactly five ids in this order: hair, face, top, bottom, accessory. A
        // shorter or longer list is refused before any id is looked up.
        if (asked.AvatarIdList.ToArray() is not [int hair, int face, int top, int bottom, int accessory])
            throw new Refused("An avatar has five parts.");
        var world = account.World;
        Demand(world.Find<Hair>(hair) != null, "hair", hair);
        Demand(world.Find<Face>(face) != null, "face", face);
        // An unknown id gives null, which differs from TOPS, so it is refused just like a garment
        // worn elsewhere.
        Demand(world.Find<Clothes>(top)?.Place == EquipablePlaceType.TOPS, "top", top);
        Demand(world.Find<Clothes>(bottom)?.Place == EquipablePlaceType.BOTTOMS, "bottom", bottom);
        Demand(world.Find<Accessory>(accessory) != null, "accessory", accessory);
        // Starts from what the account wears, so anything in the look besides these four parts
        // stays as it is. The wardrobe itself is not changed.
        var worn = account.Get<Wardrobe>().Worn with { Hair = hair, Face = face, Top = top, Bottom = bottom };
        return (worn, accessory);
    }

    // An enemy in a doll's shape has its bundle under the first digits of its master id.
    private static Enemy EnemyOf(World world, int model) =>
        world.All<Enemy>().FirstOrDefault(enemy => enemy.Model == model)
        ?? world.All<Enemy>().FirstOrDefault(enemy => enemy.Master / 100 == model)
        ?? throw Unknown("enemy", model);

    private static Fighter Lend(World world, int dollId)
    {
        var doll = world.Find<Doll>(dollId) ?? throw Unknown("doll", dollId);
        // Films of the doll's own role with different skills, at most two. A world with fewer
        // gives fewer, which is no error.
        var films = world.All<Film>().Where(film => film.Role == doll.Role).DistinctBy(film => film.Skill).Take(FilmsOfDoll);
        // At her level she would have one slot only.
        return Fighter.Of(world, new OwnedDoll { DollId = dollId }, [], []) with
        {
            Films = [.. films.Select(film => new OwnedFilm { FilmId = film.Id })],
        };
    }

    private static void Demand(bool isKnown, string kind, int id)
    {
        if (!isKnown)
            throw Unknown(kind, id);
    }

    private static Refused Unknown(string kind, int id) => new($"There is no {kind} {id}.");
}
