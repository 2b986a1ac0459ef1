using System.Diagnostics;
using System.Globalization;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Desktop;

/// <summary>
/// The game, started once more by itself: without a window, a server for whoever plays alone and for his friends. It ends when nobody holds its
/// input any more, so it never outlives the game, however that ends.
/// </summary>
internal sealed class OwnServer
{
    private const string PortOption = "serve";
    private const string ArenaOption = "arena";
    private const string Help = """
        Vorax as a server without a window: the game starts it so for whoever plays alone.

          --serve PORT     where it listens; it ends with its input
          --arena          everybody against everybody
        """;

    /// <summary>A server that hangs ends all the same.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(0.4);

    private readonly Stream input = Console.OpenStandardInput();
    private volatile bool isLeft;

    private OwnServer() => new Thread(WaitForEnd) { Name = "Input", IsBackground = true }.Start();

    public static bool IsWanted(string[] arguments) => arguments.Contains("--" + PortOption);

    public static Process Start(bool isArena, int port, string? data)
    {
        string program = Environment.ProcessPath!;
        string[] self = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(OwnServer).Assembly.Location] : [];
        string[] folder = data is null ? [] : ["--data", data];
        return Process.Start(new ProcessStartInfo(
            program, [.. self, "--" + PortOption, port.ToString(CultureInfo.InvariantCulture), .. isArena ? ["--" + ArenaOption] : Array.Empty<string>(), .. folder])
        {
            RedirectStandardInput = true,
            CreateNoWindow = true,
        })!;
    }

    /// <summary>Returns the program's exit code.</summary>
    public static int Run(string[] arguments)
    {
        var server = new OwnServer();
        string port = arguments.ElementAtOrDefault(Array.IndexOf(arguments, "--" + PortOption) + 1) ?? "";
        return GameProgram.Run(arguments, ServerRun.NameFor(ServerAddress.ParsePort(port) ?? 0), Help, flags: [ArenaOption], settings: [PortOption], server.Serve);
    }

    private void Serve(CommandLine line, Storage storage)
    {
        line.RefuseWords();
        int port = ServerAddress.ParsePort(line.Text(PortOption)!) ?? throw new BadOption($"\"{line.Text(PortOption)}\" is no port.");
        using var signals = new QuitSignals();
        using var run = new ServerRun(port, line.Has(ArenaOption));
        run.Run(() => isLeft || signals.IsAsked, drainSeconds: 0);
    }

    private void WaitForEnd()
    {
        try
        {
            while (input.ReadByte() >= 0)
            {
            }
        }
        catch (IOException)
        {
            // Whoever held it is gone, too.
        }
        isLeft = true;
        Thread.Sleep(LongestEnd);
        Environment.Exit(1);
    }
}
