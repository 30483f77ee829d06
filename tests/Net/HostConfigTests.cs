/*
 * Checks that a content pack can move the resource files to another host while the game's calls
 * and its web socket stay with the network's address.
 */
namespace Vantrel.Tests.Net;

public class HostConfigTests
{
    [Fact]
    public void AServiceMayHaveAHostOfItsOwn()
    {
        var content = new ContentLibrary(typeof(HostConfig).Assembly);
        content.Add(
            ContentPack.Parse(
                "test.json",
                """{"templates": {"Hosts": {"comps": [{"t": "HostConfig", "resourceHost": "files.test:8443"}]}}}"""
            )
        );
        using var network = new Network(new Uri("https://game.test"));
        using var game = new TestGame(new Platform { Network = network, Content = content });

        var hosts = App.Content.Template("Hosts")!.Clone().Get<HostConfig>()!;

        // The socket takes the same host with wss for https. The resourceHost entry replaces host
        // and port of the resource address alone, and the path is added to it.
        Assert.Equal(
            ("https://game.test/vantrel", "wss://game.test/vantrel", "https://files.test:8443/assetbundle"),
            (hosts.HttpDomain, hosts.FreeRunWebSocketDomain, hosts.ResourceDomain)
        );
        // A certificate of the server's own says nothing of the others.
        Assert.Same(network.Http, network.For(new Uri(hosts.FreeRunWebSocketDomain)));
        Assert.NotSame(network.Http, network.For(new Uri(hosts.ResourceDomain)));
    }
}
