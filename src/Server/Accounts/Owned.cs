namespace Vantrel.Server.Accounts;

/// <summary>A doll as far as its owner has grown it.</summary>
internal sealed class OwnedDoll
{
    public int Number { get; init; }
    public int DollId { get; init; }
    public int Level { get; set; } = 1;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; }
    public int LimitBreaks { get; set; }

    /// <summary>The slots of its board that are done: 0 to 2 on the first page, 3 to 8 on the second.</summary>
    public List<int> Awakened { get; set; } = [];

    /// <summary>How many of the two final awakenings are done.</summary>
    public int Stage { get; set; }

    /// <summary>0 to 399, a level for each hundred.</summary>
    public int Closeness { get; set; }
    public DateTime Date { get; init; }

    /// <summary>0 to 11: three slots, a final awakening, six slots and the other. Setting it takes the slots in their order.</summary>
    public int AwakeCount
    {
        get => Awakened.Count + Stage;
        set
        {
            Stage = value >= 11 ? 2 : value >= 4 ? 1 : 0;
            Awakened = [.. Enumerable.Range(0, value - Stage)];
        }
    }
}

/// <summary>One copy of a film.</summary>
internal sealed class OwnedFilm
{
    public int Number { get; init; }
    public int FilmId { get; init; }
    public int Level { get; set; } = 1;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; }
    public int LimitBreaks { get; set; }
    public bool IsLocked { get; set; }
    public DateTime Date { get; init; }
}

/// <summary>One top or bottom, of a quality from 'a' to 'd'.</summary>
internal sealed class OwnedClothes
{
    public int Number { get; init; }
    public int ClothesId { get; init; }
    public char Quality { get; init; } = 'a';
    public DateTime Date { get; init; }
}

/// <summary>The ids of the parts that a player wears, and the numbers of his own top and bottom among them.</summary>
internal sealed record Look(int Hair, int Face, int Top, int Bottom, int Voice, int TopNumber, int BottomNumber);
