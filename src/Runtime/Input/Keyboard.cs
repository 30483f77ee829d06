using System.Globalization;
using System.Text;

namespace Vantrel.Runtime;

/// <summary>What a field expects. A keyboard of keys is the same for all of them.</summary>
public enum KeyboardType
{
    Default,
    NamePhonePad,
}

/// <summary>A line of text that the player edits. While it is open, what is typed goes here and not to the game.</summary>
public sealed class Keyboard
{
    // Whatever lies in the clipboard, a field can still draw it.
    private const int Capacity = 4096;

    private readonly int mLimit;
    private string mText = "";

    internal Keyboard(string text, KeyboardType type, int limit)
    {
        Type = type;
        mLimit = Math.Clamp(limit, 0, Capacity);
        Text = text;
        IsAllSelected = mText != "";
    }

    public KeyboardType Type { get; }

    /// <summary>False once Enter, Escape or the game has closed it.</summary>
    public bool IsVisible { get; private set; } = true;
    public bool WasCanceled { get; private set; }

    /// <summary>What is typed next replaces the whole text.</summary>
    public bool IsAllSelected { get; private set; }

    public string Text
    {
        get => mText;
        set
        {
            mText = Cut(value, mLimit);
            Caret = mText.Length;
        }
    }

    /// <summary>The index before which the next character goes. It never stands inside a character.</summary>
    public int Caret
    {
        get;
        set
        {
            field = Cut(mText, Math.Max(value, 0)).Length;
            IsAllSelected = false;
        }
    }

    /// <summary>What an input method composes at the caret. It is shown there, but is no part of the text yet.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>What is converted now of the composition, or where its own caret stands.</summary>
    public (int From, int To) Converted { get; private set; }

    /// <summary>The game has kept what was composed, of which the input method does not know yet.</summary>
    internal bool WasSettled { get; set; }

    /// <summary>
    /// What the caret covers of the screen, in pixels from the top left. An input method shows its choices there.
    /// </summary>
    public Area CaretArea { get; set; }

    /// <summary>
    /// The index so many lines below the caret, for a field that has lines. Otherwise up and down lead to the ends.
    /// </summary>
    public Func<int, int>? IndexLinesAway { get; set; }

    /// <summary>Whether a character can be drawn. One that cannot is not taken, or it would be an empty box.</summary>
    public Predicate<Rune>? CanShow { get; set; }

    private int Before => Cut(mText, Math.Max(Caret - 1, 0)).Length;
    private int After => Caret + StringInfo.GetNextTextElementLength(mText.AsSpan(Caret));

    /// <summary>As many whole characters of a text as fit into a number of UTF-16 units.</summary>
    public static string Cut(string text, int limit)
    {
        if (text.Length <= limit)
            return text;
        int end = 0;
        int next = StringInfo.GetNextTextElementLength(text);
        while (next <= limit)
        {
            end = next;
            next += StringInfo.GetNextTextElementLength(text.AsSpan(end));
        }
        return text[..end];
    }

    public void Close() => IsVisible = false;

    /// <summary>Keeps what is being composed, just as it is shown.</summary>
    public void Settle()
    {
        string composed = Composition;
        WasSettled |= composed != "";
        Compose("");
        Insert(composed);
    }

    /// <param name="from">The character at which the conversion begins or the caret stands; null for the end.</param>
    /// <param name="count">How many characters are converted now.</param>
    internal void Compose(string text, int? from = null, int count = 0)
    {
        if (text != "" && IsAllSelected)
            Text = "";
        Composition = OneLine(text);
        int first = from ?? text.Length;
        Converted = (IndexOf(first), IndexOf(first + count));

        int IndexOf(int character) => Composition.EnumerateRunes().Take(character).Sum(rune => rune.Utf16SequenceLength);
    }

    internal static bool Repeats(Key key) => key is Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Up or Key.Down;

    internal void Insert(string typed)
    {
        if (OneLine(typed) is not { Length: > 0 } line)
            return;
        var (from, to) = IsAllSelected ? (0, mText.Length) : (Caret, Caret);
        Replace(from, to, Cut(line, mLimit - mText.Length + to - from));
    }

    /// <summary>False for a key that means nothing here.</summary>
    internal bool Strike(Key key)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete when IsAllSelected:
                Text = "";
                break;
            case Key.Backspace:
                Replace(Before, Caret, "");
                break;
            case Key.Delete:
                Replace(Caret, After, "");
                break;
            case Key.Left:
                Caret = IsAllSelected ? 0 : Before;
                break;
            case Key.Right:
                Caret = After;
                break;
            case Key.Up:
                Caret = IndexLinesAway?.Invoke(-1) ?? 0;
                break;
            case Key.Down:
                Caret = IndexLinesAway?.Invoke(1) ?? mText.Length;
                break;
            case Key.Home:
                Caret = 0;
                break;
            case Key.End:
                Caret = mText.Length;
                break;
            case Key.Paste:
                Insert(App.Clipboard.Text);
                break;
            case Key.Enter or Key.Escape:
                IsVisible = false;
                WasCanceled = key == Key.Escape;
                break;
            default:
                return false;
        }
        return true;
    }

    private string OneLine(string text)
    {
        var line = new StringBuilder();
        foreach (var rune in text.ReplaceLineEndings(" ").Replace('\t', ' ').EnumerateRunes())
            if (!Rune.IsControl(rune) && CanShow?.Invoke(rune) != false && line.Length <= Capacity)
                line.Append(rune);
        return line.ToString();
    }

    private void Replace(int from, int to, string text)
    {
        mText = mText[..from] + text + mText[to..];
        Caret = from + text.Length;
    }
}
