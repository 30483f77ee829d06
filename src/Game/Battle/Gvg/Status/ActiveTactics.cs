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
            (Count, LeastLifeTime) = (running.Count, running.DefaultIfEmpty(float.MaxValue).Min());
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

/// <summary>The tactics that are at work on a player or on a whole club.</summary>
internal sealed class ActiveTactics
{
    public List<GvgPlayerStatusComponent.ActiveTacticsInfo> List { get; } = [];

    public void Read(IEnumerable<ActiveTacticsData> activeTactics)
    {
        List.Clear();
        foreach (var uses in activeTactics.GroupBy(use => use.Id))
        {
            List.Add(new(uses.Key));
            foreach (var use in uses)
                List[^1].AddData(use);
            List[^1].Update();
        }
    }

    /// <summary>Drops what has run out. False when there was nothing to look at.</summary>
    public bool Age()
    {
        if (List.Count == 0)
            return false;
        List.ForEach(tactic => tactic.Update());
        List.RemoveAll(tactic => tactic.Count == 0);
        return true;
    }
}
