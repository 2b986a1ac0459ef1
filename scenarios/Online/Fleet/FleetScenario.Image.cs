/*
 * Packs the game server and the services as images, unpacks them and starts each several times in
 * a root of its own. TryImages names the programs, and TryImage takes one through all steps: pack,
 * measure, unpack, start, wait for the line that says it is ready, visit, terminate. Run is for
 * tools that end by themselves, StartContained for the program under test, whose error stream is
 * read as it runs. The slowest start and the slowest end are what count.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using System.Text;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// The programs as images: how large they are, and whether they start and end as a cluster wants it, with nothing but their own files.
public sealed partial class FleetScenario
{
    private const double LargestImage = 80;
    private const double LongestStart = 5;
    private const double SecondsBesideDrain = 5;
    /// <summary>
    /// Seconds, handed to the server as an option. With the 5 s beside it, an end may take 7 s; the
    /// services get no such option but are held to the same limit.
    /// </summary>
    private const double Drain = 2;

    // What a container runtime does: its own root, which nobody can write to but for the data, and a user without rights.
    private const string Contain = """
        mount --bind "$0" "$0" && mount -o remount,ro,bind "$0" && mount -t proc proc "$0/proc" && mount -t tmpfs -o mode=777 tmpfs "$0/data" &&
        exec env -i DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_EnableDiagnostics=0 "$(command -v chroot)" --userspec=65532:65532 "$0" "$@"
        """;

    private int Starts => IsShort ? 2 : 10;

    private async Task TryImages()
    {
        using var crowd = new Crowd();
        // Somebody is there when it shall end.
        await TryImage(
            "server", "VoraxServer", "Finished scene change", static port => ["--port", $"{port}", "--drain", $"{Drain}"],
            port => crowd.Connect(crowd.NewAddress(), new ConnectionInfo { ipAddress = "127.0.0.1", port = port }).Answered);
        if (!IsShort)
            await TryImage("services", "VoraxServices", "Serves boards", static _ => ["--settings", "/settings.json"], static _ => Task.CompletedTask);
    }

    private async Task TryImage(string name, string program, string readyLine, Func<int, string[]> options, Func<int, Task> visit)
    {
        string images = Path.Combine(folder, "images");
        // Three folders above this source file, then deploy/images, which is itself the program
        // that Run starts. The path is that of the compilation, so the sources must still lie
        // there.
        string deploy = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../../deploy/images"));
        // Child processes inherit the variable, and it stays set for the rest of this process.
        if (IsShort)
            Environment.SetEnvironmentVariable("IMAGES_IN_HASTE", "1");
        var (code, said) = await Run(deploy, images, name);
        Check($"{name}_is_packed", code == 0, said);
        if (code != 0)
            return;
        string image = Path.Combine(images, "vorax-" + name);
        double size = new FileInfo(image + ".tar").Length / 1e6;
        string bundle = Path.Combine(folder, "bundle-" + name);
        (code, said) = await Run("umoci", "unpack", "--image", $"{image}:{Engine.Build.Version}", bundle);
        Check($"{name}_is_whole", code == 0, said);
        string root = Path.Combine(bundle, "rootfs");
        // Written before the start, because the root is mounted read-only then. Inside, the file
        // is /settings.json.
        await File.WriteAllTextAsync(Path.Combine(root, "settings.json"), $$"""{ "address": "http://127.0.0.1:{{FreePort.Find()}}", "boards": {} }""");
        double start = 0;
        double end = 0;
        var codes = new List<int>();
        for (int i = 0; i < Starts; i++)
        {
            var clock = Stopwatch.StartNew();
            int port = FreePort.Find(SocketType.Dgram);
            using var running = StartContained(root, program, options(port));
            string? line;
            do
                line = await running.StandardError.ReadLineAsync();
            while (line?.Contains(readyLine) == false);
            start = line is null ? double.PositiveInfinity : Math.Max(start, clock.Elapsed.TotalSeconds);
            await visit(port).WaitAsync(TimeSpan.FromSeconds(Patience));
            clock.Restart();
            // The shell, env and chroot each replace themselves by the next program, so this id
            // belongs to the tested program and the signal reaches it directly.
            RunningProgram.Signal(running.Id, RunningProgram.Terminate);
            // Emptied before the wait for the exit, as a full pipe would block a program that
            // still writes while it ends.
            await running.StandardError.ReadToEndAsync();
            await running.WaitForExitAsync();
            end = Math.Max(end, clock.Elapsed.TotalSeconds);
            codes.Add(running.ExitCode);
        }
        Figure($"image_{name}", size, "MB");
        Figure($"image_{name}_start", start, "s until ready");
        Figure($"image_{name}_end", end, $"s, of {Drain + SecondsBesideDrain}");
        Check($"image_{name}", size <= LargestImage && codes.TrueForAll(static code => code == 0), $"{size:0} MB, ended with {string.Join(", ", codes)}");
        Judge($"image_{name}_time", start <= LongestStart && end <= Drain + SecondsBesideDrain, $"ready after {start:0.0} s, ended after {end:0.0} s");
    }

    /// <summary>
    /// After the script, sh takes root as $0 and the rest as "$@", the command to run inside. Each
    /// start has its own mounts, so /data is empty every time.
    /// </summary>
    private static Process StartContained(string root, string program, string[] options) => Process.Start(
        new ProcessStartInfo("unshare", ["--mount", "sh", "-c", Contain, root, "/app/" + program, .. options, "--data", "/data"]) { RedirectStandardError = true })!;

    /// <returns>Its exit code and what it said.</returns>
    private static async Task<(int Code, string Said)> Run(string program, params string[] arguments)
    {
        using var process = new Process { StartInfo = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true } };
        var said = new StringBuilder();
        process.OutputDataReceived += Keep;
        process.ErrorDataReceived += Keep;
        process.Start();
        // Both streams are read while the program runs; if one were left alone, its pipe could
        // fill up and the program would never end.
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        await process.WaitForExitAsync();
        return (process.ExitCode, said.ToString());

        void Keep(object sender, DataReceivedEventArgs line)
        {
            // The two streams may report from different threads at once, and StringBuilder does
            // not stand that.
            lock (said)
                said.AppendLine(line.Data);
        }
    }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
