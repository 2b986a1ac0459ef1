namespace Vorax.Packaging;

/// <summary>A system that players have.</summary>
/// <param name="Name">In the names of its archives.</param>
/// <param name="Runtime">What the SDK calls it.</param>
/// <param name="OpensZip">Its players expect a zip; to others that would lose which files can be started.</param>
internal sealed record Target(string Name, string Runtime, bool OpensZip)
{
    public static readonly Target Linux = new("linux-x64", "linux-x64", OpensZip: false);
    public static readonly Target Windows = new("windows-x64", "win-x64", OpensZip: true);
    public static readonly Target MacOS = new("macos-arm64", "osx-arm64", OpensZip: false);

    public static readonly Target[] All = [Linux, Windows, MacOS];
}
