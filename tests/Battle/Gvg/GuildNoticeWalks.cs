/*
 * Plays guild battles through the client's screens and checks what the players are told. The walks
 * create a Player first, mostly in a still battle, and only then read Game, Own and Overlay. They
 * tap and type as a person would, or hand made-up messages straight to the receiving end: Notice
 * builds those for the cut-in queue, Receive those for the chat log. Feeding messages in this way
 * brings in ids, types and accounts that no ordinary walk would meet. The last theory needs no
 * player, as it only compares two scores.
 */
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Tests.Rooms;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

/// <summary>What a guild battle tells its players: the log, the notices, the report and the announcer.</summary>
public class GuildNoticeWalks
{
    /// <summary>
    /// One long walk in the order of battle time: the log from second 0, the report around 74, the
    /// bonus time last. Time only moves forward here, so a step put in the middle must leave the
    /// clock before the next skip.
    /// </summary>
    [Fact]
    public void TheLogTheNoticesTheReportAndTheBonusTime()
    {
        using var player = Player.InGuildBattle("easy", "veteran");
        player.SkipsTo(0);
        player.Awaits(EStateType.BattleLoop);
        player.Glimpses("mcCutinPoints");
        player.Tap("mcChatInput");
        player.Type("いくぞ！");
        player.Tap("送信");
        player.Tap("mcOpenCloseBtn");
        player.Sees("mcChatPlayer/txtMessage", "いくぞ！");
        player.SeesNo("まだログがありません");
        player.Tap("mcChatFooter/mcStampBtn");
        player.Tap("スタンプ");
        player.Tap("mcPicture");
        player.Sees("mcChatPlayer/txtMessage", ServiceLocator.Require<GvgChatlogManager>().StampList[0].Code);
        player.Picture("talk");
        player.Tap("mcBattleRecordButtonAll");
        // The filter just chosen no longer takes taps, so the button itself shows which filter is
        // on.
        player.CannotTap("mcBattleRecordButtonAll");
        player.Sees("pt獲得");
        player.Picture("history");
        player.Tap("mcBattleRecordButtonSelf");
        player.SeesNo("いくぞ！");

        var log = player.Finds<GvgLogView>();
        log.TriggerExit();
        log.Trigger();
        log.Trigger();
        Assert.False(log.IsOpened);

        player.StillsTheComputer();
        player.Tap("mcListBtn");
        player.Tap("mcTab1");
        player.SkipsTo(74);
        player.Idles(2);
        player.Picture("ranking");
        // The report falls due while the list is still open, and it must hold back until Escape
        // has closed the list. Opening the list again further down must hide it once more.
        Assert.Empty(new Sight().Showing("中間レポート"));
        player.Escape();
        player.Glimpses("中間レポート", after: 1);
        Assert.NotEmpty(new Sight().Showing("txtFantasistaTime"));
        // The fraction is dropped and the seconds are not padded: 65.9 becomes 1 minute and 5
        // seconds, "1:5". A time below zero counts as zero.
        Assert.Equal(("1:5", "0:0"), (GvgReportCutinWidget.ClockOf(65.9f), GvgReportCutinWidget.ClockOf(-3)));
        player.Tap("mcListBtn");
        player.SeesNo("中間レポート");
        player.Escape();
        // The walk may already have passed the start of the bonus time, so the later of the two
        // moments is taken and the skip never aims at the past.
        player.SkipsTo(Math.Max(Game.OwnTeam.BonusBeginTime, Game.BattleTimeSinceStartup));
        player.Sees("ポイントUP");
        player.Idles(5);
        player.Picture("bonus");
    }

