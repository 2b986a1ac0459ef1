using System.Numerics;
using Vorax.Content.Training;
using Vorax.Engine;

namespace Vorax.Content.Levels;

/// <summary>Stone needles over a lit mist: room enough for a match, and nothing that gets in its way.</summary>
public static class ProvingGround
{
    public const string Scene = "Proving ground";

    private const int Needles = 26;
    private const float Rim = 210;

    private static readonly Arena Arena = new()
    {
        SpawnBounds = new Bounds(new Vector3(0, 110, 0), new Vector3(260, 110, 260)),
        Start = new Vector3(0, 95, -110),
        Respawns = [new(0, 130, -60), new(60, 130, 0), new(-60, 130, 0)],
        Walls = Bounds.FromMinMax(new Vector3(-260, -40, -260), new Vector3(260, 300, 260)),
        FallHeight = 0,
    };

    private static readonly Color Night = Color.Hex("#0E1030");
    private static readonly Color Dusk = Color.Hex("#6A3F8F");
    private static readonly Color Rose = Color.Hex("#E8788A");
    private static readonly Color Stone = Color.Hex("#3C3F73");
    private static readonly Color Sand = Color.Hex("#F0B27A");

    private static readonly Mesh Needle = new MeshBuilder { Color = Stone }
        .Lathe(Vector3.Zero, Vector3.UnitY, 7, new(0, 0), new(1.5f, 0), new(0.85f, 0.35f), new(0.7f, 0.8f), new(1.05f, 0.94f), new(0.9f, 1), new(0, 1))
        .Shade(static (place, facing, own) => facing.Y > 0.7f ? Sand : Color.Lerp(own.Lit(0.5f), own.Lit(1.5f), place.Y))
        .Build("Needle");

    public static IEnumerable<float> Build()
    {
        var chance = new Rng(3);
        BuildAir();
        yield return 0.1f;
        for (int i = 0; i < Needles; i++)
        {
            // A sunflower spreads them evenly and never in rows.
            float angle = i * 2.4f;
            float distance = 45 + MathF.Sqrt(i / (float)Needles) * (Rim - 45);
            float height = chance.Range(70, 150);
            var place = new Vector3(MathF.Cos(angle) * distance, -20, MathF.Sin(angle) * distance);
            BuildNeedle(place, chance.Range(6, 11), height);
            AddHookPoint(place + new Vector3(0, height + chance.Range(14, 40), 0));
            if (i % 2 == 0)
                AddHookPoint(new Vector3(-place.Z * 0.7f, chance.Range(120, 205), place.X * 0.7f));
            yield return 0.1f + 0.8f * i / Needles;
        }
        AddHookPoint(Arena.Start + new Vector3(-10, 42, 34));
        AddHookPoint(Arena.Start + new Vector3(14, 46, 40));
        LevelScene.Add(Arena);
        yield return 1;
    }

    private static void AddHookPoint(Vector3 place) => HookPointTemplate.Template.Create(place);

    private static void BuildNeedle(Vector3 place, float width, float height)
    {
        var needle = new GameObject("Needle") { LocalPosition = place, LocalScale = new Vector3(width, height, width), Layer = Layers.Environment };
        needle.Add<MeshRenderer>().Show(Needle, new Material(Shaders.Lit));
        var solid = needle.Add<BoxCollider>();
        solid.Center = new Vector3(0, 0.5f, 0);
        solid.Size = new Vector3(1.5f, 1, 1.5f);
        needle.Enter();
    }

    private static void BuildAir()
    {
        var world = World.Current;
        var sun = new GameObject("Sun") { LocalRotation = Maths.Euler(28, 35, 0) };
        sun.Add<Light>().Color = Color.Hex("#FFC9A3").Lit(2.1f);
        sun.Enter();
        var air = world.Drawing.Atmosphere;
        air.SkyTop = Night;
        air.SkyHorizon = Rose;
        air.SkyBottom = Dusk;
        air.AmbientTop = Color.Hex("#5E6BD8").Lit(0.5f);
        air.AmbientBottom = Rose.Lit(0.3f);
        air.Rim = Rose.Lit(0.5f);
        air.FogStart = 150;
        air.FogEnd = 1300;
        air.FogColor = Rose;
        air.GroundFogColor = Dusk.Lit(1.2f);
        air.GroundFogDensity = 0.02f;
        air.GroundFogFalloff = 0.045f;
        air.FogLight = Sand.Lit(0.5f);
        air.FogLightExponent = 10;
        world.Drawing.Sky = new Material(Shaders.Sky);
    }
}
