namespace Vorax.Packaging;

/// <summary>One of the programs that are given away.</summary>
/// <param name="Name">In the names of its archives.</param>
/// <param name="Project">Its folder in src.</param>
/// <param name="Program">What players start.</param>
/// <param name="HasWindow">It wants an icon and a place in menus.</param>
internal sealed record Product(string Name, string Project, string Program, bool HasWindow)
{
    public static readonly Product[] All =
    [
        new("game", "Desktop", "Vorax", HasWindow: true),
        new("server", "Server", "VoraxServer", HasWindow: false),
    ];
}
