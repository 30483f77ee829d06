/*
 * Runs an HTTPS host on the loopback address that answers API calls, sockets and files from one
 * Realm. Start packs the assets and builds the host on pool threads while the calling thread loads
 * the world. Serve then registers the handlers, waits for each of those tasks shortly before its
 * result is needed, lays out the request pipeline, and opens the port after that, so that no
 * request meets a half-built server. The card left in the state folder carries the port to the
 * next start, where Listen reads it.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.HostFiltering;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Vantrel.Runtime;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Server;

/// <summary>A small game server for this machine: it answers from the sample world and keeps its players' accounts.</summary>
public sealed class SampleServer : IAsyncDisposable
{
    /// <summary>
    /// In bytes, 262,144; Kestrel refuses a request whose body is larger.
    /// </summary>
    private const int LargestRequest = 256 * 1024;

    private readonly WebApplication mHost;
    private readonly SocketEndpoint mSockets;

    private SampleServer(WebApplication host, X509Certificate2 certificate, SocketEndpoint sockets, Realm realm)
    {
        mHost = host;
        mSockets = sockets;
        Realm = realm;
        // Kestrel fills in Urls when it starts, so the host must be running by now. Single holds
        // because Listen sets up one endpoint.
        Address = new Uri(host.Urls.Single());
        // RawData is the encoded certificate alone, so this copy leaves the key behind with the
        // one that Kestrel uses.
        Certificate = X509CertificateLoader.LoadCertificate(certificate.RawData);
    }

    public Uri Address { get; }

    /// <summary>What a client has to trust; it holds no private key.</summary>
    public X509Certificate2 Certificate { get; }

    internal Realm Realm { get; }

    /// <summary>Whether players have been kept in this folder.</summary>
    public static bool HasStore(string stateFolder) => new StoreFile(Path.Combine(stateFolder, Realm.FileName), _ => { }).Exists;

    public static SampleServer Start(ServerOptions options) => Start(options, _ => { }, null);

    public async ValueTask DisposeAsync()
    {
        await mSockets.DisposeAsync().ConfigureAwait(false);
        await mHost.StopAsync().ConfigureAwait(false);
        await mHost.DisposeAsync().ConfigureAwait(false);
        // Goes last, because the sockets and the calls of the host work on the realm.
        Realm.Dispose();
    }

    /// <summary>Tests add calls of their own and faults on the way.</summary>
    internal static SampleServer Start(ServerOptions options, Action<Api> more, Func<HttpContext, RequestDelegate, Task>? faults)
    {
        // Comes before the two tasks, since both use paths inside this folder.
        DiskFiles.MakeFolder(options.StateFolder);
        // Both take about as long as reading the world does.
        var packing = Task.Run(() => options.PackAssets(AssetFolder(options)));
        var listening = Task.Run(() => Listen(options));
        Realm? realm = null;
        try
        {
            realm = new Realm(options.World ?? LoadWorld(options), options);
            return Serve(realm, options, packing, listening, more, faults);
        }
        catch
        {
            // Lets both tasks end before the realm goes and the caller sees the failure. WaitAny
            // does not throw for a failed task, so the exception that led here is the one
            // rethrown.
            Task.WaitAny(Task.WhenAll(packing, listening));
            realm?.Dispose();
            throw;
        }
    }

    private static string AssetFolder(ServerOptions options) => Path.Combine(options.StateFolder, "assetbundle");

    private static World LoadWorld(ServerOptions options)
    {
        try
        {
            return World.Load(options.ContentFolder);
        }
        catch (InvalidDataException findings)
        {
            throw new FatalException($"The sample world has mistakes:{Environment.NewLine}{findings.Message}", findings);
        }
    }

    private static SampleServer Serve(
        Realm realm,
        ServerOptions options,
        Task packing,
        Task<(WebApplication, X509Certificate2)> listening,
        Action<Api> more,
        Func<HttpContext, RequestDelegate, Task>? faults
    )
    {
        // In an empty folder this takes about as long as all the rest.
        var movingIn = Task.Run(() => realm.Enter(() => realm.Get<Residents>().MoveIn()));
        var api = new Api(realm);
        foreach (var feature in Found.All<ICalls>())
            feature.Register(api);
        foreach (var feature in Found.All<ISockets>())
            feature.Register(realm.Sockets.Table);
        more(api);

        // GetResult rethrows the task's own exception, where Wait would wrap it in an
        // AggregateException.
        var (host, certificate) = listening.GetAwaiter().GetResult();
        // Stands ahead of the host filter, so it sees even the requests that the filter turns
        // away.
        if (faults != null)
            host.Use(faults);
        host.UseHostFiltering();
        // MapPaths takes a version from the packed folder, so packing must be done by then.
        packing.GetAwaiter().GetResult();
        var sockets = new SocketEndpoint(realm.Sockets, options.Ping);
        host.MapWhen(SocketEndpoint.IsMeant, branch => branch.UseWebSockets().Run(sockets.Answer));
        MapPaths(host, api, realm, options);
        // A failure while the residents move in surfaces here, before a port is open.
        movingIn.GetAwaiter().GetResult();
        host.Start();
        if (options.TicksByItself)
            sockets.StartTicking();
        var server = new SampleServer(host, certificate, sockets, realm);
        // Has to follow the start of the host, because the address holds the port that was really
        // bound.
        new ServerCard(server.Address, server.Certificate).Leave(options.StateFolder);
        return server;
    }

    private static void MapPaths(WebApplication host, Api api, Realm realm, ServerOptions options)
    {
        string assets = AssetFolder(options);
        string pages = Path.Combine(options.ContentFolder, "WebAssets");
        var calls = new ApiEndpoint(api, ContentFiles.Version(assets), options.Log);
        host.Map("/vantrel/api", branch => branch.Run(calls.Answer));
        // The steps run in the order written: packing comes before the lists, then the slowness,
        // then the files themselves.
        host.Map(
            "/assetbundle",
            branch => branch.BeforeLists(() => options.PackAssets(assets)).UseSlowness(realm).UseFolder(assets)
        );
        host.Map("/WebAssets", branch => branch.UseWrittenPages(api).UseFolder(pages));
    }

    private static (WebApplication, X509Certificate2) Listen(ServerOptions options)
    {
        var certificate = ServerCertificate.LoadOrMake(new DiskFiles(), Path.Combine(options.StateFolder, "certificate.pfx"));
        // Without a card this is 0, which lets the system choose a port.
        int lastPort = ServerCard.Read(options.StateFolder)?.Address.Port ?? 0;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel =>
            {
                kestrel.AddServerHeader = false;
                kestrel.Limits.MaxRequestBodySize = LargestRequest;
                // The 0 here is what Bind falls back on after it has tried the last port.
                kestrel.Listen(IPAddress.Loopback, 0, listener => listener.UseHttps(certificate));
            });
        builder.WebHost.UseSockets(transport => transport.CreateBoundListenSocket = anyPort => Bind(lastPort, anyPort));
        builder.Services.AddSingleton<IHostLifetime, LifetimeOfTheGame>();
        // Bounds how long requests still open can hold up DisposeAsync.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
        // Requests that name another host are turned away with status 400, even though they came
        // over the loopback address.
        builder.Services.Configure<HostFilteringOptions>(filter => filter.AllowedHosts = ["localhost", "127.0.0.1"]);
        return (builder.Build(), certificate);
    }

    // A guest who was there before the restart finds the server again only on its old port.
    private static Socket Bind(int lastPort, EndPoint anyPort)
    {
        try
        {
            return SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, lastPort));
        }
        catch (SocketException)
        {
            // If the card says 50123 and another program holds that port, binding throws, and the
            // 0 in anyPort gets a free one instead.
            return SocketTransportOptions.CreateDefaultBoundListenSocket(anyPort);
        }
    }

    // The default one takes Ctrl+C for itself, and the game around the server would go on.
    private sealed class LifetimeOfTheGame : IHostLifetime
    {
        /// <summary>
        /// Done at once, so the host starts without waiting for a signal; DisposeAsync is what
        /// stops it.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
