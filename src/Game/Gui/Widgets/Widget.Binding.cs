using System.Globalization;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

// The parts that a screen cannot do without. A path is instance names with slashes between them; one that leads nowhere fails at
// once.
public abstract partial class Widget
{
    /// <summary>The widget of a part. It is made the first time, so a screen need not keep what it seldom asks for.</summary>
    public T Bind<T>(string path)
        where T : Widget, new()
    {
        var part = RequirePart(path);
        return part.UserData as T ?? LoadWidget<T>(part);
    }

    /// <summary>A button that sounds only if what it does makes no sound.</summary>
    public ButtonWidget BindButton(string path, Action onClick)
    {
        var button = Bind<ButtonWidget>(path);
        button.OnButtonClickedCallback += _ => SystemSound.PlayUnlessAnswered(SystemSound.Tap, onClick);
        return button;
    }

    public ButtonWidget BindButton(string path, int soundId, Action? onClick = null) =>
        BindButton(
            path,
            () =>
            {
                SystemSound.Play(soundId);
                onClick?.Invoke();
            }
        );

    public void SetText(string path, DisplayText text) => Bind<TextField>(path).Text = text.ToString();

    /// <summary>Shows a number in a text or in a clip of digits.</summary>
    public void SetNumber(string path, int number)
    {
        if (RequirePart(path) is MovieClip)
            Bind<NumberWidget>(path).SetNumber(number);
        else
            SetText(path, number.ToString(CultureInfo.InvariantCulture));
    }

    public void SetFrame(string path, int frame) => Bind<FrameImage>(path).CurrentFrame = frame;

    public void SetVisible(string path, bool isVisible)
    {
        // Binding would stop a clip that plays by itself.
        var part = RequirePart(path);
        if (part.UserData is Widget widget)
            widget.IsVisible = isVisible;
        else
            part.Visible = isVisible;
    }

    private DisplayObject RequirePart(string path) => FindPart(path) ?? throw Missing(path);

    private DisplayObject? FindPart(ReadOnlySpan<char> path)
    {
        DisplayObject? found = mDisplayObject;
        foreach (var name in path.Split('/'))
            found = (found as DisplayContainer)?.Child(path[name]);
        return found;
    }

    private InvalidOperationException Missing(string path) =>
        new($"{GetType().Name} needs {path} in the symbol {(mDisplayObject as MovieClip)?.Linkage ?? Name}, which has none.");
}
