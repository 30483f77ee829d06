/*
 * Builds prologue battles out of table rows. SetUp refuses accounts that are past the prologue and
 * passes the rest to Write, which needs no account, wraps the row in a throwaway Quest and has
 * QuestSetUp write it with a lent cast.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Sets up the battles of the prologue. The game ends them by itself, so nothing is opened, taken or paid.</summary>
internal static class Prologue
{
    public static QuestBattleInitializeDataGenerator SetUp(Account account, PrologueBattle battle)
    {
        if (account.Get<Player>().Progress >= Tutorial.Beginning)
            throw new Refused("プロローグは終了しています。");
        return Write(account.World, account.Random, battle, account.Get<Player>().Name, account.Get<Wardrobe>().Worn);
    }

    public static QuestBattleInitializeDataGenerator Write(
        World world,
        Random random,
        PrologueBattle battle,
        string playerName,
        Look look
    )
    {
        // The enemies form a single wave, so field, music and pattern have one entry each.
        var quest = new Quest(battle.Id, battle.Title, [battle.Field], [battle.Enemies], [], [battle.Music], [battle.Pattern]);
        var cast = Array.ConvertAll(battle.Cast, role => Lend(world, role));
        return new QuestSetUp(world, random).Write(quest, playerName, look, cast, [battle.Skill], met: null);
    }

    private static Fighter Lend(World world, CastDoll role)
    {
        var doll = new OwnedDoll { DollId = role.Doll.Id, Level = role.Level };
        var fighter = Fighter.Of(world, doll, role.Film == null ? [] : [new OwnedFilm { FilmId = role.Film.Id }], []);
        // Power scales the finished attack: at 150 an attack of 1000 becomes 1500, and at the
        // default of 100 it stays.
        return fighter with { Status = fighter.Status with { Atk = fighter.Status.Atk * role.Power / 100 } };
    }
}
