namespace Vantrel.Runtime;

/// <summary>Moves its object by a velocity that forces change. It weighs one unit and meets no resistance.</summary>
public sealed class RigidBody : Component
{
    private Vector3 mForce;

    /// <summary>Units a second, in the world.</summary>
    [Authored]
    public Vector3 Velocity { get; set; }

    /// <summary>Pushes the body during the next fixed step.</summary>
    public void AddForce(Vector3 force) => mForce += force;

    protected override void FixedUpdate()
    {
        Velocity += mForce * Clock.FixedStep;
        mForce = Vector3.Zero;
        if (Velocity != Vector3.Zero)
            Transform.Position += Velocity * Clock.FixedStep;
    }
}
