using System.Text.Json;
using Vorax.Content.Endless;
using Vorax.Content;

namespace Vorax.Scenarios.Cluster;

/// <summary>The real boards that all players share, as a process of its own.</summary>
public sealed class BoardsBeside : IDisposable
{
    public static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { IncludeFields = true };

    private readonly RunningProgram program;

    /// <param name="folder">Where they are kept.</param>
    /// <param name="port">None: any that is free.</param>
    /// <param name="program">What starts them, as <see cref="RunningProgram"/> names it.</param>
    public BoardsBeside(string folder, int? port = null, string program = "VoraxServices")
    {
        Directory.CreateDirectory(folder);
        string settings = Path.Combine(folder, "settings.json");
        Client = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{port ?? FreePort.Find()}") };
        // Whoever asks may name the address from which he seems to come.
        File.WriteAllText(settings, $$"""{ "address": "{{Client.BaseAddress}}", "proxies": ["127.0.0.1"], "boards": {} }""");
        this.program = new RunningProgram(program, folder, $"--settings {settings}");
        this.program.WaitFor("Serves boards");
    }

    public HttpClient Client { get; }

    public string Said => program.Said;

    /// <summary>The board of a weekly challenge, as this version of the game names it.</summary>
    /// <param name="record">As the configuration tells it.</param>
    public static string NameOfWeek(string record)
    {
        using var world = new World();
        using var turn = world.Enter();
        GameContent.Register(world);
        var level = new SerializableEndlessLevelData();
        Records.Overlay(record, level);
        return EndlessCatalogue.Build().GenerateLevelData(level).levelName;
    }

    public void End()
    {
        program.Signal(RunningProgram.Terminate);
        program.WaitForExit();
    }

    public void Kill() => program.Kill();

    public void Dispose()
    {
        Client.Dispose();
        program.Dispose();
    }
}
