namespace Vantrel.Gui;

/// <summary>The plain text of every screen. Setting the text that it shows already costs nothing.</summary>
public class TextField : BasicTextField
{
    private string? mText;

    public override string Text
    {
        get => base.Text;
        set
        {
            if (value == mText)
                return;
            base.Text = mText = value;
        }
    }

    protected override void OnDestroy() => mDisplayObject.OnRemove();
}
