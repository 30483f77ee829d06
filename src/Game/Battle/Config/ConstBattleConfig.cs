namespace Vantrel.Battle;

/// <summary>The sizes and limits that all battles share.</summary>
public static class ConstBattleConfig
{
    public const int DollMaxCount = 5;
    public const int EnemyMaxCount = 6;
    public const int EnemyGroupThreshold = 3;
    public const float EnemyAiProbablility = 0.7f;
    public const int MaxChainCount = 20;
    public const int CardGroupCount = 3;
    public const int CardCount = 4;
    public const int DefaultUiFps = 30;
    public const int UiNormalFps = 30;
    public const float UiHighSpeedFpsRate = 1.5f;
    public const int AutoSkillCount = 3;
    public const int ContinueRequirementStoneCount = 5;
    public const float PlayerSkillCalculationRate = 0.2f;
    public const int MaxHitCount = 3;
    public const int MaxAttackCount = 3;
    public const int MaxMiniCutinCount = 10;

    /// <summary>How far the mark of a target stands off, on the screen.</summary>
    public static readonly Vector2 TargetOffset = new(0, -20);
}
