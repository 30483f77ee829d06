/*
 * Proves that faults end a walk by themselves, as a WalkFailure out of whatever the player does
 * next. Most tests call Before, which shows a screen with one button and a text, and put the fault
 * behind that button; others spoil the home screen or the server's answers. The faults pass
 * through the queue in Watch, where excused ones are dropped. Some show at once and others only
 * after a time of standstill, so the tests tap first and idle afterwards where that is needed.
 */
using System.Collections;
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests;

/// <summary>Each kind of fault, behind a button of a small screen, is noticed without the walk asking for it.</summary>
public sealed class NoticingTests
{
    /// <summary>
    /// The small text box matters to the cases that cut a text off. TextCheck allows half a line
    /// more than the height of 30; three lines need 90, or 30 each, and 90 is more than 30 + 15.
    /// </summary>
    private const string Clips = """
        sym mcMain
          mcBtn   btn  c,500 250x74 "押す"
          txtMain text 20,100 200x30 size=24
        """;

    /// <summary>
    /// Each key is a part of the expected report and also names the test case, so it must be unique
    /// and match the wording of the report. The action gets the screen and runs when the button is
    /// tapped.
    /// </summary>
    private static readonly Dictionary<string, Action<Widget>> sFaults = new()
    {
        ["The game threw InvalidOperationException: Broken"] = _ => throw new InvalidOperationException("Broken"),
        ["The log says: Broken"] = _ => App.Log.Write("Broken"),
        ["A background job failed"] = _ => VantrelAsyncUtility.RunAsyncTask_Thread(() => throw new InvalidOperationException()),
        ["Test.swf:mcNone stays empty"] = _ => App.Clips.Create("Test.swf:mcNone"),
        ["mcNoneBtn"] = screen => screen.BindButton("mcNoneBtn", () => { }),
        ["There is no script"] = _ => Manager.Instance.CreateProcess(CutSceneScriptId.Type_Camera, false),
        ["There is no sound 9999"] = _ => SystemSound.Play(9999),
        ["The sound danger does not end"] = _ => ServiceLocator.Require<SoundManager>().PlaySoundEffect_Loop(157, 0),
        ["There are no sounds 999"] = _ => ServiceLocator.Require<SoundManager>().PlayMusic(999),
        ["GetItemIconS(9876) is null"] = _ => ResourceManager.Instance.GetItemIconS(9876),
        ["CreateBattleParticle(9876) is null"] = _ => ResourceManager.Instance.CreateBattleParticle(9876),
        ["no/call was answered with 501"] = _ => new PlainCall("no/call").Send(),
        ["is cut off by its box"] = screen => screen.SetText("txtMain", "この長い文は箱に入りません"),
        ["is cut off by its box: it needs 24x90"] = screen => screen.SetText("txtMain", "一\n二\n三"),
        ["is cut off by the screen"] = screen => screen.Position = new Vector2(320, 0),
        ["has no glyph for U+10FFF0"] = screen => screen.SetText("txtMain", "\U0010FFF0"),
        ["still holds {0}"] = screen => screen.SetText("txtMain", "残り{0}回"),
        ["still holds %d"] = screen => screen.SetText("txtMain", "残り%d回"),
        ["still holds <color=red>"] = screen => screen.SetText("txtMain", "<color=red>赤"),
        ["A dead end"] = screen => screen.Bind<ButtonWidget>("mcBtn").IsButtonEnabled = false,
        ["The busy icon stays"] = _ => ServiceLocator.Require<BusyIconManager>().Open(BusyIconManager.Category.HTTP),
        ["The loading screen stays"] = _ =>
            ServiceLocator.Require<LoadingManager>().StartLoading(ForEver(), null, null, ELoadingEffectType.Type0, false, true),
    };

    /// <summary>
    /// Only the keys are handed to the theory, as plain strings; the test looks up the action by
    /// its key.
    /// </summary>
    public static TheoryData<string> Reports => [.. sFaults.Keys];

    [Theory]
    [MemberData(nameof(Reports))]
    public void AFaultEndsTheWalk(string report)
    {
        using var player = Before(sFaults[report]);
        // A dead end takes longest to be noticed: Watch waits 60 seconds, presses Escape and waits
        // 5 more. That makes 65, which the 70 idle seconds outlast.
        var failure = Assert.Throws<WalkFailure>(() =>
        {
            player.Tap("押す");
            player.Idles(70);
        });
        Assert.Contains(report, failure.Fault);
    }

