namespace Vantrel.Records;

/// <summary>
/// The awakening counts of the two final awakenings. The first opens a doll's tactics, the second her second film slot.
/// </summary>
public enum AwakeCategoryValue
{
    AwakeFirst = 4,
    AwakeSecond = 11,
}
