/*
 * Packs the services' image, unpacks it into a root filesystem and runs the program inside that.
 * It fills a board, writes a backup to standard output, empties the data folder, restores from
 * standard input and counts the entries. Then it looks for missing licence texts in the same tree.
 * The steps build on each other and must keep their order.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Vorax.Scenarios;

// The image has neither shell nor tar: the same commands work in it, through the terminal. And it brings the terms of all that it holds.
public sealed partial class OperatorsScenario
{
    private const string Packages = "usr/share/doc";
    private static readonly string[] RuntimeTerms = ["Microsoft .NET", "Microsoft ASP.NET Core"];

    // A container's own processes and a user without rights; his folder is all that he writes to.
    private const string Contain = """
        mount -t proc proc "$0/proc" && chown -R 65532 "$0/data" &&
        exec chroot --userspec=65532:65532 "$0" /app/VoraxServices COMMAND --data /data
        """;

    private async Task TryImage()
    {
        // Packing takes longer than the short form has.
        if (IsShort)
            return;
        // Goes from this source file's folder, so the run needs the source tree where it was when
        // compiled.
        string deploy = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../../deploy/images"));
        string images = Path.Combine(folder, "images");
        string bundle = Path.Combine(folder, "bundle");
        string root = Path.Combine(bundle, "rootfs");
        int packed = await Start(deploy, [images, "services"]);
        int unpacked = await Start("umoci", ["unpack", "--image", $"{images}/vorax-services:{Engine.Build.Version}", bundle]);
        Check("image_is_packed", packed == 0 && unpacked == 0, $"packing ends with {packed}, unpacking with {unpacked}");

        string data = Path.Combine(root, "data");
        await Fill(data, EntriesToDamage);
        string copy = Path.Combine(folder, "piped.db");
        int copied = await StartContained(root, $"backup - >'{copy}'");
        // With the old database still there, the count below could be right without anything
        // having been restored.
        Array.ForEach(Directory.GetFiles(data), File.Delete);
        int restored = await StartContained(root, $"restore - <'{copy}'");
        long entries = await Number(Path.Combine(data, Services.Boards.SharedBoards.FileName), "SELECT count(*) FROM entries");
        Check("image_copies", copied == 0 && restored == 0 && entries == EntriesToDamage, $"{entries} of {EntriesToDamage} entries come back, {copied}, {restored}");

        string[] without = [.. Directory.GetDirectories(Path.Combine(root, Packages)).Where(static package => !File.Exists(Path.Combine(package, "copyright")))];
        string[] runtime = [.. RuntimeTerms.Where(name => !File.Exists(Path.Combine(root, "app", "Licences", $"{name}.txt")))];
        Check("image_has_terms", without.Length == 0 && runtime.Length == 0, $"missing: {string.Join(", ", without.Concat(runtime))}");
    }

    /// <summary>
    /// The first argument after the script becomes $0 in sh -c, which is how Contain gets the root.
    /// The shell opens the redirections in the command before chroot takes over, so their paths are
    /// those outside the image. The mount namespace of its own keeps the mounted proc from
    /// outliving the command.
    /// </summary>
    private static Task<int> StartContained(string root, string command) =>
        Start("unshare", ["--mount", "sh", "-c", Contain.Replace("COMMAND", command), root]);

    private static async Task<int> Start(string program, string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        await process.WaitForExitAsync();
        return process.ExitCode;
    }

    /// <summary>
    /// The compiler fills in the path at the call, so it must be called without an argument.
    /// </summary>
    private static string ThisFile([CallerFilePath] string path = "") => path;
}
