/*
 * Sets the moving scenery of the rig into the scene: Build adds offsets to the anchors of
 * RigLayout and hands the sums to Plume, Birds and Creatures. The flame itself is made here, from
 * one shared mesh that AddFlame hangs under the root it is given. Flame wraps that together with a
 * light in a template, and BuildFlare places one of size 1. Build keeps no record of what it made,
 * so a second call would add everything again.
 */
using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.RigLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>What moves about the rig: fire, smoke, birds, rotors on the horizon.</summary>
internal static class RigLife
{
    /// <summary>Where the flame stands on its tower.</summary>
    public static readonly Vector3 FlareTip = new(0, 207, 0);

    private const float FlameHeight = 34;

    private static readonly Color Gulls = Color.Lerp(Mist, Flare, 0.5f).Lit(1.3f);

    /// <summary>
    /// Has to stay below Gulls: static fields are filled from top to bottom, and above it this
    /// would be made with a default colour.
    /// </summary>
    private static readonly Template Gull = Creatures.GullOf(Gulls);

    private static readonly Mesh FlameForm = FormFlame();

    private static readonly Vector3 Wind = new(95, 58, -60);

    public static void Build()
    {
        var flare = FlareTower + FlareTip;
        BuildFlare(flare);
        // The flame's foot is at height 207 and its tip at 241; the smoke starts 0.7 * 34 = 23.8
        // above the foot, still within the fire.
        Plume.Build("Flare smoke", flare + new Vector3(10, FlameHeight * 0.7f, -8), Color.Lerp(Abyss, Petrol, 0.5f), Wind * 2.4f, new(9, 46), 90, 26);
        Plume.Build("Exhaust", Tanker + new Vector3(0, 61, -76), Petrol.Lit(0.9f), Wind * 0.6f, new(4, 15), 50, 13);
        Birds.Build(Heart + new Vector3(-30, 178, -60), 26, 45, 130, Gulls);
        Birds.Build(Tanks + new Vector3(0, 138, 0), 14, 30, 80, Gulls);
        Birds.Build(Tanker + new Vector3(0, 55, 20), 16, 25, 90, Gulls);
        Creatures.Gulls(
            Gull, Heart + new Vector3(-58, 122, -38), Quarters + new Vector3(0, 172, 0), Cranes + new Vector3(-40, 128, 20),
            Tanks + new Vector3(40, 132, 10), FlareTower + new Vector3(0, 150, 0), Tanker + new Vector3(0, 62, 30), Perch + new Vector3(0, 112, 4));
        Creatures.Shark(new(-60, -2, -140), Petrol.Lit(0.5f), Mist, Mist);
        Creatures.Shark(new(90, -2, 60), Petrol.Lit(0.5f), Mist, Mist);
    }

    public static void BuildFlare(Vector3 place) => Flame(1).Create(place);

    /// <summary>A flame that lights what is around it.</summary>
    /// <param name="size">1: as high as that of the rig.</param>
    public static Template Flame(float size) => new("Flare", root =>
    {
        AddFlame(root, size, Flare.Lit(5), Color.Lerp(Heather, Flare, 0.25f).Lit(2.4f));
        // Sits on the root, which AddFlame leaves unscaled, so the range has to be multiplied by
        // size separately.
        var light = root.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = Flare.Lit(5);
        light.Range = 150 * size;
    });

    /// <summary>One of its tongues, from the colour at its foot to that of its tip.</summary>
    public static GameObject AddFlame(GameObject root, float size, Color foot, Color tip)
    {
        var burning = new GameObject("Flame", root) { LocalScale = new Vector3(size) };
        burning.Add<MeshRenderer>().Show(FlameForm, new Material(SceneryShaders.Flame).With(Shaders.BaseColor, foot).With(Shaders.EmissionColor, tip));
        return burning;
    }

    private static Mesh FormFlame()
    {
        var flame = new MeshBuilder()
            .Lathe(Vector3.Zero, new(0, FlameHeight, 0), 7, new(0, 0), new(2.6f, 0), new(4.8f, 0.16f), new(4.2f, 0.34f), new(2.5f, 0.6f), new(1, 0.84f), new(0, 1))
            .Shade(static (at, _, _) => Color.White.Lit(MathF.Pow(at.Y / FlameHeight, 0.7f)))
            .Build("Flame");
        // Twice the flame's height on each axis, from 17 below the foot to 51 above it, which
        // leaves room around the mesh itself.
        flame.Bounds = new Bounds(new Vector3(0, FlameHeight / 2, 0), new Vector3(FlameHeight * 2));
        return flame;
    }
}
