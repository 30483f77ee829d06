using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// The figures of one kind of guild battle. Times are whole seconds; the head of the table explains the columns.
/// </summary>
[Table("Battle/Gvg/guild")]
internal sealed record BattleKind(
    string Code,
    short Field,
    [Range(1, 2000)] int Length,
    int Countdown,
    int BonusTime,
    float BonusKillRate,
    float BonusCoreRate,
    short MaxBp,
    short MaxTp,
    short FirstTp,
    short TpGain,
    sbyte Items,
    short HealBp,
    int ChainTime,
    int DuelTime,
    Recovery Rest,
    Recovery Break,
    int CoreTime,
    sbyte CoreShots,
    int CheerWait,
    short CheerBp,
    short CheerBurst,
    Pause Pause,
    Pause RivalPause,
    int GuestGrowth,
    int GuestGrowthPerRank,
    float RivalStrength = 1,
    float ResidentStrength = 1,
    bool IsComingSoon = false
)
{
    public const string League = "league";

    /// <summary>A practice battle counts for nothing.</summary>
    public bool IsPractice => Code != League;

    /// <summary>How far the dolls of the guests have come in a club of a rank, in per cent.</summary>
    public int GuestGrowthAt(int rank) => GuestGrowth + GuestGrowthPerRank * (rank - 1);

    /// <summary>When the standing is reported.</summary>
    public int[] Reports => [Length / 4, Length / 2, 3 * Length / 4];
}

/// <summary>A wait in the back row, and the share of his BP that a member gets for it beside his HP.</summary>
internal sealed record Recovery(int Time, float BpShare);

/// <summary>Between two turns of a member whom the computer plays.</summary>
internal sealed record Pause(int Shortest, int Longest);
