using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>
/// Gives one object of a clip a meaning for the game: what it shows and what happens when it is touched. The tree of
/// widgets is the tree of the clips; a display object knows its widget.
/// </summary>
public abstract partial class Widget
{
    /// <summary>
    /// What LoadWidget makes is bound here, so its constructor finds its parts like any other. The rest waits for Initialize.
    /// </summary>
    protected Widget()
    {
        if (TakeLoadedObject() is { } displayObject)
            Initialize(displayObject);
    }

    protected Widget(DisplayObject displayObject) => Initialize(TakeLoadedObject() ?? displayObject);

    /// <summary>Free for the owner of the widget.</summary>
    public object? UserData { get; set; }
    public DisplayObject mDisplayObject { get; private set; } = null!;

    public string Name => mDisplayObject.Name;

    public Vector2 Position
    {
        get => mDisplayObject.Position;
        set => mDisplayObject.Position = value;
    }

    public Vector2 Scale
    {
        get => mDisplayObject.Scale;
        set => mDisplayObject.Scale = value;
    }

    /// <summary>Multiplies the colours of the widget and of all below it.</summary>
    public virtual Colour Color
    {
        get => mDisplayObject.ColorTransform;
        set => mDisplayObject.ColorTransform = value;
    }

    public virtual bool IsVisible
    {
        get => mDisplayObject.Visible;
        set
        {
            mDisplayObject.Visible = value;
            UpdateBackKeyEntry();
        }
    }

    /// <summary>Nothing of the widget is seen or touched outside this part of it.</summary>
    public Area? ClipRect
    {
        get => mDisplayObject.ClipRect;
        set => mDisplayObject.ClipRect = value;
    }

    /// <summary>What the widget covers, in its own coordinates.</summary>
    public Area BoundsRect => mDisplayObject.Bounds;

    /// <summary>
    /// For callers that measure right after a change. Bounds are measured when asked for, so there is nothing to do.
    /// </summary>
    public void ForceUpdateBoundsRect() { }

    /// <summary>The pointer in the widget's own coordinates.</summary>
    public Vector2 MousePosition => mDisplayObject.PointerPosition;

    public Vector2 LocalToGlobal(Vector2 point) => mDisplayObject.LocalToGlobal(point);

    /// <summary>The stretchable middle of a framed clip as it was authored; false for other objects.</summary>
    public bool TryGetScale9Rect(out Area rect)
    {
        rect = default;
        if (mDisplayObject is not CustomMovieClip { HasScale9: true } clip)
            return false;
        rect = clip.Scale9GridRect;
        return true;
    }

    /// <summary>Stretches a framed clip so that its middle covers a rectangle of the parent.</summary>
    public void SetScale9Rect(Area rect) => (mDisplayObject as CustomMovieClip)?.RebuildScale9Rect(rect);

    public override string ToString() => $"{GetType()} ({Name})";

    /// <summary>Binds the widget to what it shows.</summary>
    public void Initialize(DisplayObject displayObject)
    {
        mDisplayObject = displayObject;
        displayObject.UserData = this;
        mMouseDownEvent = new WidgetEvent(displayObject, ClipEvent.Down);
        mMouseUpEvent = new WidgetEvent(displayObject, ClipEvent.Up);
        mMouseClickEvent = new WidgetEvent(displayObject, ClipEvent.Click);
        mMouseMoveEvent = new WidgetEvent(displayObject, ClipEvent.Move);
        if (displayObject is MovieClip clip)
        {
            clip.MouseEnabled = false;
            clip.MouseChildrenEnabled = true;
            clip.InitializeScale9();
        }
        OnInitialize();
    }

    /// <summary>
    /// Sets up what base widgets need each time they are bound. Screens bind their parts in their constructor instead: this
    /// runs before it, when of a derived class only field initialisers and a primary constructor's parameters are there.
    /// </summary>
    protected virtual void OnInitialize() { }

    /// <summary>Releases what the widget holds. It is not used afterwards.</summary>
    protected virtual void OnDestroy() { }
}
