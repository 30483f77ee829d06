using System.Globalization;
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>
/// The markup of a balloon, which also lets things happen at a letter: [a category term] announces a term, [w 0.1]…[w] slows the
/// letters down, and the commands that have a name for messages run.
/// </summary>
public sealed class AdvTextCommandParser : TextCommandParser
{
    private readonly AdvTalkWidget mTalkWidget;

    public AdvTextCommandParser(AdvTalkWidget talkWidget)
    {
        mTalkWidget = talkWidget;
        mCommandDispatchList["a"] = RegisterArchiveItem;
        mCommandDispatchList["w"] = SetMessageWait;
        foreach (var row in AdvCommandList.CommandExecList)
            if (row.TextCommand is { } name)
                mCommandDispatchList[name] = (state, words) => RegisterCommand(state, row, words);
    }

    private static void RegisterArchiveItem(ParserState state, string[] words)
    {
        GDebug.Assert(words.Length == 3, "a: bad argument count([a category term]).");
        if (words is [_, var category, var term, ..])
            state.CommandList.Add(() => AdvTalkWidget.RegisterArchiveItem(category, term));
    }

    private void SetMessageWait(ParserState state, string[] words)
    {
        GDebug.Assert(words.Length <= 2, "w: too many arguments.");
        float seconds = AdvTalkWidget.ProgressMessageTime;
        if (words is [_, var argument])
            GDebug.Assert(float.TryParse(argument, CultureInfo.InvariantCulture, out seconds), $"w: {argument}: bad argument.");
        state.CommandList.Add(() => mTalkWidget.SetMessageWait(seconds));
    }

    private void RegisterCommand(ParserState state, AdvCommandExecInfo row, string[] words)
    {
        GDebug.Assert(words.Length == row.ArgCount + 1, $"{row.TextCommand}: argument count mismatch.");
        state.CommandList.Add(() => mTalkWidget.RegisterAdvCommand(AdvCommandList.InitializeCommand(row, words.Skip(1))));
    }
}
