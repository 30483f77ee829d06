using System.Globalization;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>What an argument of a command stands for, where that is a thing which must exist.</summary>
public enum AdvThing
{
    Background,
    Slot,
    Label,
    Clip,
    Picture,
    Movie,
    Object,
    Scene,
    PreloadedScene,
    Music,
    Sound,
    Doll,
    VoiceSheet,
    Voice,
}

/// <summary>
/// The words behind a command, taken one after the other; what does not fit is a <see cref="FormatException"/>. In a message they
/// are numbers and paths. The compiler also knows names, and whether the things exist.
/// </summary>
public class AdvArguments(IEnumerable<string> words)
{
    private const float LongestTime = 600;

    /// <summary>The smallest value with half precision that is not below the shortest interval.</summary>
    private const float ShortestStoredInterval = 0.10003662f;

    private readonly List<string> mWords = [.. words];

    public bool HasMore => mWords.Count > 0;

    /// <summary>The words that were taken, as a message must spell them.</summary>
    public List<string> Taken { get; } = [];

    public string Word()
    {
        if (!HasMore)
            throw new FormatException("An argument is missing.");
        Taken.Add(mWords[0]);
        mWords.RemoveAt(0);
        return Taken[^1];
    }

    public string Name(AdvThing thing)
    {
        string name = Resolve(thing, Word());
        Taken[^1] = name;
        return name;
    }

    public int Id(AdvThing thing) => Integer(Name(thing));

    public int Int(int least = 0, int most = short.MaxValue)
    {
        int value = Integer(Word());
        return value >= least && value <= most
            ? value
            : throw new FormatException($"{Taken[^1]} is not between {least} and {most}.");
    }

    /// <summary>Any whole number but 0 means yes.</summary>
    public int Truth() => Integer(Word()) == 0 ? 0 : 1;

    public float Number() => Decimal(Word());

    public float Seconds(float? otherwise = null) =>
        (HasMore || otherwise == null ? Number() : otherwise.Value) switch
        {
            < 0 => throw new FormatException("A time cannot be negative."),
            > LongestTime => throw new FormatException($"A time cannot be longer than {LongestTime} seconds."),
            var seconds => seconds,
        };

    /// <summary>How long three flashes take.</summary>
    public float FlashTime() =>
        Seconds() switch
        {
            < 1 => throw new FormatException(
                "Three flashes in less than a second can cause epileptic fits. For one light, write fade_in."
            ),
            var seconds => seconds,
        };

    /// <summary>Records round it, which must not cost a message its shortest interval.</summary>
    public virtual float Interval()
    {
        float seconds = Seconds();
        return seconds >= AdvRepeatSEController.ShortestInterval ? Math.Max(seconds, ShortestStoredInterval) : seconds;
    }

    /// <summary>Two numbers, as two words or with a comma between them.</summary>
    public Vector2 Point() =>
        Word().Split(',') switch
        {
            [var x, var y] => new(Decimal(x), Decimal(y)),
            _ => new(Decimal(Taken[^1]), Number()),
        };

    public Colour Colour() =>
        Word() switch
        {
            "black" => Runtime.Colour.Black,
            "white" => Runtime.Colour.White,
            var word => Runtime.Colour.Parse(word),
        };

    /// <summary>A colour for a record; black where neither it nor the command names another.</summary>
    public int PackedColour(Colour? otherwise = null) =>
        (int)AdvCommand.ColorToUInt32(HasMore ? Colour() : otherwise ?? Runtime.Colour.Black);

    public int Switch() =>
        Word() switch
        {
            "on" => 1,
            "off" => 0,
            var word => throw new FormatException($"'{word}' is neither on nor off."),
        };

    /// <summary>Keys as time:value or time:value:in:out, with commas between them.</summary>
    public AnimationCurveBinaryDataGenerator Curve() =>
        AnimationCurveConverter.AnimationCurveToBinary(new Curve(Word().Split(',').Select(KeyOf)));

    private static CurveKey KeyOf(string key) =>
        Array.ConvertAll(key.Split(':'), Decimal) switch
        {
            [var time, var value] => new CurveKey(time, value),
            [var time, var value, var arriving, var leaving] => new CurveKey(time, value, arriving, leaving),
            _ => throw new FormatException($"'{key}' is no key of a curve; write time:value."),
        };

    /// <summary>Takes a word from wherever it stands; 1 if it was there.</summary>
    public int Flag(string word) => mWords.Remove(word) ? 1 : 0;

    /// <summary>Takes name=value from wherever it stands.</summary>
    public AdvArguments Option(string name, string otherwise)
    {
        string? option = mWords.Find(word => word.StartsWith(name + "=", StringComparison.Ordinal));
        if (option != null)
            mWords.Remove(option);
        return new AdvArguments([option?[(name.Length + 1)..] ?? otherwise]);
    }

    public void End()
    {
        if (HasMore)
            throw new FormatException($"'{mWords[0]}' means nothing here.");
    }

    protected virtual string Resolve(AdvThing thing, string word) => word;

    private static int Integer(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new FormatException($"'{word}' is no whole number.");

    private static float Decimal(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value
            : throw new FormatException($"'{word}' is no number.");
}
