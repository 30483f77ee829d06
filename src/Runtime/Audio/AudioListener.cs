namespace Vantrel.Runtime.Audio;

/// <summary>The ears of the player: its object hears what sounds in the world.</summary>
public sealed class AudioListener : Component
{
    private static readonly PerGame<AudioListener?> sCurrent = new();

    /// <summary>How loud each ear hears a place, from 0 to 1.</summary>
    internal static (float Left, float Right) Hear(Vector3 place, float near, float far)
    {
        if (sCurrent.Value is not { } listener)
            return (1, 1);
        var towards = listener.Transform.InversePoint(place);
        float distance = towards.Length();
        if (!(distance < far))
            return (0, 0); // also from a place that is no place, whose sound would be no number
        float gain = 1 - Math.Clamp((distance - near) / MathF.Max(far - near, 0.01f), 0, 1);
        float side = distance < 0.01f ? 0 : towards.X / distance * 0.7f;
        return (gain * MathF.Min(1, 1 - side), gain * MathF.Min(1, 1 + side));
    }

    protected override void OnEnable() => sCurrent.Value = this;

    protected override void OnDisable()
    {
        if (sCurrent.Value == this)
            sCurrent.Value = null;
    }
}

/// <summary>A place in the world from which sounds come.</summary>
public sealed class AudioSource
{
    public Vector3 Position { get; set; }

    /// <summary>The way it goes in a second. The mixer does not bend the pitch of what passes by.</summary>
    public Vector3 Velocity { get; set; }
}
