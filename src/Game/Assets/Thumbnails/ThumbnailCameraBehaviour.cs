namespace Vantrel.Assets;

/// <summary>
/// Takes one picture a frame, in the order of the requests; a scene change waits for the last. A model is brought before
/// the camera, drawn and put back in one go, so that nothing else ever finds it away from its place.
/// </summary>
public sealed class ThumbnailCameraBehaviour : Component
{
    public const int TargetLayer = Layers.Thumbnail;
    public const string ObjectName = "ThumbnailCamera";

    private readonly Queue<RenderData> mRenderDataList = [];
    private readonly Dictionary<(int, int), RenderCameraSettings> mSettings = [];

    /// <summary>How far the picture is that was begun last.</summary>
    public enum EState
    {
        NoExecute = 0,

        /// <summary>The camera and its subject are in place.</summary>
        LateUpdated = 1,

        /// <summary>The picture has been taken.</summary>
        UpdateFinished = 2,
    }

    public EState State { get; private set; }

    public static ThumbnailCameraBehaviour ThumbCamera =>
        GameManager.Instance.Object.RequireInChildren<ThumbnailCameraBehaviour>(inactiveToo: true);

    public bool IsBusy => mRenderDataList.Count > 0;

    /// <summary>All pictures of one size share a render texture, which stays as long as the game runs.</summary>
    public RenderCameraSettings SettingsFor(int width, int height)
    {
        if (!mSettings.TryGetValue((width, height), out var known))
        {
            known = new RenderCameraSettings(new Texture(width, height, isRenderTarget: true));
            mSettings[(width, height)] = known;
        }
        return known;
    }

    public void Register(RenderData data)
    {
        mRenderDataList.Enqueue(data);
        Object.SetActive(true);
    }

    protected override void LateUpdate()
    {
        try
        {
            RenderData? job;
            while (mRenderDataList.TryDequeue(out job) && !job.Subject.Exists())
                job.OnDroppedCallback();
            if (job != null)
                Take(job, Object.Require<Camera>());
        }
        finally
        {
            Object.SetActive(IsBusy);
        }
    }

    private void Take(RenderData job, Camera camera)
    {
        job.Settings.Apply(camera);
        job.OnLateUpdateCallback(camera);
        State = EState.LateUpdated;
        camera.Render();
        var picture = job.Settings.TargetTexture;
        var page = job.TargetTexture;
        int x = (int)job.UV.X * picture.Width;
        int y = (int)job.UV.Y * picture.Height;
        page.CopyFrom(picture, 0, 0, picture.Width, picture.Height, x, y);
        if (y < page.Height)
            page.Apply(y, Math.Min(picture.Height, page.Height - y));
        job.OnPostRenderCallback(camera);
        State = EState.UpdateFinished;
    }

    /// <summary>How the camera sees, and where its picture goes first.</summary>
    public sealed record RenderCameraSettings(Texture TargetTexture)
    {
        public ClearMode ClearFlags { get; init; } = ClearMode.SolidColour;
        public Colour BackgroundColor { get; init; } = Colour.Clear;
        public float FieldOfView { get; init; } = 47;
        public float NearClipPlane { get; init; } = 0.01f;
        public float FarClipPlane { get; init; } = 10;

        public void Apply(Camera camera)
        {
            camera.ClearMode = ClearFlags;
            camera.Background = BackgroundColor;
            camera.FieldOfView = FieldOfView;
            camera.Near = NearClipPlane;
            camera.Far = FarClipPlane;
            camera.TargetTexture = TargetTexture;
        }
    }

    /// <summary>One picture to take.</summary>
    /// <param name="UV">The column and row of the target's cell.</param>
    /// <param name="OnLateUpdateCallback">Brings the subject before the camera.</param>
    /// <param name="OnPostRenderCallback">Puts it back.</param>
    /// <param name="OnDroppedCallback">Comes in place of both where the subject is gone before its turn.</param>
    public sealed record RenderData(
        SceneObject Subject,
        Texture TargetTexture,
        RenderCameraSettings Settings,
        Vector2 UV,
        Action<Camera> OnLateUpdateCallback,
        Action<Camera> OnPostRenderCallback,
        Action OnDroppedCallback
    );
}
