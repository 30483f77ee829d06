namespace Vantrel.Engine;

/// <summary>The addresses of the game's server, each for one kind of service.</summary>
public class HostConfig : Component
{
    private static readonly PerGame<HostConfig> sInstance = new();

    /// <summary>
    /// Where a deployment has hosts of their own for these services. What has none is done by the game's server.
    /// </summary>
    [Authored]
    private string mGvgWebSocketHost = "";

    [Authored]
    private string mFreeRunWebSocketHost = "";

    [Authored]
    private string mResourceHost = "";

    [Authored]
    private string mWebResourceHost = "";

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

    public string HttpDomain => Address("https", "", "/vantrel");
    public string GvgWebSocketDomain => Address("wss", mGvgWebSocketHost, "/vantrel");
    public string FreeRunWebSocketDomain => Address("wss", mFreeRunWebSocketHost, "/vantrel");
    public string ResourceDomain => Address("https", mResourceHost, "/assetbundle");
    public string WebResourceDomain => Address("https", mWebResourceHost, "/WebAssets");

    /// <summary>Whether an address lies in the folder of the game's own pages; host, port and whole folder names count.</summary>
    public bool IsOwnPage(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var page) && new Uri(WebResourceDomain + "/").IsBaseOf(page);

    protected override void Wake() => sInstance.Value = this;

    private static string Address(string scheme, string host, string path) =>
        $"{scheme}://{(host == "" ? App.Network.Server.Authority : host)}{path}";
}
