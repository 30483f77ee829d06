using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>A doll, with the values of her first level.</summary>
/// <param name="Line">What she says of herself.</param>
/// <param name="BurstRate">How much stronger her burst is than its text says.</param>
/// <param name="Episodes">The titles of those of her episodes that have scripts.</param>
[Table("World/dolls")]
internal sealed record Doll(
    [Range(Ids.FirstDoll, Ids.LastDoll), NotOfBlows] int Id,
    string Name,
    string SecondName,
    string Actor,
    string Line,
    [Role] ERoleType Role,
    [Range(2, 4)] int Grade,
    EWeaponType Weapon,
    int Hp,
    int Atk,
    int Def,
    Curve Curve,
    sbyte Hits,
    float Gauge,
    [Length(3, 3)] Lane[] Lanes,
    Burst Burst,
    Tactics Tactics,
    sbyte Bp,
    Passive? Passive = null,
    float BurstRate = 0,
    string[]? Episodes = null
)
{
    /// <summary>Screens draw the one by the number of the other, so they always go together.</summary>
    public EForceType Force => (EForceType)Role;
}

/// <summary>Three drives that may come up together: for each a digit for its type and one for its force.</summary>
internal sealed record Lane(string Digits)
{
    private static readonly EDriveType[] sTypes =
    [
        EDriveType.Normal,
        EDriveType.Force,
        EDriveType.Chain,
        EDriveType.Heal,
        EDriveType.Guard,
        EDriveType.Attribute,
        EDriveType.Impact,
        EDriveType.Tribute,
    ];

    public IEnumerable<(EDriveType Type, EForceType Force)> Drives =>
        Digits.Chunk(2).Select(pair => (sTypes[pair[0] - '0'], (EForceType)(pair[1] - '0')));

    public static Lane Parse(string text) =>
        text.Length == 6 && text.Chunk(2).All(pair => pair is [>= '0' and <= '7', >= '0' and <= '5'])
            ? new(text)
            : throw new FormatException($"'{text}' is no lane.");
}

/// <summary>One of the nine bonuses that the dolls of a role can awaken.</summary>
[Table("World/awakenings")]
internal sealed record Awakening(
    int Id,
    [Role] ERoleType Role,
    [Range(0, 8), Unique(within: nameof(Role))] int Slot,
    string Name,
    AwakenedValue Raises,
    int Percent,
    [Length(1, 4)] Item[] Materials
)
{
    public string Text => $"{Raises.ToString().ToUpperInvariant()}が{Percent}%アップ";
}

/// <summary>What an awakening raises. The numbers pick its sign.</summary>
internal enum AwakenedValue
{
    Hp = 1,
    Atk,
    Def,
}

/// <summary>Keeps the markers of the enumeration out of a column of roles.</summary>
internal sealed class RoleAttribute()
    : AllowedValuesAttribute(ERoleType.Attack, ERoleType.Defense, ERoleType.Support, ERoleType.Heal, ERoleType.Burst);
