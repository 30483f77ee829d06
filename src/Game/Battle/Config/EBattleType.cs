namespace Vantrel.Battle;

/// <summary>The two kinds of battle.</summary>
public enum EBattleType
{
    Quest,
    Gvg,
    Number,
}
