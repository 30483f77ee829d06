namespace Vantrel.Runtime.Clips;

/// <summary>Finds the symbols of the clip libraries and makes clips of them.</summary>
public sealed class ClipLibrary
{
    private const string Ending = ".swf";

    private readonly Dictionary<string, LibraryFile?> mFiles = [];
    private readonly HashSet<string> mReported = [];
    private readonly SymbolBuilder mBuilder;

    // Pictures of dolls and things share most of their parts. Those of windows lie in another atlas.
    private readonly SymbolBuilder mPictureBuilder;
    private readonly Func<string, string?> mRead;
    private readonly Log mLog;
    private readonly ContentMemo? mMemo;

    /// <param name="read">The text of a library by its name without an ending; none where there is no such library.</param>
    public ClipLibrary(Func<string, string?> read, Log log, ContentMemo? memo = null)
    {
        mRead = read;
        mLog = log;
        mMemo = memo;
        mBuilder = new SymbolBuilder(this);
        mPictureBuilder = new SymbolBuilder(this);
    }

    /// <summary>The clips that are being updated; kept here so that no frame allocates memory for it.</summary>
    internal List<DisplayObject> Walk { get; } = [];

    /// <summary>The artwork and letters that are drawn already.</summary>
    internal Atlas Atlas { get; private set; } = new();

    /// <summary>Makes the clip of a linkage path, such as "CommonPopup.swf:mcMain".</summary>
    public MovieClip Create(string linkage) => new(linkage);

    /// <summary>Loads a library, such as "CommonPopup.swf", and reports back in a later frame, also when there is none.</summary>
    public void PreloadAsync(string file, Action done) =>
        GameRuntime.Current.Post(() =>
        {
            try
            {
                Try(file, () => Load(NameOf(file)));
            }
            finally
            {
                done(); // whoever counts the loads must not wait for ever
            }
        });

    /// <summary>
    /// Forgets all libraries but those to keep. Clips that exist go on as they are; a forgotten library is loaded again
    /// when somebody needs it.
    /// </summary>
    public void Unload(IReadOnlyCollection<string> keep)
    {
        foreach (var name in mFiles.Keys.ToArray())
            if (name != LibraryFile.BaseName && !keep.Contains(name + Ending))
                mFiles.Remove(name);
        mBuilder.Forget(name => !keep.Contains(name + Ending));
        mPictureBuilder.Forget(_ => true);
        Atlas.Tidy(Stage.ShownTextures);
    }

    /// <summary>Forgets also the shared library and what was reported, as after a change of the files.</summary>
    public void Forget()
    {
        mFiles.Clear();
        mReported.Clear();
        mBuilder.Forget(_ => true);
        mPictureBuilder.Forget(_ => true);
    }

    /// <summary>Whether a library is loaded, such as "CommonPopup.swf".</summary>
    public bool IsLoaded(string file) => mFiles.GetValueOrDefault(NameOf(file)) != null;

    /// <summary>The symbol of a linkage path. A missing or faulty one is reported once and replaced by an empty one.</summary>
    public Symbol Find(string linkage) => Find(linkage, mBuilder, [], null);

    /// <summary>Builds the symbol of a linkage path, or fails with what is wrong.</summary>
    public Symbol Build(string linkage) => Build(linkage, mBuilder, [], null);

    /// <summary>The symbol in a size of its own, to be painted into a texture.</summary>
    internal Symbol FindForPicture(string linkage, Dictionary<string, string> arguments, Vector2 size) =>
        Find(linkage, mPictureBuilder, arguments, (size.X, size.Y));

    private Symbol Find(string linkage, SymbolBuilder builder, Dictionary<string, string> arguments, (float, float)? size)
    {
        Symbol? found = null;
        Try(linkage, () => found = Build(linkage, builder, arguments, size));
        return found ?? new Symbol { Path = linkage };
    }

    private Symbol Build(string linkage, SymbolBuilder builder, Dictionary<string, string> arguments, (float, float)? size)
    {
        int colon = linkage.IndexOf(':');
        if (colon < 0)
            throw new KeyNotFoundException("a linkage path names a file and a symbol, as in CommonPopup.swf:mcMain");
        var file = Load(NameOf(linkage[..colon])) ?? throw new KeyNotFoundException("there is no such clip library");
        var (home, line) =
            file.FindSymbol(linkage[(colon + 1)..]) ?? throw new KeyNotFoundException("the library has no such symbol");
        return builder.Build(home, line, size, arguments);
    }

    /// <summary>Draws with an atlas of another scale than the window's.</summary>
    internal void DrawWith(Atlas other, Action draw)
    {
        var own = Atlas;
        Atlas = other;
        try
        {
            draw();
        }
        finally
        {
            Atlas = own;
        }
    }

    /// <summary>The library of a name without an ending; none where there is no such file.</summary>
    internal LibraryFile? Load(string name)
    {
        if (mFiles.TryGetValue(name, out var known))
            return known;
        if (mRead(name) is not { } text)
        {
            mFiles[name] = null;
            return null;
        }
        var file = new LibraryFile(name, Load);
        mFiles[name] = file; // known before it is read, as libraries may use each other
        try
        {
            file.Read(text, mMemo);
        }
        catch (ClipFormatException)
        {
            mFiles.Remove(name);
            throw;
        }
        return file;
    }

    private static string NameOf(string file) => file.EndsWith(Ending) ? file[..^Ending.Length] : file;

    private void Try(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (error is KeyNotFoundException or ClipFormatException)
        {
            if (mReported.Add(what))
                mLog.Write($"The clip {what} stays empty: {error.Message}");
        }
    }
}
