namespace Vantrel.Adventure;

/// <summary>Something that happens in a turn of a story. As it is, it does nothing and takes no time.</summary>
public class AdvCommand
{
    public virtual bool IsFinished => true;

    /// <summary>Whether the balloon may invite the next tap, as it does during a loop.</summary>
    public virtual bool IsEndable => IsFinished;

    /// <summary>Whether it shuts the other commands out; none does, and nobody asks.</summary>
    public virtual bool IsBlock => false;

    internal static AdventureExecutor Executor => ServiceLocator.Require<AdventureExecutor>();
    internal static AdvGuiManager Stage => AdvGuiManager.Current;
    internal static AdvBackgroundRootWidget Scenery => Stage.BackgroundRoot;

    public static Colour SetAlpha(Colour color, float alpha) => color with { A = alpha };

    public static Colour IntToColor(int rgba) =>
        new((byte)rgba / 255f, (byte)(rgba >> 8) / 255f, (byte)(rgba >> 16) / 255f, (byte)(rgba >> 24) / 255f);

    public static uint ColorToUInt32(Colour color) =>
        (uint)(color.R * 255) | (uint)(color.G * 255) << 8 | (uint)(color.B * 255) << 16 | (uint)(color.A * 255) << 24;

    public static Colour Vector3ToColor(Vector3 rgb, float alpha) => new(rgb.X, rgb.Y, rgb.Z, alpha);

    public static Vector3 ColorToVector3(Colour color) => new(color.R, color.G, color.B);

    /// <summary>A time that would never be over counts as none.</summary>
    public static float Duration(float seconds) => float.IsFinite(seconds) ? Math.Max(seconds, 0) : 0;

    public virtual void OnBegin() { }

    public virtual void Update() { }

    public virtual void OnEnd() { }

    /// <summary>The player has tapped.</summary>
    public virtual void OnTurnEnding() { }

    /// <summary>Brings the effect to its end at once.</summary>
    public virtual void GotoTurnEnd() { }

    /// <summary>Leaves behind what the command would, without showing it.</summary>
    public void Skip()
    {
        OnBegin();
        GotoTurnEnd();
        OnEnd();
    }
}

/// <summary>Does one thing and is over.</summary>
public sealed class AdvCommand_AtOnce(Action action) : AdvCommand
{
    public override void OnBegin() => action();
}

/// <summary>Holds the turn until something has come about.</summary>
public sealed class AdvCommand_Await(Func<bool> isOver, Action? begin = null) : AdvCommand
{
    public override bool IsFinished => isOver();

    public override void OnBegin() => begin?.Invoke();
}
