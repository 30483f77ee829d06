namespace Vantrel.Records;

/// <summary>Which skill table a passive skill's id belongs to.</summary>
public enum EPassiveSkillType
{
    None,
    Quest,
    Enemy,
    Number,
}
