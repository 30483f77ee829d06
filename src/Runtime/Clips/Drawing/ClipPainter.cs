using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Paints the picture of a clip into a texture, for what is shown outside the interface or kept for long.</summary>
internal static class ClipPainter
{
    // These pictures are as sharp in a small window as in a large one, and take no room from what the screen shows.
    private static readonly PerGame<Atlas> sAtlas = new(() => new Atlas(usualPages: 8));

    public static Texture Paint(DisplayObject clip, int width, int height)
    {
        var list = new DrawList();
        var atlas = sAtlas.Value;
        atlas.Begin(1);
        App.Clips.DrawWith(atlas, () => list.Show(clip, new DrawState(Matrix3x2.Identity, Colour.White, new Area(0, 0, width, height)), waits: true));
        var texture = new Texture(width, height) { IsPremultiplied = true };
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            // The first row of a texture is its lowest.
            canvas.Scale(1, -1, 0, height / 2f);
            foreach (var batch in list.Batches) Paint(canvas, list, batch);
        }
        bitmap.GetPixelSpan().CopyTo(texture.Pixels);
        texture.Apply();
        atlas.Tidy();
        return texture;
    }

    private static void Paint(SKCanvas canvas, DrawList list, DrawBatch batch)
    {
        var pins = batch.Textures.ConvertAll(texture => GCHandle.Alloc(texture.Pixels, GCHandleType.Pinned));
        var images = batch.Textures.Zip(pins, (texture, pin) => Image(texture, pin.AddrOfPinnedObject())).ToList();
        var corners = list.Vertices.Slice(batch.FirstQuad * 4, batch.Quads * 4);
        for (int quad = 0; quad < corners.Length; quad += 4)
        {
            int slot = (int)corners[quad].Source % DrawBatch.MostTextures;
            var (points, places, tints) = (new SKPoint[4], new SKPoint[4], new SKColor[4]);
            for (int i = 0; i < 4; i++)
            {
                var corner = corners[quad + i];
                points[i] = new SKPoint(corner.Position.X, corner.Position.Y);
                places[i] = new SKPoint(corner.Uv.X * images[slot].Width, corner.Uv.Y * images[slot].Height);
                tints[i] = Unmultiplied(corner.Colour);
            }
            using var shader = images[slot].ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
            using var paint = new SKPaint { Shader = shader, IsAntialias = true };
            using var shape = SKVertices.CreateCopy(SKVertexMode.Triangles, points, places, tints, [0, 1, 2, 0, 2, 3]);
            canvas.DrawVertices(shape, SKBlendMode.Modulate, paint);
        }
        foreach (var image in images) image.Dispose();
        foreach (var pin in pins) pin.Free();
    }

    // Without a copy, since a page of the atlas is large.
    private static SKImage Image(Texture texture, nint pixels) =>
        SKImage.FromPixels(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, texture.IsPremultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul), pixels);

    private static SKColor Unmultiplied(uint tint)
    {
        uint alpha = tint >> 24;
        byte Share(int shift) => alpha == 0 ? (byte)0 : (byte)Math.Min(255, (tint >> shift & 255) * 255 / alpha);
        return new SKColor(Share(0), Share(8), Share(16), (byte)alpha);
    }
}
