namespace Vantrel.Battle;

/// <summary>A team in which one character may step in front of the others.</summary>
public class DuelTeam(int teamId) : Team(teamId)
{
    public BattleCharacter? ProtectCharacter { get; private set; }

    /// <summary>At the begin of a phase nobody protects the others yet.</summary>
    public void ResetProtectCharacter() => ProtectCharacter = null;
}
