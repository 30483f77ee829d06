namespace Vantrel.Records;

/// <summary>The phase of a guild battle; it tells which kind of sequence record travels beside it.</summary>
public enum BattleNetworkSequence
{
    Normal,
    CoreAttack,
    Result,
}
