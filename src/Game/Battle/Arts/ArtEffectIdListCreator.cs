namespace Vantrel.Battle;

/// <summary>Turns status effects into the icons that stand for them.</summary>
public static class ArtEffectIdListCreator
{
    /// <summary>One icon for all effects that share it, raising or lowering by their sum; none when they cancel out.</summary>
    public static List<EArtEffectDisplayId> Create(IReadOnlyList<StatusEffectBase> effects) =>
    [
        .. effects.Where(effect => effect.ArtEffectDisplayId != EArtEffectDisplayId.None)
            .GroupBy(effect => effect.ArtEffectDisplayId, effect => effect.Quantity)
            .Select(group => (Icon: group.Key, Quantity: group.Aggregate((sum, one) => sum + one)))
            .Where(sum => sum.Quantity != 0)
            .Select(sum => Directed(sum.Icon, sum.Quantity)),
    ];

    /// <summary>One icon for every effect.</summary>
    public static List<EArtEffectDisplayId> CreateWithoutCalculateQuantity(IReadOnlyList<StatusEffectBase> effects) =>
        [.. effects.Select(effect => Directed(effect.ArtEffectDisplayId, effect.Quantity))];

    private static EArtEffectDisplayId Directed(EArtEffectDisplayId icon, float quantity) =>
        quantity < 0 ? icon + (int)EArtEffectId.Offset_UpToDown : icon;
}
