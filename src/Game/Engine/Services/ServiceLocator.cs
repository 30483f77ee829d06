namespace Vantrel.Engine;

/// <summary>Finds every service by its class, or by a base class that is a service too.</summary>
public static class ServiceLocator
{
    private static readonly PerGame<ClassRegistry<IService>> sServiceList = new(() => new());
    private static readonly PerGame<Action<IService>?> sOnRegistered = new();
    private static readonly PerGame<Action<IService>?> sOnUnregistered = new();

    public static Action<IService>? OnServiceRegisteredCallback
    {
        get => sOnRegistered.Value;
        set => sOnRegistered.Value = value;
    }

    public static Action<IService>? OnServiceUnregisteredCallback
    {
        get => sOnUnregistered.Value;
        set => sOnUnregistered.Value = value;
    }

    /// <summary>The service held under exactly this class, or none.</summary>
    public static T? Get<T>()
        where T : class => (T?)sServiceList.Value.Find(typeof(T));

    /// <summary>The same for a service that must be there.</summary>
    public static T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"The service {typeof(T).Name} is not registered.");

    /// <summary>
    /// For a service that a screen may have registered in a form of its own, and that anybody else makes on first use.
    /// </summary>
    public static T GetOrRegister<T>(Func<T> create)
        where T : class, IService
    {
        if (Get<T>() == null)
            RegisterService(create());
        return Require<T>();
    }

    public static void RegisterService(IService service) => RegisterService(service.GetType(), service);

    /// <summary>Enters a service. One that holds the same class already is taken out and told first.</summary>
    public static void RegisterService(Type type, IService service)
    {
        sServiceList.Value.Add(type, service, UnregisterService);
        service.OnRegisteredByServiceLocator();
        Multicast.Raise(OnServiceRegisteredCallback, service);
    }

    public static void UnregisterService<T>() => UnregisterService(typeof(T));

    public static void UnregisterService(Type type)
    {
        if (sServiceList.Value.Find(type) is not { } service)
            return;
        service.OnUnregisteredByServiceLocator();
        Multicast.Raise(OnServiceUnregisteredCallback, service);
        sServiceList.Value.Remove(type);
    }
}
