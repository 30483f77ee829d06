/*
 * Turns a spoken line into a turn of the script. ReadTurn splits it into speakers, options and
 * text; AddTurn then reads the balloon's options, gives the speakers their face, finds the arrow
 * and compiles the message. The new turn takes the commands gathered since the last one and a
 * picture of the stage as it now stands. AddTurn also leaves behind the message length and the
 * cleared jump mark, which AddJump and the reading of labels rely on.
 */
using System.Text.RegularExpressions;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

// The lines that somebody says.
internal sealed partial class StoryBuilder
{
    /// <summary>
    /// The balloons in the order of their frames. Dark ones have light letters; the text of some stands in the middle.
    /// </summary>
    private static readonly (string Name, bool IsDark, bool IsCentred)[] sFrames =
    [
        ("talk", false, false),
        ("shout", false, true),
        ("think", false, false),
        ("more", false, false),
        ("retort", false, true),
        ("narrate", true, true),
        ("caption", true, true),
        ("letter", false, false),
        ("title", true, true),
        ("horn", true, false),
        ("sign", false, true),
        ("whisper", false, false),
        ("screen", true, true),
    ];

    /// <summary>
    /// The index of a name is the frame number that the turn stores, so the order must match the
    /// frames of AdvTalkBalloonWidget.
    /// </summary>
    private static readonly string[] sFrameNames = Array.ConvertAll(sFrames, frame => frame.Name);
    private static readonly string[] sSizes = ["S", "M", "L", "LL", "XL"];
    private static readonly string[] sAligns = ["left", "centre", "right", "block"];
    private static readonly string[] sVerticals = ["top", "middle", "bottom"];

    /// <summary>How many elements the last message shows.</summary>
    private int mLastLength;

    /// <summary>
    /// "A+B (shout): Hi" gives "A+B", "shout" and " Hi". The name may be missing, so ": Hi" is told
    /// by nobody, and the text may hold further colons.
    /// </summary>
    [GeneratedRegex(@"^(?<who>[^\s:()]*) *(\((?<how>[^)]*)\))?:(?<text>.*)$")]
    private static partial Regex Speech { get; }

    /// <summary>
    /// Gives the index of the first word in the table that is set, whatever the order in the line:
    /// "L" among the sizes gives 2. The tables must therefore keep the order of the numbers they
    /// stand for.
    /// </summary>
    private static int Pick(AdvArguments options, string[] words, int otherwise) =>
        Array.FindIndex(words, word => options.Flag(word) == 1) is >= 0 and var index ? index : otherwise;

    private void ReadTurn(StoryLine line)
    {
        if (Speech.Match(line.Text) is not { Success: true, Groups: var parts })
            throw new FormatException("Write 'NAME (options): text'.");
        AddTurn(
            line,
            parts["who"].Value,
            parts["how"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            parts["text"].Value.Trim(' ')
        );
    }

    private void AddTurn(StoryLine line, string who, string[] how, string text)
    {
        string[] speakers = who.Split('+', StringSplitOptions.RemoveEmptyEntries);
        var options = new AdvArguments(how);
        var turn = ReadBalloon(options, speakers);
        turn.Comment = $"{line.File}:{line.Number}";
        turn.Command = mCommands;
        // ReadBalloon has taken its options by now, so a word that is left names the face.
        int face = options.HasMore ? catalogue.Id("face", options.Word()) : 0;
        options.End();

        var frame = sFrames[turn.MessageFrame];
        // Joins the arrows of all speakers: 16 and 1 make 17, a shape that only talk, shout and
        // think have. LetSpeak also changes the stage, so this must come before Stage.Write.
        turn.MessageFrameArrow = speakers.Aggregate(0, (arrow, name) => arrow | LetSpeak(name, face));
        // Caught while the story is built, because CreateMessageBalloon would put frame 0 in its
        // place.
        if (AdvTalkBalloonWidget.SymbolOf(turn.MessageFrame, turn.MessageFrameArrow) == null)
            throw new FormatException($"A balloon of the kind {frame.Name} has no shape that points at these speakers.");
        if (turn.MessageFrameArrow == 0)
            LightEverybody();

        var message = new StoryMessage(this, turn.FontSize, isBalloon: true);
        // The colour goes in front of the compiled text, so it does not add to message.Length. An
        // empty text stays empty.
        string colour = frame.IsDark && text != "" ? $"[c {RubyedTextField.COLOR_BLACK_BG}]" : "";
        turn.Message = colour + message.Compile(text);
        turn.Character = Stage.Write();
        Files.AddRange(Stage.Actors.SelectMany(actor => new[] { actor.Body, actor.Sheet }));
        mNameGlyphs.UnionWith(turn.CharacterName.EnumerateRunes());
        mScript.Turn.Add(turn);
        // A new list instead of Clear, since the turn was handed the old one.
        mCommands = [];
        mLastLength = message.Length;
        mHasJumped = false;
    }

    /// <summary>
    /// Without speakers the balloon is narrate, otherwise talk, unless an option names another; the
    /// alignment follows from that frame. The option "as" changes the name shown but not where the
    /// arrow points. A life runs from 0 to 127 and is 1 if not given.
    /// </summary>
    private static AdvTurnDataGenerator ReadBalloon(AdvArguments options, string[] speakers)
    {
        int frame = Pick(options, sFrameNames, Array.IndexOf(sFrameNames, speakers is [] ? "narrate" : "talk"));
        int align = sFrames[frame].IsCentred ? RubyedTextField.HALIGN_CENTER : RubyedTextField.HALIGN_LEFT_IN_THE_CENTER_BOX;
        return new()
        {
            CharacterName = options.Option("as", string.Join('・', speakers)).Word(),
            MessageFrame = frame,
            FontSize = Pick(options, sSizes, RubyedTextField.FONT_M),
            Align = Pick(options, sAligns, align),
            Vertical = Pick(options, sVerticals, RubyedTextField.VALIGN_MIDDLE),
            Life = options.Option("life", "1").Int(0, sbyte.MaxValue),
            AutomaticFeed = options.Flag("auto"),
        };
    }

    /// <summary>Only speakers are in the light, so all would stand in the dark while the story is told.</summary>
    private void LightEverybody()
    {
        // A focus command in the story takes precedence over lighting everybody.
        if (mCommands.Exists(command => command is AdvCommandData_FocusCharacterGenerator))
            return;
        mCommands.InsertRange(
            0,
            Stage.Actors.Select(actor => new AdvCommandData_FocusCharacterGenerator
            {
                Id = sFocus.Id,
                PositionId = actor.Place,
                IsFocus = 1,
            })
        );
    }

    /// <summary>Gives a speaker her face, and returns the arrow to her; none to one who is off the stage.</summary>
    private int LetSpeak(string name, int face)
    {
        catalogue.Id("cast", name);
        if (Stage.Find(name) is not { } actor)
            return 0;
        // A line without a face sets 0, so the face of an earlier line does not carry over.
        Stage.Show(actor with { Face = face });
        return AdvCharacterController.ArrowTo(actor.Place);
    }
}
