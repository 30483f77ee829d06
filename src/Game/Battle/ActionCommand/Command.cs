namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows one action of a battle.</summary>
public abstract class Command
{
    /// <summary>What a command needs to know, and which command that is.</summary>
    public abstract class InitialDataBase
    {
        public abstract Command Create();
    }
}
