using SkiaSharp;

namespace Vorax.Engine.Desktop;

/// <summary>Finds fonts of the system for what our own typeface lacks.</summary>
internal sealed class SystemFonts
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

    private readonly List<(string Name, string Path)> files = [];
    private readonly Dictionary<string, SKFont?> opened = [];
    private readonly HashSet<string> reported = [];
    private bool isSearched;

    /// <summary>A font of size 1 that has the letter, or none. A missing script is told once.</summary>
    public SKFont? Find(int code)
    {
        if (!isSearched)
            Search();
        var (script, names, package) =
            LineBreaks.IsJapanese(code) ? ("Japanese", Japanese, "fonts-ipafont-gothic")
            : LineBreaks.IsKorean(code) ? ("Korean", Korean, "fonts-nanum")
            : ("other scripts", Others, "fonts-dejavu-core");
        foreach (string name in names)
        {
            if (Open(name) is { } font && font.ContainsGlyph(code))
                return font;
        }
        if (reported.Add(script) && script != "other scripts")
            Log.Warning($"No font for {script} was found; its letters stay blank. Install one, on Debian the package {package}.");
        return null;
    }

    private SKFont? Open(string name)
    {
        if (opened.TryGetValue(name, out var font))
            return font;
        string? path = files.Find(file => file.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)).Path;
        var face = path is null ? null : SKTypeface.FromFile(path);
        font = face is null ? null : new SKFont(face, size: 1) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        opened[name] = font;
        return font;
    }

    private void Search()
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
                    files.Add((Path.GetFileNameWithoutExtension(path), path));
            }
        }
        // The shortest name is the regular cut; the order of folders must not matter.
        files.Sort(static (a, b) => a.Name.Length != b.Name.Length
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
