namespace Vantrel.Records;

/// <summary>The kinds of gacha sets.</summary>
public enum EGachaType
{
    /// <summary>Paid with cosmo points.</summary>
    Normal = 0,

    /// <summary>Paid with gems or a ticket.</summary>
    Rare = 1,

    /// <summary>Five tenfold draws in a row, the last with a doll of the player's choice.</summary>
    Step = 2,
    Number = 3,
}

/// <summary>The numbers of the gacha on which game and server agree.</summary>
public static class GachaRules
{
    public const int MostResults = 10;
    public const int TopGrade = 4;
    public const int LastStep = 5;
    public const int TutorialGachaId = 9001;
}
