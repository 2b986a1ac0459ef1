/*
 * Makes the Linux archives first, so that they can be unpacked and played while a background task
 * makes those for Windows and macOS. The base class calls Try from Finish, only when it measures,
 * and deletes Scratch afterwards even if a step has thrown. The steps meet on disk: Archives holds
 * what was packed, and the folder with the odd name holds the player's data and one folder for
 * each archive. Sums, sizes and library names are read only after the background task has ended,
 * because it writes into the same Archives folder.
 */
using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;
using System.Net.Sockets;
using System.Reflection.PortableExecutable;
using System.Security.Cryptography;
using System.Text.Json;
using Vorax.Packaging;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>
/// Makes everything that is given away and does with it what players do: unpacks it into a folder with an odd name, starts the game, hears it,
/// fights, visits the server. What cannot be started here is checked for what its system will look for.
/// </summary>
public sealed class ReleaseScenario : ReleasedScenario
{
    /// <summary>
    /// Spaces, a percent sign and letters outside ASCII are there to upset whatever handles paths
    /// carelessly; AddToMenu relies on the percent sign to see whether it is escaped.
    /// </summary>
    private const string OddName = "Vorax für 100 % Größe ゲーム";
    private const double LargestGame = 45;
    private const double QuietestSound = 0.05;

    public override string Name => "release";

    public override string About => "the archives that are given away: unpacked, started, heard, played, visited";

    /// <summary>
    /// Lies beside the folder with the odd name, not in it, so the searches for unpacked programs
    /// never meet a half-written archive.
    /// </summary>
    private string Archives => Path.Combine(Scratch, "archives");

    /// <summary>
    /// The base class writes the progress here in Build, before anything is unpacked, so the game
    /// also has to read and save under the odd name.
    /// </summary>
    protected override string Data => Path.Combine(Scratch, OddName, "data");

    protected override void Try()
    {
        Release.Make(Archives, IsShort ? "game linux" : "linux");
        UnpackNew();
        // What cannot be started here is made meanwhile.
        var others = Task.Run(MakeOthers);
        if (OperatingSystem.IsLinux())
            Play();
        // Passes on what the task has thrown. Nothing below may come earlier: CheckSums counts the
        // files in Archives, and CheckNames needs exactly one archive of the game for each system.
        others.GetAwaiter().GetResult();
        UnpackNew();
        CheckSums();
        if (!IsShort)
            Weigh();
        CheckNames(Target.Windows, NativeNames.OnWindows);
        CheckNames(Target.MacOS, NativeNames.OnMacOS);
        // The header tells which subsystem the program asks for, so it need not be started. Single
        // throws unless exactly one Vorax.exe was unpacked.
        using var game = new PEReader(File.OpenRead(Directory.GetFiles(Path.Combine(Scratch, OddName), "Vorax.exe", SearchOption.AllDirectories).Single()));
        Check("no_terminal_on_windows", game.PEHeaders.PEHeader!.Subsystem == Subsystem.WindowsGui, "one would open beside the game");
    }

    // Compiling them takes minutes; their files have the same names without it.
    private void MakeOthers()
    {
        foreach (string system in (string[])["windows", "macos"])
            Release.Make(Archives, IsShort ? $"game {system}" : system, isDraft: IsShort);
    }

    /// <summary>
    /// Can be called again whenever archives have been added: one that has its folder already is
    /// passed over, so its licences are checked once and no file is unpacked over another.
    /// </summary>
    private void UnpackNew()
    {
        foreach (string archive in Directory.GetFiles(Archives, "Vorax*"))
        {
            if (!Directory.Exists(PlaceOf(archive)))
                CheckLicences(Unpack(archive));
        }
    }

    /// <summary>
    /// Keeps the whole file name, ending included, so each archive has a folder of its own and the
    /// system in its name stays in the path.
    /// </summary>
    private string PlaceOf(string archive) => Path.Combine(Scratch, OddName, Path.GetFileName(archive));

