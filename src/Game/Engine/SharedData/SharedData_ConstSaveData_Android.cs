using System.Text;

namespace GameEngine.SharedData;

/// <summary>
/// Keeps the texts in one file, a line each. What cannot be read is never taken for missing and never lost: such
/// lines go back into the file as they are.
/// </summary>
public class SharedData_ConstSaveData_Android : SharedData_ConstSaveData_PlatformBase
{
    private const string Separator = " , ";

    private readonly SafeFile mFile = new(App.Files, $"{GetExternalStorageDirectory()}/{FileName}");
    private OrderedDictionary<string, string> mDictionary = [];
    private string[] mDamagedLines = [];

    public SharedData_ConstSaveData_Android() => LoadContents();

    public static string FileName => App.ProductName + ".bin";

    public override void Clear() { }

    public override string Get(string key, out bool isContainsKey)
    {
        isContainsKey = mDictionary.TryGetValue(key, out var value);
        if (!isContainsKey && mDamagedLines.Length > 0)
            throw new InvalidDataException($"{mFile.Path} is damaged; the missing entry {key} may have stood there.");
        return value ?? "";
    }

    public override void Set(string key, string value) => mDictionary[key] = value;

    public override void Flush() => SaveContents();

    public void InitializeDictionay() => LoadContents();

    private static string GetExternalStorageDirectory() => App.ExternalStoragePath;

    private void SaveContents()
    {
        var entries = mDictionary.Select(entry => entry.Key + Separator + entry.Value);
        var text = string.Concat(entries.Concat(mDamagedLines).Select(line => line + "\n"));
        mFile.Save(Encoding.Latin1.GetBytes(text));
    }

    private void LoadContents()
    {
        if (!mFile.Exists) mFile.Save([]); // a folder that refuses this must not pass for one without an account
        var lines = LoadLines();
        var entries = new OrderedDictionary<string, string>();
        foreach (var line in lines.Where(IsEntry))
        {
            var pieces = line.Split(Separator);
            entries[pieces[0]] = pieces.Length > 1 ? pieces[1] : "";
        }
        mDictionary = entries;
        mDamagedLines = [.. lines.Where(line => !IsEntry(line))];
    }

    /// <summary>The newest copy without a damaged line, or else the newest copy.</summary>
    private string[] LoadLines()
    {
        try
        {
            return mFile.Load(data =>
                Array.TrueForAll(Split(data), IsEntry) ? Split(data) : throw new FormatException("damaged line"))!;
        }
        catch (InvalidDataException error) when (error.InnerException is FormatException)
        {
            return mFile.Load(Split)!;
        }
    }

    // One character a byte, so that damaged bytes go back as they were.
    private static string[] Split(byte[] data) =>
        Encoding.Latin1.GetString(data).Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);

    private static bool IsEntry(string line)
    {
        var digits = line.Split(Separator)[0].TrimStart('-');
        return digits.Length > 0 && digits.All(char.IsAsciiDigit);
    }
}
