using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.RigLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What moves about the rig: fire, smoke, birds, rotors on the horizon.</summary>
internal static class RigLife
{
    private const float FlameHeight = 34;

    private static readonly Vector3 Wind = new(95, 58, -60);

    public static void Build()
    {
        BuildFlare(FlareTower + new Vector3(0, 207, 0));
        Smoke("Exhaust", Tanker + new Vector3(0, 61, -76), Petrol.Lit(0.9f), Wind * 0.6f, new(4, 15), 50, 13);
        Birds(Heart + new Vector3(-30, 178, -60), 26, 45, 130);
        Birds(Tanks + new Vector3(0, 138, 0), 14, 30, 80);
        Birds(Tanker + new Vector3(0, 55, 20), 16, 25, 90);
    }

    private static void BuildFlare(Vector3 place)
    {
        var flame = new MeshBuilder()
            .Lathe(Vector3.Zero, new(0, FlameHeight, 0), 7, new(0, 0), new(2.6f, 0), new(4.8f, 0.16f), new(4.2f, 0.34f), new(2.5f, 0.6f), new(1, 0.84f), new(0, 1))
            .Shade(static (at, _, _) => Color.White.Lit(MathF.Pow(at.Y / FlameHeight, 0.7f)))
            .Build("Flame");
        flame.Bounds = new Bounds(new Vector3(0, FlameHeight / 2, 0), new Vector3(FlameHeight * 2));
        var flare = Show("Flare", flame, new Material(SceneryShaders.Flame)
            .With(Shaders.BaseColor, Flare.Lit(5))
            .With(Shaders.EmissionColor, Color.Lerp(Heather, Flare, 0.25f).Lit(2.4f)), place);
        var light = flare.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = Flare.Lit(5);
        light.Range = 150;
        Smoke("Flare smoke", place + new Vector3(10, FlameHeight * 0.7f, -8), Color.Lerp(Abyss, Petrol, 0.5f), Wind * 2.4f, new(9, 46), 90, 26);
    }

    private static void Smoke(string name, Vector3 place, Color color, Vector3 drift, Vector2 sizes, int puffs, float seconds)
    {
        var puff = new MeshBuilder().Sphere(Vector3.Zero, 0.5f, 1).Build("Puff");
        Show(name, Swarm.Of(puff, puffs, drift.Length() + sizes.Y), new Material(SceneryShaders.Smoke)
            .With(Shaders.BaseColor, color)
            .With(SceneryShaders.Drift, new Vector4(drift, seconds))
            .With(SceneryShaders.Sizes, new Vector4(sizes, 0, 0)), place);
    }

    private static void Birds(Vector3 place, int count, float nearest, float farthest)
    {
        var bird = new MeshBuilder()
            .Face(new(0, 0, -0.6f), new(0, 0, 0.7f), new(2.6f, 0, -0.5f))
            .Face(new(0, 0, -0.6f), new(-2.6f, 0, -0.5f), new(0, 0, 0.7f))
            .Build("Bird");
        Show("Birds", Swarm.Of(bird, count, farthest + 40, count), new Material(SceneryShaders.Birds)
            .With(Shaders.BaseColor, Color.Lerp(Mist, Flare, 0.5f).Lit(1.3f))
            .With(SceneryShaders.Sizes, new Vector4(nearest, farthest, 0, 0)), place);
    }
}
