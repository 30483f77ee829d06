namespace Vantrel.Runtime;

/// <summary>
/// A file that is always whole: a crash during a save leaves the new content or the one before, never a part.
/// </summary>
public sealed class SafeFile(IFiles files, string path)
{
    private string Previous => path + ".previous";
    private string Damaged => path + ".damaged";
    private string Coming => path + ".new";

    /// <summary>True when there is something to load, be it damaged.</summary>
    public bool Exists => files.Exists(path) || files.Exists(Previous);

    /// <summary>True when the newest content was damaged, and the one before was loaded.</summary>
    public bool HasFallenBack { get; private set; }

    /// <summary>True when a second copy lies beside the newest and loading did not have to fall back on it.</summary>
    public bool HasSpare => files.Exists(path) && files.Exists(Previous) && !HasFallenBack;

    /// <summary>For what must outlive the damage of one copy as it is now, and not as it was before.</summary>
    public void SaveWithSpare(ReadOnlySpan<byte> data)
    {
        Save(data);
        Save(data);
    }

    public void Save(ReadOnlySpan<byte> data)
    {
        files.Write(Coming, data);
        if (files.Exists(path))
            files.Move(path, HasFallenBack ? Damaged : Previous);
        HasFallenBack = false;
        files.Move(Coming, path);
    }

    /// <summary>
    /// The newest content that the parser accepts; default when nothing was ever saved. When content exists and none of
    /// it is good, or the newest cannot be read at all, that error is thrown.
    /// </summary>
    public T? Load<T>(Func<byte[], T> parse)
    {
        Exception? first = null;
        foreach (var candidate in new[] { path, Previous })
        {
            if (!files.Exists(candidate))
                continue;
            try
            {
                var content = parse(files.Read(candidate));
                HasFallenBack = first != null; // the good copy must not give way to it
                return content;
            }
            catch (Exception error)
            {
                first ??= error;
                if (error is IOException or UnauthorizedAccessException)
                    break; // it may be readable tomorrow
            }
        }
        return first == null ? default : throw new InvalidDataException($"{path} cannot be read: {first.Message}", first);
    }
}
