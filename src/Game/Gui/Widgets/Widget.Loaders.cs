using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.ExceptionServices;
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public abstract partial class Widget
{
    private static readonly PerGame<(Type Widget, DisplayObject Object)?> sLoading = new();

    /// <summary>Makes the clip of a linkage path, such as "NowLoading.swf:mcLoading", and a widget for it.</summary>
    public static T CreateWidget<T>(string path)
        where T : Widget, new() => LoadWidget<T>(new CustomMovieClip(path));

    /// <summary>Makes a widget for a display object; none for none.</summary>
    [return: NotNullIfNotNull(nameof(displayObject))]
    public static T? LoadWidget<T>(DisplayObject? displayObject)
        where T : Widget, new()
    {
        if (displayObject == null)
            return null;
        var outer = sLoading.Value;
        sLoading.Value = (typeof(T), displayObject);
        try
        {
            return new T();
        }
        catch (TargetInvocationException failure) when (failure.InnerException is { } cause)
        {
            // new T() wraps what a constructor throws.
            ExceptionDispatchInfo.Throw(cause);
            throw;
        }
        finally
        {
            sLoading.Value = outer;
        }
    }

    public T? LoadWidgetAtIndex<T>(int index)
        where T : Widget, new() => LoadWidget<T>(GetChildObjectAtIndex(index));

    public T? LoadWidgetByName<T>(string name)
        where T : Widget, new() => LoadWidget<T>(GetChildObjectByName(name));

    public T? LoadWidgetByName<T>(string name, int soundId)
        where T : Widget, new() => WithSound(LoadWidgetByName<T>(name), soundId);

    /// <summary>Binds a widget that exists already.</summary>
    public Widget? LoadWidgetByName(string name, Widget? widget)
    {
        if (widget == null || GetChildObjectByName(name) is not { } child)
            return null;
        widget.Initialize(child);
        return widget;
    }

    /// <summary>Binds an object further below, found by instance names with slashes between them.</summary>
    public T? LoadWidgetByPath<T>(string path)
        where T : Widget, new() => LoadWidget<T>(FindPart(path));

    public T? LoadWidgetByPath<T>(string path, int soundId)
        where T : Widget, new() => WithSound(LoadWidgetByPath<T>(path), soundId);

    /// <summary>Binds children whose names end in a rising number, up to the first that is missing.</summary>
    public List<T> LoadWidgetListByName<T>(string name, int firstIndex = 0, int digits = 0)
        where T : Widget, new()
    {
        var found = new List<T>();
        while (LoadWidget<T>(GetChildObjectByName(name + (firstIndex + found.Count).ToString($"D{digits}"))) is { } widget)
            found.Add(widget);
        return found;
    }

    /// <summary>A widget for every clip directly in this one.</summary>
    public List<T> LoadAllWidgets<T>()
        where T : Widget, new() => GetAllObjectsOfType<MovieClip>().ConvertAll(clip => LoadWidget<T>(clip));

    public List<T> GetAllObjectsOfType<T>()
        where T : DisplayObject => [.. Container.Children.OfType<T>()];

    // The type tells a widget from those that its field initialisers make before its turn comes.
    private DisplayObject? TakeLoadedObject()
    {
        if (sLoading.Value is not { } loading || loading.Widget != GetType())
            return null;
        sLoading.Value = null;
        return loading.Object;
    }

    private static T? WithSound<T>(T? widget, int soundId)
        where T : Widget
    {
        widget?.SetSoundEffect(soundId);
        return widget;
    }
}
