using System.Diagnostics;

namespace Vantrel.Runtime.Device;

/// <summary>How what is drawn meets what is there.</summary>
internal enum Mixing
{
    Solid,

    /// <summary>Over a whole picture, without depth.</summary>
    Flat,

    /// <summary>The same in the window itself.</summary>
    Last,
    SeeThrough,

    /// <summary>As a figure that fades, which hides what lies behind it.</summary>
    Fading,
    Glowing,
    GlowingOnTop,
}

/// <summary>A way in which the game draws with a program.</summary>
/// <param name="Pictures">A letter for each picture, as <see cref="Rehearsal"/> knows them.</param>
/// <param name="IsSmooth">With several samples a pixel, as portraits are drawn.</param>
internal readonly record struct FirstUse(
    string Program,
    Mixing Mixing,
    string Pictures = "",
    Omitted Omitted = Omitted.Nothing,
    bool IsPosed = false,
    bool IsSmooth = false
);

/// <summary>
/// Draws a speck without size in every way in which the game draws. A software renderer compiles a program anew for other
/// pictures, targets and mixing, and the frame that first needs it would stand still for up to a tenth of a second.
/// </summary>
internal sealed class Rehearsal(SceneGraphics graphics)
{
    private static readonly FirstUse[] sUses =
    [
        new("Shadow", Mixing.Solid, IsPosed: true),
        new("Plain", Mixing.SeeThrough, "-"),
        new("Particle", Mixing.Glowing, "m"),
        new("Edges", Mixing.Last, "a"),
        new("Cloud", Mixing.Solid),
        new("Sky", Mixing.Solid, "s"),
        new("Field", Mixing.Solid, "a", Omitted.Picture),
        new("Field", Mixing.Solid, "ra"),
        new("Field", Mixing.Solid, "pa"),
        new("Toon", Mixing.Solid, "m", Omitted.Picture, IsPosed: true),
        new("Toon", Mixing.Solid, "", Omitted.Picture | Omitted.Face, IsPosed: true),
        new("Toon", Mixing.Solid, "m", Omitted.Face, IsPosed: true),
        new("Outline", Mixing.Solid, IsPosed: true),
        new("Grass", Mixing.Solid),
        new("Particle", Mixing.Glowing, "-"),
        new("Particle", Mixing.GlowingOnTop, "m"),
        new("Particle", Mixing.GlowingOnTop, "p"),
        new("Plain", Mixing.Glowing, "-"),
        new("Plain", Mixing.Glowing, "p"),
        new("Plain", Mixing.Glowing, "a"),
        new("Toon", Mixing.Fading, "-", Omitted.Picture, IsPosed: true),
        new("Toon", Mixing.Fading, "m-", IsPosed: true),
        new("Outline", Mixing.Fading, IsPosed: true),
        new("Toon", Mixing.Solid, "-", Omitted.Picture),
        new("Outline", Mixing.Solid),
        new("Water", Mixing.Solid, "ap"),
        new("Toon", Mixing.Solid, "p", Omitted.Face, IsPosed: true, IsSmooth: true),
        new("Toon", Mixing.Solid, "m", Omitted.Face, IsPosed: true, IsSmooth: true),
        new("Outline", Mixing.Solid, IsPosed: true, IsSmooth: true),
        new("Edges", Mixing.Flat, "-"),
        new("Image#0", Mixing.Flat, "a"),
        new("Image#2", Mixing.Flat, "pa-"),
        new("Image#3", Mixing.Flat, "pp"),
        new("Image#4", Mixing.Flat, "app"),
        new("Image#7", Mixing.Flat, "a"),
        new("Image#8", Mixing.Flat, "a"),
        new("Image#9", Mixing.Last, "apppp"),
        new("Image#10", Mixing.Last, "aa"),
        new("Image#11", Mixing.Flat, "a"),
        new("Image#12", Mixing.Last, "aa"),
    ];

    /// <summary>What was compiled on an earlier day comes from the disk within this time.</summary>
    private static readonly TimeSpan sQuick = TimeSpan.FromMilliseconds(25);
    private static readonly TimeSpan sShortFrame = TimeSpan.FromMilliseconds(12);

    private readonly Texture mPicture = new(8, 8, isRenderTarget: true);
    private readonly Texture mFlatPicture = new(8, 8, isRenderTarget: true);
    private readonly Dictionary<char, Texture> mPictures = new()
    {
        ['a'] = new(3, 3),
        ['p'] = new(4, 4),
        ['m'] = new(4, 4) { HasMipmaps = true },
        ['s'] = new(4, 4) { Repeats = true },
        ['r'] = new(4, 4) { HasMipmaps = true, Repeats = true },
    };
    private readonly Dictionary<Mixing, Material> mMaterials = new()
    {
        [Mixing.SeeThrough] = Mixed(Blending.SourceAlpha),
        [Mixing.Fading] = Mixed(Blending.SourceAlpha, writesDepth: true),
        [Mixing.Glowing] = Mixed(Blending.One),
        [Mixing.GlowingOnTop] = Mixed(Blending.One, isOnTop: true),
    };
    private readonly Mesh mSpeck = Speck();
    private readonly PosedMesh mPosedSpeck = new(Speck());

    private int mDone;
    private bool mIsSlow;

    /// <summary>Goes on while a loading screen hides it, and else where the frame was short and each use is quick.</summary>
    /// <param name="frame">How long the frame has taken so far.</param>
    public void Continue(bool isCovered, TimeSpan frame)
    {
        long began = Stopwatch.GetTimestamp();
        while (mDone < sUses.Length && (isCovered || (!mIsSlow && frame + Stopwatch.GetElapsedTime(began) < sShortFrame)))
        {
            long one = Stopwatch.GetTimestamp();
            Try(sUses[mDone++]);
            mIsSlow |= Stopwatch.GetElapsedTime(one) > sQuick;
            if (Stopwatch.GetElapsedTime(began) > DesktopWindow.LoadingPerFrame)
                return;
        }
    }

    private void Try(in FirstUse use)
    {
        var pose = use.IsPosed ? mPosedSpeck : null;
        var item = new DrawItem(null!, mMaterials.GetValueOrDefault(use.Mixing), pose?.Mesh ?? mSpeck, 0, default, pose);
        var target = use.Mixing == Mixing.Flat ? mFlatPicture : mPicture;
        graphics.Rehearse(use, item, [.. use.Pictures.Select(mPictures.GetValueOrDefault)], target);
    }

    private static Mesh Speck()
    {
        var mesh = new Mesh { Positions = new Vector3[3] };
        mesh.Parts.Add([0, 1, 2]);
        return mesh;
    }

    private static Material Mixed(int source, bool writesDepth = false, bool isOnTop = false)
    {
        var material = new Material { Queue = Material.Transparent };
        material.Set("_SrcBlend", source);
        material.Set("_DstBlend", Blending.OneMinusSourceAlpha);
        material.Set("_ZWrite", writesDepth ? 1 : 0);
        if (isOnTop)
            material.Set("_ZTest", 0);
        return material;
    }
}
