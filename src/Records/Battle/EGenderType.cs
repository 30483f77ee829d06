namespace Vantrel.Records;

/// <summary>A battle character's gender, as skill targets tell it apart.</summary>
public enum EGenderType
{
    None = -1,
    Male = 0,
    Female = 1,
    Shemale = 2,
    Number = 3,

    ValidValue_Begin = 0,
    ValidValue_End = 3,
    ValidValue_Number = 3,
}
