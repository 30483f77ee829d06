using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Draws nothing, for games without a window.</summary>
public sealed class NullGraphicsDevice : IGraphicsDevice
{
    private Texture? mPicture;

    /// <summary>Set to have the pictures prepared all the same, as for measuring.</summary>
    public bool IsVisible { get; init; }

    public void BeginFrame(Screen screen) { }

    public void Draw(Camera camera) { }

    public void Draw(DrawList clips) { }

    public void Draw(DrawList clips, Texture target) { }

    public void EndFrame() { }

    public void Paint(Texture? source, Texture? target, Material material, int pass = 0) { }

    public Texture Capture(Texture? source) =>
        source ?? (mPicture ??= new Texture(Screen.ReferenceWidth, Screen.ReferenceHeight, isRenderTarget: true));

    public void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels) => pixels.Clear();

    public void Forget(object thing) { }

    public void ForgetUnused() { }
}
