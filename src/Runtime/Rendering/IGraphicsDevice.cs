namespace Vantrel.Runtime;

/// <summary>Draws what the game shows. The game itself never asks how.</summary>
public interface IGraphicsDevice
{
    void BeginFrame(Screen screen);
    void Draw(Camera camera);
    void EndFrame();

    /// <summary>Frees the device's copy of a texture that nobody uses any more.</summary>
    void Forget(Texture texture);
}

/// <summary>Draws nothing, for games without a window.</summary>
public sealed class NullGraphicsDevice : IGraphicsDevice
{
    public void BeginFrame(Screen screen) { }
    public void Draw(Camera camera) { }
    public void EndFrame() { }
    public void Forget(Texture texture) { }
}
