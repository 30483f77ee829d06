using GameEngine.Resource;

namespace Vantrel.Tests.Icons;

/// <summary>Pictures of plain colours, and the colours of pictures. Places count from the bottom left.</summary>
internal static class TestPictures
{
    public const uint Red = 0xFF0000FF;
    public const uint Green = 0x00FF00FF;
    public const uint Blue = 0x0000FFFF;
    public const uint Nothing = 0;

    /// <summary>A sprite of the current category, whose texture is disposed when it is released.</summary>
    public static Sprite Plain(uint colour, int width = 128, int height = 128) => Painted(width, height, (_, _) => colour);

    public static Sprite Painted(int width, int height, Func<int, int, uint> colourAt)
    {
        var texture = new Texture(width, height) { IsPremultiplied = true };
        for (int i = 0; i < texture.Pixels.Length; i++)
            texture.Pixels[i] = (byte)(colourAt(i / 4 % width, i / 4 / width) >> (24 - i % 4 * 8));
        texture.Apply();
        return ResourceManager.Instance.CreateSprite(texture, new Area(0, 0, width, height), default, isCreateTexture: false);
    }

    public static uint At(this Sprite sprite, int x, int y) =>
        System.Buffers.Binary.BinaryPrimitives.ReadUInt32BigEndian(
            sprite.Texture.Pixels.AsSpan((((int)sprite.Rect.Y + y) * sprite.Texture.Width + (int)sprite.Rect.X + x) * 4)
        );

    /// <summary>Content with a small picture at each of these paths.</summary>
    public static string Content(params string[] paths) => $"{{\"SymbolSprite\": {{{string.Join(',', paths.Select(Cloud))}}}}}";

    private static string Cloud(string path) => $$""" "{{path}}": {"symbol": "Pictures.swf:cloud"} """;
}
