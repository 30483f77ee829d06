namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows one action of a battle.</summary>
public abstract class Command;
