/*
 * Turns a club into the record that menus and scout lists show. Info also accepts null and then
 * writes a complete record with NoClub as its id, so callers need no case of their own.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>Writes a club as the menus show it.</summary>
internal static class ClubRecords
{
    /// <summary>The game takes every other id, 0 too, for a club.</summary>
    private const int NoClub = -1;

    /// <summary>
    /// The member, strategy and position lists are left empty here; only the count of members is
    /// filled in.
    /// </summary>
    public static ClubInfoDataGenerator Info(Realm realm, Club? club) => new()
    {
        ClubId = club?.Id ?? NoClub,
        ClubName = club?.Name ?? "",
        ClubEmblemId = club?.Emblem ?? 0,
        ClubLeaderName = Leader(realm, club)?.Get<Player>().Name ?? "",
        ClubMemberCurrent = club?.Members.Count ?? 0,
        ClubMemberMax = Club.MostMembers,
        Comment = club?.Comment ?? "",
        ClubRank = club?.Rank ?? 0,
        ChatRank = club?.ChatRank ?? 0,
        GvgTime1 = club?.Slots[0] ?? 0,
        GvgTime2 = club?.Slots[1] ?? 0,
        MemberList = [],
        StrategyList = [],
        ClubPositionDataList = [],
    };

    /// <summary>
    /// Null if there is no club, no master among its members, or no account for him; Info then
    /// shows an empty leader name.
    /// </summary>
    private static Account? Leader(Realm realm, Club? club) =>
        club?.Members.Find(member => member.Position == ClubPositionType.MASTER) is { } master ? realm.FindAccount(master.UserId) : null;
}
