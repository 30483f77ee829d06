using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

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
        if (target.Depth != 0)
            return target.Frame;
        DrawInto(target.Frame);
        target.Depth = AddBuffer(
            FramebufferAttachment.DepthAttachment,
            InternalFormat.DepthComponent24,
            texture.Width,
            texture.Height
        );
        return target.Frame;
    }

    /// <summary>Binds a new frame that has the texture as its colour.</summary>
    public uint MakeFrame(Texture texture)
    {
        uint frame = Gl.GenFramebuffer();
        uint id = textures.Id(texture);
        DrawInto(frame);
        Gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            id,
            0
        );
        return frame;
    }

    public void Forget(Texture texture)
    {
        if (!mTargets.Remove(texture, out var target))
            return;
        target.Smooth?.Dispose();
        Gl.DeleteFramebuffer(target.Frame);
        if (target.Depth != 0)
            Gl.DeleteRenderbuffer(target.Depth);
    }

    private static void Enter(uint frame, Texture texture)
    {
        DrawInto(frame);
        Gl.Viewport(0, 0, (uint)texture.Width, (uint)texture.Height);
    }

    private Target Find(Texture texture)
    {
        if (mTargets.TryGetValue(texture, out var target))
            return target;
        target = new Target { Frame = MakeFrame(texture) };
        mTargets[texture] = target;
        return target;
    }

    private sealed class Target
    {
        public uint Frame;
        public uint Depth;
        public SmoothFrame? Smooth;
    }
}
