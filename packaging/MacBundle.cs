/*
 * Lays out the .app folder that macOS starts as one program. FolderOfProgram tells where the
 * published files have to go, and Complete adds the icon and Info.plist around them. Both build on
 * Contents, so they agree on the same bundle.
 */
namespace Vorax.Packaging;

/// <summary>What macOS takes for a program with an icon: a folder with an order of its own.</summary>
internal static class MacBundle
{
    private const string OldestSystem = "12.0";

    /// <summary>
    /// For the game this gives Vorax.app/Contents/MacOS below content; macOS looks there for the
    /// file that CFBundleExecutable names.
    /// </summary>
    public static string FolderOfProgram(string content, Product product) => Path.Combine(Contents(content, product), "MacOS");

    public static void Complete(string content, Product product)
    {
        string resources = Path.Combine(Contents(content, product), "Resources");
        // This makes Contents as well where it is missing, so Info.plist can be written there.
        Directory.CreateDirectory(resources);
        File.WriteAllBytes(Path.Combine(resources, "Vorax.icns"), IconPainter.Icns());
        // Names in here have to match files: CFBundleExecutable the published program, and
        // CFBundleIconFile the Vorax.icns written above, whose ending may be left out.
        File.WriteAllText(Path.Combine(Contents(content, product), "Info.plist"), $"""
            <?xml version="1.0" encoding="UTF-8"?>
            <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
            <plist version="1.0">
            <dict>
              <key>CFBundleName</key><string>{Build.Product}</string>
              <key>CFBundleIdentifier</key><string>vorax.game</string>
              <key>CFBundleExecutable</key><string>{product.Program}</string>
              <key>CFBundleIconFile</key><string>Vorax</string>
              <key>CFBundlePackageType</key><string>APPL</string>
              <key>CFBundleShortVersionString</key><string>{Build.Version}</string>
              <key>CFBundleVersion</key><string>{Build.Version}</string>
              <key>LSMinimumSystemVersion</key><string>{OldestSystem}</string>
              <key>LSApplicationCategoryType</key><string>public.app-category.action-games</string>
              <key>NSHighResolutionCapable</key><true/>
              <key>NSMicrophoneUsageDescription</key><string>So that others hear you when you play together.</string>
            </dict>
            </plist>

            """);
    }

    private static string Contents(string content, Product product) => Path.Combine(content, $"{product.Program}.app", "Contents");
}
