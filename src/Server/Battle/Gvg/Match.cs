using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>A battle and the logs of its two clubs, as they are written to the disk.</summary>
internal sealed record SavedBattle(GuildBattle Battle, ChatLog[] Logs) : IKept;

/// <summary>A battle that the server has in memory, with those who watch it.</summary>
internal sealed class Match
{
    private static readonly TimeSpan sSaveInterval = TimeSpan.FromSeconds(10);

    private readonly Realm mRealm;
    private readonly SavedBattle mKept;
    private readonly Dictionary<Member, Watcher> mWatchers = [];
    private DateTime mSaved;

    public Match(Realm realm, SavedBattle kept)
    {
        mRealm = realm;
        mKept = kept;
        mSaved = realm.Clock.Now;
        Referee = new Referee(realm.World, kept.Battle);
    }

    public Referee Referee { get; }
    public GuildBattle Battle => mKept.Battle;
    public double Time => Referee.TimeAt(mRealm.Clock.Now);
    public bool IsWatched => mWatchers.Values.Any(watcher => watcher.Peer != null);

    public ChatLog LogOf(Member member) => mKept.Logs[member.Team];

    public Watcher WatcherOf(Member member)
    {
        if (!mWatchers.TryGetValue(member, out var watcher))
        {
            watcher = new Watcher(this, member);
            mWatchers[member] = watcher;
        }
        return watcher;
    }

    /// <summary>Starts the countdown, unless it has been started.</summary>
    public void Start()
    {
        if (Battle.Zero != null)
            return;
        Referee.Start(mRealm.Clock.Now);
        mRealm.Later(TimeSpan.FromSeconds(Referee.Kind.Length - Time), new FinalWhistle(Battle.Id));
        Save();
    }

    /// <summary>Plays the time that has passed.</summary>
    public void CatchUp()
    {
        bool wasOver = Battle.IsOver;
        Referee.CatchUp(mRealm.Clock.Now);
        SpreadNews();
        if (!wasOver && (Battle.IsOver || (mRealm.Clock.Now - mSaved).Duration() >= sSaveInterval))
            Save();
        // Asked every time: the call in which the battle ended may have been refused and put back.
        if (Battle.IsOver && !Referee.Kind.IsPractice && mRealm.Find<BattleRecord>(Battle.Id) == null)
            mRealm.Add(Battle.Id, BattleRecord.Of(Battle));
    }

    /// <param name="actor">Whose request made the news. He has had his answer.</param>
    public void SpreadNews(Member? actor = null)
    {
        foreach (var news in Referee.TakeNews())
        {
            foreach (var log in mKept.Logs)
                Write(news, log);
            foreach (var watcher in mWatchers.Values)
                watcher.Show(news, isOwn: watcher.Member == actor);
        }
        foreach (var watcher in mWatchers.Values)
            watcher.KeepUpToDate();
    }

    public void Save()
    {
        mSaved = mRealm.Clock.Now;
        mRealm.Remove<SavedBattle>(Battle.Id);
        mRealm.Add(Battle.Id, mKept);
    }

    private void Write(News news, ChatLog log)
    {
        if (news is Announced announced)
            log.Tell(mRealm, announced.Text, announced.Category);
        if (news is Reported reported)
            log.Tell(mRealm, ChatContent.Action(reported.Text, reported.Action, reported.About.AccountId));
    }

    /// <summary>A battle ends and leaves its record whether anybody looks or not.</summary>
    private sealed record FinalWhistle(int BattleId) : IDue
    {
        public void Do(Realm realm) => realm.InMemory<Matches>().Find(BattleId);
    }
}
