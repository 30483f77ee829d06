/*
 * Lists the present box and its history, and receives presents from the box. Receive works out
 * which presents are meant, takes them, and answers with the remaining list and a message made by
 * Summary. List also moves the box's LastListed mark, which Write compares with to flag new
 * presents, so rows have to be written before the mark moves.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The present box and its history.</summary>
internal sealed class PresentCalls : ICalls
{
    // What fits into the window that shows the summary.
    private const int MostNames = 6;
    /// <summary>
    /// Measured in the units of LengthOf, not in characters.
    /// </summary>
    private const int LineLength = 18;

    public void Register(Api api)
    {
        api.On(Calls.GetPresentList, account => List(account, ""));
        api.On(Calls.ReceivePresent, Receive).Once();
        api.On(
            Calls.GetPresentHistory,
            account =>
                new()
                {
                    ListPresentHistoryInfos = [.. account.Get<Presents>().History.Select(present => Write(account, present))],
                }
        );
    }

    private static PresentListInfoDataGenerator List(Account account, string message)
    {
        var box = account.Get<Presents>();
        // ToList writes the rows at once, while LastListed still holds the old mark.
        var rows = box.All.Reverse().Select(present => Write(account, present)).ToList();
        // Relies on the newest present standing last. The mark only rises: if 9 was listed and 7
        // is now the newest, it stays 9. An empty box leaves it alone.
        box.LastListed = box.All is [.., var newest] ? Math.Max(box.LastListed, newest.Number) : box.LastListed;
        return new() { ListPresentInfos = rows, ResultMessage = message };
    }

    private static PresentListInfoDataGenerator Receive(Account account, UpLink_RecceivePresent asked)
    {
        var box = account.Get<Presents>();
        // A request without ids stands for everything in Kept.
        var ids =
            asked.TargetIdsListCount == 0 ? box.Kept.Select(present => present.Number).ToHashSet() : [.. asked.TargetIdsList];
        var wanted = box.All.Where(present => ids.Contains(present.Number)).ToList();
        // An id found neither in the box nor in the history is taken to have expired.
        bool hasExpired = ids.Except(wanted.Concat(box.History).Select(present => present.Number)).Any();
        // The count becomes what box.Receive returns, so a present taken in part is reported with
        // that part, and one that yields 0 is left out of the summary.
        var taken = wanted.ConvertAll(present => present.Item with { Count = box.Receive(present) });

        List<string> lines = [Summary(account, taken.FindAll(item => item.Count > 0))];
        if (wanted.Exists(present => box.Kept.Exists(left => left.Number == present.Number)))
            lines.Add("所持上限を超える分は残っています。\n持ち物を使うか売ると、受け取れます。");
        if (hasExpired)
            lines.Add("期限の切れたものは削除されました。");
        return List(account, string.Join('\n', lines));
    }

    /// <summary>Names all kinds of things that were taken, or the first of them, with their sums.</summary>
    private static string Summary(Account account, List<Item> taken)
    {
        if (taken.Count == 0)
            return "受け取れるものはありませんでした。";
        // Grouping with the count set to 1 joins stacks of the same thing: 3 and 5 of one item are
        // named once, as 8.
        var names = taken
            .GroupBy(item => item with { Count = 1 })
            .Select(kind => account.World.NameOf(kind.Key with { Count = kind.Sum(item => item.Count) }))
            .ToList();
        string[] others = names.Count > MostNames ? [$"ほか{names.Count - MostNames}件"] : [];
        string[] listed = [.. names.Take(MostNames), .. others];
        // The empty case has returned above, so listed[^1] exists. A comma is part of its word and
        // cannot begin a line.
        string[] words = [.. listed.SkipLast(1).Select(name => name + "、"), listed[^1], "を受け取りました。"];

        string text = "";
        float line = 0;
        foreach (string word in words)
        {
            // With 15.5 used, a word of 2.5 just fits and one of 3 wraps. The test for line > 0
            // keeps an overlong word from leaving an empty line before it.
            if (line > 0 && line + LengthOf(word) > LineLength)
            {
                text += '\n';
                line = 0;
            }
            text += word;
            line += LengthOf(word);
        }
        return text;
    }

    // Digits take half the room of other letters.
    private static float LengthOf(string text) => text.Sum(letter => char.IsAscii(letter) ? 0.5f : 1);

    private static LetterPresentInfoDataGenerator Write(Account account, Present present) =>
        new()
        {
            PresentId = present.Number,
            Type = (int)present.Item.Kind,
            LetterId = present.Item.Id,
            PresentName = account.World.NameOf(present.Item),
            Detail = present.Text,
            ReceivedDate = present.Date,
            RemainTime = present.Expiry,
            IsNew = present.Number > account.Get<Presents>().LastListed ? 1 : 0,
            PlayDollAdv = present.Item.Kind == GenericItemType.Cha_Icon_c && account.Count(present.Item) == 0 ? 1 : 0,
        };
}
