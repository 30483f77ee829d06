namespace Vantrel.Server;

/// <summary>A battle against waves of enemies.</summary>
/// <param name="Strength">The team strength that is recommended.</param>
/// <param name="Loot">What its chests may hold.</param>
/// <param name="Helper">The doll that it lends to a player without friends.</param>
[Table("quests")]
internal sealed record Quest(
    int Id, string Title, int[] Fields, Enemy[][] Waves, int[][] Missions, string[] MissionTexts, string[] Music,
    short Ap = 0, int Strength = 0, Item[]? Loot = null, Doll? Helper = null, int HelperLevel = 1);

/// <summary>An enemy of the quests.</summary>
[Table("enemies")]
internal sealed record Enemy(
    int Id, int Master, string Name, int Model, int Ethnic, int Kind, int Force, int Hp, int Atk, int Def, int Attacks, Drop Drop,
    EnemyMove[] Skills, EnemyPassive[] Passives);

/// <summary>A skill with an enemy's chance to use it: at the start, its gain a turn, and after its use.</summary>
internal sealed record EnemyMove(EnemySkill Skill, float Start, float Gain, float Reset);

/// <summary>The chests that an enemy may leave.</summary>
[Table("drops")]
internal sealed record Drop(short Id, float[][] Chests);
