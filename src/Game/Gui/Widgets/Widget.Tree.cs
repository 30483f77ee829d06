using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public abstract partial class Widget
{
    public Widget? Parent => mDisplayObject.Parent?.UserData as Widget;

    public bool IsOnStage => mDisplayObject.Stage != null;

    /// <summary>The widget of the stage that shows this one.</summary>
    public Widget Root =>
        mDisplayObject.Stage?.Root.UserData as Widget ?? throw new InvalidOperationException($"{this} is on no stage.");

    protected DisplayContainer? mContainer => mDisplayObject as DisplayContainer;

    private DisplayContainer Container =>
        mContainer ?? throw new InvalidOperationException($"{this} shows nothing that holds others.");

    /// <summary>Puts a widget above all others in this one. One that is in it already keeps its place.</summary>
    public void AddChild(Widget child) => AddChildAt(child, GetChildCount());

    public void AddChildAt(Widget child, int index)
    {
        Container.AddChildAt(child.mDisplayObject, index);
        child.UpdateBackKeyEntry();
    }

    /// <summary>Takes a widget out; one that is not in this one stays where it is.</summary>
    public void RemoveChild(Widget? child, bool isDestroy = false)
    {
        if (child == null)
            return;
        if (isDestroy)
            child.DestroySelf();
        Container.RemoveChild(child.mDisplayObject);
        child.UpdateBackKeyEntry();
    }

    public void RemoveAllChildren(bool isDestroy = false)
    {
        if (isDestroy)
            DestroyAllChildren();
        var widgets = Container.Children.Select(child => child.UserData).OfType<Widget>().ToList();
        Container.RemoveAllChildren();
        foreach (var widget in widgets)
            widget.UpdateBackKeyEntry();
    }

    public void RemoveFromParent()
    {
        mDisplayObject.Parent?.RemoveChild(mDisplayObject);
        UpdateBackKeyEntry();
    }

    /// <summary>Lets this widget and then all below it release what they hold.</summary>
    public void DestroySelf()
    {
        Release();
        DestroyAllChildren();
    }

    /// <summary>Lets all widgets below this one release what they hold, the deepest first. They stay in place.</summary>
    public void DestroyAllChildren() => ReleaseAllBelow(mDisplayObject);

    public IEnumerable<Widget> VisibleChildren =>
        Enumerable.Range(0, GetChildCount()).Select(GetChildAtIndex).OfType<Widget>().Where(child => child.IsVisible);

    public int GetChildCount() => Container.ChildCount;

    public Widget? GetChildAtIndex(int index) => GetChildObjectAtIndex(index)?.UserData as Widget;

    public DisplayObject? GetChildObjectByName(string name) => mContainer?.Child(name);

    public DisplayObject? GetChildObjectAtIndex(int index) => mContainer?.Child(index);

    /// <summary>The last moment to take out children that this widget ends by itself.</summary>
    protected virtual void OnDestroyingChildren() { }

    // Clips without a widget are passed through: a part that was bound by its path may lie in one.
    private static void ReleaseAllBelow(DisplayObject owner)
    {
        if (owner is not DisplayContainer container)
            return;
        (owner.UserData as Widget)?.OnDestroyingChildren();
        foreach (var child in container.Children.ToArray()) // a widget may take others out as it goes
        {
            ReleaseAllBelow(child);
            (child.UserData as Widget)?.Release();
        }
    }

    private void Release()
    {
        StopAnimators();
        ReleaseBackKey();
        OnDestroy();
    }
}
