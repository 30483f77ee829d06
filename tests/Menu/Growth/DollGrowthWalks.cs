/*
 * Walks a player through the growth of dolls: levels from materials, limit breaks with stars, and
 * awakenings. Most tests start from AtTheList, pick a doll by a condition, grow her on the screen
 * and then compare with what the server kept. The object returned by PicksDoll serves as her state
 * before the growth. Bad lines, double clicks, late answers and restarts are mixed in, to show
 * that materials are spent once and that the growth lasts into the team and the battle.
 */
using Menu;
using Vantrel.Battle;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Menu;

/// <summary>A doll's levels, limit breaks and awakenings, from the list to the battle.</summary>
public class DollGrowthWalks
{
    private const string Confirm = "mc02ConfigWin/mc00Btn00_Ok00";
    private const string Plus = "mc02Btn00_Plus";
    private const string Minus = "mc02Btn00_Minus";
    private const string Level = "mc01Status/Txt_Status02";
    /// <summary>
    /// The level that the chosen materials would give, beside the present one in Level.
    /// </summary>
    private const string PredictedLevel = "mc01Status/Txt_Status12";
    private const string LevelTab = "mcTab00";
    private const string LimitTab = "mcTab01";
    private const string AwakeTab = "mcTab02";

    /// <summary>
    /// setUp runs before the list opens, so the list already shows the changed account.
    /// </summary>
    private static Player AtTheList(string beginning = "veteran", Action<ServerAccount>? setUp = null)
    {
        var player = Player.Start(beginning);
        if (setUp != null)
            player.Server.With(setUp);
        player.ToDollGrowth();
        return player;
    }

    [Fact]
    public void MaterialsOfTwoColoursGiveThePredictedLevel()
    {
        using var player = AtTheList();
        player.Picture("list");
        // The order and the filter chosen here are looked for again after the restart at the end
        // of this test.
        player.Tap("mcSwitchingBtn");
        player.Tap("mcSwitchingBtn");
        player.Tap("mcRefineBtn");
        player.SeesNo("mcRefinePnl13");
        player.Tap("mcRefinePnl00");
        player.Tap("mcBtnAdvance");
        player.SeesNo("mcBtnAdvance");
        // The filter must hold for the whole list, not just for the rows in view.
        Assert.All(player.Listed<EnhanceCommonInfo>(), doll => Assert.Equal(1, doll.Attribute));
        player.HoldCell<EnhanceCommonInfo>(_ => true);
        player.Sees("ピノ詳細");
        player.Escape();
        player.SeesNo("ピノ詳細");
        // The gap to her limit must leave room for a few single taps, yet be small enough for a
        // held button to close it.
        var doll = player.PicksDoll(doll => doll.DollLimitLevel - doll.DollLevel is > 5 and < 20);
        // With no material chosen there is nothing to confirm.
        player.CannotTap(Confirm);
        player.Picture("untouched");

        player.Tap("mcAttriBtn00");
        player.Sees("mc02Item00/txtExp", "EXP +150");
        player.Tap(Plus);
        player.Tap("mcAttriBtn01");
        player.Tap(Plus);
        // The second colour is added and taken back, so at the end one red drop is spent and the
        // blue ones are still 200.
        player.Tap(Minus);
        player.Sees("mc02Icon00_Img_01");
        player.SeesNo("mc02Icon00_Img_02");
        Assert.True(player.Finds<ButtonWidget>(Confirm).IsButtonEnabled);
        player.Tap("mc02Item02/TouchArea");
        player.Tap(Plus);
        player.Tap(Plus);
        player.Picture("counting");
        // Holding runs the count up until the limit stops it, after which Plus must be dead.
        player.Hold(Plus, seconds: 10);
        player.Sees(PredictedLevel, $"{doll.DollLimitLevel}");
        player.CannotTap(Plus);
        // One crystal less brings the prediction below the limit, so the comparison after the
        // growth tests a computed level and not the cap.
        player.Tap(Minus);
        int level = int.Parse(player.Reads(PredictedLevel));
        // The text reads chosen/owned, and the part before the slash is what will be spent. With
        // 30 of 200 chosen, the screen must later show 0/170.
        int crystals = int.Parse(player.Reads("mc02Item02/Txt_Count00").Split('/')[0]);
        Assert.True(level < doll.DollLimitLevel);

        player.ConfirmsOnABadLine(Confirm);
        player.WatchesTheStaging("level-up");
        player.ClosesTheResult();
        player.Sees(Level, $"{level}");
        player.Sees("mc02Item02/Txt_Count00", $"0/{200 - crystals}");

        // However often he has changed tabs, the back key leads to the list and from there out.
        player.Tap(AwakeTab);
        player.Tap(LimitTab);
        player.Escape();
        player.Sees("ピノ一覧(強化)");
        player.Escape();
        player.Reaches("MenuDoll");

        // After a restart the order and filter must come from what was saved, and the level and
        // drops from the server.
        player.KillAndRestart();
        player.ToDollGrowth();
        player.Sees("txtSwitcingBtn", "Lv");
        player.Sees("mcRefineBtn2");
        Assert.Equal((level, 199, 200), (player.Kept(doll).Level, player.Has("redDrop"), player.Has("blueDrop")));
    }

