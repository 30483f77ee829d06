/*
 * Lists an account's letters and carries out the player's answers to them: removing notices,
 * joining a club that invited him, and changing a club's master. The handlers work on the
 * account's Letters, where Kept holds the letters that can be removed and InvitingClubs the open
 * invitations. Receive and AnswerInvitation end by writing the remaining list again, so the client
 * sees the state after its own request. Answers about the leader go through HandOver, which checks
 * the club anew.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>The letter box, and the answers to what clubs ask in it.</summary>
internal sealed class LetterCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetLetterList, List);
        api.On(Calls.ReceiveNotice, Receive);
        api.On(Calls.GetListScoutClub, Invitations);
        api.On(Calls.ClubJoin, AnswerInvitation).Once();
        api.On(Calls.ApplyReplaceLeader, AnswerProposal).Once();
    }

    private static LetterInfoDataGenerator List(Account account)
    {
        var box = account.Get<Letters>();
        // Reversed so that the newest letter comes first. ToList fixes the IsNew flags here, as a
        // lazy query would compare with the LastListed that is raised below.
        var rows = box.All.Reverse().Select(letter => new LetterNoticeInfoDataGenerator
        {
            NoticeId = letter.Number,
            Type = (int)letter.Kind,
            Title = letter.Title,
            Desc = letter.Text,
            IsNew = letter.Number > box.LastListed ? 1 : 0,
        }).ToList();
        // The first row is the newest. An empty box leaves the mark alone, and Max keeps it from
        // moving back when the newest letters have been removed.
        if (rows is [var newest, ..]) box.LastListed = Math.Max(box.LastListed, newest.NoticeId);
        return new() { ListNoticeInfos = rows };
    }

    private static LetterInfoDataGenerator Receive(Account account, UpLink_RecceiveNotice asked)
    {
        var ids = asked.TargetIdsList.ToHashSet();
        // The letter of invitations stays even if its number was sent, and numbers that match no
        // letter are ignored.
        account.Get<Letters>().Kept.RemoveAll(letter => ids.Contains(letter.Number) && letter.Kind != LetterKind.Invitations);
        return List(account);
    }

    private static ScoutClubInfosGenerator Invitations(Account account) =>
        new() { ListClubInfoData = [.. account.Get<Letters>().Invitations.Select(club => ClubRecords.Info(account.Realm, club))] };

    private static ScoutClubInfosGenerator AnswerInvitation(Account account, UpLink_ClubJoin asked)
    {
        if (account.Club != null) throw new Refused("すでにクラブに所属しています。");
        var letters = account.Get<Letters>();
        var club = letters.Invitations.Find(club => club.Id == asked.ClubId) ?? throw new Refused("そのスカウトは取り消されました。");
        letters.InvitingClubs.Remove(club.Id);
        // Any value but 1 declines: the invitation is already gone and nobody joins.
        if (asked.IsJoin == 1) Join(account, club);
        return Invitations(account);
    }

    private static void Join(Account account, Club club)
    {
        if (club.Members.Count >= Club.MostMembers) throw new Refused("そのクラブは満員です。");
        club.Members.Add(new ClubMember { UserId = account.UserId, Joined = account.Clock.Now });
        account.Announce(Happened.ClubJoined, club.Id);
    }

    private static void AnswerProposal(Account account, UpLink_ApplyReplaceLeader asked)
    {
        var letters = account.Get<Letters>().Kept;
        if (letters.Find(letter => letter.Number == asked.NoticeId) is not { Kind: LetterKind.LeadOffered or LetterKind.LeadRequested } proposal)
            throw new Refused("その提案はありません。");
        letters.Remove(proposal);
        if (asked.IsReplace == 1) HandOver(account, proposal);
    }

    // The club may have changed since the letter was written.
    private static void HandOver(Account account, Letter proposal)
    {
        var master = account.Club?.Members.Find(member => member.Position == ClubPositionType.MASTER);
        bool isOffered = proposal.Kind == LetterKind.LeadOffered;
        var heir = account.Club?.Member(isOffered ? account.UserId : proposal.About);
        // An offer holds if the reader is still a member and joined no later than the letter's
        // date, so one who left and came back since is refused; a missing heir compares as false.
        // A request holds if the one who asked is still a member and the reader is still master.
        bool holds = isOffered ? heir?.Joined <= proposal.Date : heir != null && master?.UserId == account.UserId;
        if (!holds) throw new Refused("この交代はもう行えません。");
        // The order matters if the heir is already master: he is lowered first and raised again,
        // so the club keeps its master.
        master?.Position = ClubPositionType.MEMBER;
        heir!.Position = ClubPositionType.MASTER;
    }
}
