namespace Vantrel.Runtime.Clips;

/// <summary>A display object with children. Later children are drawn above earlier ones.</summary>
public abstract class DisplayContainer : DisplayObject
{
    private readonly List<DisplayObject> mChildren = [];

    public IReadOnlyList<DisplayObject> Children => mChildren;
    public int ChildCount => mChildren.Count;

    public override Area Bounds => ChildrenBounds();

    /// <summary>What lies in it looks as before until all of it is painted, and then changes together.</summary>
    public bool ChangesAtOnce { get; set; }

    /// <summary>The next picture shows what it is by then, and what has yet to be painted follows.</summary>
    public bool AwaitsNothing { get; set; }

    /// <summary>Its number among the parts of the last picture that has shown it.</summary>
    internal int Part { get; set; }

    public DisplayObject? Child(int index) => index >= 0 && index < mChildren.Count ? mChildren[index] : null;

    /// <summary>The first child of an instance name, upper and lower case as written.</summary>
    public DisplayObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in mChildren)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    public int IndexOf(DisplayObject child) => mChildren.IndexOf(child);

    /// <summary>Puts an object on top. One that is a child already keeps its place.</summary>
    public void AddChild(DisplayObject child) => AddChildAt(child, mChildren.Count);

    public void AddChildAt(DisplayObject child, int index)
    {
        if (child.Parent == this)
            return;
        for (DisplayObject? above = this; above != null; above = above.Parent)
            if (above == child)
                throw new ArgumentException($"{child} cannot be put into itself.");
        child.Parent?.RemoveChild(child);
        mChildren.Insert(Math.Clamp(index, 0, mChildren.Count), child);
        child.Parent = this;
    }

    /// <summary>Takes an object out; one that is no child stays where it is.</summary>
    public virtual void RemoveChild(DisplayObject? child)
    {
        if (child?.Parent != this)
            return;
        mChildren.Remove(child);
        child.Parent = null;
    }

    /// <summary>Says goodbye to everything below, the deepest first, and takes all children out.</summary>
    public void RemoveAllChildren()
    {
        SayGoodbye();
        while (mChildren.Count > 0)
            RemoveChild(mChildren[^1]);
    }

    protected internal override void UpdateFrame()
    {
        base.UpdateFrame();
        UpdateChildren();
    }

    /// <summary>Gives every child its frame, whatever the children do to the list meanwhile.</summary>
    protected void UpdateChildren()
    {
        if (mChildren.Count == 0)
            return;
        var walk = App.Clips.Walk;
        int first = walk.Count;
        foreach (var child in mChildren)
            walk.Add(child);
        int end = walk.Count;
        for (int i = first; i < end; i++)
            if (walk[i].Parent == this)
                walk[i].UpdateFrame();
        walk.RemoveRange(first, end - first);
    }

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        var start = list.Keeper?.Begin() ?? default;
        foreach (var child in mChildren)
            if (child.Visible && state.Below(child, out var below))
                child.Draw(list, below);
        list.Keeper?.End(this, start, state);
    }

    protected DisplayObject? FindTouchedChild(Vector2 point)
    {
        for (int i = mChildren.Count - 1; i >= 0; i--)
            if (mChildren[i].FindTouched(point) is { } found)
                return found;
        return null;
    }

    protected Area ChildrenBounds()
    {
        float left = float.MaxValue;
        float top = float.MaxValue;
        float right = float.MinValue;
        float bottom = float.MinValue;
        foreach (var child in mChildren)
        {
            if (!child.Visible)
                continue;
            var area = child.ClipRect is { } clip ? clip.Intersect(child.Bounds) : child.Bounds;
            if (area.IsEmpty)
                continue;
            area = area.Transform(child.Matrix);
            left = MathF.Min(left, area.X);
            top = MathF.Min(top, area.Y);
            right = MathF.Max(right, area.Right);
            bottom = MathF.Max(bottom, area.Bottom);
        }
        return right < left ? default : new Area(left, top, right - left, bottom - top);
    }

    private void SayGoodbye()
    {
        foreach (var child in mChildren.ToArray())
        {
            if (child is DisplayContainer below)
                below.SayGoodbye();
            else
                child.OnRemove();
        }
        OnRemove();
    }
}
