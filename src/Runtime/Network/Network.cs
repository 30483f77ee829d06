using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Vantrel.Runtime;

/// <summary>The game's way to its server. A server with a certificate of its own is trusted by exactly that one.</summary>
public sealed class Network : IDisposable
{
    private readonly Lazy<HttpClient> mHttp;

    public Network(Uri server, X509Certificate2? certificate = null) : this(server, () => Connections(certificate)) { }

    /// <summary>For answers that do not come from a server.</summary>
    public Network(Uri server, Func<HttpMessageHandler> connections)
    {
        Server = server;
        mHttp = new(() => new HttpClient(connections()) { Timeout = Timeout.InfiniteTimeSpan });
    }

    public Uri Server { get; }

    /// <summary>For every connection to the server, sockets included.</summary>
    public HttpClient Http => mHttp.Value;

    public void Dispose()
    {
        if (mHttp.IsValueCreated) mHttp.Value.Dispose();
    }

    private static SocketsHttpHandler Connections(X509Certificate2? certificate)
    {
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false };
        if (certificate == null) return handler;
        handler.UseProxy = false;
        handler.SslOptions = new SslClientAuthenticationOptions { CertificateChainPolicy = TrustOnly(certificate) };
        return handler;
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
