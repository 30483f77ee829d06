using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Engine;

/// <summary>Tells one channel of touches when a press and a release happen.</summary>
public abstract class InputManagerParameter
{
    /// <summary>The update of the channel.</summary>
    public Action? OnUpdate;

    /// <summary>Hooks itself into the callback that will drive the channel.</summary>
    protected InputManagerParameter([NotNull] ref Action? onUpdate) => onUpdate += Update;

    public virtual void Update() => Multicast.Raise(OnUpdate);

    public abstract bool IsMouseDown();
    public abstract bool IsMouseUp();
}

/// <summary>Sees every touch.</summary>
public class InputManagerParameter_Any(ref Action? onUpdate) : InputManagerParameter(ref onUpdate)
{
    public override bool IsMouseDown() => App.Input.Pointer.IsDown;

    public override bool IsMouseUp() => App.Input.Pointer.IsUp;
}
