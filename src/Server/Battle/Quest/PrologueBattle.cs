using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>A battle of the prologue, which brings its own dolls and belongs to no list of quests.</summary>
[Table("Battle/Quest/prologue")]
internal sealed record PrologueBattle(
    int Id,
    string Title,
    short Field,
    string Music,
    [MinLength(1)] Enemy[] Enemies,
    sbyte Pattern,
    [MinLength(3)] CastDoll[] Cast,
    PlayerSkill Skill
);

/// <summary>A doll that is lent for one battle.</summary>
/// <param name="Power">Her attack, in per cent.</param>
internal sealed record CastDoll(Doll Doll, int Level, Film? Film = null, int Power = 100);
