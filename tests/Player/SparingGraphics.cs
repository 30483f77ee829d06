using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>
/// The real graphics, which draw into the window only when its picture is wanted: a walk has thousands of frames, and a
/// machine without a graphics card draws few in a second. What goes into textures is always drawn.
/// </summary>
/// <param name="showsEvery">One of so many frames is shown unasked.</param>
/// <param name="smoothing">Usually as a graphics card shows it, however busy this machine is; null lets the game choose.</param>
internal sealed class SparingGraphics(int showsEvery = int.MaxValue, Smoothing? smoothing = Smoothing.Samples) : IGraphicsDevice
{
    private readonly WindowGraphics mReal = new(smoothing);
    private readonly List<Action> mPutOff = [];
    private int mFrames;
    private bool mIsDrawn;
    private Action? mBeforeTheEnd;

    public bool IsVisible => true;
    public int TextureCount => mReal.TextureCount;

    private bool IsShown => mFrames % showsEvery == 0;

    /// <summary>Draws the frame once more, with all its artwork, and reads it: the bottom row first.</summary>
    public (int Width, int Height, byte[] Pixels) Photograph()
    {
        (int, int, byte[]) photo = default;
        App.Clips.Atlas.Finish(waits: true);
        mBeforeTheEnd = () =>
        {
            var shot = Capture(null);
            var pixels = new byte[shot.Width * shot.Height * 4];
            Read(shot, 0, 0, shot.Width, shot.Height, pixels);
            photo = (shot.Width, shot.Height, pixels);
        };
        // While a page is awaited, the window keeps its last picture.
        do GameRuntime.Current.Rendering.DrawFrame();
        while (App.Screen.IsHeld);
        mBeforeTheEnd = null;
        return photo;
    }

    public void BeginFrame(Screen screen)
    {
        mPutOff.Clear();
        mFrames++;
        mIsDrawn = IsShown;
        mReal.BeginFrame(screen);
    }

    public void Foresee(DrawList clips) => mReal.Foresee(clips);

    public void Draw(Camera camera) => Into(camera.TargetTexture, () => mReal.Draw(camera));

    public void Draw(DrawList clips) => Into(null, () => mReal.Draw(clips));

    public void Draw(DrawList clips, Texture target) => mReal.Draw(clips, target);

    public void Paint(Texture? source, Texture? target, Material material, int pass = 0) =>
        Into(target, () => mReal.Paint(source, target, material, pass));

    public Texture Capture(Texture? source)
    {
        if (source == null && !mIsDrawn)
        {
            mIsDrawn = true;
            foreach (var draw in mPutOff)
                draw();
        }
        return mReal.Capture(source);
    }

    public void EndFrame()
    {
        mBeforeTheEnd?.Invoke();
        if (mBeforeTheEnd != null || IsShown)
            mReal.EndFrame();
        mPutOff.Clear();
    }

    public void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels) =>
        mReal.Read(source, x, y, width, height, pixels);

    public void Prepare(Texture texture) => mReal.Prepare(texture);

    public void PaintAhead(Texture texture) => mReal.PaintAhead(texture);

    public void Forget(object thing) => mReal.Forget(thing);

    public void ForgetUnused() => mReal.ForgetUnused();

    private void Into(Texture? target, Action draw)
    {
        if (target != null || mIsDrawn)
            draw();
        else
            mPutOff.Add(draw);
    }
}
