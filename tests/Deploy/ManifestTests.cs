using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Security.Cryptography.X509Certificates;
using k8s;
using k8s.Models;
using Vorax.Services;

namespace Vorax.Tests;

/// <summary>What a cluster would refuse, or worse, would take and ignore.</summary>
public sealed class ManifestTests : IDisposable
{
    private const int SecondsBesideDrain = 15;

    private static readonly Dictionary<string, Type> Kinds = new()
    {
        ["agones.dev/v1/Fleet"] = typeof(Fleet), ["autoscaling.agones.dev/v1/FleetAutoscaler"] = typeof(FleetAutoscaler),
    };

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-deploy-").FullName;

    private static string Deploy => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../deploy"));

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_field_is_known_and_a_misspelt_one_is_not()
    {
        Assert.Equal(Manifests.Sum(static text => text.Split('\n').Count(static line => line.StartsWith("kind:"))), ReadAll().Count());
        string fleet = File.ReadAllText(Path.Combine(Deploy, "fleet.yaml"));
        foreach (string field in (string[])["capacity:", "safe:", "terminationGracePeriodSeconds:", "bufferSize:"])
            Assert.ThrowsAny<Exception>(() => Read(fleet.Replace(field, "x" + field)));
    }

    [Fact]
    public void Servers_get_the_time_that_they_give_their_players()
    {
        var server = ReadAll().OfType<Fleet>().Single().Spec.Template.Spec;
        using var world = new World();
        Assert.Equal(new HeadlessNetworkManager().MostPlayers, server.Lists["players"].Capacity);
        var pod = server.Template.Spec;
        var arguments = pod.Containers[0].Args;
        int drain = int.Parse(arguments[arguments.IndexOf("--drain") + 1]);
        Assert.True(pod.TerminationGracePeriodSeconds > drain + SecondsBesideDrain);
    }

    [Fact]
    public void All_that_is_named_is_there_in_one_version()
    {
        const string version = "7.8.9";
        var keys = Read(MakeKeys());
        var all = Read(RunScript("manifests", version)).Concat(keys).ToList();
        var parts = all.OfType<V1ConfigMap>().ToDictionary(static map => "map " + map.Metadata.Name, static map => map.Data.Keys.ToList());
        foreach (var secret in all.OfType<V1Secret>())
            parts["secret " + secret.Metadata.Name] = [.. secret.Data.Keys];
        Assert.Equal(version, all.OfType<Fleet>().Single().Spec.Template.Metadata.Labels["vorax/version"]);
        // The operator's own, for the names under which players find his services.
        parts["secret vorax-services-tls"] = ["tls.crt", "tls.key"];
        foreach (var pod in PodsOf(all))
        {
            var container = Assert.Single(pod.Containers);
            Assert.EndsWith(":" + version, container.Image);
            var files = new List<string>();
            foreach (var mount in container.VolumeMounts)
            {
                var volume = pod.Volumes.SingleOrDefault(volume => volume.Name == mount.Name);
                string source = volume is { ConfigMap: { } map } ? "map " + map.Name : "secret " + volume?.Secret?.SecretName;
                if (volume is not null && volume.EmptyDir is null)
                    files.AddRange(parts[source].Select(part => $"{mount.MountPath}/{part}"));
            }
            foreach (string path in container.Args.Concat(container.Env?.Select(static entry => entry.Value) ?? []).Where(static text => text.StartsWith('/') && text != "/data"))
                Assert.Contains(path, files);
        }
        foreach (var map in all.OfType<V1ConfigMap>().Where(static map => map.Data.ContainsKey("settings.json")))
        {
            string path = Path.Combine(folder, "settings.json");
            File.WriteAllText(path, map.Data["settings.json"]);
            var settings = ServiceSettings.Read(path);
            Assert.True(settings.matchmaker is null || settings.matchmaker.newestVersion == version);
        }
    }

    [Fact]
    public void The_allocator_shows_the_name_by_which_it_is_called()
    {
        MakeKeys();
        using var shown = X509Certificate2.CreateFromPemFile(Path.Combine(folder, "allocator.crt"), Path.Combine(folder, "allocator.key"));
        using var client = X509Certificate2.CreateFromPemFile(Path.Combine(folder, "client.crt"), Path.Combine(folder, "client.key"));
        using var authority = X509CertificateLoader.LoadCertificateFromFile(Path.Combine(folder, "authority.crt"));
        Assert.True(shown.MatchesHostname("agones-allocator.agones-system.svc"));
        foreach (var certificate in (X509Certificate2[])[shown, client])
        {
            using var chain = new X509Chain();
            chain.ChainPolicy.TrustMode = X509ChainTrustMode.CustomRootTrust;
            chain.ChainPolicy.RevocationMode = X509RevocationMode.NoCheck;
            chain.ChainPolicy.CustomTrustStore.Add(authority);
            Assert.True(chain.Build(certificate));
        }
    }

    private static IEnumerable<string> Manifests => Directory.EnumerateFiles(Deploy, "*.yaml").Select(File.ReadAllText);

    private static IEnumerable<object> ReadAll() => Manifests.SelectMany(Read);

    private static List<object> Read(string manifest) => KubernetesYaml.LoadAllFromString(manifest, Kinds, strict: true);

    private static IEnumerable<V1PodSpec> PodsOf(List<object> all) =>
    [
        .. all.OfType<Fleet>().Select(static fleet => fleet.Spec.Template.Spec.Template.Spec),
        .. all.OfType<V1Deployment>().Select(static deployment => deployment.Spec.Template.Spec),
        .. all.OfType<V1StatefulSet>().Select(static set => set.Spec.Template.Spec),
    ];

    private string MakeKeys()
    {
        RunScript("keys", folder);
        return File.ReadAllText(Path.Combine(folder, "secrets.yaml"));
    }

    /// <returns>What it printed.</returns>
    private static string RunScript(string name, string argument)
    {
        using var script = Process.Start(new ProcessStartInfo(Path.Combine(Deploy, name), [argument]) { RedirectStandardOutput = true })!;
        string said = script.StandardOutput.ReadToEnd();
        script.WaitForExit();
        Assert.Equal(0, script.ExitCode);
        return said;
    }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
