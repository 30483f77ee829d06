/*
 * Walks the screens for enhancing and selling films as a user would, and compares what they show
 * with what the account keeps. To enhance, a walk picks a target, opens the materials, ticks
 * films, leaves with Ok, then enhances and confirms. Ticks made there take effect only through Ok.
 * Tick and Lock do the repeated gestures, and the films that Tick returns serve later to work out
 * costs, prices and what must be gone. Figures on the screens are text, so numbers are formatted
 * before they are compared.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Menu;

/// <summary>Films are fed, broken with memory and sold.</summary>
public class FilmGrowthWalks
{
    private const string Materials = "mc01Enhance00_Film";
    private const string Enhance = "mc00BtnEnhance";
    private const string Count = "TxtTCount01";
    private const string Ok = "mc00Btn00_Ok01";
    private const string Level = "mc01Status_Film00/Txt_Status03";
    private const string PredictedLevel = "mc01Status_Film00/Txt_Status14";
    private const string Cap = "mc01Status_Film00/Txt_Status04";
    private const string Cost = Materials + "/Txt_Money01";

    /// <summary>
    /// Both flags are numbers, with 0 for no. Level and limit breaks play no part, so a grown film
    /// can be spare too.
    /// </summary>
    private static bool IsSpare(EnhanceFilmInfo film) => film is { IsLocked: 0, IsEquipment: 0 };

    private static bool IsFresh(EnhanceFilmInfo film) => IsSpare(film) && film is { Level: 1, FilmLimitCount: 0 };

    private static Player AtTheList()
    {
        var player = Player.Start("veteran");
        player.ThroughThePartyMenu("mcFilmEnhanceBtn", "MenuFilm");
        return player;
    }

    /// <summary>
    /// Returns fewer films than asked for if the list holds fewer. A film is returned even when the
    /// screen did not accept the tap, so callers check the count shown.
    /// </summary>
    private static List<EnhanceFilmInfo> Tick(Player player, int count, Func<EnhanceFilmInfo, bool> isWanted)
    {
        List<EnhanceFilmInfo> films = [.. player.Listed<EnhanceFilmInfo>().Where(isWanted).Take(count)];
        foreach (var film in films)
            player.Pick<EnhanceFilmInfo>(film.Equals);
        return films;
    }

    private static void Lock(Player player, EnhanceFilmInfo film)
    {
        // The film is found by its number, and the detail window must be gone at the end so that
        // the next tap lands on the list.
        player.HoldCell<EnhanceFilmInfo>(other => other.UserFilmId == film.UserFilmId);
        player.Tap("mc01Btnlock");
        player.Tap("mc00Btn_Cancel00");
        player.SeesNo("フィルム詳細");
    }

    [Fact]
    public void TenFilmsWithACopyGiveLevelsAndALimitBreakAtOnce()
    {
        using var player = AtTheList();
        player.Picture("list");
        var target = player.Pick<EnhanceFilmInfo>(IsFresh);
        player.CannotTap(Enhance);
        player.Picture("untouched");
        player.Tap(Materials);
        player.Sees(Count, "0/10");
        Assert.DoesNotContain(player.Listed<EnhanceFilmInfo>(), film => film.UserFilmId == target.UserFilmId);
        // Neither a locked nor an equipped film is taken as material, so the count is still 0/10
        // after both taps.
        player.Pick<EnhanceFilmInfo>(film => film.IsLocked == 1);
        player.Pick<EnhanceFilmInfo>(film => film is { IsLocked: 0, IsEquipment: 1 });
        player.Sees(Count, "0/10");
        var used = Tick(player, 1, film => IsFresh(film) && film.FilmId == target.FilmId);
        player.Picture("materials");
        // With the copy ticked, nine places remain. Ten films are tapped and the tenth must bounce
        // off, so the slice keeps the nine that count: 1 + 9 = 10.
        used.AddRange(Tick(player, 10, film => IsFresh(film) && film.FilmId != target.FilmId)[..9]);
        player.Sees(Count, "10/10");
        player.Tap(Ok);
        // These are exactly the films accepted, so their sum is the price. The purse is read
        // before paying, for the comparison after the result.
        int cost = used.Sum(film => film.EnhanceCost);
        int money = player.Has("money");
        player.Sees(Cost, $"{cost}");
        // One copy of the target's own kind gives one limit break, which raises the cap by 10.
        player.Sees("限界突破+1!");
        player.Sees(Cap, $"{target.FilmMaxLevelBefore + 10}");
        string level = player.Reads(PredictedLevel);
        player.Picture("estimate");

        // A visit to the other tab must not drop the ticked films, or Enhance could not be tapped
        // afterwards.
        player.Tap("Tab01");
        player.Sees(Level, "1");
        player.Tap("Tab00");
        player.Tap(Enhance);
        player.Sees("レアリティ3以上のフィルムが");
        player.ConfirmsOnABadLine("はい");
        player.WatchesTheStaging("both");
        player.ClosesTheResult();
        player.Sees(Level, level);
        // Even when confirmed on a bad line, the enhancement is charged once.
        player.Sees("mc00Header_Money/TxtMoney", $"{money - cost}");
        Assert.All(used, film => Assert.Null(player.Kept(film)));

        player.Escape();
        // A target of rarity 3 fed with rarity 2 cannot meet a copy of itself, so this round gives
        // levels without a break and asks the plain question.
        var second = player.Pick<EnhanceFilmInfo>(film => IsFresh(film) && film.Rarity == 3);
        player.Tap(Materials);
        Tick(player, 2, film => IsFresh(film) && film.Rarity == 2);
        player.Tap(Ok);
        level = player.Reads(PredictedLevel);
        player.Tap(Enhance);
        player.Sees("選択した2枚のフィルムを消費して");
        player.Tap("はい");
        player.WatchesTheStaging("levels");
        player.ClosesTheResult();

        // Both results are read after a restart, so they must have been stored and not just shown.
        player.KillAndRestart();
        Assert.Equal(1, player.Kept(target)!.LimitBreaks);
        Assert.Equal((0, level), (player.Kept(second)!.LimitBreaks, $"{player.Kept(second)!.Level}"));
    }

    [Fact]
    public void MemoryBreaksLimitsAndAFullyGrownFilmIsCovered()
    {
        using var player = AtTheList();
        var film = player.Pick<EnhanceFilmInfo>(film => IsFresh(film) && film.Rarity == 4);
        player.Tap("Tab01");
        player.Sees("限界突破1段階につき15個のメモリが必要です");
        player.CannotTap("mc01BtnMemory01");
        // Each tap adds the 15 for one break. Two taps use up the 30 held, the other button takes
        // 15 back, and one break stays chosen: hence the 15 in the question and the 15 left over
        // afterwards.
        player.Tap("mc01BtnMemory00");
        player.Tap("mc01BtnMemory00");
        player.Sees("30/30");
        player.CannotTap("mc01BtnMemory00");
        player.Tap("mc01BtnMemory01");
        player.Sees(Cap, "70");
        player.Picture("memory");
        player.Tap(Enhance);
        player.Sees("使用するメモリ：15個");
        player.Picture("question");
        player.ConfirmsOnABadLine("はい");
        player.WatchesTheStaging("limit-break");
        // Memory raises the cap but gives no experience, so no level is gained.
        player.Sees("Txt_StatusUp00", "+0");
        player.ClosesTheResult();
        player.Sees("mc00Header_Memory/TxtMoney", "15");
        player.Sees("Txt_Status12", "Lv:2");

        player.Tap("mc00BtnDetail");
        player.Sees("mc00Exp");
        player.Tap("mc01BtnZoom");
        player.Tap("タップして閉じる");
        player.Tap("mc01Btnlock");
        player.Picture("detail");
        player.Escape();
        player.Tap("もどる");
        player.Pick<EnhanceFilmInfo>(film => film.Level == 99);
        player.Sees("強化MAX");
        player.CannotTap(Materials);
        player.Picture("complete");
        Assert.Equal((1, true), (player.Kept(film)!.LimitBreaks, player.Kept(film)!.IsLocked));
    }

    [Fact]
    public void OnlyWhatWasConfirmedAndIsStillSpareIsConsumed()
    {
        using var player = AtTheList();
        player.Pick<EnhanceFilmInfo>(IsFresh);
        player.Tap(Materials);
        var films = Tick(player, 2, film => IsFresh(film) && film.Rarity == 1);
        player.Tap(Ok);
        player.Tap(Materials);
        var left = Tick(player, 1, film => IsFresh(film) && film.Rarity == 2)[0];
        // Three films are ticked, two of them confirmed. Locking a confirmed one unticks it, 3 - 1
        // = 2, and tapping it again must not bring it back.
        Lock(player, films[0]);
        player.Sees(Count, "2/10");
        player.Tap("mcSwitchingBtn");
        player.Pick<EnhanceFilmInfo>(film => film.UserFilmId == films[0].UserFilmId);
        player.Sees(Count, "2/10");
        // Leaving without Ok discards the new tick but not the effect of the lock, so films[1]
        // alone is charged and consumed.
        player.Escape();
        player.Sees(Cost, $"{films[1].EnhanceCost}");
        player.Tap(Enhance);
        player.Tap("はい");
        player.ClosesTheResult();
        Assert.Equal([true, false, true], films.Append(left).Select(film => player.Kept(film) != null));

        player.Server.With(account => account.Holds("money*1"));
        player.Tap("もどる");
        player.Pick<EnhanceFilmInfo>(IsFresh);
        player.Tap(Materials);
        Tick(player, 1, IsFresh);
        player.Tap(Ok);
        player.Tap(Enhance);
        player.Sees("ジェニーが不足しています。");
        player.Tap("はい");
        // The one growth call belongs to the first enhancement. With a single coin the second
        // attempt must stop before it reaches the server.
        Assert.Single(player.Calls, call => call.EndsWith("menuFilm/growth"));
    }

    [Fact]
    public void SpareFilmsAreSoldOnce()
    {
        using var player = Player.Start("veteran");
        player.ThroughThePartyMenu("mcFilmSellBtn", "MenuSellFilm");
        player.CannotTap("Btn_Ok00");
        player.Pick<EnhanceFilmInfo>(film => film.IsLocked == 1);
        player.Pick<EnhanceFilmInfo>(film => film is { IsLocked: 0, IsEquipment: 1 });
        var locked = Tick(player, 1, IsFresh)[0];
        player.Sees(Count, "1/100");
        player.Picture("sale");
        // A ticked film that gets locked drops out of the sale, and another tap does not restore
        // it: the count goes from 1 to 0.
        Lock(player, locked);
        player.Tap("mcSwitchingBtn");
        player.Pick<EnhanceFilmInfo>(locked.Equals);
        player.Sees(Count, "0/100");

        var films = Tick(player, 2, film => IsSpare(film) && film.Rarity == 1);
        player.Tap("Btn_Ok00");
        player.Sees("2枚の選択したフィルムを");
        // Cancelling the question keeps the two ticks, so the price below covers three films.
        player.Escape();
        films.AddRange(Tick(player, 1, film => IsSpare(film) && film.Rarity == 3));
        int price = films.Sum(film => film.SellPrice);
        int money = player.Has("money");
        player.Tap("Btn_Ok00");
        player.Sees("レアリティ3以上のフィルムが");
        player.Sees("Txt_Win02", $"{price}");
        player.Picture("question");

        // The lock is set on the server while the question is already open. The screen cannot know
        // of it, so the refusal has to come from the server.
        SetLock(true);
        player.Tap("売却する");
        player.ReadsTheRefusal("保護中か装備中");
        player.SeesNo("フィルムを売却しました。");
        SetLock(false);
        // The first answer is lost and the button is hit twice. The retry must still report the
        // sale, and the money may rise by the price only once.
        player.LoseAnswer("sellFilm");
        player.ClicksTwiceInAFrame("Btn_Double00/Btn_Ok00");
        player.Tap("リトライ");
        player.Sees("フィルムを売却しました。");
        player.Sees("Txt_Win02", $"{money + price}");
        player.Picture("sold");
        player.Escape();
        player.Sees(Count, "0/100");
        player.SeesNo("フィルムを売却しました。");
        Assert.Equal(147, player.Listed<EnhanceFilmInfo>().Count);
        player.Escape();
        player.Reaches("MenuDoll");
        Assert.Equal(money + price, player.Has("money"));

        void SetLock(bool isLocked) =>
            player.Server.With(account => account.Get<Films>()[films[0].UserFilmId].IsLocked = isLocked);
    }
}
