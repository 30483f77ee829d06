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
    private readonly Lazy<HttpClient> mOthers = new(() => Connect(Connections(null)));
    private readonly CancellationTokenSource mEnd = new();

    public Network(Uri server, X509Certificate2? certificate = null)
        : this(server, () => Connections(certificate)) { }

    /// <summary>For answers that do not come from a server.</summary>
    public Network(Uri server, Func<HttpMessageHandler> connections)
    {
        Server = server;
        mServer = new(() => Connect(connections()));
    }

    public Uri Server { get; }

    /// <summary>For connections to the game's server.</summary>
    public HttpClient Http => mServer.Value;

    /// <summary>For a connection to any address.</summary>
    public HttpClient For(Uri address) =>
        address.Host == Server.Host && address.Port == Server.Port ? mServer.Value : mOthers.Value;

    /// <summary>For sockets that do not lead to a server.</summary>
    public Func<Uri, ISocketListener, ISocketLink>? Sockets { get; init; }

    /// <summary>Begins one attempt to open a socket.</summary>
    public ISocketLink Dial(Uri address, ISocketListener listener) =>
        Sockets?.Invoke(address, listener) ?? new SocketLink(For(address), address, listener, mEnd.Token);

    public void Dispose()
    {
        mEnd.Cancel();
        foreach (var client in (Lazy<HttpClient>[])[mServer, mOthers])
            if (client.IsValueCreated)
                client.Value.Dispose();
    }

    /// <summary>Connections that trust this one certificate, or without one what the system trusts.</summary>
    internal static SocketsHttpHandler Connections(X509Certificate2? certificate)
    {
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false };
        if (certificate == null)
            return handler;
        handler.UseProxy = false;
        handler.SslOptions = new SslClientAuthenticationOptions { CertificateChainPolicy = TrustOnly(certificate) };
        return handler;
    }

    private static HttpClient Connect(HttpMessageHandler connections) => new(connections) { Timeout = Timeout.InfiniteTimeSpan };

    private static X509ChainPolicy TrustOnly(X509Certificate2 certificate)
    {
        var policy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            RevocationMode = X509RevocationMode.NoCheck,
            DisableCertificateDownloads = true,
            // Either clock may be wrong, and no date makes this certificate another's.
            VerificationFlags = X509VerificationFlags.IgnoreNotTimeValid,
        };
        policy.CustomTrustStore.Add(certificate);
        return policy;
    }
}
