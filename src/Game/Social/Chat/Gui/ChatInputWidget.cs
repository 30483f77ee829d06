using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>The field in which a line is written. A tap begins a new one.</summary>
public class ChatInputWidget : FrameImage
{
    public ChatInputWidget()
    {
        Field = Bind<InputWidget>("txtMessage");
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
        Clear();
    }

    private void OnChanged()
    {
        SetVisible("mcMessage0000", Field.Text == "" && !Field.IsOpen);
        OnChangedCallback?.Invoke();
    }
}
