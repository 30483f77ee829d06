using Vantrel.Tests;
using Vantrel.Tests.Startup;
using Progress = Vantrel.Server.Accounts.Player;

namespace Vantrel.Bench.Tour;

/// <summary>The way of a new player, from his first start to the open home screen.</summary>
internal static class Newcomer
{
    private const int FramesBetweenMoves = 4;

    private static readonly TimeSpan sPatience = TimeSpan.FromMinutes(5);

    /// <summary>Each part of it, and the step of the tutorial that ends it.</summary>
    private static readonly (string What, int Step)[] sParts =
    [
        ("First start: terms and download", 10),
        ("Prologue, title", 20),
        ("Prologue, first story", 30),
        ("Prologue, three battles", 90),
        ("Opening movie, while all is downloaded", 100),
        ("Tutorial, story and first quest", 1030),
        ("Tutorial, name and first draw", 1080),
        ("Tutorial, growth and team", 1110),
        ("Tutorial, two more quests", 1180),
        ("Tutorial, to its end", Progress.TutorialEnd),
    ];

    public static void Walks(Visitor he)
    {
        // He would need eight minutes.
        he.Game.IsHurried = true;
        var novice = new Novice();
        foreach (var (what, end) in sParts)
            he.Watches(what, () => he.Game.PlayUntil(() => HasReached(end), sPatience));

        bool HasReached(int end)
        {
            int step = Step(he);
            if (step >= end)
                return true;
            if (novice.Choose(new Sight(), step) is { IsNew: false } choice)
                he.Game.Touch(choice.Target.Place);
            he.Game.Play(FramesBetweenMoves);
            return false;
        }
    }

    private static int Step(Visitor he) =>
        he.Game.Realm.Enter(() => he.Game.Realm.Accounts.Find(account => !account.IsResident)?.Get<Progress>().Progress ?? 0);
}
