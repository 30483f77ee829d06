/*
 * Puts each frame on the screen through raylib. BeginFrame must come first, since it works out the
 * view that both Draw methods use; EndFrame then shows the result.
 */
using Raylib_cs;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the game into the window.</summary>
public sealed class RaylibGraphics : IGraphicsDevice
{
    private readonly TextureStore mTextures = new();
    private readonly ClipRenderer mClips;
    private WindowView mView;

    public RaylibGraphics() => mClips = new ClipRenderer(mTextures);

    public bool IsVisible => true;

    public void BeginFrame(Screen screen)
    {
        mView = WindowView.Of(screen);
        screen.WindowScale = mView.Scale;
        Raylib.ClearBackground(Color.Black);
    }

    public void Draw(Camera camera)
    {
        if (camera.ClearMode is ClearMode.DepthOnly or ClearMode.Nothing) return;
        var colour = camera.Background;
        // Fills only the view, so window areas outside it keep the black from BeginFrame.
        Raylib.DrawRectangleRec(
            new Rectangle(mView.X, mView.Y, mView.Width, mView.Height),
            new Color(colour.R, colour.G, colour.B, 1f));
    }

    public void Draw(DrawList clips) => mClips.Draw(clips, mView);

    public void EndFrame()
    {
        // Raylib collects shapes in a batch; without this, those still waiting would miss the
        // swap.
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }

    public void Forget(Texture texture) => mTextures.Forget(texture);
}
