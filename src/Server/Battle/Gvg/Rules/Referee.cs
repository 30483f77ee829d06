using System.Diagnostics.CodeAnalysis;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// The rules of a guild battle, the same for people and the computer. He knows no socket and no timer: he is told a move, or
/// to catch up, and leaves <see cref="News"/>. A move that he refuses has changed nothing.
/// </summary>
internal sealed partial class Referee
{
    private static readonly (int Minutes, EChatSystemCategory Category)[] sWarnings =
    [
        (10, EChatSystemCategory.Gvg_Battle_TimeUp_Before_10_Min),
        (5, EChatSystemCategory.Gvg_Battle_TimeUp_Before_05_Min),
        (1, EChatSystemCategory.Gvg_Battle_TimeUp_Before_01_Min),
    ];

    private readonly Computer mComputer;
    private List<News> mNews = [];

    public Referee(World world, GuildBattle battle)
    {
        World = world;
        Battle = battle;
        Kind = world.Get<BattleKind>(battle.Kind);
        mComputer = new Computer(this);
    }

    public World World { get; }
    public GuildBattle Battle { get; }
    public BattleKind Kind { get; }

    private int Now => Battle.Second;

    /// <summary>Hands over what has happened since he was last asked.</summary>
    public List<News> TakeNews() => Interlocked.Exchange(ref mNews, []);

    /// <summary>Starts the countdown, unless it has been started.</summary>
    public void Start(DateTime now) => Battle.Zero ??= now.AddSeconds(-Now);

    /// <summary>What the battle's clock shows at a moment of the world's.</summary>
    public double TimeAt(DateTime now) => Battle.Zero is { } zero ? Math.Max((now - zero).TotalSeconds, Now) : Now;

    /// <summary>Plays whole seconds only, so it does not matter how often this is called.</summary>
    public void CatchUp(DateTime now)
    {
        // The world's clock was set back: the battle goes on from where it stands.
        if (now < Battle.Zero?.AddSeconds(Now))
            Battle.Zero = now.AddSeconds(-Now);
        for (double time = TimeAt(now); !Battle.IsOver && Now + 1 <= time; )
            PlaySecond();
    }

    public void Arrive(Member member)
    {
        // His game begins anew and knows of no duel.
        member.Duel = null;
        Return(member);
    }

    /// <summary>After a broken connection, which an open duel outlasts.</summary>
    public void Return(Member member)
    {
        if (member.IsPresent || Battle.IsOver)
            return;
        member.IsPresent = true;
        member.WasPresent = true;
        Tell(new PresenceChanged(member));
    }

    public void Leave(Member member)
    {
        if (!member.IsPresent)
            return;
        member.IsPresent = false;
        mComputer.TakeOver(member);
        Tell(new PresenceChanged(member));
    }

    public bool IsBonusTime(Side side) => Now >= side.BonusBegins && Now < side.BonusBegins + Kind.BonusTime;

    private static void Require([DoesNotReturnIf(false)] bool holds, string otherwise)
    {
        if (!holds)
            throw new Refused(otherwise);
    }

    private void RequireRunning() => Require(Battle.IsRunning, "試合中ではありません。");

    private void RequireInFront(Member member)
    {
        RequireRunning();
        Require(member.IsInFront, "前衛にいません。");
    }

    private void Tell(News news) => mNews.Add(news with { Second = Now });

    private void Report(Member about, EGvgChatActionId action, string text) => Tell(new Reported(about, action, text));

    private void PlaySecond()
    {
        if (++Battle.Second < 0)
            return;
        if (Now >= Kind.Length)
        {
            End();
            return;
        }
        AnnounceTime();
        foreach (var side in Battle.Sides)
            if (Now - side.Chain.Linked >= Kind.ChainTime)
                side.Chain.Break();
        // However long he thinks, a duel is his; only when he is away too does the computer take over.
        foreach (var member in Battle.Members)
            if (!member.IsPresent && Now >= member.NextTurn)
                member.Duel = null;
        EndTimedTactics();
        CheckCores();
        mComputer.Play();
    }

    private void AnnounceTime()
    {
        if (Now == 0)
        {
            Tell(new Announced(EChatSystemCategory.Gvg_Battle_Start, "試合開始！"));
            Tell(new SequenceChanged());
            return;
        }
        foreach (var (minutes, category) in sWarnings)
            if (Kind.Length - Now == 60 * minutes)
                Tell(new Announced(category, $"試合終了まで残り{minutes}分です"));
    }

    private void End()
    {
        Battle.IsOver = true;
        Battle.CoreAttack = null;
        foreach (var member in Battle.Members)
            member.Duel = null;
        Tell(new SequenceChanged());
    }

    /// <summary>Ends a core attack that is over, and begins one where a front row is empty.</summary>
    private void CheckCores()
    {
        if (Battle.CoreAttack is { } attack)
        {
            if (attack.ShotsLeft > 0 && Now < attack.Ends)
                return;
            Battle.CoreAttack = null;
            BringBack(Battle.Sides[1 - attack.Team]);
            Tell(new SequenceChanged());
        }
        switch (Array.FindAll(Battle.Sides, side => !side.Front.Any()))
        {
            case [var bare]:
                BeginCoreAttack(Battle.Sides[1 - bare.Team]);
                break;
            case [var first, var second]:
                BringBack(first);
                BringBack(second);
                break;
        }
    }

    private void BeginCoreAttack(Side side)
    {
        Battle.CoreAttack = new()
        {
            Team = side.Team,
            Began = Now,
            Ends = Now + Kind.CoreTime,
            ShotsLeft = Kind.CoreShots,
        };
        Tell(new Announced(EChatSystemCategory.Gvg_CoreAttack_Begin, $"{side.Name}のコアアタック！"));
        Tell(new SequenceChanged());
    }
}
