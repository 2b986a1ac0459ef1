/*
 * Describes the arena as data and builds its scene in steps. Arena holds the places, bounds and
 * views and refers to Build, an iterator that yields rising numbers up to 1, so whoever runs it
 * can pause between pieces of work. Positions come from VoidLayout and shapes from VoidForms,
 * which keeps start, islands, gates and teleporters in agreement when the layout changes.
 */
using Vorax.Content.Hazards;
using static Vorax.Content.Arenas.VoidColors;
using static Vorax.Content.Arenas.VoidLayout;

namespace Vorax.Content.Arenas;

/// <summary>Islands that circle a dark star, with nothing below them. One flies in orbits, always turning.</summary>
public static class Void
{
    /// <summary>
    /// FallHeight lies 40 m above the bottom of Walls, so whoever falls passes it before he reaches
    /// that lower bound. The lowest island top is at 52, well above both.
    /// </summary>
    public static readonly Arena Arena = new()
    {
        Name = "Void",
        Build = Build,
        Start = Pier + new Vector3(0, Landing.Height, 0),
        Respawns = [new(0, 175, -200), new(-140, 190, -60), new(140, 190, -60)],
        SpawnBounds = new Bounds(new Vector3(0, 155, 0), new Vector3(200, 100, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-330, -60, -325), new Vector3(330, 345, 330)),
        FallHeight = -20,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Fall_Into_Sky,
        Fall = static match => Falls.IntoClouds(match, Nothing, Plum, Magenta),
        Vantage = new Vantage(new Vector3(-40, 84, -280), new Vector3(0, 122, 60)),
        Views =
        [
            ("high", new Vantage(new(-160, 246, -160), new(50, 80, 100))),
            ("low", new Vantage(new(30, 2, -150), new(-10, 70, 60))),
            ("back", new Vantage(new(60, 130, 290), new(-20, 110, -60))),
            ("side", new Vantage(new(-310, 120, -80), new(60, 110, 40))),
            ("gate", new Vantage(new(-180, 124, -10), new(-262, 116, 30))),
            ("above", new Vantage(new(0, 800, -420), new(0, 0, -10))),
        ],
    };

    /// <summary>
    /// About 5.7 degrees above the horizontal, although the star's own centre lies a little below
    /// height 0.
    /// </summary>
    private static readonly Vector3 TowardsStar = Vector3.Normalize(new Vector3(0, 0.1f, 1));

    private static IEnumerable<float> Build()
    {
        BuildAir();
        yield return 0.05f;
        VoidHorizon.Build();
        yield return 0.4f;
        for (int i = 0; i < Islands.Length; i++)
        {
            // The seed depends on the index alone, so each island keeps its shape from run to run,
            // but reordering Islands reshapes them. With 14 islands the loop pauses after the
            // fifth and the tenth, at about 0.51 and 0.66.
            VoidForms.Island(Islands[i].Radius, seed: i + 1).Build(Islands[i].Top);
            if (i % 5 == 4)
                yield return 0.4f + 0.4f * i / Islands.Length;
        }
        // One Structure is built twice: each Build call makes a new object with its own colliders
        // from the same pieces.
        var gate = VoidForms.Gate();
        foreach (var (foot, turn) in Gates)
            gate.Build(foot, turn);
        // GateMiddle lies on the gate's own upright axis, so turning the gate does not move it and
        // it can be added to the foot unturned.
        TeleporterTemplate.Pair(Gates[0].Foot + VoidForms.GateMiddle, Gates[1].Foot + VoidForms.GateMiddle, Magenta, Gates[0].Turn, Gates[1].Turn).Create();
        VoidForms.Pier().Build(Pier);
        // The wind blows mostly along +z, so the dust drifts towards the star.
        Weather.Build("Star dust", 220, Color.Lerp(Magenta, Star, 0.6f).Lit(1.3f), new Vector3(2, 0.5f, 9), 0.4f, 0.09f, sway: 3);
        VoidLife.Build();
        yield return 0.9f;
        HookPointTemplate.Hang(InnerOrbit, MiddleOrbit, OuterOrbit, Spokes);
        yield return 1;
    }

    private static void BuildAir()
    {
        Air.Build(
            TowardsStar,
            Color.Lerp(Magenta, Peach, 0.6f).Lit(1.5f),
            static sky =>
            {
                sky.skyTop = Nothing;
                sky.skyHorizon = Color.Lerp(Nothing, Plum, 0.35f);
                sky.skyBottom = Nothing;
                sky.ambientTop = Color.Lerp(Plum, Star, 0.25f).Lit(0.6f);
                sky.ambientBottom = Color.Lerp(Plum, Magenta, 0.5f).Lit(0.6f);
                sky.rim = Star.Lit(0.35f);
                sky.stars = 2;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 300,
                linearFogEnd = 5000,
                linearDefaultColor = Color.Lerp(Nothing, Plum, 0.5f),
                heightFactor1 = 0.0004f,
                heightFactor2 = 0.01f,
                heightDefaultColor = Color.Lerp(Nothing, Plum, 0.6f),
                lightColor = Magenta.Lit(0.22f),
                lightExponent = 9,
            });
    }
}
