using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>Makes an object of the scene a place from which sounds come.</summary>
public class SoundGameObjectComponent : Component
{
    private Vector3 mLastPosition;

    /// <summary>Whose sounds they are, for whoever wants to know.</summary>
    public int ActorId { get; set; }

    public AudioSource? CriGameObject { get; private set; } = new();

    /// <summary>Gives up the place. What still sounds stays where it was.</summary>
    public void InternalFinalize() => CriGameObject = null;

    protected override void LateUpdate()
    {
        var position = Transform.Position;
        CriGameObject?.Position = position;
        if (App.Clock.Delta > 0)
            CriGameObject?.Velocity = (position - mLastPosition) / App.Clock.Delta;
        mLastPosition = position;
    }

    protected override void OnDestroy() => InternalFinalize();
}
