using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>A way to draw, told by all for which a software renderer compiles a program of its own.</summary>
internal readonly record struct Way(string Program, Omitted Omitted, bool IsPosed, string Pictures, string Mixing, string Target)
{
    /// <summary>The target that has several samples a pixel.</summary>
    public const string SmoothPicture = "smooth picture";

    /// <summary>One with a depth, as the window's own picture; what is only painted flat has none.</summary>
    public const string DeepPicture = "picture with depth";

    /// <summary>The way in which the renderer is about to draw.</summary>
    public static Way Now(string program, Omitted omitted, bool isPosed, IEnumerable<PictureKind> pictures)
    {
        Gl.GetInteger(GetPName.DrawFramebufferBinding, out int frame);
        Gl.GetInteger(GetPName.Samples, out int samples);
        Gl.GetInteger(GetPName.BlendSrcRgb, out int from);
        Gl.GetInteger(GetPName.BlendDstRgb, out int to);
        string mixing = Gl.IsEnabled(EnableCap.Blend) ? $"{(BlendingFactor)from} and {(BlendingFactor)to}" : "solid";
        if (Gl.IsEnabled(EnableCap.DepthTest))
            mixing += Gl.GetBoolean(GetPName.DepthWritemask) ? ", hides" : ", is hidden";
        string target =
            frame == 0 ? "window"
            : samples > 0 ? SmoothPicture
            : HasDepth() ? DeepPicture
            : "picture";
        return new Way(program, omitted, isPosed, string.Join("; ", pictures), mixing, target);
    }

    private static bool HasDepth()
    {
        Gl.GetFramebufferAttachmentParameter(
            FramebufferTarget.DrawFramebuffer,
            FramebufferAttachment.DepthAttachment,
            FramebufferAttachmentParameterName.ObjectType,
            out int kind
        );
        return kind != 0;
    }
}

/// <summary>
/// Finds the ways that <see cref="Rehearsal"/> lacks, while somebody hears of flaws. At the very first start, the renderer
/// would compile their programs in frames that are seen.
/// </summary>
internal sealed class WayWatch
{
    private readonly HashSet<Way> mRehearsed = [];
    private readonly HashSet<Way> mMet = [];

    public bool IsRehearsing { get; set; }

    public static bool IsHeard => GameRuntime.IsRunning && App.Log.OnFlaw != null;

    public void Note(GlProgram program, bool isPosed)
    {
        if (IsRehearsing || IsHeard)
            Add(Way.Now(program.Name, program.Omitted, isPosed, program.Pictures));
    }

    /// <param name="isSharp">Whether the picture is read as one of sharp pixels, whatever it is.</param>
    public void Note(string program, Texture picture, bool isSharp)
    {
        if (!IsRehearsing && !IsHeard)
            return;
        var kind = PictureKinds.KindOf(picture);
        if (isSharp)
            kind = (kind & PictureKind.Even) | PictureKind.Sharp;
        Add(Way.Now(program, Omitted.Nothing, isPosed: false, [kind]));
    }

    /// <summary>Once all is rehearsed, whatever else is drawn is a flaw.</summary>
    public void Report()
    {
        foreach (var way in mMet)
            if (!Knows(way) && mRehearsed.Add(way))
                App.Log.Flaw($"No rehearsal of the renderer has this: {way}.");
        mMet.Clear();
    }

    // The window of the tests is smooth too, as on a graphics card, where a game without one draws into a plain picture.
    private bool Knows(Way way) =>
        mRehearsed.Contains(way)
        || (way.Target == Way.SmoothPicture && mRehearsed.Contains(way with { Target = Way.DeepPicture }));

    private void Add(Way way) => (IsRehearsing ? mRehearsed : mMet).Add(way);
}
