using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>Mountains on the horizon, for <see cref="HazeShader"/>.</summary>
internal static class Peaks
{
    /// <summary>Hollow, uneven slopes, the tip in snow.</summary>
    public static MeshBuilder Peak(this MeshBuilder mesh, Vector3 place, float height, Rng chance)
    {
        const int Sides = 7;
        mesh.At(place, Maths.Euler(0, chance.Range(0f, 360f), 0));
        var tip = new Vector3(chance.Range(-0.3f, 0.3f) * height, height, chance.Range(-0.3f, 0.3f) * height);
        Span<Vector3> feet = stackalloc Vector3[Sides + 1];
        Span<Vector3> snow = stackalloc Vector3[Sides + 1];
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Range(-0.3f, 0.3f)) * MathF.Tau / Sides);
            var outwards = new Vector3(sin, 0, cos) * height;
            feet[i] = outwards * chance.Range(1f, 2.1f) - new Vector3(0, 20, 0);
            float line = chance.Range(0.4f, 0.72f);
            snow[i] = tip * line + outwards * ((1 - line) * chance.Range(0.55f, 1.1f));
        }
        (feet[Sides], snow[Sides]) = (feet[0], snow[0]);
        for (int i = 0; i < Sides; i++)
        {
            mesh.Paint(Color.White.Lit(0.6f)).Face(snow[i + 1], snow[i], feet[i]).Face(snow[i + 1], feet[i], feet[i + 1]);
            mesh.Paint(Color.White).Face(tip, snow[i], snow[i + 1]);
        }
        return mesh.At(Vector3.Zero);
    }
}
