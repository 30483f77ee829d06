using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>A few words from another player, with cosmo points if they are his first of the day.</summary>
internal sealed class Yell
{
    public int Number { get; init; }
    public int From { get; init; }
    public string Text { get; init; } = "";
    public DateTime Date { get; init; }
    public int Points { get; init; }
    public bool IsNew { get; set; } = true;

    /// <summary>An answer cannot be answered, and a yell only once.</summary>
    public bool CanBeAnswered { get; set; }
}

/// <summary>The yells that a player has got.</summary>
internal sealed class Yells(Account account) : ISubject
{
    public const int LongestText = 100;

    private const int MostKept = 50;
    private const int PointsADay = 10;

    /// <summary>The oldest first.</summary>
    public List<Yell> All { get; } = [];

    /// <summary>By user id, the day on which each has last brought points.</summary>
    public Dictionary<int, DateTime> Paid { get; } = [];

    public void Begin()
    {
        if (account.Beginning is not (Beginning.Ready or Beginning.Veteran))
            return;
        var friends = account.Realm.Get<Follows>().FollowersOf(account.UserId);
        foreach (var (index, from) in friends.Take(4).Index())
        {
            bool isAnswer = index == 1;
            bool isWordless = index == 2;
            bool isRead = index == 0;
            All.Add(
                new Yell
                {
                    Number = account.Realm.NextNumber<Yell>(),
                    From = from,
                    Text = isWordless ? "" : FriendLife.Words(account.Realm, isAnswer),
                    Date = account.Made.AddHours(-7 * (4 - index)),
                    Points = PointsADay,
                    IsNew = !isRead,
                    CanBeAnswered = !isAnswer,
                }
            );
        }
    }

    public void Receive(Account sender, string text, bool isAnswer = false)
    {
        if (sender == account)
            throw new Refused("自分にエールを送ることはできません。");
        if (sender.Name == "" || Profile.IsBlockBetween(sender, account))
            throw new Refused("このプレイヤーにはエールを送れません。");
        bool isFirstOfDay = Paid.GetValueOrDefault(sender.UserId) < account.Clock.Today;
        if (isFirstOfDay)
            Paid[sender.UserId] = account.Clock.Today;
        var yell = new Yell
        {
            Number = account.Realm.NextNumber<Yell>(),
            From = sender.UserId,
            Text = text,
            Date = account.Clock.Now,
            Points = isFirstOfDay ? account.Raised(Yield.Yells, PointsADay) : 0,
            CanBeAnswered = !isAnswer,
        };
        All.Add(yell);
        // Whoever yells most makes room, so that nobody drives out the others. What goes unread has still brought its points.
        if (All.Count > MostKept)
            All.Remove(Read(All.GroupBy(one => one.From).OrderByDescending(own => own.Count()).First().First().Number));
        account.Get<Letters>().Replace(LetterKind.Message, $"{sender.Name}さんからエールが届きました", about: sender.UserId);
        sender.Announce(Happened.YellSent, account.UserId);
        FriendLife.Yelled(account, yell);
    }

    /// <summary>Pays the first time.</summary>
    public Yell Read(int number)
    {
        var yell = All.Find(yell => yell.Number == number) ?? throw new Refused("そのエールは見つかりませんでした。");
        if (yell is { IsNew: true, Points: > 0 })
            account.Grant(Item.CosmoPoints(yell.Points));
        yell.IsNew = false;
        return yell;
    }

    public void Answer(int number, string text)
    {
        if (Read(number) is not { CanBeAnswered: true } yell)
            return;
        yell.CanBeAnswered = false;
        account.Realm.AccountOf(yell.From).Get<Yells>().Receive(account, text, isAnswer: true);
    }
}