    [Fact]
    public void LimitsAreBrokenWithHerOwnStarAndWithOthers()
    {
        using var player = AtTheList();
        // Two breaks are done and two are left: one for her own star, one for the stars of others.
        // The pattern on Rarity wants two characters, the first of them a 3.
        var doll = player.PicksDoll(doll =>
            doll is { LimitBreakCount: 2, Rarity: ['3', _] } && player.Has($"star:{doll.DollId}") > 0
        );
        int own = player.Has($"star:{doll.DollId}");
        player.Tap(LimitTab);
        player.Sees("mc03Pnl04/Txt_Pnl00", "30個で\n限界突破！");
        player.Picture("stars");
        player.Tap("mc03Pnl00");
        player.ConfirmsOnABadLine("はい");
        player.WatchesTheStaging("limit-break");
        // doll still holds the limit from before the break, so the new one is ten above it.
        player.Sees($"レベル最大値がLv{doll.DollLimitLevel + 10}に上がりました！");
        player.ClosesTheResult();
        player.Sees("mc03Pnl00/Txt_Count00", $"所持中：{own - 1}");

        player.Tap("mc03Pnl02");
        player.Sees("後5個で限界突破+1");
        player.CannotTap("mc10Popup/mc00Btn00_Ok00");
        // Only items that currently have a widget can be tapped. The last of these is the row cut
        // off at the lower edge, which must still react.
        var inTheLastRow = player.Finds<FrontScrollWidget>().ScrollArea.ItemList.Last(item => item.ReferenceItemWidget != null);
        player.Tap(inTheLastRow.ReferenceItemWidget!.LocalToGlobal(new(86, 40)));
        player.Picture("cut-off");
        // Up and down again, so this star adds nothing to the five that are needed.
        player.Tap("mc10Btn00_Plus");
        player.Tap("mc10Btn00_Minus");
        var stars = player.Listed<EnhanceLimitDollStoneData>();
        // The five stars are to be two of the first kind and three of the last. The last kind
        // needs at least 4, so that the held button stops because five are reached and not because
        // the stars run out.
        var first = stars.First(star => star.Count >= 2);
        var last = stars.Last(star => star.Count >= 4);
        player.Pick<EnhanceLimitDollStoneData>(star => star == first);
        player.Tap("mc10Btn00_Plus");
        player.Tap("mc10Btn00_Plus");
        player.Picture("counting");
        player.Pick<EnhanceLimitDollStoneData>(star => star == last);
        // Going to the last star must have scrolled the first row out of sight, or its widget must
        // have been taken away.
        Assert.False(player.Finds<FrontScrollWidget>().ScrollArea.ItemList.First().ReferenceItemWidget is { IsVisible: true });
        player.Hold("mc10Btn00_Plus", seconds: 4);
        player.Sees("限界突破可能！");
        // A second tap on the chosen row closes its counter, but the three stars counted there
        // stay chosen and are spent below.
        player.Tap(player.Cell((EnhanceLimitDollStoneData star) => star == last, out _).Middle() with { X = 480 });
        player.SeesNo("mc10Btn00_Plus");
        player.Picture("enough");
        player.Tap("mc10Popup/mc00Btn00_Ok00");
        player.ClosesTheResult();
        Assert.Equal(first.Count - 2, player.Has($"star:{first.DollStoneId}"));
        Assert.Equal(last.Count - 3, player.Has($"star:{last.DollStoneId}"));

        // With four breaks she is at the end, so neither kind of star may be offered to her any
        // more.
        player.Sees("mc03Pnl01/Txt_Pnl00", "\n--");
        player.Tap("mc03Pnl01");
        player.Sees("最大限界突破済みのため");
        player.Tap("閉じる");
        player.Tap("mc03Pnl00");
        player.Sees("限界突破できません。");
        player.Escape();
        player.Tap("もどる");
        // The other way to be refused: breaks are left, but she has no star of her own.
        player.PicksDoll(doll => doll.LimitBreakCount < 4 && player.Has($"star:{doll.DollId}") == 0);
        player.Tap("mc03Pnl00");
        player.Sees("スターがありません。");
        Assert.Equal(4, player.Kept(doll).LimitBreaks);
    }

