using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>Lets the graphics card draw into render textures.</summary>
internal sealed class TargetStore(TextureStore textures)
{
    private readonly Dictionary<Texture, Target> mTargets = [];

    /// <summary>Sends what is drawn flat into a render texture.</summary>
    public void EnterFlat(Texture texture) => Enter(Frame(texture), texture);

    /// <summary>Sends what is drawn next into a render texture, with smooth edges if the card can.</summary>
    public void Enter(Texture texture, bool isSmooth)
    {
        var target = Find(texture);
        if (isSmooth && texture.SmoothsEdges)
            target.Smooth ??= SmoothFrame.Make(texture.Width, texture.Height);
        if (isSmooth && target.Smooth != null)
            target.Smooth.Enter();
        else
            Enter(DeepFrame(texture), texture);
    }

    /// <summary>Brings what was drawn smoothly into the texture itself.</summary>
    public void Finish(Texture texture) => Find(texture).Smooth?.CopyTo(Find(texture).Frame);

    /// <summary>The frame behind a render texture.</summary>
    public uint Frame(Texture texture) => Find(texture).Frame;

    /// <summary>The same frame with a depth, which costs as much memory again.</summary>
    public uint DeepFrame(Texture texture)
    {
        var target = Find(texture);
        if (target.HasDepth)
            return target.Frame;
        target.HasDepth = true;
        uint depth = Rlgl.LoadTextureDepth(texture.Width, texture.Height, true);
        Rlgl.FramebufferAttach(target.Frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return target.Frame;
    }

    public void Forget(Texture texture)
    {
        if (!mTargets.Remove(texture, out var target))
            return;
        target.Smooth?.Dispose();
        // The frame takes its depth along.
        Rlgl.UnloadFramebuffer(target.Frame);
    }

    private static void Enter(uint frame, Texture texture)
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, texture.Width, texture.Height);
    }

    private Target Find(Texture texture)
    {
        if (mTargets.TryGetValue(texture, out var target))
            return target;
        target = new Target { Frame = Rlgl.LoadFramebuffer() };
        Rlgl.FramebufferAttach(
            target.Frame,
            textures.Id(texture),
            FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        return mTargets[texture] = target;
    }

    private sealed class Target
    {
        public uint Frame;
        public bool HasDepth;
        public SmoothFrame? Smooth;
    }
}
