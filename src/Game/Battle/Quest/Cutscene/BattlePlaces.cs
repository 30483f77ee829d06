using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Cutscene;

/// <summary>Shares a place of the battle for later commands; outside of one, the origin.</summary>
public abstract class BattlePlaceCommand : InstantCommand
{
    [Authored]
    private int mObjectHash;

    [Authored]
    private int mIndex;

    protected sealed override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        var place = new TRS(Find(mIndex, data.TargetObject) ?? new())
        {
            Scale = data.TargetObject?.Transform.LocalScale ?? Vector3.One,
        };
        thread.Process.RegistSharedData(mObjectHash, place);
    }

    protected abstract TRS? Find(int index, SceneObject? actor);
}

/// <summary>Where the actor stands between actions (index 0), or the camera (1).</summary>
public sealed class GetDefaultTransform : BattlePlaceCommand
{
    public static readonly string StaticName = "Battle/Get Default Transform";

    /// <summary>Any but 0 passes over the character's place in the formation.</summary>
    [Authored]
    private int mSubIndex;

    public override string Name => StaticName;

    protected override TRS? Find(int index, SceneObject? actor)
    {
        if (index == 1)
            return BattleManager.Instance?.GetDefaultCameraTRS();
        if (index != 0 || actor?.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter is not { } character)
            return null;
        var place = mSubIndex == 0 ? character.GetComponent<FormationComponent>()._FormationId : FormationId.None;
        return BattleManager.Instance?.GetDefaultCharacterTRS(character._CharacterId, place, 0);
    }
}

/// <summary>
/// Where camera (0), player (1) and doll (2) wait for an attack on this wave, or the camera for one of its own (3).
/// </summary>
public sealed class GetQuestSpecialSpawnTransform : BattlePlaceCommand
{
    public static readonly string StaticName = "Battle/Get Quest Special Spawn Transform";

    public override string Name => StaticName;

    protected override TRS? Find(int index, SceneObject? actor)
    {
        if (QuestBattleManager.Instance is not { SpawnPointList: QuestSpawnPointList points, EnemyPositionPattern: var pattern })
            return null;
        return index switch
        {
            0 => Place(points.GetPlayerAttackWaitCameraPosition(pattern), points.GetPlayerAttackWaitCameraRotation(pattern)),
            1 => Place(points.GetPlayerAttackWaitPosition(pattern), points.GetPlayerAttackWaitRotation(pattern)),
            2 => Place(points.GetDollAttackWaitPosition(pattern), points.GetDollAttackWaitRotation(pattern)),
            3 => Place(points.GetEnemyAttackCameraPosition(pattern), points.GetEnemyAttackCameraRotation(pattern)),
            _ => null,
        };
    }

    private static TRS Place(Vector3 position, Quaternion rotation) =>
        new() { Position = position, Rotation = Rotations.ToEuler(rotation) };
}
