namespace Vantrel.Battle;

/// <summary>Takes the commands of a phase, from players and from the computer.</summary>
public class ActionTrigger : IVirtualController;
