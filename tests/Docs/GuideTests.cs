using System.Runtime.CompilerServices;

namespace Vorax.Tests.Docs;

public class GuideTests
{
    private const string CodeBegins = "```csharp";
    private const string CodeEnds = "```";

    /// <summary>Every piece of code in the guide stands somewhere in the sources, so it compiles and does what it says.</summary>
    [Theory]
    [InlineData("engine.md", "scenarios/Engine", "EngineScenario*.cs")]
    [InlineData("network.md", "tests/Engine/Network", "GuideTests.cs")]
    public void The_guide_shows_real_code(string page, string folder, string files)
    {
        string root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../.."));
        string[] sources = [.. Directory.EnumerateFiles(Path.Combine(root, folder), files).Select(path => Squeeze(File.ReadLines(path)))];
        var pieces = PiecesOf(File.ReadAllLines(Path.Combine(root, "docs", page))).ToList();
        Assert.NotEmpty(pieces);
        Assert.All(pieces, piece => Assert.Contains(sources, source => source.Contains(piece, StringComparison.Ordinal)));
    }

    private static IEnumerable<string> PiecesOf(string[] page)
    {
        for (int line = 0; line < page.Length; line++)
        {
            if (page[line] != CodeBegins)
                continue;
            int end = Array.IndexOf(page, CodeEnds, line);
            yield return Squeeze(page[(line + 1)..end]);
            line = end;
        }
    }

    private static string Squeeze(IEnumerable<string> lines) => string.Join('\n', lines.Select(line => line.Trim()));

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