    private void Weigh()
    {
        // The hyphen keeps out names such as VoraxServer, which UnpackNew's wider pattern takes. A
        // megabyte is a million bytes here, so the limit is 45,000,000 bytes.
        double largest = Directory.GetFiles(Archives, "Vorax-*").Max(static archive => new FileInfo(archive).Length / 1e6);
        Figure("packed", largest, "MB, the largest archive of the game");
        Check("is_small", largest <= LargestGame, $"more than {LargestGame}");
    }

    private void CheckSums()
    {
        string[] lines = File.ReadAllLines(Path.Combine(Archives, Release.Checksums));
        // A line counts only if it is a sum in small hex letters, two spaces and a name; anything
        // else lowers the count and fails the check.
        int right = lines.Count(line => line.Split("  ") is [var sum, var name] && sum == Sum(name));
        Figure("archives", lines.Length, "with a checksum");
        // The one file taken off is the list itself. With three archives there are four files, so
        // three right lines pass; a fourth archive without a line would make it 3 against 4.
        Check("checksums_fit", right == lines.Length && right == Directory.GetFiles(Archives).Length - 1, $"{right} of {lines.Length} do");

        string Sum(string name)
        {
            using var content = File.OpenRead(Path.Combine(Archives, name));
            return Convert.ToHexStringLower(SHA256.HashData(content));
        }
    }

    private string Unpack(string archive)
    {
        string target = PlaceOf(archive);
        // TarFile wants the folder to exist before it unpacks into it.
        Directory.CreateDirectory(target);
        if (archive.EndsWith(".zip"))
        {
            ZipFile.ExtractToDirectory(archive, target);
            return target;
        }
        using var packed = new GZipStream(File.OpenRead(archive), CompressionMode.Decompress);
        TarFile.ExtractToDirectory(packed, target, overwriteFiles: false);
        return target;
    }

    /// <summary>Each package that a program has brings its terms: a file whose name is in the package's.</summary>
    private void CheckLicences(string target)
    {
        string list = Directory.GetFiles(target, "*.deps.json", SearchOption.AllDirectories).Single();
        string[] licences = [.. Directory.GetFiles(Path.Combine(Path.GetDirectoryName(list)!, "Licences")).Select(Path.GetFileNameWithoutExtension).OfType<string>()];
        using var json = JsonDocument.Parse(File.ReadAllText(list));
        // The keys read name/version, and only the name counts. A licence file covers every
        // package whose name contains its own: "SkiaSharp.txt" would do for
        // "SkiaSharp.NativeAssets.Linux" too. Packages of the runtime need no file each, but the
        // check below then insists on "Microsoft .NET".
        string[] without = [.. json.RootElement.GetProperty("libraries").EnumerateObject().Select(static library => library.Name.Split('/')[0])
            .Where(name => !Array.Exists(licences, licence => name.Contains(licence, StringComparison.OrdinalIgnoreCase)) && !IsOfRuntime(name))];
        Check($"licences_{Path.GetFileName(target)}", without.Length == 0 && licences.Contains("Microsoft .NET"), string.Join(", ", without));

        static bool IsOfRuntime(string name) => name.StartsWith("runtimepack.") || name.StartsWith("Microsoft.") || name.StartsWith("System.");
    }

    private void CheckNames(Target target, IEnumerable<string[]> wanted)
    {
        string game = PlaceOf(Directory.GetFiles(Archives, $"Vorax-*{target.Name}*").Single());
        var files = Directory.GetFiles(game, "*", SearchOption.AllDirectories).Select(Path.GetFileName).ToHashSet();
        // Each entry lists alternatives, and one of them among the unpacked files is enough.
        // Capitals matter in this comparison, and the folder a file lies in does not.
        string[] missing = [.. wanted.Where(names => !names.Any(files.Contains)).Select(static names => string.Join(" or ", names))];
        Check($"libraries_{target.Name}", missing.Length == 0, $"missing: {string.Join(", ", missing)}");
    }

