namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows how a character steps in front of its team.</summary>
public class Command_Protect(Command_Protect.InitialData initialData) : Command
{
    public InitialData _InitialData => initialData;

    /// <summary>Who steps in.</summary>
    public class InitialData(BattleCharacter attacker) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public override Command Create() => new Command_Protect(this);
    }
}
