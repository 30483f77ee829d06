/*
 * Carries components through their hooks from waking to destruction. SceneObject passes a new
 * component to Enter and then to Refresh, which compares its flags with the state last announced
 * and calls the hooks for what changed; newly enabled ones queue for StartNew, and only after that
 * does Run include them. Condemn merely queues, and Bury later gives the last hooks and drops the
 * dead from the listener lists. Hooks may re-enter this class by making or destroying things, so
 * flags change before a hook is called, and lists are copied, swapped or walked by index.
 */
namespace Vantrel.Runtime;

/// <summary>Calls the hooks of all components in their order and buries what was destroyed.</summary>
internal sealed class Lifecycle(GameRuntime game)
{
    // The components that have a hook, at the number of the hook's bit.
    private readonly List<Component>[] mListeners =
    [
        .. Enum.GetValues<Hooks>().Where(hook => hook != Hooks.None).Select(_ => new List<Component>()),
    ];
    private readonly List<Component> mHeldBack = [];
    private readonly List<SceneObject> mCondemnedObjects = [];
    private readonly List<Component> mCondemnedComponents = [];
    private List<Component> mToStart = [];
    private List<Component> mStarting = [];
    private int mAssemblies;
    private bool mHasDead;

    /// <summary>Lets several objects be made and linked before the first of their hooks runs.</summary>
    public void Assemble(Action build)
    {
        // A depth and not a flag, since builds can nest: only the outermost one refreshes what was
        // held back.
        mAssemblies++;
        try
        {
            build();
        }
        finally
        {
            mAssemblies--;
        }
        if (mAssemblies > 0)
            return;
        // Copied and cleared first, since a hook may assemble more objects and so use the
        // held-back list during the loop.
        var made = mHeldBack.ToArray();
        mHeldBack.Clear();
        foreach (var component in made)
            Refresh(component);
    }

    public void Enter(Component component)
    {
        int hooks = (int)component.OverriddenHooks;
        for (int bit = 0; bit < mListeners.Length; bit++)
            if ((hooks & 1 << bit) != 0)
                mListeners[bit].Add(component);
    }

    /// <summary>Wakes, enables or disables a component as its own and its object's flags now ask.</summary>
    public void Refresh(Component component)
    {
        if (!component.IsAlive)
            return;
        if (mAssemblies > 0)
        {
            mHeldBack.Add(component);
            return;
        }
        if (!component.IsAwake && component.Object.ActiveInHierarchy)
        {
            component.IsAwake = true;
            Call(component, Hooks.Wake);
        }
        // Read after Wake, which may itself have disabled or destroyed the component; then no
        // OnEnable follows.
        bool isOn = component.IsAlive && component.Enabled && component.Object.ActiveInHierarchy;
        if (isOn == component.IsOn)
            return;
        // Set before the hook runs, so that a refresh from inside it does not repeat the hook.
        component.IsOn = isOn;
        if (isOn && !component.IsStarted)
            mToStart.Add(component);
        if (isOn)
            Call(component, Hooks.OnEnable);
        else
            Call(component, Hooks.OnDisable);
    }

    /// <summary>Starts what was made before this frame; what starting makes waits for the next one.</summary>
    public void StartNew()
    {
        (mToStart, mStarting) = (mStarting, mToStart);
        foreach (var component in mStarting)
        {
            // A component turned off and on again before its start is queued twice; IsStarted
            // stops the second. One that is off now is dropped, and Refresh queues it again when
            // it comes back on.
            if (!component.IsOn || !component.IsAlive || component.IsStarted)
                continue;
            component.IsStarted = true;
            Call(component, Hooks.Start);
        }
        mStarting.Clear();
    }

    public void Run(Hooks phase)
    {
        var listeners = Listeners(phase);
        // Listeners added by a hook wait for the next run. Only Bury removes entries, so it must
        // not run inside this loop.
        int count = listeners.Count;
        for (int i = 0; i < count; i++)
            if (listeners[i] is { IsOn: true, IsStarted: true, IsAlive: true } component)
                Call(component, phase);
    }

    /// <summary>Passes on what happened to the whole application.</summary>
    public void Tell(Hooks happening, bool value = true)
    {
        // Asks for IsAwake and not IsOn, so disabled components hear this too once they have
        // woken.
        foreach (var component in Listeners(happening).ToArray())
            if (component is { IsAwake: true, IsAlive: true })
                Call(component, happening, value);
    }

    public void Condemn(SceneObject thing) => mCondemnedObjects.Add(thing);

    public void Condemn(Component component) => mCondemnedComponents.Add(component);

    /// <summary>Runs the last hooks of everything destroyed in this frame, and of what those hooks destroy.</summary>
    public void Bury()
    {
        // The count is read anew in each pass, so components condemned by these hooks are handled
        // here as well.
        for (int i = 0; i < mCondemnedComponents.Count; i++)
            Remove(mCondemnedComponents[i]);
        mCondemnedComponents.Clear();
        for (int i = 0; i < mCondemnedObjects.Count; i++)
            Remove(mCondemnedObjects[i]);
        mCondemnedObjects.Clear();
        // Hooks of the dying objects may have condemned single components after the first loop
        // ended.
        if (mCondemnedComponents.Count > 0)
            Bury();
        if (!mHasDead)
            return;
        mHasDead = false;
        foreach (var listeners in mListeners)
            listeners.RemoveAll(static component => !component.IsAlive);
    }

    public void Remove(SceneObject thing)
    {
        if (thing.Scene != null)
        {
            Component[] components = [.. thing.Subtree().SelectMany(part => part.Components)];
            foreach (var component in components)
                SayGoodbye(component);
            foreach (var component in components)
                component.LetGo();
        }
        thing.Transform.Detach();
    }

    private void Remove(Component component)
    {
        SayGoodbye(component);
        component.LetGo();
        component.Object.Unlink(component);
    }

    /// <summary>
    /// Clearing the flags makes a second pass harmless, as for a condemned child whose parent then
    /// goes by DestroyNow. A component that never woke gets no OnDestroy.
    /// </summary>
    private void SayGoodbye(Component component)
    {
        mHasDead = true;
        App.Routines.StopAll(component);
        if (component.IsOn)
        {
            component.IsOn = false;
            Call(component, Hooks.OnDisable);
        }
        if (!component.IsAwake)
            return;
        component.IsAwake = false;
        Call(component, Hooks.OnDestroy);
    }

    /// <summary>
    /// Update is 1 &lt;&lt; 4, so its list has index 4. The hook must be a single bit: None would
    /// give 32, beyond the array.
    /// </summary>
    private List<Component> Listeners(Hooks hook) => mListeners[BitOperations.TrailingZeroCount((int)hook)];

    private void Call(Component component, Hooks hook, bool value = false)
    {
        try
        {
            component.Call(hook, value);
        }
        catch (Exception error) when (game.Survives(error, $"{component.GetType().Name} on {component.Object} failed")) { }
    }
}
