/*
 * Takes the requests about who belongs to a club and in what position. Most handlers only find the
 * caller's Seat and pass it on with the ids from the request: Membership admits and removes,
 * Offices appoints, Scouting invites. The lists of applicants, candidates and invited players are
 * put together here, as rows from ClubRecords.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Menu;

/// <summary>Who is in a club, and as what: founding, applications, scouting, appointments and leaving.</summary>
internal sealed class ClubMemberCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.CreateClub, (account, asked) => Membership.Found(account, asked.ClubName)).Once();
        api.On(Calls.JoinClub, (account, asked) => Membership.Knock(account, ClubCalls.Find(account, asked.ClubId))).Once();
        api.On(Calls.LeaveClub, Leave);
        api.On(Calls.GetClubApplicantData, Applicants);
        api.On(Calls.ClubApproval, (account, asked) => Membership.Approve(Seat.Of(account), asked.UserId));
        api.On(Calls.ClubRejection, (account, asked) => Membership.Reject(Seat.Of(account), asked.UserId)).Once();
        api.On(Calls.ClubUserExclusion, (account, asked) => Membership.Expel(Seat.Of(account), asked.UserId)).Once();
        api.On(
            Calls.UpdateClubUserPosition,
            (account, asked) => Offices.Appoint(Seat.Of(account), asked.UserId, (ClubPositionType)asked.PositionCode)
        );
        api.On(Calls.CancelChangeMaster, (account, asked) => Offices.Withdraw(Seat.Of(account), asked.UserId));
        api.On(Calls.GetClubInvitation, Invitations);
        // Searches the same candidates that Invitations recommends, narrowed by what was asked.
        api.On(
            Calls.UserSearch,
            (account, asked) =>
                new() { SearchClubMember = Rows(Scouting.Candidates(Scout(account), other => Scouting.Fits(other, asked))) }
        );
        api.On(Calls.UserInvitation, (account, asked) => Scouting.Invite(Seat.Of(account), asked.UserIdList));
        api.On(Calls.UserStopInvitation, (account, asked) => Scouting.Withdraw(Seat.Of(account), asked.UserIdList));
    }

    /// <summary>
    /// The common gate to searching for players and to the page of invitations: both need a
    /// position that may scout.
    /// </summary>
    private static Seat Scout(Account account) => Seat.Of(account).Who(ClubPositionUtil.CanSentScoutRequest);

    /// <summary>
    /// No club is passed to User, so the position and the IsApply mark of these rows are 0.
    /// </summary>
    private static List<UserInfoDataGenerator> Rows(IEnumerable<Account> accounts) =>
        [.. accounts.Select(account => ClubRecords.User(account))];

    private static void Leave(Account account)
    {
        // A request to leave from somebody without a club does nothing, and no seat is looked up
        // for him.
        if (account.Club != null)
            Membership.Leave(Seat.Of(account));
    }

    private static ClubApplicantUserDataGenerator Applicants(Account account, UpLink_ClubApplicantUserData asked)
    {
        // The rows keep the order of Applicants, so whoever has waited longest comes first.
        var club = Seat.Of(account, asked.ClubId).Who(ClubPositionUtil.CanApplyRequest).Club;
        return new() { ApplicantMember = Rows(club.Applicants.Select(account.Realm.AccountOf)) };
    }

    private static ClubInvitationDataGenerator Invitations(Account account)
    {
        var seat = Scout(account);
        // The filter that lets all pass makes the recommendations the full list of candidates.
        return new()
        {
            Position = (int)seat.Position,
            RecommendMember = Rows(Scouting.Candidates(seat, _ => true)),
            InviteMember = Rows(Scouting.Invited(account.Realm, seat.Club)),
        };
    }
}
