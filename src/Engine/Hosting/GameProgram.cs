namespace Vorax.Engine;

/// <summary>What all programs that run the game have in common: options, data folder, log, and a clear word on failure.</summary>
public static class GameProgram
{
    /// <summary>Returns the program's exit code.</summary>
    /// <param name="arguments">What the program was started with.</param>
    /// <param name="name">What its log is called.</param>
    /// <param name="help">Printed for --help. Besides the given options every program knows --data and --verbose.</param>
    /// <param name="flags">Options without a value.</param>
    /// <param name="settings">Options with a value.</param>
    /// <param name="run">The program itself.</param>
    /// <param name="yield">Called in its place when another copy of it already runs.</param>
    /// <param name="tell">Tells somebody without a terminal why the program has ended.</param>
    public static int Run(
        string[] arguments, string name, string help, string[] flags, string[] settings, Action<CommandLine, Storage> run,
        Action<CommandLine, Storage>? yield = null, Action<Storage?, Exception>? tell = null)
    {
        ParentTerminal.Attach();
        LogConsole.Connect();
        FolderStorage? storage = null;
        LogFile? log = null;
        try
        {
            var line = new CommandLine(arguments, [.. flags, "verbose", "help"], [.. settings, "data"]);
            if (line.Has("help"))
                return Answer($"{help}\n\nProgress, settings and the log {name}.log are in {line.Text("data") ?? FolderStorage.UsualFolder}");
            if (line.Has("verbose"))
                Log.Least = LogLevel.Debug;
            storage = FolderStorage.Open(line.Text("data"));
            using var claim = Claim(storage, name, () => yield?.Invoke(line, storage));
            log = LogFile.Open(Path.Combine(storage.Folder, name + ".log"));
            Log.Info($"{Build.Product} {Build.FullVersion} {Build.Platform}, {Build.Machine}");
            run(line, storage);
            return 0;
        }
        catch (AlreadyRunning other)
        {
            Log.Error(other.Message);
            return 1;
        }
        catch (StartFailure failure)
        {
            Log.Error(failure.Message);
            tell?.Invoke(storage, failure);
            return failure is BadOption ? 2 : 1;
        }
        catch (Exception fault) when (Crash.Tell(fault))
        {
            tell?.Invoke(storage, fault);
            return 1;
        }
        finally
        {
            log?.Dispose();
        }
    }

    private static IDisposable? Claim(FolderStorage storage, string name, Action yield)
    {
        try
        {
            return storage.Claim(name);
        }
        catch (AlreadyRunning)
        {
            yield();
            throw;
        }
    }

    private static int Answer(string text)
    {
        try
        {
            Console.WriteLine(text);
            return 0;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return 1;
        }
    }
}
