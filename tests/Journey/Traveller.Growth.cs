/*
 * Turns what the traveller has earned into a stronger team. GrowsStronger sets the order: rewards
 * bring in tickets, gems and materials, draws spend them on dolls, the team is put together from
 * the best, and only then are its dolls and one film grown. The methods hand results on through
 * the game and the account, not through return values, so each reads its state afresh. Clears
 * calls this round when a quest asks for more strength or has been lost, and
 * FinishesTheBeginnersMissions calls it to meet the missions.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Journey;

// Rewards, draws, teams and growth: the round that he makes when he is too weak.
internal sealed partial class Traveller
{
    /// <summary>
    /// The two team constants name the button that opens a team, and PutsTogether also uses them as
    /// the title of its first picture.
    /// </summary>
    private const string QuestTeam = "mcQuestNotesBtn";
    private const string GuildTeam = "mcAstroNotesBtn";
    /// <summary>
    /// Gems needed for another round of ten draws. With 249 gems and no ticket, Draws returns
    /// without opening the gacha.
    /// </summary>
    private const int TenDraws = 250;
    private const int MaterialsOfAColour = 3;

    private bool IsBeginner => Knows(account => account.Get<Missions>().IsBeginner);

    /// <summary>
    /// ToList completes the enumeration inside Knows, so the lineup is not walked later, outside
    /// the access to the account.
    /// </summary>
    private List<Fighter> Team => Knows(account => Lineup.Of(account, 1).ToList());

    /// <summary>They ask for every kind of growth, of which a lucky player has needed little.</summary>
    public void FinishesTheBeginnersMissions()
    {
        if (!IsBeginner)
            return;
        // Growth comes first because it fulfils missions; the second visit to the rewards then
        // collects them, which the check below relies on.
        GrowsStronger();
        GoesHome();
        TakesHisRewards();
        // The message is built before the check is made, so Listed needs an entry even when he is
        // no longer a beginner.
        Assert.False(IsBeginner, $"He cannot finish {Knows(account => account.Get<Missions>().Listed[0].Title)}.");
    }

    private void GrowsStronger()
    {
        int before = Strength;
        GoesHome();
        TakesHisRewards();
        Draws();
        PutsTogether(QuestTeam, dolls: 4);
        GrowsHisDolls();
        GrowsAFilm();
        Notes($"grows from {before} to {Strength}");
    }

    private void TakesHisRewards()
    {
        // The badge is read on the home screen, hence the return there at the end of each pass.
        // The window is opened again for as long as the badge shows a number.
        while (HomeSteps.Badge("mcMission") > 0)
        {
            player.Tap("mcMission/mcMissionBtn");
            ReadsOnTo("mcMissionWin/mcBtnClose");
            SeesForTheFirstTime("missions");
            TakesAll();
            // The tab that was open at first has been emptied by the call above. Tabs that cannot
            // be touched are passed over.
            foreach (string tab in new[] { "mcScoutTab00", "mcScoutTab01", "mcScoutTab02", "mcScoutTab03" })
            {
                if (!CanTouch(new Sight(), tab))
                    continue;
                player.Tap(tab);
                TakesAll();
            }
            player.Tap("mcMissionWin/mcBtnClose");
            ArrivesAtHome();
        }
        if (HomeSteps.Badge("mcSpecialMission") > 0)
        {
            player.Tap("mcSpecialMission/mcMissionBtn");
            TakesAll();
            player.Tap("mcMissionWin/mcBtnClose");
        }
        if (HomeSteps.Badge("mcPresentBox") > 0)
        {
            player.Tap("mcPresent");
            SeesForTheFirstTime("presents");
            player.Tap("mcBtnAll");
            player.Tap(HomeSteps.Enter);
            player.Tap("mcLetterBoxWin/mcBtnClose");
        }
        ArrivesAtHome();
    }

    /// <summary>A reward that is taken may list the next of its chain.</summary>
    private void TakesAll()
    {
        // Waits for an item to be listed; without this, a list still loading would look like one
        // with nothing to take.
        player.Sees("txtItemName");
        while (CanTouch(new Sight(), "mcBtnAll"))
        {
            player.Tap("mcBtnAll");
            player.Tap("mcPopupAccept2/mcRedBtn");
            // The popup must be gone before the loop looks again, or the button would be judged
            // while still covered.
            player.SeesNo("mcPopupAccept2");
        }
    }

    /// <summary>Tickets first, then gems ten draws at a time.</summary>
    private void Draws()
    {
        string[] tickets = ["goldTicket", "ticket"];
        // Either means is enough to go on: 100 gems and one ticket open the gacha, though only the
        // ticket is then spent.
        if (player.Owns("gems") < TenDraws && tickets.All(ticket => player.Owns(ticket) == 0))
            return;
        player.EntersTheGacha();
        // Takes the first rare set that is not featured, and throws if there is none.
        player.PagesTo(World.All<GachaSet>().First(set => set is { Kind: EGachaType.Rare, IsFeatured: false }).Id);
        SeesForTheFirstTime("gacha");
        foreach (string ticket in tickets)
        {
            while (player.Owns(ticket) > 0)
            {
                player.Tap("mcTicketBtn");
                player.Tap("mcPnlDammy", beside: World.Get<Goods>(ticket).Name);
                player.Tap(GachaSteps.Ok);
                WatchesTheDraw();
            }
        }
        while (player.Owns("gems") >= TenDraws)
        {
            player.Draws();
            WatchesTheDraw();
        }
    }

    private void WatchesTheDraw()
    {
        player.SkipsTheShow();
        SeesForTheFirstTime("drawn");
        player.ClosesTheResults();
    }

    /// <summary>His best dolls, with the films and clothes that the game recommends.</summary>
    private void PutsTogether(string team, int dolls)
    {
        OpensInThePartyMenu(team, "mcBtnWhite00");
        var storage = ServiceLocator.Require<EditStorage>();
        // Ranks by the plain sum of health, attack and defence. Fewer dolls than asked for simply
        // give a shorter list.
        var best = storage.dollList.OrderByDescending(doll => doll.DollHp + doll.DollAtk + doll.DollDef).Take(dolls).ToList();
        foreach (var doll in best)
        {
            // Read again for each doll, because the pick before it has changed the team.
            var chosen = storage.temporarySaveData.DollList.ToList();
            if (chosen.Contains(doll.UserDollId))
                continue;
            // Finds the first place held by neither the helper nor one of the best. With the
            // helper, doll 7 and doll 3 in the team and 3 and 5 as the best, doll 5 gets index 1,
            // whose panel is mcPinoPanel02.
            int place = chosen.FindIndex(other => other != EditConst.HELPER_ID && !best.Exists(one => one.UserDollId == other));
            player.Tap($"mcPinoPanel0{place + 1}");
            Picks<EditDollListData>(listed => listed.UserDollId == doll.UserDollId);
        }
        player.Tap("mcBtnWhite00");
        player.Tap("mcRecommendBtn");
        player.Escape();
        player.Tap("mcBtnWhite01");
        player.Tap("mcRecommendBtn");
        player.Tap("mcPositionBtn00");
        player.Sees("装備しました");
        player.Escape();
        // Each window must have gone before the next Escape, which would otherwise be spent on the
        // one still closing.
        player.SeesNo("おすすめ装備");
        player.Escape();
        player.SeesNo("アバター装備");
        SeesForTheFirstTime(team);
        if (!CanTouch(new Sight(), "mcBtnGreen00"))
            return;
        player.Tap("mcBtnGreen00");
        player.Tap(HomeSteps.Enter);
    }

    private void OpensInThePartyMenu(string door, string within)
    {
        TapsInTheFooter("mcPartyBtn");
        player.Reaches("MenuDoll");
        player.Tap(door);
        ReadsOnTo(within);
    }

    /// <summary>Each gets what there is of her colour, and the one of the lowest level the rainbow.</summary>
    private void GrowsHisDolls()
    {
        OpensInThePartyMenu("mcPinoEnhanceBtn", "mcRefineBtn");
        // The order is settled before any doll grows, so index 0 stays with the one that had the
        // lowest level at the start.
        foreach (var (index, doll) in Team.Select(fighter => fighter.Doll).OrderBy(doll => doll.Level).ToList().Index())
        {
            Picks<EnhanceCommonInfo>(listed => listed.UserDollId == doll.Number);
            BreaksHerLimit(doll);
            Awakens();
            // Breaking a limit and awakening leave other tabs open, so the level tab has to be
            // chosen again.
            player.Tap("mcTab00");
            if (index == 0)
                CountsOutAll("mc02AttriTabRainbow");
            // The buttons count from 0 and Force from 1: a Force of 3 gives mcAttriBtn02.
            CountsOutAll($"mcAttriBtn0{(int)World.Get<Doll>(doll.DollId).Force - 1}");
            if (CanTouch(new Sight(), "mc02ConfigWin/mc00Btn00_Ok00"))
            {
                SeesForTheFirstTime("level up");
                player.Tap("mc02ConfigWin/mc00Btn00_Ok00");
                ClosesWhatHasGrown();
            }
            player.Tap("もどる");
        }
    }

    private void CountsOutAll(string colour)
    {
        player.Tap(colour);
        // Visits mc02Item00 to mc02Item02 and taps plus until the button can no longer be touched,
        // so the game itself sets the limit for each slot.
        for (int slot = 0; slot < MaterialsOfAColour; slot++)
        {
            player.Tap($"mc02Item0{slot}/TouchArea");
            while (CanTouch(new Sight(), "mc02Btn00_Plus"))
                player.Tap("mc02Btn00_Plus");
        }
    }

    private void BreaksHerLimit(OwnedDoll doll)
    {
        // Stars are counted by the kind of doll, DollId, not by the owned copy. Without one, or at
        // the highest limit, no tab is touched.
        if (doll.LimitBreaks == LevelCaps.MostLimitBreaks || player.Owns($"star:{doll.DollId}") == 0)
            return;
        player.Tap("mcTab01");
        player.Tap("mc03Pnl00");
        player.Tap("はい");
        ClosesWhatHasGrown();
    }

    private void Awakens()
    {
        player.Tap("mcTab02");
        for (int slot = 0; slot < GrowthRules.SlotsOfFirstPage; slot++)
        {
            player.Tap($"Star0{slot}");
            player.Idles(1, isNoted: false);
            SeesForTheFirstTime("awakening");
            if (CanTouch(new Sight(), "解放する"))
                player.Tap("解放する");
            // Closes whatever the unlocking has brought up, so that the next star can be reached.
            ReadsOnTo("もどる");
        }
    }

    private void ClosesWhatHasGrown()
    {
        // Gives the result time to appear. If none has come by then, the method leaves the screen
        // as it is.
        player.Idles(1, isNoted: false);
        if (new Sight().Popups.OfType<GrowthResult>().Any())
            player.ClosesTheResult();
    }

    /// <summary>The plainest spare films go into the carried one of the lowest level.</summary>
    private void GrowsAFilm()
    {
        OpensInThePartyMenu("mcFilmEnhanceBtn", "mcRefineBtn");
        var films = player.Listed<EnhanceFilmInfo>();
        // Takes the first matches in the order of the list, up to the limit; they are not sorted
        // by rarity.
        var spare = films.Where(film => film is { IsEquipment: 0, Rarity: <= 2 }).Take(GrowthRules.MostFilmMaterials).ToList();
        // Money equal to the cost is enough. Leaving here keeps the menu open, and the next trip
        // home backs out of it.
        if (spare.Count == 0 || spare.Sum(film => film.EnhanceCost) > player.Owns("money"))
            return;
        // At least one film must be carried. Among equal levels the first listed is chosen.
        var target = films.Where(film => film.IsEquipment == 1).MinBy(film => film.Level)!;
        Picks<EnhanceFilmInfo>(film => film.UserFilmId == target.UserFilmId);
        player.Tap("mc01Enhance00_Film");
        foreach (var material in spare)
            Picks<EnhanceFilmInfo>(film => film.UserFilmId == material.UserFilmId);
        player.Tap("mc00Btn00_Ok01");
        SeesForTheFirstTime("film growth");
        player.Tap("mc00BtnEnhance");
        player.Tap("はい");
        ClosesWhatHasGrown();
    }
}
