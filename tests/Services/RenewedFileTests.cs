using Vorax.Services;

namespace Vorax.Tests;

public sealed class RenewedFileTests : IDisposable
{
    private static readonly DateTime Renewal = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-renewed-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>As certificates are kept by those who renew them: the newest is a link, and programs see its folder as another one.</summary>
    [Theory]
    [InlineData("live/site/tls.crt")]
    [InlineData("shown/tls.crt")]
    [InlineData("chain.crt")]
    public void A_file_is_as_old_as_what_its_links_lead_to(string shown)
    {
        Directory.CreateDirectory(PathOf("archive"));
        Directory.CreateDirectory(PathOf("live/site"));
        File.WriteAllText(PathOf("archive/tls2.crt"), "");
        File.SetLastWriteTimeUtc(PathOf("archive/tls2.crt"), Renewal);
        File.CreateSymbolicLink(PathOf("live/site/tls.crt"), "../../archive/tls2.crt");
        Directory.CreateSymbolicLink(PathOf("shown"), "live/site");
        File.CreateSymbolicLink(PathOf("chain.crt"), "shown/tls.crt");
        Assert.Equal(Renewal, RenewedFile.WrittenAt(PathOf(shown)));
        // Also as somebody names it who stands elsewhere.
        Assert.Equal(Renewal, RenewedFile.WrittenAt(Path.GetRelativePath(Environment.CurrentDirectory, PathOf(shown))));
        File.Delete(PathOf("archive/tls2.crt"));
        Assert.Equal(default, RenewedFile.WrittenAt(PathOf(shown)));
    }

    private string PathOf(string name) => Path.Combine(folder, name);
}
