using static Vorax.Content.Arenas.VoidColors;

namespace Vorax.Content.Arenas;

/// <summary>Splinters that have lost their island and stray about it, beyond where anybody fights.</summary>
internal static class VoidLife
{
    private const int Strays = 40;
    private const float Nearest = 190;
    private const float Farthest = 310;

    private static readonly Mesh Splinter = new MeshBuilder { Color = Color.Lerp(Plum, Star, 0.3f) }
        .Crystal(new Vector3(0, 0, -1.6f), new Vector3(0, 0, 2.2f), radius: 0.8f)
        .Build("Splinter");

    public static void Build()
    {
        var chance = new Rng(11);
        var stone = new Material(Shaders.Lit);
        for (int i = 0; i < Strays; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Strays);
            float away = chance.Range(Nearest, Farthest);
            var stray = new GameObject("Stray")
            {
                LocalPosition = new Vector3(cos * away, chance.Range(30f, 240f), sin * away),
                LocalRotation = chance.Rotation,
                LocalScale = new Vector3(chance.Range(0.8f, 2.6f)),
            };
            stray.Add<MeshRenderer>().Show(Splinter, stone);
            var drift = stray.Add<RandomLocalMovement>();
            (drift.moveSpeed, drift.rotationSpeed) = (chance.Range(1f, 4f), 0.35f);
            stray.Enter();
        }
    }
}
