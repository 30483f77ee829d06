using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>One club in a battle.</summary>
internal sealed class Side
{
    private const int CoreMainId = 15;

    public int Team { get; init; }

    /// <summary>0 for a side that was put together for practice.</summary>
    public int ClubId { get; init; }
    public required string Name { get; init; }
    public int Emblem { get; init; }
    public required Member[] Members { get; init; }
    public int BonusBegins { get; init; }
    public Chain Chain { get; } = new();

    /// <summary>Those that reach all of its members.</summary>
    public List<TacticsInForce> InForce { get; } = [];

    public int CoreId => new CharacterId(Team, CoreMainId, 0, CharacterId.ECharacterType.Normal).Id;
    public int Score => Members.Sum(member => member.Score);
    public int Breaks => Members.Sum(member => member.Breaks);
    public IEnumerable<Member> Front => Members.Where(member => member.IsInFront);
}
