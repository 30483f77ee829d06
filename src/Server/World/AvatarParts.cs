using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>A top or a bottom. In a team it strengthens the dolls of its role.</summary>
[Table("World/wardrobe/clothes")]
internal sealed record Clothes(
    [Range(30_000, 49_999)] int Id,
    string Name,
    string Text,
    [Range(1, 4)] int Rarity,
    [Role] ERoleType Role,
    int Atk,
    int Def,
    int Price,
    Hidden Hides = Hidden.Nothing
)
{
    public EquipablePlaceType Place => Id < 40_000 ? EquipablePlaceType.TOPS : EquipablePlaceType.BOTTOMS;
}

/// <summary>What lies under a piece of clothing, and cannot be changed while it is worn.</summary>
internal enum Hidden
{
    Nothing,
    Top,
    Bottom,
    Hair,
    Face,
}

/// <summary>Keeps a column of clothes to tops, or to bottoms.</summary>
internal sealed class WornAsAttribute(EquipablePlaceType place) : ValidationAttribute("It is worn elsewhere.")
{
    public override bool IsValid(object? value) => (value as Clothes)?.Place == place;
}

/// <summary>How well a piece of clothing is made.</summary>
[Table("World/wardrobe/qualities")]
internal sealed record Quality(char Letter, int Percent, int Chance = 0)
{
    public int Of(int value) => value * Percent / 100;
}

/// <summary>One colour of a style.</summary>
internal interface IColouredPart
{
    int Id { get; }
    int Style { get; }
    PartColour Colour { get; }
}

/// <summary>A hairstyle in one colour.</summary>
[Table("World/wardrobe/hair")]
internal sealed record Hair(
    int Id,
    [KeyOf(typeof(Hair))] int Style,
    [Unique(within: nameof(Style))] PartColour Colour,
    string Name,
    int Price
) : IColouredPart;

/// <summary>A face with eyes of one colour.</summary>
[Table("World/wardrobe/faces")]
internal sealed record Face(
    int Id,
    [KeyOf(typeof(Face))] int Style,
    [Unique(within: nameof(Style))] PartColour Colour,
    string Name,
    int Price
) : IColouredPart;

/// <summary>A fifth part of a figure, which players cannot own.</summary>
[Table("World/wardrobe/accessories")]
internal sealed record Accessory(int Id);

/// <summary>The colours of hair and eyes; each name is that of an icon.</summary>
internal enum PartColour
{
    Black,
    Brown,
    Gold,
    Red,
    Blue,
    Green,
    Pink,
    Silver,
    Purple,
}

/// <summary>A voice for the player's figure.</summary>
[Table("World/wardrobe/voices")]
internal sealed record Voice([Range(Ids.FirstVoice, Ids.LastVoice)] int Id, string Name, string Text, int Price);
