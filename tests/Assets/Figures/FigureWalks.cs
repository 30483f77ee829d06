/*
 * Plays through whole screens by means of a Player, which taps, waits and takes pictures, and then
 * checks what the screens left behind. The gallery tests open a single page with figures or
 * portraits. The last test goes back and forth between title and home and compares the resource
 * counts of the visits, so that a leak shows as a difference.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Assets;
using Vantrel.DevTools;
using Vantrel.Media;

namespace Vantrel.Tests.Assets;

public class FigureWalks
{
    [Fact]
    public void DressingBothAvatars()
    {
        using var player = Player.InGallery<WidgetsPage>();
        player.Provokes($"({FiguresPage.UnknownId})");
        App.Scenes.Find(nameof(WidgetGallery))!.Get<WidgetGallery>()!.Open(typeof(FiguresPage));
        var page = player.Finds<FiguresPage>();
        // Compares the colours of the avatar built from separate parts with those of the merged
        // one. The second of idling comes first because a tap only starts the change, and the
        // meshes must have settled.
        void SeesBothAlike()
        {
            player.Idles(1);
            Assert.Equal(page.Separate.Skin().SharedMesh!.Colours, page.Merged.Skin().SharedMesh!.Colours);
        }

        SeesBothAlike();
        player.Picture("as worn");
        player.Tap("えがお");
        foreach (int part in Enumerable.Range(0, AvatarFactory.MaxAvatarParts))
            player.Tap($"mcPart{part}/mcOnBtn");
        // Taps on part 2 until part 3 reads "none", so the choice of one part has to empty the
        // other. The loop ends only when that text appears.
        while (player.Reads("mcPart3/txtId") != "なし")
            player.Tap("mcPart2/mcBackBtn");
        SeesBothAlike();
        // The smile was chosen before the parts were changed. Both avatars must still wear it, so
        // a rebuild has to carry the face over.
        Assert.All([page.Separate, page.Merged], avatar => Assert.Equal(2, avatar!.Get<BaseUvFacialAnimation>()!.AnimeId));
        player.Picture("long top");

        player.Tap("mcBar/mcPrevBtn");
        player.Idles(1);
        // The counts cannot be negative, so a sum of zero means that none of the three kinds is
        // left after leaving the page.
        Assert.Equal(0, FigureGame.CountOf("Ava_Base") + FigureGame.CountOf("Ene_") + FigureGame.CountOf("Wep_"));
    }

    [Fact]
    public void NinetyPortraits()
    {
        using var player = Player.InGallery<PortraitsPage>();
        player.Sees("90 / 90");
        player.Idles(0.2f);
        player.Picture("portraits");
    }

    [Fact]
    public void HomeAgainAndAgainWithPortraitsUnderWay()
    {
        using var player = Player.Start();
        // Equal visits collapse into one entry of the set. If each visit left one more object
        // behind, ten visits would give ten entries and the final check would fail.
        var visits = new HashSet<(int Kept, int Bundles, int Objects, Vector3 Place)>();
        for (int visit = 0; visit < 10; visit++)
        {
            // These forty portraits are not waited for, so the scene change hits them while they
            // are under way.
            for (int user = 0; user < 40; user++)
                ServiceLocator.Require<ThumbnailRenderer>().CreateSprite(user, new SceneObject(), ThumbnailRenderer.Type.Icon);
            global::Menu.CommonUtility.StartPreloadChangeScene("SceneTitle", true, ELoadingEffectType.Type0);
            player.Reaches("SceneTitle");
            // Asked on the title screen, where the portrait of user 0 must be gone, whether it was
            // finished or not.
            Assert.Null(ServiceLocator.Require<ThumbnailRenderer>().CreateSpriteIfExist(0, ThumbnailRenderer.Type.Icon));
            player.GoIn();
            player.Idles(2);
            var doll = ServiceLocator.Require<MyPageResourcesManager>().DollObject!;
            int objects = App.Scenes.All.Sum(scene => scene.Roots.Count);
            visits.Add(
                (ResourceManager.Instance.CachedNumber, AssetBundleManager.Instance.LoadedCount, objects, doll.Transform.Position)
            );
        }
        Assert.Single(visits);
        player.Picture("home");
    }
}
