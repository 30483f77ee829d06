/*
 * Adds itself to the listeners of the realm the server has at construction, keeps happenings in
 * order and returns those of one kind.
 */
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Server;

/// <summary>Notes what a server announces from now on.</summary>
internal sealed class Ear : IListener
{
    private readonly List<Happening> mHeard = [];

    public Ear(TestServer server) => server.Realm.Listeners.Add(this);

    public void Hear(ServerAccount account, Happening happening) => mHeard.Add(happening);

    public List<Happening> Heard(Happened kind) => mHeard.FindAll(happening => happening.Kind == kind);
}
