namespace Vantrel.Assets;

/// <summary>Shaders that are prepared together.</summary>
public enum EShaderVariantCollectionType
{
    Common,
    Adventure,
    BattleCommon,
    GvgBattle,
}
