/*
 * Shows the letter box, puts letters away, and passes on the answers to club invitations and to
 * requests for a new leader. List also moves the mark up to which letters count as seen, so asking
 * for the list changes the account. Receive and AnswerInvitation make their change first and then
 * return the list as it stands afterwards.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Menu;

/// <summary>The letter box, and the answers to what clubs ask in it.</summary>
internal sealed class LetterCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetLetterList, List);
        api.On(Calls.ReceiveNotice, Receive);
        api.On(Calls.GetListScoutClub, Invitations);
        api.On(Calls.ClubJoin, AnswerInvitation).Once();
        api.On(
                Calls.ApplyReplaceLeader,
                (account, asked) => Offices.Answer(account, asked.NoticeId, agrees: asked.IsReplace == 1)
            )
            .Once();
    }

    private static LetterInfoDataGenerator List(Account account)
    {
        var box = account.Get<Letters>();
        var rows = box
            .All.Reverse()
            .Select(letter => new LetterNoticeInfoDataGenerator
            {
                NoticeId = letter.Number,
                Type = (int)letter.Kind,
                Title = letter.Title,
                Desc = letter.Text,
                IsNew = letter.Number > box.LastListed ? 1 : 0,
            })
            .ToList();
        // The rows are complete before the mark moves, or nothing would be flagged as new. With
        // the mark at 5, letter 7 is new in this answer, and the mark then goes to 7. Max keeps it
        // from falling back when the newest letters have been put away.
        if (rows is [var newest, ..])
            box.LastListed = Math.Max(box.LastListed, newest.NoticeId);
        return new() { ListNoticeInfos = rows };
    }

    private static LetterInfoDataGenerator Receive(Account account, UpLink_RecceiveNotice asked)
    {
        var ids = asked.TargetIdsList.ToHashSet();
        // Letters that ask something stay even if their ids are sent, since they wait for an
        // answer. Ids that match no letter are passed over.
        account.Get<Letters>().Kept.RemoveAll(letter => ids.Contains(letter.Number) && !letter.AsksSomething);
        return List(account);
    }

    private static ScoutClubInfosGenerator Invitations(Account account) =>
        new() { ListClubInfoData = [.. account.Get<Letters>().Invitations.Select(club => ClubRecords.Info(account, club))] };

    private static ScoutClubInfosGenerator AnswerInvitation(Account account, UpLink_ClubJoin asked)
    {
        Scouting.Answer(account, asked.ClubId, joins: asked.IsJoin == 1);
        return Invitations(account);
    }
}
