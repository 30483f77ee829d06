using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Something that runs for some days, stays some more for what was earned, and returns by itself.</summary>
internal abstract record Season(int Id, string Title, Period Open, int Stays)
{
    /// <summary>From its start until it closes.</summary>
    public Period Shown => Open with { Length = Open.Length + TimeSpan.FromDays(Stays) };

    /// <summary>The round that has begun last.</summary>
    public Round RoundOf(Account account)
    {
        var now = account.Clock.Now;
        var (start, end) = Open.Run(now - (Open.Every - Open.Length ?? TimeSpan.Zero), account.FirstDay);
        return new(start, end, end.AddDays(Stays), now);
    }
}

/// <summary>The dates of one round of a season, and where a moment stands among them.</summary>
internal readonly record struct Round(DateTime Start, DateTime End, DateTime Close, DateTime Now)
{
    public bool IsRunning => Now < End;
    public bool IsOver => Now >= Close;
}

/// <summary>An event with a place of its own. Its prizes are the offers for its medal.</summary>
/// <param name="Challenges">How many quests of each list a day allows.</param>
/// <param name="Logins">What each day on which the player comes brings.</param>
[Table("Menu/Events/festivals")]
internal sealed record Festival(
    int Id,
    string Title,
    Period Open,
    int Stays,
    int Banner,
    Item Medal,
    [Length(2, 2)] int[] Challenges,
    GachaSet Gacha,
    EventStory Opening,
    EventStory Closing,
    Item[] Logins
) : Season(Id, Title, Open, Stays);

/// <summary>A story of an event. One whose id is a quest's is told before that battle.</summary>
[Table("Menu/Events/stories")]
internal sealed record EventStory(int Id, string Title);

/// <summary>A campaign of limited-time missions. Requests tell it from a festival by the id alone.</summary>
[Table("Menu/Events/drives")]
internal sealed record MissionDrive(int Id, string Title, Period Open, int Stays) : Season(Id, Title, Open, Stays);
