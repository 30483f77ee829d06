namespace Vantrel.Server;

/// <summary>A doll, as it fights at its first level.</summary>
internal sealed record Doll(
    int Id, string Name, int Force, int Role, int Sex, int Rarity, int Weapon, int Hp, int Atk, int Def, int Hits, float Gauge,
    string[] Lanes, int Burst, int Skill);

/// <summary>An enemy of the quests.</summary>
internal sealed record Enemy(
    int Id, int Master, string Name, int Model, int Ethnic, int Kind, int Force, int Hp, int Atk, int Def, int Attacks, int Drop,
    float[][] Skills, int[] Passives);

/// <summary>A battle against waves of enemies.</summary>
internal sealed record Quest(
    int Id, string Title, int[] Fields, int[][] Waves, int[][] Missions, string[] MissionTexts, string[] Music);

/// <summary>One effect that skills can have.</summary>
internal sealed record Art(int Id, int Verb, int Effect, int Role, int Priority);

/// <summary>A skill of a doll, an enemy or a player.</summary>
internal sealed record Skill(int Id, string Kind, string Name, string Description, int Recast, float[][] Arts);

/// <summary>The chests that an enemy may leave.</summary>
internal sealed record Drop(int Id, float[][] Chests);
