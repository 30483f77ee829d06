using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>The field in which a line is written. It stays until it is sent.</summary>
public class ChatInputWidget : FrameImage
{
    public ChatInputWidget()
    {
        Field = Bind<InputWidget>("txtMessage");
        Field.OnKeyboardOpenedCallback += keyboard => keyboard.Caret = keyboard.Text.Length; // or typing on would replace it all
        Field.OnChangedCallback += _ => OnChanged();
        Field.OnKeyboardClosedCallback += _ => OnChanged();
        MouseEnabled = true;
        OnMouseClickCallback += _ => OnTriggerOpen();
    }

    public InputWidget Field { get; }
    public Action? OnChangedCallback { get; set; }

    public void Clear()
    {
        Field.Text = "";
        OnChanged();
    }

    private void OnTriggerOpen()
    {
        if (Field.IsOpen)
            return;
        SystemSound.Play(SystemSound.Tap);
        Field.OnTriggerOpen();
        OnChanged();
    }

    private void OnChanged()
    {
        SetVisible("mcMessage0000", Field.Text == "" && !Field.IsOpen);
        OnChangedCallback?.Invoke();
    }
}
