namespace Vantrel.Records;

/// <summary>The categories of the archive.</summary>
public enum ArchiveType
{
    DOLL = 1,
    PERSON = 2,
    DEBRI = 3,
    ITEM = 4,
    PLACE = 5,
    STORY = 6,
    GLOSSARY = 7,
}
