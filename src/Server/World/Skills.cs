using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>One effect that skills can have.</summary>
/// <param name="InGuild">What it does as a part of tactics, which the server works out.</param>
[Table("World/arts")]
internal sealed record Art(
    string Code,
    [Unique] int Id,
    EVerbCode Verb,
    EEffectCode Effect,
    ETargetRoleType Target,
    ETargetPriorityType Priority,
    short Particle = 0,
    short Sound = 0,
    EArtEffectId InGuild = EArtEffectId.None
);

/// <summary>An art with the numbers that a skill brings to it.</summary>
internal sealed record ArtUse(Art Art, sbyte Turns, float Value, float Grow = 0, float SecondValue = 0)
{
    public float ValueAt(int level) => Value + Grow * level;
}

/// <summary>What all kinds of skills have. The id is also that of the icon.</summary>
internal abstract record Skill(short Id, string Name, string Text, ArtUse[] Arts)
{
    public const sbyte PlainBlow = 1;

    /// <summary>The text with the values of the arts, in per cent, in place of {0}, {1} and so on.</summary>
    public string TextAt(int level) =>
        Arts.Index().Aggregate(Text, (text, art) => text.Replace($"{{{art.Index}}}", $"{art.Item.ValueAt(level) * 100:0}"));
}

/// <summary>What a film lets its doll do in a quest.</summary>
/// <param name="Blow">The number of the scripts that show how it strikes.</param>
[Table("World/skills/films")]
internal sealed record FilmSkill(short Id, string Name, string Text, ArtUse[] Arts, short Recast, sbyte Blow = Skill.PlainBlow)
    : Skill(Id, Name, Text, Arts);

/// <summary>A doll's great attack.</summary>
[Table("World/skills/bursts")]
internal sealed record Burst(short Id, string Name, string Text, ArtUse[] Arts) : Skill(Id, Name, Text, Arts);

/// <summary>What a doll can do by her nature.</summary>
[Table("World/skills/passives")]
internal sealed record Passive(short Id, string Name, string Text, ArtUse[] Arts) : Skill(Id, Name, Text, Arts);

/// <summary>A skill for guild battles. It gains a level from each doll and film of the team that has it.</summary>
[Table("World/skills/tactics")]
internal sealed record Tactics(short Id, string Name, string Text, ArtUse[] Arts, sbyte Tp, sbyte Uses, ELimitType Limit)
    : Skill(Id, Name, Text, Arts)
{
    /// <summary>Its first art decides for all whom they reach, and for how long.</summary>
    public ETargetRoleType Reach => Arts[0].Art.Target;
}

/// <summary>What an enemy may do instead of attacking.</summary>
/// <param name="Message">The number of what it says meanwhile.</param>
[Table("World/skills/enemies")]
internal sealed record EnemySkill(
    short Id,
    string Name,
    string Text,
    ArtUse[] Arts,
    short Message = 0,
    sbyte Blow = Skill.PlainBlow
) : Skill(Id, Name, Text, Arts);

/// <summary>What the player himself can do in a quest. Its arts have one value each and last no turns.</summary>
[Table("World/skills/player")]
internal sealed record PlayerSkill(short Id, string Name, string Text, ArtUse[] Arts, sbyte Uses, short Icon)
    : Skill(Id, Name, Text, Arts);

/// <summary>What an enemy can do by its nature.</summary>
[Table("World/skills/enemy-passives")]
internal sealed record EnemyPassive(short Id, string Name, string Text, ArtUse[] Arts) : Skill(Id, Name, Text, Arts);
