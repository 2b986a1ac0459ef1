namespace Vorax;

/// <summary>Where the player wants to go when the program starts.</summary>
public sealed class LaunchDetails
{
    public const string DestinationOption = "link";
    public const string MessageOption = "link-message";
    public const string BenchmarkOption = "bench";

    /// <summary>A name as <see cref="PlatformManager.GetDestinationAPIName"/> gives it; empty for the usual start.</summary>
    public string destination = "";

    /// <summary>The modifiers of the run, as <see cref="PlatformManager.GetDeeplinkMessageOverride"/> gives them.</summary>
    public string deeplinkMessage = "";

    /// <summary>Runs the performance benchmark instead of the game.</summary>
    public bool isBenchmark;

    /// <summary>Words of the command line that are no options of the program itself.</summary>
    public string[] arguments = [];

    public bool isDeeplink => destination != "";

    /// <summary>Takes over what the program was started with.</summary>
    public void Read(CommandLine line)
    {
        destination = line.Text(DestinationOption) ?? "";
        deeplinkMessage = line.Text(MessageOption) ?? "";
        arguments = line.Words;
        isBenchmark = line.Has(BenchmarkOption);
    }
}
