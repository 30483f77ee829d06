namespace Vantrel.Runtime.Device;

/// <summary>What the programs of a software renderer depend on of a picture.</summary>
[Flags]
internal enum PictureKind
{
    Any = 0,

    /// <summary>Its width is a power of two.</summary>
    EvenWidth = 1,
    EvenHeight = 2,
    Even = EvenWidth | EvenHeight,
    Mipmaps = 4,
    Repeats = 8,
    Sharp = 16,

    /// <summary>The one that stands for a picture that nobody gives.</summary>
    None = Even | Repeats | Sharp,
}

internal static class PictureKinds
{
    private const int OddSide = 3;
    private const int EvenSide = 4;

    public static PictureKind KindOf(Texture picture) =>
        (int.IsPow2(picture.Width) ? PictureKind.EvenWidth : 0)
        | (int.IsPow2(picture.Height) ? PictureKind.EvenHeight : 0)
        | (picture.HasMipmaps ? PictureKind.Mipmaps : 0)
        | (picture.Repeats ? PictureKind.Repeats : 0)
        | (picture.IsSmooth ? 0 : PictureKind.Sharp);

    /// <summary>A small picture of a kind.</summary>
    public static Texture Make(PictureKind kind) =>
        new(kind.HasFlag(PictureKind.EvenWidth) ? EvenSide : OddSide, kind.HasFlag(PictureKind.EvenHeight) ? EvenSide : OddSide)
        {
            HasMipmaps = kind.HasFlag(PictureKind.Mipmaps),
            Repeats = kind.HasFlag(PictureKind.Repeats),
            IsSmooth = !kind.HasFlag(PictureKind.Sharp),
        };
}
