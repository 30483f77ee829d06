namespace Vantrel.Battle;

/// <summary>Runs what the computer decides.</summary>
public class AiManager : IService;
