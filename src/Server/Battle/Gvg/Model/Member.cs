using System.Text.Json.Serialization;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>One of the twenty in a battle: a player, a resident or a guest.</summary>
internal sealed class Member
{
    public int Team { get; init; }
    public int Slot { get; init; }
    public int UserId { get; init; }
    public required string AccountId { get; init; }
    public required string Name { get; init; }
    public required Look Look { get; init; }
    public required Duelist[] Dolls { get; init; }
    public required KnownTactics[] Tactics { get; init; }

    /// <summary>A person plays him now; otherwise the computer does.</summary>
    public bool IsPresent { get; set; }
    public bool WasPresent { get; set; }

    /// <summary>The computer's time between two of his turns, and the second of the next.</summary>
    public required Pause Pause { get; init; }
    public int NextTurn { get; set; }

    /// <summary>When the computer may take his next turn if it is in a hurry; none before his first.</summary>
    public int? EarliestTurn { get; set; }

    public bool IsInFront { get; set; } = true;
    public int Bp { get; set; }
    public int Tp { get; set; }
    public int Items { get; set; }

    /// <summary>The second at which his rest, or his wait after a break, is over.</summary>
    public int? WaitsUntil { get; set; }
    public int? LastCheer { get; set; }
    public Duel? Duel { get; set; }
    public required Hand Hand { get; set; }
    public List<TacticsInForce> InForce { get; } = [];

    public int Score { get; set; }
    public int Attacks { get; set; }
    public int Breaks { get; set; }
    public int Shots { get; set; }

    /// <summary>His tactics and cheers.</summary>
    public int Support { get; set; }

    public int Id => new CharacterId(Team, Slot, 0, CharacterId.ECharacterType.Normal).Id;
    public bool IsBroken => !Living.Any();
    public IEnumerable<Duelist> Living => Dolls.Where(doll => doll.Hp > 0);
    public int Hp => Dolls.Sum(doll => doll.Hp);
    public int MaxHp => Dolls.Sum(doll => doll.MaxHp);

    /// <summary>By a character id from outside.</summary>
    public Duelist? FindDoll(int id) => Array.Find(Dolls, doll => doll.Id == id);
}

/// <summary>A duel that a person's game is playing, by the ids of the opponent and of his own dolls.</summary>
/// <param name="SparedUntil">How long the computer leaves the two to themselves.</param>
/// <param name="MostPoints">More than this the attacker cannot earn, and <paramref name="MostAgainst"/> the defender.</param>
internal sealed record Duel(
    int Defender,
    int[] Dolls,
    [property: JsonPropertyName("Lapses")] int SparedUntil,
    int MostPoints = int.MaxValue,
    int MostAgainst = int.MaxValue
);

/// <summary>What a member has been dealt: the ids of the dolls on his four cards, and the drives of his lanes.</summary>
internal sealed record Hand(int[] Cards, Lane Lanes);
