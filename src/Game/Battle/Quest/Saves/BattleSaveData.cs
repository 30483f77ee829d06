namespace Vantrel.Battle.Quest;

/// <summary>What a quest battle keeps so that it can be resumed.</summary>
public class BattleSaveData
{
    /// <summary>The state of the player's own skill.</summary>
    public class PlayerData
    {
        public int UsageCount;
        public float SkillGauge;
    }

    /// <summary>One status effect.</summary>
    public class StatusBase
    {
        public int Id;
        public int Type;
        public int UpdateMode;
        /// <summary>The turns that the effect was made for.</summary>
        public float Time;
        /// <summary>The turns that are left of them.</summary>
        public float LimiteTime;
        public float[] EffectValueList = [];
    }
}
