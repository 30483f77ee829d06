namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows a chain of normal attacks.</summary>
public abstract class Command_NormalAttack_List : Command;
