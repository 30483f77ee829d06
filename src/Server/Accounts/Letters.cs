using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>A line in the letter box.</summary>
/// <param name="About">For <see cref="LetterKind.LeadRequested"/>, the user id of the member who would lead.</param>
internal sealed record Letter(int Number, LetterKind Kind, string Title, string Text, int About, DateTime Date);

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
    public IReadOnlyList<Letter> All
    {
        get
        {
            Kept.RemoveAll(letter => letter.Kind == LetterKind.Plain && letter.Date + sPlainLife <= account.Clock.Now);
            if (Invitations.Count == 0) Kept.RemoveAll(letter => letter.Kind == LetterKind.Invitations);
            return Kept;
        }
    }

    /// <summary>The clubs that would have the player. Joining one, by whatever way, withdraws the others.</summary>
    public List<Club> Invitations
    {
        get
        {
            InvitingClubs.RemoveAll(id => account.Club != null || account.Realm.Find<Club>(id) == null);
            return InvitingClubs.ConvertAll(id => account.Realm.Find<Club>(id)!);
        }
    }

    public void Begin()
    {
        if (account.Beginning == Beginning.Ready) Post(LetterKind.Plain, "開幕おめでとうございます！", "今夜も良い舞台になりますように。案内係より");
    }

    public Letter Post(LetterKind kind, string title, string text = "", int about = 0)
    {
        Kept.Add(new Letter(account.Realm.NextNumber<Letter>(), kind, title, text, about, account.Clock.Now));
        return Kept[^1];
    }

    public void Invite(Club club)
    {
        if (InvitingClubs.Contains(club.Id)) return;
        InvitingClubs.Add(club.Id);
        Kept.RemoveAll(letter => letter.Kind == LetterKind.Invitations);
        Post(LetterKind.Invitations, "クラブからスカウトが届いています", "どんなクラブか、のぞいてみましょう。");
    }
}
