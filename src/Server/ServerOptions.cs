using System.Globalization;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Server;

/// <summary>What the operator wants. Anything that makes no sense is a <see cref="BadOption"/>.</summary>
internal sealed class ServerOptions
{
    public const string Hub = "hub";
    public const string Arena = "arena";
    public const string Debug = "debug";

    private const string PortOption = "port";
    private const string OldPortOption = "-port=";
    private const float LongestDrain = 3600;
    private const string PerAddressOption = "per-address";

    public static readonly string[] Names = [PortOption, "scene", "hosting", "drain", PerAddressOption];

    public ServerOptions(CommandLine line)
    {
        string[] words = Array.FindAll(line.Words, static word => !word.StartsWith(OldPortOption));
        if (Array.Find(words, static word => !word.StartsWith('-')) is { } word)
            throw new BadOption($"\"{word}\" is no option; --help shows all.");
        string port = line.Text(PortOption) ?? Array.Find(line.Words, static word => word.StartsWith(OldPortOption))?[OldPortOption.Length..] ?? "";
        Port = port == "" && !line.Has(PortOption)
            ? ServerAddress.UsualPort
            : ServerAddress.ParsePort(port) ?? throw new BadOption($"\"{port}\" is no port: 1 to {ushort.MaxValue} are possible.");
        Scene = Choose(line, "scene", [Hub, Arena]);
        Hosting = Choose(line, "hosting", ["none", "local", "agones"], words.Contains("-hosted") ? "agones" : null);
        DrainSeconds = line.Number("drain") ?? 60;
        if (DrainSeconds is < 0 or > LongestDrain)
            throw new BadOption($"The option --drain needs 0 to {LongestDrain} seconds, not {DrainSeconds.ToString(CultureInfo.InvariantCulture)}.");
        string perAddress = line.Text(PerAddressOption) ?? $"{int.MaxValue}";
        MostPerAddress = int.TryParse(perAddress, NumberStyles.None, CultureInfo.InvariantCulture, out int most) && most > 0
            ? most
            : throw new BadOption($"The option --{PerAddressOption} needs a number of players from 1 up, not \"{perAddress}\".");
    }

    public int Port { get; }

    /// <summary>Which hub to open, unless the hosting service decides.</summary>
    public string Scene { get; }

    public string Hosting { get; }

    /// <summary>How long players may go on once the server was asked to end.</summary>
    public float DrainSeconds { get; }

    /// <summary>Players who may come from one address.</summary>
    public int MostPerAddress { get; }

    public bool IsHosted => Hosting != "none";

    /// <summary>Servers that run side by side differ in their port, and so do their logs.</summary>
    public static string ProgramName(string[] arguments)
    {
        int at = Array.IndexOf(arguments, "--" + PortOption);
        string? port = at >= 0 ? arguments.ElementAtOrDefault(at + 1) : Array.Find(arguments, static word => word.StartsWith(OldPortOption))?[OldPortOption.Length..];
        return ServerRun.NameFor(ServerAddress.ParsePort(port ?? "") ?? ServerAddress.UsualPort);
    }

    private static string Choose(CommandLine line, string option, string[] possible, string? otherwise = null)
    {
        string chosen = line.Text(option) ?? otherwise ?? possible[0];
        return possible.Contains(chosen)
            ? chosen
            : throw new BadOption($"The option --{option} needs {string.Join(" or ", possible)}, not \"{chosen}\".");
    }
}
