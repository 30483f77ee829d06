using Clips = Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>A text of a clip, with its measures.</summary>
public class BasicTextField : Widget
{
    public virtual string Text
    {
        get => mTextField.Text;
        set => mTextField.Text = value;
    }

    /// <summary>0 left, 1 centre, 2 right.</summary>
    public int Align
    {
        get => mTextField.Align;
        set => mTextField.Align = value;
    }

    /// <summary>Font, colour and letter spacing, shared with all that the field shows.</summary>
    public Clips.FontAssetInfo FontAssetInfo => mTextField.FontAsset;

    /// <summary>The size of the box for which the text was made.</summary>
    public Vector2 SrcSize => new(mTextField.SrcWidth, mTextField.SrcHeight);

    protected Clips.TextField mTextField => (Clips.TextField)mDisplayObject;

    public static float GetLineHeight(Clips.TextField textField) => textField.LineHeight;

    public static float GetCharWidth(Clips.TextField textField, char ch, int index) =>
        textField.Advance(ch, index, textField.FontSize);

    /// <summary>For callers that measure right after a change.</summary>
    public void UpdateBounds(bool isForceUpdateBoundRect)
    {
        if (isForceUpdateBoundRect)
            ForceUpdateBoundsRect();
    }

    public float GetLineHeight() => GetLineHeight(mTextField);

    public float GetCharWidth(char ch, int index = 0) => GetCharWidth(mTextField, ch, index);

    public float GetCharWidthAt(int charIndex) => GetCharWidth(Text[charIndex], charIndex);

    /// <summary>Colours the characters between two indices, both included.</summary>
    public void AddCharColor(int startIndex, int endIndex, Colour color) => mTextField.AddCharColor(startIndex, endIndex, color);

    public void ResetColor() => mTextField.ResetColor();
}
