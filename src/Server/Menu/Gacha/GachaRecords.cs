/*
 * Turns gacha sets, draws and granted items into the records that the game receives. Top describes
 * the whole page: balances, open sets and past draws. Result describes one draw and embeds a new
 * Top, so it has to be called after the draw has been paid and granted. Both build their dolls and
 * films from unowned records and then fill in what is known of each result.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes what the gacha offers and what it has given.</summary>
internal static class GachaRecords
{
    public static GachaViewInfoDataGenerator Top(Account account)
    {
        var world = account.World;
        var purse = account.Get<Purse>();
        var open = world.All<GachaSet>().Where(set => set.Open.Includes(account.Clock.Now, account.FirstDay));
        // Newest first, and Receive caps dolls and films together at 100, so the two lists below
        // share that limit: 70 dolls leave at most 30 films. Within one draw the highest index
        // comes first.
        var history = account.Get<Draws>().History;
        return new()
        {
            GachaResultFlag = account.Get<Tidings>().HasUnconfirmedDraw ? 1 : 0,
            IsCanDoGacha = account.Get<Presents>().HasRoom(GachaRules.MostResults) ? 1 : 0,
            FreeChargeItemNum = purse.FreeGems,
            PayChargeItemNum = purse.PaidGems,
            GachaSetList = [.. open.Select(set => Set(account, set))],
            GachaHistoryList = [.. history.Where(drawn => IsDoll(drawn.Item)).Select(drawn => PastDoll(world, drawn))],
            GachaHistoryFilmList = [.. history.Where(drawn => !IsDoll(drawn.Item)).Select(drawn => PastFilm(world, drawn))],
        };
    }

    /// <summary>
    /// Serves the page's buttons and also the retry offer in a result, so both show the same price
    /// and promise.
    /// </summary>
    public static GachaDataGenerator Offer(GachaSet set, Draw draw) =>
        new()
        {
            GachaId = draw.Id,
            UseValue = draw.Cost.Count,
            IsCompensation = PromisesGrade3(set, draw) ? 1 : 0,
        };

    /// <param name="granted">What became of each lot.</param>
    public static GachaResultDataGenerator Result(
        Account account,
        List<Lot> lots,
        List<Granted> granted,
        GachaDataGenerator again
    )
    {
        // Numbered before the split, so that each record keeps its place in the whole draw. If the
        // fourth of ten results is a film, it has index 3 and the dolls have 0 to 2 and 4 to 9. A
        // draw without films gives an empty list.
        var areDolls = granted.Index().ToLookup(result => IsDoll(result.Item.Item));
        return new()
        {
            ExpectedEffectCode = Omen.For(lots, account.Random),
            GachaViewInfo = Top(account),
            GachaRetry = again,
            GachaResult = [.. areDolls[true].Select(result => NewDoll(account, result.Index, result.Item))],
            FilmResult = [.. areDolls[false].Select(result => NewFilm(account, result.Index, result.Item))],
            IsLimitFilm = granted.Any(result => result.Outcome == Outcome.Boxed) ? 1 : 0,
        };
    }

    /// <summary>
    /// Whatever is not a doll is treated as a film throughout, so each item lands in exactly one of
    /// the paired lists.
    /// </summary>
    private static bool IsDoll(Item item) => item.Kind == GenericItemType.Cha_Icon_c;

    /// <summary>
    /// Judges the one result that can carry a promise: the pick on a step set's last step,
    /// otherwise the last result, with its own odds if it has any. Usual doll weights of [80, 17,
    /// 3] promise nothing, but a Last of [0, 97, 3] with all film weights at 0 does.
    /// </summary>
    private static bool PromisesGrade3(GachaSet set, Draw draw) =>
        set.HasPick(draw) ? set.Picks.All(doll => doll.Grade >= 3) : (draw.Last ?? draw.Odds).GivesOnlyDollsFromGrade3;

    private static GachaSetDataGenerator Set(Account account, GachaSet set)
    {
        var world = account.World;
        var (start, end) = set.Open.Run(account.Clock.Now, account.FirstDay);
        // 0 marks a set without steps, and the fields below branch on it; real steps start at 1.
        int step = set.Kind == EGachaType.Step ? account.Get<Draws>().StepOf(set) : 0;
        // Tickets of which the account holds none are not listed.
        var tickets = set.Tickets.Where(ticket => account.Count(ticket.Cost) > 0);
        // A step set leaves Gacha1 empty and puts its current step in Gacha10: at step 3 of 5 that
        // is Draws[2], with StepCurrent 3 and StepMax 5. Other sets put their first two draws
        // there, which the table's minimum length of 2 provides. Featured things and picks are
        // shown at the highest level, whereas results use level 1.
        return new()
        {
            GachaBannerId = set.Id,
            TypeCode = (int)set.Kind,
            Name = set.Name,
            Gacha1 = step > 0 ? new() : Offer(set, set.Draws[0]),
            Gacha10 = Offer(set, step > 0 ? set.Draws[step - 1] : set.Draws[1]),
            PickUpDollList = [.. set.Featured.Where(IsDoll).Select(item => Doll(world, item.Id, LevelCaps.HighestLevel))],
            PickUpFilmList =
            [
                .. set.Featured.Where(item => !IsDoll(item)).Select(item => Film(world, item.Id, LevelCaps.HighestLevel)),
            ],
            GachaPoint = account.Count(Item.CosmoPoints(1)),
            GachaTicketList = [.. tickets.Select(ticket => Ticket(account, ticket, end))],
            StepCurrent = step,
            StepMax = step > 0 ? set.Draws.Length : 0,
            StepSelectDollList = [.. set.Picks.Select(doll => Doll(world, doll.Id, LevelCaps.HighestLevel))],
            StartDate = start,
            EndDate = end,
        };
    }

    /// <summary>
    /// Num is how many the account holds, not what a draw costs. The limit is the end of the set's
    /// current run, so a ticket accepted by two sets can show two different dates.
    /// </summary>
    private static GachaTicketDataGenerator Ticket(Account account, Draw ticket, DateTime end) =>
        new()
        {
            TicketId = ticket.Id,
            Num = account.Count(ticket.Cost),
            LimitDay = end,
            Name = account.World.Describe(ticket.Cost).Name,
            Description = account.World.Describe(ticket.Cost).Text,
            ImageId = ticket.Cost.Id,
            Type = (int)ticket.Cost.Kind,
        };

    private static GachaDollDataGenerator Doll(World world, int id, int level = 1) =>
        DollRecords.Gacha(world, DollRecords.Unowned(world, id, level));

    private static GachaFilmDataGenerator Film(World world, int id, int level = 1) =>
        FilmRecords.Gacha(world, FilmRecords.Unowned(world, id, level));

    /// <summary>
    /// Index and date come from the history entry, so an old result shows its place in its own draw
    /// and the time it was made.
    /// </summary>
    private static GachaDollDataGenerator PastDoll(World world, Drawn drawn)
    {
        var doll = Doll(world, drawn.Item.Id);
        doll.ResultIndex = drawn.Index;
        doll.GachaName = drawn.From;
        doll.GetDate = drawn.Date;
        return doll;
    }

    private static GachaFilmDataGenerator PastFilm(World world, Drawn drawn)
    {
        var film = Film(world, drawn.Item.Id);
        film.ResultIndex = drawn.Index;
        film.GachaName = drawn.From;
        film.GetDate = drawn.Date;
        return film;
    }

    /// <summary>
    /// Starts from an unowned level 1 doll and adds the number under which the account holds it.
    /// IsNew and IsOverlapping are always opposites: every outcome but New counts as overlapping.
    /// </summary>
    private static GachaDollDataGenerator NewDoll(Account account, int index, Granted granted)
    {
        var doll = Doll(account.World, granted.Item.Id);
        doll.ResultIndex = index;
        doll.UserDollId = granted.Number;
        doll.GetDate = account.Clock.Now;
        bool isNew = granted.Outcome == Outcome.New;
        doll.IsNew = isNew ? 1 : 0;
        doll.IsOverlapping = isNew ? 0 : 1;
        return doll;
    }

    /// <summary>
    /// Uses the enhancement record, unlike the film history, which uses the gacha one. The film has
    /// only just been drawn, so it is written as being in no team.
    /// </summary>
    private static EnhanceFilmInfoGenerator NewFilm(Account account, int index, Granted granted)
    {
        var film = FilmRecords.Enhance(account.World, FilmRecords.Unowned(account.World, granted.Item.Id), isInTeam: false);
        film.ResultIndex = index;
        film.UserFilmId = granted.Number;
        film.OptainDate = account.Clock.Now;
        film.IsNew = granted.Outcome == Outcome.New ? 1 : 0;
        return film;
    }
}
