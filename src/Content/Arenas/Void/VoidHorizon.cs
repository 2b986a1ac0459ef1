using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.Scenery;
using static Vorax.Content.Arenas.VoidColors;

namespace Vorax.Content.Arenas;

/// <summary>The dark star, the light that bends around it, and the dust that streams towards it under everything.</summary>
internal static class VoidHorizon
{
    private const float Radius = 430;
    private const float Edge = 6000;

    public static void Build()
    {
        var star = VoidLayout.DarkStar;
        var stream = new MeshBuilder().Face(
            star + new Vector3(-Edge, 0, -Edge), star + new Vector3(-Edge, 0, Edge), star + new Vector3(Edge, 0, Edge), star + new Vector3(Edge, 0, -Edge));
        ShowFar("Stream", stream.Build("Stream"), StreamShader.Of(star, Plum, Magenta, Peach.Lit(1.6f)));

        // Its own light never leaves it. What one sees is the far side of the stream, bent over its poles.
        var dark = new MeshBuilder().Paint(Color.Black.WithAlpha(0)).Sphere(Vector3.Zero, Radius, 3);
        ShowFar("Dark star", dark.Build("Dark star"), new Material(BentLight.Dark), star);
        BentLight.Build(star, Radius);
        BuildDebris();
    }

    // Three belts that turn against each other, along the orbits on which one flies.
    private static void BuildDebris()
    {
        (float Radius, Quaternion Tilt, float Turns)[] belts =
            [(300, Maths.Euler(-6, 0, 7), 0.0022f), (410, Maths.Euler(9, 0, -8), -0.0017f), (640, Maths.Euler(-4, 0, 5), 0.001f)];
        int seed = 1;
        foreach (var (radius, tilt, turns) in belts)
        {
            var chance = new Rng(seed++);
            var belt = new MeshBuilder();
            for (int i = 0; i < 70; i++)
            {
                var place = Vector3.Transform(Compass.At(i * 360f / 70 + chance.Range(-3f, 3f), radius + chance.Range(-38f, 38f), chance.Range(-16f, 16f)), tilt);
                float size = chance.Range(1.2f, 3.6f) * radius / 300;
                belt.At(place, chance.Rotation).Paint(Color.Lerp(Plum, Star, chance.Range(0.05f, 0.3f)).Lit(0.8f)).Sphere(Vector3.Zero, size, 0);
            }
            var axis = Vector3.Transform(Vector3.UnitY, tilt);
            ShowFar("Belt", belt.Build("Belt"), new Material(SceneryShaders.Turning).With(SceneryShaders.Turn, new Vector4(axis, turns)), new Vector3(0, 140, 0));
        }
    }
}
