/*
 * Gives club positions and carries out the change of master in two steps. Appoint passes ordinary
 * positions straight to Give, but turns the master's place into an offer to the heir or a request
 * to the master. Propose keeps that as the club's single Succession and posts a letter to the one
 * asked. Answer closes it, called either for the one asked or by a scheduled Consent, and the
 * letter's number ties the three together.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Server.Menu;

/// <summary>Appointments, and the change of a club's master.</summary>
internal static class Offices
{
    /// <summary>After so long a sub-master may ask for the master's place.</summary>
    public static readonly TimeSpan LongAbsence = TimeSpan.FromDays(7);

    /// <summary>A master who lets such a request lie for so long has granted it.</summary>
    private static readonly TimeSpan sSilence = TimeSpan.FromDays(3);

    /// <summary>Nobody is made master against his will or the master's: that position is only proposed.</summary>
    public static void Appoint(Seat officer, int userId, ClubPositionType position)
    {
        var other = officer.Who(ClubPositionUtil.CanAssignPosition).Other(userId);
        // Other refuses the officer's own id, so here somebody else names the present master for
        // the master's place. That is read as a request to take it over.
        if (position == MASTER && other.Position == MASTER)
        {
            Request(officer, other);
            return;
        }
        // An enum value can hold any number, so the range is checked as well as the right to
        // change this member.
        if (!ClubPositionUtil.CanChangePosition(officer.Position, other.Position) || position is < MASTER or > MEMBER)
            throw Seat.NotAllowed();
        // Appointing someone to the position he already holds does nothing, which spares the chat
        // a pointless line.
        if (position == MASTER)
            Offer(officer, other);
        else if (other.Position != position)
            Give(other, position);
    }

    /// <summary>
    /// The position must have a free place before the call: with a limit of 2 and 2 holders it
    /// refuses. For a new master, Answer therefore demotes the old one first, and Leave removes him
    /// first.
    /// </summary>
    public static void Give(Seat seat, ClubPositionType position)
    {
        if (seat.Club.Holders(position) >= Club.MostHolders(position))
            throw new Refused("その役職は定員に達しています。");
        // Only a sub-master may ask.
        if (seat.Club.Succession is { IsOffer: false } request && request.Heir == seat.Account.UserId)
            DropSuccession(seat);
        seat.Member.Position = position;
        seat.Tell($"{seat.Account.Name}さんが{ClubPositionUtil.TitleOf(position)}になりました");
        ClubLife.ExpectCallers(seat);
        if (position == MASTER)
            ClubLife.TookOver(seat);
    }

    /// <summary>The master may withdraw any proposal, and a sub-master his own.</summary>
    public static void Withdraw(Seat officer, int userId)
    {
        var pending = officer.Club.Succession;
        var other = officer.Other(userId);
        // A sub-master needs no special right to take back his own request. Anyone else needs
        // CanChangeMasterRequest and must name the pending heir; naming another member changes
        // nothing.
        bool isOwnRequest = pending is { IsOffer: false } && pending.Heir == officer.Account.UserId;
        if (!isOwnRequest)
            officer.Who(ClubPositionUtil.CanChangeMasterRequest);
        if (isOwnRequest || pending?.Heir == other.Account.UserId)
            DropSuccession(officer);
    }

    public static void Answer(Account asked, int letter, bool agrees)
    {
        // The letter's number must match the pending proposal, so an old letter, or a Consent that
        // falls due after its proposal was settled, cannot decide a later one.
        if (asked.Club?.Succession is not { } pending || pending.Letter != letter || pending.Asked != asked.UserId)
            throw new Refused("この交代はもう行えません。");
        var seat = Seat.Of(asked);
        // The proposal is closed whether he agrees or not. The local pending keeps the heir and
        // the kind of proposal for the steps below.
        DropSuccession(seat);
        if (!agrees)
            return;
        var old = seat.Club.Master;
        // Set directly, not through Give, so there is no chat line and no check of how many
        // members hold MEMBER. It has to come before Give, which needs the master's place free.
        old.Position = MEMBER;
        var heir = Seat.Of(new Account(asked.Realm, pending.Heir));
        Give(heir, MASTER);
        if (pending.IsOffer)
            ClubLife.Inherited(heir, from: old.UserId);
        else
            heir.Account.Get<Letters>().Post(LetterKind.ClubNews, $"「{seat.Club.Name}」のクラブマスターになりました");
    }

    /// <summary>
    /// Letter and proposal go together, so that no letter remains to answer a proposal that is
    /// gone. With nothing pending it does nothing, so callers need not check first.
    /// </summary>
    public static void DropSuccession(Seat seat)
    {
        if (seat.Club.Succession is not { } pending)
            return;
        new Account(seat.Realm, pending.Asked).Get<Letters>().Kept.RemoveAll(letter => letter.Number == pending.Letter);
        seat.Club.Succession = null;
    }

    private static void Offer(Seat master, Seat heir) =>
        Propose(
            master.Who(ClubPositionUtil.CanAssignPosition4Master),
            heir.Account,
            asked: heir.Account,
            LetterKind.LeadOffered,
            $"{master.Account.Name}さんがあなたにクラブを託そうとしています。"
        );

    private static void Request(Seat heir, Seat master)
    {
        heir.Who(ClubPositionUtil.CanPermitMasterRequest);
        // An absence of 6 days and 23 hours is still refused; exactly 7 days is enough.
        if (heir.Account.Clock.Now - master.Account.LastVisit < LongAbsence)
            throw new Refused("クラブマスターは活動中です。");
        Propose(
            heir,
            heir.Account,
            asked: master.Account,
            LetterKind.LeadRequested,
            $"{heir.Account.Name}さんがクラブを引き継ぎたいと申し出ています。"
        );
    }

    private static void Propose(Seat proposer, Account heir, Account asked, LetterKind kind, string text)
    {
        // Repeating the same proposal is ignored, so it sends no second letter and starts no
        // second timer. An offer to a sub-master and his own request differ in who is asked, so
        // the one blocks the other.
        if (proposer.Club.Succession is { } pending)
        {
            if ((pending.Heir, pending.Asked) == (heir.UserId, asked.UserId))
                return;
            throw new Refused("すでにマスター交代の申請中です。");
        }
        int letter = asked.Get<Letters>().Post(kind, "クラブマスター交代の申請が届いています", text).Number;
        proposer.Club.Succession = new(heir.UserId, asked.UserId, letter);
        // A resident always agrees after ClubLife.Minute. A player who is master agrees by staying
        // silent for sSilence, while an offer made to a player gets no timer and waits for his
        // answer.
        if (asked.IsResident)
            asked.Realm.Later(ClubLife.Minute, new Consent(asked.UserId, letter));
        else if (kind == LetterKind.LeadRequested)
            asked.Realm.Later(sSilence, new Consent(asked.UserId, letter));
    }

    /// <summary>
    /// Holds only ids, so that account, club and proposal are looked up afresh when it falls due.
    /// </summary>
    private sealed record Consent(int Asked, int Letter) : IDue
    {
        public void Do(Realm realm) => Answer(new Account(realm, Asked), Letter, agrees: true);
    }
}
