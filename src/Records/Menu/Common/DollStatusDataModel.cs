namespace Vantrel.Records;

/// <summary>The three values of a doll, or what a film or a piece of clothing adds to them.</summary>
public readonly record struct DollStatusDataModel(int Hp, int Atk, int Def)
{
    public static DollStatusDataModel operator +(DollStatusDataModel a, DollStatusDataModel b) =>
        new(a.Hp + b.Hp, a.Atk + b.Atk, a.Def + b.Def);

    public static DollStatusDataModel operator *(DollStatusDataModel values, float factor) =>
        new((int)(values.Hp * factor), (int)(values.Atk * factor), (int)(values.Def * factor));
}
