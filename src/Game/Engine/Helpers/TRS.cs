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

    public TRS(TRS other)
    {
        Position = other.Position;
        Rotation = other.Rotation;
        Scale = other.Scale;
    }

    public TRS(Transform transform)
    {
        Position = transform.LocalPosition;
        Rotation = transform.LocalEulerAngles;
        Scale = transform.LocalScale;
    }
}
