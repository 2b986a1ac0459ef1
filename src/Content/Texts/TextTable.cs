namespace Vorax.Content.Texts;

/// <summary>
/// All texts in all languages as one table. They are kept in one file for each part of the game; a new file beside this
/// one joins by itself. Fields are quoted, a quote inside is doubled, and a text holds no semicolon and no line break.
/// </summary>
public static class TextTable
{
    private const string Folder = "Texts/";

    public static string Load()
    {
        var assembly = typeof(TextTable).Assembly;
        var files = assembly.GetManifestResourceNames().Where(static name => name.StartsWith(Folder)).Order(StringComparer.Ordinal);
        return string.Join('\n', files.SelectMany((name, at) =>
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
            // Only the first file brings its header.
            return reader.ReadToEnd().Split('\n').Skip(at == 0 ? 0 : 1);
        }));
    }
}
