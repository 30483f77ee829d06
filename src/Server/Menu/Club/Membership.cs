/*
 * Changes who belongs to a club and what members have paid into it. Found, Knock and Approve all
 * lead to Admit, which checks again that the account is free and the club has room, then clears
 * his other applications and invitations and adds him. Expel goes through Leave, which settles a
 * pending change of master, removes the member, and then either deletes the empty club or hands it
 * to a new master. Positions given after entry go through Offices.Give, and ClubLife is told of
 * each step.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Server.Menu;

/// <summary>The ways into a club and out of it, the same for players and residents.</summary>
internal static class Membership
{
    /// <summary>
    /// A founder who already has a club, or a refused name, throws before realm.Add, so no
    /// half-made club is left in the realm.
    /// </summary>
    public static void Found(Account founder, string name)
    {
        var realm = founder.Realm;
        DemandFree(founder);
        // The first row of the emblem table serves as the default, so that table needs at least
        // one row.
        var club = new Club { Id = realm.NextNumber<Club>(), Emblem = realm.World.All<Emblem>()[0].Id };
        Rename(realm, club, name);
        Admit(realm.Add(club.Id, club), founder, MASTER);
    }

    /// <summary>
    /// The club itself is left out of the comparison, so saving its present name again is not
    /// refused. Names are compared exactly, so two that differ only in case count as different.
    /// </summary>
    public static void Rename(Realm realm, Club club, string text)
    {
        string name = PlayerText.Line(text, "クラブ名", least: 1, ClubLimits.LongestName);
        if (realm.Get<League>().Contenders.Exists(other => other != club && other.Name == name))
            throw new Refused("そのクラブ名はすでに使われています。");
        club.Name = name;
    }

    /// <summary>Joins a club or applies to it, as its conditions say.</summary>
    public static void Knock(Account account, Club club)
    {
        // A repeated application ends quietly here, without a second entry or new letters to the
        // officers.
        if (club.Applicants.Contains(account.UserId))
            return;
        DemandFree(account);
        if (club.JoinStatus == JoinStatusType.Non)
            throw new Refused("このクラブはメンバーを募集していません。");
        // NonApply means that no approval is needed: the player becomes a member at once, and
        // Admit does the check for room.
        if (club.JoinStatus == JoinStatusType.NonApply)
        {
            Admit(club, account);
            return;
        }
        // A full club takes no applications either. Room is checked again in Admit, because the
        // club may fill up before an officer approves.
        DemandRoom(club);
        club.Applicants.Add(account.UserId);
        foreach (var officer in club.Members.Where(member => ClubPositionUtil.CanApplyRequest(member.Position)))
            new Account(account.Realm, officer.UserId)
                .Get<Letters>()
                .Replace(LetterKind.ClubApplication, "入団申請が届いています");
        ClubLife.Applied(account, club);
    }

    /// <summary>
    /// If another officer has already let him in, the call ends quietly instead of failing. The
    /// letter is posted after Admit, so it goes out only when the admission went through.
    /// </summary>
    public static void Approve(Seat officer, int userId)
    {
        var club = officer.Who(ClubPositionUtil.CanApplyRequest).Club;
        if (club.Member(userId) != null)
            return;
        var applicant = TakeApplicant(officer, userId);
        Admit(club, applicant);
        applicant
            .Get<Letters>()
            .Post(LetterKind.ClubNews, $"「{club.Name}」への入団が承認されました", "クラブルームに顔を出してみましょう。");
    }

    /// <summary>
    /// The officer's right is checked before the application is taken, and without an application
    /// TakeApplicant throws, so no letter is sent.
    /// </summary>
    public static void Reject(Seat officer, int userId) =>
        TakeApplicant(officer.Who(ClubPositionUtil.CanApplyRequest), userId)
            .Get<Letters>()
            .Post(LetterKind.Plain, $"「{officer.Club.Name}」への入団は見送られました", "ほかのクラブも探してみましょう。");

    /// <summary>Every way in ends here.</summary>
    public static void Admit(Club club, Account account, ClubPositionType position = APPRENTICE)
    {
        // Both checks stand before the first change, so a refused admission leaves the member
        // list, applications and invitations as they were.
        DemandFree(account);
        DemandRoom(club);
        // His applications are removed from every club, so that no other club can still approve
        // someone who has found a place.
        foreach (var other in account.Realm.All<Club>())
            other.Applicants.Remove(account.UserId);
        account.Get<Letters>().InvitingClubs.Clear();
        club.Members.Add(
            new ClubMember
            {
                UserId = account.UserId,
                Position = position,
                Joined = account.Clock.Now,
            }
        );

        // Seat.Of looks the account up among the club's members, so it works only after the new
        // member has been added.
        var seat = Seat.Of(account);
        seat.Tell(position == MASTER ? $"{account.Name}さんがクラブを設立しました" : $"{account.Name}さんが入団しました");
        account.Announce(Happened.ClubJoined, club.Id);
        ClubLife.Joined(seat);
    }

    /// <summary>
    /// Other refuses the caller's own id, so nobody can expel himself. The farewell letter is of
    /// kind Plain, which is not among the kinds that Leave clears away.
    /// </summary>
    public static void Expel(Seat master, int userId)
    {
        var expelled = master.Who(ClubPositionUtil.CanExceptMember).Other(userId);
        Leave(expelled);
        expelled.Account.Get<Letters>().Post(LetterKind.Plain, $"「{master.Club.Name}」から除名されました");
    }

    /// <summary>The club's room sends him away by itself.</summary>
    public static void Leave(Seat seat)
    {
        var club = seat.Club;
        // A change of master cannot go on without its master or its heir, so the proposal and its
        // letter are dropped while both are still members.
        if (seat.Position == MASTER || club.Succession?.Heir == seat.Account.UserId)
            Offices.DropSuccession(seat);
        seat.Account.Get<Letters>().Kept.RemoveAll(letter => letter.Kind is LetterKind.ClubNews or LetterKind.ClubApplication);
        seat.Tell($"{seat.Account.Name}さんが退団しました");
        // The leaver must be gone before a successor is picked, since seat.Other refuses his own
        // id. His Seat still holds the ClubMember, so the check for MASTER below keeps working
        // after the removal.
        club.Members.Remove(seat.Member);
        if (club.Members.Count == 0)
            seat.Realm.Remove<Club>(club.Id);
        else if (seat.Position == MASTER)
            Offices.Give(seat.Other(club.InOrder.First().UserId), MASTER);
        ClubLife.BecameFree(seat.Account);
    }

    /// <summary>Any member may, with his own money.</summary>
    public static void Invest(Seat seat, int amount)
    {
        var house = seat.Club.House;
        // Written as a subtraction because the sum itself could overflow: with 2,147,483,600
        // already invested, 47 more is accepted and 48 is refused.
        if (amount > int.MaxValue - house.Invested)
            throw new Refused("これ以上は投資できません。");
        // Payment comes before the bookkeeping, so a payment that throws leaves the totals alone.
        // The amount then counts three times: in the club's total, in its purse, and in the
        // member's own share.
        seat.Account.Pay(Item.Money(1).Times(amount));
        house.Invested += amount;
        house.Money += amount;
        seat.Member.Invested += amount;
        // The member's sum over all his investments decides, not this one payment, so several
        // small ones also lift an apprentice to MEMBER.
        if (seat.Position == APPRENTICE && seat.Member.Invested >= ClubLimits.RANK_UP_JENNY)
            Offices.Give(seat, MEMBER);
        seat.Account.Announce(Happened.Invested, seat.Club.Id, amount);
        ClubLife.Invested(seat);
    }

    /// <summary>
    /// Remove reports whether the application was still there, so each one can be approved or
    /// rejected only once.
    /// </summary>
    private static Account TakeApplicant(Seat officer, int userId) =>
        officer.Club.Applicants.Remove(userId)
            ? new Account(officer.Realm, userId)
            : throw new Refused("その入団申請は取り消されました。");

    private static void DemandFree(Account account)
    {
        if (account.Club != null)
            throw new Refused("すでにクラブに所属しています。");
    }

    private static void DemandRoom(Club club)
    {
        if (!club.HasRoom)
            throw new Refused("そのクラブは満員です。");
    }
}
