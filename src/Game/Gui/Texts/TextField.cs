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
            mText = value;
            base.Text = value;
        }
    }

    /// <summary>Screens set it, but texts keep their size; those that must fit say so in their clip library.</summary>
    public bool IsEnableShrinkToFit
    {
        get => false;
        set { }
    }

    protected override void OnDestroy() => mDisplayObject.OnRemove();
}
