using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Turns status effects into the icons that stand for them.</summary>
public static class ArtEffectIdListCreator
{
    /// <summary>One icon for all effects that share it, raising or lowering by their sum; none when they cancel out.</summary>
    public static List<EArtEffectDisplayId> Create(IReadOnlyList<StatusEffectBase> effects) => Fill([.. effects], []);

    /// <summary>The same into a list that is used again and again. The effects are used up.</summary>
    public static List<EArtEffectDisplayId> Fill(List<StatusEffectBase> effects, List<EArtEffectDisplayId> icons)
    {
        icons.Clear();
        while (effects.Count > 0)
        {
            var icon = effects[0].ArtEffectDisplayId;
            float sum = 0;
            for (int i = 0; i < effects.Count; i++)
            {
                if (effects[i].ArtEffectDisplayId != icon)
                    continue;
                sum += effects[i].Quantity;
                effects.RemoveAt(i--);
            }
            if (icon != EArtEffectDisplayId.None && sum != 0)
                icons.Add(Directed(icon, sum));
        }
        return icons;
    }

    /// <summary>One icon for every effect.</summary>
    public static List<EArtEffectDisplayId> CreateWithoutCalculateQuantity(List<StatusEffectBase> effects) =>
        effects.ConvertAll(effect => Directed(effect.ArtEffectDisplayId, effect.Quantity));

    private static EArtEffectDisplayId Directed(EArtEffectDisplayId icon, float quantity) =>
        quantity < 0 ? icon + (int)EArtEffectId.Offset_UpToDown : icon;
}
