namespace Vorax.Tests;

public sealed class GameProgramTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorax").FullName;
    private Exception? told;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Declares no flags or settings of its own, so `--data` has to be understood by the program
    /// itself, while `--fly` is refused.
    /// </summary>
    private int Run(Action<CommandLine, Storage> run, params string[] arguments) =>
        GameProgram.Run(arguments, "game", "Help.", flags: [], settings: [], run, tell: (_, fault) => told = fault);

    [Fact]
    public void A_fault_that_ends_the_game_is_told_and_written_down_after_everything_was_saved()
    {
        Assert.Equal(1, Run(Play, "--data", folder));
        Assert.Equal("The mouse is gone.", told?.Message);
        string[] log = File.ReadAllLines(Path.Combine(folder, "game.log"));
        Assert.Contains($"Vorax {Build.Version}", log[0]);
        Assert.Contains(log, static line => line.EndsWith("InvalidOperationException: The mouse is gone."));
        Assert.Contains("saved", File.ReadAllText(Path.Combine(folder, "Progress.json")));

        static void Play(CommandLine line, Storage storage)
        {
            // The exception leaves through this `using`, so the world is disposed on the way out.
            // Its `Quitting` handler must still be able to write, or progress would be lost with a
            // crash.
            using var world = new World { Storage = storage };
            world.Quitting += () => storage.Write("Progress.json", "saved");
            throw new InvalidOperationException("The mouse is gone.");
        }
    }

    [Fact]
    public void A_start_that_fails_is_told()
    {
        // A bad option gives 2; a fault or a failed start gives 1.
        Assert.Equal(2, Run(static (_, _) => { }, "--fly"));
        Assert.IsType<BadOption>(told);
        // A plain file stands where a folder would be needed, so the data folder below it cannot
        // be created.
        File.WriteAllText(Path.Combine(folder, "file"), "");
        Assert.Equal(1, Run(static (_, _) => { }, "--data", Path.Combine(folder, "file", "below")));
        Assert.IsType<StartFailure>(told);
    }
}
