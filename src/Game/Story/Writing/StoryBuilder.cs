/*
 * Builds the script of one story in three passes. Expand rewrites scene changes and adds silent
 * turns, FindLabels numbers the labels, and Read then handles line by line. Commands wait in
 * mCommands until the next turn takes them, while stage directions change Stage, which that turn
 * writes out. Choices and jumps go the other way, into the turn already written. Files and glyphs
 * pile up meanwhile and are joined at the end, so an instance serves for one Build.
 */
using System.Text;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Reads the lines of one story from top to bottom and writes its turns.</summary>
internal sealed partial class StoryBuilder(StoryCatalogue catalogue)
{
    private const string SilentTurn = "---";
    private const string EndLabel = "end";
    private const string JumpSign = "->";

    private static readonly AdvCommandExecInfo sJump = RowOf("jump");
    private static readonly AdvCommandExecInfo sFocus = RowOf("focus");

    private readonly AdventureDataGenerator mScript = AdventureScript.Empty();
    /// <summary>
    /// The label "end" exists from the start with number 0, so a story that declares it again is
    /// refused as using a name twice.
    /// </summary>
    private readonly Dictionary<string, int> mLabels = new() { [EndLabel] = 0 };

    /// <summary>The stage as it was at the first jump to each label.</summary>
    private readonly Dictionary<string, StoryStage.Actor[]> mStagesAtLabels = [];

    /// <summary>
    /// Sorted and without repeats, so the order in which names occur does not change the string.
    /// </summary>
    private readonly SortedSet<Rune> mNameGlyphs = [];
    private List<AdvCommandDataGenerator> mCommands = [];

    /// <summary>Whether the last turn never leads to the one that is written below it.</summary>
    private bool mHasJumped;

    public StoryCatalogue Catalogue => catalogue;
    public StoryStage Stage { get; } = new(catalogue);

    /// <summary>What is loaded before the story begins, in the order in which it is needed.</summary>
    public List<string> Files { get; } = [];

    /// <summary>The letters of each size.</summary>
    public SortedSet<Rune>[] Glyphs { get; } =
    [
        [],
        [],
        [],
        [],
        [],
    ];

    public AdventureDataGenerator Build(string title, List<StoryLine> written)
    {
        // Silent turns added by Expand count towards the label numbers, so it goes first. Labels
        // are numbered before any line is read, so that a jump can lead further down.
        var lines = Expand(written);
        FindLabels(lines);
        foreach (var line in lines)
            line.Read(() => Read(line));
        var glyphs = Array.ConvertAll(Glyphs, size => string.Concat(size));
        mScript.Title = title;
        // Later turns note the same files again, and Distinct drops the repeats.
        mScript.PreloadFiles = string.Join(',', Files.Distinct());
        mScript.PreloadStringName = string.Concat(mNameGlyphs);
        mScript.PreloadStringS = glyphs[0];
        mScript.PreloadStringM = glyphs[1];
        mScript.PreloadStringL = glyphs[2];
        mScript.PreloadStringLL = glyphs[3];
        mScript.PreloadStringXL = glyphs[4];
        return mScript;
    }

    /// <summary>Counted from 1.</summary>
    public int TurnNumberOf(string label)
    {
        // Asking for the number also records the stage, so jumps and label arguments alike leave
        // it for Read to restore.
        mStagesAtLabels.TryAdd(label, Stage.Actors);
        return mLabels.TryGetValue(label, out int number) ? number : throw new FormatException($"There is no label '{label}'.");
    }

    private static AdvCommandExecInfo RowOf(string word) =>
        Array.Find(AdvCommandList.CommandExecList, row => row.Word == word)
        ?? throw new FormatException($"There is no command @{word}.");

    /// <summary>
    /// Must agree with Read on what becomes a turn: FindLabels counts by it, and one line judged
    /// differently would shift the labels after it.
    /// </summary>
    private static bool IsTurn(StoryLine line) =>
        !line.Text.StartsWith('@') && line.Words[0] is not ("summary" or "=" or "?" or JumpSign);

