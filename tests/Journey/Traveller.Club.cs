/*
 * Plays the social side of the traveller's journey through taps on the game's screens: learning
 * about guild battles, joining a club, strolling in the park and fighting a league match. The
 * public methods share one player and come back through ArrivesAtHome, which also closes the
 * notices left on the way. Knows reads the account only where a note or a check needs a fact. The
 * league match calls TakesHisPart until the battle has ended, then checks the stored record
 * through ResultOf.
 */
using Vantrel.Server.Battle.Gvg;
using Vantrel.Tests.Battle;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;
using Hand = Vantrel.Tests.Battle.Hand;

namespace Vantrel.Tests.Journey;

// Among other people: the club, its room, the park and the league.
internal sealed partial class Traveller
{
    private static readonly Vector2 sVeil = new(320, 560);

    public void LearnsAboutGuildBattles()
    {
        GoesHome();
        player.Picture("arena open");
        player.Tap("mcAreaArena2");
        // The limit of 200 replaces the usual 70 and applies to each wait inside ReadsOnUntil, not
        // to their sum.
        ReadsOnUntil(sight => sight.Showing("クラブ解放！").Any(), within: 200);
        player.Tap(sVeil);
        player.Sees("このボタンから");
        player.Tap(new Vector2(550, 50));
        player.Picture("hours");
        player.Tap("決定");
        ReadsOnTo("mcPopupClubIntro/mcBtnClose");
        player.Picture("clubs");
        player.Tap("mcPopupClubIntro/mcBtnClose");
        ArrivesAtHome();
        Notes("has learnt about guild battles");
    }

    public void JoinsAClub()
    {
        player.Tap(RoomSteps.ClubButton);
        player.Tap("クラブを探す");
        player.Picture("recommended clubs");
        player.ScrollTo("入団");
        player.Tap("入団");
        player.Confirms("に加入しますか？");
        // The two greetings come one after the other, and a tap on the veil dismisses each, so the
        // second can only be seen once the first is tapped away.
        foreach (string welcome in new[] { "クラブへようこそ！", "アストロ参戦！" })
        {
            player.Sees(welcome);
            player.Idles(0.3f);
            player.Tap(sVeil);
        }
        player.IsFreeInRoom();
        player.Says("はじめまして");
        player.Toasts();
        player.Picture("club room");
        player.Tap(RoomSteps.HomeButton);
        ArrivesAtHome();
        Notes($"has joined {Knows(account => account.Club!.Name)}");
    }

    public void StrollsInThePark()
    {
        player.Tap("mcMission/mcMissionBtn");
        ReadsOnTo("mcScoutTab00");
        player.Tap("mcScoutTab00");
        player.ScrollTo("パークでひと回し");
        player.Tap("mcGoBtn", beside: "パークでひと回し");
        player.IsFreeInPark();
        player.Picture("park");
        player.TapField(LobbySteps.Wheel);
        player.Tap(LobbySteps.PlayWheel);
        player.TakesReward();
        player.TapField(LobbySteps.Station);
        player.Tap(LobbySteps.PlayStation);
        player.TakesReward();
        player.Tap(LobbySteps.LeaveButton);
        ArrivesAtHome();
        Notes("has been in the park");
    }

    /// <summary>He attacks whenever he can, for all twenty minutes.</summary>
    public void FightsForHisClub()
    {
        GrowsStronger();
        PutsTogether(GuildTeam, dolls: 5);
        GoesHome();
        player.Tap("mcAreaArena");
        player.Picture("arena");
        player.Tap("出場する");
        player.Awaits(EStateType.BattleLoop, within: 100);
        player.Picture("league battle");
        // The id is taken while the match is still in memory, because ResultOf needs it to find
        // the stored record after the battle.
        int battle = Knows(account => account.Realm.InMemory<Matches>().Of(account, isPractice: false)!.Battle.Id);
        while (Game.CurrentStateType is not (EStateType.BattleFinish or EStateType.BattleClear or EStateType.BattleFailed))
            TakesHisPart();
        player.Reaches("MenuClub", within: 120);
        player.IsFreeInRoom();
        player.Tap(RoomSteps.HomeButton);
        ArrivesAtHome();

        player.LetPass(TimeSpan.FromMinutes(2));
        // The arena may carry either name here. CanTouchOneOf waits until one can be touched, and
        // prefers mcAreaArena if both can.
        player.Tap(CanTouchOneOf("mcAreaArena", "mcAreaArena2"));
        player.Sees("あなたの成績");
        player.Picture("league result");
        // Both numbers must be above zero: attacks that earned no points fail here just as idling
        // does.
        Assert.True(ResultOf(battle) is { Attacks: > 0, Points: > 0 }, "He has only watched.");
        Notes($"has fought for his club: {player.Reads("mcScoreAlly/score")} to {player.Reads("mcScoreEnemy/score")}");
        player.Tap("報酬");
        player.Sees("参加報酬");
        player.Picture("league rewards");
        player.Escape();
        player.Tap("アストロへ");
    }

    /// <summary>
    /// Single throws unless exactly one member of the record has his user id.
    /// </summary>
    private MemberRecord ResultOf(int battle) =>
        Knows(account => account.Realm.Find<BattleRecord>(battle)!.Members.Single(member => member.UserId == account.UserId));

    private void TakesHisPart()
    {
        // The order counts: outside a duel the three selections are tried before the attack
        // button. In a duel the positions are tried only while Hand is waiting.
        string[] moves = Game.IsInDuel
            ? ["mcDrivePosition1", "mcDrivePosition2", "mcDrivePosition3"]
            : ["mcSelectBtn00/mcIconBtn", "mcSelectBtn01/mcIconBtn", "mcSelectBtn02/mcIconBtn", "mcAttackBtn"];
        if (!Game.IsInDuel || Hand.IsWaiting)
        {
            foreach (string move in moves)
            {
                // A new Sight for each move, since the tap before it may have changed what can be
                // touched. Moves out of reach are skipped.
                if (new Sight().ToTouch(move) is { } target)
                    player.Tap(target);
            }
        }
        // Runs on each path, even when nothing could be tapped, so that the caller's loop lets the
        // game advance between two looks.
        player.Idles(2, isNoted: false);
    }
}
