using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A doll or a film that can be drawn, with its chance from 0 to 1.</summary>
internal readonly record struct Lot(Item Item, int Grade, double Chance)
{
    public bool IsDoll => Item.Kind == GenericItemType.Cha_Icon_c;
}

/// <summary>All that one result of a set can be. Draws and the rates page both go by it.</summary>
internal sealed class Lottery
{
    private const int LowestDollGrade = 2;

    public Lottery(World world, GachaSet set, Odds odds)
    {
        double total = odds.Dolls.Sum() + odds.Films.Sum();
        var dolls = world.All<Doll>().GroupBy(doll => doll.Grade, doll => Item.Doll(doll.Id));
        var films = world.All<Film>().GroupBy(film => film.Rarity, film => Item.Film(film.Id));
        var lots = dolls
            .SelectMany(grade => Share(grade, odds.Dolls[grade.Key - LowestDollGrade] / total))
            .Concat(films.SelectMany(grade => Share(grade, odds.Films[grade.Key - 1] / total)));
        Lots = [.. lots.Where(lot => lot.Chance > 0)];

        IEnumerable<Lot> Share(IGrouping<int, Item> grade, double chance)
        {
            int weights = grade.Sum(WeightOf);
            return grade.Select(item => new Lot(item, grade.Key, chance * WeightOf(item) / weights));
        }

        int WeightOf(Item item) => set.Featured.Contains(item) ? set.Raise : 1;
    }

    public IReadOnlyList<Lot> Lots { get; }

    /// <summary>The results of a draw in their order. A picked doll comes last.</summary>
    public static List<Lot> Draw(World world, GachaSet set, Draw draw, Random random, Doll? pick = null)
    {
        var usual = new Lottery(world, set, draw.Odds);
        var last = draw.Last == null ? usual : new Lottery(world, set, draw.Last);
        var lots = Enumerable.Range(1, draw.Count - 1).Select(_ => usual.Draw(random)).ToList();
        lots.Add(pick == null ? last.Draw(random) : new Lot(Item.Doll(pick.Id), pick.Grade, 1));
        return lots;
    }

    /// <summary>One result; with a condition, one of those that meet it.</summary>
    public Lot Draw(Random random, Func<Lot, bool>? isAllowed = null)
    {
        var lots = isAllowed == null ? Lots : [.. Lots.Where(isAllowed)];
        double left = random.NextDouble() * lots.Sum(lot => lot.Chance);
        foreach (var lot in lots)
        {
            left -= lot.Chance;
            if (left < 0)
                return lot;
        }
        return lots[^1];
    }
}
