namespace Vantrel.Rooms;

/// <summary>Finds the side from which the camera of a toast sees most faces.</summary>
internal static class ToastView
{
    private const float FaceHeight = 1.4f;
    private const float CameraDistance = 6.4f;
    private const float HalfABody = 0.5f;

    /// <summary>Whoever is farther from the player does not fit into the picture.</summary>
    private const float Reach = 5;
    private const float UsualSize = 1.8f;

    /// <summary>
    /// Degrees from where the player looks. The camera comes from behind, and must not pass over anybody's head.
    /// </summary>
    private static readonly float[] sSides = [90, -90, 70, -70, 110, -110, 50, -50, 130, -130];

    /// <summary>
    /// Makes a camera man amid those who toast, who looks to that side. He is larger where they stand apart, and mirrored
    /// where it is the player's left.
    /// </summary>
    /// <param name="performers">The player first.</param>
    /// <param name="all">Everybody who may be in the way.</param>
    public static SceneObject Create(IReadOnlyList<Transform> performers, IReadOnlyList<Transform> all)
    {
        var player = performers[0];
        Transform[] company = [.. performers.Where(one => Vector3.Distance(one.Position, player.Position) < Reach)];
        var middle = company.Aggregate(Vector3.Zero, (sum, one) => sum + one.Position) / company.Length;
        float size = Math.Max(company.Max(one => Vector3.Distance(one.Position, middle)) / UsualSize, 1);
        float best = sSides.MaxBy(side =>
        {
            var eye = middle + Vector3.Transform(Vector3.UnitZ, Facing(side)) * CameraDistance * size;
            return company.Sum(one => FaceOf(one, eye, all));
        });

        var cameraMan = new SceneObject("ToastView");
        cameraMan.Transform.Position = middle + Vector3.UnitY * FaceHeight;
        cameraMan.Transform.Rotation = Facing(best);
        cameraMan.Transform.LocalScale = new(MathF.CopySign(size, best), size, size);
        return cameraMan;

        Quaternion Facing(float side) => player.Rotation * Rotations.Euler(0, side, 0);
    }

    /// <returns>From 1 for a full face to -1 for a back, or for one behind somebody else.</returns>
    private static float FaceOf(Transform one, Vector3 eye, IReadOnlyList<Transform> all)
    {
        var sight = Vector3.Normalize(eye - one.Position);
        return all.Any(IsBetween) ? -1 : Vector3.Dot(one.Forward, sight);

        bool IsBetween(Transform other)
        {
            var way = other.Position - one.Position;
            float ahead = Vector3.Dot(way, sight);
            return ahead > 0 && Vector3.Distance(way, sight * ahead) < HalfABody;
        }
    }
}
