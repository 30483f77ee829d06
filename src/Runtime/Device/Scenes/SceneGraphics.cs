using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>Draws what cameras see of the scenes.</summary>
internal sealed class SceneGraphics
{
    private const int FrontFaces = 0, BackFaces = 1;

    private static readonly int sModel = ShaderValues.Id("uModel");
    private static readonly int sSourceBlend = ShaderValues.Id("_SrcBlend"), sTargetBlend = ShaderValues.Id("_DstBlend");
    private static readonly int sWritesDepth = ShaderValues.Id("_ZWrite");

    private readonly TextureStore mTextures;
    private readonly TargetStore mTargets;
    private readonly WindowTarget mWindow;
    private readonly MeshStore mMeshes = new();
    private readonly Dictionary<string, GlProgram> mPrograms = [];
    private readonly CameraView mView = new();
    private readonly ShaderValues mFrame = new();
    private readonly ShadowMap mShadows;
    private readonly Mesh mWholePicture = Backdrop.WholePicture();
    private readonly Mesh mSky = Backdrop.Sky();
    private Texture? mCaptured;

    public SceneGraphics(TextureStore textures, FramePace pace)
    {
        (mTextures, mTargets) = (textures, new TargetStore(textures));
        mWindow = new WindowTarget(mTargets, pace, Soften);
        mShadows = new ShadowMap(this);
    }

    public void BeginFrame(WindowView view)
    {
        mMeshes.BeginFrame();
        mWindow.Begin(view);
    }

    /// <summary>Lets what the cameras saw appear in the window, before anything flat is drawn over it.</summary>
    public void FinishWindow() => mWindow.Finish();

    public void EndFrame() => mWindow.End();

    /// <summary>Draws a camera's picture into its texture or the window.</summary>
    public void Draw(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        mView.Look(camera);
        Describe(mView);
        BeginSolid();
        mShadows.Draw(mView, mFrame);
        if (camera.TargetTexture is { } target) mTargets.Enter(target, isSmooth: true);
        else mWindow.Enter();
        Clear(camera);
        // The sky fills what solid things have left free.
        int next = 0;
        while (next < mView.Count && !mView[next].IsTransparent) Draw(mView[next++]);
        if (camera.ClearMode == ClearMode.Skybox && mView.Surroundings.Sky != null) DrawSky(mView.Surroundings);
        while (next < mView.Count) Draw(mView[next++]);
        if (camera.TargetTexture != null) mTargets.Finish(camera.TargetTexture);
        End();
    }

    public void Paint(Texture? source, Texture? target, Material material, int pass)
    {
        Rlgl.DrawRenderBatchActive();
        if (target != null) mTargets.Enter(target, isSmooth: false);
        else mWindow.Enter();
        mFrame.Set(ShaderValues.Id("_MainTex"), source);
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        if (source != null) mFrame.Set("uPixel", new Vector4(1f / source.Width, 1f / source.Height, 0, 0));
        var passes = ShaderPasses.OfPicture(material.Shader.Name);
        DrawMesh(passes[Math.Clamp(pass, 0, passes.Length - 1)].Program, mWholePicture, material);
        mFrame.Set(ShaderValues.Id("_MainTex"), (Texture?)null);
        Rlgl.EnableColorBlend();
        End();
    }

    public Texture Capture(Texture? source)
    {
        var (width, height) = source == null ? (mWindow.Width, mWindow.Height) : (source.Width, source.Height);
        if (mCaptured == null || (mCaptured.Width, mCaptured.Height) != (width, height))
        {
            mCaptured?.Dispose();
            mCaptured = new Texture(width, height, isRenderTarget: true);
        }
        if (source == null) mWindow.CopyTo(mTargets.Frame(mCaptured));
        else Gl.Copy(mTargets.Frame(source), mTargets.Frame(mCaptured), width, height);
        return mCaptured;
    }

    public unsafe void Read(Texture source, int x, int y, int width, int height, Span<byte> pixels)
    {
        Rlgl.DrawRenderBatchActive();
        void* all = Rlgl.ReadTexturePixels(mTextures.Id(source), source.Width, source.Height, PixelFormat.UncompressedR8G8B8A8);
        if (all == null) return;
        var rows = new ReadOnlySpan<byte>(all, source.Width * source.Height * 4);
        for (int row = 0; row < height; row++)
            rows.Slice(((y + row) * source.Width + x) * 4, width * 4).CopyTo(pixels[(row * width * 4)..]);
        Raylib.MemFree(all);
    }

