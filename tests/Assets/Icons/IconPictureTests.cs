/*
 * Draws icons, enlarged cells and blurred pictures with real graphics and reads the pixels back.
 * Source pictures are painted in plain colours by TestPictures, so that a single pixel tells which
 * source it came from and whether it is upside down. Rows count from the bottom.
 */
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;
using static Vantrel.Tests.Icons.TestPictures;

namespace Vantrel.Tests.Icons;

/// <summary>What the graphics card makes of icons.</summary>
[Collection("Window")]
public sealed class IconPictureTests : IDisposable
{
    /// <summary>
    /// The window must be open before the game gets its graphics, which the order of these fields
    /// ensures. The shared collection keeps xUnit from running these tests alongside others of the
    /// same collection.
    /// </summary>
    private readonly DesktopWindow mWindow = DesktopWindow.Open("test");
    private readonly TestGame mGame = new(new Platform { Graphics = new WindowGraphics() });

    private static ResourceManager Resources => ResourceManager.Instance;

    public void Dispose()
    {
        // The game goes first, while the window it draws with is still there.
        mGame.Dispose();
        mWindow.Dispose();
    }

    /// <summary>The badge is red above and green below, and the part of the icon that it covers is given.</summary>
    [Theory]
    [InlineData("Character/Icon/Cha_1001_Icon_b", 160, 0, 91, 66)]
    [InlineData("Character/Icon/Cha_1001_Icon_c", 128, 0, 81, 57)]
    [InlineData("Ico_Avater/Ico_avatar_01001", 128, 78, 127, 43)]
    public void ABadgeLiesInItsCornerTheRightWayUp(string path, int size, int left, int right, int top)
    {
        // The upper eight rows are left empty, so an icon that is turned over shows blue at its
        // upper edge.
        Hold(path, Painted(size, size, (_, y) => y < size - 8 ? Blue : Nothing));
        // The badge is held under two paths because the icon kinds look for it in different
        // places. Pictures added this way are found without being loaded.
        foreach (string badge in new[] { "Character/Icon/rare03", "Ico_Avater/Quality0003" })
            Hold(badge, Painted(92, 68, (_, y) => y < 34 ? Green : Red));
        var icon = (
            path[^1] switch
            {
                'b' => Resources.CreateDrivePinoIcon(1001, 3),
                'c' => Resources.CreateBasicPinoIcon(1001, 3),
                _ => Resources.CreateEquipIcon(1001, 3),
            }
        )!;
        Assert.Equal([Green, Green, Red, Red], [icon.At(left, 0), icon.At(right, 0), icon.At(left, top), icon.At(right, top)]);
        // Just above and just beside the badge the icon must still be blue. The side is the one
        // with room: a badge at 78 is tested at 76, one from 0 to 91 at 93.
        Assert.Equal(
            [Blue, Blue, Nothing],
            [icon.At(left, top + 2), icon.At(left > 0 ? left - 2 : right + 2, 0), icon.At(64, size - 1)]
        );

        static void Hold(string path, Sprite sprite) => Resources.AddResourceReference(path, null, sprite, false, false, false);
    }

    [Fact]
    public void AnEnlargedCellShowsNothingOfItsNeighboursAndFollowsItsPicture()
    {
        using var cache = new TextureCache<int>(new Vector2(8), 3, 3);
        // Nine cells fill a page of three by three, and key 4 lies in the middle with red
        // neighbours on all sides. Colour that leaks in during scaling would therefore be red.
        var cells = Enumerable.Range(0, 9).Select(key => cache.GetSprite(key, fill => fill(Plain(Red, 8, 8)))).ToArray();
        var slot = new EmptyWidget();
        slot.ShowPicture(done => done(cells[4]), size: 64);
        foreach (uint colour in new[] { Green, Blue })
        {
            // Only the cell is painted again while the slot keeps the sprite it was given, so the
            // new colour has to appear without another request.
            cache.SetSprite(4, Plain(colour, 8, 8));
            var list = new DrawList();
            list.Show(
                slot.mDisplayObject,
                new DrawState(Matrix3x2.CreateTranslation(32, 32), Colour.White, new Area(0, 0, 64, 64))
            );
            using var canvas = new Texture(64, 64, isRenderTarget: true);
            App.Graphics.Draw(list, canvas);
            var seen = GraphicsUtility.Keep(Resources, canvas);
            Assert.Equal([colour], Enumerable.Range(0, 64 * 64).Select(i => seen.At(i % 64, i / 64)).Distinct());
        }
    }

    [Fact]
    public void TheBlurSoftensASpriteAndNothingAroundIt()
    {
        var part = new Area(128, 64, 128, 64);
        var sheet = Painted(
            256,
            256,
            (x, y) =>
                !part.Contains(new Vector2(x, y)) ? Green
                : x < 192 ? Red
                : Blue
        );
        var soft = GraphicsUtility.CreateGaussBlur(new Sprite(sheet.Texture, part, default), 3);
        // Pure red and blue in opposite corners show that no green crept in from the sheet around
        // the part. The result is a picture of its own, so its area starts at zero.
        Assert.Equal((new Area(0, 0, 128, 64), Red, Blue), (soft.Rect, soft.At(0, 0), soft.At(127, 63)));
        // The seam between red and blue is at 192 - 128 = 64, so this pixel lies six to the left,
        // on the red side. The shift and mask leave green and blue, and a value from 20 to 120
        // needs green to be zero and some blue to have spread here.
        uint nearTheEdge = soft.At(58, 32);
        Assert.InRange(nearTheEdge >> 8 & 0xFFFF, 20u, 120u);
        Resources.UnloadSimpleObject(soft);
        // Releasing the blurred copy disposes its own texture and must not touch the sheet it was
        // made from.
        Assert.Equal((true, false), (soft.Texture.IsDisposed, sheet.Texture.IsDisposed));
    }
}
