using System.ComponentModel.DataAnnotations;

namespace Vantrel.Server.Worlds;

/// <summary>
/// Dolls, enemies, avatar voices and persons of the story share icon paths and voice sheets, so their ids never meet.
/// </summary>
internal static class Ids
{
    public const int FirstDoll = 1001;
    public const int LastDoll = 1999;
    public const int FirstEnemy = 2001;
    public const int LastEnemy = 2999;
    public const int FirstVoice = 3001;
    public const int LastVoice = 3999;
    public const int FirstBoss = 4001;
    public const int LastBoss = 4999;
    public const int FirstPerson = 5001;
    public const int LastPerson = 5999;

    /// <summary>The two ids above are the pictures of a closed and an empty slot.</summary>
    public const int LastFilm = 9997;
}

/// <summary>Keeps away from 1070 to 1099: the scripts of the blows in content/Battle/blows.json have these numbers.</summary>
internal sealed class NotOfBlowsAttribute() : ValidationAttribute("1070 to 1099 belong to Battle/blows.json; go on with 1100.")
{
    public override bool IsValid(object? value) => value is not (>= 1070 and <= 1099);
}

/// <summary>The model of an enemy or a boss, whose ids lie on both sides of the voices'.</summary>
internal sealed class OfEnemyAttribute()
    : ValidationAttribute($"Enemies go from {Ids.FirstEnemy} to {Ids.LastEnemy} and from {Ids.FirstBoss} to {Ids.LastBoss}.")
{
    public override bool IsValid(object? value) =>
        value is (>= Ids.FirstEnemy and <= Ids.LastEnemy) or (>= Ids.FirstBoss and <= Ids.LastBoss);
}
