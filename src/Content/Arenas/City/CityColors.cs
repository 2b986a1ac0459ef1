namespace Vorax.Content.Arenas;

/// <summary>The five colours of the city: blue towers over streets that burn like embers.</summary>
internal static class CityColors
{
    public static readonly Color Ink = Color.Hex("#0B0A2A");
    public static readonly Color Cobalt = Color.Hex("#2B3AA8");
    public static readonly Color Lilac = Color.Hex("#A99CFF");
    public static readonly Color Ember = Color.Hex("#D9703A");
    public static readonly Color Window = Color.Hex("#FFD9A0");
}
