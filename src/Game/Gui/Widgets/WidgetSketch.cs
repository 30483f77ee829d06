using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>Says what kind of clip a widget needs, while a new screen is being drawn.</summary>
internal static class WidgetSketch
{
    // Screens ask for these only to see whether they are there.
    private static readonly HashSet<string> sOptional = ["mcBg", "mcBG", "mcBurst", "mcTouchEvent"];

    private static readonly (Type Widget, string Kind)[] sKinds =
    [
        (typeof(TextField), "text"),
        (typeof(ButtonWidget), "btn"),
        (typeof(ButtonWidget_OnOff), "toggle"),
        (typeof(ProgressBar), "gauge"),
        (typeof(SpriteWidget), "slot"),
        (typeof(ScrollParentWidget), "list"),
    ];

    /// <summary>Makes the missing child; none unless somebody writes the clip libraries.</summary>
    public static DisplayObject? Add<T>(DisplayObject owner, string name)
        where T : Widget =>
        App.Clips.Sketch is { } sketch && owner is MovieClip clip && !sOptional.Contains(name)
            ? sketch.Add(clip, name, KindOf(typeof(T)))
            : null;

    private static string KindOf(Type widget) =>
        sKinds.FirstOrDefault(kind => kind.Widget.IsAssignableFrom(widget)).Kind ?? "clip";
}
