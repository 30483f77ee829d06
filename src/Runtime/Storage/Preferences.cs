/*
 * Holds all values in memory in one Content, loaded once by the constructor through a SafeFile.
 * Setters change only the memory and raise mIsChanged; Flush and FlushAside turn the whole Content
 * into JSON when that flag is up and save it. Background writes form a chain in mWriting, so they
 * reach the file in order, and Flush waits for the chain before it writes.
 */
using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>Small typed values by name that survive a restart once they are flushed.</summary>
public sealed class Preferences
{
    // A saved number may be infinite.
    private static readonly JsonSerializerOptions sFormat = new()
    {
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    private readonly SafeFile mFile;
    private readonly Log mLog;
    private Content mContent = new();
    /// <summary>
    /// Volatile because a failed write raises it again from a background thread.
    /// </summary>
    private volatile bool mIsChanged;
    private Task mWriting = Task.CompletedTask;

    internal Preferences(IFiles files, string path, Log log)
    {
        mFile = new SafeFile(files, path);
        mLog = log;
        try
        {
            mContent = mFile.Load(Parse) ?? new Content();
            if (mFile.HasFallenBack)
                log.Write($"{path} is damaged. The settings are as they were before they were last saved.");
        }
        catch (InvalidDataException error)
        {
            // SafeFile passes the first error along as the inner one. An I/O or access error means
            // the content may still be good; anything else, such as a JsonException from Parse,
            // means that it is damaged.
            IsReadOnly = error.InnerException is IOException or UnauthorizedAccessException;
            log.Write(
                $"{error.Message} {(IsReadOnly ? "Nothing will be written over it in this run." : "All settings begin anew.")}"
            );
            // Moved aside, so the damaged content is kept when the new settings are saved. The
            // file itself may be missing when only the previous copy was there and was bad.
            if (!IsReadOnly && files.Exists(path))
                files.Move(path, path + ".damaged");
        }
    }

    /// <summary>True when stored values exist that may be readable at another time; they are then never overwritten.</summary>
    public bool IsReadOnly { get; }

    /// <summary>
    /// Finds only a value stored as an int: after SetFloat on the same key this returns the
    /// fallback.
    /// </summary>
    public int GetInt(string key, int otherwise = 0) => mContent.Ints.GetValueOrDefault(key, otherwise);

    public float GetFloat(string key, float otherwise = 0) => mContent.Floats.GetValueOrDefault(key, otherwise);

    public string? GetString(string key, string? otherwise = "") =>
        mContent.Texts.TryGetValue(key, out var text) ? text : otherwise;

    public void SetInt(string key, int value) => Set(key, () => mContent.Ints[key] = value);

    public void SetFloat(string key, float value) => Set(key, () => mContent.Floats[key] = value);

    public void SetString(string key, string value) => Set(key, () => mContent.Texts[key] = value);

    /// <summary>
    /// Storing nothing leaves just the removal that Set does first.
    /// </summary>
    public void DeleteKey(string key) => Set(key, () => { });

    public void DeleteAll()
    {
        mContent = new Content();
        mIsChanged = true;
    }

    /// <summary>Has every change on the disk before it returns.</summary>
    public void Flush()
    {
        // Waiting comes first: two saves must not overlap, and a background write that failed has
        // raised mIsChanged again by then, so its changes are taken here.
        mWriting.Wait();
        if (TakeChanges() is { } data)
            Write(data);
    }

    /// <summary>Writes every change while the game goes on, as a disk may take longer than several frames.</summary>
    public void FlushAside()
    {
        if (TakeChanges() is { } data)
            mWriting = mWriting.ContinueWith(_ => Write(data), TaskScheduler.Default);
    }

    /// <summary>
    /// A file holding only null, or a null text, counts as damaged, which makes SafeFile try the
    /// previous copy. The texts are checked by hand because the nullable option does not reach the
    /// values in a dictionary.
    /// </summary>
    private static Content Parse(byte[] data) =>
        JsonSerializer.Deserialize<Content>(data, sFormat) is { } content && content.Texts.Values.All(text => text != null)
            ? content
            : throw new JsonException("A value is missing.");

    /// <summary>
    /// The bytes are made on the calling thread, so later setters cannot disturb a write in
    /// progress. Null means there is nothing to write, or that writing is forbidden; in a read-only
    /// run changes live in memory only.
    /// </summary>
    private byte[]? TakeChanges()
    {
        if (!mIsChanged || IsReadOnly)
            return null;
        mIsChanged = false; // before the write, which may fail on its thread and say so
        return JsonSerializer.SerializeToUtf8Bytes(mContent, sFormat);
    }

    private void Write(byte[] data)
    {
        try
        {
            mFile.Save(data);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The changes stay pending, and the next flush tries again with the values of that
            // time.
            mIsChanged = true;
            mLog.Write($"The settings could not be saved: {error.Message}");
        }
    }

    /// <summary>
    /// Removes the key from all three tables first, so that a name has one value of one type.
    /// </summary>
    private void Set(string key, Action store)
    {
        mContent.Ints.Remove(key);
        mContent.Floats.Remove(key);
        mContent.Texts.Remove(key);
        store();
        mIsChanged = true;
    }

    private sealed class Content
    {
        public Dictionary<string, int> Ints { get; set; } = [];
        public Dictionary<string, float> Floats { get; set; } = [];
        public Dictionary<string, string> Texts { get; set; } = [];
    }
}
