using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>What remains of a league battle, kept under its id.</summary>
internal sealed record BattleRecord(int Id, SideRecord[] Sides) : IKept
{
    public MemberRecord[] Members => [.. Sides.SelectMany(side => side.Members)];

    public static BattleRecord Of(GuildBattle battle) => new(battle.Id, [.. battle.Sides.Select(Of)]);

    private static SideRecord Of(Side side) =>
        new(side.ClubId, side.Name, side.Emblem, side.Score, side.Chain.Longest, side.Breaks, [.. side.Members.Select(Of)]);

    private static MemberRecord Of(Member member) =>
        new(
            member.UserId,
            member.Name,
            member.Look,
            member.WasPresent,
            member.Score,
            member.Attacks,
            member.Breaks,
            member.Shots,
            member.Support
        );
}

/// <summary>How a club did. Its members stand in the order of their places.</summary>
internal sealed record SideRecord(
    int ClubId,
    string Name,
    int Emblem,
    int Score,
    int LongestChain,
    int Breaks,
    MemberRecord[] Members
);

/// <summary>How a member did.</summary>
internal sealed record MemberRecord(
    int UserId,
    string Name,
    Look Look,
    bool WasPresent,
    int Points,
    int Attacks,
    int Breaks,
    int Shots,
    int Support
);