    [Fact]
    public void AwakeningsOpenTacticsAndTheSecondFilm()
    {
        using var player = AtTheList(setUp: account =>
        {
            // Doll 1001 begins at nothing and 1002 stands one step before the end, so one walk
            // covers the first page and the last awakening. Films are cleared from the teams
            // before their strength is measured.
            account.Doll(1001).AwakeCount = 0;
            account.Doll(1002).AwakeCount = 10;
            foreach (var team in account.Get<Teams>().All)
                Array.Clear(team.Films);
        });
        // The strength before any awakening, to be exceeded by the total in the team menu at the
        // end.
        int total = player.Server.With(account => Lineup.Strength(account, 1));
        var first = player.PicksDoll(doll => doll.DollId == 1001);
        player.Tap(AwakeTab);
        player.Tap("mcBtnAwake00");
        player.Sees("①3回能力解放");
        player.Picture("notice");
        player.Escape();
        // The slots are opened out of order on purpose, as none of them may depend on the one
        // before it.
        foreach (int slot in (int[])[2, 0, 1])
        {
            player.Tap($"Star0{slot}");
            if (slot == 2)
                player.Picture("ability");
            player.ConfirmsOnABadLine("解放する");
        }
        player.Picture("ready");
        // A slot already opened must not ask for materials again.
        player.Tap("Star00");
        player.SeesNo("必要な素材");
        player.ConfirmsOnABadLine("mcBtnAwake00");
        player.WatchesTheStaging("awakening");
        player.ClosesTheResult();
        player.Sees("タクティクススキルが");
        player.Tap("mcEnterBtn");
        player.Sees("新たな覚醒が出現しました");
        player.Tap("mcEnterBtn");
        player.Picture("second-page");
        // The second page has now appeared, but its first slot can't be opened yet, so the button
        // for it must be missing.
        player.Tap("mc04AwakeFrame01/Star00");
        player.Sees("極意覚醒");
        player.SeesNo("解放する");
        player.Picture("lacking");
        player.Tap("閉じる");
        // Three slots and the awakening that closes the page make four.
        Assert.Equal((4, 187), (player.Kept(first).AwakeCount, player.Has("redThread")));

        player.Tap("もどる");
        player.PicksDoll(doll => doll.DollId == 1002);
        player.Tap("mcBtnAwake01");
        player.ClosesTheResult();
        player.Sees("フィルムの装備枠が＋１");
        player.Escape();
        player.Sees("覚醒MAX");
        player.Picture("complete");

        player.KillAndRestart();
        player.Tap("ミッション");
        player.Tap("実績");
        player.Sees("mcReceiptBtn/txtBtn", "受取", beside: "めざめる才能 Ⅰ");
        player.Escape();
        player.ThroughThePartyMenu("mcAstroNotesBtn", "MenuEdit");
        player.Tap("mcBtnTactics");
        var storage = ServiceLocator.Require<EditStorage>();
        // Found by her own UserDollId, as the client rebuilt its storage after the restart.
        var grown = storage.userDollIdDictionary[first.UserDollId];
        player.Sees(grown.TacticsTitle);
        player.Escape();
        player.ThroughThePartyMenu("mcQuestNotesBtn", "MenuEdit");
        Assert.True(int.Parse(player.Reads("txtTotal")) > total);
        player.Sees("mcPinoPanel02/mcFilmPosition02");
        Assert.True(player.Finds<FilmIconWidget>("mcPinoPanel02/mcFilmPosition02").IsOpen);
    }

