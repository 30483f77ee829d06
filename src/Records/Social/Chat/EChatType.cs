namespace Vantrel.Records;

/// <summary>The channels of the chat.</summary>
public enum EChatType
{
    Club = 0,
    Astro = 1,
    Gvg = 2,
    Lobby = 3,
    Number = 4,
}
