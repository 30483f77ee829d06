namespace Vantrel.Runtime;

/// <summary>One finger on the screen, or the mouse with its button held. Positions are pixels from the bottom left.</summary>
public sealed class Finger
{
    // The game needs to see a press for a whole frame before its release, however short the tap was.
    private const int FramesBetweenChanges = 2;

    private int mFramesSinceChange = FramesBetweenChanges;

    public Vector2 Position { get; private set; }

    /// <summary>How far the finger moved since the frame before.</summary>
    public Vector2 Movement { get; private set; }

    /// <summary>Where the finger last touched down or was lifted.</summary>
    public Vector2 ChangedAt { get; private set; }
    public bool IsHeld { get; private set; }

    /// <summary>True in the one frame in which the finger touched down.</summary>
    public bool IsDown { get; private set; }

    /// <summary>True in the one frame in which the finger was lifted.</summary>
    public bool IsUp { get; private set; }

    internal void BeginFrame()
    {
        IsDown = false;
        IsUp = false;
        Movement = Vector2.Zero;
        mFramesSinceChange++;
    }

    /// <summary>Takes an event in; false when it must wait for a later frame.</summary>
    internal bool Accept(PointerEvent happened)
    {
        // A mouse that hurries away from its click drags nothing.
        if (mFramesSinceChange == 0)
            return false;
        if (happened.Held != null && happened.Held != IsHeld)
        {
            if (mFramesSinceChange < FramesBetweenChanges)
                return false;
            mFramesSinceChange = 0;
            IsHeld = happened.Held.Value;
            IsDown = IsHeld;
            IsUp = !IsHeld;
            ChangedAt = happened.Position;
            // A mouse on its way to the press has dragged nothing yet.
            if (IsDown)
            {
                Position = happened.Position;
                Movement = Vector2.Zero;
            }
        }
        Movement += happened.Position - Position;
        Position = happened.Position;
        return true;
    }
}

/// <summary>A finger moved, touched down or was lifted.</summary>
internal readonly record struct PointerEvent(int Finger, Vector2 Position, bool? Held);
