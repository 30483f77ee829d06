/*
 * Keeps seven teams, ids 1 to 7, as arrays of owned numbers rather than references, so a reader
 * looks up the doll, film or clothes by number. The teams exist unfilled from construction on, and
 * Begin fills them in place, mostly through Fill. Begin reads the account's dolls, films and
 * clothes, so those must have begun before it.
 */
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The numbers of owned things in a team's slots. The doll in slot i has the films in slots 2i and 2i + 1.</summary>
internal sealed record Team(int Id, int[] Dolls, int[] Films, int[] Clothes)
{
    /// <summary>
    /// Equals the default of a new int array, so fresh or cleared slots are blank without further
    /// work.
    /// </summary>
    public const int Blank = 0;

    /// <summary>The slot of a quest team that a borrowed doll fills.</summary>
    public const int Helper = -1;

    public static Team Empty(int id)
    {
        // The support team gets 6 doll slots and 12 film slots, the others 5 and 10. A quest
        // team's last doll slot goes to the helper, which leaves four for owned dolls.
        var dolls = new int[id == Teams.Support ? 6 : 5];
        if (id <= Teams.LastQuest)
            dolls[^1] = Helper;
        return new Team(id, dolls, new int[2 * dolls.Length], new int[11]);
    }
}

/// <summary>An account's five quest teams, its guild team and its support team.</summary>
internal sealed class Teams(Account account) : ISubject
{
    public const int LastQuest = 5;
    public const int Guild = 6;
    public const int Support = 7;

    public List<Team> All { get; } = [.. Enumerable.Range(1, Support).Select(Team.Empty)];

    /// <summary>By an id from a request: an unknown one is refused.</summary>
    public Team this[int id] => All.Find(team => team.Id == id) ?? throw new Refused("その編成はありません。");

    public void Begin()
    {
        var dolls = account.Get<Dolls>().All;
        foreach (var team in All)
        {
            switch (account.Beginning, team.Id)
            {
                // Clearing removes the helper's mark as well, so this team has five blank slots.
                case (Beginning.Veteran, LastQuest):
                    Array.Clear(team.Dolls);
                    break;
                case (Beginning.New, _) or (Beginning.Ready, > 1 and <= LastQuest):
                    team.Dolls[0] = dolls[0].Number;
                    break;
                case (_, Support):
                    Fill(team, [dolls[0], .. Enumerable.Range(1, 5).Select(role => FirstOf(dolls.Skip(1), role))]);
                    break;
                case (_, Guild):
                    Fill(team, [.. dolls.Take(5)]);
                    break;
                case (Beginning.Resident, _):
                    // The list is doubled so that it wraps round: of 5 dolls, team 4 gets those at
                    // 3, 4, 0 and 1.
                    Fill(team, [.. dolls.Concat(dolls).Skip(team.Id - 1).Take(4)]);
                    break;
                default:
                    Fill(team, [.. dolls.Skip(4 * (team.Id - 1)).Take(4)]);
                    break;
            }
        }
    }

    private OwnedDoll? FirstOf(IEnumerable<OwnedDoll> dolls, int role) =>
        dolls.FirstOrDefault(doll => (int)account.World.Get<Doll>(doll.DollId).Role == role);

    private void Fill(Team team, OwnedDoll?[] dolls)
    {
        // The queue starts anew with each call, so teams share films. Once it is empty, TryDequeue
        // writes 0, which is Blank.
        var films = new Queue<int>(account.Get<Films>().All.Select(film => film.Number));
        foreach (var (slot, doll) in dolls.Index())
        {
            if (doll == null)
                continue;
            team.Dolls[slot] = doll.Number;
            films.TryDequeue(out team.Films[2 * slot]);
            if (doll.Stage == 2)
                films.TryDequeue(out team.Films[2 * slot + 1]);
        }
        if (team.Id == Support)
            return;
        var best = account.Get<Wardrobe>().Clothes.OrderByDescending(piece => piece.Quality);
        // With fewer pieces than this, the remaining slots stay blank.
        int worn = account.Beginning == Beginning.Ready ? 3 : team.Clothes.Length;
        foreach (var (slot, piece) in best.Take(worn).Index())
            team.Clothes[slot] = piece.Number;
    }
}
