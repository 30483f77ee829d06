/*
 * Checks that a tab change keeps the old page on screen until the new one can be painted. The test
 * itself tells a slow atlas when to finish, so it can compare the picture before the tap, straight
 * after it and once the atlas is done.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Tests.Gui;

public sealed class TabTests
{
    [Fact]
    public void APageStaysUntilThatOfTheTabThatWasTappedIsPainted()
    {
        using var game = new GuiGame(
            """
            sym window
              -       rect 0,0 640x1000 fill=#ffffff
              mcTab0  clip 0,0 100x30
              mcTab1  clip 100,0 100x30
              mcPage0 clip 0,40 600x900
                - rect wxh r=8 fill=#ffeecc/#ccaa88
              mcPage1 clip 0,40 600x900
                - rect wxh r=8 fill=#ff0000/#00ff00
            """
        );
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                var window = game.Show<FrameImage>("window");
                var tabs = new TabRow<int>(window, [0, 1], tab => $"mcTab{tab}", SystemSound.Choose, Show);
                Show(0);
                // Drawn for its effect alone: the atlas has to be asked for the page's shapes
                // before it can finish them.
                Picture();
                App.Clips.Atlas.Finish(waits: true);
                var before = Picture();
                tabs[1].OnMouseClickCallback!(tabs[1]);
                Assert.Equal(before, Picture());
                App.Clips.Atlas.Finish(waits: true);
                Assert.NotEqual(before, Picture());

                void Show(int page)
                {
                    for (int i = 0; i < 2; i++)
                        window.SetVisible($"mcPage{i}", i == page);
                }

                // Pictures are compared by the textures of their batches, in drawing order.
                Texture[] Picture() => [.. window.mDisplayObject.Stage!.DrawPicture().Batches.Select(batch => batch.Texture)];
            }
        );
    }
}
