/*
 * Collects the lines of a story and shows them as one long scrolling text. Add only queues a line;
 * Open drains the queue through Write, which stacks text fields in mLogWidget at the running
 * height mLogLastY. The list gets that widget as its single row. Widget, height and last speaker
 * are kept between openings, so a later Open appends only what is new.
 */
using Menu;
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>All that was said so far, opened at its end. A speaker is named once above a run of her lines.</summary>
public sealed class AdvLogPopup : FrontPopupBaseWidget
{
    private const float LogIndent = 40;
    private const float LogFeed = 16;
    private const float NameFeed = 3;

    /// <summary>They are laid out only when somebody looks, which spares every turn the work.</summary>
    private readonly Queue<(string Speaker, string Text)> mWaiting = [];

    private readonly EmptyWidget mLogWidget = new() { MouseChildrenEnabled = false };
    private readonly ListWidget<Widget> mList;
    private string mLogLastSpeaker = "";
    private float mLogLastY;

    public AdvLogPopup()
        : base("AdvBase.swf:mcLogPopup")
    {
        BindButton("mcPopupWin/mcCloseBtn", ClosePopup);
        mList = Bind<ListWidget<Widget>>("mcPopupWin/mcList");
        mList.EmptyMessage = "";
        mList.Rows.Add(
            () => new EmptyWidget { FixedLocalBoundsRect = Extent },
            (row, log) =>
            {
                // The same log widget is shown at each opening, so it leaves its former row first,
                // and the row is measured again because the log may have grown.
                log.RemoveFromParent();
                row.AddChild(log);
                row.FixedLocalBoundsRect = Extent;
            }
        );
    }

    /// <summary>
    /// At least 1 high, so that an empty log still gives the row a height.
    /// </summary>
    private Area Extent => new(0, 0, mList.ScrollArea.BoundsRect.Width, Math.Max(mLogLastY, 1));

    public void Add(string speaker, string text) => mWaiting.Enqueue((speaker, text));

    public void Open()
    {
        while (mWaiting.TryDequeue(out var line))
            Write(line.Speaker, line.Text);
        mList.Show([mLogWidget]);
        mList.ScrollArea.FirstSetup();
        ShowPopup();
    }

    /// <summary>It is gone at once.</summary>
    public override void HidePopup()
    {
        base.HidePopup();
        IsVisible = false;
    }

    protected override void OnBackKeyPressed() => HidePopup();

    private void Write(string speaker, string text)
    {
        // A line without a speaker leaves mLogLastSpeaker alone: for A, "", A the name is written
        // once.
        if (speaker != "" && speaker != mLogLastSpeaker)
        {
            var name = AddTextField<TextField>("txtName", 0);
            name.Text = $"{speaker}:";
            mLogLastSpeaker = speaker;
            mLogLastY += name.SrcSize.Y + NameFeed;
        }
        var elements = new TextCommandParser().Parse(RubyedTextField.FONT_M, RubyedTextField.COLOR_BLACK_BG, text);
        // With a name 20 high and a text of 30, the text starts at 0 + 20 + 3 = 23 and the next
        // line at 23 + 30 + 16 = 69.
        mLogLastY += AddTextField<RubyedTextField>("txtMessege", speaker == "" ? 0 : LogIndent).Show(elements) + LogFeed;
    }

    private T AddTextField<T>(string name, float x)
        where T : Widget, new()
    {
        // A fresh clip for each field, because the part is taken out of it and moved into the log.
        var field = new FrameImage("AdvBase.swf:mcTxt").Bind<T>(name);
        field.RemoveFromParent();
        field.Position = new Vector2(x, mLogLastY);
        mLogWidget.AddChild(field);
        return field;
    }
}
