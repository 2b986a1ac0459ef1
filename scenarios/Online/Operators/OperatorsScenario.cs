/*
 * Runs the parts one after another in a temporary folder that they share, and only if measures are
 * wanted; Only narrows them to the one of that name. Script yields no Wait, so everything happens
 * within its first step. MakeFolder, Fill and Run serve the parts: a folder below the shared one,
 * a database with entries, and a run of the real program until it ends.
 */
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>
/// The days on which something goes wrong for whoever runs the services, with the real program: certificates run out, disks forget, machines
/// lose their power.
/// </summary>
public sealed partial class OperatorsScenario : Scenario
{
    private const string Board = "Level_1-1_Normal";

    private string folder = "";

    public override string Name => "operators";

    public override string About => "certificates that are renewed, boards that are damaged, copied and put back";

    public override void Build() { }

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
            yield break;
        folder = Directory.CreateTempSubdirectory("vorax-operators-").FullName;
        try
        {
            foreach (var (name, run) in ((string, Func<Task>)[])[("renewal", TryRenewal), ("damage", TryDamage), ("copies", TryCopies), ("image", TryImage)])
            {
                // Blocks until the part has ended. Task.Run keeps its awaits off any
                // synchronization context of this thread, which could not serve them meanwhile. An
                // exception skips the remaining parts, but the folder is still deleted.
                if (Only is null || Only == name)
                    Task.Run(run).GetAwaiter().GetResult();
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private string MakeFolder(string name) => Directory.CreateDirectory(Path.Combine(folder, name)).FullName;

    /// <summary>
    /// The recursive query counts from 1 to entries and gives each number one row as its player.
    /// The 230 zero bytes make the rows large: 3000 of them hold 690,000 bytes in extra alone.
    /// </summary>
    private static async Task Fill(string data, int entries)
    {
        using var tables = Database.Beside(new FolderStorage(data), Services.Boards.SharedBoards.FileName, Services.Boards.SharedBoards.Schema);
        await tables.Ask(open => BoardTables.Run(open, $"""
            WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {entries})
            INSERT INTO entries (board, player, score, extra) SELECT '{Board}', i, abs(random()) % 1000000, zeroblob(230) FROM n
            """));
    }

    /// <returns>Its exit code and what it said behind its version.</returns>
    private static (int Code, string[] Said) Run(string data, string options)
    {
        using var program = new RunningProgram("VoraxServices", data, options);
        int code = program.WaitForExit();
        // Empty lines are dropped so that a closing line break does not count as a second
        // sentence.
        return (code, program.Said.Split('\n', StringSplitOptions.RemoveEmptyEntries)[1..]);
    }
}
