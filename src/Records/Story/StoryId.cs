namespace Vantrel.Records;

/// <summary>The kind of a story and three numbers in one integer. Its text is the name of the story's script.</summary>
public readonly record struct StoryId(int Id)
{
    private const int TypeShift = 27;
    private const int NumberShift = 12;
    private const int SectionShift = 6;
    private const int TypeMask = 0xF;
    private const int NumberMask = 0x7FFF;
    private const int SmallMask = 0x3F;

    public StoryId(EAdventureDataType type, int id0, int id1, int id2)
        : this((int)type, id0, id1, id2) { }

    public StoryId(int type, int id0, int id1, int id2)
        : this(
            (type & TypeMask) << TypeShift
                | (id0 & NumberMask) << NumberShift
                | (id1 & SmallMask) << SectionShift
                | id2 & SmallMask
        ) { }

    public EAdventureDataType Type => (EAdventureDataType)(Id >> TypeShift & TypeMask);

    /// <summary>The number of the story.</summary>
    public int Id0 => Id >> NumberShift & NumberMask;

    /// <summary>The section.</summary>
    public int Id1 => Id >> SectionShift & SmallMask;

    /// <summary>The part.</summary>
    public int Id2 => Id & SmallMask;

    public static implicit operator StoryId(int id) => new(id);

    public static implicit operator int(StoryId id) => id.Id;

    /// <summary>
    /// The tables write a story in decimal digits: one for its type, four for its number, two each for section and part.
    /// </summary>
    public static StoryId FromMaster(int masterStoryId) =>
        FromMaster(masterStoryId, (EAdventureDataType)(masterStoryId / 100_000_000));

    public static StoryId FromMaster(int masterStoryId, EAdventureDataType type) =>
        new(type, masterStoryId / 10_000 % 10_000, masterStoryId / 100 % 100, masterStoryId % 100);

    /// <summary>The name that all parts of a section share.</summary>
    public string GetSectionId() => $"{Type}_{Id0:D4}_{Id1:D2}";

    public override string ToString() => $"{GetSectionId()}_{Id2:D2}";
}
