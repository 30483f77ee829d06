/*
 * Lists films, grows them, breaks their limits, sells them and switches their protection. Grow and
 * Sell both pass their chosen films to GiveUp, which checks the choice and takes the films out of
 * the account, and then they turn them into experience or money. BreakLimit spends memories
 * instead of films. These calls and the listing all answer through Write, which sends the whole
 * list of films with the current money and memories.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The growth, the sale and the protection of films.</summary>
internal sealed class FilmCalls : ICalls
{
    /// <summary>
    /// BreakLimit takes its price from this item and Write counts the stock with it, so what is
    /// shown and what is spent stay the same thing.
    /// </summary>
    private static readonly Item sMemory = new(GenericItemType.Ico_Main, 1003);

    public void Register(Api api)
    {
        api.On(Calls.GetFilmInfoData, List).Entered(Guide.EnhanceFilm);
        api.On(Calls.GrowFilm, Grow).Once();
        api.On(Calls.GrowFilmByItem, BreakLimit).Once();
        api.On(Calls.SellFilm, Sell).Once();
        api.On(
            Calls.ToggleProtection,
            (account, asked) => account.Get<Films>()[asked.TargetFilmId].IsLocked = asked.IsLocked == 1
        );
    }

    /// <summary>
    /// An id of 0 means that no film has been picked, and the list is then written without the
    /// experience that each film would give.
    /// </summary>
    private static FilmInfoDataGenerator List(Account account, UpLink_RequestMenuFilmInfo asked) =>
        Write(account, target: asked.UserFilmId == 0 ? null : account.Get<Films>()[asked.UserFilmId]);

    private static FilmInfoDataGenerator Grow(Account account, UpLink_EnhanceFilmData asked)
    {
        var world = account.World;
        var target = account.Get<Films>()[asked.TargetUserFilmId];
        // Both limits have to be reached for a refusal. A film at its level cap can still gain
        // limit breaks, and one with all its limit breaks can still gain levels.
        if (target.LimitBreaks >= LevelCaps.MostLimitBreaks && target.Level >= Levels.Cap(world, target))
            throw new Refused("上限を超えての強化はできません。");
        var materials = GiveUp(account, [.. asked.UserFilmIdMaterialListList], GrowthRules.MostFilmMaterials);
        if (materials.Contains(target))
            throw new Refused("強化するフィルムは素材にできません。");

        // The price is set by the films used up, each adding the cost of its own row, and not by
        // the film that grows.
        account.Pay(Item.Money(materials.Sum(film => world.Get<Film>(film.FilmId).Cost)));
        int copies = materials.Count(film => film.FilmId == target.FilmId);
        // Each copy of the same film adds one limit break, and copies beyond the maximum add none,
        // though they still give experience below. The limit breaks are raised first, so that
        // AddExp already meets the film with its new count.
        target.LimitBreaks = Math.Min(target.LimitBreaks + copies, LevelCaps.MostLimitBreaks);
        Levels.AddExp(world, target, materials.Sum(film => (long)ExpOf(world, film, target)));
        account.Announce(Happened.FilmGrown, target.FilmId);
        return Write(account);
    }

    private static FilmInfoDataGenerator BreakLimit(Account account, UpLink_EnhanceFilmLimitBreak asked)
    {
        var target = account.Get<Films>()[asked.TargetFilmId];
        int unit = GrowthRules.NeedMemoryCount(account.World.Get<Film>(target.FilmId).Rarity);
        // The memories have to make whole steps. With a unit of 5, a count of 10 gives 2 steps and
        // no rest, while 12 leaves a rest of 2 and is refused. The steps may not exceed the limit
        // breaks still open.
        var (steps, rest) = Math.DivRem(asked.MemoryMaterialCount, unit);
        if (rest != 0 || steps > LevelCaps.MostLimitBreaks - target.LimitBreaks)
            throw Refused.BadCount();

        account.Pay(sMemory.Times(asked.MemoryMaterialCount));
        target.LimitBreaks += steps;
        account.Announce(Happened.FilmGrown, target.FilmId);
        return Write(account);
    }

    private static FilmInfoDataGenerator Sell(Account account, UpLink_SellFilmData asked)
    {
        var sold = GiveUp(account, [.. asked.UserDollIdListList], GrowthRules.MostFilmsInASale);
        account.Grant(Item.Money(sold.Sum(film => Values.Price(account.World, film))));
        foreach (var film in sold)
            account.Announce(Happened.FilmSold, film.FilmId);
        return Write(account);
    }

    /// <summary>Takes spare films out of the account.</summary>
    private static List<OwnedFilm> GiveUp(Account account, List<int> numbers, int most)
    {
        // The choice has to hold between one film and the given maximum. A number named twice is
        // refused, as its film would otherwise be counted twice for money or experience.
        if (numbers.Count == 0 || numbers.Count > most || numbers.Distinct().Count() < numbers.Count)
            throw new Refused("フィルムの選択が正しくありません。");
        var owned = account.Get<Films>();
        var carried = Carried(account);
        var films = numbers.ConvertAll(number => owned[number]);
        // The whole choice is checked before the first film is removed, so one protected or
        // carried film refuses all of them and leaves the list as it was.
        if (films.Exists(film => film.IsLocked || carried.Contains(film.Number)))
            throw new Refused("保護中か装備中のフィルムが含まれています。");
        owned.All.RemoveAll(films.Contains);
        return films;
    }

    /// <summary>
    /// These are numbers of owned films and not FilmIds, so only the very copy that a team carries
    /// is held back, and its duplicates stay free.
    /// </summary>
    private static HashSet<int> Carried(Account account) => [.. account.Get<Teams>().All.SelectMany(team => team.Films)];

    private static int ExpOf(World world, OwnedFilm material, OwnedFilm target)
    {
        int exp = Values.MaterialExp(world, material);
        // A material with the same role as the target gives the favoured amount, which is why its
        // worth can only be told once a target is known.
        return world.Get<Film>(material.FilmId).Role == world.Get<Film>(target.FilmId).Role ? Values.Favoured(exp) : exp;
    }

    private static FilmInfoDataGenerator Write(Account account, OwnedFilm? target = null)
    {
        var world = account.World;
        var carried = Carried(account);
        return new()
        {
            MenuFilm = new()
            {
                EnhanceFilm = [.. account.Get<Films>().All.Select(Entry)],
                FilmLevelInfoList = Levels.NeededByFilms(world),
                UserFilmId = target?.Number ?? 0,
            },
            EnhanceCommon = new()
            {
                Rarity = "",
                DollName = "",
                DollResultSerif = "",
                LevelInfoList = [],
            },
            TotalGold = account.Count(Item.Money(1)),
            TotalMemory = account.Count(sMemory),
        };

        EnhanceFilmInfoGenerator Entry(OwnedFilm film)
        {
            var entry = FilmRecords.Enhance(world, film, carried.Contains(film.Number));
            // Without a target there is nothing to compare roles with, so the field keeps its
            // default.
            if (target != null)
                entry.MaterialEnhanceExp = ExpOf(world, film, target);
            return entry;
        }
    }
}
