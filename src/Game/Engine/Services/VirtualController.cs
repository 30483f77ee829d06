namespace Vantrel.Engine;

/// <summary>Marks a handler of commands that <see cref="VirtualController"/> passes on.</summary>
public interface IVirtualController;

/// <summary>Finds who takes commands of a class now, so that a button need not know the battle's phase.</summary>
public class VirtualController : IService
{
    private readonly ClassRegistry<IVirtualController> mControllerList = new();

    public void RegisterVirtualController<T>(T controller)
        where T : class, IVirtualController => RegisterVirtualController(typeof(T), controller);

    public void RegisterVirtualController(Type type, IVirtualController controller) =>
        mControllerList.Add(type, controller, UnregisterVirtualController);

    public void UnregisterVirtualController<T>() => UnregisterVirtualController(typeof(T));

    public void UnregisterVirtualController(Type type) => mControllerList.Remove(type);

    /// <summary>The handler registered for a class; without one, a new handler whose commands do nothing.</summary>
    public T GetVirtualController<T>()
        where T : class, IVirtualController, new() => mControllerList.Find(typeof(T)) as T ?? new T();
}
