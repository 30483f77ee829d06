namespace Vantrel.Runtime.Audio;

/// <summary>One sound that the game can ask for, by number or by name.</summary>
/// <param name="Variants">One of these is played: the first whose condition holds, else one by chance.</param>
/// <param name="Release">Seconds in which it fades when it is stopped gently.</param>
/// <param name="Near">In the world: the distance up to which it is as loud as it can be.</param>
/// <param name="Far">In the world: the distance from which on it is not heard; 0 for a sound that is everywhere.</param>
public sealed record Cue(
    int Id,
    string Name,
    string Category,
    CueVariant[] Variants,
    bool Loops,
    float Release,
    float Gain,
    float Near,
    float Far
)
{
    internal Score Pick(Random random, IReadOnlyDictionary<string, float> variables)
    {
        foreach (var variant in Variants)
            if (variant.Variable != null && variables.TryGetValue(variant.Variable, out float value) && value < variant.Below)
                return variant.Sound;
        var plain = Array.FindAll(Variants, variant => variant.Variable == null);
        return plain.Length > 0 ? plain[random.Next(plain.Length)].Sound : Variants[0].Sound;
    }
}

/// <summary>A sound of a cue, perhaps only for when a variable of the game is below a value.</summary>
public sealed record CueVariant(Score Sound, string? Variable, float Below);
