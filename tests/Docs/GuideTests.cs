using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Vorax.Tests;

public partial class GuideTests
{
    private const string CodeBegins = "```csharp";
    private const string CodeEnds = "```";

    /// <summary>Stands for lines that a page leaves out, as an empty line does.</summary>
    private const string LeftOut = "// ...";

    private static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../.."));

    /// <summary>Every piece of code in the guides stands somewhere in the sources, so it compiles and does what it says.</summary>
    [Fact]
    public void The_guides_show_real_code()
    {
        var sources = new[] { "src", "scenarios", "tests" }
            .SelectMany(static folder => Directory.EnumerateFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories))
            .Where(static path => !path.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
            .Select(static path => Squeeze(File.ReadLines(path)))
            .ToArray();
        var pieces = Directory.EnumerateFiles(Path.Combine(Root, "docs"), "*.md").SelectMany(static page => PiecesOf(File.ReadAllLines(page))).ToList();
        Assert.NotEmpty(pieces);
        Assert.All(pieces, piece => Assert.Contains(sources, source => source.Contains(piece, StringComparison.Ordinal)));
    }

    private static IEnumerable<string> PiecesOf(string[] page)
    {
        var piece = new List<string>();
        bool isCode = false;
        foreach (string line in page)
        {
            bool ends = !isCode || line == CodeEnds || line.Trim() is "" or LeftOut;
            if (!ends)
                piece.Add(line);
            else if (piece.Count > 0)
            {
                yield return Squeeze(piece);
                piece.Clear();
            }
            isCode = line == CodeBegins || (isCode && line != CodeEnds);
        }
    }

    // A page may explain in comments what the sources need not.
    private static string Squeeze(IEnumerable<string> lines) => string.Join('\n', lines.Select(static line => Comment.Replace(line, "").Trim()));

    [GeneratedRegex(@"\s*//.*$")]
    private static partial Regex Comment { get; }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
