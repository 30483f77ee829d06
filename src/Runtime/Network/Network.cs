using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Vantrel.Runtime;

/// <summary>
/// The game's way to its server and to the rest of the web. A server with a certificate of its own is trusted by exactly
/// that one, and no other server is.
/// </summary>
public sealed class Network : IDisposable
{
    private readonly Lazy<HttpClient> mServer;
    private readonly Lazy<HttpClient> mOthers;

    public Network(Uri server, X509Certificate2? certificate = null) : this(server, () => Connections(certificate)) { }

    /// <summary>For answers that do not come from a server.</summary>
    public Network(Uri server, Func<HttpMessageHandler> connections)
    {
        Server = server;
<<<<<<< HEAD
        mHttp = new(() => new HttpClient(connections()) { Timeout = Timeout.InfiniteTimeSpan });
=======
        mOthers = new(() => Connect(null));
        mServer = certificate == null ? mOthers : new(() => Connect(certificate));
>>>>>>> e5d0895 (The player sees what went wrong with a request and can try it again; the login is kept locked)
    }

    public Uri Server { get; }

    /// <summary>For every connection to an address, sockets included.</summary>
    public HttpClient For(Uri address) => (IsServer(address) ? mServer : mOthers).Value;

    /// <summary>Whether an address, of whatever scheme, is one of the game's own server.</summary>
    public bool IsServer(Uri address) => address.Host == Server.Host && address.Port == Server.Port;

    public void Dispose()
    {
        foreach (var client in (Lazy<HttpClient>[])[mServer, mOthers])
            if (client.IsValueCreated) client.Value.Dispose();
    }

    private static HttpClient Connect(X509Certificate2? certificate)
    {
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false };
        if (certificate != null)
        {
            handler.UseProxy = false;
            handler.SslOptions = new SslClientAuthenticationOptions { CertificateChainPolicy = TrustOnly(certificate) };
        }
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    private static X509ChainPolicy TrustOnly(X509Certificate2 certificate)
    {
        var policy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            RevocationMode = X509RevocationMode.NoCheck,
            DisableCertificateDownloads = true,
        };
        policy.CustomTrustStore.Add(certificate);
        return policy;
    }
}