    [Fact]
    public void TheVeteranAsHeBeginsCanTakeBothFinalAwakenings()
    {
        using var player = AtTheList();
        // Nothing is set up here, so the veteran's own stock and intimacy must suffice; the
        // conditions pick dolls who are close enough to him.
        var untouched = player.PicksDoll(doll => doll is { AwakeCount: 0, IntimacyLevel: >= 2 });
        player.Tap(AwakeTab);
        for (int slot = 0; slot < GrowthRules.SlotsOfFirstPage; slot++)
        {
            player.Tap($"Star0{slot}");
            player.Tap("解放する");
        }
        player.Tap("mcBtnAwake00");
        player.ClosesTheResult();
        player.Escape(); // the second message comes also after the back key
        player.Sees("新たな覚醒が出現しました");
        player.Escape();
        player.Tap("もどる");
        var nearlyDone = player.PicksDoll(doll => doll is { AwakeCount: 10, IntimacyLevel: 3 });
        player.Tap("mcBtnAwake01");
        player.ClosesTheResult();
        // The first doll went through the slots of the first page and its final awakening, the
        // second from 10 to 11.
        Assert.Equal((4, 11), (player.Kept(untouched).AwakeCount, player.Kept(nearlyDone).AwakeCount));
    }

    [Fact]
    public void DoubleTapsLateAnswersAndKillsSpendNothingTwice()
    {
        using var player = AtTheList(setUp: account => account.Doll(1002).Level = 60);
        // The list and another doll are fetched while the list is on the screen, for the click
        // that later comes past it.
        var list = player.Finds<ListWidget<EnhanceCommonInfo>>();
        var other = player.Listed<EnhanceCommonInfo>()[0];
        var doll = player.PicksDoll(doll => doll.DollId == 1002);
        // Two clicks in one frame must spend one drop, so the stock goes from 200 to 199 and then
        // to 198.
        foreach (int left in (int[])[199, 198])
        {
            player.Tap(Plus);
            player.ClicksTwiceInAFrame(Confirm);
            player.Sees("mc02Item00/Txt_Count00", $"0/{left}");
        }
        // Two drops gave 400, which is 200 each; the third one below must bring her to 600.
        Assert.Equal((60, 400), (player.Kept(doll).Level, player.Kept(doll).Exp));

        // The awakening data of 1002 is held back while he leaves and opens another doll. Idling
        // for 4 outlasts the delay of 3, so the late answer arrives and must not replace the other
        // doll's values.
        player.DelayAnswer(3, "getDollAwake");
        player.Tap(AwakeTab);
        player.Press(Key.Escape, atOnce: true);
        list.Rows.OnClicked!(other); // past the busy sign
        player.Idles(4);
        player.Sees("mc01Status/Txt_Status09", $"{other.Hp}");

        player.Tap("もどる");
        player.PicksDoll(doll => doll.DollId == 1002);
        player.Tap(LevelTab);
        player.Tap(Plus);
        player.LoseAnswer();
        player.Tap(Confirm);
        player.Sees("リトライ");
        // The server is stopped after it has taken the drop but before he retries, so the result
        // must come from what it had stored.
        player.KillServer();
        player.StartServer();
        player.KillAndRestart();
        // The request whose answer was lost counts once: 600 and 197, not 400 and 198 or 800 and
        // 196.
        Assert.Equal((600, 197), (player.Kept(doll).Exp, player.Has("rainbowDrop")));
    }

