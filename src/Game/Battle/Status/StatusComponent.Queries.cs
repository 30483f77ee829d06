using Vantrel.Records;

namespace Vantrel.Battle;

public partial class StatusComponent
{
    /// <summary>All effects, the lasting ones first.</summary>
    public List<StatusEffectBase> GetStatusEffectList() => [.. mStatusInfos.SelectMany(info => info.GetStatusEffectList())];

    public List<T> GetGoodStatusEffectList<T>()
        where T : StatusEffectBase
    {
        var found = new List<T>();
        foreach (var info in mStatusInfos)
            info.GetGoodStatusEffectList(found);
        return found;
    }

    /// <summary>The icons to show for the character.</summary>
    public List<EArtEffectDisplayId> GetArtEffectDisplayIdList() =>
        ArtEffectIdListCreator.Create([.. mStatic.GetStatusEffectList(), .. mLimited.GetStatusEffectList()]);

    /// <summary>Adds the effects that those icons stand for to a list, for whoever asks many times a second.</summary>
    public void CopyShownEffects(List<StatusEffectBase> effects)
    {
        mStatic.CopyTo(effects);
        mLimited.CopyTo(effects);
    }

    public bool CheckStatus(EArtEffectId[] ids)
    {
        foreach (var info in mStatusInfos)
            if (info.CheckStatusEffectList(ids))
                return true;
        return false;
    }

    public bool HasStatusEffect(EStatusEffectType type, EEnableType enableType) => InfoOf(enableType).GetStatusCount(type) > 0;

    // Without a duration each of these counts all effects of its kind.
    public int GetUpStatusCount(EEnableType? enableType = null) => Count(info => info.UpStatusCount, enableType);

    public int GetDownStatusCount(EEnableType? enableType = null) => Count(info => info.DownStatusCount, enableType);

    public int GetGoodStatusCount(EEnableType? enableType = null) => Count(info => info.GoodStatusCount, enableType);

    public int GetBadStatusCount(EEnableType? enableType = null) => Count(info => info.BadStatusCount, enableType);

    private int Count(Func<StatusInfo, int> count, EEnableType? enableType)
    {
        if (enableType != null)
            return count(InfoOf(enableType.Value));
        int total = 0;
        foreach (var info in mStatusInfos)
            total += count(info);
        return total;
    }
}
