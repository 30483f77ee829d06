/*
 * Checks what the stage's picture contains while artwork is painted, kept, replaced and thrown
 * away. DrawWith runs a test's action with an atlas of its choice: SlowAtlas leaves work
 * unfinished for a while, so Picture shows what is drawn meanwhile and Painted what is drawn once
 * the work is done, and CountingAtlas counts the jobs ordered. The tests compare vertices, four to
 * a rectangle, or the textures of batches. Waiting times and the release of unused artwork advance
 * with the calls of DrawPicture, so the number and order of these calls are part of each test.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class DrawingTests
{
    private const string Library = """
        sym clip
          mcRow{0..30} row 10,10 dy=30
        sym row
          -       rect 0,0 300x28 r=8 fill=#ffeecc/#ccaa88
          txtName text 10,2 200x24 "人形 123" outline=2,#442200
          mcGauge rect 200,4 80x20 fill=#35bf86
        """;

    [Fact]
    public void AFrameInWhichNothingChangesAllocatesNothingAndDrawsAllAtOnce()
    {
        using var game = new ClipGame(Library);
        game.Show("clip");
        // Made before the measurement, so that only the frame itself is counted.
        var seen = new SeenQuads();
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                game.Step();
                seen.Take(game.Stage.DrawPicture(), new Area(0, 0, App.Screen.Width, App.Screen.Height));
            })
        );
        // One batch for panels, text and gauges means that they lie on one texture.
        Assert.Single(game.Stage.DrawPicture().Batches);
    }

    [Fact]
    public void LettersThatArePaintedInTimeDoNotMakeTheClipsDrawTwice()
    {
        using var game = new ClipGame("sym label\n  - text 0,0 70x24 \"選択\"\n");
        // The witness hangs on the same root as the label, so it is drawn once for each pass over
        // the tree. If painting the letters made the stage start over, it would count 2.
        var seen = new Witness();
        game.Stage.Root.AddChild(seen);
        game.Show("label");
        App.Clips.DrawWith(new SlowAtlas(), () => Assert.NotEmpty(Picture(game)));
        Assert.Equal(1, seen.Draws);
    }

    [Fact]
    public void ATextureIsDrawnOnceSomethingIsDrawnIntoIt()
    {
        using var game = new ClipGame(Library);
        var page = new Texture(64, 64);
        game.Stage.Root.AddChild(new Bitmap(page, new Area(0, 0, 64, 64), 64, 64));
        // The texture is still blank here and gives no batch at all. After one byte is set and
        // applied, there is exactly one batch, with this very texture.
        Assert.Empty(game.Stage.DrawPicture().Batches);
        page.Pixels[3] = 255;
        page.Apply();
        Assert.Equal(page, Assert.Single(game.Stage.DrawPicture().Batches).Texture);
    }

    [Fact]
    public void OfAGroundBeyondTheScreenOnlyWhatIsSeenIsPaintedAndTheRestOnceItMovesIn()
    {
        using var game = new ClipGame(
            """
            sym ground
              - rect -640,-568 1920x2272 fill=#ffeecc/#ccaa88
            """
        );
        var ground = game.Show("ground");
        CoversTheScreen();
        // The whole ground would be 1920 x 2272, more than 4.3 million pixels. The limit of 1.4
        // million holds only if the part beyond the screen is left out.
        Assert.InRange(Texture().Width * Texture().Height, 1, 1000 * 1400);
        // The ground now spans x from -1140 to 780 and y from -168 to 2104. It still lies over the
        // screen, but with a part that was not painted before.
        ground.X = -500;
        ground.Y = 400;
        // Before the painting is finished, there must already be something to draw, or the ground
        // would flicker as it moves.
        Assert.NotEmpty(game.Stage.DrawPicture().Batches);
        App.Clips.Atlas.Finish(waits: true);
        CoversTheScreen();

        Texture Texture() => game.Stage.DrawPicture().Batches.Single().Texture;

        // Takes the smallest rectangle around all vertices, which must contain the screen. Gaps
        // inside it would not be noticed, but the ground is a single rectangle.
        void CoversTheScreen()
        {
            var corners = game.Stage.DrawPicture().Vertices.ToArray().Select(corner => corner.Position).ToList();
            var least = corners.Aggregate(Vector2.Min);
            var most = corners.Aggregate(Vector2.Max);
            var covered = new Area(least.X, least.Y, most.X - least.X, most.Y - least.Y);
            Assert.True(covered.Covers(new Area(0, 0, App.Screen.Width, App.Screen.Height)), $"{covered}");
        }
    }

    [Fact]
    public void APanelThatSlidesInFromBelowIsPaintedOnceThoughItReachesBeyondBothSides()
    {
        using var game = new ClipGame(
            """
            sym panel
              - rect -640,0 1920x540 fill=#ffeecc/#ccaa88
            """
        );
        var panel = game.Show("panel");
        var atlas = new CountingAtlas();
        App.Clips.DrawWith(
            atlas,
            () =>
            {
                // Only the top 20 of the panel's 540 units are in view here. The count is taken
                // after this picture and must not rise when the whole height is in view, so the
                // full height has to be painted the first time.
                panel.Y = App.Screen.Height - 20;
                game.Stage.DrawPicture();
                int before = atlas.Jobs;
                panel.Y = App.Screen.Height - 540;
                game.Stage.DrawPicture();
                Assert.Equal(before, atlas.Jobs);
            }
        );
    }

    [Fact]
    public void APictureLooksTheSameAfterOneThatShowsItsPartsLarger()
    {
        const string Text = """
            sym plate part=1
              - text 0,0 20x20 "a"
              mcBadge badge 10,10 scale=$part pivot=0,0
            sym badge size=20x20
              - star 0,0 20x20 fill=#ffcc00/#aa2200 line=2,#331100
            """;
        // Shows first that the scale matters at all. Otherwise the comparison further down would
        // prove nothing.
        using (new ClipGame(Text))
            Assert.NotEqual(Paint("1"), Paint("4"));
        byte[] alone;
        using (new ClipGame(Text))
            alone = Paint("1");
        // A fresh game holds no artwork yet, so the larger star is painted first. If the small
        // plate then reused it shrunk, its bytes would differ from those painted alone.
        using (new ClipGame(Text))
        {
            Paint("4");
            Assert.Equal(alone, Paint("1"));
        }

        static byte[] Paint(string scale) =>
            new SymbolTexture
            {
                Symbol = "Test.swf:plate",
                Size = new Vector2(100, 100),
                With = [$"part={scale}"],
            }
                .Make()
                .Pixels;
    }

    [Fact]
    public void ArtworkThatNobodySeesGivesItsRoomBackAndIsThereAgainWhenItIsShown()
    {
        // Each window has its own colour, letters and text size (20 to 31), so that none can share
        // artwork with another and together they need many textures.
        var windows = Enumerable
            .Range(0, 12)
            .Select(i =>
                $"  clip\n    - rect 0,0 640x1100 fill=#0000{i:x2}/#ffffff\n    txtName text 0,0 600x90 \"窓{i}\" size={i + 20}\n"
            );
        using var game = new ClipGame("sym windows\n" + string.Concat(windows));
        var shown = game.Show("windows");
        var before = Textures();
        shown.Visible = false;
        // Drawing is what lets unused artwork age, so the hidden windows need these pictures
        // before their room is given back.
        for (int i = 0; i < 400; i++)
            game.Stage.DrawPicture();
        Assert.InRange(before.Count(texture => texture.IsDisposed), before.Count / 4, before.Count);
        shown.Visible = true;
        // The list is taken anew: textures that were given up may not turn up in the picture
        // again.
        Assert.DoesNotContain(Textures(), texture => texture.IsDisposed);

        List<Texture> Textures() => [.. game.Stage.DrawPicture().Batches.Select(batch => batch.Texture).Distinct()];
    }

    [Fact]
    public void WhatIsInViewStaysWhenOtherArtworkTakesTheRoom()
    {
        // The heights run from 700 to 711, so each popup needs artwork of its own and the atlas of
        // four pages runs short.
        var popups = Enumerable.Range(0, 12).Select(i => $"sym popup{i}\n  - rect 0,0 600x{700 + i} fill=#445566/#ffffff\n");
        using var game = new ClipGame("sym ground\n  - rect 0,0 640x1100 fill=#112233/#ffffff\n" + string.Concat(popups));
        App.Clips.DrawWith(
            new Atlas(usualPages: 4),
            () =>
            {
                game.Show("ground");
                var ground = game.Stage.DrawPicture().Batches[0].Texture;
                var others = new HashSet<Texture>();
                for (int i = 0; i < 12; i++)
                {
                    var popup = game.Show($"popup{i}");
                    game.Stage.DrawPicture();
                    App.Clips.Atlas.Finish(waits: true);
                    for (int frame = 0; frame < 20; frame++)
                        others.Add(game.Stage.DrawPicture().Batches[^1].Texture);
                    game.Stage.Root.RemoveChild(popup);
                    Assert.Equal(ground, game.Stage.DrawPicture().Batches[0].Texture);
                }
                // Proves that room was really taken from something. Without it, the ground might
                // have stayed merely because there was enough for all.
                Assert.Contains(others, texture => texture.IsDisposed);
            }
        );
    }

    [Fact]
    public void TheLoadingScreenKeepsItsArtworkWhenThatOfTheOldSceneGoes()
    {
        using var game = new ClipGame(
            """
            sym scene
              - rect 0,0 640x1100 fill=#112233/#ffffff
              - text 0,0 640x400 "人形劇場" size=400 wrap
            sym late
              - rect 0,0 640x1101 fill=#334455/#ffffff
            sym cover
              - rect 0,0 640x1102 fill=#445566/#ffffff
            """
        );
        var atlas = new SlowAtlas();
        App.Clips.DrawWith(
            atlas,
            () =>
            {
                var scene = game.Show("scene");
                int corners = Painted(game).Length;
                var old = game.Stage.DrawPicture().Batches[0].Texture;
                game.Stage.Root.RemoveChild(scene);
                var cover = game.Show("cover");
                var covered = Painted(game);
                var white = atlas.White;
                var late = game.Show("late");
                // Picture and not Painted, so that the artwork of this clip is ordered but
                // unfinished when Unload comes.
                Picture(game);
                game.Stage.Root.RemoveChild(late);
                Picture(game);

                // The painters are still busy with what came too late.
                App.Clips.Unload([]);

                Assert.True(old.IsDisposed);
                // The cover must come out of the unloading vertex for vertex as it was, with
                // nothing missing and without moving to another place in the atlas.
                Assert.Equal(covered, Picture(game));
                Assert.True(game.Stage.DrawPicture().IsWhole);
                Assert.Equal(white, atlas.White);
                game.Stage.Root.RemoveChild(cover);
                game.Show("scene");
                // The scene's artwork was thrown away, so this shows that it can be painted again
                // in full, text included.
                Assert.Equal(corners, Painted(game).Length);
            }
        );
    }

    [Fact]
    public void WhatBlinksOnAFullScreenIsNotPaintedAnewEachTime()
    {
        var parts = Enumerable.Range(0, 4).Select(i => $"sym part{i}\n  - rect 0,0 640x1100 fill=#4455{i}6/#ffffff\n");
        using var game = new ClipGame(string.Concat(parts));
        App.Clips.DrawWith(
            new Atlas(usualPages: 4),
            () =>
            {
                var shown = Enumerable.Range(0, 4).Select(i => game.Show($"part{i}")).ToArray();
                var seen = new HashSet<Texture>();
                for (int i = 0; i < 400; i++)
                {
                    // The two upper parts take turns every 10 rounds: part 2 in rounds 0 to 9,
                    // part 3 in 10 to 19, and so on, 40 turns in all.
                    shown[2].Visible = i / 10 % 2 == 0;
                    shown[3].Visible = i / 10 % 2 == 1;
                    game.Stage.DrawPicture();
                    App.Clips.Atlas.Finish(waits: true);
                    seen.UnionWith(game.Stage.DrawPicture().Batches.Select(batch => batch.Texture));
                }
                // Four full screens need at least four textures. Two more are tolerated, but
                // painting a part anew at each of its turns would soon go beyond 6.
                Assert.InRange(seen.Count, 4, 6);
            }
        );
    }

    [Fact]
    public void AWindowAppearsWithItsGroundAndNotItsWordsFirst()
    {
        using var game = new ClipGame(
            """
            sym button
              -       rect 0,0 90x30 r=8 fill=#ffeecc/#ccaa88
            sym window
              -       rect 0,0 400x700 r=8 fill=#ffeecc/#ccaa88
              mcClose button 10,10
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                game.Show("button");
                Assert.Equal(4, Painted(game).Length);
                var window = game.Show("window");
                AppearsAsAWhole();

                // By the time it opens again, its ground has been forgotten.
                window.Visible = false;
                for (int i = 0; i < 400; i++)
                    Picture(game);
                window.Visible = true;
                AppearsAsAWhole();

                void AppearsAsAWhole()
                {
                    // The button's artwork is ready from before, so mcClose could be drawn at
                    // once. It must wait for the window's ground: 4 vertices are the old button
                    // alone, 12 are that button, the ground and mcClose.
                    Assert.Equal(4, Picture(game).Length);
                    Assert.Equal(12, Painted(game).Length);
                }
            }
        );
    }

    [Fact]
    public void AScreenStaysUntilTheOneThatFollowsItIsWhole()
    {
        using var game = new ClipGame(
            """
            sym first
              -      rect 0,0 600x900 fill=#ffeecc/#ccaa88
            sym second
              -      rect 0,0 600x900 fill=#ff0000/#00ff00
              mcFace slot 10,10 0x0
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var first = game.Show("first");
                var shown = new Texture(8, 8);
                first.AddChild(new Bitmap(shown, new Area(0, 0, 8, 8), 8, 8));
                Painted(game);
                var before = Ground();
                first.Visible = false;
                // The old screen loses one of its textures while it is still being shown, and must
                // stay all the same.
                shown.Dispose();
                var second = game.Show("second");
                // Her picture is on its way.
                var face = new Bitmap(null, default, 64, 64) { IsOutdated = true };
                ((MovieClip)second.Child("mcFace")!).AddChild(face);
                Assert.Equal(before, Ground());
                Painted(game);
                // The second screen's own artwork is painted by now, but its face is still
                // outdated, and that alone holds it back.
                Assert.Equal(before, Ground());
                // Nobody waits for long.
                for (int i = 0; i < 60; i++)
                    Picture(game);
                Assert.NotEqual(before, Ground());
            }
        );

        Texture Ground() => game.Stage.DrawPicture().Batches[0].Texture;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    public void APageStaysUntilTheOneThatWasAskedForIsThereAndPainted(int framesToAnswer)
    {
        using var game = new ClipGame(
            """
            sym first
              -      rect 0,0 20x20 fill=#ffeecc/#ccaa88
            sym second
              -       rect 0,0 600x900 fill=#ff0000/#00ff00
              mcClose rect 10,10 20x20 fill=#ffeecc
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var first = game.Show("first");
                var before = Painted(game);
                App.Screen.AwaitPage();
                first.Visible = false;
                // First the old page stays while the answer is awaited, then for as long as the
                // new page is being painted. The 8 vertices at the end are the new page's ground
                // and mcClose.
                Stays(framesToAnswer);
                game.Show("second");
                App.Screen.ShowPage();
                Stays(SlowAtlas.Frames);
                Assert.Equal(8, Picture(game).Length);

                void Stays(int frames)
                {
                    for (; frames > 0; frames--)
                    {
                        Assert.Equal(before, Picture(game));
                        // No game frames run in this test, so it counts the waiting time down
                        // itself, once for each picture.
                        App.Screen.FramesToPage--;
                    }
                }
            }
        );
    }

    /// <summary>
    /// Something happens every 18 frames. With one page, it is shown at frame 18 and the old one
    /// must go between 25 and 30. With two, frame 18 begins a second wait, the page is shown at 36
    /// and the old one goes between 35 and 40.
    /// </summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 40)]
    public void ThePageBeforeIsGoneInTimeEvenWhereTwoAreAwaitedInARow(int pages, int mostFrames)
    {
        using var game = new ClipGame(
            """
            sym page
              -      rect 0,0 600x900 fill=#ffeecc
              mcFace slot 10,10 0x0
            """
        );
        App.Screen.AwaitPage();
        int frames = 0;
        while (game.Stage.DrawPicture().IsLast)
        {
            frames++;
            App.Screen.FramesToPage--;
            if (frames == 18 * pages)
            {
                var place = (MovieClip)game.Show("page").Child("mcFace")!;
                // This face never arrives, so the wait can only end by running out of time.
                place.AddChild(new Bitmap(null, default, 64, 64) { IsOutdated = true });
                App.Screen.ShowPage();
            }
            else if (frames % 18 == 0)
                App.Screen.AwaitPage();
        }
        Assert.InRange(frames, mostFrames - 5, mostFrames);
    }

    [Fact]
    public void ASceneBeginsInTimeAndItsArtworkFollows()
    {
        using var game = new ClipGame(
            """
            sym first
              -      rect 0,0 20x20 fill=#ffeecc/#ccaa88
            sym second
              -      rect 0,0 600x900 fill=#ff0000/#00ff00
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var first = game.Show("first");
                var before = Painted(game);
                App.Screen.AwaitScene(2);
                first.Visible = false;
                game.Show("second");
                // The old picture stays for exactly the two frames asked for. After that it goes
                // even though nothing of the new scene is painted, which is why an empty picture
                // follows.
                for (; App.Screen.FramesToScene > 0; App.Screen.FramesToScene--)
                    Assert.Equal(before, Picture(game));
                Assert.Empty(Picture(game));
                Assert.Equal(4, Painted(game).Length);
            }
        );
    }

    [Fact]
    public void WhatAPlaceInAWindowShowsStaysUntilWhatFollowsItIsPainted()
    {
        using var game = new ClipGame(
            """
            sym window
              -       rect 0,0 400x700 fill=#ffeecc
              mcPlace slot 10,10 0x0
            sym first
              -       rect 0,0 300x30 r=8 fill=#ffeecc/#ccaa88
            sym second
              -       rect 0,0 300x30 r=8 fill=#ff0000/#00ff00
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var place = (MovieClip)game.Show("window").Child("mcPlace")!;
                var first = App.Clips.Create("Test.swf:first");
                place.AddChild(first);
                var before = Painted(game);
                // Old and new are different clips here. What links them is the place they share,
                // and the window around it has not changed.
                place.RemoveChild(first);
                place.AddChild(App.Clips.Create("Test.swf:second"));
                Assert.Equal(before, Picture(game));
                Assert.NotEqual(before, Painted(game));
            }
        );
    }

    [Fact]
    public void WhatChangesKeepsItsLastPictureUntilTheNewOneIsPainted()
    {
        using var game = new ClipGame(
            """
            sym tab states=2
              -       rect 0,0 300x30 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              txtName text 10,2 70x24 "選択"
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var tab = game.Show("tab");
                var before = Painted(game);
                tab.CurrentFrame = 2;
                Assert.Equal(before, Picture(game));
                tab.X = 10;
                // The expected picture is the old one shifted by 10, with all else in each vertex
                // as before: a clip that waits keeps its old look but follows its new position at
                // once.
                ClipVertex[] moved =
                [
                    .. before.Select(corner => corner with { Position = corner.Position + new Vector2(10, 0) }),
                ];
                Assert.Equal(moved, Picture(game));
                Assert.NotEqual(moved, Painted(game));
            }
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheRowsOfAListThatShowsSomethingElseChangeTogether(bool isPage)
    {
        using var game = new ClipGame(
            """
            sym row states=3
              -       rect 0,0 300x30 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00|#0000ff/#00ff00
              txtName text 10,2 70x24 "選択"
            sym list
              mcRow0  row 0,0
              mcRow1  row 0,40
            sym window states=2
              -       rect 0,0 400x700 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              mcList  list 10,10
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var window = game.Show("window");
                var list = (MovieClip)window.Child("mcList")!;
                var rows = list.Children.Cast<MovieClip>().ToArray();
                // Paints the first row's second state in advance and then goes back. Later that
                // row could change immediately while the other still waits for its third state,
                // and this is what ChangesAtOnce must prevent.
                rows[0].CurrentFrame = 2;
                Painted(game);
                rows[0].CurrentFrame = 1;
                var before = Painted(game);
                rows[0].CurrentFrame = 2;
                rows[1].CurrentFrame = 3;
                list.ChangesAtOnce = true;
                // All around it waits at first.
                if (isPage)
                    App.Screen.AwaitPage();
                else
                    window.CurrentFrame = 2;
                Assert.Equal(before, Picture(game));
                // Both lines run in either case and end whichever wait was begun above. The list
                // must then go on waiting by itself until both rows are painted.
                App.Screen.ShowPage();
                window.CurrentFrame = 1;
                Assert.Equal(before, Picture(game));
                Assert.NotEqual(before, Painted(game));
            }
        );
    }

    [Fact]
    public void AListThatShowsSomethingElseAwaitsItsFacesToo()
    {
        using var game = new ClipGame(
            """
            sym row states=2
              -       rect 100,0 30x30 fill=#ffeecc|#ff0000
              mcFace  slot 0,0 0x0
            sym list
              mcRow0  row 0,0
              mcRow1  row 0,40
            """
        );
        var list = (MovieClip)game.Show("list");
        var rows = list.Children.Cast<MovieClip>().ToArray();
        var place = (MovieClip)rows[0].Child("mcFace")!;
        var face = AddFace(place);
        var before = Painted(game);
        // The face belongs to the first row, but the change is in the second. As the list changes
        // at once, the second row has to wait for it too.
        face.IsOutdated = true;
        rows[1].CurrentFrame = 2;
        list.ChangesAtOnce = true;
        Assert.Equal(before, Picture(game));

        // A fresh face in the same place ends the wait, and the second row's new state is seen.
        place.RemoveChild(face);
        AddFace(place);
        Assert.NotEqual(before, Picture(game));
    }

    [Fact]
    public void WhatGrowsAroundItsMiddleStaysInViewUntilItIsPaintedLarger()
    {
        using var game = new ClipGame("sym star\n  - rect 0,0 300x300 r=8 fill=#ffeecc/#ccaa88\n");
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var star = game.Show("star");
                star.Position = new Vector2(150);
                Assert.NotEmpty(Painted(game));
                // The middle stays at 300: first 150 + 300 / 2, then 60 + 480 / 2. Scale and
                // position change together, and the old artwork must still fill in for the larger
                // one.
                star.Scale = new Vector2(1.6f);
                star.Position = new Vector2(60);
                Assert.NotEmpty(Picture(game));
            }
        );
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void APartOfAWindowThatHasWaitedCanWaitAfterIt(float place)
    {
        using var game = new ClipGame(
            """
            sym tab states=2
              -       rect 0,0 300x30 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              txtName text 10,2 70x24 "選択"
            sym window states=2
              -      rect 0,0 400x700 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              mcTab  tab 10,10
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                // These tabs come before the window in the vertex list. Once they are hidden, the
                // window's vertices begin at 0 and no longer at their old index, so a kept picture
                // must not be looked up by the place it had.
                var others = Enumerable.Range(0, 5).Select(_ => game.Show("tab")).ToArray();
                int hidden = Painted(game).Length;
                var window = game.Show("window");
                window.X = place;
                window.Y = place;
                var before = Painted(game)[hidden..];
                foreach (var other in others)
                    other.Visible = false;
                window.CurrentFrame = 2;
                Assert.Equal(before, Picture(game));
                // The window is back in its painted state and only the tab has changed. It has to
                // find its own old part within the picture that was kept for the whole window.
                window.CurrentFrame = 1;
                ((MovieClip)window.Child("mcTab")!).CurrentFrame = 2;
                Assert.Equal(before, Picture(game));
            }
        );
    }

    [Theory]
    [InlineData(1.4f)]
    [InlineData(0.6f)]
    public void ArtworkAndTextAreStretchedUntilTheWindowKeepsItsNewSizeAndThenPaintedAnew(float scale)
    {
        using var game = new ClipGame(Library);
        game.Show("clip");
        var atlas = new CountingAtlas();
        App.Clips.DrawWith(
            atlas,
            () =>
            {
                game.Stage.DrawPicture();
                int before = atlas.Jobs;

                App.Screen.WindowScale = scale;
                // The first picture at the new scale orders nothing, since the size may still be
                // changing. The second finds the same scale again, and only then is the artwork
                // ordered anew.
                game.Stage.DrawPicture();
                Assert.Equal(before, atlas.Jobs);

                game.Stage.DrawPicture();
                Assert.True(atlas.Jobs > before);
                Assert.Equal(scale, atlas.Scale);
            }
        );
    }

    [Fact]
    public void WhatLosesAFaceWhileItWaitsTakesNothingElseInItsPlace()
    {
        using var game = new ClipGame(
            """
            sym tab states=2
              -       rect 0,0 300x30 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              mcFace  slot 0,0 0x0
            sym window states=2
              -      rect 0,0 400x700 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
              mcTab  tab 10,10
              -      rect 10,50 60x60 r=8 fill=#ffeecc/#ccaa88
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var window = game.Show("window");
                var tab = (MovieClip)window.Child("mcTab")!;
                var texture = new Texture(4, 4);
                texture.Pixels[3] = 255;
                var face = new Bitmap(texture, new Area(0, 0, 4, 4), 64, 64);
                ((MovieClip)tab.Child("mcFace")!).AddChild(face);
                Painted(game);
                texture.Dispose();
                window.CurrentFrame = 2;
                var before = Seen();
                // The window's ground, the tab's ground and the rectangle at 10,50 remain. The
                // face has lost its texture and no longer counts.
                Assert.Equal(3, before.Length);
                window.CurrentFrame = 1;
                // Now the tab alone waits and falls back on its kept part. If the lost face
                // shifted the count, the tab would take the rectangle that follows it as its own.
                tab.CurrentFrame = 2;
                Assert.Equal(before, Seen());
            }
        );

        // Leaves out rectangles whose first and third corners coincide, as they have no extent and
        // cannot be seen, and keeps one corner of each of the others.
        Vector2[] Seen() =>
            [
                .. Picture(game)
                    .Select(corner => corner.Position)
                    .Chunk(4)
                    .Where(quad => quad[0] != quad[2])
                    .Select(quad => quad[0]),
            ];
    }

    [Fact]
    public void AFaceIsSeenWithItsOwnNameOnly()
    {
        using var game = new ClipGame(
            """
            sym card states=2
              -      rect 100,0 30x30 fill=#ffeecc|#ff0000
              mcFace slot 0,0 0x0
            """
        );
        var card = game.Show("card");
        var place = (MovieClip)card.Child("mcFace")!;
        var face = AddFace(place);
        var before = Painted(game);
        face.IsOutdated = true;
        card.CurrentFrame = 2;
        Assert.Equal(before, Picture(game));

        // Whoever waits for long sees the name alone.
        for (int i = 0; i < 60; i++)
            Picture(game);
        // One rectangle fewer: the card has taken its new state and leaves the outdated face out.
        Assert.Equal(before.Length - 4, Picture(game).Length);
        place.RemoveChild(face);
        face = AddFace(place);
        Assert.Equal(before.Length, Picture(game).Length);

        // In a list, the card comes in again for somebody else.
        face.IsOutdated = true;
        // A small move of 10 lets a waiting clip keep its old picture. Here the card jumps by 200
        // with an outdated face, and the face must be gone in the very next picture, without the
        // long wait from above.
        card.X = 200;
        Assert.Equal(before.Length - 4, Picture(game).Length);
    }

    /// <summary>
    /// Returns the face so that a test can mark it as outdated or remove it. One byte is set
    /// because a blank texture would not be drawn.
    /// </summary>
    private static Bitmap AddFace(MovieClip place)
    {
        var texture = new Texture(4, 4);
        texture.Pixels[3] = 255;
        var face = new Bitmap(texture, new Area(0, 0, 4, 4), 64, 64);
        place.AddChild(face);
        return face;
    }

    /// <summary>
    /// Draws one picture, which also counts as a frame for all that waits. The vertices are copied,
    /// so a result can be compared with later pictures.
    /// </summary>
    private static ClipVertex[] Picture(ClipGame game) => game.Stage.DrawPicture().Vertices.ToArray();

    /// <summary>The picture once all of it is painted.</summary>
    private static ClipVertex[] Painted(ClipGame game)
    {
        // The first picture is needed to order the missing artwork, as Finish can only complete
        // what was ordered. The last one then shows the result.
        Picture(game);
        App.Clips.Atlas.Finish(waits: true);
        return Picture(game);
    }

    private sealed class Witness() : Bitmap(null, default, 0, 0)
    {
        public int Draws { get; private set; }

        /// <summary>
        /// Counts without calling the base, so it adds nothing to the picture.
        /// </summary>
        protected internal override void Draw(DrawList list, in DrawState state) => Draws++;
    }

    private sealed class CountingAtlas : Atlas
    {
        public int Jobs { get; private set; }

        protected override void Order(PaintJob job)
        {
            // The job is still handed on, so painting goes on as usual while it is counted.
            Jobs++;
            base.Order(job);
        }
    }
}
