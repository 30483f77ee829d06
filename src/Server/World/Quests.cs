using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server.Worlds;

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
