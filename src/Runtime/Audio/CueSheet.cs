namespace Vantrel.Runtime.Audio;

/// <summary>A set of cues that is loaded together: a table of cues and a bank of sounds.</summary>
public sealed class CueSheet
{
    private readonly Task<Cue[]> mCues;
    private readonly Log mLog;
    private bool mIsRemoved;

    internal CueSheet(string name, CueFiles[] sources, bool inBackground, Log log)
    {
        Name = name;
        mLog = log;
        mCues = inBackground ? Aside.Run(() => Load(sources)) : RunNow(() => Load(sources));
    }

    public string Name { get; }
    public bool IsLoading => !mIsRemoved && !mCues.IsCompleted;

    /// <summary>Whether there will be no sound: the files are missing or damaged, or the sheet was removed.</summary>
    public bool IsError => mIsRemoved || mCues.IsFaulted;

    public bool IsLoaded => !IsLoading && !IsError;

    internal IReadOnlyList<Cue> Cues => IsLoaded ? mCues.Result : [];

    public Cue? Find(int id) => IsLoaded ? Array.Find(mCues.Result, cue => cue.Id == id) ?? Missing(id) : null;

    public Cue? Find(string name) => IsLoaded ? Array.Find(mCues.Result, cue => cue.Name == name) ?? Missing(name) : null;

    internal void Remove() => mIsRemoved = true;

    private Cue? Missing(object cue)
    {
        mLog.Flaw($"There is no sound {cue} in {Name}.");
        return null;
    }

    /// <summary>Takes the first files that are whole.</summary>
    private Cue[] Load(CueFiles[] sources)
    {
        Exception? problem = null;
        foreach (var source in sources)
        {
            try
            {
                return CueReader.Read(Name, source.Cues(), source.Bank(), source.Manner);
            }
            catch (Exception error)
            {
                if (error is InvalidDataException)
                    mLog.Write($"The sounds of {Name} cannot be used: {error.Message}");
                problem ??= error;
            }
        }
        mLog.Flaw($"There are no sounds {Name}: {problem?.Message}");
        throw problem ?? new FileNotFoundException($"There is no sound {Name}.");
    }

    private static Task<Cue[]> RunNow(Func<Cue[]> load)
    {
        try
        {
            return Task.FromResult(load());
        }
        catch (Exception error)
        {
            return Task.FromException<Cue[]>(error);
        }
    }
}

/// <summary>
/// Where the two files of a sheet come from: the table of cues and the bank of sounds. Any thread may read them.
/// </summary>
public sealed record CueFiles(Func<byte[]> Cues, Func<byte[]> Bank)
{
    /// <summary>How this speaker differs from others who use the same files.</summary>
    public Manner Manner { get; init; } = Manner.Plain;
}

/// <summary>What tells speakers apart who say the same.</summary>
/// <param name="Pitch">In half tones above what is written.</param>
/// <param name="Pace">How much faster than written.</param>
public sealed record Manner(float Pitch, float Pace)
{
    public static readonly Manner Plain = new(0, 1);
}
