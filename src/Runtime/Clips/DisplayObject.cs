namespace Vantrel.Runtime.Clips;

/// <summary>Anything that a clip can show: it has a place below its parent, a look, and listeners.</summary>
public abstract class DisplayObject
{
    private static readonly int sEventCount = Enum.GetValues<ClipEvent>().Length;

    private Action<DisplayObject>?[]? mListeners;
    private float mX;
    private float mY;
    private float mRotation;
    private float mScaleX = 1;
    private float mScaleY = 1;
    private Colour mColour = Colour.White;
    private SetByCode mSetByCode;

    /// <summary>The instance name; the game finds the object by it.</summary>
    public string Name { get; set; } = "";
    public DisplayContainer? Parent { get; internal set; }

    /// <summary>A free slot for whatever the game binds to the object.</summary>
    public object? UserData { get; set; }

    public float X
    {
        get => mX;
        set
        {
            mX = value;
            mSetByCode |= SetByCode.Position;
        }
    }
    public float Y
    {
        get => mY;
        set
        {
            mY = value;
            mSetByCode |= SetByCode.Position;
        }
    }
    public float ScaleX
    {
        get => mScaleX;
        set
        {
            mScaleX = value;
            mSetByCode |= SetByCode.Scale;
        }
    }
    public float ScaleY
    {
        get => mScaleY;
        set
        {
            mScaleY = value;
            mSetByCode |= SetByCode.Scale;
        }
    }

    /// <summary>Degrees, clockwise.</summary>
    public float Rotation
    {
        get => mRotation;
        set
        {
            mRotation = value;
            mSetByCode |= SetByCode.Rotation;
        }
    }

    public Vector2 Position
    {
        get => new(mX, mY);
        set
        {
            X = value.X;
            Y = value.Y;
        }
    }
    public Vector2 Scale
    {
        get => new(mScaleX, mScaleY);
        set
        {
            ScaleX = value.X;
            ScaleY = value.Y;
        }
    }

    public bool Visible { get; set; } = true;

    /// <summary>Multiplies the colours of the object and of everything below it.</summary>
    public Colour ColorTransform
    {
        get => mColour;
        set
        {
            mColour = value;
            mSetByCode |= SetByCode.Colour;
        }
    }
    public float Alpha
    {
        get => mColour.A;
        set => ColorTransform = mColour with { A = value };
    }

    /// <summary>In the object's own coordinates: nothing below the object is drawn or touched outside it.</summary>
    public Area? ClipRect { get; set; }

    /// <summary>The size with which the object was authored.</summary>
    public float SrcWidth { get; set; }
    public float SrcHeight { get; set; }

    /// <summary>What the object covers, in its own coordinates. Invisible parts do not count.</summary>
    public abstract Area Bounds { get; }

    /// <summary>The place of the object as one matrix, from its own to its parent's coordinates.</summary>
    public Matrix3x2 Matrix => new Pose(mX, mY, mScaleX, mScaleY, mRotation).Matrix;

    /// <summary>The stage that shows the object, or none.</summary>
    public Stage? Stage
    {
        get
        {
            var top = this;
            while (top.Parent != null)
                top = top.Parent;
            return (top as StageRoot)?.Owner;
        }
    }

    /// <summary>The pointer in the object's own coordinates; the origin while no stage shows the object.</summary>
    public Vector2 PointerPosition => Stage is { } stage ? GlobalToLocal(stage.PointerPosition) : Vector2.Zero;

    public Vector2 LocalToGlobal(Vector2 point)
    {
        for (var at = this; at != null; at = at.Parent)
            point = Vector2.Transform(point, at.Matrix);
        return point;
    }

    public Vector2 GlobalToLocal(Vector2 point) => ToLocal(Parent?.GlobalToLocal(point) ?? point);

    public void AddListener(ClipEvent happening, Action<DisplayObject> listener)
    {
        mListeners ??= new Action<DisplayObject>?[sEventCount];
        mListeners[(int)happening] += listener;
    }

    public void RemoveListener(ClipEvent happening, Action<DisplayObject> listener)
    {
        if (mListeners != null)
            mListeners[(int)happening] -= listener;
    }

    public bool HasListener(ClipEvent happening) => mListeners?[(int)happening] != null;

    /// <summary>Says goodbye when the object is removed with everything around it. It may be shown again later.</summary>
    public virtual void OnRemove() { }

    /// <summary>Runs once per frame of the stage while the object is shown.</summary>
    protected internal virtual void UpdateFrame() => Raise(ClipEvent.EnterFrame);

    /// <summary>What takes a touch at a point of the parent's coordinates.</summary>
    protected internal virtual DisplayObject? FindTouched(Vector2 point) => null;

    /// <summary>Adds the object's picture to what will be drawn.</summary>
    protected internal abstract void Draw(DrawList list, in DrawState state);

    internal void Raise(ClipEvent happening)
    {
        if (mListeners?[(int)happening] is { } listener)
            Run(listener, this);
    }

    /// <summary>Calls back; one failing listener must not stop the others or freeze the screen.</summary>
    internal static void Run<T>(Action<T> listener, T argument)
        where T : DisplayObject
    {
        try
        {
            listener(argument);
        }
        catch (Exception error) when (App.Survives(error, $"A listener of {argument} failed")) { }
    }

    internal Vector2 ToLocal(Vector2 point)
    {
        // Most objects are only moved, and a touch asks all of them.
        if (mRotation == 0 && mScaleX == 1 && mScaleY == 1)
            return point - Position;
        return Matrix3x2.Invert(Matrix, out var inverse) ? Vector2.Transform(point, inverse) : new Vector2(float.NaN);
    }

    /// <summary>Takes over what the timeline says, except for what code has set.</summary>
    internal void Follow(in Pose pose)
    {
        if ((mSetByCode & SetByCode.Position) == 0)
        {
            mX = pose.X;
            mY = pose.Y;
        }
        if ((mSetByCode & SetByCode.Scale) == 0)
        {
            mScaleX = pose.ScaleX;
            mScaleY = pose.ScaleY;
        }
        if ((mSetByCode & SetByCode.Rotation) == 0)
            mRotation = pose.Rotation;
        if ((mSetByCode & SetByCode.Colour) == 0)
            mColour = new Colour(1, 1, 1, pose.Alpha);
    }

    public override string ToString() => $"{GetType().Name} {Path}";

    private string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>What a frame of the timeline must no longer change.</summary>
    [Flags]
    private enum SetByCode
    {
        Position = 1,
        Scale = 2,
        Rotation = 4,
        Colour = 8,
    }
}

/// <summary>What can happen to a display object.</summary>
public enum ClipEvent
{
    Down,
    Up,
    Click,
    Move,

    /// <summary>The press has turned out to be something else, and will be no click.</summary>
    Cancel,

    /// <summary>The wheel was turned with the pointer over the object.</summary>
    Wheel,
    EnterFrame,
}
