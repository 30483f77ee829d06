using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>A plain button that puts itself on the screen. Its position is that of its middle.</summary>
public class TestButton : ButtonWidget
{
    public const string SwfPath = "TestButton.swf:btn_ui";

    private readonly TextField mTextField;
    private Action<Widget>? mOnClickAction;

    public TestButton(string text, Action<Widget>? onClick)
        : base(SwfPath)
    {
        mTextField = Bind<TextField>("Text");
        OnButtonClickedCallback += OnClicked;
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
        SetText(text);
        mOnClickAction = onClick;
    }

    /// <summary>A number for its owner's use.</summary>
    public int Index { get; set; }

    public void SetText(string text) => mTextField.Text = text;

    /// <summary>Makes it deaf. It stays on the screen until the interface is reset.</summary>
    public void Destroy()
    {
        OnButtonClickedCallback -= OnClicked;
        mOnClickAction = null;
    }

    private void OnClicked(ButtonWidget button) => mOnClickAction?.Invoke(button);
}
