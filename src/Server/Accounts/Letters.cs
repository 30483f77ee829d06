using Vantrel.Records;
using Vantrel.Server.Menu;

namespace Vantrel.Server.Accounts;

/// <summary>A line in the letter box.</summary>
/// <param name="About">The user id of the follower, or of the one who has yelled.</param>
internal sealed record Letter(int Number, LetterKind Kind, string Title, string Text, int About, DateTime Date)
{
    /// <summary>It stays until it is answered or withdrawn.</summary>
    public bool AsksSomething => Kind is LetterKind.Invitations or LetterKind.LeadOffered or LetterKind.LeadRequested;
}

/// <summary>The letter box, and the invitations of clubs for which one of its letters stands.</summary>
internal sealed class Letters(Account account) : ISubject
{
    /// <summary>A plain letter cannot be tapped away.</summary>
    private static readonly TimeSpan sPlainLife = TimeSpan.FromDays(7);

    public List<Letter> Kept { get; } = [];
    public List<int> InvitingClubs { get; } = [];

    /// <summary>Letters with a higher number are new to the player.</summary>
    public int LastListed { get; set; }

    /// <summary>Those that still hold, the oldest first.</summary>
    public IReadOnlyList<Letter> All => Kept.FindAll(Holds).ConvertAll(Current);

    /// <summary>Those that still wait for the player. A plain one only wants to be read.</summary>
    public int Waiting => All.Count(letter => letter.Kind != LetterKind.Plain || letter.Number > LastListed);

    /// <summary>The clubs that would have the player. Joining one, by whatever way, withdraws the others.</summary>
    public List<Club> Invitations =>
        account.Club != null ? [] : [.. InvitingClubs.Select(id => account.Realm.Find<Club>(id)).OfType<Club>()];

    public void Begin()
    {
        if (account.Beginning is Beginning.New or Beginning.Ready)
            Post(LetterKind.Plain, "開幕おめでとうございます！", "今夜も良い舞台になりますように。案内係より");
    }

    public Letter Post(LetterKind kind, string title, string text = "", int about = 0)
    {
        Kept.RemoveAll(old => !Holds(old));
        var letter = new Letter(account.Realm.NextNumber<Letter>(), kind, title, text, about, account.Clock.Now);
        // A resident would never empty his box.
        if (!account.IsResident)
            Kept.Add(letter);
        return letter;
    }

    /// <summary>Takes the place of an earlier letter of its kind about the same player.</summary>
    public void Replace(LetterKind kind, string title, string text = "", int about = 0)
    {
        Kept.RemoveAll(letter => letter.Kind == kind && letter.About == about);
        Post(kind, title, text, about);
    }

    public void Invite(Club club)
    {
        if (InvitingClubs.Contains(club.Id))
            return;
        InvitingClubs.Add(club.Id);
        Replace(LetterKind.Invitations, "クラブからスカウトが届いています", "どんなクラブか、のぞいてみましょう。");
    }

    private bool Holds(Letter letter) =>
        letter.Kind switch
        {
            LetterKind.Plain => letter.Date + sPlainLife > account.Clock.Now,
            LetterKind.Invitations => Invitations.Count > 0,
            LetterKind.ClubApplication => account.Club is { Applicants.Count: > 0 } club
                && ClubPositionUtil.CanApplyRequest(club.Member(account.UserId)?.Position ?? default),
            _ => true,
        };

    // Of several applicants, the one it was about may have had his answer.
    private Letter Current(Letter letter) =>
        letter.Kind == LetterKind.ClubApplication
            ? letter with
            {
                Text = $"{new Account(account.Realm, account.Club!.Applicants[^1]).Name}さんが入団を希望しています。",
            }
            : letter;
}
