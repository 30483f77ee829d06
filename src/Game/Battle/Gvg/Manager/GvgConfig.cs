using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The tuning values and fixed places of guild battles.</summary>
public static class GvgConfig
{
    public const float IdleTimeCharacterRotationFactor = 10;
    public const float IdleTimeCharacterMovingDistanceX = 1.5f;
    public const float IdleTimeCharacterMovingDistanceZ = 2;
    public const float AttackTimeCharacterMovingSpeed = 40;
    public const float AttackTimeTargetDistance = 10;
    public const float CoreAssaultTimeTargetDistance = 20;
    public const float IdleTimeCameraRotationPitch = 0;
    public const float CameraFollowSpeed = 40;
    public const float CameraFollowRatio = 12;
    public const float CameraLookAtRotationSpeed = 60;
    public const float CameraLookAtRotationRatio = 5;
    public const float ConnectionErrorTime = 15;
    public const float PauseTimeForRequestDynamicData = 3;
    public const int EncourageAddBp = 5;
    public const int EncourageAddBurstPoint = 25;
    public const float RecoveryAddBpRate = 0.2f;
    public const int BpMax = 100;

    /// <summary>How far cheers can take him.</summary>
    public const int BpMaxOverLimit = 999;
    public const int CutSceneScriptMemberMaxCount = 10;
    public const int DuelDollMaxCount = 3;

    /// <summary>Seconds for one round about a player's place, by slot. A negative time goes the other way.</summary>
    public static readonly float[] IdleTimeCharacterMovingLoopTime = [10, 20, -16, 12, -14, 10, 20, -16, 12, -14];

    // By team.
    public static readonly Vector3[] FarForwardCameraPositionList = [new(4, 12, -30), new(-7, 17.5f, 26)];
    public static readonly Vector3[] BackwardPositionList = [new(-50, 0, -50), new(50, 0, 50)];

    /// <summary>By view.</summary>
    public static readonly Vector3[] cameraPositionOffsetsForIdle = [new(-0.8f, 2.5f, -3.3f), new(-3, 4, -20)];

    public static readonly Vector3 CoreAssaultBallPosition = Vector3.Zero;
    public static readonly Vector3 CoreAssaultAttackOffsetPosition = new(0, 0, 20);

    /// <summary>Kept with his other settings, but no switch of the screen changes it.</summary>
    public static bool DisplayTacticsCutin
    {
        get => GvgOption.IsOn(SharedDataKey.DisplayTacticsCutin);
        set => GvgOption.Switch(SharedDataKey.DisplayTacticsCutin, value);
    }
}

/// <summary>What the local player's actions cost him now.</summary>
public static class GvgBattleConfigUtility
{
    public static int CalculateTpCost(BattleCharacter playerCharacter, Skill_Tactics skill) =>
        BattleFormulas.Planner_Calculate_TpCost(
            skill.TpCost,
            playerCharacter.GetComponent<GvgLocalPlayerStatusComponent>().TpCostRate
        );

    public static int CalculateBpCost(BattleCharacter dollCharacter) =>
        BattleFormulas.Planner_Calculate_BpCost(
            dollCharacter.GetComponent<DriveComponent_Doll_Gvg>().BpCost,
            dollCharacter.OwnerOrSelf.GetComponent<GvgLocalPlayerStatusComponent>().BpCostRate
        );
}
