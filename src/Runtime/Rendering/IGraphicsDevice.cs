using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Draws what the game shows. The game itself never asks how.</summary>
public interface IGraphicsDevice
{
    /// <summary>Whether anybody sees the picture; if not, the game spares itself the work of preparing it.</summary>
    bool IsVisible { get; }

    void BeginFrame(Screen screen);
    void Draw(Camera camera);

    /// <summary>Draws a finished picture of clips over what the cameras saw.</summary>
    void Draw(DrawList clips);
    void EndFrame();

    /// <summary>Frees the device's copy of a texture that nobody uses any more.</summary>
    void Forget(Texture texture);
}

/// <summary>Draws nothing, for games without a window.</summary>
public sealed class NullGraphicsDevice : IGraphicsDevice
{
    public bool IsVisible => false;
    public void BeginFrame(Screen screen) { }
    public void Draw(Camera camera) { }
    public void Draw(DrawList clips) { }
    public void EndFrame() { }
    public void Forget(Texture texture) { }
}
