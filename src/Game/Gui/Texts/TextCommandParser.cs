/*
 * Turns marked-up story text into a list of elements, each with its own colour, font, ruby and
 * waiting actions. Parse calls Read again and again on what is left of the text; Read takes one
 * command, group, dash or character and returns how many UTF-16 units it used. Commands go through
 * mCommandDispatchList to handlers that change the ParserState, whose stacks give the colour and
 * font of the elements added after them. The state belongs to one call of Parse, so nothing
 * carries over between texts.
 */
using System.Globalization;
using System.Text;
using GameEngine.SharedData;
using Vantrel.Localize;

namespace Vantrel.Gui;

/// <summary>
/// Reads the markup of stories into what a text with ruby shows: {word|ruby}, {word|[UD]} for dots, ％％％ for a long dash, and the
/// commands [u] user, [g] guild, [c 1]…[c] colour, [f 2]…[f] font and [i path] picture. A derived class may add others.
/// </summary>
public partial class TextCommandParser
{
    private const string ProlongedSound = "％％％";
    private const string Emphasis = "[UD]";
    private const string ImageStart = "[i ";

    /// <summary>The dash for each colour of text.</summary>
    private static readonly string[] sProlongedSoundImageList = ["Adventure/txt_g00", "Adventure/txt_g00", "Adventure/txt_g01"];

    /// <summary>A handler gets the words of its command, the name first.</summary>
    protected readonly Dictionary<string, Action<ParserState, string[]>> mCommandDispatchList = new()
    {
        ["u"] = AddUserName,
        ["g"] = AddGuildName,
        ["c"] = SetColor,
        ["f"] = SetFont,
        ["i"] = AddSprite,
    };

    private readonly string mUpperDot = DisplayText.Of(AdventureLocalizeKey.UpperDot);

    public List<TextElement> Parse(int initialFont, string text) => Parse(initialFont, RubyedTextField.COLOR_NORMAL, text);

    public List<TextElement> Parse(int initialFont, int initialColor, string text)
    {
        var state = new ParserState(initialFont, initialColor);
        // Read must return at least 1 for this loop to end. Text that yields no element, such as
        // an unknown command, is still counted.
        for (int index = 0; index < text.Length; )
            index += Read(state, text.AsSpan(index));
        state.Finish();
        return state.ElemList;
    }

    private static void AddUserName(ParserState state, string[] words) =>
        AddName(state, words, SharedDataKey.UserName, "ヒューゴ");

    private static void AddGuildName(ParserState state, string[] words) =>
        AddName(state, words, SharedDataKey.GuildName, "無所属");

    private static void SetColor(ParserState state, string[] words) => PushOrPop(state.ColorStack, words);

    private static void SetFont(ParserState state, string[] words) => PushOrPop(state.FontStack, words);

    private static void AddSprite(ParserState state, string[] words)
    {
        GDebug.Assert(words.Length == 2, "i: argument count mismatch.");
        if (words.Length > 1)
            state.AddSprite(words[1], "");
    }

    /// <summary>
    /// The name goes in through AddVariable, character by character, so brackets in a player's name
    /// are shown and not read as commands.
    /// </summary>
    private static void AddName(ParserState state, string[] words, int key, string otherwise)
    {
        GDebug.Assert(words.Length == 1, $"{words[0]}: too many arguments.");
        state.AddVariable(ServiceLocator.Require<SharedDataManager>().RuntimeData.Get(key, otherwise));
    }

    /// <summary>
    /// An argument opens a setting and its absence ends it: [c 1] pushes 1, and a later [c] returns
    /// to the colour before. Settings can therefore be nested.
    /// </summary>
    private static void PushOrPop(Stack<int> stack, string[] words)
    {
        GDebug.Assert(words.Length <= 2, $"{words[0]}: too many arguments.");
        if (words is [var name, var argument])
        {
            // An argument that is no number leaves 0 in value. If the assertion lets the code run
            // on, that 0 is pushed, so the closing command still has an entry to take away.
            GDebug.Assert(
                int.TryParse(argument, CultureInfo.InvariantCulture, out int value),
                $"{name}: {argument}: bad argument."
            );
            stack.Push(value);
            return;
        }
        GDebug.Assert(stack.Count > 1, $"{words[0]}: mismatch,");
        // The initial entry has to stay, since each new element peeks at both stacks and Peek
        // throws on an empty one.
        if (stack.Count > 1)
            stack.Pop();
    }

    /// <summary>What stands between the bracket with which a text begins and the first that closes it.</summary>
    private static string? Enclosed(ReadOnlySpan<char> text, char open, char close)
    {
        if (text[0] != open)
            return null;
        // The opening bracket is at 0, so a closing one is found at 1 or later, or gives -1.
        // Without one the result is null, and Read goes on to take the bracket as a plain
        // character.
        int end = text.IndexOf(close);
        GDebug.Assert(end > 0, $"unclosed {open}.");
        return end > 0 ? text[1..end].ToString() : null;
    }

    /// <summary>Takes the first thing of a text and returns its length.</summary>
    private int Read(ParserState state, ReadOnlySpan<char> text)
    {
        if (Enclosed(text, '[', ']') is { } command)
        {
            Run(state, command.Trim().Split(' '));
            // The length is that of the untrimmed command plus its two brackets: "[c 1]" gives 3 +
            // 2 = 5.
            return command.Length + 2;
        }
        if (Enclosed(text, '{', '}') is { } group)
        {
            // Only the first bar divides, so further ones belong to the ruby. A group without a
            // bar adds nothing, yet is skipped whole.
            if (group.Split('|', 2) is [var word, var ruby])
                AddGroup(state, word, ruby);
            return group.Length + 2;
        }
        if (text.StartsWith(ProlongedSound))
        {
            // The current colour chooses the picture: 0 and 1 give txt_g00, 2 gives txt_g01, and
            // an index outside the list, such as 3, falls back to the first.
            Run(
                state,
                ["i", sProlongedSoundImageList.ElementAtOrDefault(state.ColorStack.Peek()) ?? sProlongedSoundImageList[0]]
            );
            return ProlongedSound.Length;
        }
        // A surrogate pair is taken as one character of length 2. A lone surrogate becomes the
        // replacement character with length 1, so the loop still moves on.
        Rune.DecodeFromUtf16(text, out var character, out int length);
        if (character.Value == '\n')
            state.NewLine = true;
        else
            state.AddRubyedString(character.ToString(), "");
        return length;
    }

    private void Run(ParserState state, string[] words) => mCommandDispatchList.GetValueOrDefault(words[0])?.Invoke(state, words);

    private void AddGroup(ParserState state, string word, string ruby)
    {
        // Each character becomes an element with its own dot: {ab|[UD]} adds two. Otherwise a word
        // that is itself an [i path] command becomes a picture with the ruby on it.
        if (ruby == Emphasis)
            foreach (var character in word.EnumerateRunes())
                state.AddRubyedString(character.ToString(), mUpperDot);
        else if (word.StartsWith(ImageStart, StringComparison.Ordinal) && word.EndsWith(']'))
            state.AddSprite(word[ImageStart.Length..^1].Trim(), ruby);
        else
            state.AddRubyedString(word, ruby);
    }
}
