using System.Runtime.InteropServices;

namespace Vantrel.Assets;

/// <summary>Makes pictures out of pictures.</summary>
public static class GraphicsUtility
{
    private const string BlurShader = "Vantrel/AdventureGaussBlur";
    private const int CopyPass = 0;
    private const int AcrossPass = 1;
    private const int UpPass = 2;
    private const int BlurRounds = 2;

    /// <summary>A soft copy of a sprite, which the caller releases like any other.</summary>
    public static Sprite CreateGaussBlur(Sprite sprite, float radius)
    {
        using Texture soft = Soften(sprite, radius);
        using Texture whole = Canvas((int)sprite.Rect.Width, (int)sprite.Rect.Height);
        App.Graphics.Paint(soft, whole, new Material(Shader.Find(BlurShader)), CopyPass);
        return Keep(ResourceManager.Instance, whole);
    }

    /// <summary>The same in half the size, which never leaves the device and costs a fraction. The caller disposes it.</summary>
    internal static Texture Soften(Sprite sprite, float radius)
    {
        var source = Crop(sprite);
        var material = new Material(Shader.Find(BlurShader));
        var soft = Canvas(Math.Max(source.Width / 2, 1), Math.Max(source.Height / 2, 1));
        using var between = Canvas(soft.Width, soft.Height);
        App.Graphics.Paint(source, soft, material, CopyPass);
        for (int round = 0; round < BlurRounds; round++)
        {
            float reach = radius * 0.5f + round;
            material.Set("_Parameter", new Vector4(reach, -reach, 0, 0));
            App.Graphics.Paint(soft, between, material, AcrossPass);
            App.Graphics.Paint(between, soft, material, UpPass);
        }
        if (source != sprite.Texture)
            source.Dispose();
        return soft;
    }

    /// <summary>What a render texture shows, as a sprite of the current category whose texture goes with it.</summary>
    internal static Sprite Keep(ResourceManager manager, Texture canvas)
    {
        var texture = new Texture(canvas.Width, canvas.Height) { IsPremultiplied = true };
        CompressionTexture.CopyTexture(texture, 0, 0, canvas);
        return manager.CreateSprite(
            texture,
            new Area(0, 0, texture.Width, texture.Height),
            new Vector2(0.5f),
            isCreateTexture: false
        );
    }

    /// <summary>The sprite in the middle of a texture of this size, made smaller where it does not fit.</summary>
    internal static Texture Fit(Sprite sprite, int width, int height)
    {
        var source = Crop(sprite);
        if (source.Width == width && source.Height == height)
            return source;
        float scale = Math.Min((float)width / source.Width, (float)height / source.Height);
        if (scale < 1)
            source = Shrink(
                source,
                Math.Max((int)MathF.Round(source.Width * scale), 1),
                Math.Max((int)MathF.Round(source.Height * scale), 1)
            );
        var fitted = new Texture(width, height) { IsPremultiplied = true };
        CompressionTexture.CopyTexture(fitted, (width - source.Width) / 2, (height - source.Height) / 2, source);
        return fitted;
    }

    private static Texture Canvas(int width, int height) => new(width, height, isRenderTarget: true) { IsPremultiplied = true };

    /// <summary>A smooth, premultiplied texture with nothing but the sprite in it: its own, if that is one.</summary>
    private static Texture Crop(Sprite sprite)
    {
        var texture = sprite.Texture;
        var rect = sprite.Rect;
        if (
            texture is { IsSmooth: true, IsPremultiplied: true, IsRenderTarget: false }
            && rect == new Area(0, 0, texture.Width, texture.Height)
        )
            return texture;
        var part = new Texture((int)rect.Width, (int)rect.Height) { IsPremultiplied = true };
        CompressionTexture.CopyTexture(part, -(int)rect.X, -(int)rect.Y, texture);
        return part;
    }

    /// <summary>Each new pixel is the mean of the old ones that it covers, by how much it covers them.</summary>
    private static Texture Shrink(Texture source, int width, int height)
    {
        var small = new Texture(width, height) { IsPremultiplied = true };
        var from = MemoryMarshal.Cast<byte, Rgba>(source.Pixels.AsSpan());
        var to = MemoryMarshal.Cast<byte, Rgba>(small.Pixels.AsSpan());
        var step = new Vector2((float)source.Width / width, (float)source.Height / height);
        for (int i = 0; i < to.Length; i++)
        {
            var start = new Vector2(i % width, i / width) * step;
            var end = Vector2.Min(start + step, new Vector2(source.Width, source.Height));
            var sum = Vector4.Zero;
            for (int y = (int)start.Y; y < end.Y; y++)
            for (int x = (int)start.X; x < end.X; x++)
            {
                var covered = Vector2.Min(new Vector2(x + 1, y + 1), end) - Vector2.Max(new Vector2(x, y), start);
                var pixel = from[y * source.Width + x];
                sum += new Vector4(pixel.R, pixel.G, pixel.B, pixel.A) * (covered.X * covered.Y);
            }
            sum /= step.X * step.Y * byte.MaxValue;
            to[i] = Rgba.Of(sum.X, sum.Y, sum.Z, sum.W);
        }
        return small;
    }
}
