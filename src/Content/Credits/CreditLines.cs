using Line = Vorax.UI.CreditsMenuController.StringValue;

namespace Vorax.Content.Credits;

/// <summary>What the game was made with, and under which licence it came.</summary>
internal static class CreditLines
{
    public static readonly IReadOnlyList<Line> All =
    [
        new() { value = "<size=330%><color=#F1FBF8>VORAX</color></size>" },
        Gap,
        .. Section("credits_program", Tool("C#, .NET 10", "MIT")),
        .. Section("credits_window", Tool("SDL 3", "zlib"), Tool("SDL3-CS", "MIT")),
        .. Section("credits_picture", Tool("OpenGL", ""), Tool("Silk.NET", "MIT")),
        .. Section("credits_letters", Say("credits_letters_made"), Say("credits_letters_found"), Tool("Skia, SkiaSharp", "BSD, MIT")),
        .. Section("credits_physics", Tool("Jitter Physics 2", "MIT")),
        .. Section("credits_sound", Say("credits_sound_made"), Tool("Fluid (R3) Mono GM SoundFont", "MIT"), Tool("OpenAL Soft", "LGPL"), Tool("MonoGame.Library.OpenAL", "")),
        .. Section("credits_voices", Tool("Kokoro-82M 1.0, hexgrad", "Apache 2.0"), Tool("Onyx, Fenrir, Lily, Heart, Fable", "Apache 2.0")),
        .. Section("menu_online", Tool("LiteNetLib", "MIT"), Tool("Concentus", "BSD")),
        .. Section("credits_progress", Tool("SQLite", "public domain"), Tool("Microsoft.Data.Sqlite", "MIT"), Tool("SQLitePCLRaw", "Apache 2.0")),
        .. Section("credits_tests", Tool("xUnit.net", "Apache 2.0")),
        Gap,
        new() { localizableString = new LocalizableString("credits_thanks") { prepend = "<size=150%><color=#FFC46B>", append = "</color></size>" } },
    ];

    private static Line Gap => new() { value = " " };

    private static IEnumerable<Line> Section(string heading, params IEnumerable<Line> lines) =>
    [
        new() { localizableString = new LocalizableString(heading) { prepend = "<color=#5CF2D6>", append = "</color>" } },
        .. lines,
        Gap,
    ];

    private static Line Say(string id) => new() { localizableString = new LocalizableString(id) };

    private static Line Tool(string name, string licence) =>
        new() { value = licence == "" ? name : $"{name}  <size=75%><color=#A9CFCB>{licence}</color></size>" };
}
