/*
 * Renders figures and a pond into a 512 by 512 texture and compares the pixels with tolerances
 * instead of stored pictures. The constructor opens the window, starts a game on the content
 * folder, loads the root scene and sets up a camera. Look aims that camera, and Picture renders it
 * by hand without stepping the game, so time passes between two pictures only where a test calls
 * Step. AssertAlike and Differences turn pairs of pictures into counts of pixels that differ.
 */
using System.Runtime.InteropServices;
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Media;
using Vantrel.Runtime.Device;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Tests;

/// <summary>The game's own figures and its pond, as the graphics card draws them.</summary>
[Collection("Window")]
public sealed class FigurePictureTests : IDisposable
{
    private const int Size = 512;

    /// <summary>
    /// Opened by an initializer, so the window is there before the constructor's body creates the
    /// game and its graphics. Dispose takes them down in reverse.
    /// </summary>
    private readonly DesktopWindow mWindow = DesktopWindow.Open("test");
    private readonly TestGame mGame;
    private readonly Camera mCamera;

    public FigurePictureTests()
    {
        var content = new ContentLibrary(typeof(GameManager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        mGame = new TestGame(
            new Platform
            {
                Graphics = new SparingGraphics(),
                Content = content,
                ReadClips = Platform.ReadClipFile,
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
            }
        );
        App.Scenes.Load(RootScene.Name);
        // The tests go through ResourceManager.Instance and the factories, so the root scene gets
        // a few frames before they start.
        mGame.Step(3);
        mCamera = new Camera
        {
            Enabled = false,
            FieldOfView = 40,
            TargetTexture = new Texture(Size, Size, isRenderTarget: true),
        };
        new SceneObject().Add(mCamera);
        Look(new Vector3(0, 1.4f, 4.2f), new Vector3(0, 1.3f, 0));
    }

    private static ResourceManager Resources => ResourceManager.Instance;

    public void Dispose()
    {
        mGame.Dispose();
        mWindow.Dispose();
    }

    [Theory]
    [InlineData(30002, 40002, 0, 4.2f)]
    [InlineData(30009, 0, 5, 4.2f)]
    [InlineData(30004, 40004, 6, 14)] // the coarse meshes
    public void BothBuildsOfAnAvatarLookAlike(int top, int bottom, int expression, float distance)
    {
        Look(new Vector3(0, 1.4f, distance), new Vector3(0, 1.3f, 0));
        var parts = new AvatarPartsInfo(10003, 20003, top, bottom, 50002);
        AssertAlike(AvatarFactory.CreateGameObject(parts)!, AvatarFactory.CreateAvatarUnion(parts, true)!, expression);
    }

    [Theory]
    [InlineData("Stamp/stamp_01_00")]
    [InlineData("Avatar/Base")]
    public void APictureThatWasShownCanStillBeCopiedIntoAnAtlas(string path)
    {
        var picture = App.Content.Find<Sprite>(path)?.Texture ?? App.Content.Find<Texture>(path)!;
        // A copy, so that a change Paint made to the picture's own array would show in the
        // comparison.
        byte[] painted = [.. picture.Pixels];
        App.Graphics.Paint(picture, mCamera.TargetTexture, new Material());
        Assert.Equal(painted, picture.Pixels);
    }

    [Fact]
    public void TheDollBuilderKeepsTheLookOfEachDollOfAFrameAndOfOneFromThePool()
    {
        var plain = App.Content.Template("Characters/Doll/Dol_1060_conv")!.Clone();
        // One doll is made and destroyed before the next two are made, with no step between, so
        // first is created after a return and shares its frame with second.
        Resources.DestroyGameObject(DollFactory.CreateDollUnion(Resources, 1060));
        var first = DollFactory.CreateDollUnion(Resources, 1060)!;
        var second = DollFactory.CreateDollUnion(Resources, 1060)!;
        // AssertAlike hides just the two figures it is given, so a third left active would stand
        // in both pictures.
        second.SetActive(false);
        Assert.Single(first.GetInChildren<SkinnedMeshRenderer>()!.SharedMesh!.Parts);
        AssertAlike(plain, first, 3);
    }

    [Fact]
    public void APortraitHasOpenEyesAndStaysInItsCell()
    {
        var atlas = new ThumbnailRenderTexture(new Vector2(100, 128));
        var avatar = Resources.CreateAvatar(new(10001, 20001, 30001, 40001, 0), AnimatorType.Battle, 0)!;
        avatar.Transform.Position = new Vector3(30, 4, 9);
        // The empty object takes the first cell and draws nothing, which moves the avatar to the
        // second cell, at columns 100 to 199.
        atlas.AddResourceInfoAsync(1, new SceneObject(), null);
        // The avatar is set blinking on purpose: the checks for blue below fail if it is pictured
        // with closed eyes.
        atlas.AddResourceInfoAsync(2, avatar, null, model => model.Get<IFace>()!.IsBlinking = true);
        mGame.Step(4);
        var page = MemoryMarshal
            .Cast<byte, Rgba>(atlas.GetTexture(2)!.Pixels)
            .ToArray()
            .Index()
            .Where(pixel => pixel.Item.A > 0)
            .ToList();
        // The page is 1024 pixels wide, so index 2198 is column 150 of row 2. A pixel that is not
        // fully transparent outside columns 100 to 199 or rows 0 to 127 has left the cell.
        Assert.All(page, pixel => Assert.True(pixel.Index % 1024 is >= 100 and < 200 && pixel.Index / 1024 < 128));
        // Eyes are found as pixels whose blue exceeds red by more than 60, in rows 36 to 69.
        // Column 150 halves the cell, so there must be an eye on either side.
        var blueOfEyes = page.Where(pixel => pixel.Item.B > pixel.Item.R + 60 && pixel.Index / 1024 is > 35 and < 70).ToList();
        Assert.Contains(blueOfEyes, pixel => pixel.Index % 1024 < 150);
        Assert.Contains(blueOfEyes, pixel => pixel.Index % 1024 > 150);
    }

    [Fact]
    public void ThePondMirrorsWhoeverStandsAtItAndItsGrassSways()
    {
        var pond = App.Content.Template("Field/Pond")!.Clone();
        Look(new Vector3(0, 2.5f, 6.5f), new Vector3(0, 0, -2));
        var still = Picture();
        var doll = Resources.CreateDoll(1001, AnimatorType.Battle, 0)!;
        doll.Transform.Position = pond.Transform.Child("Visitor")!.Position;
        int half = Size * Size / 2;
        // Compares the first 256 rows, where 200 to 32768 of 131072 pixels must change: enough for
        // a reflection, too few for a wholly different picture.
        Assert.InRange(Differences(still[..half], Picture()[..half]), 200, half / 4);

        // With the doll and the water's surface hidden, what still changes over 15 steps must come
        // from the rest of the pond.
        doll.SetActive(false);
        pond.Transform.Child("Surface")!.Object.SetActive(false);
        still = Picture();
        mGame.Step(15);
        Assert.InRange(Differences(still, Picture()), 50, half);
    }

    /// <summary>
    /// Blue is left out. Red off by 40 and green by 30 make 70 and count; red off by 60 alone does
    /// not.
    /// </summary>
    private static int Differences(Rgba[] one, Rgba[] other) =>
        one.Zip(other).Count(pair => Math.Abs(pair.First.R - pair.Second.R) + Math.Abs(pair.First.G - pair.Second.G) > 60);

    private void AssertAlike(SceneObject one, SceneObject other, int expression)
    {
        Rgba[] Alone(SceneObject shown, int face)
        {
            foreach (var figure in new[] { one, other })
                figure.SetActive(figure == shown);
            shown.Get<BaseUvFacialAnimation>()!.ChangeAnimeId(face);
            return Picture();
        }

        // The change of face gives the scale for the allowed difference: if two faces differ in
        // 100 pixels, the builds may differ in at most 49. The expression must not be 2, or
        // betweenFaces would compare a face with itself and the check would fail.
        int betweenBuilds = Differences(Alone(one, expression), Alone(other, expression));
        int betweenFaces = Differences(Alone(other, expression), Alone(other, 2));
        Assert.True(betweenBuilds * 2 < betweenFaces, $"{betweenBuilds} pixels tell the builds apart, {betweenFaces} two faces");
    }

    private void Look(Vector3 from, Vector3 at)
    {
        mCamera.Transform.Position = from;
        mCamera.Transform.LookAt(at);
    }

    private Rgba[] Picture()
    {
        mCamera.Render();
        var pixels = new Rgba[Size * Size];
        App.Graphics.Read(mCamera.TargetTexture!, 0, 0, Size, Size, MemoryMarshal.AsBytes(pixels.AsSpan()));
        return pixels;
    }
}