    private void Play()
    {
        var game = new ReleasedGame(FindProgram("Vorax"), Data);
        string heard = Path.Combine(Scratch, "heard.wav");
        string mixer = Path.Combine(Scratch, "mixer.conf");
        // OpenAL Soft reads this file through ALSOFT_CONF and writes its mix to a wave file
        // instead of a sound card. LoudestIn counts on the 16-bit samples asked for here.
        File.WriteAllText(mixer, $"drivers = wave\nsample-type = int16\n[wave]\nfile = {heard}\n");
        var fight = game.Play(IsShort ? 5 : 20, environment: ("ALSOFT_CONF", mixer));
        Figure("first_menu_time", fight["menu_time"], "s until the menu answers, while the disk still writes what was unpacked");
        Figure("kills", fight["kills"], "in its first fight");
        Check("plays", fight["exit"] == 0 && fight["kills"] > 0, $"it ended with {fight["exit"]}");
        Check("needs_no_icu", fight["icu"] == 0, "it has loaded libicu");
        Check("needs_no_openssl", fight["openssl"] == 0, "it has loaded libssl, without which it would end");
        double loudest = LoudestIn(heard);
        Figure("sound", loudest, "of full scale at the loudest moment");
        Check("is_heard", loudest > QuietestSound, "it is silent");
        VisitServer(game);
        var alone = AloneOnline.Try(game);
        Figure("alone_time", alone.Arrives ?? double.PositiveInfinity, "s from the one button until somebody without any server sees the hub");
        Check("opens_a_hub_alone", alone.Arrives is not null, "without any server he does not come in");
        Check("leaves_no_server", alone.Left == 0, "the game was killed long ago, and its server still runs");
        AddToMenu();
    }

    private void AddToMenu()
    {
        string program = FindProgram("Vorax");
        string home = Path.Combine(Scratch, "home");
        var start = new ProcessStartInfo(Path.Combine(Path.GetDirectoryName(program)!, "add-to-menu"));
        // Sends the entry into Scratch, so the menu of whoever runs this stays as it is.
        start.Environment["XDG_DATA_HOME"] = home;
        using var adding = Process.Start(start)!;
        adding.WaitForExit();
        string[] entry = File.ReadAllLines(Path.Combine(home, "applications", "vorax.desktop"));
        // In a desktop entry a percent sign begins a field code and has to be doubled: "100 %
        // Größe" must appear as "100 %% Größe". The quotes hold the path together at its spaces.
        bool isRight = entry.Contains($"Exec=env \"{program.Replace("%", "%%")}\"") && Array.Exists(entry, static line => line.StartsWith("Icon=") && File.Exists(line["Icon=".Length..]));
        Check("menu_entry_leads_to_game", isRight, string.Join(' ', entry));
    }

    private void VisitServer(ReleasedGame game)
    {
        int port = FreePort.Find(SocketType.Dgram);
        // A short run packs only the game, so no server has been unpacked, and the bare name is
        // passed instead of a path.
        string program = IsShort ? "VoraxServer" : FindProgram("VoraxServer");
        using var server = new RunningProgram(program, Path.Combine(Scratch, "server"), $"--port {port}");
        var visit = game.Play(fightSeconds: 0, server: port);
        Check("server_takes_visitor", visit["visits"] == 1, $"he does not come in; the server says: {server.Said}");
        server.Signal(RunningProgram.Terminate);
        Check("server_ends_well", server.WaitForExit() == 0, server.Said);
    }

    /// <summary>
    /// The macOS archive may hold a program of the same name, hence the look at the path. Single
    /// throws if none or several are left.
    /// </summary>
    private string FindProgram(string name) => Directory.GetFiles(Path.Combine(Scratch, OddName), name, SearchOption.AllDirectories)
        .Single(static path => path.Contains(Target.Linux.Name));

    private static double LoudestIn(string wave)
    {
        const int headerSize = 64;
        // Without a file the result is 0, so is_heard fails instead of the scenario breaking off.
        byte[] bytes = File.Exists(wave) ? File.ReadAllBytes(wave) : [];
        int loudest = 0;
        // Stops before a lone last byte. The cast to int matters: Math.Abs throws for the short
        // -32768, which has no positive counterpart. With QuietestSound at 0.05, a sample of 1639
        // is just loud enough.
        for (int i = headerSize; i + 1 < bytes.Length; i += sizeof(short))
            loudest = Math.Max(loudest, Math.Abs((int)BitConverter.ToInt16(bytes, i)));
        return loudest / (double)short.MaxValue;
    }
}