    /// <summary>Spells out the changes of scene, and gives a turn to commands that no line follows.</summary>
    private static List<StoryLine> Expand(List<StoryLine> written)
    {
        var lines = new List<StoryLine>();
        StoryLine? waiting = null;
        foreach (var line in written)
        {
            // Commands above a label get a turn of their own; otherwise they would join the turn
            // below it and also run for those who jump there.
            if (line.Words[0] == "=" && waiting != null)
                Add(waiting, SilentTurn);
            if (line.Words[0] != "@scene")
                Add(line, line.Text);
            else if (!lines.Exists(IsTurn))
                Add(line, $"@background {line.After(1)}");
            else
                Add(line, "@fade_out", SilentTurn, "@leave all", "@reset_bg", $"@background {line.After(1)}", "@fade_in");
        }
        // Commands at the foot of the story would otherwise wait for a turn that does not come.
        if (waiting != null)
            Add(waiting, SilentTurn);
        return lines;

        void Add(StoryLine source, params string[] texts)
        {
            foreach (string text in texts)
            {
                // The copy keeps the source's place, so errors in added lines point at the line
                // that was written.
                lines.Add(source with { Text = text });
                if (IsTurn(lines[^1]))
                    waiting = null;
                else if (text.StartsWith('@'))
                    waiting = source;
            }
        }
    }

    private void FindLabels(List<StoryLine> lines)
    {
        int turns = 0;
        foreach (var line in lines)
        {
            // A label belongs to the turn that follows it: after two turns it gets 3.
            if (IsTurn(line))
                turns++;
            else if (line.Words[0] == "=" && !mLabels.TryAdd(line.After(1), turns + 1))
                throw line.Error($"The name '{line.After(1)}' is used twice.");
        }
    }

    private void Read(StoryLine line)
    {
        switch (line.Words)
        {
            case ["summary", ..]:
                mScript.Summary += (mScript.Summary == "" ? "" : "\n") + PlainText(line.After(1));
                break;
            case ["=", var label]:
                // After a jump this point is reached from elsewhere, so the stage of the first
                // jump here applies. If no jump above named the label, the stage stays as it is.
                if (mHasJumped)
                    Stage.Actors = mStagesAtLabels.GetValueOrDefault(label, Stage.Actors);
                break;
            // "? Go left -> cave" gives the text "Go left" and the label "cave".
            case ["?", .. var text, JumpSign, var label] when text.Length > 0:
                AddJump(label, PlainText(string.Join(' ', text)));
                break;
            case [JumpSign, var label]:
                AddJump(label, "");
                break;
            case [['@', .. var word], .. var arguments]:
                AddCommand(word, new StoryArguments(arguments, this, isInline: false));
                break;
            case [SilentTurn]:
                // With no speaker and no text this is an empty narrate balloon that feeds itself
                // on.
                AddTurn(line, "", ["auto"], "");
                break;
            default:
                ReadTurn(line);
                break;
        }
    }

    private string PlainText(string text) => new StoryMessage(this, RubyedTextField.FONT_M, isBalloon: false).Compile(text);

    private void AddCommand(string word, AdvArguments arguments)
    {
        // These three change the stage and leave no command; the next turn shows the result
        // through Stage.Write.
        if (word == "enter")
            Stage.Enter(arguments);
        else if (word == "face")
            Stage.Change(arguments.Word(), arguments);
        else if (word == "leave")
            Stage.Leave(arguments);
        else
            mCommands.Add(RowOf(word).Read(arguments));
        arguments.End();
    }

    // Choices are shown once, when the message is complete: they must be there before it is, and so go before all other commands.
    private void AddJump(string label, string buttonText)
    {
        // Commands still waiting belong to the next turn, so a jump after them could not be put
        // into the last one in the order written.
        if (mScript.Turn is not [.., var turn] || mCommands.Count > 0)
            throw new FormatException("A choice or a jump follows a line of text.");
        int choices = turn.Command.Count(command => command is AdvCommandData_JumpGenerator { ButtonText: not "" });
        if (buttonText != "" && choices == AdvTalkWidget.MaxChoiceCount)
            throw new FormatException("A turn has room for four choices.");
        // A message of one element is complete in its first Reveal, which shows the choices at
        // once; a second element leaves a frame for them to be registered.
        if (buttonText != "" && mLastLength < 2)
            throw new FormatException("Choices need a message of at least two characters.");
        // Goes in behind the choices already there: with two of them at index 2, so the buttons
        // keep the order of the story.
        turn.Command.Insert(
            choices,
            new AdvCommandData_JumpGenerator
            {
                Id = sJump.Id,
                TurnNo = TurnNumberOf(label),
                ButtonText = buttonText,
            }
        );
        mHasJumped = true;
    }
}
