namespace Vantrel.Server;

/// <summary>A battle against waves of enemies.</summary>
[Table("quests")]
internal sealed record Quest(
    int Id, string Title, int[] Fields, Enemy[][] Waves, int[][] Missions, string[] MissionTexts, string[] Music);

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
