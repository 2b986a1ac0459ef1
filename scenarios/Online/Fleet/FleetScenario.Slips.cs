/*
 * Starts the real services program once for each wrong settings file and reads how it ends. A case
 * passes only with exit code 1 and a single line after the version, which must contain the word
 * that belongs to the slip. Slips holds the cases known beforehand; TrySlips adds one whose port
 * is taken at that moment. Failures are gathered and checked at the end, so one run names all the
 * unclear cases.
 */
using System.Net;
using System.Net.Sockets;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// What operators usually get wrong in the settings ends a service with one sentence that says what it is.
public sealed partial class FleetScenario
{
    /// <summary>
    /// A well-formed address, so that the rest of the case is what the program has to complain
    /// about.
    /// </summary>
    private const string Anywhere = "http://127.0.0.1:8080";

    /// <summary>Each with a word that its sentence must have.</summary>
    private static readonly (string Settings, string Names)[] Slips =
    [
        ("""{ "address": "https://127.0.0.1:8443", "boards": {} }""", "certificate"),
        ("""{ "address": "https://127.0.0.1:8443", "certificate": { "certificate": "none.crt", "key": "none.key" }, "boards": {} }""", "none.crt"),
        ("""{ "address": "localhost", "boards": {} }""", "localhost"),
        ("""{ "address": "http://127.0.0.1:80000", "boards": {} }""", "80000"),
        ("""{ "address": "http://192.0.2.1:8080", "boards": {} }""", "192.0.2.1"),
        ("""{ "address": null, "boards": {} }""", "address"),
        ($$"""{ "address": "{{Anywhere}}", "proxies": null, "boards": {} }""", "proxies"),
        ($$"""{ "address": "{{Anywhere}}", "proxies": ["10.0.0.0/99"], "boards": {} }""", "10.0.0.0/99"),
        ($$"""{ "address": "{{Anywhere}}", "bords": {} }""", "bords"),
        ($$"""{ "address": "{{Anywhere}}", "matchmaker": {} }""", "region"),
        ($$"""{ "address": "{{Anywhere}}" }""", "switches on neither"),
        ($$"""{ "address": "{{Anywhere}}", "boards": {}""", "cannot be used"),
    ];

    private Task TrySlips()
    {
        // Port 0 lets the system choose a free one. The listener stays open through the whole
        // loop, so the last case always meets a port in use.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        string taken = $"http://{other.LocalEndpoint}";
        var unclear = new List<string>();
        foreach (var (settings, names) in Slips.Append(($$"""{ "address": "{{taken}}", "boards": {} }""", taken)))
        {
            string data = Path.Combine(folder, "slips");
            Directory.CreateDirectory(data);
            string file = Path.Combine(data, "settings.json");
            File.WriteAllText(file, settings);
            // Each case overwrites the same file, so the program before must have ended first;
            // WaitForExit sees to that.
            using var service = new RunningProgram("VoraxServices", data, $"--settings {file}");
            int code = service.WaitForExit();
            // Its version comes first.
            string[] lines = service.Said.Split('\n', StringSplitOptions.RemoveEmptyEntries)[1..];
            // The list pattern wants exactly one line: silence fails, and so does a sentence
            // followed by a stack trace.
            if (code != 1 || lines is not [var sentence] || !sentence.Contains(names))
                unclear.Add($"{settings} ends with {code}: {string.Join('|', lines.Take(3))}");
        }
        // One more than the table has, for the taken port: 12 + 1 = 13.
        Figure("unclear", unclear.Count, $"of {Slips.Length + 1} wrong settings");
        Check("settings_are_clear", unclear.Count == 0, string.Join("; ", unclear));
        return Task.CompletedTask;
    }
}
