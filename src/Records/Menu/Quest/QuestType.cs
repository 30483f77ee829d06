namespace Vantrel.Records;

/// <summary>The kinds of quest.</summary>
public enum QuestType
{
    NONE = 0,
    MAIN = 1,
    ADV = 2,
    MEMORY = 3,
    DOLL = 4,
    SEARCH = 5,
    WEEKLY = 6,
    EVENT = 7,
}

/// <summary>The days of the weekly quests.</summary>
public enum WeekType
{
    NONE = -1,
    MONDAY = 0,
    TUESDAY = 1,
    WEDNESDAY = 2,
    THURSDAY = 3,
    FRIDAY = 4,
    WEEKEND = 5,
}
