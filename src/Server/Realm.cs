using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Server;

/// <summary>All accounts and what they share, behind the server's one lock. <see cref="Enter{T}"/> is the only door.</summary>
internal sealed class Realm : IDisposable
{
    public const string FileName = "store.db";

    private static readonly TimeSpan sNotedEvery = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan sCopiedEvery = TimeSpan.FromMinutes(1);

    private readonly Lock mLock = new();
    private readonly Lock mCopyLock = new();
    private readonly Timer? mCopyTimer;
    private readonly StoreFile mFile;
    private readonly Store mStore;
    private readonly ServerOptions mOptions;
    private readonly Dictionary<Type, object> mInMemory = [];
    private readonly List<Action> mAfterwards = [];
    private DateTime mNoted;
    private bool mIsClosed;

    public Realm(World world, ServerOptions options)
    {
        World = world;
        mOptions = options;
        Random = new Random(options.Seed);
        Beginning = Enum.Parse<Beginning>(options.Beginning, ignoreCase: true);
        mFile = new StoreFile(Path.Combine(options.StateFolder, FileName), options.Log);
        Database = mFile.Open();
        mStore = new Store(Database, options.Log);
        Condition = options.Condition;
        Practice = options.Practice;
        VerifyLink = options.VerifyLink;
        Sockets = new SocketHub(this, options.Log);
        if (options.CopiesStore)
            mCopyTimer = new Timer(_ => CopyStore(), null, TimeSpan.Zero, sCopiedEvery);
    }

    public World World { get; }
    public Random Random { get; }
    public Database Database { get; }
    public SocketHub Sockets { get; }

    /// <summary>Holds from the next request on.</summary>
    public ServerCondition Condition { get; set; }

    /// <summary>What a player who comes for the first time starts with.</summary>
    public Beginning Beginning { get; }

    public int OpenQuest => mOptions.OpenQuest;
    public bool HasDevTools => mOptions.HasDevTools;

    /// <summary>The kind of guild battle that the practice room offers.</summary>
    public string Practice { get; set; }

    /// <summary>Tells who a code of the platform's sign-in belongs to; none for a bad code.</summary>
    public Func<string, string?> VerifyLink { get; set; }
    public List<IListener> Listeners { get; } = [.. Found.All<IListener>()];

    /// <summary>Stands still during a call.</summary>
    public ServerClock Clock { get; private set; }

    /// <summary>Players and residents, the oldest first.</summary>
    public List<Account> Accounts => Store.Ids<Identity>().ConvertAll(id => new Account(this, int.Parse(id)));

    private Store Store
    {
        get
        {
            CheckEntered();
            return mStore;
        }
    }

    /// <summary>
    /// Does some work alone, after all that has fallen due. What it changed is on the disk when this returns; if it throws,
    /// nothing has changed. The work must not wait for the network, nor keep any stored object beyond its end.
    /// </summary>
    public T Enter<T>(Func<T> work)
    {
        if (mLock.IsHeldByCurrentThread)
            return work();
        lock (mLock)
        {
            ObjectDisposedException.ThrowIf(mIsClosed, this);
            try
            {
                ReadClock();
                CatchUp();
                return Transact(work);
            }
            finally
            {
                DoWhatComesAfterwards();
            }
        }
    }

    public void Enter(Action work) => Enter(Returning(work));

    /// <summary>
    /// Does something once the present work is on the disk, in a transaction of its own; not at all if the work throws.
    /// </summary>
    public void Afterwards(Action work)
    {
        CheckEntered();
        mAfterwards.Add(work);
    }

    /// <summary>The one object of a class that is never stored, and so is not put back when some work throws.</summary>
    public T InMemory<T>()
        where T : class
    {
        CheckEntered();
        if (!mInMemory.TryGetValue(typeof(T), out object? thing))
        {
            thing = Blank<T>(this);
            mInMemory[typeof(T)] = thing;
        }
        return (T)thing;
    }

    public Account? FindAccount(int userId) => Find<Identity>(userId) == null ? null : new Account(this, userId);

    /// <summary>By a user id from a request: an unknown one is refused.</summary>
    public Account AccountOf(int userId) => FindAccount(userId) ?? throw new Refused("そのプレイヤーは見つかりませんでした。");

    public Account AddAccount(Beginning beginning)
    {
        var account = new Account(this, NextNumber<Account>());
        Add(account.UserId, Identity.Make(this, beginning));
        account.Announce(Happened.AccountMade);
        return account;
    }

    public T Get<T>()
        where T : class, IShared => GetOrBegin<T>("", this, thing => thing.Begin());

    /// <summary>One of the shared things of which there are many, such as a club.</summary>
    public T? Find<T>(object id)
        where T : class, IKept => Store.Find<T>($"{id}");

    /// <summary>One that must be there.</summary>
    public T Get<T>(object id)
        where T : class, IKept => Store.Get<T>($"{id}");

    public List<T> All<T>()
        where T : class, IKept => Store.Ids<T>().ConvertAll(Store.Get<T>);

    public T Add<T>(object id, T thing)
        where T : class, IKept => Store.Add($"{id}", thing);

