/*
 * Plays the team screens as a user does, by taps, holds and the back key, and compares the screen,
 * the draft and what the server stored. At starts a Player and walks through the party menu to one
 * of three doors; Save sends the draft, and AssertSaved compares it with the account. The steps of
 * a test build on each other, since sort key, filter, open popup and shown team carry over. Panels
 * count from 01 and slots from 0: mcPinoPanel03 is DollList[2], and the doll in slot n has films
 * 2n and 2n + 1.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Menu;

/// <summary>The three team screens with their lists, from the footer to what the server keeps.</summary>
public class TeamWalks
{
    private const string Question = "編集内容が確定していません";
    private const string Decide = "mcBtnGreen00";
    private const string SortKey = "txtSwitcingBtn";

    /// <summary>
    /// Looked up at each use, so that after KillAndRestart the tests read the storage of the new
    /// run and not an old one.
    /// </summary>
    private static EditStorage Storage => ServiceLocator.Require<EditStorage>();
    private static SaveDeckDataModel Deck => Storage.temporarySaveData;

    /// <summary>
    /// setUp changes the account on the server before the team screen is opened. The caller owns
    /// the player and has to dispose of it.
    /// </summary>
    private static Player At(string door, string beginning = "veteran", Action<ServerAccount>? setUp = null)
    {
        var player = Player.Start(beginning);
        if (setUp != null)
            player.Server.With(setUp);
        Enter(player, door);
        return player;
    }

    /// <summary>
    /// Needs the footer within reach. Also used after a restart, which does not return to the team
    /// screen by itself outside the tutorial.
    /// </summary>
    private static void Enter(Player player, string door)
    {
        player.Tap("mcPartyBtn");
        player.Reaches("MenuDoll");
        player.Picture("menu");
        player.Tap(door);
        player.Reaches("MenuEdit");
    }

    /// <summary>
    /// Takes the team's id, whereas All counts from 0: team 6 is All[5].
    /// </summary>
    private static Team Saved(Player player, int id) => player.Server.With(account => account.Get<Teams>()[id]);

    private static int Total(Player player) => int.Parse(player.Reads("txtTotal"));

    /// <summary>
    /// Waits for the message before closing it, so the server has answered when this returns. The
    /// screen stays on the same team, with nothing left to confirm.
    /// </summary>
    private static void Save(Player player)
    {
        player.Tap(Decide);
        player.Sees("編成を変更しました");
        player.Tap("mcEnterBtn");
    }

    /// <summary>
    /// The given team must be the one on show, since the draft is compared with it slot by slot.
    /// The total on the screen is then compared with the strength the server works out, except for
    /// the support team.
    /// </summary>
    private static void AssertSaved(Player player, int teamId)
    {
        var team = Saved(player, teamId);
        Assert.Equal(
            [.. Deck.DollList, .. Deck.FilmList, .. Deck.AvatarList],
            (int[])[.. team.Dolls, .. team.Films, .. team.Clothes]
        );
        if (teamId != Teams.Support)
            Assert.Equal(player.Server.With(account => Lineup.Strength(account, teamId)), Total(player));
    }

    /// <summary>
    /// Follows one draft from the first look to a save and a restart, then throws a further change
    /// away.
    /// </summary>
    [Fact]
    public void DollsAreSortedFilteredAndMoved()
    {
        using var player = At("mcQuestNotesBtn");
        player.Sees("txtPageing", "1/5");
        player.SeesNo("mcArrowL");
        AssertSaved(player, 1);
        player.Picture("team");
        player.Tap("mcHelpBtn");
        player.Sees("mcPopupEtcWebView00");
        player.Picture("help");
        player.Escape();
        player.Hold("mcPinoPanel01");
        player.Sees("ピノ詳細");
        player.Escape();
        // Letting go after a hold must not count as a tap, which would open the list behind the
        // details.
        player.SeesNo("ピノ一覧(編成)");

        player.Tap("mcPinoPanel03");
        player.SeesNo("mcPinoPnlSupport");
        player.Picture("dolls");
        // Nine keys follow each other and the tenth look finds the first again. The tap after that
        // look moves on once more, so the key left behind is 属性, which is expected again after the
        // restart.
        foreach (
            string key in (string[])["レアリティ", "属性", "Lv", "ATK", "DEF", "HP", "限界突破", "覚醒", "入手日", "レアリティ"]
        )
        {
            player.Sees(SortKey, key);
            player.Tap("mcSwitchingBtn");
        }
        player.Tap("mcRefineBtn");
        player.Tap("mcRefinePnl03");
        // Leaving the filter by the back key drops the choice just made, so the list stays
        // complete.
        player.Escape();
        Assert.Equal(Storage.dollList.Count, player.Listed<EditDollListData>().Count);
        player.Tap("mcRefineBtn");
        player.Tap("mcRefinePnl00");
        player.Picture("filter");
        player.Tap("mcBtnAdvance");
        player.Sees("mcRefineBtn2");
        Assert.All(player.Listed<EditDollListData>(), doll => Assert.Equal(1, doll.Attribute));
        player.Picture("filtered");

        int first = Deck.DollList[0];
        int total = Total(player);
        player.Pick<EditDollListData>(doll => doll.UserDollId == first);
        player.SeesNo("ピノ一覧(編成)");
        // Picking a doll that is already in the team moves it and leaves its old slot empty. The
        // films do not come along: both slots lose their pairs, indexes 0 and 1 and indexes 4 and
        // 5, which is why the total falls.
        Assert.Equal((0, first), (Deck.DollList[0], Deck.DollList[2]));
        Assert.Equal([0, 0, 0, 0], [.. Deck.FilmList[..2], .. Deck.FilmList[4..6]]);
        Assert.True(Total(player) < total);
        player.Tap("mcPinoPanel02");
        player.Tap("はずす");
        player.Picture("emptied");
        // The panel has to be back at its normal size before the next tap.
        player.WaitsUntil(() => player.Finds<DollPanelWidget>("mcPinoPanel02").Scale == Vector2.One);
        player.Tap("mcPinoPanel01");
        player.Pick<EditDollListData>(doll => doll.UserDollId != first);

        // Each way off the team asks first, and いいえ keeps the draft. The back key asks as well,
        // and pressed again it closes only the question.
        foreach (string way in (string[])["mcArrowR", "mcBackBtn", "mcHomeBtn"])
        {
            player.Tap(way);
            player.Sees(Question);
            player.Tap("いいえ");
        }
        player.Escape();
        player.Sees(Question);
        player.Escape();
        player.SeesNo(Question);
        Save(player);
        AssertSaved(player, 1);
        // A copy, to be compared after the restart and again after another change to the draft.
        int[] saved = [.. Deck.DollList];

        player.KillAndRestart();
        Enter(player, "mcQuestNotesBtn");
        player.Tap("mcPinoPanel02");
        Assert.Equal(saved, Deck.DollList);
        // Sort key and filter outlive the restart, along with the saved team.
        player.Sees(SortKey, "属性");
        player.Sees("mcRefineBtn2");
        player.Pick<EditDollListData>(_ => true);
        player.SeesNo("ピノ一覧(編成)");
        player.Escape();
        // Agreeing to leave drops the change: the server still has the team saved before.
        player.Tap("はい");
        player.Reaches("MenuDoll");
        Assert.Equal(saved, Saved(player, 1).Dolls);
    }

    /// <summary>
    /// Goes on to team 5, which is empty, and fills it step by step until it can be saved: it takes
    /// a doll and the helper.
    /// </summary>
    [Fact]
    public void TheEmptyTeamNeedsADollAndTheHelper()
    {
        using var player = At("mcQuestNotesBtn");
        // Opened once on team 1 so that the film rows are filled before an empty team is shown in
        // them.
        player.Tap("mcBtnWhite00");
        player.Escape();
        for (int team = 2; team <= 5; team++)
        {
            player.Tap("mcArrowR");
            player.Sees("txtPageing", $"{team}/5");
            AssertSaved(player, team);
        }
        player.SeesNo("mcArrowR");
        player.CannotTap(Decide);
        player.Picture("empty");
        player.Tap("mcArrowL");
        // An empty team counts as unconfirmed although nothing was touched, so leaving it asks.
        player.Sees(Question);
        player.Escape();

        // The rows still know the dolls and the helper of the teams before.
        player.Tap("mcBtnWhite00");
        player.SeesNo("助っ人");
        // A slot without a doll takes no film.
        player.CannotTap("mcFilmEquipPosition00/mcFilmPosition01");
        player.Escape();

        player.Tap("mcPinoPanel05");
        player.Picture("with-helper");
        player.Pick<EditDollListData>(_ => true);
        // One doll is in, but the helper is still missing.
        player.CannotTap(Decide);
        player.Tap("mcPinoPanel01");
        player.Pick<EditDollListData>(doll => !Deck.DollList.Contains(doll.UserDollId));
        player.Tap("mcBtnWhite00");
        player.Tap("mcRecommendBtn");
        player.Escape();
        Assert.NotEqual(0, Deck.FilmList[0]);
        player.Tap("mcPinoPanel01");
        // The helper takes the slot of the doll just placed, and the film recommended for it goes,
        // as the last check on FilmList[0] shows. His panel then takes no taps.
        player.Tap("mcPinoPnlSupport");
        player.CannotTap("mcPinoPanel01");
        player.Tap("mcArrowL");
        player.Tap("いいえ");
        Save(player);
        AssertSaved(player, 5);
        Assert.Equal((-1, 0), (Deck.DollList[0], Deck.FilmList[0]));

        // No question comes this time, because team 5 has just been saved.
        player.Tap("mcArrowL");
        player.Tap("mcPinoPanel01");
        player.Tap("はずす");
        player.Tap("mcArrowR");
        // The removal on team 4 is given up here. Coming back must show the team as the server has
        // it and not the emptied draft.
        player.Tap("はい");
        player.Tap("mcArrowL");
        player.Sees("txtPageing", "4/5");
        AssertSaved(player, 4);
    }

    /// <summary>
    /// Goes through the film list with its details, lock and confirmation, then the recommendation
    /// and the save.
    /// </summary>
    [Fact]
    public void FilmsAreChosenLockedAndRecommended()
    {
        using var player = At("mcQuestNotesBtn");
        player.Tap("mcBtnWhite00");
        player.Picture("films");
        player.Tap("mcFilmEquipPosition00/mcFilmPosition01");
        player.Sees(SortKey, "レアリティ");
        player.Picture("list");
        // Two taps lead from レアリティ over 属性 to Lv, which is found again after the restart.
        player.Tap("mcSwitchingBtn");
        player.Tap("mcSwitchingBtn");
        player.Tap("mcRefineBtn");
        player.Tap("mcRefinePnl13");
        player.Picture("filter");
        player.Tap("mcBtnAdvance");
        // Waits until the filter has closed before the list is read.
        player.SeesNo("mcBtnAdvance");
        Assert.All(player.Listed<EnhanceFilmInfo>(), film => Assert.Equal(4, film.Rarity));

        // An unlocked film is needed, since the tap on the lock further down has to lock it.
        var held = player.HoldCell<EnhanceFilmInfo>(film => film.IsLocked == 0);
        player.Sees("txtFilmName", held.Title);
        player.SeesNo("mc00Exp");
        player.Tap("mc01Btnlock");
        player.Picture("detail");
        player.Tap("mc01BtnZoom");
        player.Sees("タップして閉じる");
        player.Picture("zoom");
        // The back key closes the enlarged picture first and the details only on the next press.
        player.Escape();
        player.SeesNo("タップして閉じる");
        player.Escape();
        player.Sees("フィルム一覧(編成)");
        // The list's own data must know of the lock, without the team having been saved.
        Assert.True(Storage.FilmIsLock(held.UserFilmId));

        // The confirmation has three texts: one for the film already in this place, one for a film
        // not in the team, and one for a film that another doll would lose.
        player.Pick<EnhanceFilmInfo>(film => film.UserFilmId == Deck.FilmList[0]);
        player.Sees("txtMessAlert2");
        player.Escape();
        player.SeesNo("フィルム確認");
        player.Pick<EnhanceFilmInfo>(film => !Deck.FilmList.Contains(film.UserFilmId));
        player.Sees("txtMess");
        player.Tap("やめる");
        player.SeesNo("フィルム確認");
        var taken = player.Pick<EnhanceFilmInfo>(film => film.UserFilmId == Deck.FilmList[2]);
        player.Sees("txtMessAlert");
        player.Picture("warning");
        player.Tap("装備する");
        player.SeesNo("フィルム一覧(編成)");
        // The film moves from the second doll to the first. The second doll keeps the film at
        // index 3, so its row shows the HP of that one alone.
        Assert.Equal((taken.UserFilmId, 0), (Deck.FilmList[0], Deck.FilmList[2]));
        player.Sees("mcFilmEquipPosition01/txtHP", $"+{Storage.DeckFilms[3]!.Hp}");
        player.Tap("mcFilmEquipPosition00/mcFilmPosition02");
        player.Tap("はずす");
        // With the second film gone the row shows the attack of the remaining one and no sum.
        player.Sees("mcFilmEquipPosition00/txtATK", $"+{taken.Atk}");

        // Worked out from the storage instead of being read from the screen; the total shown after
        // the recommendation has to exceed it.
        int total = Storage.GetCalcTotalStatus(0, 0, 0);
        player.Tap("mcRecommendBtn");
        player.Escape();
        Assert.True(Total(player) > total);
        Save(player);
        AssertSaved(player, 1);

        player.KillAndRestart();
        Enter(player, "mcQuestNotesBtn");
        player.Tap("mcBtnWhite00");
        player.Tap("mcFilmEquipPosition00/mcFilmPosition01");
        player.Sees(SortKey, "Lv");
        player.Sees("mcRefineBtn2");
        Assert.True(Storage.FilmIsLock(held.UserFilmId));
    }

    /// <summary>
    /// Index 0 is the main piece, which gets a bonus, and the others are small ones without it. The
    /// test moves a piece between the two kinds and then lets a recommendation replace them.
    /// </summary>
    [Fact]
    public void ClothesAreChosenAndRecommended()
    {
        using var player = At("mcQuestNotesBtn");
        player.Tap("mcBtnWhite01");
        player.Picture("clothes");
        player.Tap("mcMainAvaterPnl");
        player.Picture("list");
        // This piece is worn in a small slot, so equipping it as the main one must empty index 4.
        var main = player.Pick<EditAvatarListData>(piece => piece.UserAvatarId == Deck.AvatarList[4]);
        player.Sees("mcBonus");
        player.Picture("confirm");
        player.Tap("装備する");
        player.Sees("mcMainAvaterPnl/txtAvaterName", main.AvatarName);
        Assert.Equal((main.UserAvatarId, 0), (Deck.AvatarList[0], Deck.AvatarList[4]));
        player.Picture("moved");

        player.Tap("mcAvaterPnl03");
        var small = player.Pick<EditAvatarListData>(piece => !Deck.AvatarList.Contains(piece.UserAvatarId));
        player.SeesNo("mcBonus");
        // Tapping the main panel inside the confirmation makes it the target and closes the
        // confirmation. Picking the same piece again therefore shows the bonus, which it did not
        // have for the small slot.
        player.Tap("mcPopupAvaterVerify/mcMainAvaterPnl");
        player.SeesNo("装備する");
        player.Pick<EditAvatarListData>(piece => piece.UserAvatarId == small.UserAvatarId);
        player.Sees("mcBonus");
        player.Escape();
        player.Escape();
        player.Tap("mcAvaterPnl03");
        player.Pick<EditAvatarListData>(piece => piece.UserAvatarId == small.UserAvatarId);
        player.Tap("装備する");
        // In a small slot the piece adds exactly its own attack.
        player.Sees("mcAvaterPnl03/txtATKPlus", $"{small.Atk}");

        player.Tap("mcRecommendBtn");
        player.Picture("recommend");
        player.Tap("ガード");
        player.Sees("ガード優先で");
        // One press closes the message and the recommendation popup beneath it.
        player.Escape();
        player.SeesNo("おすすめ装備");
        // ガード is role 2, so the main piece must now have that role.
        Assert.Equal(2, Storage.DeckAvatars[0]!.DollType);
        player.Escape();
        player.SeesNo("アバター装備");
        // What clothes and films add is the calculated defence less the doll's own. Slot 1 is
        // compared with mcPinoPanel02.
        var bonus =
            EditUtil.CalcDollStatus(1, Storage.DeckDolls[1]!, Storage.DeckAvatars, Storage.DeckFilms).Def
            - Storage.DeckDolls[1]!.DollDef;
        player.Sees("mcPinoPanel02/txtDetailDEFPlus", $"+{bonus}");
        Save(player);
        AssertSaved(player, 1);
    }

    /// <summary>
    /// Starts with an emptied guild team, so that the tactics found later come from the doll and
    /// film chosen here, and goes on to the support team.
    /// </summary>
    [Fact]
    public void TheGuildTeamGathersTacticsAndTheSupportTeamKeepsToItsColours()
    {
        using var player = At(
            "mcAstroNotesBtn",
            setUp: account => account.Get<Teams>().All[Teams.Guild - 1] = Team.Empty(Teams.Guild)
        );
        player.Tap("mcBtnTactics");
        player.Sees("同じタクティクスを集めると");
        player.Escape();
        player.Tap("mcPinoPanel01");
        // A guild team may not have the helper, so the list does not offer him.
        player.SeesNo("mcPinoPnlSupport");
        // From an awake count of 4 a doll brings its tactics. With a film of the same TacticsId
        // that makes two, hence Lv 2.
        var awakened = player.Pick<EditDollListData>(doll => doll.DollAwakeCount >= 4);
        player.Tap("mcBtnWhite00");
        player.Tap("mcFilmEquipPosition00/mcFilmPosition01");
        player.Pick<EnhanceFilmInfo>(film => film.TacticsId == awakened.TacticsId);
        player.Tap("装備する");
        player.Tap("mcPopupFilm/mcCloseBtn");
        player.Picture("guild");
        player.Tap("mcBtnTactics");
        player.Sees("txtTacticsLv", "Lv 2");
        player.Picture("tactics");
        player.Escape();
        Save(player);
        AssertSaved(player, Teams.Guild);

        player.Tap("mcBackBtn");
        player.Tap("mcSupportBtn");
        player.Reaches("MenuEdit");
        player.Sees("mcPinoPanel06");
        player.Picture("support");
        // Slots 1 to 5 of the support team take only dolls of the attribute with their own number,
        // so the filter button is gone. Slot 1 is mcPinoPanel02, hence the + 1.
        for (int slot = 1; slot <= 5; slot++)
        {
            player.Tap($"mcPinoPanel{slot + 1:D2}");
            player.SeesNo("mcRefineBtn");
            Assert.Equal([slot], player.Listed<EditDollListData>().Select(doll => doll.Attribute).Distinct());
            player.Pick<EditDollListData>(doll => !Deck.DollList.Contains(doll.UserDollId));
        }
        player.Tap("mcPinoPanel01");
        player.Tap("はずす");
        // The first slot of the support team may not stay empty, even with the five others filled.
        player.CannotTap(Decide);
        player.Tap("mcPinoPanel01");
        // The first slot takes any attribute, so its list holds all the dolls.
        Assert.Equal(Storage.dollList.Count, player.Listed<EditDollListData>().Count);
        player.Pick<EditDollListData>(_ => true);
        player.Tap("mcBtnWhite00");
        player.Tap("mcRecommendBtn");
        player.Picture("six-films");
        player.Escape();
        Save(player);
        AssertSaved(player, Teams.Support);
        player.Escape();
        // Nothing is unsaved, so the back key leaves without a question.
        player.Reaches("MenuDoll");
    }

    /// <summary>
    /// A save first loses its request, then is refused, then is answered late. In each case the
    /// draft has to stay until it is stored, and at the end it is taken into a battle.
    /// </summary>
    [Fact]
    public void ChangesOutliveABrokenLineAndARefusalAndGoIntoTheQuest()
    {
        using var player = At("mcQuestNotesBtn", "ready");
        player.Tap("mcBtnWhite00");
        // This beginning has no second film place yet, unlike the veteran's.
        player.CannotTap("mcFilmEquipPosition00/mcFilmPosition02");
        player.Escape();
        player.Tap("mcPinoPanel02");
        player.Tap("はずす");
        player.LoseRequest("editTeam");
        player.Tap(Decide);
        player.Tap("リトライ");
        player.Tap("mcEnterBtn");
        AssertSaved(player, 1);
        Assert.Equal(0, Deck.DollList[1]);

        player.Tap("mcPinoPanel02");
        var doll = player.Pick<EditDollListData>(doll => !Deck.DollList.Contains(doll.UserDollId));
        var owned = player.Server.With(account => account.Get<Dolls>()[doll.UserDollId]);
        // The doll is taken away on the server while the screen still lists it, so the save is
        // refused. After it is put back, the same draft is saved without being edited again.
        player.Server.With(account => account.Get<Dolls>().All.RemoveAll(other => other.Number == owned.Number));
        player.Tap(Decide);
        player.Sees("ピノ");
        player.Tap("閉じる");
        player.Server.With(account => account.Get<Dolls>().All.Add(owned));
        Save(player);
        Assert.Equal(doll.UserDollId, Saved(player, 1).Dolls[1]);

        player.Tap("mcBtnWhite00");
        player.Tap("mcFilmEquipPosition01/mcFilmPosition01");
        player.Pick<EnhanceFilmInfo>(film => !Deck.FilmList.Contains(film.UserFilmId));
        player.Tap("装備する");
        player.Tap("mcPopupFilm/mcCloseBtn");
        // While the answer is under way the back key must do nothing. The question is looked for
        // at once, without waiting, as the save would soon clear any reason for it.
        player.DelayAnswer(1, "editTeam");
        player.Tap(Decide);
        player.Press(Key.Escape, atOnce: true);
        Assert.Empty(new Sight().Showing(Question));
        player.Sees("編成を変更しました");
        player.Tap("mcEnterBtn");

        int total = Total(player);
        var dolls = Deck.DollList.ToList();
        // The first film of each pair gives the skill. The last pair belongs to the helper's slot
        // and is skipped, which leaves four; each of these slots must have its first film, hence
        // the film given to slot 1 above.
        var skills = Storage.DeckFilms.Chunk(2).SkipLast(1).Select(films => films[0]!.SkillId).ToList();
        player.ToTheNextBattle();
        player.Tap("mcQuestPnlBase");
        player.Sees("mcTeamSelect/txtTotal", $"{total}");
        Assert.Equal(dolls, Deck.DollList);
        var fighters = player.SetsOut()[..skills.Count].Select(fighter => fighter.GetComponent<Vantrel.Battle.SkillComponent>());
        // A fighter's first skill carries the SkillId of its film as IconId, in the order of the
        // slots.
        Assert.Equal(skills, fighters.Select(own => ((Vantrel.Battle.Skill_Active)own.GetSkill(0)!).IconId));
    }

    /// <summary>
    /// The first visit to the support team has to pass a guide popup, and the second reaches the
    /// screen directly, since Enter taps no guide away.
    /// </summary>
    [Fact]
    public void ANewcomerIsShownGuidesOnceAndHasNoGuildTeamYet()
    {
        using var player = Player.Start();
        // With this progress at 0 the door to the guild team has to be closed.
        player.Server.With(account => account.Player.GvgTutorialProgress = 0);
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
        player.Tap("mcPartyBtn");
        player.CannotTap("mcAstroNotesBtn");
        player.Picture("closed");
        player.Tap("mcSupportBtn");
        player.Tap("mcPopupEtcWebView00/mcRedBtn");
        player.Reaches("MenuEdit");
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
        Enter(player, "mcSupportBtn");
    }

    /// <summary>
    /// Plays two stages of the tutorial, dolls and then a film, and repeats the film stage without
    /// any film. Each stage is set up on the server and entered by a restart.
    /// </summary>
    [Fact]
    public void TheTutorialPutsDollsAndThenAFilmIntoTheTeam()
    {
        using var player = Player.Start("ready");
        Resume(
            ETutorialProgress.TU100,
            account => account.Get<Teams>().All[0] = Team.Empty(1) with { Dolls = [Rarest(account), 0, 0, 0, -1] }
        );
        // The player picks a doll for slot 1 only. Slots 2 and 3 are filled by the tutorial
        // itself, so the total rises after layer 9 and no slot is 0 in the saved team.
        Follow(7, "mcPinoPanel02");
        Follow(8, "mcPinoPnlNormal");
        player.Sees("mcTutorial09");
        int total = Total(player);
        Follow(9, "mcTouchEvent");
        player.Sees("mcTutorial10");
        Assert.True(Total(player) > total);
        Follow(10, "mcTouchEvent");
        Follow(11, Decide);
        Finish(ETutorialProgress.TU110, ETutorialProgress.TU110);
        Assert.DoesNotContain(0, Saved(player, 1).Dolls);

        // With the first slot empty the tutorial has to point at the second doll's row, so the
        // film ends up at index 2.
        Resume(ETutorialProgress.TU190, account => account.Get<Teams>()[1].Dolls[0] = 0);
        Follow(24, "mcBtnWhite00");
        Follow(25, "mcFilmEquipPosition01/mcFilmPosition01");
        // Looking at the details and closing them must not bring the tutorial out of step.
        player.Hold("mcFilmPnlNormal");
        player.Tap("mc00Btn_Cancel00");
        Follow(26, "mcFilmPnlNormal");
        Follow(27, "装備する");
        Follow(28, "mcPopupFilm/mcCloseBtn");
        Follow(29, Decide);
        Finish(ETutorialProgress.TU190, ETutorialProgress.TU200);
        Assert.NotEqual(0, Saved(player, 1).Films[2]);

        // Once more from the party menu, for somebody who has no film.
        player.Server.With(account =>
        {
            account.Get<Films>().All.Clear();
            // The teams must let go of the films too, or they would name films the account no
            // longer has.
            account.Get<Teams>().All.ForEach(team => Array.Clear(team.Films));
            account.Player.Progress = (int)ETutorialProgress.TU180;
        });
        player.KillAndRestart();
        player.Reaches("MenuMain");
        CommonUtility.GoTo("MenuDoll");
        Follow(6, "mcQuestNotesBtn");
        // Straight from layer 6 to 29: the steps that choose a film are left out when there is
        // none.
        Follow(29, Decide);
        Finish(ETutorialProgress.TU190, ETutorialProgress.TU200);

        // The grade comes from the world's entry for DollId, while a team needs the account's own
        // Number. The account must have at least one doll.
        static int Rarest(ServerAccount account) =>
            account.Get<Dolls>().All.MaxBy(doll => account.World.Get<Vantrel.Server.Worlds.Doll>(doll.DollId).Grade)!.Number;

        // setUp runs before the restart, so the client loads the changed account. With this
        // progress it must open the team screen by itself.
        void Resume(ETutorialProgress progress, Action<ServerAccount> setUp)
        {
            player.Server.With(setUp);
            player.Server.With(account => account.Player.Progress = (int)progress);
            player.KillAndRestart();
            player.Reaches("MenuEdit");
        }

        void Follow(int layer, string target)
        {
            player.Sees($"mcTutorial{layer:D2}");
            player.Picture($"layer-{layer}");
            // The tutorial must leave no other button to tap. None at all is accepted too, for a
            // target that is not a ButtonWidget.
            player.WaitsUntil(() => new Sight().Touchables().Count(thing => thing.Thing.Object.UserData is ButtonWidget) <= 1);
            player.Tap(target);
        }

        // Progress is checked twice because it may advance on leaving: TU190 while the message
        // shows and TU200 after it is closed.
        void Finish(ETutorialProgress atMessage, ETutorialProgress onLeaving)
        {
            player.Sees("編成を変更しました");
            Assert.Equal((int)atMessage, player.Server.With(account => account.Player.Progress));
            player.Tap("mcEnterBtn");
            // Progress is read as soon as MenuMain is on its way, so it has to be stored on
            // leaving and not on arrival.
            player.WaitsUntil(() => ServiceLocator.Require<LoadingManager>().IsComing("MenuMain"));
            Assert.Equal((int)onLeaving, player.Server.With(account => account.Player.Progress));
            player.Reaches("MenuMain");
        }
    }
}
