/*
 * Builds, completes and packs the chosen pairs of product and system, then writes checksums. Make
 * picks the pairs and owns a temporary folder; Pack publishes each into its own part of it and
 * leaves one archive in the target folder. The checksums come last, since they are taken from the
 * finished archives.
 */
using System.IO.Compression;
using System.Security.Cryptography;

namespace Vorax.Packaging;

/// <summary>All archives of one version.</summary>
internal static class Release
{
    public const string Checksums = "SHA256SUMS";

    /// <summary>
    /// Two products on three systems make six names, such as "game linux-x64".
    /// </summary>
    private static readonly (Product Product, Target Target, string Name)[] All =
        [.. from product in Product.All from target in Target.All select (product, target, $"{product.Name} {target.Name}")];

    /// <param name="folder">Where the archives come to lie.</param>
    /// <param name="only">A word in the names of those that are wanted.</param>
    /// <param name="isDraft">Quickly made, neither cut down nor compiled: to look at, not to give away.</param>
    public static void Make(string folder, string only, bool isDraft = false)
    {
        // An empty word is in every name and so picks all. "game" picks three, "x64" four.
        var wanted = Array.FindAll(All, part => part.Name.Contains(only, StringComparison.OrdinalIgnoreCase));
        if (wanted.Length == 0)
            throw new BadOption($"\"{only}\" is in none of the names: {string.Join(", ", All.Select(static part => part.Name))}.");
        Directory.CreateDirectory(folder);
        string work = Directory.CreateTempSubdirectory("vorax-release-").FullName;
        try
        {
            foreach (var (product, target, _) in wanted)
                Pack(product, target, work, folder, isDraft);
        }
        finally
        {
            // Runs after a failed build too, so no published files stay behind; the checksums are
            // then not written.
            Directory.Delete(work, recursive: true);
        }
        WriteChecksums(folder);
    }

    private static void Pack(Product product, Target target, string work, string folder, bool isDraft)
    {
        // The folder that players find in the archive.
        string name = $"{product.Program}-{Build.Version}";
        // Product and system are in the path because the last folder has the same name on each
        // system.
        string content = Path.Combine(work, product.Name, target.Name, name);
        string program = product.HasWindow && target == Target.MacOS ? MacBundle.FolderOfProgram(content, product) : content;
        string[] draft = isDraft ? ["-p:PublishTrimmed=false", "-p:PublishReadyToRun=false"] : [];
        // Has to come first: it makes the folders that the later steps write into.
        Repository.Dotnet(["publish", $"src/{product.Project}", "-r", target.Runtime, "-o", program, "-v", "q", "-nologo", .. draft]);
        if (product.HasWindow && target == Target.MacOS)
            MacBundle.Complete(content, product);
        if (product.HasWindow && target == Target.Linux)
            LinuxMenu.AddTo(content);
        ReadMe.AddTo(content, product, target);
        string archive = Path.Combine(folder, $"{name}-{target.Name}{(target.OpensZip ? ".zip" : ".tar.gz")}");
        // Zip refuses to write over an archive that exists, so one from an earlier run goes first.
        File.Delete(archive);
        var level = isDraft ? CompressionLevel.Fastest : CompressionLevel.SmallestSize;
        if (target.OpensZip)
            Archive.Zip(content, archive, level);
        else
            Archive.Tar(content, archive, level);
        Console.WriteLine($"{archive}  {new FileInfo(archive).Length / 1e6:0.0} MB");
    }

    // As "sha256sum -c" reads them.
    private static void WriteChecksums(string folder)
    {
        var lines = new List<string>();
        // Takes in all archives of this version in the folder, also those of earlier runs, so a
        // run with a narrower choice keeps their lines. The checksum file does not fit the
        // pattern.
        foreach (string archive in Directory.GetFiles(folder, $"*-{Build.Version}-*").Order(StringComparer.Ordinal))
        {
            using var content = File.OpenRead(archive);
            lines.Add($"{Convert.ToHexStringLower(SHA256.HashData(content))}  {Path.GetFileName(archive)}\n");
        }
        File.WriteAllText(Path.Combine(folder, Checksums), string.Concat(lines));
    }
}
