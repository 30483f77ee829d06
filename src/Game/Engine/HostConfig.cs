namespace Vantrel.Engine;

/// <summary>The addresses of the game's server, each for one kind of service.</summary>
public class HostConfig : Component
{
    private static readonly PerGame<HostConfig> sInstance = new();

    /// <summary>Which of the makers' environments the addresses belong to. Saved accounts are kept apart by it.</summary>
    public enum DomainType
    {
        Develop = 0,
        Operation = 1,
        Staging = 2,
        Product = 3,
    }

    public static HostConfig Instance => sInstance.Value;

    public DomainType mDomainType { get; private set; } = DomainType.Product;

    public string HttpDomain { get; } = Address("https", "/vantrel");
    public string GvgWebSocketDomain { get; } = Address("wss", "/vantrel");
    public string FreeRunWebSocketDomain { get; } = Address("wss", "/vantrel");
    public string ResourceDomain { get; } = Address("https", "/assetbundle");
    public string WebResourceDomain { get; } = Address("https", "/WebAssets");

    /// <summary>Whether an address lies in the folder of the game's own pages; host, port and whole folder names count.</summary>
    public bool IsOwnPage(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var page) && new Uri(WebResourceDomain + "/").IsBaseOf(page);

    protected override void Wake() => sInstance.Value = this;

    private static string Address(string scheme, string path) => $"{scheme}://{App.Network.Server.Authority}{path}";
}
