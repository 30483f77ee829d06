namespace Vantrel.Runtime;

/// <summary>How a camera prepares its picture before it draws.</summary>
public enum ClearMode
{
    Skybox = 1,
    SolidColour = 2,
    DepthOnly = 3,
    Nothing = 4,
}

/// <summary>An eye in the scene. Cameras draw in the order of their depth.</summary>
public sealed class Camera : Component
{
    /// <summary>Cameras from this depth on draw over the clips.</summary>
    public const float AboveClips = 100;

    private static readonly PerGame<List<Camera>> sAll = new(() => []);

    private static readonly PerGame<bool> sInvertsCulling = new();

    private Matrix4x4? mOwnView;
    private Matrix4x4? mOwnProjection;
    private float? mOwnAspect;

    /// <summary>The first enabled camera on an active object tagged "MainCamera", or none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in sAll.Value)
                if (camera.IsActiveAndEnabled && camera.Object.Tag == "MainCamera")
                    return camera;
            return null;
        }
    }

    /// <summary>The same where there must be one.</summary>
    public static Camera RequireMain() => Main ?? throw new InvalidOperationException("The scene has no main camera.");

    /// <summary>All enabled cameras.</summary>
    internal static List<Camera> All => sAll.Value;

    /// <summary>The vertical angle of view in degrees.</summary>
    [Authored]
    public float FieldOfView { get; set; } = 60;

    [Authored]
    public float Near { get; set; } = 0.3f;

    [Authored]
    public float Far { get; set; } = 1000;

    [Authored]
    public bool IsOrthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    [Authored]
    public float OrthographicSize { get; set; } = 5;

    [Authored]
    public ClearMode ClearMode { get; set; } = ClearMode.SolidColour;

    [Authored]
    public Colour Background { get; set; } = Colour.Black;

    [Authored]
    public int CullingMask { get; set; } = Layers.MainMask;

    [Authored]
    public float Depth { get; set; }

    /// <summary>Where the picture goes; none for the window.</summary>
    [Authored]
    public Texture? TargetTexture { get; set; }

    public float Aspect
    {
        get => mOwnAspect ?? (TargetTexture != null ? (float)TargetTexture.Width / TargetTexture.Height : App.Screen.Aspect);
        set => mOwnAspect = value;
    }

    /// <summary>
    /// From the world to the camera's own axes; set it to look from elsewhere, to none to look from the object.
    /// </summary>
    public Matrix4x4 View
    {
        get => mOwnView ?? ViewOf(Transform);
        set => mOwnView = value;
    }

    /// <summary>From the camera's axes to the clip space, whose depth runs from -1 to 1.</summary>
    public Matrix4x4 Projection
    {
        get => mOwnProjection ?? (IsOrthographic ? Orthographic() : Perspective());
        set => mOwnProjection = value;
    }

    /// <summary>Show the far side of surfaces instead of the near one, as a mirrored view needs it.</summary>
    public static bool InvertsCulling
    {
        get => sInvertsCulling.Value;
        set => sInvertsCulling.Value = value;
    }

    /// <summary>Draws now, whether or not the camera is enabled.</summary>
    public void Render() => GameRuntime.Current.Rendering.Draw(this);

    /// <summary>
    /// Pixels from the bottom left, and in z the distance in front of the camera. Behind it z is not positive.
    /// </summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        float w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3((clip.X / w + 1) / 2 * App.Screen.Width, (clip.Y / w + 1) / 2 * App.Screen.Height, seen.Z);
    }

    /// <summary>The line through a pixel, from the near plane into the scene.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        Matrix4x4.Invert(View * Projection, out var toWorld);
        float x = pixel.X / App.Screen.Width * 2 - 1;
        float y = pixel.Y / App.Screen.Height * 2 - 1;
        var near = Unproject(new Vector4(x, y, -1, 1), toWorld);
        var far = Unproject(new Vector4(x, y, 1, 1), toWorld);
        return new Ray(near, Vector3.Normalize(far - near));
    }

    protected override void OnEnable() => sAll.Value.Add(this);

    protected override void OnDisable() => sAll.Value.Remove(this);

    private static Matrix4x4 ViewOf(Transform place)
    {
        // The scale of the object does not bend what the camera sees.
        var toWorld = Matrix4x4.CreateFromQuaternion(place.Rotation);
        toWorld.Translation = place.Position;
        Matrix4x4.Invert(toWorld, out var view);
        return view;
    }

    private Matrix4x4 Perspective()
    {
        float height = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            height / Aspect,
            0,
            0,
            0,
            0,
            height,
            0,
            0,
            0,
            0,
            (Far + Near) / (Far - Near),
            1,
            0,
            0,
            -2 * Far * Near / (Far - Near),
            0
        );
    }

    private Matrix4x4 Orthographic() =>
        new(
            1 / (OrthographicSize * Aspect),
            0,
            0,
            0,
            0,
            1 / OrthographicSize,
            0,
            0,
            0,
            0,
            2 / (Far - Near),
            0,
            0,
            0,
            -(Far + Near) / (Far - Near),
            1
        );

    private static Vector3 Unproject(Vector4 clip, Matrix4x4 toWorld)
    {
        var point = Vector4.Transform(clip, toWorld);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }
}
