using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public abstract partial class Widget
{
    public Widget? Parent => mDisplayObject.Parent?.UserData as Widget;

    /// <summary>The widget of the stage that shows this one.</summary>
    public Widget? Root => mDisplayObject.Stage?.Root.UserData as Widget;

    protected DisplayContainer? mContainer => mDisplayObject as DisplayContainer;

    /// <summary>Puts a widget above all others in this one. One that is in it already keeps its place.</summary>
    public void AddChild(Widget child) => mContainer!.AddChild(child.mDisplayObject);

    public void AddChildAt(Widget child, int index) => mContainer!.AddChildAt(child.mDisplayObject, index);

    /// <summary>Takes a widget out; one that is not in this one stays where it is.</summary>
    public void RemoveChild(Widget? child, bool isDestroy = false)
    {
        if (child == null) return;
        if (isDestroy) child.DestroySelf();
        mContainer!.RemoveChild(child.mDisplayObject);
    }

    public void RemoveAllChildren(bool isDestroy = false)
    {
        if (isDestroy) DestroyAllChildren();
        mContainer!.RemoveAllChildren();
    }

    public void RemoveFromParent() => mDisplayObject.Parent?.RemoveChild(mDisplayObject);

    /// <summary>Lets this widget and then all below it release what they hold.</summary>
    public void DestroySelf()
    {
        Release();
        DestroyAllChildren();
    }

    /// <summary>Lets all widgets below this one release what they hold, the deepest first. They stay in place.</summary>
    public void DestroyAllChildren()
    {
        if (mContainer == null) return;
        foreach (var child in mContainer.Children.ToArray()) // a widget may take others out as it goes
        {
            if (child.UserData is not Widget widget) continue;
            widget.DestroyAllChildren();
            widget.Release();
        }
    }

    public int GetChildCount() => mContainer!.ChildCount;
    public Widget? GetChildAtIndex(int index) => GetChildObjectAtIndex(index)?.UserData as Widget;
    public DisplayObject? GetChildObjectByName(string name) => mContainer?.Child(name);
    public DisplayObject? GetChildObjectAtIndex(int index) => mContainer?.Child(index);

    private void Release()
    {
        StopAnimators();
        OnDestroy();
    }
}
