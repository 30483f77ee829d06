/*
 * Tests single widgets and helpers of the menu: header, badge, doll status and lanes, model
 * rotation, tutorial layers and the text for a last login. Most tests build a GuiGame, sometimes
 * from a short layout script, hand data to a widget and read its children back by path. View data
 * is filled in a generator first and turned into its read form with ToView, so every value must be
 * set before that call.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Tests.Gui;

namespace Vantrel.Tests.Menu;

public class MenuPartsTests
{
    /// <summary>
    /// Joins the indices of the visible images: "1" means that only the second of them shows, and
    /// "01" would mean two at once. Comparing the whole string therefore also proves the others
    /// hidden.
    /// </summary>
    private static string Shown(Widget widget, string format, int count) =>
        string.Concat(Enumerable.Range(0, count).Where(i => widget.Bind<FrameImage>(string.Format(format, i)).IsVisible));

    /// <summary>
    /// One, two and three digit levels each have their own group, so 9, 10 and 100 give 0, 1 and 2.
    /// With a maximum of 30, AP of 29 is offered more, 30 is neither offered nor over, and 31
    /// counts as over.
    /// </summary>
    [Theory]
    [InlineData(9, 29, "0", true, false)]
    [InlineData(10, 30, "1", false, false)]
    [InlineData(99, 31, "1", false, true)]
    [InlineData(100, 0, "2", true, false)]
    public void TheHeaderChoosesItsDigitsAndOffersApBelowTheMaximum(int level, int ap, string digits, bool isOffered, bool isOver)
    {
        using var game = new GuiGame();
        var header = new HeaderWidget();
        header.SetHeaderData(
            new MenuMainPlayerViewDataGenerator
            {
                UserName = "",
                UserLevel = level,
                UserApCurrentValue = ap,
                UserApMaxValue = 30,
                ClubInfo = ClubRecords.Info(null!, null),
            }.ToView<MenuMainPlayerViewData>()
        );
        // Enabling all buttons after the data is set must not switch on the AP button when AP is
        // full.
        header.SetButtonsEnable(true);
        Assert.Equal(digits, Shown(header, "mcStatusBase/mcLevelCounts{0:D2}", 3));
        Assert.Equal(isOffered, header.Bind<ButtonWidget>("mcStatusBase/mcAPPusBtn").IsButtonEnabled);
        Assert.Equal(isOver, header.Bind<NumberWidget>("mcStatusBase/mcAPCountsAll/mcApCurrent2").IsVisible);
    }

    [Fact]
    public void ABadgeGrowsWithItsNumber()
    {
        using var game = new GuiGame("sym mcBadge : badge");
        var badge = game.Show<BadgeWidget>("mcBadge");
        // One badge takes all these counts in turn, so a drop left over from the count before
        // would fail. The third drop serves 100 and 1000 alike, and 0 and -1 show none.
        foreach (var (count, drop) in new[] { (1, 1), (9, 1), (10, 2), (99, 2), (1000, 3), (0, 0), (100, 3), (-1, 0) })
        {
            badge.AddNumber(count);
            Assert.All([1, 2, 3], i => Assert.Equal(i == drop, badge.Bind<FrameImage>($"mcBadge{i}").IsVisible));
            if (drop > 0)
                Assert.Equal($"{count}", badge.Bind<TextField>($"mcBadge{drop}/Txt").Text);
        }
    }

    /// <summary>
    /// The first stage holds up to 3 marks. From 4 on the second stage counts anew, so 10 lights 10
    /// - 4 = 6, and 11 moves on to the last stage with nothing lit.
    /// </summary>
    [Theory]
    [InlineData(0, "0", 0)]
    [InlineData(3, "0", 3)]
    [InlineData(4, "1", 0)]
    [InlineData(10, "1", 6)]
    [InlineData(11, "2", 0)]
    public void AwakeningsFillTwoStagesAndOddRecordsBreakNothing(int count, string stage, int lit)
    {
        using var game = new GuiGame();
        var generator = Details();
        generator.AwakeLevel = count;
        // Level 98 is below the maximum while LevelInfoList is empty, so SetData must manage
        // without an entry for this level.
        generator.Level = 98;
        generator.MaxLevel = 99;
        generator.FriendShipExp = 250;
        var doll = generator.ToView<DollDetailInfo>();
        var status = new DollDetailStatusWidget();
        var lanes = new DollDetailLaneWidget();
        status.SetData(doll);
        lanes.SetData(doll);
        Assert.Equal(stage, Shown(status, "mcAwakeMark/mcAwake{0:D2}", 3));
        var marks = status
            .Bind<FrameImage>($"mcAwakeMark/mcAwake0{stage}")
            .GetAllObjectsOfType<Vantrel.Runtime.Clips.MovieClip>();
        // A mark is lit when its clip stands on frame 2.
        Assert.Equal(lit, marks.Count(mark => mark.CurrentFrame == 2));
        // Of 250 points the gauge shows the part beyond the last full hundred.
        Assert.Equal(50, status.Bind<ProgressBar>("mcShingauge/mcGaugeMain").CurrentValue);
        // Three digits per lane: "102030" gives 1, 2, 3, the short "4" gives 4, 0, 0, and the
        // unreadable "x" gives 0, 0, 0.
        Assert.Equal(
            "123400000",
            string.Concat(
                Enumerable
                    .Range(0, 9)
                    .Select(i => lanes.Bind<FrameImage>($"mcDriveLanePosition0{i / 3}/mcDrive0{i % 3}/mcDriveBase").CurrentFrame)
            )
        );
    }

    /// <summary>
    /// Below the top level, 30 of 60 points fill half the bar, and 200 or 300 closeness leaves
    /// nothing over a full hundred. At level 90 of 90 both bars must be exactly full, though Exp is
    /// 0 and 399 leaves only 99.
    /// </summary>
    [Theory]
    [InlineData(89, 200, 0.5f, 0)]
    [InlineData(89, 300, 0.5f, 0)]
    [InlineData(90, 399, 1, 1)]
    public void WhoCanGrowNoFurtherHasFullBars(int level, int closeness, float exp, float close)
    {
        using var game = new GuiGame();
        var doll = Details();
        doll.Level = level;
        doll.MaxLevel = 90;
        doll.Exp = level == 90 ? 0 : 30;
        doll.LevelInfoList = [.. Enumerable.Repeat(60, 90)];
        // Whole number division, so 399 gives 3.
        doll.FriendShipCount = closeness / 100;
        doll.FriendShipExp = closeness;
        var status = new DollDetailStatusWidget();
        status.SetData(doll.ToView<DollDetailInfo>());
        Assert.Equal(exp, status.Bind<ProgressBar>("mcLVgauge/mcGaugeMain").Progress);
        Assert.Equal(close, status.Bind<ProgressBar>("mcShingauge/mcGaugeMain").Progress);
    }

    [Fact]
    public void ADragTurnsTheModelAndTheNextDoesNotJump()
    {
        using var game = new GuiGame("sym mcArea\n  mcTurn area 100,100 300x300");
        var model = new SceneObject("Model");
        game.Show<FrameImage>("mcArea").Bind<ModelRotationControlerWidget>("mcTurn").gameObj = model;
        // Presses 20 to the right of from, moves to from and then to to, and at last leaves the
        // area, which spans 100 to 400 both ways, before letting go.
        void Drag(float from, float to, float release)
        {
            game.Press(from + 20, 200);
            game.Move(from, 200);
            game.Move(to, 200);
            game.Move(release, 600);
            game.Release(release, 600);
        }
        Drag(200, 170, 600);
        Drag(350, 330, 600);
        // Only the moves from 200 to 170 and from 350 to 330 count, 30 + 20 = 50. Neither the
        // first 20 after a press, nor the way out of the area, nor the gap between the two drags
        // may turn the model.
        Assert.Equal(50, model.Transform.EulerAngles.Y, 0.1);
    }

    [Theory]
    [InlineData(1030, TutorialBase.SceneType.MyPage, true)]
    [InlineData(1030, TutorialBase.SceneType.Gacha, false)]
    [InlineData(1190, TutorialBase.SceneType.Edit, true)]
    [InlineData(1210, TutorialBase.SceneType.MyPage, false)]
    public void ATutorialPlaysOnlyWhereItStands(int progress, TutorialBase.SceneType screen, bool plays)
    {
        using var game = new GuiGame();
        // The progress reaches the tutorial through the shared data alone, so it has to be stored
        // before the constructor runs.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProgress, progress);
        var tutorial = new TutorialBase(screen);
        Assert.Equal(plays, tutorial.IsPlayTutorial);
        if (plays)
            return;
        // A tutorial that does not play must ignore requests for a layer and add nothing to the
        // popup root.
        tutorial.SetLayer(5);
        Assert.Equal(0, game.Gui.Root_Popup.GetChildCount());
    }

    [Fact]
    public void ATutorialLayerHearsItsAreaAndSwallowsTheRest()
    {
        using var game = new GuiGame(
            """
            sym mcScreen
              mcBtn btn 0,0 200x200
            sym mcLayer
              bg000 area 0,0 640x500
              mcTouchEvent area 0,600 200x200
            """
        );
        var heard = new List<string>();
        game.Show<FrameImage>("mcScreen").BindButton("mcBtn", () => heard.Add("screen"));
        var layer = new TutorialChild("Test.swf:mcLayer");
        layer.OpenLayer(() => heard.Add("layer"));
        // With the layer open, the first tap lands on bg000 and is swallowed although mcBtn lies
        // below, and the second hits mcTouchEvent. After closing, the same two points reach the
        // button and nothing at all.
        game.Tap(100, 100);
        game.Tap(100, 700);
        layer.CloseLayer();
        game.Tap(100, 100);
        game.Tap(100, 700);
        Assert.Equal(["layer", "screen"], heard);
    }

    [Fact]
    public void ALastLoginIsToldInItsLargestUnit()
    {
        using var player = Player.AtTheTitle();
        // Ages are cut down, never rounded up: 59.999 seconds are still 0 minutes. A login that
        // lies a minute ahead of the server's time also reads as 0 minutes, and 30 days are told
        // as 7.
        foreach (
            var (seconds, text) in new[]
            {
                (-60, "0分"),
                (59.999, "0分"),
                (60, "1分"),
                (3599, "59分"),
                (3600, "1時間"),
                (86399, "23時間"),
                (86400, "1日"),
                (7 * 86400 - 1, "6日"),
                (30 * 86400, "7日"),
            }
        )
            Assert.Equal(
                text,
                CommonFrontDateUtil.ConvertLastLoginDateFromDateTimeToString(
                    HttpRequest.LastAccessedServerTime.AddSeconds(-seconds)
                )
            );
    }

    /// <summary>
    /// Gives each caller a generator of its own to change. The three lanes are a full, a short and
    /// an unreadable one; numbers left out stay 0.
    /// </summary>
    private static DollDetailInfoGenerator Details() =>
        new()
        {
            LevelInfoList = [],
            Lane1 = "102030",
            Lane2 = "4",
            Lane3 = "x",
            DollName1 = "",
            DollName2 = "",
            Passive1Name = "",
            Passive1Desc = "",
            Passive2Name = "",
            Passive2Desc = "",
            BurstName = "",
            BurstDesc = "",
            TacticsName = "",
            TacticsDesc = "",
            AttributeDesc = "",
        };
}
