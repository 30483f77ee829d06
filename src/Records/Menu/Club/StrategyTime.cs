namespace Vantrel.Records;

/// <summary>The minutes of a battle for which there can be a strategy.</summary>
public enum StrategyTime
{
    StrategyTime0 = 0,
    StrategyTime5 = 5,
    SStrategyTime10 = 10,
    StrategyTime15 = 15,
}
