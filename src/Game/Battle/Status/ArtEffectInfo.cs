using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Knows every art effect: its icon, its kind and how its status effect is made.</summary>
public sealed partial class ArtEffectInfo
{
    public delegate StatusEffectBase? CreateFunction(
        EArtEffectId id,
        float[] effectValueList,
        EEnableType enableType,
        float enableTime
    );

    private ArtEffectInfo(EArtEffectId id, EStatusEffectType type, CreateFunction? create, EArtEffectDisplayId? displayId = null)
    {
        Id = id;
        DisplayId = displayId ?? (EArtEffectDisplayId)id;
        _StatusEffectType = type;
        CreateFunc = create;
    }

    public EArtEffectId Id { get; }
    public EArtEffectDisplayId DisplayId { get; }
    public EStatusEffectType _StatusEffectType { get; }

    /// <summary>None for effects that only have an icon.</summary>
    public CreateFunction? CreateFunc { get; }

    public static ArtEffectInfo? GetInfo(EArtEffectId id)
    {
        if (sDictionary.TryGetValue(id, out var info))
            return info;
        GDebug.Log($"Not found info(Id : {id}).");
        return null;
    }

    public static EArtEffectDisplayId GetDisplayId(EArtEffectId id) => GetInfo(id)?.DisplayId ?? EArtEffectDisplayId.None;

    public static EStatusEffectType GetStatusEffectType(EArtEffectId id) =>
        GetInfo(id)?._StatusEffectType ?? EStatusEffectType.None;

    /// <summary>A new effect, or none for an effect that cannot lie on a character. Ailments set their own duration.</summary>
    public static StatusEffectBase? CreateStatusEffect(
        EArtEffectId id,
        float[] effectValueList,
        EEnableType enableType,
        float enableTime
    )
    {
        if (GetInfo(id) is not { } info)
            return null;
        if (info.CreateFunc != null)
            return info.CreateFunc(id, effectValueList, enableType, enableTime);
        GDebug.Log($"Not found create func(Id : {id}).");
        return null;
    }
}
