using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace GameEngine.SharedData;

/// <summary>
/// Keeps the texts in one file, a line each, and in a spare copy. The first line is a check of the others, so that damage is
/// never taken for a missing entry: the spare serves then, and without a whole copy nothing is read or written.
/// </summary>
public class SharedData_ConstSaveData_Android : SharedData_ConstSaveData_PlatformBase
{
    private const string Separator = " , ";
    private const string CheckKey = "0";

    private readonly SafeFile mFile = new(App.Files, $"{GetExternalStorageDirectory()}/{FileName}");
    private OrderedDictionary<string, string> mDictionary = [];

    public SharedData_ConstSaveData_Android() => LoadContents();

    public static string FileName => App.ProductName + ".bin";

    public override void Clear() { }

    public override string Get(string key, out bool isContainsKey)
    {
        isContainsKey = mDictionary.TryGetValue(key, out var value);
        return value ?? "";
    }

    public override void Set(string key, string value) => mDictionary[key] = value;

    public override void Flush() => SaveContents();

    /// <summary>Reads the file again, for whoever has changed it.</summary>
    public void InitializeDictionay() => LoadContents();

    private static string GetExternalStorageDirectory() => App.ExternalStoragePath;

    private void SaveContents()
    {
        string lines = string.Concat(mDictionary.Select(entry => Line(entry.Key, entry.Value)));
        mFile.SaveWithSpare(Encoding.UTF8.GetBytes(CheckLine(lines) + lines));
    }

    private void LoadContents()
    {
        if (!mFile.Exists)
            mFile.Save([]); // a folder that refuses this must not pass for one without an account
        try
        {
            mDictionary = mFile.Load(data => ReadChecked(Encoding.UTF8.GetString(data))) ?? [];
        }
        catch (InvalidDataException error) when (error.InnerException is FormatException)
        {
            bool isFirstSave = !mFile.HasSpare;
            mDictionary =
                mFile.Load(data => data.Length == 0 && isFirstSave ? [] : ReadUnchecked(Encoding.UTF8.GetString(data))) ?? [];
        }
    }

    private static OrderedDictionary<string, string> ReadChecked(string text)
    {
        string lines = text[(text.IndexOf('\n') + 1)..];
        return text == CheckLine(lines) + lines ? Entries(lines) : throw Damaged();
    }

    /// <summary>A file that an earlier version has written, or a person.</summary>
    private static OrderedDictionary<string, string> ReadUnchecked(string text)
    {
        if (!text.EndsWith('\n'))
            throw Damaged();
        var entries = Entries(text);
        return entries.ContainsKey(CheckKey) ? throw Damaged() : entries;
    }

    private static OrderedDictionary<string, string> Entries(string lines)
    {
        var entries = new OrderedDictionary<string, string>();
        foreach (string line in lines.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] pieces = line.Split(Separator);
            string value = pieces.ElementAtOrDefault(1) ?? "";
            if (!int.TryParse(pieces[0], out _) || !Base64.IsValid(value))
                throw Damaged();
            entries[pieces[0]] = value;
        }
        return entries;
    }

    private static string CheckLine(string lines) =>
        Line(CheckKey, Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(lines))));

    private static string Line(string key, string value) => $"{key}{Separator}{value}\n";

    private static FormatException Damaged() => new("It is damaged.");
}
