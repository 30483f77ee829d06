using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Runtime;

/// <summary>A part of a scene object that acts at fixed moments of its life and of each frame.</summary>
public abstract class Component
{
    private bool mEnabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The scene in which the component lives. Only those of templates live in none.</summary>
    public Scene Scene => Object.Scene ?? throw new InvalidOperationException($"{Object} is in no scene.");

    public bool Enabled
    {
        get => mEnabled;
        set
        {
            if (mEnabled == value)
                return;
            mEnabled = value;
            Object?.Refresh(this);
        }
    }

    /// <summary>False from the moment something destroys the component, although its last hooks are still to come.</summary>
    public bool IsAlive { get; internal set; } = true;

    public bool IsActiveAndEnabled => IsOn;

    internal Hooks OverriddenHooks => HookTable.Of(GetType());
    internal bool IsAwake { get; set; }
    internal bool IsOn { get; set; }
    internal bool IsStarted { get; set; }

    /// <summary>Once, when the object is first active; every object made together with it can be found already.</summary>
    protected virtual void Wake() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the component's first frame.</summary>
    protected virtual void Start() { }

    protected virtual void FixedUpdate() { }

    protected virtual void Update() { }

    /// <summary>Between all updates and all late updates: poses and particles move here.</summary>
    protected virtual void Animate() { }

    protected virtual void LateUpdate() { }

    protected virtual void OnDisable() { }

    /// <summary>At the end of the frame in which the component was destroyed, if it ever woke.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>
    /// Forgets what is large, once every component that went with this one has said goodbye: somebody may know it for long.
    /// </summary>
    internal virtual void LetGo() { }

    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    protected virtual void OnLowMemory() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>Runs a routine that ends with this component. Its first step runs before this returns.</summary>
    public Routine StartRoutine(IEnumerator body) => App.Routines.Start(this, body);

    /// <summary>Ends the routine, and any that waits for it in its own nesting.</summary>
    public void StopRoutine(IEnumerator body) => App.Routines.Stop(body);

    public void StopAllRoutines() => App.Routines.StopAll(this);

    /// <summary>Runs an action after the given scaled seconds; 0 is the next frame.</summary>
    public Routine After(Action action, float seconds) => StartRoutine(Repeated(action, seconds, null));

    public Routine Every(Action action, float first, float seconds) => StartRoutine(Repeated(action, first, seconds));

    public void Destroy() => Object.DestroyComponent(this);

    internal void Call(Hooks hook, bool value)
    {
        switch (hook)
        {
            case Hooks.Wake:
                Wake();
                break;
            case Hooks.OnEnable:
                OnEnable();
                break;
            case Hooks.Start:
                Start();
                break;
            case Hooks.FixedUpdate:
                FixedUpdate();
                break;
            case Hooks.Update:
                Update();
                break;
            case Hooks.Animate:
                Animate();
                break;
            case Hooks.LateUpdate:
                LateUpdate();
                break;
            case Hooks.OnDisable:
                OnDisable();
                break;
            case Hooks.OnDestroy:
                OnDestroy();
                break;
            case Hooks.OnPause:
                OnPause(value);
                break;
            case Hooks.OnFocus:
                OnFocus(value);
                break;
            case Hooks.OnQuit:
                OnQuit();
                break;
            case Hooks.OnLowMemory:
                OnLowMemory();
                break;
        }
    }

    private static IEnumerator Repeated(Action action, float first, float? interval)
    {
        yield return new WaitSeconds(first);
        while (true)
        {
            action();
            if (interval == null)
                yield break;
            yield return new WaitSeconds(interval.Value);
        }
    }
}

/// <summary>Tests for things that may be missing or destroyed.</summary>
public static class AliveExtensions
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { IsAlive: true };

    public static bool Exists([NotNullWhen(true)] this Component? thing) => thing is { IsAlive: true };
}
