using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>A doll in a guild battle.</summary>
internal sealed class Duelist
{
    /// <summary>Her character id.</summary>
    public int Id { get; init; }
    public required Fighter Fighter { get; init; }
    public int Hp { get; set; }
    public int Burst { get; set; }

    /// <summary>The duels that each of her skills has yet to sit out.</summary>
    public required int[] Recasts { get; set; }

    public int MaxHp => Fighter.Status.Hp;

    public Doll RowIn(World world) => world.Get<Doll>(Fighter.Doll.DollId);

    /// <summary>The dead stay dead.</summary>
    public void AddHp(int amount) => Hp = Hp == 0 ? 0 : Math.Clamp(Hp + amount, 0, MaxHp);

    public void AddBurst(int amount) => Burst = Math.Clamp(Burst + amount, 0, (int)BattleFormulas.GvgBurstPointMax);
}
