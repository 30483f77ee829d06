namespace Vantrel.Records;

/// <summary>The kinds of stories. Scripts are named after them.</summary>
public enum EAdventureDataType
{
    None = 0,
    Main = 1,
    Sub = 2,
    Chara = 3,
    Search = 4,
    Encounter = 5,
    Tutorial = 7,
    Event = 8,
    Prologue = 9,
}
