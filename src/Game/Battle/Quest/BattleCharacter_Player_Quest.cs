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

    public override Vector3 SpawnPosition =>
        BattleManager.Instance.SpawnPointList?.GetSpawnPosition(_CharacterId, FormationId.None, QuestBattleManager.Instance.PlayerPositionPattern) ?? Vector3.Zero;
    public override Quaternion SpawnRotation =>
        BattleManager.Instance.SpawnPointList?.GetSpawnRotation(_CharacterId, FormationId.None, QuestBattleManager.Instance.PlayerPositionPattern) ?? Quaternion.Identity;
}
