/*
 * Tests how services and command handlers are registered, found and replaced. The service tests
 * read one list, to which the services add a line when they come or go, so the order of calls can
 * be compared as a whole. The handler test needs no game, since its registry is a plain object.
 */
namespace Vantrel.Tests.Engine;

public class ServiceLocatorTests
{
    private class Base(string name) : IService
    {
        /// <summary>
        /// The list is static but held per game: both tests expect to find nothing in it but their
        /// own calls.
        /// </summary>
        public static readonly PerGame<List<string>> Calls = new(() => []);

        public void OnRegisteredByServiceLocator() => Calls.Value.Add($"+{name}");

        public void OnUnregisteredByServiceLocator() => Calls.Value.Add($"-{name}");
    }

    private sealed class One(string name) : Base(name);

    private sealed class Other(string name) : Base(name);

    [Fact]
    public void AServiceIsFoundByItsClassAndItsServiceBasesOnly()
    {
        using var game = new TestGame();
        var one = new One("1");
        ServiceLocator.RegisterService(one);
        Assert.Same(one, ServiceLocator.Get<One>());
        Assert.Same(one, ServiceLocator.Get<Base>());
        // The search goes up through the bases that are services, but the interface itself is no
        // key.
        Assert.Null(ServiceLocator.Get<IService>());

        ServiceLocator.UnregisterService<Base>();
        // The second call finds nothing, so "-1" is logged once.
        ServiceLocator.UnregisterService<Base>();
        Assert.Null(ServiceLocator.Get<One>());
        Assert.Equal(["+1", "-1"], Base.Calls.Value);
    }

    [Fact]
    public void ANewServiceTakesTheWholePlaceOfTheOneBefore()
    {
        using var game = new TestGame();
        ServiceLocator.OnServiceRegisteredCallback += _ => Base.Calls.Value.Add("told in");
        ServiceLocator.OnServiceUnregisteredCallback += _ => Base.Calls.Value.Add("told out");
        var other = new Other("2");
        ServiceLocator.RegisterService(new One("1"));
        ServiceLocator.RegisterService(other);
        // Both services share Base, so the second drives out the first: the old one leaves
        // completely before the new one enters, and the callbacks follow the service's own method.
        Assert.Equal(["+1", "told in", "-1", "told out", "+2", "told in"], Base.Calls.Value);
        Assert.Null(ServiceLocator.Get<One>());
        Assert.Same(other, ServiceLocator.Get<Base>());
    }

    private class Handler : IVirtualController;

    private sealed class SpecialHandler : Handler;

    [Fact]
    public void ACommandFindsTheLatestHandlerOfItsFamilyOrAnIdleOne()
    {
        var controllers = new VirtualController();
        var special = new SpecialHandler();
        controllers.RegisterVirtualController(special);
        Assert.Same(special, controllers.GetVirtualController<Handler>());

        var plain = new Handler();
        controllers.RegisterVirtualController(plain);
        Assert.Same(plain, controllers.GetVirtualController<Handler>());
        // The plain handler replaced the special one for the whole family, so even its exact class
        // no longer finds it.
        Assert.NotSame(special, controllers.GetVirtualController<SpecialHandler>());

        controllers.UnregisterVirtualController<Handler>();
        // With no handler registered, each call returns a different object, so nothing should be
        // kept in an idle one.
        Assert.NotSame(controllers.GetVirtualController<Handler>(), controllers.GetVirtualController<Handler>());
    }
}
