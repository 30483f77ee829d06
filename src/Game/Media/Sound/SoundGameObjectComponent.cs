using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>Makes an object of the scene a place from which sounds come.</summary>
public class SoundGameObjectComponent : Component
{
    public AudioSource CriGameObject { get; } = new();

    protected override void LateUpdate() => CriGameObject.Position = Transform.Position;
}
