namespace Vantrel.Battle;

/// <summary>Announces the effects that a character has just got, one after the other.</summary>
public class BuffEffect3dIcon
{
    public static BuffEffect3dIcon Create() => new();

    /// <param name="trigger">Told the index of each effect when its turn comes; without a screen, that is at once.</param>
    public void Play(List<EArtEffectDisplayId> effects, Transform? point, Action<int> trigger)
    {
        for (int i = 0; i < effects.Count; i++) trigger(i);
    }
}
