using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Draws what the game shows. The game itself never asks how.</summary>
public interface IGraphicsDevice
{
    /// <summary>Whether anybody sees the picture; if not, the game spares itself the work of preparing it.</summary>
    bool IsVisible { get; }

    void BeginFrame(Screen screen);

    /// <summary>Tells of clips that are going to be drawn, so that the cameras can leave out what these hide.</summary>
    void Foresee(DrawList clips) { }

    void Draw(Camera camera);

    /// <summary>Draws a finished picture of clips over what the cameras saw.</summary>
    void Draw(DrawList clips);

    /// <summary>Draws a picture of clips over what a render texture shows.</summary>
    void Draw(DrawList clips, Texture target);
    void EndFrame();

    /// <summary>
    /// Draws a texture over all of a render texture, or of the picture if there is none, with a material's shader.
    /// </summary>
    void Paint(Texture? source, Texture? target, Material material, int pass = 0);

    /// <summary>What a render texture or the game's picture shows now, as a texture that lasts until the next call.</summary>
    Texture Capture(Texture? source);

    /// <summary>Copies pixels of a render texture, its bottom row first.</summary>
    void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels);

    /// <summary>Makes the device's copy of a texture now, which would otherwise hold up the frame that first shows it.</summary>
    void Prepare(Texture texture) { }

    /// <summary>
    /// Has a texture that is about to be drawn painted aside. The device then makes its copy in a frame that has time for it.
    /// </summary>
    void PaintAhead(Texture texture) { }

    /// <summary>Frees the device's copy of a texture or mesh that nobody uses any more.</summary>
    void Forget(object thing);

    /// <summary>Frees the device's copies of all that is not shown now. What is shown again gets a new one.</summary>
    void ForgetUnused();
}
