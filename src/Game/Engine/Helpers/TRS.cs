namespace Vantrel.Engine;

/// <summary>A place to stand: position, rotation as Euler angles in degrees, and scale.</summary>
[Authored]
public class TRS
{
    [Authored]
    public Vector3 Position;

    [Authored]
    public Vector3 Rotation;

    [Authored]
    public Vector3 Scale;

    public TRS() { }

    public TRS(TRS other) => (Position, Rotation, Scale) = (other.Position, other.Rotation, other.Scale);

    public TRS(Transform transform) =>
        (Position, Rotation, Scale) = (transform.LocalPosition, transform.LocalEulerAngles, transform.LocalScale);
}
