/*
 * Answers two calls, one for the set-up and one for the opening state of the tutorial's battle.
 * Each builds the battle afresh through Make, and the two fit together only because Make starts
 * from the same seed and seats everybody in the same order. The player is the first member of the
 * first side, and both answers are written from his view.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// The tutorial's battle, which the game plays by itself. It is the same whenever it is asked for, and nothing keeps it.
/// </summary>
internal sealed class Lesson : ICalls
{
    private const int Places = 5;
    private const int Dolls = 3;
    private const int DollBp = 10;
    /// <summary>
    /// Both calls must start from this one number, or the state could differ from the set-up.
    /// </summary>
    private const int Seed = 1;
    private const int OwnGrowth = 70;
    private const int OpponentGrowth = 40;

    public void Register(Api api)
    {
        api.On(Calls.GetGvgTutorialSetUp, SetUp);
        api.On(Calls.GetGvgTutorialState, State);
    }

    private static Downlink_Battle_StaticInitializationDataGenerator SetUp(Account account)
    {
        var battle = Make(account);
        var setUp = SetUpRecords.Write(new Referee(account.World, battle), battle.Members.First());
        // The game leaps to the last minute, and would catch up on a report.
        setUp.ConstantData.ReportTimeSeconds = [];
        return setUp;
    }

    private static Downlink_Battle_DynamicInitializationDataGenerator State(Account account)
    {
        var battle = Make(account);
        return StateRecords.First(battle, battle.Members.First());
    }

    /// <summary>
    /// Seating and battle share one Dice, so the order in which seats are filled is part of the
    /// result.
    /// </summary>
    private static GuildBattle Make(Account account)
    {
        var world = account.World;
        var dice = new Dice { State = Seed };
        var kind = world.Get<BattleKind>(BattleKind.League);
        var seating = new Seating(account.Realm, kind, dice);
        Member Seat(int team, int slot)
        {
            // Team 1, slot 2 takes row 1 * 5 + 2 = 7. The table therefore needs at least ten
            // guests.
            var guest = world.All<Guest>()[team * Places + slot];
            bool isPlayer = (team, slot) == (0, 0);
            // The player gets the last three dolls whose BP is 10, not his own; a guest brings up
            // to three of his.
            var dolls = isPlayer ? world.All<Doll>().Where(doll => doll.Bp == DollBp).TakeLast(Dolls) : guest.Dolls.Take(Dolls);
            var fighters = (guest with { Dolls = [.. dolls] }).TeamAt(world, team == 0 ? OwnGrowth : OpponentGrowth);
            return seating.Seat(isPlayer ? account : null, guest, fighters, team, slot);
        }

        // The division comes first: a length of 1200 gives bonus times beginning at 300 for team 0
        // and 600 for team 1.
        Side SideOf(int team, string name) =>
            new()
            {
                Team = team,
                Name = name,
                Emblem = team + 1,
                BonusBegins = kind.Length / 4 * (team + 1),
                Members = [.. Enumerable.Range(0, Places).Select(slot => Seat(team, slot))],
            };

        return new()
        {
            Kind = kind.Code,
            Dice = dice,
            Sides = [SideOf(0, "体験入団チーム"), SideOf(1, "稽古場選抜")],
        };
    }
}
