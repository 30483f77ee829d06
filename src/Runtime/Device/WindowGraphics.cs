using System.Diagnostics;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the game into the window.</summary>
public sealed class WindowGraphics : IGraphicsDevice
{
    /// <summary>The bytes by which only a scene full of avatars exceeds <see cref="Plenty"/>.</summary>
    private const long Crowd = 100L << 20;

    private readonly TextureStore mTextures = new();
    private readonly SceneGraphics mScenes;
    private readonly ClipRenderer mClips;
    private readonly SeenQuads mSeen = new();
    private readonly Rehearsal mRehearsal;
    private WindowView mView;
    private bool mWasCovered;
    private bool mKeepsPicture;
    private long mBegan;

    public WindowGraphics()
        : this(null) { }

    /// <param name="smoothing">Holds the smoothing of edges, however long frames take.</param>
    internal WindowGraphics(Smoothing? smoothing)
    {
        // Several samples a pixel are beyond any processor, and trying costs the start long frames and much memory.
        var pace = new FramePace(
            smoothing ?? (Card.IsSoftware ? Smoothing.Softened : Smoothing.Samples),
            smoothing ?? Smoothing.None
        );
        var ways = new WayWatch();
        mScenes = new SceneGraphics(mTextures, ways, pace);
        mClips = new ClipRenderer(mTextures, ways);
        mRehearsal = new Rehearsal(mScenes, mClips, ways);
        if (Card.IsSoftware)
            mRehearsal.Begin();
        else
            mRehearsal.BeginOnCard();
    }

    /// <summary>A program that holds more bytes gives back all it can between two scenes, and paints it again later.</summary>
    public long Plenty { get; init; } = 620L << 20;

    public bool IsVisible => true;

    public void BeginFrame(Screen screen)
    {
        mBegan = Stopwatch.GetTimestamp();
        // Building a crowd leaves much behind, and the last frame under the cover can still afford to clear it away.
        if (mWasCovered && !screen.IsCovered && Environment.WorkingSet - Crowd > Plenty)
            GiveMemoryBack();
        mWasCovered = screen.IsCovered;
        mView = WindowView.Of(screen);
        screen.WindowScale = mView.Scale;
        mKeepsPicture = screen is { IsCovered: true, RunsAhead: true };
        if (!mKeepsPicture)
            Card.Clear(DesktopWindow.Night);
        mTextures.BeginFrame();
        mScenes.BeginFrame(mView);
    }

    public void Foresee(DrawList clips) => mScenes.Foresee(clips.Covers);

    public void Draw(Camera camera) => mScenes.Draw(camera);

    public void Paint(Texture? source, Texture? target, Material material, int pass = 0) =>
        mScenes.Paint(source, target, material, pass);

    public Texture Capture(Texture? source) => mScenes.Capture(source);

    public void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels) =>
        mScenes.Read(source, x, y, width, height, pixels);

    public void Draw(DrawList clips)
    {
        // What has left its screen may have gone from the scene too.
        mKeepsPicture |= clips.IsLast;
        if (mKeepsPicture)
            return;
        mSeen.Take(clips, new Area(0, 0, (int)mView.Width, (int)mView.Height));
        mScenes.FinishWindow(mSeen.Open);
        mClips.Draw(
            mSeen.Vertices,
            mSeen.Batches,
            new Vector2(MathF.Round(mView.X), MathF.Round(mView.Y)),
            new Vector2(WindowView.Window.Width, WindowView.Window.Height)
        );
    }

    public void Draw(DrawList clips, Texture target)
    {
        mScenes.EnterFlat(target);
        mClips.Draw(clips.Vertices, clips.Batches, Vector2.Zero, new Vector2(target.Width, target.Height));
        mScenes.Leave();
    }

    public void EndFrame()
    {
        if (!mKeepsPicture)
        {
            mScenes.FinishWindow();
            DesktopWindow.Show();
        }
        mScenes.EndFrame();
        // What the window waits for is painted sooner without rehearsals.
        if (App.Screen.IsHeld)
            return;
        if (Card.IsSoftware)
            mRehearsal.Continue(mWasCovered, Stopwatch.GetElapsedTime(mBegan));
        else
            mRehearsal.ContinueOnCard(mWasCovered);
    }

    public void Prepare(Texture texture) => mTextures.Id(texture);

    public void PaintAhead(Texture texture)
    {
        if (texture.IsRenderTarget || texture.Format != TextureFormat.Rgba32 || mTextures.Has(texture))
            return;
        texture.PaintAhead();
        mTextures.Expect(texture);
    }

    /// <summary>How many textures the graphics card holds.</summary>
    internal int TextureCount => mTextures.Count;

    public void ForgetUnused()
    {
        bool holdsMuch = Environment.WorkingSet > Plenty;
        mScenes.ForgetUnused();
        mTextures.ForgetUnused(evenToRepaint: holdsMuch);
        // The pictures' own bytes would pile up for many scenes until the collector comes by itself.
        if (holdsMuch)
        {
            App.Content.LetGoOfPixels();
            GiveMemoryBack();
        }
        else
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public void Forget(object thing)
    {
        mScenes.Forget(thing);
        if (thing is Texture texture)
            mTextures.Forget(texture);
    }

    private void GiveMemoryBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        mTextures.FreeCollected();
        if (Card.IsSoftware)
            mScenes.ClearQueue();
        Task.Run(NativeHeap.Trim);
    }
}
