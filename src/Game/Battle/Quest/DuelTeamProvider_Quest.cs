namespace Vantrel.Battle.Quest;

/// <summary>In a quest battle the player's dolls fight against the enemies.</summary>
public class DuelTeamProvider_Quest : DuelTeamProviderBase
{
    public override DuelTeam GetTeam(BattleCharacter member) => BattleManager.Instance.RequireTeam<DuelTeam>(member.TeamId);
}