    // He fails by himself at a line that is missing.
    [Fact]
    public void EveryDollHasALineForEachKindOfGrowth()
    {
        using var player = Player.Start();
        foreach (var doll in player.Server.Realm.World.All<Vantrel.Server.Worlds.Doll>())
        {
            foreach (var line in Enum.GetValues<GrowthVoice>())
                ServiceLocator.Require<SoundManager>().PlayVoice(doll.Id, (int)line, VoiceType.Common);
            // A short run of frames lets this doll's lines start before they are silenced for the
            // next one.
            player.Idles(0.2f);
            ServiceLocator.Require<SoundManager>().StopAllVoice();
        }
    }

    [Fact]
    public void ANewcomerReadsEachGuideOnceAndTakesAGrownDollIntoBattle()
    {
        using var player = Player.Start("ready");
        (string Door, string Scene)[] doors = [("mcFilmEnhanceBtn", "MenuFilm"), ("mcPinoEnhanceBtn", "MenuNewEnhance")];
        // The first visit must show the guide. After the restart the same door must lead straight
        // to the scene.
        foreach (var (door, scene) in doors)
        {
            player.Tap("mcPartyBtn");
            player.Tap(door);
            player.Picture("guide");
            player.ReadsTheGuide();
            player.Reaches(scene);
            player.Sees("もどる");
            player.KillAndRestart();
            player.ThroughThePartyMenu(door, scene);
            // The film scene is left so that the next door can be reached; the other scene stays
            // open, since the rest of the test goes on there.
            if (scene == "MenuFilm")
                player.Tap("もどる");
        }
        // Her HP in the lineup before she grows, taken from the server.
        int fought = player.Server.With(account => Lineup.Of(account, 1)[0].Status.Hp);
        var doll = player.PicksDoll(doll => doll.DollId == 1001);
        player.Tap("mc02Item01/TouchArea");
        player.Tap(Plus);
        player.Tap(Confirm);
        player.ClosesTheResult();
        player.Tap(AwakeTab);
        player.Tap("Star00");
        player.Tap("解放する");
        player.Tap(LevelTab);
        player.Tap("mc00BtnHelp");
        player.ReadsTheGuide();
        player.Tap("mc00BtnDetail");
        player.Sees("ピノ詳細");
        // One crystal gave two levels and one slot one awakening; both must be kept even though he
        // moved between tabs, guide and details.
        Assert.Equal((doll.DollLevel + 2, 1), (player.Kept(doll).Level, player.Kept(doll).AwakeCount));
        player.Escape();

        // What the screen shows now less what she had when picked.
        int gained = int.Parse(player.Reads("mc01Status/Txt_Status09")) - doll.Hp;
        player.ToTheNextBattle();
        player.Tap("mcQuestPnlBase");
        Assert.True(gained > 0);
        // Only the gain is carried over, so the check holds even if the lineup's HP differs from
        // that on the growth screen. The first fighter must be doll 1001.
        Assert.Equal(fought + gained, player.SetsOut()[0].GetComponent<DamageableComponent>().MaxHp);
    }
}
