/*
 * Checks single rules of turns, balloons, characters, backgrounds and movies with stories of a few
 * lines. Play compiles the lines and waits for the first turn; a test then moves on with ReadOn,
 * which taps, or with Look and WaitsUntil, which only let time pass. Which of the two is used
 * matters, since a tap can complete a line or end a turn. Turns are counted from 0 in the order of
 * the spoken lines.
 */
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Records;
using MovieClip = Vantrel.Runtime.Clips.MovieClip;

namespace Vantrel.Tests.Story;

public sealed class TurnWalks : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so every case has its own player, and
    /// Dispose ends it.
    /// </summary>
    private readonly Player mPlayer = Player.Start();

    /// <summary>
    /// Looks up whoever stands at position 16, where "left" puts a character, afresh at each
    /// access. Somebody must have entered there before it is used.
    /// </summary>
    private static AdvCharacterWidget Left => Reading.Stage.CharacterRoot.GetCharacterWidget(16)!;

    public void Dispose() => mPlayer.Dispose();

    /// <summary>
    /// The first letter is shown and the others stand behind [w 1]. Two clicks complete the line
    /// yet leave the story at turn 0 even after 40 frames; only the third click, made after that
    /// time, leads to turn 1.
    /// </summary>
    [Fact]
    public void ATapCompletesTheLineButShortensNoWait()
    {
        var reading = Play("@wait 1\n: [w 1]あいうえお\n: か");
        var turn = reading.Story.TurnList.CurrentTurn!;
        var talk = reading.Story.TalkController.CurrentWidget!;
        Assert.Single(talk.Message.Patches, patch => patch.Child.Visible);
        turn.NotifyClicked();
        turn.NotifyClicked();
        reading.Look(40);
        Assert.Equal((true, 0), (talk.Message.Patches.All(patch => patch.Child.Visible), reading.Turn));
        turn.NotifyClicked();
        reading.Look(2);
        Assert.Equal(1, reading.Turn);
    }

    /// <summary>
    /// With a single letter the line is complete as soon as it begins, and the command before that
    /// letter must still run.
    /// </summary>
    [Fact]
    public void AMessageOfOneLetterRunsItsCommands()
    {
        Play(": [a 用語 幕]あ");
        mPlayer.Sees("用語　「幕」");
    }

    /// <summary>
    /// The balloon of turn 1 has a life of 9 and is still there at turn 2, which makes two. Turn 2
    /// shows its text in the very field that turn 0 used. The jump back to turn 0 clears the
    /// long-lived balloon, so one remains.
    /// </summary>
    [Fact]
    public void ABalloonOutlivesItsTurnButNotAJumpBackAndItsShapeIsUsedAgain()
    {
        var reading = Play("= top\n: あ\n(life=9): い\n: う\n-> top");
        var first = reading.Story.TalkController.CurrentWidget!.Message;
        reading.ReadOn(() => reading.Turn == 2);
        reading.Look(2);
        Assert.Equal(2, Reading.Stage.TalkRoot.TalkCount);
        Assert.Same(first, reading.Story.TalkController.CurrentWidget!.Message);
        reading.ReadOn(() => reading.Turn == 0);
        reading.Look(2);
        Assert.Equal(1, Reading.Stage.TalkRoot.TalkCount);
    }

    /// <summary>
    /// The lines make turns 0 to 20, read at a tap per frame. Balloons left over from a fade cut
    /// short would raise the count above one.
    /// </summary>
    [Fact]
    public void AMessageFadesAwayHoweverFastTheNextOnesAreRead()
    {
        var reading = Play("@fade_message\n: あ" + string.Concat(Enumerable.Repeat("\n: い", 20)));
        reading.ReadOn(() => reading.Turn == 20);
        reading.Look(2);
        Assert.Equal(1, Reading.Stage.TalkRoot.TalkCount);
    }

    [Fact]
    public void EveryBalloonPointsWhereverItMay()
    {
        // スミレ does not enter below, so she speaks from off the stage, and the last entry has two
        // speakers at once.
        string[] anywhere = ["スミレ", "アカネ", "アオイ", "ミドリ", "アカネ+ミドリ"];
        (string Balloon, string[] Speakers)[] kinds =
        [
            ("talk", anywhere),
            ("shout", anywhere),
            ("think", anywhere),
            ("more", anywhere[1..4]),
            ("retort", anywhere[1..4]),
            ("whisper", ["スミレ", "アオイ"]),
        ];
        // The kinds give 5 + 5 + 5 + 3 + 3 + 2 = 23 lines, and the test expects 23 different
        // shapes. Two speakers who share a shape within one kind would lower the number.
        var lines = kinds.SelectMany(kind => kind.Speakers.Select(speaker => $"{speaker} ({kind.Balloon}): あ")).ToList();
        var reading = Play($"@enter アカネ left\n@enter アオイ centre\n@enter ミドリ right\n{string.Join('\n', lines)}");
        HashSet<string> shapes = [];
        foreach (int turn in Enumerable.Range(0, lines.Count))
        {
            reading.ReadOn(() => reading.Turn == turn);
            mPlayer.Sees("あ");
            shapes.Add(((MovieClip)mPlayer.Finds<AdvTalkBalloonWidget>().mDisplayObject).Linkage);
        }
        Assert.Equal(lines.Count, shapes.Count);
    }

    [Fact]
    public void WhatAppearsBesideAHeadStaysOnTheScreen()
    {
        string[] effects = ["あせ", "びっくり", "はてな", "おんぷ", "いかり"];
        var lines = effects.Select(effect => $"@effect アカネ {effect}\n@effect アオイ {effect}\nアオイ: あ");
        var reading = Play($"@enter アカネ left\n@enter アオイ right\n{string.Join('\n', lines)}");
        foreach (int turn in Enumerable.Range(0, effects.Length))
        {
            reading.ReadOn(() => reading.Turn == turn);
            mPlayer.Picture("effect");
            // The clips are numbered in the order of the effects array: turn 2 looks for
            // mcEffect1022. Reordering the array would break this.
            var shown = new Sight().Named($"mcEffect{1020 + turn}").ToList();
            // One for each of the two characters, who stand at opposite sides, so both edges of
            // the screen are tried. At least nine tenths of the width must be in sight.
            Assert.Equal(2, shown.Count);
            Assert.All(shown, effect => Assert.True(effect.Seen.Width > 0.9f * effect.Whole.Width, effects[turn]));
        }
    }

    [Fact]
    public void ACharacterKeepsHerMirrorAndLosesHerTintWithHerNextFace()
    {
        var reading = Play(
            "@enter アカネ left\n@scale アカネ 2,2\nアカネ: あ\n@monotone white white\nアカネ: い\nアカネ (smile): う"
        );
        // Kept to recognise the untinted texture later; the tint swaps in another one, and the
        // next face must bring this same object back undisposed.
        var own = Left._Widget.TargetTexture!;
        // The script asks for 2,2, and the negative x is the mirroring of a character on the left,
        // which scaling must keep.
        Assert.Equal(new Vector2(-2, 2), Left._Widget.Scale);
        reading.ReadOn(() => Left._Widget.TargetTexture != own);
        reading.ReadOn(() => Left._Widget.TargetTexture == own);
        Assert.Equal((2, false), (reading.Turn, own.IsDisposed));
    }

    /// <summary>
    /// Frame 0 of the fade stands for fully visible. The 60 frames pass without a tap, so the first
    /// check still belongs to turn 0.
    /// </summary>
    [Fact]
    public void WhoeverVanishesAppearsAgain()
    {
        var reading = Play("@enter アカネ left\n@vanish アカネ\n: あ\n@appear アカネ\n: い");
        reading.Look(60);
        Assert.NotEqual(0, Left.FadeAnimation.CurrentFrame);
        reading.ReadOn(() => reading.Turn == 1);
        reading.Look(60);
        Assert.Equal(0, Left.FadeAnimation.CurrentFrame);
    }

    [Fact]
    public void WhoeverStandsInTheLightStaysStillWhileTheStoryIsTold()
    {
        var reading = Play("@enter アカネ left\n@enter アオイ right\nアカネ: あ\n: い\n: う\nアカネ: え");
        // Lets the entrance finish first, so that its movement is not taken for a change of place.
        reading.Look(10);
        var lit = Left._Widget.Position;
        var places = new HashSet<Vector2>();
        // Add comes first so that the position of each frame is recorded; with the operands
        // swapped, only those of turn 3 would be. The set must end up with the one place noted
        // above.
        reading.ReadOn(() => !places.Add(Left._Widget.Position) && reading.Turn == 3);
        Assert.Equal([lit], places);
    }

    /// <summary>
    /// The same object is brought in twice and a second light follows the first. By turn 1 the
    /// character has a single child left, and the scene of the first light is gone.
    /// </summary>
    [Fact]
    public void EveryObjectAndEveryLightGoesAgain()
    {
        var reading = Play(
            "@light Adv_Footlights\n@wait 1\n@light Fie_1001\n@enter アカネ left\n@object left Dancer\n@object left Dancer\n: あ\n: い"
        );
        reading.ReadOn(() => reading.Turn == 1);
        mPlayer.WaitsUntil(() => App.Scenes.Get("Fie_1001") != null);
        Assert.Equal((1, null), (Left.CharacterBase.GetChildCount(), App.Scenes.Get("Adv_Footlights")));
    }

    /// <summary>
    /// The clip lies at index 0 when it is behind the character and at index 1 otherwise.
    /// </summary>
    [Theory]
    [InlineData("behind", 0, false)]
    [InlineData("backwards", 10, true)]
    public void AClipOnSomebodyWhoEntersLoopsInTheDirectionOfItsFirstPass(string flag, int from, bool isBackwards)
    {
        var reading = Play($"@enter アカネ left\n@effect アカネ あせ loop from={from} {flag}\n: あ");
        var clip = (AnimationWidget)Left.CharacterBase.GetChildAtIndex(flag == "behind" ? 0 : 1)!;
        // The commands are finished once the first pass is over; three frames later the clip is
        // inside its loop, and its state shows the direction of the loop rather than of the first
        // pass.
        mPlayer.WaitsUntil(() => reading.Story.TurnList.CurrentTurn!.CommandList.IsFinished);
        reading.Look(3);
        Assert.Equal(isBackwards ? AnimationWidget.STATE_PLAYING_REVERSE : AnimationWidget.STATE_PLAYING, clip.GetPlayState());
    }

    /// <summary>
    /// The sizes cover the plain screen, one of twice the size, and a wider one.
    /// </summary>
    [Theory]
    [InlineData(640, 1136)]
    [InlineData(1280, 2272)]
    [InlineData(852, 1136)]
    public void AWipeCoversEveryWindowAndAScrollEndsAtThePicturesEdge(int width, int height)
    {
        // Set before the story starts, with a moment for the layout to follow, since the wipe is
        // measured against the screen.
        App.Screen.SetResolution(width, height);
        mPlayer.Idles(0.2f);
        Play("@background 港\n@scroll 0.2\n@wipe_out\n: あ");
        var root = Reading.Stage.BaseRoot;
        var screen = MovieClipOverlayCameraBehaviour.ScreenRectToUi();
        // The curtain is the topmost child of the root and is added only when the wipe runs, hence
        // the wait.
        mPlayer.WaitsUntil(() => root.GetChildAtIndex(root.GetChildCount() - 1) is SpriteWidget);
        var curtain = root.GetChildAtIndex(root.GetChildCount() - 1)!;
        Assert.Equal(screen.Width * 1.5f, curtain.BoundsRect.Width * curtain.Scale.X, 0.01);
        Assert.Equal(screen.Height, curtain.BoundsRect.Height * curtain.Scale.Y, 0.01);
        mPlayer.WaitsUntil(() => curtain.Parent == null);
        // At its end the curtain is centred three quarters across. On a screen 640 wide starting
        // at 0, it is 960 wide with its middle at 480, and so reaches from 0 to 960 and still
        // covers the screen.
        Assert.Equal(new Vector2(screen.X + screen.Width * 0.75f, screen.Y + screen.Height / 2), curtain.Position);
        var scenery = Reading.Stage.BackgroundRoot;
        // The right edge of the picture, its middle plus half its width, comes to rest at 320 in
        // all three windows.
        Assert.Equal(320, scenery.CurrentBgWidget.Position.X + scenery.PictureSize.X / 2, 0.01);
    }

    [Fact]
    public void AShakingBackgroundFillsTheScreen()
    {
        Play("@background 劇場\n@enter アカネ left\nアカネ: あ");
        var scenery = Reading.Stage.BackgroundRoot;
        var picture = scenery.CurrentFilterBgWidget;
        var area = picture.BoundsRect;
        // The frames are set by hand, so that each one is checked without time passing or a frame
        // being dropped. The picture must reach the corners of a stage of 640 by 1136, give or
        // take 0.1.
        for (int frame = 0; frame < scenery.ShakeAnimation.TotalFrames; frame++)
        {
            scenery.ShakeAnimation.CurrentFrame = frame;
            var corner = picture.LocalToGlobal(new(area.X, area.Y));
            var opposite = picture.LocalToGlobal(new(area.Right, area.Bottom));
            Assert.True(
                corner is { X: < 0.1f, Y: < 0.1f } && opposite is { X: > 639.9f, Y: > 1135.9f },
                $"In frame {frame} it lies from {corner} to {opposite}."
            );
        }
    }

    [Fact]
    public void AMovieEndsByItselfUnlessItIsToldToLoop()
    {
        var reading = Play(": あ");
        var video = Reading.Stage.VideoPlayer;
        int ends = 0;
        // Without loopFrom the movie reports its end once and lets go of its texture.
        video.Play("Adventure/FirstFilm", onFinished: () => ends++);
        mPlayer.WaitsUntil(() => ends == 1);
        Assert.True(video.TargetTexture!.IsDisposed);
        video.Play("Adventure/FirstFilm", loopFrom: 30, onFinished: () => ends++);
        // With a loop the count must still be 1 after 25 seconds and the texture alive. Nothing
        // taps in the meantime, so the story stays at turn 0.
        mPlayer.Idles(25);
        Assert.Equal((1, false, 0), (ends, video.TargetTexture.IsDisposed, reading.Turn));
    }

    /// <summary>
    /// These turns have no text, and what their commands start is out of sight or has nothing to
    /// wait for. The story must therefore end within 3 seconds without a tap.
    /// </summary>
    [Theory]
    [InlineData("@enter アカネ left\n@background 劇場\n@blur_bg 5\n@effect_bg 流れ星\n---", null)]
    [InlineData("@vanish right\n---", null)]
    [InlineData("@cutscene Adv_Footlights\n@wait_cutscene\n---", "no script")]
    public void WhatNobodySeesHoldsNoTurn(string lines, string? complaint)
    {
        if (complaint != null)
            mPlayer.Provokes(complaint);
        var reading = Play(lines);
        mPlayer.WaitsUntil(() => reading.Ends == 1, within: 3);
    }

    /// <summary>
    /// The turn is put together as data instead of being compiled. Command 51, the character at
    /// place 7, the fade at place 9, the sound x and the scene Nowhere each bring about one of the
    /// complaints, and the story must still end by itself.
    /// </summary>
    [Fact]
    public void WhatMakesNoSenseIsLeftOutAndTheStoryGoesOn()
    {
        foreach (
            string complaint in new[]
            {
                "no command 51",
                "no place 7",
                "no place 9",
                "'x' is no whole number",
                "Nowhere of the story is missing",
            }
        )
            mPlayer.Provokes(complaint);
        var script = AdventureScript.Empty();
        script.Turn.Add(
            new()
            {
                Comment = "",
                CharacterName = "",
                Message = "あ[play_se x]い",
                AutomaticFeed = -1,
                Character = [new() { TextureId = 1001, PositionId = 7 }],
                Command =
                [
                    new() { Id = 51 },
                    new AdvCommandData_FadeOutCharacterGenerator { Id = 7, PositionId = 9 },
                    new AdvCommandData_WaitGenerator { Id = 39, TimeSec = -1 },
                    new AdvCommandData_PlayCutSceneGenerator { Id = 20, SceneName = "Nowhere" },
                    new() { Id = 49 },
                ],
            }
        );
        var reading = new Reading(mPlayer, AdventureScript.BytesOf(script));
        mPlayer.WaitsUntil(() => reading.Ends == 1, within: 3);
    }

    /// <summary>
    /// Waits for a first turn, or for the end, as a story without anything to show may be over
    /// before a turn is seen.
    /// </summary>
    private Reading Play(string lines)
    {
        var reading = new Reading(mPlayer, Reading.Compile(lines));
        mPlayer.WaitsUntil(() => reading.Story.TurnList.CurrentTurn != null || reading.Ends > 0);
        return reading;
    }
}
