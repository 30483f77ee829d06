namespace Vantrel.Runtime.Clips;

/// <summary>The blueprint of a clip: its timeline and what lies on it.</summary>
public sealed class Symbol
{
    public static readonly Symbol Empty = new() { Path = "" };

    private int[]? mChanging;
    private int[]? mAll;

    /// <summary>The linkage path, such as "CommonPopup.swf:mcMain"; parts of a symbol add their instance names.</summary>
    public required string Path { get; init; }
    public int Frames { get; init; } = 1;
    public float Width { get; init; }
    public float Height { get; init; }

    /// <summary>Fixed bounds; empty where they follow the content.</summary>
    public Area Bounds { get; init; }

    /// <summary>The middle that alone stretches when the clip is scaled.</summary>
    public Area? Grid { get; init; }

    /// <summary>Nothing of the clip shows outside this area.</summary>
    public Area? Cut { get; init; }

    /// <summary>False for a symbol that takes touches also while it is fully transparent.</summary>
    public bool ChecksAlpha { get; init; } = true;

    /// <summary>The clip runs by itself, over and over.</summary>
    public bool PlaysAlone { get; init; }

    /// <summary>The frames are states, such as pressed, and never play.</summary>
    public bool ShowsState { get; init; }

    /// <summary>The clip always shows the frame of the clip that holds it.</summary>
    public bool FollowsParent { get; init; }

    internal Placement[] Placements { get; init; } = [];
    internal int[] AllPlacements => mAll ??= [.. Enumerable.Range(0, Placements.Length)];
    internal int[] ChangingPlacements => mChanging ??= [.. AllPlacements.Where(i => Placements[i].Changes)];
}

/// <summary>Where and how an object stands on one frame.</summary>
internal readonly record struct Pose(float X, float Y, float ScaleX = 1, float ScaleY = 1, float Rotation = 0, float Alpha = 1)
{
    public Matrix3x2 Matrix
    {
        get
        {
            if (Rotation == 0)
                return new Matrix3x2(ScaleX, 0, 0, ScaleY, X, Y);
            var (sin, cos) = MathF.SinCos(Rotation * MathF.PI / 180);
            return new Matrix3x2(cos * ScaleX, sin * ScaleX, -sin * ScaleY, cos * ScaleY, X, Y);
        }
    }
}

/// <summary>One object on the timeline of a symbol.</summary>
internal abstract class Placement
{
    public required string Name { get; init; }

    /// <summary>One pose for each frame, or a single one.</summary>
    public required Pose[] Poses { get; init; }

    /// <summary>On which frames the object is there; none means all.</summary>
    public bool[]? Presence { get; init; }

    public bool IsKeyed => Poses.Length > 1;
    public virtual bool Changes => IsKeyed || Presence != null;

    public bool IsOn(int frame) => Presence == null || Presence[frame];

    public ref readonly Pose PoseAt(int frame) => ref Poses[Poses.Length > 1 ? frame : 0];

    /// <summary>Makes the object for one clip.</summary>
    public abstract DisplayObject Make(MovieClip owner);
}

/// <summary>A clip on a timeline.</summary>
internal sealed class ClipPlacement(Symbol symbol) : Placement
{
    public Symbol Symbol => symbol;

    /// <summary>The place that its line gives it, without the keys by which it comes and goes.</summary>
    public Pose Rest { get; init; }

    public override bool Changes => base.Changes || symbol.FollowsParent;

    public override DisplayObject Make(MovieClip owner) => owner.MakeClip(symbol);
}

/// <summary>A text field on a timeline.</summary>
internal sealed class TextPlacement(TextStyle style, float width, float height, string text) : Placement
{
    public override bool Changes => base.Changes || style.Effects.Length > 1;

    public override DisplayObject Make(MovieClip owner)
    {
        var field = owner.MakeTextField(style, width, height);
        field.Text = text;
        return field;
    }
}

/// <summary>Drawn artwork on a timeline.</summary>
internal sealed class ShapePlacement(Picture[] pictures) : Placement
{
    public Picture[] Pictures => pictures;
    public override bool Changes => base.Changes || pictures.Length > 1;

    public override DisplayObject Make(MovieClip owner) => new Shape(pictures);
}
