namespace Vantrel.Battle;

/// <summary>Finds the team that a character fights with.</summary>
public abstract class DuelTeamProviderBase : IService
{
    public virtual void OnRegisteredByServiceLocator() { }

    public virtual void OnUnregisteredByServiceLocator() { }

    public abstract DuelTeam GetTeam(BattleCharacter member);
}
