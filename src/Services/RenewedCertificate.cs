using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Vorax.Engine;

namespace Vorax.Services;

/// <summary>A certificate in two files that somebody renews now and then.</summary>
internal sealed class RenewedCertificate(CertificateFiles files)
{
    private readonly Lock turn = new();
    private SslStreamCertificateContext? present;
    private DateTime written;

    public X509Certificate2 Present => WithAuthorities.TargetCertificate;

    /// <summary>Together with those that stand behind it in its file: who knows only their root needs them, too.</summary>
    public SslStreamCertificateContext WithAuthorities
    {
        get
        {
            lock (turn)
            {
                var now = RenewedFile.WrittenAt(files.certificate);
                if (present is null || now != written)
                    Renew(now);
                return present!;
            }
        }
    }

    /// <summary>Fails at once where the first connection would.</summary>
    public RenewedCertificate Check()
    {
        try
        {
            _ = Present;
            return this;
        }
        catch (Exception fault) when (IsUnreadable(fault))
        {
            throw new StartFailure($"{files.certificate} and {files.key} hold no certificate: {fault.Message}", fault);
        }
    }

    private void Renew(DateTime now)
    {
        try
        {
            var authorities = new X509Certificate2Collection();
            authorities.ImportFromPemFile(files.certificate);
            present = SslStreamCertificateContext.Create(X509Certificate2.CreateFromPemFile(files.certificate, files.key), authorities, offline: true);
            written = now;
        }
        catch (Exception fault) when (present is not null && IsUnreadable(fault))
        {
            // One of the two files may be newer than the other for a moment.
            Log.Warning($"{files.certificate} is new, but cannot be read yet: {fault.Message}");
        }
    }

    private static bool IsUnreadable(Exception fault) =>
        fault is IOException or UnauthorizedAccessException or CryptographicException or ArgumentException;
}
