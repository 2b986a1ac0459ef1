using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Vorax.Scenarios;

/// <summary>
/// A small speech recogniser with a large vocabulary. The game does not need it, only those who measure how well its voices
/// are understood.
/// </summary>
internal static partial class Recogniser
{
    /// <summary>Debian's names for it.</summary>
    public const string Packages = "pocketsphinx pocketsphinx-en-us";

    private const string Program = "pocketsphinx_batch";
    private const string Models = "/usr/share/pocketsphinx/model/en-us";

    public static bool IsInstalled => Directory.Exists(Models)
        && Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(static folder => File.Exists(Path.Combine(folder, Program)));

    /// <summary>The words that it hears in each sound. All must have one rate.</summary>
    public static string[] Hear(IReadOnlyList<Pcm> sounds)
    {
        var folder = Directory.CreateTempSubdirectory("vorax-speech-");
        try
        {
            for (int i = 0; i < sounds.Count; i++)
                WaveFile.Save(sounds[i], Path.Combine(folder.FullName, $"{i}.wav"));
            int shares = Math.Min(Environment.ProcessorCount, sounds.Count);
            string[] heard = new string[sounds.Count];
            Parallel.For(0, shares, share => Listen(folder.FullName, share, shares, sounds[0].Rate, heard));
            return heard;
        }
        finally
        {
            folder.Delete(true);
        }
    }

    /// <summary>How many words of a text were heard, in their order.</summary>
    public static int Understood(string text, string heard)
    {
        string[] said = Words(text);
        string[] got = Words(heard);
        // The longest row of words that both have.
        int[,] common = new int[said.Length + 1, got.Length + 1];
        for (int i = 1; i <= said.Length; i++)
        {
            for (int k = 1; k <= got.Length; k++)
                common[i, k] = said[i - 1] == got[k - 1] ? common[i - 1, k - 1] + 1 : Math.Max(common[i - 1, k], common[i, k - 1]);
        }
        return common[said.Length, got.Length];
    }

    private static string[] Words(string text) => [.. Word().Matches(text.ToLowerInvariant()).Select(static found => found.Value)];

    private static void Listen(string folder, int share, int shares, int rate, string[] heard)
    {
        string list = Path.Combine(folder, $"list-{share}");
        string result = Path.Combine(folder, $"heard-{share}");
        File.WriteAllLines(list, Enumerable.Range(0, heard.Length).Where(i => i % shares == share).Select(static i => $"{i}"));
        string[] arguments =
        [
            "-hmm", $"{Models}/en-us", "-lm", $"{Models}/en-us.lm.bin", "-dict", $"{Models}/cmudict-en-us.dict",
            "-samprate", $"{rate}", "-nfft", "2048", "-adcin", "yes", "-adchdr", "44",
            "-cepdir", folder, "-cepext", ".wav", "-ctl", list, "-hyp", result, "-logfn", "/dev/null",
        ];
        using (var process = Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardError = true })!)
        {
            process.StandardError.ReadToEnd();
            process.WaitForExit();
        }
        // Each line ends with the name of its sound and a score, in brackets.
        foreach (string line in File.ReadLines(result))
        {
            int end = line.LastIndexOf('(');
            heard[int.Parse(line[(end + 1)..].Split(' ')[0])] = line[..end];
        }
    }

    [GeneratedRegex("[a-z']+")]
    private static partial Regex Word();
}
