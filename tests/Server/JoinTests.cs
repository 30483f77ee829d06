/*
 * Checks how a guest finds and trusts a server on the same machine. The server leaves a
 * ServerCard, its address and certificate, in its state folder; a guest reads the card and
 * connects through a Network that accepts this certificate. The tests change what lies in that
 * folder and restart the server, or start the game as a process of its own. The last one only
 * parses options.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Vantrel.Desktop;
using Vantrel.Server.Net;

namespace Vantrel.Tests.Server;

public class JoinTests
{
    [Fact]
    public async Task AGuestFindsTheServerByItsCardAlsoAfterARestart()
    {
        await using var server = new TestServer();
        var card = ServerCard.Read(server.StateFolder)!;
        using var guest = new Network(card.Address, card.Certificate);

        await server.Restart();
        using var answer = await guest.Http.GetAsync(new Uri(card.Address, "/nothing"), TestContext.Current.CancellationToken);

        // A 404 is enough: it can only come once the port and the certificate on the old card have
        // been accepted.
        Assert.Equal(HttpStatusCode.NotFound, answer.StatusCode);
        // The card is for guests, so the server's private key must not be in it.
        Assert.False(card.Certificate.HasPrivateKey);
    }

    /// <summary>
    /// The certificate is valid for ten years from the shifted day: -20 makes one that expired
    /// about ten years ago, 10 one that is not valid yet.
    /// </summary>
    [Theory]
    [InlineData(-20)]
    [InlineData(10)]
    public async Task ACertificateOfAnotherTimeIsKeptAndTrusted(int years)
    {
        await using var server = new TestServer();
        var day = DateTimeOffset.UtcNow.AddYears(years);
        using var key = ECDsa.Create();
        var request = new CertificateRequest("CN=Old", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        using var certificate = request.CreateSelfSigned(day, day.AddYears(10));
        // The restart picks up the certificate from this file. Joining then proves that guests
        // accept it, and the thumbprint that it was not replaced.
        File.WriteAllBytes(Path.Combine(server.StateFolder, "certificate.pfx"), certificate.Export(X509ContentType.Pkcs12));

        await server.Restart();

        await server.Join();
        Assert.Equal(certificate.Thumbprint, ServerCard.Read(server.StateFolder)!.Certificate.Thumbprint);
    }

    [Fact]
    public async Task AServerWhoseOldPortIsTakenFindsAnother()
    {
        await using var server = new TestServer();
        // Port 0 lets the system choose a free port, which stays occupied until the end of the
        // test.
        using var squatter = new TcpListener(IPAddress.Loopback, 0);
        squatter.Start();
        var taken = new Uri($"https://{squatter.LocalEndpoint}");
        // The forged card makes the server believe that it had the occupied port before.
        new ServerCard(taken, server.Running.Certificate).Leave(server.StateFolder);

        await server.Restart();

        Assert.NotEqual(taken, server.Running.Address);
        Assert.Equal(server.Running.Address, ServerCard.Read(server.StateFolder)!.Address);
    }

    [Theory]
    [InlineData("address", null)]
    [InlineData("address", "https://example.com/")]
    [InlineData("certificate.cer", "damaged")]
    public async Task AFolderWithoutAUsableCardIsRefusedInOneLine(string file, string? contents)
    {
        await using var server = new TestServer();
        string host = Directory.CreateDirectory(Path.Combine(server.StateFolder, "host")).FullName;
        // The card goes into the "server" folder below the one named to the game, which is where
        // the game looks for it.
        string state = Path.Combine(host, "server");
        ServerCard.Read(server.StateFolder)!.Leave(state);
        // Null stands for a missing file; other contents replace a good one, so just one half of
        // the card is unusable in each case.
        if (contents == null)
            File.Delete(Path.Combine(state, file));
        else
            File.WriteAllText(Path.Combine(state, file), contents);

        string program = Path.Combine(AppContext.BaseDirectory, "vantrel.dll");
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--data", host, "--join", host]) { RedirectStandardError = true }
        )!;
        if (!game.WaitForExit(TimeSpan.FromMinutes(2)))
            game.Kill();

        // The whole error output is compared, so a stack trace or a second line would fail the
        // test.
        Assert.Equal($"No server is known in {host}. Start a game with --data {host} first.\n", game.StandardError.ReadToEnd());
        Assert.Equal(2, game.ExitCode);
    }

    [Theory]
    [InlineData("--veteran", false)]
    [InlineData("--skip-tutorial", false)]
    [InlineData("--new-player", true)]
    public void AGuestCannotChooseHowHeBegins(string option, bool goes)
    {
        var refusal = Record.Exception(() => Options.Parse(["--server", "https://example.com", option]));
        // Record.Exception gives null when nothing is thrown, which matches the null expected for
        // an allowed option.
        Assert.Equal(goes ? null : typeof(UsageException), refusal?.GetType());
    }
}
