namespace Vantrel.Battle;

/// <summary>Finds the team that a character fights with.</summary>
public abstract class DuelTeamProviderBase : IService
{
    public virtual void OnRegisteredByServiceLocator() { }
    public virtual void OnUnregisteredByServiceLocator() { }

    public abstract DuelTeam GetTeam(BattleCharacter member);
}

/// <summary>The two sides of a battle.</summary>
public static class ETeamId
{
    public const int Team0 = 0;
    public const int Team1 = 1;
    public static int TeamSelf => BattleManager.Instance.LocalPlayerId.TeamId;
    public static int TeamOpponent => TeamSelf ^ 1;
}
