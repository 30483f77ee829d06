namespace Vantrel.Records;

/// <summary>Which record an entry of the gacha news is.</summary>
public enum GachaNewsType
{
    Doll = 1,
    Film = 2,
}
