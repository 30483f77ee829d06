namespace Vantrel.Assets;

/// <summary>Draws the masks of highlights.</summary>
public static class GraphicsUtils
{
    private const int Alpha = 3;

    /// <summary>
    /// One colour with a clear hole: a rectangle, whose rows count from the bottom, or the shape of a texture stretched over it.
    /// </summary>
    public static Texture CreateMaskTexture(
        ResourceManager manager,
        int width,
        int height,
        Colour color,
        Area maskRect,
        Texture? maskTexture,
        TextureFormat format
    )
    {
        var texture = manager.CreateTexture2D(width, height, false, format);
        CompressionTexture.FillColor(texture, color, 0, 0, width, height);
        var hole = maskRect.Intersect(new Area(0, 0, width, height));
        for (int y = (int)hole.Y; y < (int)hole.Bottom; y++)
        for (int x = (int)hole.X; x < (int)hole.Right; x++)
        {
            var share = new Vector2((x - maskRect.X) / maskRect.Width, (y - maskRect.Y) / maskRect.Height);
            texture.Pixels[(y * width + x) * 4 + Alpha] = (byte)(color.A * (byte.MaxValue - AlphaAt(maskTexture, share)));
        }
        texture.Apply();
        return texture;
    }

    private static byte AlphaAt(Texture? shape, Vector2 share)
    {
        if (shape == null)
            return byte.MaxValue;
        int x = Math.Clamp((int)(share.X * shape.Width), 0, shape.Width - 1);
        int y = Math.Clamp((int)(share.Y * shape.Height), 0, shape.Height - 1);
        return shape.Pixels[(y * shape.Width + x) * 4 + Alpha];
    }
}
