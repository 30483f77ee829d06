using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Vantrel.Runtime;

namespace Vantrel.Server.Net;

/// <summary>
/// What a server leaves in its state folder so that a second game on this machine can come: where it listens, and whom to trust.
/// </summary>
/// <param name="Certificate">Without its key.</param>
public sealed record ServerCard(Uri Address, X509Certificate2 Certificate)
{
    private const string AddressFile = "address";
    private const string CertificateFile = "certificate.cer";

    /// <summary>None where no server has left one that can be read.</summary>
    public static ServerCard? Read(string stateFolder)
    {
        try
        {
            string text = File.ReadAllText(Path.Combine(stateFolder, AddressFile)).Trim();
            if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || address is not { Scheme: "https", IsLoopback: true })
                return null;
            return new(
                address,
                X509CertificateLoader.LoadCertificate(File.ReadAllBytes(Path.Combine(stateFolder, CertificateFile)))
            );
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            return null;
        }
    }

    internal void Leave(string stateFolder)
    {
        var files = new DiskFiles();
        files.Write(Path.Combine(stateFolder, CertificateFile), Certificate.RawData);
        files.Write(Path.Combine(stateFolder, AddressFile), Encoding.UTF8.GetBytes($"{Address}\n"));
    }
}
