namespace Vantrel.Engine;

/// <summary>
/// Outlines what its camera sees, for whoever looks at the scene from elsewhere. The game itself never asks for it.
/// </summary>
public class CameraGizmoDrawer : Component
{
    private const float LineWidth = 0.02f;

    /// <summary>The edges between the corners of a box, of which the first four are the near ones.</summary>
    private static readonly (int From, int To)[] sEdges =
    [
        (0, 1),
        (1, 2),
        (2, 3),
        (3, 0),
        (4, 5),
        (5, 6),
        (6, 7),
        (7, 4),
        (0, 4),
        (1, 5),
        (2, 6),
        (3, 7),
    ];

    private Camera? mCamera;
    private Vector3 mCenter;
    private Vector3 mSize;

    [Authored]
    private Colour mGizmosColor = new(0.5f, 0.5f, 0.5f);

    protected override void Start() => mCamera = Get<Camera>();

    /// <summary>Hangs the outline on the camera's object, which it follows.</summary>
    public void OnDrawGizmos()
    {
        if (!IsActiveAndEnabled || (mCamera ??= Get<Camera>()) is not { } camera)
            return;
        var corners = camera.IsOrthographic ? Box(camera) : Frustum(camera);
        var outline = new SceneObject("Gizmo", Object);
        outline.Add(new MeshRenderer { Mesh = Lines(corners), SharedMaterials = [new Material()] });
    }

    private Vector3[] Frustum(Camera camera)
    {
        mCenter = new Vector3(0, 0, camera.Near);
        float slope = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        return [.. Corners(camera, slope * camera.Near, camera.Near), .. Corners(camera, slope * camera.Far, camera.Far)];
    }

    private Vector3[] Box(Camera camera)
    {
        float height = camera.OrthographicSize;
        mCenter = new Vector3(0, 0, (camera.Near + camera.Far) / 2);
        mSize = new Vector3(height * 2, height * 2, camera.Far - camera.Near);
        return [.. Corners(camera, height, mCenter.Z - mSize.Z / 2), .. Corners(camera, height, mCenter.Z + mSize.Z / 2)];
    }

    private static Vector3[] Corners(Camera camera, float height, float depth)
    {
        float width = height * camera.Aspect;
        return [new(-width, -height, depth), new(width, -height, depth), new(width, height, depth), new(-width, height, depth)];
    }

    /// <summary>Each edge is a cross of two thin strips, so that it is seen from everywhere.</summary>
    private Mesh Lines(Vector3[] corners)
    {
        List<Vector3> points = [];
        List<ushort> triangles = [];
        foreach (var (from, to) in sEdges)
        {
            var way = Vector3.Normalize(corners[to] - corners[from]);
            var side = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
            foreach (var half in new[] { side * (LineWidth / 2), Vector3.Cross(way, side) * (LineWidth / 2) })
            {
                int first = points.Count;
                points.AddRange([corners[from] - half, corners[from] + half, corners[to] + half, corners[to] - half]);
                triangles.AddRange(new[] { 0, 1, 2, 0, 2, 3, 0, 2, 1, 0, 3, 2 }.Select(corner => (ushort)(first + corner)));
            }
        }
        var mesh = new Mesh { Positions = [.. points], Colours = [.. points.Select(_ => Rgba.Of(mGizmosColor))] };
        mesh.Parts.Add([.. triangles]);
        mesh.Apply();
        return mesh;
    }
}
