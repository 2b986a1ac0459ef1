using SkiaSharp;

namespace Vorax.Engine.Desktop;

/// <summary>Finds fonts of the system for what our own typeface lacks.</summary>
internal static class SystemFonts
{
    private static readonly string[] Endings = [".ttf", ".otf", ".ttc"];

    // Even strokes first: they stand best beside our own letters.
    private static readonly string[] Japanese =
    [
        "NotoSansCJK-Regular", "NotoSansJP", "NotoSansCJKjp", "SourceHanSans", "YuGothM", "YuGothR", "ヒラギノ角ゴシック W3", "Hiragino",
        "meiryo", "ipaexg", "ipag", "TakaoGothic", "VL-Gothic", "msgothic", "DroidSansFallback",
    ];

    private static readonly string[] Korean =
    [
        "NotoSansCJK-Regular", "NotoSansKR", "SourceHanSans", "AppleSDGothicNeo", "malgun", "NanumSquareRoundR", "NanumGothic", "UnDotum", "gulim", "DroidSansFallback",
    ];

    private static readonly string[] Others = ["NotoSans-Regular", "DejaVuSans", "segoeui", "Helvetica", "arial", "LiberationSans-Regular"];

    private static readonly List<(string Name, string Path)> Files = [];
    private static readonly Dictionary<string, SKFont?> Opened = [];
    private static readonly Dictionary<string, SKFont?> StandIns = [];
    private static bool isSearched;

    public static bool Has(int code) => Find(code) is not null;

    /// <summary>A font of size 1 that has the letter, or none. A missing script is told once.</summary>
    public static SKFont? Find(int code)
    {
        if (!isSearched)
            Search();
        if (LineBreaks.IsJapanese(code))
            return Find(code, Japanese) ?? StandIn("Japanese", 'あ', "fonts-ipafont-gothic", code);
        if (LineBreaks.IsKorean(code))
            return Find(code, Korean) ?? StandIn("Korean", '한', "fonts-nanum", code);
        return Find(code, Others);
    }

    private static SKFont? Find(int code, string[] names)
    {
        foreach (string name in names)
        {
            if (Open(name) is { } font && font.ContainsGlyph(code))
                return font;
        }
        return null;
    }

    // Any font of the system's that has the script, whatever it is called: looked for once.
    private static SKFont? StandIn(string script, char sample, string package, int code)
    {
        if (!StandIns.TryGetValue(script, out var font))
        {
            StandIns[script] = font = FindAnywhere(sample);
            if (font is null)
                Log.Warning($"No font for {script} was found; the game speaks English instead. Install one, on Debian the package {package}.");
        }
        return font is not null && font.ContainsGlyph(code) ? font : null;
    }

    private static SKFont? FindAnywhere(char sample)
    {
        foreach (var (_, path) in Files)
        {
            if (Load(path) is not { } font)
                continue;
            if (font.ContainsGlyph(sample))
                return font;
            font.Typeface.Dispose();
            font.Dispose();
        }
        return null;
    }

    private static SKFont? Open(string name)
    {
        if (Opened.TryGetValue(name, out var font))
            return font;
        string? path = Files.Find(file => file.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)).Path;
        return Opened[name] = path is null ? null : Load(path);
    }

    private static SKFont? Load(string path) => SKTypeface.FromFile(path) is { } face
        ? new SKFont(face, size: 1) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true }
        : null;

    private static void Search()
    {
        isSearched = true;
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string folder in Folders())
        {
            if (!Directory.Exists(folder))
                continue;
            foreach (string path in Directory.EnumerateFiles(folder, "*", options))
            {
                if (Endings.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase))
                    Files.Add((Path.GetFileNameWithoutExtension(path), path));
            }
        }
        // The shortest name is the regular cut; the order of folders must not matter.
        Files.Sort(static (a, b) => a.Name.Length != b.Name.Length
            ? a.Name.Length.CompareTo(b.Name.Length)
            : string.CompareOrdinal(a.Path, b.Path));
    }

    private static IEnumerable<string> Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        yield return Environment.GetFolderPath(Environment.SpecialFolder.Fonts);
        yield return "/usr/share/fonts";
        yield return "/usr/local/share/fonts";
        yield return Path.Combine(home, ".local", "share", "fonts");
        yield return Path.Combine(home, ".fonts");
        yield return Path.Combine(home, "AppData", "Local", "Microsoft", "Windows", "Fonts");
        yield return "/System/Library/Fonts";
        yield return "/Library/Fonts";
        yield return Path.Combine(home, "Library", "Fonts");
    }
}
