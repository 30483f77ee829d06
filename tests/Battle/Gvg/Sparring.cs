using Vantrel.Server;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>Battles that the computer plays alone, outside the realm.</summary>
internal static class Sparring
{
    /// <summary>A club of residents against itself: no two are more equal.</summary>
    public static GuildBattle League(Realm realm, int club) =>
        realm.Enter(() =>
        {
            var entry = Entry.Of(realm, realm.All<Club>()[club % realm.All<Club>().Count]);
            return new Seating(realm, realm.World.Get<BattleKind>(BattleKind.League)).Make(entry, entry);
        });

    /// <param name="step">The seconds after which the referee catches up each time, and the battle is looked at.</param>
    public static List<News> Play(World world, GuildBattle battle, double step = 10_000, Action? look = null)
    {
        var referee = new Referee(world, battle);
        referee.Start(DateTime.UnixEpoch);
        for (var now = DateTime.UnixEpoch; !battle.IsOver; look?.Invoke())
        {
            now = now.AddSeconds(step);
            referee.CatchUp(now);
        }
        return referee.TakeNews();
    }
}
