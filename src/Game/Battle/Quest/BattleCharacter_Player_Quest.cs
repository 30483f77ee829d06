/*
 * Gives the avatar its chain component and then has its model loaded. It stands in no formation,
 * so its spawn point is looked up with FormationId.None, anew at each read.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The player's avatar in a quest battle.</summary>
public class BattleCharacter_Player_Quest : BattleCharacter_Player
{
    public BattleCharacter_Player_Quest(StaticBattleCharacter_PlayerData data) : base(data, true)
    {
        AddOrReplaceComponent(new PlayerChainComponent(this));
        LoadModel();
    }

    public override Vector3 SpawnPosition => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, FormationId.None).Position;
    public override Quaternion SpawnRotation => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, FormationId.None).Rotation;
}
