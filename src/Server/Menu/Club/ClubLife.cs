/*
 * Lets residents react to what happens in clubs. The methods on top take an event, decide whether
 * it concerns a resident or a player, and hand the realm a small record with a delay. When it is
 * due, its Do looks up accounts and clubs anew by their ids, since much may have changed
 * meanwhile, and acts through Membership, Offices, Scouting or Court. Caller is the one record
 * that schedules itself again; Club.ExpectsCaller keeps that to a single chain for each club.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Server.Menu;

/// <summary>
/// What residents do in clubs, a little while after its cause. They have only the operations that players have.
/// </summary>
internal static class ClubLife
{
    public static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    private const int InvitingClubs = 2;
    /// <summary>
    /// Residents stop knocking at a club once this many applicants wait.
    /// </summary>
    private const int MostWaiting = 3;

    private static readonly TimeSpan sSoon = TimeSpan.FromSeconds(20);

    /// <summary>What a player has to invest to be appointed, the highest first.</summary>
    private static readonly (int Invested, ClubPositionType Position)[] sCareer =
    [
        (50_000, SUB_MASTER),
        (30_000, ADOPTER),
        (20_000, STRATEGY_PLANER),
    ];

    /// <summary>
    /// Only a player's application is answered from here. Who runs the club is not asked until the
    /// answer is due: ApplicationAnswer drops it if that is a player.
    /// </summary>
    public static void Applied(Account applicant, Club club)
    {
        if (!applicant.IsResident)
            applicant.Realm.Later(sSoon, new ApplicationAnswer(club.Id, applicant.UserId));
    }

    /// <summary>
    /// A player answers his invitations himself; a resident does so after a minute, through
    /// InvitationAnswer.
    /// </summary>
    public static void Invited(Account account, Club club)
    {
        if (account.IsResident)
            account.Realm.Later(Minute, new InvitationAnswer(account.UserId, club.Id));
    }

    public static void Joined(Seat seat)
    {
        // A resident pays in 90 seconds after joining, if he is still an apprentice by then.
        if (seat.Account.IsResident)
            seat.Realm.Later(1.5 * Minute, new FirstInvestment(seat.Account.UserId));
        // Called for whoever joins, as ExpectCallers itself turns away residents and those who
        // cannot answer applications.
        ExpectCallers(seat);
    }

    /// <summary>
    /// Only players rise by investing; a resident's money, such as his FirstInvestment, leads to no
    /// Promotion.
    /// </summary>
    public static void Invested(Seat seat)
    {
        if (!seat.Account.IsResident)
            seat.Realm.Later(sSoon, new Promotion(seat.Account.UserId));
    }

    /// <summary>A new master takes up the applications that the last one has left lying.</summary>
    public static void TookOver(Seat master)
    {
        // Applied only queues an answer, so the list does not change while it is read here. It
        // also passes over the residents who wait.
        foreach (int applicant in master.Club.Applicants)
            Applied(master.Realm.AccountOf(applicant), master.Club);
    }

    /// <summary>
    /// A resident who has become master offers the place back to the former one, whose user id is
    /// in from, two minutes later.
    /// </summary>
    public static void Inherited(Seat master, int from)
    {
        if (master.Account.IsResident)
            master.Realm.Later(2 * Minute, new OfferBack(master.Account.UserId, from));
    }

    /// <summary>He has left his club, or begun to wish for invitations.</summary>
    public static void BecameFree(Account account)
    {
        if (!account.IsResident)
            account.Realm.Later(sSoon, new Courting(account.UserId));
    }

    /// <summary>Once a player can answer applications, some come.</summary>
    public static void ExpectCallers(Seat seat)
    {
        // The flag stands for a Caller that is already queued. Without this test each further
        // member who can answer would start another chain, and applicants would come faster and
        // faster.
        if (seat.Club.ExpectsCaller || seat.Account.IsResident || !ClubPositionUtil.CanApplyRequest(seat.Position))
            return;
        seat.Club.ExpectsCaller = true;
        seat.Realm.Later(Minute / 2, new Caller(seat.Club.Id));
    }

    /// <summary>
    /// Two clubs of residents invite a free player: the liveliest of those that have room for him and a friend.
    /// </summary>
    public static void Court(Account account)
    {
        var realm = account.Realm;
        var letters = account.Get<Letters>();
        // Runs when the delay is over, so he may have joined a club or been invited in the
        // meantime; either ends the courting.
        if (account.Club != null || letters.Invitations.Count > 0 || !Scouting.CanBeInvited(account))
            return;
        int Residing(Club club) => club.Members.Count(member => new Account(realm, member.UserId).IsResident);
        // False sorts before true, so clubs with more than 8 residents come last, and within both
        // groups the one with the most residents leads. Of clubs with 9, 8 and 5 residents, those
        // with 8 and 5 invite him.
        var clubs = realm
            .All<Club>()
            .Where(club => club.HasRoom && club.JoinStatus != JoinStatusType.Non && IsRunByResidents(realm, club))
            .OrderBy(club => Residing(club) > Club.MostMembers - 2)
            .ThenByDescending(Residing);
        foreach (var club in clubs.Take(InvitingClubs))
            letters.Invite(club);
    }

    private static bool IsRunByResidents(Realm realm, Club club) => new Account(realm, club.Master.UserId).IsResident;

    /// <summary>The master of a club that residents run. In a player's club they leave the decisions to him.</summary>
    private static Seat? Keeper(Realm realm, Club? club) =>
        club != null && IsRunByResidents(realm, club) ? Seat.Of(new Account(realm, club.Master.UserId)) : null;

    private sealed record ApplicationAnswer(int ClubId, int Applicant) : IDue
    {
        public void Do(Realm realm)
        {
            if (Keeper(realm, realm.Find<Club>(ClubId)) is not { } master)
                return;
            // The room is counted now and not when he applied, as others may have taken the last
            // place since.
            if (master.Club.IsStrict || !master.Club.HasRoom)
                Membership.Reject(master, Applicant);
            else
                Membership.Approve(master, Applicant);
        }
    }

    /// <summary>
    /// Next(3) gives 0, 1 or 2, so a resident accepts two invitations in three. A club that is full
    /// or gone makes joins false, but Scouting.Answer is called all the same.
    /// </summary>
    private sealed record InvitationAnswer(int UserId, int ClubId) : IDue
    {
        public void Do(Realm realm) =>
            Scouting.Answer(
                new Account(realm, UserId),
                ClubId,
                joins: realm.Random.Next(3) > 0 && realm.Find<Club>(ClubId)?.HasRoom == true
            );
    }

    private sealed record FirstInvestment(int UserId) : IDue
    {
        public void Do(Realm realm)
        {
            // The pattern also fails on null, so nothing happens if he has no seat or is no longer
            // an apprentice.
            if (Seat.Of(new Account(realm, UserId)) is not { Position: APPRENTICE } seat)
                return;
            // He is granted just the sum that he then invests, so the payment does not depend on
            // what he owns.
            seat.Account.Grant(Item.Money(ClubLimits.RANK_UP_JENNY));
            Membership.Invest(seat, ClubLimits.RANK_UP_JENNY);
        }
    }

    private sealed record Promotion(int UserId) : IDue
    {
        public void Do(Realm realm)
        {
            var seat = Seat.Of(new Account(realm, UserId));
            // A lower position value ranks higher, so the middle test keeps him from being given
            // his own place again or a lesser one. The first step that fits wins: with 35,000
            // invested a plain member becomes ADOPTER, or STRATEGY_PLANER if all places for the
            // former are held.
            var earned = sCareer.FirstOrDefault(step =>
                seat.Member.Invested >= step.Invested
                && step.Position < seat.Position
                && seat.Club.Holders(step.Position) < Club.MostHolders(step.Position)
            );
            // No step in sCareer has zeros, so default can only mean that none fitted. Keeper is
            // null in a club that a player runs, where the appointment is left to him.
            if (earned != default && Keeper(realm, seat.Club) is { } master)
                Offices.Appoint(master, UserId, earned.Position);
        }
    }

    private sealed record OfferBack(int Master, int Heir) : IDue
    {
        public void Do(Realm realm) =>
            Offices.Appoint(Seat.Of(new Account(realm, Master)).Who(ClubPositionUtil.CanAssignPosition4Master), Heir, MASTER);
    }

    private sealed record Courting(int UserId) : IDue
    {
        public void Do(Realm realm) => Court(new Account(realm, UserId));
    }

    private sealed record Caller(int ClubId) : IDue
    {
        public void Do(Realm realm)
        {
            if (realm.Find<Club>(ClubId) is not { } club)
                return;
            // Worked out afresh on every round. Once no player in the club can answer
            // applications, the flag falls and the chain ends, and ExpectCallers can start a new
            // one later.
            club.ExpectsCaller = club.Members.Exists(member =>
                ClubPositionUtil.CanApplyRequest(member.Position) && !new Account(realm, member.UserId).IsResident
            );
            if (!club.ExpectsCaller)
                return;
            // NextDouble is below 1, so the next round comes after 45 to 75 seconds. It is queued
            // before the club's room is looked at, so a full or closed club is visited again and
            // gets callers once that changes.
            realm.Later(Minute * (0.75 + realm.Random.NextDouble() / 2), this);

            // One place stays free for a friend of the player's.
            bool isInviting =
                club.JoinStatus != JoinStatusType.Non
                && club.Applicants.Count < MostWaiting
                && club.Members.Count + club.Applicants.Count < Club.MostMembers - 1;
            var free = Scouting
                .FreePlayers(realm)
                .FindAll(account => account.IsResident && !club.Applicants.Contains(account.UserId));
            // With 6 members and 2 applicants somebody knocks, as 8 is below 9; with 7 and 2
            // nobody does. The caller is drawn at random from the free residents who do not wait
            // here already.
            if (isInviting && free.Count > 0)
                Membership.Knock(free[realm.Random.Next(free.Count)], club);
        }
    }
}
