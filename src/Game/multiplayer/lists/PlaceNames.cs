namespace Vorax.Multiplayer;

/// <summary>Places as people call them, in the player's language.</summary>
public static class PlaceNames
{
    private const int Most = 32;

    private static readonly string[][] Names =
    [
        Count(static place => place.GetOrdinal()), Count(static place => place == 1 ? "1er" : $"{place}e"), Count(static place => $"{place}."),
        Count(static place => $"{place}位"), Count(static place => $"{place}위"), Count(static place => $"{place}.º"),
    ];

    /// <param name="position">0 for who leads.</param>
    public static string Of(int position)
    {
        int language = (int)GameSettingsManager.language;
        return Names[language < Names.Length ? language : 0][Math.Clamp(position, 0, Most - 1)];
    }

    private static string[] Count(Func<int, string> name) => [.. Enumerable.Range(1, Most).Select(name)];
}
