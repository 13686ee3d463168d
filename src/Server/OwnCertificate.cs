using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Duneshift.Server;

/// <summary>
/// The certificate of a server that was started without one. Games recognise the server by it, so it is created once and kept for
/// good.
/// </summary>
internal static class OwnCertificate
{
    private const int Years = 50;

    /// <summary>The file with the certificate and its key, made when the folder has none.</summary>
    public static string In(string folder)
    {
        var file = Path.Combine(folder, "certificate.pem");
        if (File.Exists(file)) return file;

        // Write to a temporary file first, so that the final one is always complete.
        var unfinished = file + ".new";
        File.Delete(unfinished);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(unfinished, options)) writer.Write(Make());
        File.Move(unfinished, file);
        return file;
    }

    private static string Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Duneshift", key, HashAlgorithmName.SHA256);
        // Valid from earlier on, since players' clocks may be wrong.
        var now = DateTimeOffset.UtcNow;
        using var certificate = request.CreateSelfSigned(now.AddYears(-1), now.AddYears(Years));
        return $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n";
    }
}
