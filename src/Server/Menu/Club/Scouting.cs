/*
 * Finds players without a club for an officer and manages the invitations sent to them. An
 * invitation is a club id in the invited account's Letters, so Invited has to search the free
 * accounts to learn whom a club is waiting for. Candidates lists those who may still be asked,
 * Invite and Withdraw add and remove the id, and Answer takes it out and may pass the player on to
 * Membership.Admit.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;

namespace Vantrel.Server.Menu;

/// <summary>
/// A club's search for players, and its invitations. An invitation is kept in the letter box of the one invited.
/// </summary>
internal static class Scouting
{
    private const int MostFound = 30;

    // The highest value of each band of the search, whose numbers begin at 1.
    private static readonly int[] sLevelBands = [30, 60, 90, 120, 150, 200];
    private static readonly int[] sAttendanceBands = [2, 6, 7, 13, 14];

    /// <summary>
    /// Only accounts without a club are searched, so someone who has joined a club no longer counts
    /// towards the limit on invitations.
    /// </summary>
    public static List<Account> Invited(Realm realm, Club club) =>
        FreePlayers(realm).FindAll(account => account.Get<Letters>().InvitingClubs.Contains(club.Id));

    /// <summary>Real players first, then those who were here last.</summary>
    public static List<Account> Candidates(Seat officer, Func<Account, bool> isWanted) =>
        [
            .. FreePlayers(officer.Realm)
                .Where(account => CanBeInvited(account) && isWanted(account))
                .Except(Invited(officer.Realm, officer.Club))
                .OrderBy(account => account.IsResident)
                .ThenByDescending(Park.LastSeen)
                .Take(MostFound),
        ];

    /// <summary>A filter of 0 is none.</summary>
    public static bool Fits(Account account, UpLink_UserSearch asked)
    {
        static bool Is(int filter, int value) => filter == 0 || filter == value;
        // Counts the bands that end below the value: level 60 is in band 2, level 61 in band 3,
        // and level 201, above every limit, in band 7.
        static int Band(int[] bands, int value) => 1 + bands.Count(highest => highest < value);

        var profile = account.Get<Profile>();
        // The name matches on any part, ignoring case. Deck ranks are shifted so that C becomes 1,
        // because 0 is kept for no filter. For the time, one matching entry of the profile is
        // enough.
        return account.Name.Contains(asked.UserName.Trim(), StringComparison.OrdinalIgnoreCase)
            && Is(asked.UserLevel, Band(sLevelBands, account.Get<Player>().Level))
            && Is(asked.AstroWarPotential, 1 + TeamStrength.CalcDeckRank(Lineup.Strength(account, Teams.Guild)) - DeckRank.C)
            && Is(asked.AstroFrequencyOfParticipation, Band(sAttendanceBands, profile.Record.TookPart))
            && profile.Times.Any(slot => Is(asked.GvgTime, slot));
    }

    /// <summary>All of them or none.</summary>
    public static void Invite(Seat officer, IEnumerable<int> userIds)
    {
        var club = officer.Who(ClubPositionUtil.CanSentScoutRequest).Club;
        var pending = Invited(officer.Realm, club);
        // Repeated ids and accounts already invited drop out here, so they do not count twice.
        // With 3 pending, a request for 4 of whom 1 is pending makes 6.
        var invited = userIds.Distinct().Select(officer.Realm.AccountOf).Except(pending).ToList();
        if (pending.Count + invited.Count > ClubLimits.MostInvitations)
            throw new Refused($"同時にスカウトできるのは{ClubLimits.MostInvitations}人までです。");
        foreach (var account in invited)
        {
            // The ids come from a request and need not be from the list of Candidates, so the same
            // conditions are tested again.
            if (account.Club != null || !CanBeInvited(account))
                throw new Refused($"{account.Name}さんはスカウトできません。");
            account.Get<Letters>().Invite(club);
            ClubLife.Invited(account, club);
        }
    }

    public static void Withdraw(Seat officer, IEnumerable<int> userIds)
    {
        var club = officer.Who(ClubPositionUtil.CanSentScoutRequest).Club;
        // Ids without an invitation from this club are passed over, so withdrawing twice does no
        // harm.
        foreach (var account in userIds.Select(officer.Realm.AccountOf))
            account.Get<Letters>().InvitingClubs.Remove(club.Id);
    }

    public static void Answer(Account account, int clubId, bool joins)
    {
        if (account.Club != null)
            throw new Refused("すでにクラブに所属しています。");
        var letters = account.Get<Letters>();
        var club = letters.Invitations.Find(club => club.Id == clubId) ?? throw new Refused("そのスカウトは取り消されました。");
        // The invitation is used up by either answer. Declining leaves those of other clubs in
        // place, while joining clears them in Admit.
        letters.InvitingClubs.Remove(clubId);
        if (joins)
            Membership.Admit(club, account);
    }

    /// <summary>
    /// Besides wishing for it, he must have finished the guild battle tutorial, which HeaderCalls
    /// records when it ends.
    /// </summary>
    public static bool CanBeInvited(Account account) =>
        account.Get<Profile>().WishesInvitation && account.Get<Player>().GvgTutorialProgress == Player.GvgTutorialEnd;

    /// <summary>
    /// The ids of all members are gathered once into a set, so each account costs one lookup
    /// instead of a search through the clubs.
    /// </summary>
    public static List<Account> FreePlayers(Realm realm)
    {
        var taken = realm.All<Club>().SelectMany(club => club.Members).Select(member => member.UserId).ToHashSet();
        return realm.Accounts.FindAll(account => !taken.Contains(account.UserId));
    }
}
