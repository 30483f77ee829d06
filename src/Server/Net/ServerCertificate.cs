using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Vantrel.Runtime;

namespace Vantrel.Server.Net;

/// <summary>
/// The server's own certificate, made at its first start and kept for ever: guests know the server by it, on whatever day.
/// </summary>
internal static class ServerCertificate
{
    public static X509Certificate2 LoadOrMake(IFiles files, string path)
    {
        if (files.Exists(path) && TryLoad(files.Read(path)) is { } known)
            return known;
        byte[] made = Make();
        new SafeFile(files, path).Save(made);
        return Load(made);
    }

    private static X509Certificate2 Load(byte[] data) => X509CertificateLoader.LoadPkcs12(data, null);

    private static X509Certificate2? TryLoad(byte[] data)
    {
        try
        {
            return Load(data);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static byte[] Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Vantrel sample server", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddIpAddress(IPAddress.Loopback);
        names.AddDnsName("localhost");
        request.CertificateExtensions.Add(names.Build());
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(false, false, 0, true));
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.MaxValue);
        // Without a password, stretching it would only slow down every start. The file's rights guard the key.
        return certificate.ExportPkcs12(new PbeParameters(PbeEncryptionAlgorithm.Aes256Cbc, HashAlgorithmName.SHA256, 1), null);
    }
}
