/*
 * Starts the service over HTTPS with a certificate and a configuration from two mounted folders,
 * exchanges both while it runs, and measures how long new connections still get the old
 * certificate. Afterwards it fetches the configuration and looks for the new text in it. Show
 * writes both folders and has to run once before the service starts, so that there is something to
 * read.
 */
using System.Diagnostics;
using System.Net.Security;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// A cluster exchanges certificates and settings while the service runs.
public sealed partial class OperatorsScenario
{
    private const double LongestRenewal = 20;
    private const string NewNews = "A new giant has come.";

    private async Task TryRenewal()
    {
        using var old = new ClusterKeys(MakeFolder("old-keys"));
        using var renewed = new ClusterKeys(MakeFolder("new-keys"));
        string data = MakeFolder("renewal");
        var certificate = new MountedFiles(MakeFolder("tls"));
        var week = new MountedFiles(MakeFolder("week"));
        Show(old, "");
        int port = FreePort.Find();
        string settings = Path.Combine(data, "settings.json");
        await File.WriteAllTextAsync(settings, new JsonObject
        {
            ["address"] = $"https://127.0.0.1:{port}",
            ["certificate"] = new JsonObject { ["certificate"] = certificate.PathOf("tls.crt"), ["key"] = certificate.PathOf("tls.key") },
            ["boards"] = new JsonObject { ["configuration"] = week.PathOf("week.json") },
        }.ToJsonString());
        using var service = new RunningProgram("VoraxServices", data, $"--settings {settings}");
        service.WaitFor("Serves boards");
        // Taken before the exchange: the check below needs proof that the old certificate was
        // really served first.
        string before = await ShownAt(port);

        Show(renewed, NewNews);
        var clock = Stopwatch.StartNew();
        // A certificate is shown in the handshake, so each round opens a new connection. The loop
        // ends at a match or once 20 seconds are over: a match after 3 seconds gives 3 and passes,
        // while no match leaves at least 20 and fails.
        while (await ShownAt(port) != renewed.Server.Thumbprint && clock.Elapsed.TotalSeconds < LongestRenewal)
            await Task.Delay(100);
        double served = clock.Elapsed.TotalSeconds;
        Figure("renewed_after", served, "s until players see the new certificate");
        Check("certificate_is_renewed", before == old.Server.Thumbprint && served < LongestRenewal, "players still see the old one");
        using var client = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = static (_, _, _, _) => true });
        string configuration = await client.GetStringAsync($"https://127.0.0.1:{port}/configuration");
        // The configuration is asked for only once, so it must have been taken over by the time
        // the new certificate shows.
        Check("week_is_renewed", configuration.Contains(NewNews), configuration);

        void Show(ClusterKeys keys, string news)
        {
            // Certificate and key go into one Write because they are a pair: neither works with
            // the other's predecessor.
            certificate.Write(("tls.crt", File.ReadAllText(keys.ServerCertificate)), ("tls.key", File.ReadAllText(keys.ServerKey)));
            week.Write(("week.json", new JsonObject { ["Updates Menu Text"] = news }.ToJsonString()));
        }
    }

    private static async Task<string> ShownAt(int port)
    {
        using var line = new TcpClient("127.0.0.1", port);
        // Accepts whatever certificate comes, because the caller compares its thumbprint and wants
        // to see the old one too.
        await using var secured = new SslStream(line.GetStream(), leaveInnerStreamOpen: false, static (_, _, _, _) => true);
        await secured.AuthenticateAsClientAsync("localhost");
        return secured.RemoteCertificate!.GetCertHashString();
    }
}