    [Fact]
    public void WhatTheServerLogsEndsTheWalkWhateverItAnswers()
    {
        using var player = Before(_ => Calls.CreateAccount.Send(_ => { }));
        // The call is still served as usual and answered with 200, so only the line in the
        // server's log can end the walk.
        player.Server.Fault = (context, serve) =>
        {
            player.Server.Log.Add("Broken");
            return serve(context);
        };
        Assert.Contains("answered with 200. Broken", Assert.Throws<WalkFailure>(() => player.Tap("押す")).Fault);
    }

    [Fact]
    public void ATapThatLeadsOnInSilenceEndsTheWalk()
    {
        using var player = Player.Start();
        // The new callback does nothing but change the scene. The tap itself must pass, as the
        // silence is reported only while the player idles afterwards.
        player.Finds<ButtonWidget>("mcQuestBtn").OnButtonClickedCallback = _ => global::Menu.CommonUtility.GoTo("MenuQuest");
        player.Tap("mcQuestBtn");
        Assert.Contains("without a sound", Assert.Throws<WalkFailure>(() => player.Idles(1)).Fault);
    }

    [Theory]
    [InlineData("guideRing", 741), InlineData("guideArrow", 660)]
    public void AGuideThatPointsAtALockedButtonEndsTheWalk(string symbol, float y)
    {
        using var player = Player.Start();
        // The account is changed before he returns to the home screen, where the guide is then
        // laid over the button. Watch compares pointers and buttons only at every tenth frame, so
        // he has to idle for the report.
        player.ComesBackTo(account =>
        {
            account.Player.GvgTutorialProgress = 0;
            account.Player.OpenGvgContents = 3;
        });
        player.IsAtHome();
        player.Finds<global::Menu.MainTop>().AddChild(new FrameImage($"base.swf:{symbol}") { Position = new(440, y) });
        Assert.Contains($"{symbol} points at", Assert.Throws<WalkFailure>(() => player.Idles(2)).Fault);
    }

    [Fact]
    public void AFaultThatIsProvokedExcusesNoOther()
    {
        using var player = Before(_ => App.Log.Write("Wanted"));
        // Excusing goes by a part of the line and holds from here on. Both taps log \"Wanted\" and
        // are forgiven, while \"Other\" stays in the queue and comes out at the second tap.
        player.Provokes("Wanted");
        player.Tap("押す");
        App.Log.Write("Other");
        Assert.Contains("Other", Assert.Throws<WalkFailure>(() => player.Tap("押す")).Fault);
    }

    [Fact]
    public void AScreenThatOnlyEscapeLeavesIsNoDeadEnd()
    {
        // The tap hides the only button, and nothing is left to touch. After 60 seconds Watch
        // presses Escape, which brings the button back and sets the standstill to zero before the
        // 65th second; idling for less than that would prove nothing.
        using var player = Before(screen =>
        {
            screen.SetVisible("mcBtn", false);
            screen.TakeBackKey(() => screen.SetVisible("mcBtn", true));
        });
        player.Tap("押す");
        player.Idles(70);
    }

    [Fact]
    public void TheTapperFindsAFaultAndHisSeedBringsItBack()
    {
        // The whole message is compared and not just the fault, which is the same broken text
        // whatever the seed.
        Assert.Equal(Report(seed: 1), Report(seed: 1));
        Assert.NotEqual(Report(seed: 1), Report(seed: 2));

        static string Report(int seed)
        {
            // The count starts afresh for each report. The first 29 hits on the button leave the
            // text empty and the 30th writes the leftover {0}, so the tapper has some way to go
            // before he fails.
            int taps = 0;
            using var player = Before(screen => screen.SetText("txtMain", ++taps < 30 ? "" : "{0}"));
            return Assert.Throws<WalkFailure>(() => new Tapper(player, seed).Play(taps: 200)).Message;
        }
    }

    /// <summary>
    /// The fault waits behind the button, so that the player starts on a sound screen and the
    /// failure falls into the test's own assertion.
    /// </summary>
    private static Player Before(Action<Widget> onTap) =>
        Player.Before(
            () =>
            {
                var screen = new FrameImage("Test.swf:mcMain");
                screen.BindButton("mcBtn", () => onTap(screen));
                return screen;
            },
            Clips
        );

    /// <summary>
    /// Never finishes, so the loading screen that waits for it never closes.
    /// </summary>
    private static IEnumerator ForEver()
    {
        while (true)
            yield return null;
    }
}