    public void Forget(object thing)
    {
        if (thing is Texture texture) mTargets.Forget(texture);
        else mMeshes.Forget(thing);
    }

    public void ForgetUnused() => mMeshes.ForgetUnused();

    /// <summary>Sends what is drawn next into a render texture as it is.</summary>
    public void Enter(Texture target) => mTargets.Enter(target, isSmooth: false);

    /// <summary>Sends what is drawn next to the window again.</summary>
    public void Leave() => End();

    /// <summary>Draws one item with a program of its own shader or of the caller's choice.</summary>
    public void Draw(in DrawItem item, string program)
    {
        mFrame.Set(sModel, item.ToWorld);
        var chosen = Program(program);
        chosen.Use();
        chosen.Set(mTextures, item.Renderer.Properties, item.Material, mFrame, Shader.Globals);
        mMeshes.Bind(item.Mesh, item.Pose);
        mMeshes.Draw(item.Mesh, item.Part);
    }

    private void Draw(in DrawItem item)
    {
        SetBlending(item);
        foreach (var pass in ShaderPasses.Of(item.Material?.Shader.Name ?? "Plain"))
        {
            Rlgl.SetCullFace(pass.ShowsBack != Camera.InvertsCulling ? FrontFaces : BackFaces);
            if (pass.ShowsBoth) Rlgl.DisableBackfaceCulling();
            Draw(item, pass.Program);
            if (pass.ShowsBoth) Rlgl.EnableBackfaceCulling();
        }
        Rlgl.EnableDepthMask();
    }

    private static void SetBlending(in DrawItem item)
    {
        var material = item.Material;
        if (material is not { IsTransparent: true })
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        int from = material.TryGet(sSourceBlend, out Vector4 source) ? (int)source.X : Blending.SourceAlpha;
        int to = material.TryGet(sTargetBlend, out Vector4 target) ? (int)target.X : Blending.OneMinusSourceAlpha;
        Rlgl.SetBlendFactors(Blending.Factor(from), Blending.Factor(to), Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
        if (!material.TryGet(sWritesDepth, out Vector4 writes) || writes.X == 0) Rlgl.DisableDepthMask();
    }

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
        var (right, up, forward) = (Row(camera, 0), Row(camera, 1), Row(camera, 2));
        float side = Vector3.Dot(view.Surroundings.Light, right) > 0 ? -1 : 1;
        return Vector3.Normalize(right * (side * 0.5f) + up * 0.5f + Vector3.UnitY * 0.3f - forward);

        static Vector3 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2]);
    }

    private void Clear(Camera camera)
    {
        var colour = Rgba.Of(camera.Background);
        if (camera.ClearMode == ClearMode.Nothing) return;
        bool isDepthOnly = camera.ClearMode == ClearMode.DepthOnly;
        if (isDepthOnly) Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        Rlgl.ClearScreenBuffers();
        if (isDepthOnly) Rlgl.ColorMask(true, true, true, true);
    }

    private void DrawSky(Surroundings air)
    {
        mFrame.Set("_MainTex", air.Sky);
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        DrawMesh("Sky", mSky, null);
        Rlgl.EnableBackfaceCulling();
        mFrame.Set("_MainTex", (Texture?)null);
    }

    private void Soften(Texture picture)
    {
        mWindow.EnterWindow();
        mFrame.Set("_MainTex", picture);
        mFrame.Set("uCorner", new Vector4(mWindow.X, mWindow.Y, 0, 0));
        mFrame.Set("uLast", new Vector4(picture.Width - 2, picture.Height - 2, 0, 0));
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        DrawMesh("Edges", mWholePicture, null);
        mFrame.Set("_MainTex", (Texture?)null);
        End();
    }

    private void DrawMesh(string program, Mesh mesh, Material? material)
    {
        var chosen = Program(program);
        chosen.Use();
        chosen.Set(mTextures, mFrame, material, Shader.Globals);
        mMeshes.Bind(mesh, null);
        mMeshes.Draw(mesh, 0);
    }

    private GlProgram Program(string name) =>
        mPrograms.TryGetValue(name, out var program) ? program : mPrograms[name] = new GlProgram(name);

    private static void BeginSolid()
    {
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(BackFaces);
    }

    // The window's flat drawing expects the state that it left.
    private static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableScissorTest();
        Rlgl.SetCullFace(BackFaces);
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
