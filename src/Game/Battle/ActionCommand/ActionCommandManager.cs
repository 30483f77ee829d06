namespace Vantrel.Battle.ActionCommand;

/// <summary>Lets commands follow one another.</summary>
public class ActionCommandManager : IService;
