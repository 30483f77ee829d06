namespace Vantrel.Battle;

/// <summary>The two sides of a battle.</summary>
public static class ETeamId
{
    public const int Team0 = 0;
    public const int Team1 = 1;
    public static int TeamSelf => BattleManager.Instance.LocalPlayerId.TeamId;
    public static int TeamOpponent => TeamSelf ^ 1;
}
