using System.Collections;

namespace Vantrel.Gui;

/// <summary>Sets runs of text, ruby and small pictures in lines. Each becomes a patch that can be revealed by itself.</summary>
public partial class BasicRubyedTextField(RubyedTextFieldConfig config) : BasicTextField
{
    public const int HALIGN_LEFT = 0;
    public const int HALIGN_CENTER = 1;
    public const int HALIGN_RIGHT = 2;

    /// <summary>The lines begin one below the other, and the widest stands in the middle.</summary>
    public const int HALIGN_LEFT_IN_THE_CENTER_BOX = 3;

    public const int VALIGN_TOP = 0;
    public const int VALIGN_MIDDLE = 1;
    public const int VALIGN_BOTTOM = 2;

    private readonly List<Patch> mPatchList = [];

    public RubyedTextFieldConfig mConfig { get; set; } = config;
    public IReadOnlyList<Patch> Patches => mPatchList;

    /// <summary>Shows elements in the field's own box, aligned as its symbol says. Returns their height.</summary>
    public float Show(IReadOnlyList<TextElement> elemList) =>
        LayoutRubyedText(elemList, new Area(0, 0, SrcSize.X, SrcSize.Y), Align, mTextField.Style.VerticalAlign, true);

    /// <summary>Lays out at once and returns the height. Of the rectangle only the size counts.</summary>
    public float LayoutRubyedText(
        IReadOnlyList<TextElement> elemList,
        Area textRect,
        int hAlign,
        int vAlign,
        bool initIsVisible
    ) => LayoutRubyedTextEnumerator(elemList, textRect, hAlign, vAlign, initIsVisible).OfType<float>().Last();

    /// <summary>The same with one element or one line in each frame.</summary>
    public void LayoutRubyedTextAsync(
        IReadOnlyList<TextElement> elemList,
        Area textRect,
        int hAlign,
        int vAlign,
        bool initIsVisible,
        Action<float> onFinish
    )
    {
        GameManager.Instance.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return null;
            foreach (float? step in LayoutRubyedTextEnumerator(elemList, textRect, hAlign, vAlign, initIsVisible))
            {
                if (step is { } height)
                    onFinish(height);
                else
                    yield return null;
            }
        }
    }

    /// <summary>The steps of a layout. The last one alone has a value, the height.</summary>
    public IEnumerable<float?> LayoutRubyedTextEnumerator(
        IReadOnlyList<TextElement> elemList,
        Area textRect,
        int hAlign,
        int vAlign,
        bool initIsVisible
    )
    {
        mTextField.RemoveAllChildren();
        mPatchList.Clear();
        yield return null;
        foreach (var element in elemList)
        {
            if (CreatePatch(element, mConfig.PatchSrcSize) is { } patch)
                mPatchList.Add(patch);
            else
                GDebug.Assert(false, "RubyedTextField: bad text element");
            yield return null;
        }
        float height = 0;
        float boxWidth = 0;
        for (int first = 0; first < mPatchList.Count; first = LastOfLine(first) + 1)
        {
            var line = mPatchList[first..(LastOfLine(first) + 1)];
            float width = line.Sum(patch => patch.Width);
            boxWidth = MathF.Max(boxWidth, width);
            height = PlaceLine(line, hAlign is HALIGN_CENTER or HALIGN_RIGHT ? (textRect.Width - width) * hAlign / 2 : 0, height);
            yield return null;
        }
        var box = new Vector2(
            hAlign == HALIGN_LEFT_IN_THE_CENTER_BOX ? (textRect.Width - boxWidth) / 2 : 0,
            vAlign is VALIGN_MIDDLE or VALIGN_BOTTOM ? (textRect.Height - height) * vAlign / 2 : 0
        );
        foreach (var patch in mPatchList)
        {
            patch.Child.Position += box;
            patch.Child.Visible = initIsVisible;
        }
        yield return height;
    }

    public void ShowTextElement(int index, bool toShow)
    {
        if (index < mPatchList.Count)
            mPatchList[index].Child.Visible = toShow;
    }

    /// <summary>Shows or hides a patch and the rest of its line, and returns the index of the last of them.</summary>
    public int ShowTextLine(int index, bool toShow)
    {
        int last = LastOfLine(index);
        for (int i = index; i <= last; i++)
            ShowTextElement(i, toShow);
        return last;
    }

    /// <summary>Both indices are included.</summary>
    public void SetTextAlpha(int beginIndex, int endIndex, float alpha)
    {
        for (int i = beginIndex; i <= Math.Min(endIndex, mPatchList.Count - 1); i++)
            mPatchList[i].Child.Alpha = alpha;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Text = "";
    }

    /// <summary>Stands the patches of a line on one ground below what is there, and returns how far down that is.</summary>
    private static float PlaceLine(List<Patch> line, float x, float top)
    {
        var tallest = line.OrderByDescending(patch => patch.Height).First();
        if (top > 0)
            top += MathF.Max(tallest.DistLinesPixels, line.Max(patch => patch.Descend));
        float bottom = top + tallest.Height;
        foreach (var patch in line)
        {
            patch.Child.Position += new Vector2(x, bottom - patch.Height);
            x += patch.Width;
        }
        return bottom;
    }

    private int LastOfLine(int index)
    {
        while (index + 1 < mPatchList.Count && !mPatchList[index + 1].NewLine)
            index++;
        return index;
    }

    /// <summary>A run of text or a picture, with the ruby above it or "".</summary>
    public record TextElement(
        string Text,
        string RubyText,
        Sprite? _Sprite,
        int ColorIndex,
        int FontIndex,
        int Tag,
        bool NewLine
    );
}
