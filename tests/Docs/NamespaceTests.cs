using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Vorax.Tests;

public partial class NamespaceTests
{
    private const string Core = "core";

    private static readonly string Game = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../src/Game"));

    /// <summary>Whoever knows the room of a class knows its namespace; what all rooms share needs none of its own.</summary>
    [Fact]
    public void Namespaces_name_the_room()
    {
        var rooms = Directory.EnumerateDirectories(Game).Where(static room => Path.GetFileName(room) is not ("bin" or "obj")).ToList();
        Assert.NotEmpty(rooms);
        Assert.All(rooms, static room => Assert.All(Directory.EnumerateFiles(room, "*.cs", SearchOption.AllDirectories), path =>
            Assert.Equal(Expected(Path.GetFileName(room)), Declared.Match(File.ReadAllText(path)).Groups[1].Value, ignoreCase: true)));
    }

    private static string Expected(string room) => room == Core ? "Vorax" : "Vorax." + room;

    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex Declared { get; }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
