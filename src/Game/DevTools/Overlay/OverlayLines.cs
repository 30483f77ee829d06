using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Lines of text above all layers of the interface, which no reset takes away and no touch meets.</summary>
public sealed class OverlayLines : EmptyWidget
{
    private readonly List<(FrameImage Row, TextField Label)> mLines = [];
    private readonly string mSymbol;

    /// <param name="symbol">One line. Each has a text of its own, so that only those which change are set anew.</param>
    public OverlayLines(string symbol, float top)
    {
        mSymbol = symbol;
        Position = new Vector2(0, top);
        MouseChildrenEnabled = false;
        ServiceLocator.Require<GuiManager>().Root_Hud.Root.AddChild(this);
    }

    public void Show(IEnumerable<string> lines)
    {
        int count = 0;
        foreach (string line in lines)
        {
            var (row, label) = count < mLines.Count ? mLines[count] : AddLine();
            row.IsVisible = true;
            if (label.Text != line)
                Write(row, label, line);
            count++;
        }
        for (; count < mLines.Count; count++)
            mLines[count].Row.IsVisible = false;
    }

    private static void Write(FrameImage row, TextField label, string line)
    {
        label.Text = line;
        float width = line == "" ? 0 : Enumerable.Range(0, line.Length).Sum(label.GetCharWidthAt) + 2 * label.Position.X;
        row.Bind<FrameImage>("mcStrip").Scale = new Vector2(width / GameConfig.BASE_SCREEN_WIDTH, 1);
    }

    private (FrameImage, TextField) AddLine()
    {
        var row = new FrameImage(mSymbol);
        row.Position = new Vector2(0, mLines.Count * row.BoundsRect.Height);
        AddChild(row);
        mLines.Add((row, row.Bind<TextField>("txtLine")));
        Write(row, mLines[^1].Label, "");
        return mLines[^1];
    }
}
