using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.Menu;

/// <summary>One club's end of a fixture. Name and emblem are kept, since the club may change or go.</summary>
/// <param name="Slots">Its two hours, as they were when the fixture was drawn.</param>
internal sealed record Party(int ClubId, string Name, int Emblem, int Rank, int[] Slots, bool HasPeople)
{
    public int Score { get; set; }

    /// <summary>The user ids of those who stood for it in a battle that was only drawn.</summary>
    public int[] Members { get; set; } = [];
}

/// <summary>One battle of the league between two clubs, from its draw until it is forgotten.</summary>
internal sealed class Fixture
{
    public const int First = 0;
    public const int Second = 1;

    public static readonly TimeSpan Totalling = TimeSpan.FromSeconds(60);

    public int Id { get; init; }
    public DateTime Day { get; init; }
    public int Round { get; init; }
    public required Party[] Parties { get; init; }

    /// <summary>
    /// The id of its <see cref="Match"/> and <see cref="BattleRecord"/>. None if it has not been entered, or was only drawn.
    /// </summary>
    public int? BattleId { get; set; }

    /// <summary>None until its clock has started.</summary>
    public DateTime? Ends { get; set; }
    public bool IsSettled { get; set; }

    /// <summary>The user ids of those who have seen its result.</summary>
    public HashSet<int> SeenBy { get; } = [];

    /// <summary>When the next battle is due. If nobody has entered this one by then, the computer plays it.</summary>
    public DateTime Due =>
        Round == Second ? Day.AddDays(1) : Parties.Where(party => party.HasPeople).Min(party => SlotOf(party, Second));

    public bool Has(int clubId) => Parties.Any(party => party.ClubId == clubId);

    public int TeamOf(int clubId) => Array.FindIndex(Parties, party => party.ClubId == clubId);

    /// <summary>A tie is a win for both.</summary>
    public bool IsWonBy(int team) => Parties[team].Score >= Parties[1 - team].Score;

    public DateTime SlotOf(Party party, int round) => Day + TimeSpan.Parse(GvgTimeConst.GvgStartTimeDic[party.Slots[round]]);
}
