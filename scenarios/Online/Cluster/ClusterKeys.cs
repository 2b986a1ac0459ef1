/*
 * Creates a small chain of trust and writes it out as files that other programs are given by path.
 * The constructor does all the work: it writes the ticket key pair and the seal key, then makes an
 * authority that signs one certificate for the allocator and one for the matchmaker. The
 * properties only build paths, so their file names must match those the constructor and `Issue`
 * write. Disposing frees the keys in memory and leaves the files.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Vorax.Scenarios.Cluster;

/// <summary>All keys and certificates that a cluster has, made for one trial and kept as files in a folder.</summary>
public sealed class ClusterKeys : IDisposable
{
    private readonly string folder;
    private readonly ECDsa ticket = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public ClusterKeys(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        File.WriteAllText(TicketKey, ticket.ExportPkcs8PrivateKeyPem());
        File.WriteAllText(PublicTicketKey, ticket.ExportSubjectPublicKeyInfoPem());
        File.WriteAllBytes(SealKey, RandomNumberGenerator.GetBytes(32));
        // Only the certificate of the authority is written. Its private key goes with this object,
        // so nothing more can be issued after the constructor.
        using var authority = MakeAuthority();
        File.WriteAllText(Authority, authority.ExportCertificatePem());
        Server = Issue(authority, "allocator", "server");
        // Here only the two files matter, so the loaded certificate is dropped at once.
        Issue(authority, "matchmaker", "client").Dispose();
    }

    /// <summary>What the allocator shows.</summary>
    public X509Certificate2 Server { get; }

    public string ServerCertificate => Path.Combine(folder, "server.crt");

    public string ServerKey => Path.Combine(folder, "server.key");

    public string Authority => Path.Combine(folder, "authority.crt");

    public string ClientCertificate => Path.Combine(folder, "client.crt");

    public string ClientKey => Path.Combine(folder, "client.key");

    public string TicketKey => Path.Combine(folder, "ticket.key");

    /// <summary>
    /// `GameFleet` hands this path to each game server, which thus gets the public half only.
    /// </summary>
    public string PublicTicketKey => Path.Combine(folder, "ticket.pem");

    public string SealKey => Path.Combine(folder, "seal.key");

    public ECDsa Ticket => ticket;

    public void Dispose()
    {
        Server.Dispose();
        ticket.Dispose();
    }

    private static X509Certificate2 MakeAuthority()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Trial authority", key, HashAlgorithmName.SHA256);
        // The false means no limit on the path length, so the 0 after it has no effect.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(certificateAuthority: true, false, 0, critical: true));
        // Starts five minutes back so that a clock slightly behind does not find it not yet valid.
        return request.CreateSelfSigned(DateTimeOffset.UtcNow.AddMinutes(-5), DateTimeOffset.UtcNow.AddDays(1));
    }

    private X509Certificate2 Issue(X509Certificate2 authority, string name, string file)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        // Clients compare the host they call with these names, not with the CN;
        // `ClusterStandIn.AllocatorAddress` uses localhost.
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        // The dates are those of the authority because `Create` refuses a span that reaches beyond
        // the issuer's. The result has no private key yet, hence the next step.
        using var bare = request.Create(authority, authority.NotBefore, authority.NotAfter, RandomNumberGenerator.GetBytes(8));
        using var whole = bare.CopyWithPrivateKey(key);
        File.WriteAllText(Path.Combine(folder, file + ".crt"), whole.ExportCertificatePem());
        File.WriteAllText(Path.Combine(folder, file + ".key"), key.ExportPkcs8PrivateKeyPem());
        // `whole` and `key` are disposed on return; loading the exported bytes gives the caller a
        // certificate that owns its key.
        return X509CertificateLoader.LoadPkcs12(whole.Export(X509ContentType.Pkcs12), null);
    }
}
