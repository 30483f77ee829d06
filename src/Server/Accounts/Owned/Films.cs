using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>One copy of a film.</summary>
internal sealed class OwnedFilm
{
    public int Number { get; init; }
    public int FilmId { get; init; }
    public int Level { get; set; } = 1;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; }
    public int LimitBreaks { get; set; }
    public bool IsLocked { get; set; }
    public DateTime Date { get; init; }
}

/// <summary>An account's films, any number of each.</summary>
internal sealed class Films(Account account) : ISubject
{
    public const int Limit = 300;

    public List<OwnedFilm> All { get; } = [];

    /// <summary>By a number from a request: one that is not the account's is refused.</summary>
    public OwnedFilm this[int number] => All.Find(film => film.Number == number) ?? throw Refused.NotOwned("フィルム");

    public void Begin()
    {
        var rows = account.World.All<Film>();
        if (account.Beginning == Beginning.Ready)
            for (int i = 9; i >= 0; i--)
                Add(rows[i * rows.Count / 12].Id);
        if (account.Beginning == Beginning.Veteran)
            BeginAsVeteran([.. rows.OrderByDescending(row => row.Rarity)]);
    }

    /// <summary>For beginnings and <see cref="Trade"/>; calls grant.</summary>
    public OwnedFilm Add(int filmId)
    {
        All.Add(
            new OwnedFilm
            {
                Number = account.Realm.NextNumber<OwnedFilm>(),
                FilmId = filmId,
                Date = account.Clock.Now,
            }
        );
        return All[^1];
    }

    // The first of each film is grown, the rarest furthest; the copies are there to be used up.
    private void BeginAsVeteran(Film[] rows)
    {
        for (int i = 0; i < 150; i++)
        {
            var row = rows[i % rows.Length];
            var film = Add(row.Id);
            double growth = Math.Clamp(1.1 - (double)i / rows.Length, 0, 1);
            film.LimitBreaks = (int)(4 * growth);
            film.Level = Math.Max(1, (int)(LevelCaps.Film(row.Rarity, film.LimitBreaks) * growth));
            film.IsLocked = growth == 1 || i % 13 == 0;
        }
    }
}
