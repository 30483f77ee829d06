/*
 * Holds a player's profile, level, tutorial progress and last visit, and turns the progress into a
 * record through OpenContents. Begin sets the starting state by the account's kind of beginning;
 * later AddExp moves Level and Exp together, and Visit moves LastVisit. Both announce through the
 * account what other subjects may react to. Level needs a PlayerLevel row, because LevelRow looks
 * it up afresh at each use.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The pages that explain a feature at the first visit.</summary>
[Flags]
internal enum Guide
{
    Support = 1 << 0,
    Archive = 1 << 1,
    EnhanceDoll = 1 << 2,
    EnhanceFilm = 1 << 3,
    Mall = 1 << 4,
    MallSalon = 1 << 5,
    Mission = 1 << 6,
    ArenaNote = 1 << 7,
    Club = 1 << 8,
    QuestSearch = 1 << 9,
    Quest = 1 << 10,
    QuestPino = 1 << 11,
    QuestDaily = 1 << 12,
    /// <summary>
    /// The 13 bits above, 8191 in all. A further flag needs a larger shift here, or veterans would
    /// begin without it.
    /// </summary>
    All = (1 << 13) - 1,
}

/// <summary>Who the player is and how far he has come.</summary>
internal sealed class Player(Account account) : ISubject
{
    public const int TutorialEnd = 1210;
    public const int GvgTutorialEnd = 999;

    private static readonly string[] sVeteranNames = ["セシリア", "ベアトリス", "コーデリア", "ロザリンド"];

    public string Name { get; set; } = "";
    public string Comment { get; set; } = "よろしくお願いします。";
    public int Progress { get; set; }
    public bool HasAgreed { get; set; }
    public int Level { get; set; } = 1;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; }
    public DateTime LastVisit { get; private set; }

    public Guide Seen { get; set; }

    /// <summary>The main quests still to clear before guild battles open: those of the first episode.</summary>
    public int OpenGvgContents { get; set; }
    public int GvgTutorialProgress { get; set; }
    public bool ShowMessageMall { get; set; }
    public bool ShowMessageGvgEdit { get; set; }
    public bool EnableButtonGvgEdit { get; set; }

    /// <summary>Two windows on one server begin with names and hair of their own.</summary>
    public int EarlierVeterans =>
        account.Realm.Accounts.Count(other => other.Beginning == Beginning.Veteran && other.UserId < account.UserId);

    public PlayerLevel LevelRow => account.World.Get<PlayerLevel>(Level);
    /// <summary>
    /// The end of the table is the top, so a row added for the next level raises the maximum by
    /// itself.
    /// </summary>
    public bool IsAtTopLevel => account.World.Find<PlayerLevel>(Level + 1) == null;

    public void Begin()
    {
        if (account.Beginning == Beginning.New)
        {
            // A new player keeps progress 0 and level 1; for other beginnings this count stays 0.
            OpenGvgContents = account.World.All<MainQuest>().Count(step => step.IsOfFirstEpisode);
            return;
        }
        Progress = TutorialEnd;
        HasAgreed = true;
        GvgTutorialProgress = GvgTutorialEnd;
        EnableButtonGvgEdit = true;
        if (account.Beginning == Beginning.Ready)
        {
            Name = "ヒューゴ";
            Level = 5;
        }
        if (account.Beginning == Beginning.Veteran)
        {
            // The names repeat after four: with four earlier veterans the index is 4 % 4, the
            // first name again.
            Name = sVeteranNames[EarlierVeterans % sVeteranNames.Length];
            Level = 60;
            Seen = Guide.All;
            Comment = "今夜も幕を上げましょう。";
        }
        // Must follow the setting of Level, which decides the row. A row of 200 gives 150, short
        // of the next level.
        if (Level > 1)
            Exp = LevelRow.Exp * 3 / 4;
    }

    /// <summary>What passes the top level is dropped.</summary>
    public void AddExp(int amount)
    {
        // Refuses before anything has changed.
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        // The time up to now counts by the old maximum.
        account.Get<Ap>().Recover();
        // Summed as long, since Exp plus a large amount can pass the range of int.
        long left = (long)Exp + amount;
        while (!IsAtTopLevel && left >= LevelRow.Exp)
        {
            // Subtracted before Level rises, because LevelRow then means the next row. If levels 1
            // and 2 need 100 and 150, 80 + 200 leaves 180, then 30 at level 3.
            left -= LevelRow.Exp;
            account.Announce(Happened.PlayerLevelled, ++Level);
        }
        // Below the top, the loop ended with less than the row's Exp left, so the cast cannot
        // overflow.
        Exp = IsAtTopLevel ? 0 : (int)left;
    }

    /// <summary>Notes that the player is here: to the minute only, so that a call which just reads need not write.</summary>
    public void Visit()
    {
        var clock = account.Clock;
        // Worked out before LastVisit moves, or the announcement below would be lost. LastVisit
        // starts at the lowest date, so the very first visit counts too.
        bool isFirstOfDay = LastVisit < clock.Today;
        // The first visit of a day is stored even within a minute of the last one; otherwise the
        // next call would announce the day again.
        if (isFirstOfDay || clock.Now - LastVisit >= TimeSpan.FromMinutes(1))
            LastVisit = clock.Now;
        if (isFirstOfDay)
            account.Announce(Happened.FirstVisitOfDay);
    }

    /// <summary>
    /// Builds a new record at each call, with flags as 1 or 0. ClearGvgTutorial is derived: only a
    /// progress of exactly 999 gives 1.
    /// </summary>
    public OpenContentsInfoGenerator OpenContents() =>
        new()
        {
            EnteredSupport = Entered(Guide.Support),
            EnteredArchive = Entered(Guide.Archive),
            EnteredEnhanceDoll = Entered(Guide.EnhanceDoll),
            EnteredEnhanceFilm = Entered(Guide.EnhanceFilm),
            EnteredMall = Entered(Guide.Mall),
            EnteredMallSalon = Entered(Guide.MallSalon),
            EnteredMission = Entered(Guide.Mission),
            EnteredArenaNote = Entered(Guide.ArenaNote),
            EnteredClub = Entered(Guide.Club),
            EnteredQuestSearch = Entered(Guide.QuestSearch),
            EnteredQuest = Entered(Guide.Quest),
            EnteredQuestPino = Entered(Guide.QuestPino),
            EnteredQuestDaily = Entered(Guide.QuestDaily),
            OpenGvgContents = OpenGvgContents,
            GvgTutorialProgress = GvgTutorialProgress,
            ClearGvgTutorial = GvgTutorialProgress == GvgTutorialEnd ? 1 : 0,
            ShowMessageMall = ShowMessageMall ? 1 : 0,
            ShowMessageGvgEdit = ShowMessageGvgEdit ? 1 : 0,
            EnableButtonGvgEdit = EnableButtonGvgEdit ? 1 : 0,
        };

    private int Entered(Guide guide) => Seen.HasFlag(guide) ? 1 : 0;
}
