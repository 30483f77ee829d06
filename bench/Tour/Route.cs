/*
 * Leads a visitor through the game's screens, one method for each stretch. A stretch first gives
 * the account what it needs through Game.Serve, such as a full box or sixty followers, then opens
 * screen after screen by a widget's path, a label or an action. The sign awaited for one screen is
 * often the button that opens the next, so the order of calls within a stretch matters. Most
 * stretches finish with a visit to MenuMain, where the next one looks for its first button.
 */
using Menu;
using Vantrel.Adventure;
using Vantrel.Engine;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Bench.Tour;

/// <summary>The way through all screens, in stretches that begin and end at home.</summary>
internal static partial class Route
{
    /// <summary>
    /// Both the button that opens the presents and the sign that home is shown, in Home and in
    /// Teams.
    /// </summary>
    private const string Present = "mcPresentBox/mcPresent";
    private const string HomeButton = "mcFooter/mcHomeBtn";
    private const string MenuButton = "mcFooter/mcMenuBtn";
    private const int Followers = 60;

    /// <summary>
    /// A place on the screen, not a widget: Growth touches it to choose a doll from the list.
    /// </summary>
    private static readonly Vector2 sFirstCell = new(110, 420);

    /// <summary>
    /// The order counts: Home must be first, as it starts from the title, and GuildBattle last, as
    /// it does not return home.
    /// </summary>
    public static readonly Action<Visitor>[] Stretches =
    [
        Home,
        Quests,
        Battle,
        Story,
        Gacha,
        FullBox,
        People,
        Teams,
        Growth,
        Mall,
        Archive,
        Event,
        Club,
        Lobby,
        Arena,
        GuildBattle,
    ];

    private static void Home(Visitor he)
    {
        he.Opens("Home", "TAP TO START", Present);
        he.Opens("Missions", "mcMission/mcMissionBtn", "mcMissionWin/mcBtnClose");
        he.GoesBack();
        he.Opens("Notices", "mcNoticeBtn", "mcPopupEtcWebView00/mcRedBtn");
        he.GoesBack();
    }

    private static void Story(Visitor he)
    {
        he.Opens("Story", () => AdventureUtility.StartSceneAdventure("Main_0101_03_02_00_00", null), "mcHeader/mcSkipBtn");
        // Asked for only after the story has opened, because Require needs the executor to be
        // there.
        var turns = ServiceLocator.Require<AdventureExecutor>().TurnList;
        he.Watches(
            "Story, turns up to six characters",
            () =>
            {
                // Touches the screen every six frames until a turn has as many characters as the
                // stage has positions. There is no limit of its own, so the story must contain
                // such a turn.
                while (turns.CurrentTurn!.Data.CharacterListCount < AdvCharacterRootWidget.PositionList.Length)
                {
                    he.Game.Touch(new Vector2(320, 150));
                    he.Game.Play(6);
                }
                he.Looks();
            }
        );
        he.Game.Visit("MenuMain");
    }

    private static void Gacha(Visitor he)
    {
        he.Opens("Gacha", "mcFooter/mcGachaBtn", "mcHistoryBtn");
        he.Watches(
            "Gacha, a tenfold draw",
            () =>
            {
                he.Taps("mc10GachaBtn", "mc07Popup/mc00Btn00_Ok01");
                var show = ServiceLocator.Require<GachaCutSceneController>();
                // Two waits are needed: Playing is also null before the show begins, so waiting
                // only for null would end at once, before anything was seen.
                he.Awaits(() => show.Playing != null);
                he.Game.PlayUntil(() => show.Playing == null);
                he.Looks();
            }
        );
        // Closes the result of the draw before leaving for home.
        he.Taps("閉じる");
        he.Looks();
        he.Game.Visit("MenuMain");
    }

    private static void FullBox(Visitor he)
    {
        he.Game.Serve(account =>
        {
            var box = account.Get<Presents>();
            var goods = account.World.All<Goods>();
            // Fills the box to its limit, taking the goods in turn: with 7 kinds and 9 presents in
            // the box, the next is goods[2]. It needs at least one kind of goods.
            while (box.HasRoom())
                box.Add(goods[box.All.Count % goods.Count].Times(3), "贈り物です。");
        });
        he.Opens("A full box of presents", Present, "mcBtnAll", use: he.Scrolls);
        he.GoesBack();
    }

    private static void People(Visitor he)
    {
        he.Game.Serve(account =>
        {
            var follows = account.Realm.Get<Follows>();
            // The count is checked before each account, so this stops at 60 followers even if the
            // account had some already. With fewer accounts it ends early.
            foreach (var other in account.Realm.Accounts.TakeWhile(_ => follows.FollowersOf(account.UserId).Count < Followers))
                follows.Add(other.UserId, account.UserId);
        });
        he.Opens("Chat", "mcChatIcon00", "mcChatInput");
        he.GoesBack();
        // The menu has to be opened first, as the profile and the friends are both reached from
        // its buttons.
        he.Opens("Menu", MenuButton, "mcMenuBtn07");
        he.Opens("Profile", "mcMenuBtn07", "名前変更");
        he.GoesBack();
        he.Opens("Friends", "mcMenuBtn03", "mcScoutTab02");
        he.Opens("Sixty followers", "mcScoutTab02", "mcFriendPnl00/base", use: he.Scrolls);
        he.Game.Visit("MenuMain");
    }

