using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>Draws what cameras see of the scenes.</summary>
internal sealed class SceneGraphics
{
    /// <summary>The renderer has one for each picture that ever waited, and a few do so without a mark.</summary>
    private const int PlacesInQueue = PictureMarks.MostWaiting + 8;
    private const int LongJob = 12;

    private static readonly int sModel = ShaderValues.Id("uModel");
    private static readonly int sPicture = ShaderValues.Id("_MainTex");
    private static readonly int sSourceBlend = ShaderValues.Id("_SrcBlend");
    private static readonly int sTargetBlend = ShaderValues.Id("_DstBlend");
    private static readonly int sWritesDepth = ShaderValues.Id("_ZWrite");
    private static readonly int sTestsDepth = ShaderValues.Id("_ZTest");
    private static readonly int sTint = ShaderValues.Id("uTint");

    private readonly TextureStore mTextures;
    private readonly WayWatch mWays;
    private readonly TargetStore mTargets;
    private readonly WindowTarget mWindow;
    private readonly MeshStore mMeshes = new();
    private readonly Dictionary<(string Name, Omitted Omitted), GlProgram> mPrograms = [];
    private readonly HashSet<string> mRefused = [];
    private readonly CameraView mView = new();
    private readonly ShaderValues mFrame = new();
    private readonly ShadowMap mShadows;
    private readonly StillPicture mStill;
    private readonly Mesh mWholePicture = Backdrop.WholePicture();
    private readonly Mesh mSky = Backdrop.Sky();
    private Texture? mCaptured;

    public SceneGraphics(TextureStore textures, WayWatch ways, FramePace pace)
    {
        mTextures = textures;
        mWays = ways;
        mTargets = new TargetStore(textures);
        mWindow = new WindowTarget(mTargets, pace, ShowInWindow);
        mShadows = new ShadowMap(this);
        mStill = new StillPicture(this, mTargets);
    }

    public void BeginFrame(WindowView view)
    {
        // The window may have another size now, and under a cover no camera comes back to it.
        FillWindow();
        mMeshes.BeginFrame();
        mWindow.Begin(view);
    }

    /// <summary>Leaves out of the window what is going to be hidden anyway.</summary>
    public void Foresee(List<Cover> covers) => mWindow.Hidden.Take(covers);

    /// <summary>Lets what the cameras saw appear in the window, before anything flat is drawn over it.</summary>
    /// <param name="seen">The only parts of it that nothing is going to hide; null for all of it.</param>
    public void FinishWindow(List<Area>? seen = null) => mWindow.Finish(seen);

    public void EndFrame() => mWindow.End();

    /// <summary>Draws a camera's picture into its texture or the window.</summary>
    public void Draw(Camera camera)
    {
        mView.Look(camera);
        Describe(mView);
        BeginSolid();
        mShadows.Clear(mFrame);
        bool isKept = PrepareStill(camera);
        mShadows.Draw(mView, mFrame);
        if (isKept)
            mWindow.EnterCopyOf(mStill);
        else if (camera.TargetTexture is { } target)
            mTargets.Enter(target, isSmooth: true);
        else
            mWindow.Enter(hasEdges: mView.Count > 0);
        if (!isKept)
            Clear(camera);
        if (camera.TargetTexture == null)
            mWindow.LeaveOutHidden();
        int next = 0;
        for (; next < mView.Count && !mView[next].IsTransparent; next++)
            if (isKept && mStill.Holds(next))
                mStill.DrawShadows(mView[next], next, mShadows);
            else
                Draw(mView[next]);
        // The sky fills what solid things have left free.
        if (!isKept)
            DrawSky(mView);
        while (next < mView.Count)
            Draw(mView[next++]);
        if (camera.TargetTexture != null)
            mTargets.Finish(camera.TargetTexture);
        Leave();
    }

    public void Paint(Texture? source, Texture? target, Material material, int pass)
    {
        if (target != null)
            mTargets.EnterFlat(target);
        else
            mWindow.Enter();
        mFrame.Set(ShaderValues.Id("_MainTex"), source);
        BeginFlat();
        if (source != null)
            mFrame.Set("uPixel", new Vector4(1f / source.Width, 1f / source.Height, 0, 0));
        var passes = ShaderPasses.OfPicture(material.Shader.Name);
        DrawMesh(passes[Math.Clamp(pass, 0, passes.Length - 1)].Program, mWholePicture, material);
        mFrame.Set(ShaderValues.Id("_MainTex"), (Texture?)null);
        Leave();
    }

