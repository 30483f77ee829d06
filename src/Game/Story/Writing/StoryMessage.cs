/*
 * Cuts a text into pieces (commands, rubies, single characters), checks each and writes them out
 * again with line breaks where the width demands. Pieces gather in a clause, and EndClause moves a
 * whole clause to the current line or to a new one, so automatic breaks fall only between clauses.
 * On the way the glyphs of each font are noted in the story's sets, for the font on top of the
 * stack at that moment. All state starts with the object and is not reset, so each text needs a
 * StoryMessage of its own.
 */
using System.Text;
using System.Text.RegularExpressions;
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Checks the markup of one text, breaks it into lines and notes its glyphs.</summary>
internal sealed partial class StoryMessage(StoryBuilder story, int font, bool isBalloon)
{
    private const float LineWidth = 494;
    private const int LongestName = 8;
    private const int DashLength = 3;
    private const string ClauseEnds = "、。！？…」』）　";

    private static readonly RubyedTextField.Config sConfig = new();

    private readonly StringBuilder mLines = new();
    private readonly StringBuilder mClause = new();
    /// <summary>
    /// The font given at the start stays at the bottom, so more than one entry means an [f] that is
    /// still open.
    /// </summary>
    private readonly Stack<int> mFonts = new([font]);
    private float mLineWidth;
    private float mClauseWidth;
    private bool mMayBreak;
    private int mColours;

    /// <summary>How many elements the text shows.</summary>
    public int Length { get; private set; }

    /// <summary>Dots that stand here are the breath before a sentence, and go to its line.</summary>
    private bool IsBeforeASentence => mClause is [] or ['…'] or [.., '。' or '！' or '？'];

    /// <summary>
    /// The order of the choices matters: whole markup comes before single characters, so a bracket
    /// on its own is one without its partner. A surrogate pair stays one piece and counts as one
    /// character.
    /// </summary>
    [GeneratedRegex(@"\[[^\[\]]*\]|\{[^{}]*\}|％％％|[\uD800-\uDBFF].|.")]
    private static partial Regex Piece { get; }

    public string Compile(string text)
    {
        foreach (string piece in Piece.Matches(text).Select(match => match.Value))
            Read(piece);
        if (mFonts.Count > 1 || mColours > 0)
            throw new FormatException($"[{(mColours > 0 ? 'c' : 'f')}] is not closed.");
        EndClause();
        return mLines.ToString();
    }

    private void Read(string piece)
    {
        if (piece is "[" or "]" or "{" or "}")
            throw new FormatException($"The markup at '{piece}' is not closed.");
        if (piece == "/")
            BreakLine();
        else if (piece == "％％％")
            Add(piece, DashLength, endsClause: true);
        else if (piece[0] == '[')
            ReadCommand(piece[1..^1].Split(' ', StringSplitOptions.RemoveEmptyEntries));
        else if (piece[0] == '{')
            ReadRuby(piece);
        else
            Add(piece, 1, ClauseEnds.Contains(Note(piece), StringComparison.Ordinal) && !(piece == "…" && IsBeforeASentence));
    }

    private void ReadRuby(string piece)
    {
        // Splits at the first bar only. The word must not be empty, but the ruby may be.
        if (piece[1..^1].Split('|', 2) is not [{ Length: > 0 } word, var ruby])
            throw new FormatException($"Write {piece} as {{word|ruby}}.");
        if (word.StartsWith("[i ", StringComparison.Ordinal))
            Arguments([word[3..^1]]).Name(AdvThing.Picture);
        // The width counts the characters of the word, or 1 when it is markup, while Length grows
        // by one for the whole ruby.
        Add(piece, word[0] == '[' ? 1 : Note(word).Length, endsClause: false);
        if (ruby != "[UD]")
            Note(ruby);
    }

    private void ReadCommand(string[] words)
    {
        // [] has no words and gets the name "", which falls through to ReadInline.
        string name = words.FirstOrDefault("");
        var arguments = Arguments(words.Skip(1));
        int width = name switch
        {
            "u" or "g" => LongestName,
            "i" => 1,
            _ => 0,
        };
        switch (name)
        {
            case "u" or "g":
                break;
            case "i":
                arguments.Name(AdvThing.Picture);
                break;
            // With an argument "c" and "f" open, without one they close. "w" and "a" outside a
            // balloon match no case of their own and are refused by ReadInline.
            case "c" when arguments.HasMore:
                arguments.Int(0, sConfig.ColorList.Length - 1);
                mColours++;
                break;
            case "c" when mColours > 0:
                mColours--;
                break;
            case "f" when arguments.HasMore:
                mFonts.Push(arguments.Int(0, RubyedTextField.FONT_XL));
                break;
            case "f" when mFonts.Count > 1:
                mFonts.Pop();
                break;
            case "c" or "f":
                throw new FormatException($"[{name}] closes nothing.");
            case "w" when isBalloon:
                arguments.Seconds(0);
                break;
            case "a" when isBalloon:
                Note(arguments.Word() + arguments.Word());
                break;
            default:
                ReadInline(name, arguments, words.Length - 1);
                break;
        }
        arguments.End();
        // Written from the arguments as taken, so the spacing of the source is lost.
        string piece = $"[{string.Join(' ', [name, .. arguments.Taken])}]";
        if (width > 0)
            Add(piece, width, endsClause: false);
        else
            mClause.Append(piece);
    }

    private void ReadInline(string name, AdvArguments arguments, int count)
    {
        var row =
            Array.Find(AdvCommandList.CommandExecList, row => isBalloon && row.TextCommand == name)
            ?? throw new FormatException($"There is no command [{name}] here.");
        if (count != row.ArgCount)
            throw new FormatException($"[{name}] takes {row.ArgCount} arguments.");
        row.Read(arguments, isInline: true);
    }

    private StoryArguments Arguments(IEnumerable<string> words) => new(words, story, isInline: true);

    private string Note(string glyphs)
    {
        story.Glyphs[mFonts.Peek()].UnionWith(glyphs.EnumerateRunes());
        return glyphs;
    }

    /// <summary>
    /// A clause is closed only when the next piece does not end one too. In "です。」と" the "」" stays
    /// with "。", and "と" first sends "です。」" to the line. Dots after "。" count as no end and so open
    /// the next clause: "。……さあ" breaks before the dots.
    /// </summary>
    private void Add(string piece, int characters, bool endsClause)
    {
        if (mMayBreak && !endsClause)
            EndClause();
        mMayBreak = endsClause;
        mClause.Append(piece);
        // The log shows the smallest letters in the usual size.
        mClauseWidth += characters * sConfig.FontInfoList[Math.Max(mFonts.Peek(), RubyedTextField.FONT_M)].TextFontPoints;
        Length++;
    }

    private void EndClause()
    {
        // At 26 points, for example, 19 characters fill the 494 exactly and a 20th moves its
        // clause to a new line. A clause wider than a whole line is not split, and on an empty
        // line it gets no break before it.
        if (mLineWidth > 0 && mLineWidth + mClauseWidth > LineWidth)
            NewLine();
        mLines.Append(mClause);
        mLineWidth += mClauseWidth;
        mClause.Clear();
        mClauseWidth = 0;
    }

    private void BreakLine()
    {
        // The waiting clause belongs before the break, so it must be written first.
        EndClause();
        NewLine();
    }

    private void NewLine()
    {
        mLines.Append('\n');
        mLineWidth = 0;
    }
}
