using static Vorax.Content.Arenas.DesertColors;

namespace Vorax.Content.Arenas;

/// <summary>What moves in the desert: sand on the wind, and those who wait above.</summary>
internal static class DesertLife
{
    public static void Build()
    {
        Weather.Build("Blown sand", 260, Color.Lerp(Sand, Bone, 0.5f).Lit(0.8f), new Vector3(17, -1.2f, 6), 1.5f, 0.07f, sway: 3);
        Birds.Build(new Vector3(-60, 232, 40), 9, 60, 150, Umber);
        Birds.Build(new Vector3(210, 200, 150), 6, 30, 80, Umber);
    }
}
