using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server;

/// <summary>A battle against waves of enemies.</summary>
/// <param name="Fields">The second is where a user boss takes the battle.</param>
/// <param name="Music">The second track is that of the last wave.</param>
/// <param name="Patterns">How the enemies of each wave stand; without one, in two plain rows.</param>
/// <param name="Strength">The team strength that is recommended.</param>
/// <param name="Loot">What its chests may hold, from common to rare.</param>
/// <param name="Helper">The doll that it lends to a player without friends.</param>
/// <param name="Power">The values of its enemies, in per cent.</param>
/// <param name="Rewards">For the first clear, and for all missions.</param>
/// <param name="Prize">What every clear drops, beside its chests.</param>
[Table("World/quests")]
internal sealed record Quest(
    int Id,
    string Title,
    [Length(1, 2)] short[] Fields,
    [MinLength(1)] Enemy[][] Waves,
    QuestGoal[] Missions,
    string[] Music,
    sbyte[]? Patterns = null,
    bool Inside = false,
    short Ap = 0,
    int Strength = 0,
    Item[]? Loot = null,
    Doll? Helper = null,
    int HelperLevel = 1,
    int Power = 100,
    int Exp = 0,
    int DollExp = 0,
    int Money = 0,
    [Length(2, 2)] Item[]? Rewards = null,
    Item? Prize = null
)
{
    public Item FirstReward => Rewards?[0] ?? Item.Money(100);
    public Item MissionReward => Rewards?[1] ?? Item.Money(100);

    /// <summary>All that its enemies can leave.</summary>
    public IEnumerable<Item> Findable =>
        Waves.SelectMany(wave => wave).SelectMany(enemy => enemy.Drop.Chests).SelectMany(chest => LootIn(chest.Type)).Distinct();

    /// <summary>A better chest reaches further into the loot.</summary>
    public Item[] LootIn(EChestType chest) =>
        Loot is { Length: > 0 } ? [.. Loot.Take(2 + (chest - EChestType.Broze))] : [Item.Money(100)];
}

/// <summary>How the missions of one code read; {0} stands for their value.</summary>
[Table("World/quest-missions")]
internal sealed record QuestMission(MissionCode Code, string Text);

/// <summary>A mission of a quest.</summary>
internal sealed record QuestGoal(QuestMission Mission, int Value = 0)
{
    private const string ForceColours = "赤青緑黄紫";

    public MissionCode Code => Mission.Code;

    public string TextIn(World world) =>
        string.Format(
            Mission.Text,
            Code switch
            {
                MissionCode.MemberSpecialCharacter => world.Get<Doll>(Value).Name,
                MissionCode.EndAttribute => $"{ForceColours[Value - 1]}",
                MissionCode.Rarity => $"{Value / 10}",
                _ => $"{Value}",
            }
        );
}

/// <summary>An enemy of the quests.</summary>
/// <param name="SubVoice">That of a user's doll.</param>
[Table("World/enemies")]
internal sealed record Enemy(
    int Id,
    [Range(Ids.FirstEnemy * 100, Ids.LastEnemy * 100 + 99)] int Master,
    string Name,
    int Model,
    int Ethnic,
    [Range(0, 4)] int Kind,
    int Force,
    int Hp,
    int Atk,
    int Def,
    int Attacks,
    Drop Drop,
    EnemyMove[] Skills,
    EnemyPassive[] Passives,
    short Voice = 0,
    short SubVoice = 0
)
{
    private const int UserKind = 3,
        BossKind = 4;

    public bool IsUser => Kind == UserKind;
    public bool IsBoss => Kind is UserKind or BossKind;

    /// <summary>The ids of the enemies that its skills turn it into.</summary>
    public IEnumerable<int> Changes =>
        Skills
            .SelectMany(move => move.Skill.Arts)
            .Where(use => use.Art.Effect == EEffectCode.Change)
            .Select(use => (int)use.Value);

    public Enemy At(int power) => this with { Hp = Hp * power / 100, Atk = Atk * power / 100, Def = Def * power / 100 };

    /// <summary>All that it can turn into, also by way of others.</summary>
    public List<Enemy> FormsIn(World world)
    {
        List<Enemy> forms = [this];
        for (int i = 0; i < forms.Count; i++)
            forms = [.. forms.Union(forms[i].Changes.Select(id => world.Get<Enemy>(id)))];
        return forms[1..];
    }
}

/// <summary>A skill with an enemy's chance to use it: at the start, its gain a turn, and after its use.</summary>
/// <param name="Scene">The number of the scripts that show it.</param>
internal sealed record EnemyMove(EnemySkill Skill, float Start = 0, float Gain = 0, float Reset = 0, int Scene = 2000);

/// <summary>The chests that an enemy may leave.</summary>
[Table("World/drops")]
internal sealed record Drop(short Id, Chest[] Chests)
{
    public EChestType ChestOf(float draw) => Array.Find(Chests, chest => chest.Limit >= draw)?.Type ?? EChestType.None;
}

/// <summary>The chest of the draws up to a limit.</summary>
internal sealed record Chest(float Limit, EChestType Type);