    private static void Teams(Visitor he)
    {
        he.Opens("Party", "mcPartyBtn", "mcQuestNotesBtn");
        he.Opens("Team", "mcQuestNotesBtn", "mcPinoPanel01");
        he.Opens("Team, dolls", "mcPinoPanel01", "mcSwitchingBtn", use: he.Scrolls);
        he.GoesBack();
        // Goes home by the footer's button instead of a visit, so that this way home is part of
        // the tour too.
        he.Opens("Home, again", HomeButton, Present);
    }

    private static void Growth(Visitor he)
    {
        he.Game.Serve(account =>
        {
            var films = account.Get<Films>();
            // Copies the films already there until the limit is reached. The list grows as i moves
            // on, so i stays within it: three films a, b, c become a, b, c, a, b, c and so on. The
            // account must own at least one.
            for (int i = 0; films.All.Count < Films.Limit; i++)
                films.Add(films.All[i].FilmId);
        });
        he.Taps("mcPartyBtn");
        he.Opens("Growth, dolls", "mcPinoEnhanceBtn", "mcSwitchingBtn");
        he.Opens("Growth of a doll", () => he.Game.Touch(sFirstCell), "mcTab01");
        // Back to the dolls' menu, where the button for the next list is found.
        he.Game.Visit("MenuDoll");
        he.Opens("Growth, 300 films", "mcFilmEnhanceBtn", "mcSwitchingBtn", use: he.Scrolls);
        he.Game.Visit("MenuDoll");
        he.Opens("Sale of 300 films", "mcFilmSellBtn", "mcSwitchingBtn", use: SortsAndScrolls);
        he.Game.Visit("MenuMain");

        // The list is switched twice before scrolling, so the sale also shows what reordering 300
        // films costs.
        void SortsAndScrolls()
        {
            he.Taps("mcSwitchingBtn", "mcSwitchingBtn");
            he.Scrolls();
        }
    }

    private static void Mall(Visitor he)
    {
        he.Opens("Mall", "mcMallBtn", "mcShopIconTop");
        he.Opens("Mall, flight to the shop", "mcShopIconTop", "アイテム購入", Goals.Show);
        he.Opens("Shop", "アイテム購入", "元気ソーダ", use: he.Scrolls);
        // Two steps back: out of the shop's list and out of the shop, to the mall where the
        // salon's icon is.
        he.GoesBack(2);
        he.Opens("Mall, flight to the salon", "mcSalonIconTop", "着せ替え", Goals.Show);
        he.Opens("Salon, trying on", "着せ替え", "mcPartsIcon01", use: TriesOn);
        he.Game.Visit("MenuMain");

        // Changes the kind of part and the piece by turns, so that several pieces are put on one
        // after another.
        void TriesOn() => he.Taps("mcPartsIcon02", "mcDressUpIcon03", "mcPartsIcon02", "mcDressUpIcon04");
    }

    private static void Archive(Visitor he)
    {
        he.Taps(MenuButton);
        he.Opens("Archive", "mcMenuBtn06", "mc01Btn00_Doll");
        he.Opens("Archive, dolls", "mc01Btn00_Doll", "mc02Icon", use: he.Scrolls);
        he.Opens("Archive, a doll's page", "mc02Icon", "mcBtn0");
        he.Game.Visit("MenuMain");
    }

    private static void Event(Visitor he)
    {
        const int opening = 800040001;
        // The opening quest is cleared on the server first, so that the event's quests can be
        // entered without playing it.
        he.Game.Serve(account => account.Get<QuestProgress>().Clear(opening, []));
        he.Opens("Event", "mcBannerBase", "mcTitleBtn00");
        he.Opens("Event, quests", "mcTitleBtn00", "mcMissionBtn");
        he.Game.Visit("MenuMain");
    }

    private static void Club(Visitor he)
    {
        // Set before the club is opened, since the room reads the state that it finds on entry.
        OpenContentsController.SharedData.EnteredClub = 1;
        he.Opens("Club room", "mcClubBtn/mcClubBtn", "mcClubMenuBtn", use: () => WalksAbout(he));
        he.Opens("Club menu", "mcClubMenuBtn", "mcMenuBtn04/mcMenuButton");
        // The tile's number completes the button's path: "04" gives mcMenuBtn04/mcMenuButton. Each
        // round goes back to the club menu, where the next tile is.
        foreach (
            var (screen, tile, answering) in new[]
            {
                ("Club, members", "04", "mcMemberPnl00"),
                ("Club, strategies", "05", "mcBtnAdvanst"),
                ("Club, facilities", "09", "mcFacilityIcon00"),
            }
        )
        {
            he.Opens(screen, $"mcMenuBtn{tile}/mcMenuButton", answering);
            he.GoesBack();
        }
        he.Game.Visit("MenuMain");
    }

    private static void Lobby(Visitor he)
    {
        // Travels by a call instead of a button, so no menu has to be open.
        he.Opens("Lobby", () => Destination.To(DestinationType.MenuPark), "mcBtnMove00", use: () => WalksAbout(he));
        he.Game.Visit("MenuMain");
    }

    private static void Arena(Visitor he)
    {
        he.Taps(MenuButton);
        he.Opens("Arena", "mcMenuBtn00", "mcBtnAstroMenu00");
        // Opens the history of matches first; the result opened next is one of its entries.
        he.Taps("mcBtnAstroMenu00", "対戦履歴");
        he.Opens("Arena, a result", "mc2ndGamePnl", "mcBtnRanking");
        he.Game.Visit("MenuMain");
    }

    /// <summary>
    /// Looks once before and once after the touch, so that both the room at rest and the walk are
    /// seen. Club and Lobby share it.
    /// </summary>
    private static void WalksAbout(Visitor he)
    {
        he.Looks();
        he.Game.Touch(new Vector2(360, 480));
        he.Looks();
    }
}
