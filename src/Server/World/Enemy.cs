using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server.Worlds;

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
    short SubVoice = 0,
    [Range(1, sbyte.MaxValue)] int Size = 1
)
{
    private const int UserKind = 3;
    private const int BossKind = 4;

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
internal sealed record EnemyMove(EnemySkill Skill, float Start = 0, float Gain = 0, float Reset = 0);

/// <summary>The chests that an enemy may leave.</summary>
[Table("World/drops")]
internal sealed record Drop(short Id, Chest[] Chests)
{
    public EChestType ChestOf(float draw) => Array.Find(Chests, chest => chest.Limit >= draw)?.Type ?? EChestType.None;
}

/// <summary>The chest of the draws up to a limit.</summary>
internal sealed record Chest(float Limit, EChestType Type);
