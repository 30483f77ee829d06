namespace Vantrel.Media;

/// <summary>
/// Gives a level surface of water two pictures for each camera that sees it: what it mirrors, and what lies under it.
/// </summary>
public sealed class WaterTest : DrawnComponent
{
    // The two cameras may see water themselves.
    private static readonly PerGame<bool> sIsRendering = new();

    [Authored]
    public Camera RefractionCamera = null!;

    [Authored]
    public Camera ReflectionCamera = null!;

    [Authored]
    public int ReflectionTextureSize = 256;

    private Texture? mRefrTex;
    private Texture? mReflTex;

    public static void SynchronousCamera(Camera src, Camera dest)
    {
        dest.Far = src.Far;
        dest.Near = src.Near;
        dest.IsOrthographic = src.IsOrthographic;
        dest.FieldOfView = src.FieldOfView;
        dest.Aspect = src.Aspect;
        dest.OrthographicSize = src.OrthographicSize;
    }

    public static Matrix4x4 CalculateReflectionMatrix(Vector4 plane) => Matrix4x4.CreateReflection(new Plane(plane));

    /// <summary>A plane of the world in a camera's own axes; the sign chooses the side that counts as in front of it.</summary>
    public static Vector4 CameraSpacePlane(Camera cam, Vector3 pos, Vector3 normal, float sideSign)
    {
        var seen = Vector3.Normalize(Vector3.TransformNormal(normal, cam.View)) * sideSign;
        return new Vector4(seen, -Vector3.Dot(Vector3.Transform(pos, cam.View), seen));
    }

    protected override void Wake()
    {
        mRefrTex = Target(App.Screen.Width, App.Screen.Height);
        RefractionCamera.TargetTexture = mRefrTex;
        mReflTex = Target(ReflectionTextureSize, ReflectionTextureSize);
        ReflectionCamera.TargetTexture = mReflTex;
        // Both draw when the water is about to be seen, and only then.
        RefractionCamera.Enabled = false;
        ReflectionCamera.Enabled = false;
        var material = Get<Renderer>()?.SharedMaterial;
        material?.Set("_RenderTex", mRefrTex);
        material?.Set("_ReflectionTex", mReflTex);
    }

    protected override void OnDestroy()
    {
        mRefrTex?.Dispose();
        mReflTex?.Dispose();
    }

    protected override void OnWillRender(Camera camera)
    {
        if (sIsRendering.Value)
            return;
        sIsRendering.Value = true;
        try
        {
            var place = Transform.Position;
            var up = Transform.Up;
            var mirror = CalculateReflectionMatrix(new Vector4(up, -Vector3.Dot(up, place)));
            Camera.InvertsCulling = true;
            Render(ReflectionCamera, camera, mirror * camera.View, sideSign: 1);
            Camera.InvertsCulling = false;
            Render(RefractionCamera, camera, camera.View, sideSign: -1);
        }
        finally
        {
            sIsRendering.Value = false;
            Camera.InvertsCulling = false;
        }
    }

    // The waves hide rough edges.
    private static Texture Target(int width, int height) => new(width, height, isRenderTarget: true) { SmoothsEdges = false };

    private void Render(Camera helper, Camera original, Matrix4x4 view, float sideSign)
    {
        SynchronousCamera(original, helper);
        helper.View = view;
        helper.Projection = CutAt(original.Projection, CameraSpacePlane(helper, Transform.Position, Transform.Up, sideSign));
        helper.Render();
    }

    /// <summary>
    /// The same projection with its near plane laid into another plane, so that nothing behind that one is drawn.
    /// </summary>
    private static Matrix4x4 CutAt(Matrix4x4 projection, Vector4 plane)
    {
        Matrix4x4.Invert(projection, out var back);
        var farCorner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), back);
        var near = plane * (2 / Vector4.Dot(plane, farCorner));
        for (int row = 0; row < 4; row++)
            projection[row, 2] = near[row] - projection[row, 3];
        return projection;
    }
}

/// <summary>Marks water for editors.</summary>
public sealed class ShowWaterInEditor : Component;