    public void Remove<T>(object id)
        where T : class, IKept => Store.Remove<T>($"{id}");

    /// <summary>Counts from 1 for each type, across all accounts, and never gives a number twice.</summary>
    public int NextNumber<T>() => Get<Numbers>().Next(StoredName.Of(typeof(T)));

    /// <summary>
    /// Has something done before the first call that comes after a delay, also if the server is stopped in between.
    /// </summary>
    public void Later(TimeSpan delay, IDue due) => Get<Agenda>().Add(Clock.Now + delay, due);

    /// <summary>For <see cref="Account.Get{T}"/>.</summary>
    public T GetOrBegin<T>(string id, object owner, Action<T> begin)
        where T : class, IKept
    {
        if (Store.Find(id, () => Blank<T>(owner)) is { } known)
            return known;
        var thing = Store.Add(id, Blank<T>(owner));
        begin(thing);
        return thing;
    }

    /// <summary>Brings the store's file and its second copy up to date, while calls go on.</summary>
    public void CopyStore()
    {
        using var _ = mCopyLock.EnterScope();
        List<(string, string, string)> rows;
        lock (mLock)
        {
            if (mIsClosed || !mFile.NeedsCopy(Database))
                return;
            rows = mStore.Saved();
        }
        mFile.Copy(Database, rows);
    }

    public void Dispose()
    {
        mCopyTimer?.Dispose();
        using var _ = mCopyLock.EnterScope();
        lock (mLock)
        {
            if (!mIsClosed && mInMemory.Values.OfType<IEnding>().ToList() is [_, ..] endings)
            {
                Clock = ServerClock.Read(mOptions.Time);
                mAfterwards.AddRange(endings.Select(ending => (Action)ending.End));
                DoWhatComesAfterwards();
            }
            if (!mIsClosed && mOptions.CopiesStore)
                mFile.Copy(Database, mStore.Saved());
            mIsClosed = true;
            Database.Dispose();
        }
    }

    private static T Blank<T>(object owner) =>
        (T?)typeof(T).GetConstructor([owner.GetType()])?.Invoke([owner]) ?? Activator.CreateInstance<T>();

    private void CheckEntered()
    {
        if (!mLock.IsHeldByCurrentThread)
            throw new InvalidOperationException("Enter the realm first.");
    }

    private T Transact<T>(Func<T> work)
    {
        int promised = mAfterwards.Count;
        try
        {
            var result = work();
            mStore.Commit();
            return result;
        }
        catch
        {
            mStore.Undo();
            mAfterwards.RemoveRange(promised, mAfterwards.Count - promised);
            throw;
        }
    }

    // The work that asked for these has succeeded, so none of them may fail it. Each may ask for more.
    private void DoWhatComesAfterwards()
    {
        for (int i = 0; i < mAfterwards.Count; i++)
        {
            try
            {
                Transact(Returning(mAfterwards[i]));
            }
            catch (Exception error)
            {
                mOptions.Log($"Server: {error.GetType().Name}: {error.Message}");
            }
        }
        mAfterwards.Clear();
    }

    private void ReadClock()
    {
        var before = Clock.Now;
        Clock = ServerClock.Read(mOptions.Time);
        // Corrected by some seconds, it stands still until they have passed.
        if (Clock.Now < before && before - Clock.Now < sNotedEvery)
            Clock = new(before);
        if (Clock.Now >= before && Clock.Now - mNoted < sNotedEvery && Clock.Today == before.Date)
            return;
        try
        {
            Transact(Returning(() => Follow(Get<Chronicle>().Note(before, Clock.Now))));
            mNoted = Clock.Now;
        }
        catch
        {
            Clock = new(before);
            throw;
        }
    }

    private void Follow(Leap? leap)
    {
        if (leap == null)
            return;
        mStore.Redate<Chronicle>(leap.Move);
        foreach (var feature in Found.All<IAfterLeap>())
            feature.Mend(this);
    }

    // Each in a transaction of its own: one that cannot be done is dropped, or it would fail every call from then on.
    private void CatchUp()
    {
        for (int left = Transact(() => Get<Agenda>().CountDue(Clock.Now)); left > 0; left--)
        {
            try
            {
                Transact(Returning(() => Get<Agenda>().TakeFirst().Read().Do(this)));
            }
            catch (Exception error) when (error is not StoreFailure)
            {
                var dropped = Transact(() => Get<Agenda>().TakeFirst());
                if (error is not Refused)
                    mOptions.Log($"Server: {dropped.Kind}: {error.GetType().Name}: {error.Message}");
            }
        }
    }

    private static Func<bool> Returning(Action work) =>
        () =>
        {
            work();
            return true;
        };

    private sealed class Numbers : IShared
    {
        public Dictionary<string, int> Last { get; } = [];

        public int Next(string kind)
        {
            int next = checked(Last.GetValueOrDefault(kind) + 1);
            Last[kind] = next;
            return next;
        }
    }
}

/// <summary>A thing in memory that has something to write down when the server ends.</summary>
internal interface IEnding
{
    void End();
}