    [Fact]
    public void NoticesWaitByPriority_AndWhatIsUnknownIsLeftOut()
    {
        using var player = InStillBattle();
        var queue = new MiniCutin(Overlay.MiniCutinRoot);
        // The defender 1234 is an id made up for this test. The notice must still play although
        // its defender is unknown.
        foreach (int priority in (int[])[.. Enumerable.Repeat(5, 10), 1, 9])
            queue.OnReceive(
                Notice(
                    priority,
                    0,
                    new GvgCutinContent_AttackGenerator
                    {
                        AttackerId = Own._CharacterId.Id,
                        DefenderId = 1234,
                        KilledCount = 2,
                        Point = 4321,
                    }
                )
            );
        // Twelve notices came in: ten of priority 5, then a 1 and a 9. Ten are left waiting, nine
        // 5s with the 9 behind them; one 5 and the 1 are no longer in the queue.
        Assert.Equal([.. Enumerable.Repeat(5, 9), 9], queue.Waiting.Select(notice => (int)notice.Priority));
        player.Glimpses("mcKillMark");
        Assert.Equal(20, ((FrameImage)new Sight().Named("mcAllyPnl0000/mcStar").Single().Object.UserData!).CurrentFrame);

        // Changing the options clears what still waits, so the notices sent below start from an
        // empty queue.
        player.SwitchesOptions(1, 1);
        Assert.Empty(queue.Waiting);
        int enemy = Game.OpponentTeam.CharacterList[0]._CharacterId.Id;
        int tactic = Game.ConstantData._TacticsSkillDataList.First().Id;
        queue.OnReceive(
            Notice(
                0,
                1,
                new GvgCutinContent_BreakGenerator
                {
                    AttackerId = enemy,
                    DefenderId = Own._CharacterId.Id,
                    Point = 123456,
                }
            )
        );
        queue.OnReceive(Notice(0, 2, new GvgCutinContent_JoinGenerator { CharacterId = enemy }));
        // Type 7 has no word in the list below. It is sent between the join and the shot to show
        // that an unknown notice does not hold up those behind it.
        queue.OnReceive(Notice(0, 7, new GvgCutinContent_JoinGenerator()));
        queue.OnReceive(Notice(0, 3, new GvgCutinContent_ShootGenerator { AttackerId = enemy, Point = 9000 }));
        queue.OnReceive(Notice(0, 4, new GvgCutinContent_TacticsGenerator { AttackerId = enemy, TacticsId = tactic }));
        foreach (string word in (string[])["BREAK!", "参戦！", "SHOOT!", "TACTICS"])
            player.Glimpses(word);

        // Nobody has the id 1234 and no targets are listed, so there is little to show. The count
        // is checked right after Play without any waiting, so the end must be reported before Play
        // returns, and just once.
        int reported = 0;
        Overlay.PointCutinWidget.OnAnimationFinishedCallback += _ => reported++;
        Overlay.PointCutinWidget.Play(
            new AttackResultDataGenerator
            {
                AttackerId = 1234,
                AttackerTeamResultData = new() { RobbedGvgPoint = 70, TargetResultData = [] },
                DefenderTeamResultData = new() { TargetResultData = [] },
                DebugData = [],
            }.ToView<AttackResultData>()
        );
        Assert.Equal(1, reported);
    }

    [Fact]
    public void TheRushSoundsOnceForEachNine()
    {
        const int RushSound = 143;
        using var player = InStillBattle();
        // The three calls share one battle and depend on their order: the first 9 sounds, the same
        // 9 again is silent, and 19 sounds anew.
        Assert.Equal([true, false, true], ((int[])[9, 9, 19]).Select(Sounds));

        bool Sounds(int links)
        {
            // A rush still playing from the call before would be counted as a new one.
            ServiceLocator.Require<SoundManager>().StopAllSoundEffect();
            player.Learns(
                (battle, me) =>
                {
                    battle.SideOf(me).Chain.Link(battle.SideOf(me).Members[1], battle.Second);
                    // The count is set after Link, so that it is exactly the wanted number
                    // whatever the link has made of it.
                    battle.SideOf(me).Chain.Count = links;
                }
            );
            return App.Audio.Playing.Any(playing => playing.Cue.Id == RushSound);
        }
    }

    [Fact]
    public void WhoWaitsForTheStartCutinIsToldOnce()
    {
        using var player = InStillBattle();
        List<int> told = [];
        foreach (int duel in (int[])[1, 2])
        {
            Overlay.PlayBattleStartCutin(() => told.Add(duel));
            // The second cutin is asked for only when the first has reported. The list at the end
            // would show a first callback that was called again.
            player.WaitsUntil(() => told.Contains(duel));
        }
        Assert.Equal([1, 2], told);
    }

