using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

public partial class GvgPlayerStatusComponent
{
    /// <summary>One tactic that is at work, perhaps several times over.</summary>
    public class ActiveTacticsInfo(int id)
    {
        private readonly List<ActiveTacticsData> mDataList = [];

        public Action<ActiveTacticsInfo>? OnInfoChangedCallback;

        public int Id { get; } = id;
        public SkillData_Tactics SkillData { get; } = BattleManager.Instance.GetSkillData<SkillData_Tactics>(id);

        /// <summary>How many of its uses are still running.</summary>
        public int Count { get; private set; }

        /// <summary>The seconds or attacks that are left of the use that ends first.</summary>
        public float LeastLifeTime { get; private set; }

        private bool IsTimed => SkillData.LimitType == (int)ELimitType.Time;

        public void AddData(ActiveTacticsData data) => mDataList.Add(data);

        public void Update()
        {
            float passed = IsTimed ? GvgBattleManager.Instance.BattleTimeSinceStartup : 0;
            var running = mDataList.Select(data => data.Rest - passed).Where(rest => rest > 0).ToList();
            Count = running.Count;
            LeastLifeTime = running.DefaultIfEmpty(float.MaxValue).Min();
            OnInfoChangedCallback?.Invoke(this);
        }

        public string GetLeastLifeTimeString()
        {
            int left = Count == 0 ? 0 : (int)LeastLifeTime;
            return IsTimed
                ? TimeSpan.FromSeconds(left).ToString(@"mm\:ss")
                : DisplayText.Of(GvgLocalizeKey.TacticsLimitCountFormat, left);
        }
    }
}

/// <summary>The effects and tactics that are at work on a player or on a whole club.</summary>
internal sealed class ActiveEffects
{
    public List<EArtEffectDisplayId> DisplayIds { get; } = [];
    public List<GvgPlayerStatusComponent.ActiveTacticsInfo> Tactics { get; } = [];

    public void Read(IEnumerable<ArtEffectData> artEffects, IEnumerable<ActiveTacticsData> activeTactics)
    {
        DisplayIds.Clear();
        DisplayIds.AddRange(artEffects.Select(effect => ArtEffectInfo.GetDisplayId((EArtEffectId)effect.Id)));
        Tactics.Clear();
        foreach (var uses in activeTactics.GroupBy(use => use.Id))
        {
            Tactics.Add(new(uses.Key));
            foreach (var use in uses)
                Tactics[^1].AddData(use);
            Tactics[^1].Update();
        }
    }

    /// <summary>Drops what has run out. False when there was nothing to look at.</summary>
    public bool Age()
    {
        if (Tactics.Count == 0)
            return false;
        Tactics.ForEach(tactic => tactic.Update());
        Tactics.RemoveAll(tactic => tactic.Count == 0);
        return true;
    }
}
