/*
 * Fills the electric arena with rain and with arcs that run between fixed places. Build makes them
 * in one pass and keeps nothing itself: arcs join each coil to the next in a closed ring, fan out
 * from one point high over the middle, and come down on the spire and on five places far off.
 */
using static Vorax.Content.Arenas.ElectroColors;
using static Vorax.Content.Arenas.ElectroLayout;

namespace Vorax.Content.Arenas;

/// <summary>The storm: rain, lightning on the horizon, and sparks that leap from coil to coil.</summary>
internal static class ElectroLife
{
    private static readonly Color Spark = Color.Lerp(Volt, Color.White, 0.35f).Lit(3.5f);

    public static void Build()
    {
        Weather.Build("Rain", 420, Color.Lerp(Slate, Storm, 0.7f).Lit(0.9f), new Vector3(9, -62, 5), 3.2f, 0.045f);
        var crown = new Vector3(0, CoilHeight + 1, 0);
        // In the north they hardly ever stop.
        for (int i = 0; i < Coils.Length; i++)
            Arcs.Build(Coils[i] + crown, Coils[(i + 1) % Coils.Length] + crown, Spark, 0.45f, 12, share: i == Coils.Length - 1 ? 0.8f : 0.16f, leaps: 1.4f);
        for (int i = 0; i < 6; i++)
            Arcs.Build(new(0, 38, 0), Compass.At(i * 60, 44, 41), Spark, 0.4f, 4, share: 0.5f, leaps: 4);
        var tip = ElectroHorizon.Spire + new Vector3(0, 474, 0);
        Arcs.Build(tip + new Vector3(-160, 520, 60), tip, Spark, 5, 90, share: 0.34f, leaps: 1.3f);
        Arcs.Build(tip + new Vector3(230, 470, 90), tip, Spark, 4, 90, share: 0.26f, leaps: 1.1f);
        for (int i = 0; i < 5; i++)
        {
            // Degrees 84, 135, 186, 237 and 288, at distances 1900, 2150, 2400, 1900 and 2150, so
            // the five don't lie on one circle.
            var foot = Compass.At(i * 51 + 84, 1900 + i % 3 * 250);
            Arcs.Build(foot + new Vector3(120, 760, 0), foot, Spark, 5, 110, share: 0.12f, leaps: 0.9f);
        }
    }
}