    [Fact]
    public void ALongMessageEndsWhereItsRowIsFull()
    {
        using var player = InStillBattle();
        player.Tap("mcOpenCloseBtn");
        // Both messages have 299 letters, but only the wide one is cut, after 100 letters. The
        // limit is the width of the row, not a number of characters.
        player.Says(new string('W', 299));
        player.Sees(new string('W', 100) + "…");
        player.Says(new string('i', 299));
        player.Sees("mcChatPlayer/txtMessage", new string('i', 299));
        player.Picture("log");
    }

    [Fact]
    public void TheLogShowsAnUnknownStampOrAccountWithoutIt()
    {
        using var player = InStillBattle();
        player.Tap("mcOpenCloseBtn");
        // The stamp id below packs two numbers, 999 in the upper and 999 in the lower 16 bits,
        // which come out as the two arguments named here.
        player.Provokes("GetStampIconAsync(999, 999)");
        Receive(
            1000,
            "スタンプの人",
            new ChatStampMessageDataGenerator { Type = (int)EChatMessageType.Stamp, StampId = 999 << 16 | 999 }
        );
        player.Sees("mcChatAlly/txtName", "スタンプの人");
        Receive(
            1001,
            "",
            new GvgChatActionDataGenerator
            {
                Type = (int)EChatMessageType.System,
                SystemCategory = (int)EChatSystemCategory.Gvg_Action,
                TargetPlayerAccountId = "nobody",
                Message = "誰かが得点",
            }
        );
        player.Tap("mcBattleRecordButtonAll");
        player.Sees("txtLogRed", "誰かが得点");

        static void Receive(int id, string name, ChatMessageDataGenerator message)
        {
            var line = new ChatLogPersonMessageDataGenerator
            {
                LogId = id,
                SentTime = new(2030, 1, 1),
                Message = message,
                SentPlayerAccountId = "nobody",
                Name = name,
                TeamName = "",
                ModelData = new(),
            };
            // The line goes to the callback that the connection calls for new log lines, so no
            // server has to send it. The log must have subscribed by then, or the call fails on
            // null.
            var connection = ServiceLocator.Require<GvgChatlogManager>()._GvgHistory.Connection;
            connection.OnReceivedChatlogCallback!(EChatType.Gvg, [new Chatlog(line.ToView<ChatLogMessageData>())]);
        }
    }

    /// <summary>
    /// At 100 to 85 the gap is 15, less than a fifth of the leader's score, and the battle counts
    /// as close. At 100 to 80 it is exactly a fifth and the lead is called. Without any points the
    /// answer is a disadvantage, not a tie.
    /// </summary>
    [Theory]
    [InlineData(0, 0, GvgReportCutinWidget.EBattleSituation.Disadvantage)]
    [InlineData(100, 0, GvgReportCutinWidget.EBattleSituation.Advantage)]
    [InlineData(100, 85, GvgReportCutinWidget.EBattleSituation.Compete)]
    [InlineData(100, 80, GvgReportCutinWidget.EBattleSituation.Advantage)]
    [InlineData(80, 100, GvgReportCutinWidget.EBattleSituation.Disadvantage)]
    public void TheAnnouncerCallsAFifthApartClose(int own, int other, GvgReportCutinWidget.EBattleSituation situation) =>
        Assert.Equal(situation, GvgReportCutinWidget.GetBattleSituation(own, other));

    /// <summary>
    /// MessageType and the kind of content are set independently, which lets a caller pair a type
    /// with content that does not belong to it.
    /// </summary>
    private static Downlink_Battle_GvgCutinData Notice(int priority, int type, GvgCutinContentGenerator content) =>
        new Downlink_Battle_GvgCutinDataGenerator
        {
            _Content = content,
            MessageType = type,
            Priority = priority,
        }.ToView<Downlink_Battle_GvgCutinData>();
}
