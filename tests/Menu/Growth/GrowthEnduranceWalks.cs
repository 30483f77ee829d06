/*
 * Uses the growth screens long and at random, then checks that they still work and hold on to
 * nothing they should have let go. One test lets a Tapper with a fixed seed roam each scene. The
 * other plays fifty stagings and compares the counts of objects and cached resources after the
 * first and the last.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Assets;

namespace Vantrel.Tests.Menu;

/// <summary>What must hold on the screens of growth however long and however wildly they are used.</summary>
public class GrowthEnduranceWalks
{
    [Theory]
    [InlineData("MenuNewEnhance")]
    [InlineData("MenuFilm")]
    [InlineData("MenuSellFilm")]
    public void TheTapperFindsNoFault(string scene)
    {
        using var player = Player.Start("veteran");
        // The last value must equal the number of taps asked for, so a run that ends early fails.
        Assert.Equal(150, new Tapper(player, seed: 3).StaysIn(scene, () => CommonUtility.GoTo(scene), taps: 150).Last());
    }

    [Fact]
    public void FiftyStagingsHoldNoMoreThanOneAndAResetCancelsWhatIsUnderWay()
    {
        using var player = Player.Start("veteran");
        player.ToDollGrowth();
        player.Sees("ピノ一覧(強化)");
        var staging = ServiceLocator.Require<CutSceneEnhanceStaging>();
        int finished = 0;
        List<WeakReference> pictures = [];

        Start(1001);
        Start(1002);
        // Two stagings are under way here. After the reset neither may report its end, so finished
        // stays 0.
        staging.ResetCutscene();
        player.Idles(2);
        Assert.Empty(GrowthSteps.Staged());
        Assert.Equal(0, finished);

        // 1003 gives the baseline, 1004 to 1051 are 48 more, and 1052 is the fiftieth.
        var afterOne = Play(1003);
        for (int dollId = 1004; dollId < 1052; dollId++)
            Play(dollId);
        Assert.Equal(afterOne, Play(1052));
        player.Picture("after"); // a window holds what it drew last
        GC.Collect();
        pictures.ForEach(Finish); // whoever paints one holds it until then
        GC.Collect();
        Assert.DoesNotContain(pictures, picture => picture.IsAlive);

        static void Finish(WeakReference picture) => _ = (picture.Target as Texture)?.Pixels;

        void Start(int dollId) => staging.StartCutScene(DefenderType.Doll_Enhance, done => Load(dollId, done), () => finished++);

        void Load(int dollId, Action<Sprite?> done) =>
            ResourceManager.Instance.GetDollCardIllustNamePictureAsync(
                dollId,
                sprite =>
                {
                    // Held weakly, since a strong reference in this list would itself keep the
                    // picture alive.
                    pictures.Add(new(sprite!.Texture));
                    done(sprite);
                }
            );

        (int, int) Play(int dollId)
        {
            int before = finished;
            Start(dollId);
            player.WaitsUntil(() => finished == before + 1);
            Assert.Equal(3, GrowthSteps.Staged().Count());
            staging.ResetCutscene();
            return (Camera.Main!.Object.Subtree().Count(), ResourceManager.Instance.CachedNumber);
        }
    }
}
