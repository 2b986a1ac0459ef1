namespace Vorax.Engine;

/// <summary>What all programs that run the game have in common: options, data folder, log, and a clear word on failure.</summary>
public static class GameProgram
{
    /// <summary>Returns the program's exit code.</summary>
    /// <param name="help">Printed for --help. Besides the given options every program knows --data and --verbose.</param>
    /// <param name="yield">Called in place of the program when another copy of it already runs.</param>
    public static int Run(
        string[] arguments, string name, string help, string[] flags, string[] settings, Action<CommandLine, Storage> run,
        Action<CommandLine, Storage>? yield = null)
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
            using var claim = Claim(storage, name, yieldTo: yield is null ? null : () => yield(line, storage));
            log = new LogFile(Path.Combine(storage.Folder, name + ".log"));
            run(line, storage);
            return 0;
        }
        catch (StartFailure failure)
        {
            Log.Error(failure.Message);
            return failure is BadOption ? 2 : 1;
        }
        finally
        {
            log?.Dispose();
        }
    }

    private static IDisposable Claim(FolderStorage storage, string name, Action? yieldTo)
    {
        try
        {
            return storage.Claim(name);
        }
        catch (AlreadyRunning)
        {
            yieldTo?.Invoke();
            throw;
        }
    }
}