    public Texture Capture(Texture? source)
    {
        var (width, height) = source == null ? (mWindow.Width, mWindow.Height) : (source.Width, source.Height);
        var captured = Texture.Sized(ref mCaptured, width, height);
        if (source == null)
            mWindow.CopyTo(mTargets.Frame(captured));
        else
            Copy(mTargets.Frame(source), mTargets.Frame(captured), width, height);
        return captured;
    }

    public void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels)
    {
        uint frame = mTargets.MakeFrame(source);
        Gl.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, out pixels[0]);
        Gl.DeleteFramebuffer(frame);
    }

    public void Forget(object thing)
    {
        if (thing is Texture texture)
            mTargets.Forget(texture);
        else
            mMeshes.Forget(thing);
    }

    public void ForgetUnused() => mMeshes.ForgetUnused();

    /// <summary>Has each linked anew before it draws again.</summary>
    public void ForgetPrograms()
    {
        foreach (var program in mPrograms.Values)
            program.Delete();
        mPrograms.Clear();
    }

    /// <summary>
    /// Frees what deleted textures still hold: a software renderer keeps all that went into a picture until it needs the
    /// picture's place in its queue again. Behind one long job, short ones take all of these places.
    /// </summary>
    public void ClearQueue()
    {
        using var large = new Texture(Screen.ReferenceWidth, Screen.ReferenceHeight, isRenderTarget: true);
        using var small = new Texture(8, 8, isRenderTarget: true);
        EnterFlat(large);
        BeginFlat();
        for (int i = 0; i < LongJob; i++)
            DrawMesh("Edges", mWholePicture, null);
        PictureMarks.HandOver();
        EnterFlat(small);
        for (int i = 0; i < PlacesInQueue; i++)
        {
            Card.Clear(Colour.Clear);
            PictureMarks.HandOver();
        }
        Leave();
    }

    /// <summary>Sends what is drawn next into a render texture as it is.</summary>
    public void Enter(Texture target) => mTargets.Enter(target, isSmooth: false);

    /// <summary>The same for flat things.</summary>
    public void EnterFlat(Texture target) => mTargets.EnterFlat(target);

    /// <summary>Sends what is drawn next to the window again.</summary>
    public void Leave()
    {
        DrawInto(0);
        FillWindow();
        Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Sends what is drawn next where a rehearsal wants it.</summary>
    public void Enter(Place place, Texture picture, bool isFlat)
    {
        if (place == Place.Window)
            mWindow.EnterWindow();
        else if (isFlat)
            mTargets.EnterFlat(picture);
        else
            mTargets.Enter(picture, isSmooth: place == Place.SmoothPicture);
    }

    /// <summary>Draws a mesh in one of the ways in which the game will, without any of its values.</summary>
    public void Rehearse(in FirstUse use, Mesh mesh, PosedMesh? pose, ReadOnlySpan<Texture?> pictures)
    {
        if (use.Mixing == Mixing.Flat)
            BeginFlat();
        else
            BeginSolid();
        if (use.Mixing is Mixing.Solid or Mixing.Flat)
            Gl.Disable(EnableCap.Blend);
        else
            Mix(
                use.Mixing is Mixing.SeeThrough or Mixing.Fading ? Blending.SourceAlpha : Blending.One,
                Blending.OneMinusSourceAlpha,
                writesDepth: use.Mixing == Mixing.Fading,
                isOnTop: use.Mixing == Mixing.GlowingOnTop
            );
        var program = Program(use.Program, use.Omitted);
        program.Use();
        program.Set(mTextures, pictures);
        Bind(program, mesh, pose);
        mMeshes.Draw(mesh, 0);
        Gl.DepthMask(true);
    }

    /// <summary>Copies into a picture from where the graphics card has to convert what it copies.</summary>
    public void RehearseCopy(Place from, Texture picture)
    {
        if (from == Place.Window)
            Copy(0, mTargets.Frame(picture), 1, 1);
        else
        {
            mTargets.Enter(picture, isSmooth: true);
            mTargets.Finish(picture);
        }
        Leave();
    }

    /// <summary>Draws one item with a program of its own shader or of the caller's choice.</summary>
    public void Draw(in DrawItem item, string program, List<ushort>? triangles = null, Omitted omitted = Omitted.Nothing)
    {
        if (triangles is [])
            return;
        mFrame.Set(sModel, item.ToWorld);
        mFrame.Set(sTint, item.Tint);
        var chosen = Program(program, item, omitted);
        chosen.Use();
        chosen.Set(mTextures, item.Renderer.Properties, item.Material, mFrame, Shader.Globals);
        Bind(chosen, item.Mesh, item.Pose);
        if (triangles == null)
            mMeshes.Draw(item.Mesh, item.Part);
        else
            mMeshes.Draw(item.Mesh, CollectionsMarshal.AsSpan(triangles));
    }

    /// <summary>Draws one item as its material says, or only some of its triangles.</summary>
    public void Draw(in DrawItem item, List<ushort>? triangles = null)
    {
        SetBlending(item);
        foreach (var pass in PassesOf(item))
        {
            Gl.CullFace(pass.ShowsBack != Camera.InvertsCulling ? TriangleFace.Front : TriangleFace.Back);
            if (pass.ShowsBoth)
                Gl.Disable(EnableCap.CullFace);
            if (pass.Program == "Toon" && item is { Pose: not null, IsTransparent: false })
                DrawFigure(item);
            else
                Draw(item, pass.Program, triangles);
            if (pass.ShowsBoth)
                Gl.Enable(EnableCap.CullFace);
        }
        Gl.CullFace(TriangleFace.Back);
        Gl.DepthMask(true);
        if (IsOnTop(item))
            Gl.Enable(EnableCap.DepthTest);
    }

    public bool TakesShadows(in DrawItem item) => Program(PassesOf(item)[0].Program, item).TakesShadows;

    /// <summary>
    /// A number that stays the same for as long as an item would be drawn the same; 0 where that cannot be told.
    /// </summary>
    public int Fingerprint(in DrawItem item, int setting)
    {
        var hash = new HashCode();
        hash.Add((setting, item.Mesh, item.Mesh.Version, item.Part));
        mFrame.Set(sModel, item.ToWorld);
        foreach (var pass in PassesOf(item))
            if (!Program(pass.Program, item).AddInputs(ref hash, item.Renderer.Properties, item.Material, mFrame, Shader.Globals))
                return 0;
        return hash.ToHashCode();
    }

    private static void FillWindow() => Gl.Viewport(0, 0, (uint)WindowView.Window.Width, (uint)WindowView.Window.Height);

    private static ShaderPass[] PassesOf(in DrawItem item) => ShaderPasses.Of(item.Material?.Shader.Name ?? "Plain");

    private void DrawFigure(in DrawItem item)
    {
        var triangles = FigureTriangles.Of(item);
        Draw(item, "Toon", triangles.Face);
        Draw(item, "Toon", triangles.Body, Omitted.Face);
    }

    private bool PrepareStill(Camera camera)
    {
        if (
            camera.TargetTexture != null
            || camera.ClearMode is ClearMode.Nothing or ClearMode.DepthOnly
            || !mWindow.CanUsePicture
        )
            return false;
        var sky = SkyOf(mView);
        int setting = HashCode.Combine(
            mWindow.Width,
            mWindow.Height,
            camera.Background,
            sky,
            sky?.Version,
            Camera.InvertsCulling
        );
        return sky is not { IsRenderTarget: true } && mStill.Prepare(mView, setting, mWindow.Width, mWindow.Height);
    }

    private static Texture? SkyOf(CameraView view) => view.Camera.ClearMode == ClearMode.Skybox ? view.Surroundings.Sky : null;

    private static void SetBlending(in DrawItem item)
    {
        var material = item.Material;
        if (material is not { IsTransparent: true })
        {
            Gl.Disable(EnableCap.Blend);
            return;
        }
        Mix(
            material.TryGet(sSourceBlend, out Vector4 source) ? (int)source.X : Blending.SourceAlpha,
            material.TryGet(sTargetBlend, out Vector4 target) ? (int)target.X : Blending.OneMinusSourceAlpha,
            writesDepth: material.TryGet(sWritesDepth, out Vector4 writes) && writes.X != 0,
            IsOnTop(item)
        );
    }

    private static void Mix(int from, int to, bool writesDepth, bool isOnTop)
    {
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(Blending.Factor(from), Blending.Factor(to));
        if (!writesDepth)
            Gl.DepthMask(false);
        if (isOnTop)
            Gl.Disable(EnableCap.DepthTest);
    }

    // The sparks of a hit begin inside whoever is hit.
    private static bool IsOnTop(in DrawItem item) =>
        item.IsTransparent && item.Material?.TryGet(sTestsDepth, out Vector4 tests) == true && tests.X == 0;

    private void Describe(CameraView view)
    {
        var air = view.Surroundings;
        mFrame.Set("uViewProjection", view.View * view.Projection);
        mFrame.Set("uTime", App.Clock.Time);
        mFrame.Set("uEye", new Vector4(view.Eye, 0));
        mFrame.Set("uLight", new Vector4(-Vector3.Normalize(air.Light), 0));
        mFrame.Set("uFigureLight", new Vector4(FigureLight(view), 0));
        mFrame.Set("uLightColour", air.LightColour);
        mFrame.Set("uShadeColour", air.ShadeColour);
        mFrame.Set("uRimColour", air.RimColour);
        mFrame.Set("uFogColour", air.FogColour);
        mFrame.Set("uFog", Surroundings.HasFog ? new Vector4(air.FogStart, air.FogEnd, 0, 0) : new Vector4(1e8f, 1e9f, 0, 0));
        // Half the height of what is seen at a distance of 1.
        mFrame.Set("uWideness", view.Camera.IsOrthographic ? 0.58f : 1 / view.Projection.M22);
    }

    // Faces must stay bright wherever one looks from, so half of the light on figures comes with the camera.
    private static Vector3 FigureLight(CameraView view)
    {
        Matrix4x4.Invert(view.View, out var camera);
        var right = Row(camera, 0);
        var up = Row(camera, 1);
        var forward = Row(camera, 2);
        float side = Vector3.Dot(view.Surroundings.Light, right) > 0 ? -1 : 1;
        return Vector3.Normalize(right * (side * 0.5f) + up * 0.5f + Vector3.UnitY * 0.3f - forward);

        static Vector3 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2]);
    }

    public void Clear(Camera camera)
    {
        if (camera.ClearMode == ClearMode.Nothing)
            return;
        bool isDepthOnly = camera.ClearMode == ClearMode.DepthOnly;
        if (isDepthOnly)
            Gl.ColorMask(false, false, false, false);
        Card.Clear(camera.Background);
        if (isDepthOnly)
            Gl.ColorMask(true, true, true, true);
    }

    public void DrawSky(CameraView view)
    {
        if (SkyOf(view) is not { } sky)
            return;
        mFrame.Set("_MainTex", sky);
        Gl.Disable(EnableCap.Blend);
        Gl.Disable(EnableCap.CullFace);
        DrawMesh("Sky", mSky, null);
        Gl.Enable(EnableCap.CullFace);
        mFrame.Set("_MainTex", (Texture?)null);
    }

    // Not by the copying of the graphics card, which a software renderer would compile anew at every start.
    private void ShowInWindow(Texture picture, List<Area>? seen, bool isSoftened)
    {
        string program = isSoftened ? "Edges" : "Copy";
        mWindow.EnterWindow();
        mFrame.Set("_MainTex", picture);
        mFrame.Set("uCorner", new Vector4(mWindow.X, mWindow.Y, 0, 0));
        mFrame.Set("uLast", new Vector4(picture.Width - 2, picture.Height - 2, 0, 0));
        BeginFlat();
        if (seen == null)
            DrawMesh(program, mWholePicture, null);
        else
            foreach (var part in seen)
            {
                mWindow.CutTo(part);
                DrawMesh(program, mWholePicture, null);
            }
        mFrame.Set("_MainTex", (Texture?)null);
        Leave();
    }

    private void DrawMesh(string program, Mesh mesh, Material? material)
    {
        var chosen = Program(program);
        chosen.Use();
        chosen.Set(mTextures, mFrame, material, Shader.Globals);
        Bind(chosen, mesh, null);
        mMeshes.Draw(mesh, 0);
    }

    private void Bind(GlProgram program, Mesh mesh, PosedMesh? pose)
    {
        mWays.Note(program, isPosed: pose != null);
        mMeshes.Bind(mesh, pose);
    }

    private GlProgram Program(string name, in DrawItem item, Omitted omitted = Omitted.Nothing)
    {
        bool lacksPicture =
            ShaderPasses.CanDoWithoutPicture(name) && GlProgram.Find(sPicture, item.Renderer.Properties, item.Material) == null;
        if (!mView.Surroundings.HasShadows && ShaderPasses.CanDoWithoutShadows(name))
            omitted |= Omitted.Shadows;
        return Program(name, lacksPicture ? omitted | Omitted.Picture : omitted);
    }

    private GlProgram Program(string name, Omitted omitted = Omitted.Nothing)
    {
        if (!mPrograms.TryGetValue((name, omitted), out var program))
        {
            program = Link(name, omitted);
            mPrograms[(name, omitted)] = program;
        }
        return program;
    }

    /// <summary>A program that the card has refused is not tried again: each frame would lack all that comes after it.</summary>
    private GlProgram Link(string name, Omitted omitted)
    {
        if (!mRefused.Contains(name))
            try
            {
                return new GlProgram(name, omitted);
            }
            catch (InvalidOperationException error)
                when (name != ShaderPasses.Nothing
                    && GameRuntime.IsRunning
                    && App.Survives(error, $"The graphics card refuses {name}")
                )
            {
                mRefused.Add(name);
            }
        return Program(ShaderPasses.StandInFor(name));
    }

    private static void BeginFlat()
    {
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.Blend);
        Gl.Disable(EnableCap.CullFace);
    }

    private static void BeginSolid()
    {
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.CullFace);
        Gl.CullFace(TriangleFace.Back);
    }
}
