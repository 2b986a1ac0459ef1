namespace Vorax.Engine;

/// <summary>What all programs that run the game have in common: options, data folder, log, and a clear word on failure.</summary>
public static class GameProgram
{
    /// <summary>Returns the program's exit code.</summary>
    /// <param name="help">Printed for --help. Besides the given options every program knows --data and --verbose.</param>
    public static int Run(
        string[] arguments, string name, string help, string[] flags, string[] settings, Action<CommandLine, Storage> run)
    {
        LogConsole.Connect();
        LogFile? log = null;
        try
        {
            var line = new CommandLine(arguments, [.. flags, "verbose", "help"], [.. settings, "data"]);
            if (line.Has("help"))
            {
                Console.WriteLine(help);
                return 0;
            }
            if (line.Has("verbose"))
                Log.Least = LogLevel.Debug;
            var storage = FolderStorage.Open(line.Text("data"));
            using var claim = storage.Claim(name);
            log = new LogFile(Path.Combine(storage.Folder, name + ".log"));
            run(line, storage);
            return 0;
        }
        catch (StartFailure failure)
        {
            Log.Error(failure.Message);
            return 1;
        }
        finally
        {
            log?.Dispose();
        }
    }
}
