using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>A scene on film, which lends a doll its values and its skill.</summary>
/// <param name="Exp">What it gives as material of another film.</param>
/// <param name="Cost">The money that this takes.</param>
[Table("World/films")]
internal sealed record Film(
    [Range(1, Ids.LastFilm)] int Id,
    string Title,
    string Text,
    [Range(1, 4)] int Rarity,
    [Role] ERoleType Role,
    int Hp,
    int Atk,
    int Def,
    Curve Curve,
    FilmSkill Skill,
    Tactics Tactics,
    int Price,
    int Exp,
    int Cost
)
{
    public EForceType Force => (EForceType)Role;
}
