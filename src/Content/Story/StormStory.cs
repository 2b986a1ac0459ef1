/*
 * Paints the five pictures of the storm chapter; StoryScene.Build runs each painter once with its
 * own stage, and callbacks given to StoryStage.Live move things afterwards from the time alone.
 * Three of the pictures stand on the same row of pylons, set up by Masts, and their lightning is
 * aimed by hand at those places. In LiveWire the rays, the star and the lightning take their
 * timing from one constant, Beat.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;
using Speaker = Vorax.SubtitlesData.SubtitleElement.ColorValue;

namespace Vorax.Content.Story;

/// <summary>It has noticed, and makes noise: a storm, and a star that dances in it.</summary>
internal static class StormStory
{
    private static readonly Color Pitch = ElectroColors.Pitch;
    private static readonly Color Slate = ElectroColors.Slate;
    private static readonly Color Storm = ElectroColors.Storm;
    /// <summary>
    /// Party below reads this while the static fields are being filled, so it has to stay declared
    /// above it.
    /// </summary>
    private static readonly Color Volt = ElectroColors.Volt;

    /// <summary>The lights of a dance floor.</summary>
    private static readonly Color[] Party = [EnemyPalette.Rose, EnemyPalette.Azure, Volt, EnemyPalette.Violet, EnemyPalette.Tangerine, HookColors.Light];

    public static readonly StoryChapter Chapter = new(
        "Story zone 4",
        StoryProgress.Zone4,
        MusicEvents.Music_Play_Electro,
        new("story_zone4_1", ThreeSkies),
        new("story_zone4_2", Noise),
        new("story_zone4_3", ComeAndDance, Speaker.HiveMind),
        new("story_zone4_4", LiveWire),
        new("story_zone4_5", ARhythm));

    private static void ThreeSkies(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A1220"), Color.Hex("#3B4A66"), Color.Hex("#B07A62")) { DiscPlace = new(0, -1), DiscFocus = 0.08f, DiscColor = HookColors.Light * 0.25f, Stars = 0.9f, Clouds = 0.8f })
            .LitFrom(0, 2)
            .Hear(StorySounds.Maw)
            .Eye(new(0, 0, 1.5f), new(0, 1, -1.5f));
        var far = Paper.Of(Color.Hex("#1C2840"), Color.Hex("#5A5468"), -4.6f, -0.5f, HookColors.Light * 0.3f);
        stage.Add(280, Land.Rig(RigColors.Flare, isLit: true), far, new(-11.5f, -1.8f), 0.55f);
        stage.Add(282, Land.Dunes(-3.6f, 1.8f, 9, 0.3f), far, Vector2.Zero);
        stage.Add(281, Land.Towers(-3.4f, 4.6f, 9, CityColors.Window, 0.6f, (-9, 16), 0.8f), far, Vector2.Zero);
        for (int sky = 0; sky < 3; sky++)
        {
            for (int i = 0; i < 9; i++)
            {
                // Scatters nine lanterns round each of the centres -11.5, 0 and 11.5 without
                // chance, so the picture comes out the same each time. For i = 2 the fraction of
                // 1.236 is 0.236, which puts the lantern 1.98 left of its centre.
                float x = (sky - 1) * 11.5f + 7.5f * (Maths.Repeat(i * 0.618f, 1) - 0.5f);
                stage.Lantern(230 + i * 4, x, 1.8f + 3.6f * Maths.Repeat(i * i * 0.31f + sky * 0.2f, 1), 0.42f, 4);
            }
        }
        // What was only a dark hill opens its mouth.
        var maw = Beasts.Maw(stage, 40, 0, -9.6f, 3.1f, Color.Hex("#05080F"), EnemyPalette.Rose * 0.55f, 0.5f);
        var home = maw.LocalPosition;
        // home is already a position at depth 40, so the rise must be scaled for that depth too.
        // The maw climbs 3.4 units between 1.2 and 4.7 seconds, behind the peaks at depth 12.
        StoryStage.Live(maw, (self, time) => self.LocalPosition = home + new Vector3(0, 3.4f * Maths.SmoothStep(0, 1, (time - 1.2f) / 3.5f) * StoryStage.ScaleAt(40), 0));
        stage.Add(12, Land.Peaks(-9.8f, 3, 41), Paper.Of(Color.Hex("#04070D"), Color.Hex("#141C2C"), -14, -8, EnemyPalette.Rose * 0.3f), Vector2.Zero);
    }

    private static void Masts(StoryStage stage, Color mist)
    {
        // Depth also picks the colour: at 240 a pylon is 0.8 of the way from Pitch to Slate, at 70
        // only about 0.23, so the near ones are darkest if Pitch is the darker. Larger pylons are
        // placed higher, at -3.2 plus their size.
        foreach (var (x, depth, size) in (ReadOnlySpan<(float, float, float)>)[(-14, 240, 0.45f), (-6, 200, 0.55f), (3.5f, 160, 0.7f), (13.5f, 120, 0.95f), (-12, 70, 1.3f)])
            stage.Add(depth, Pylon, Paper.Of(Color.Lerp(Pitch, Slate, depth / 300), mist, -7.5f, 0, Volt * 0.2f, takesGlow: 0.8f), new(x, -3.2f + size), size);
    }

    private static readonly Mesh Pylon = Land.Pylon();

    private static void Noise(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#070B10"), Slate, Storm) { DiscPlace = new(3, 5), DiscFocus = 0.1f, DiscColor = Storm * 0.3f, Clouds = 1, Wind = 0.06f })
            .LitFrom(3, 5)
            .Hear(StorySounds.Rain)
            .Eye(new(1.6f, 0.3f, 0), new(-1.6f, 0, 1.5f));
        Masts(stage, Storm * 0.7f);
        // The second point of each bolt has the x of a pylon in Masts (3.5, 13.5 and -6), and its
        // depth lies behind that pylon. Moving a pylon means moving its bolts here, in LiveWire
        // and in ARhythm.
        StoryWeather.Lightning(stage, 190, new(4, 9), new(3.5f, 1.6f), 0.7f, 2.9f, ElectroColors.Volt, 1);
        StoryWeather.Lightning(stage, 140, new(11, 9), new(13.5f, 3.4f), 1.9f, 3.7f, EnemyPalette.Electric, 2);
        StoryWeather.Lightning(stage, 230, new(-8, 9), new(-6, 0.8f), 2.6f, 3.1f, ElectroColors.Volt, 5);
        stage.Add(30, Land.Peaks(-9, 2.4f, 3), Paper.Of(Pitch, Slate, -13, -5.5f, Volt * 0.25f), Vector2.Zero);
        StoryWeather.Rain(stage, Storm * 0.6f);
    }

    private static void ComeAndDance(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#08040E"), Color.Hex("#2A0C26"), Color.Hex("#12060F")) { DiscPlace = new(-3, 0.5f), DiscFocus = 0.12f, DiscColor = EnemyPalette.Rose * 0.4f, Clouds = 0.6f, Wind = 0.05f })
            .LitFrom(8, -0.5f)
            .Hear(StorySounds.Maw)
            .Eye(new(1, 0, -2), new(-0.6f, 0.2f, 2.5f));
        Beasts.Maw(stage, 60, -3.4f, 0.4f, 3.7f, Color.Hex("#0A0410"), EnemyPalette.Rose * 0.7f, 1.3f);
        var lamp = stage.Lantern(10, 9.2f, -0.4f, 1.1f, 7);
        var home = lamp.LocalPosition;
        // The lamp slips left by 0.32 a second, towards the maw, as the motes do. The sines bob at
        // different rates, so the path doesn't look like a plain circle or line.
        StoryStage.Live(lamp, (self, time) => self.LocalPosition = home + new Vector3(-time * 0.32f + 0.25f * MathF.Sin(time * 2.2f), 0.35f * MathF.Sin(time * 3.1f), 0));
        stage.Motes(12, EnemyPalette.Rose, 14, new(-1.2f, 0, 0), 0.05f);
    }

    /// <summary>
    /// Each arm begins at 0.6, inside the sphere of radius 0.72, so no gap shows at its root.
    /// Around repeats the one arm eight times about z.
    /// </summary>
    private static readonly Mesh Star = new MeshBuilder()
        .Paint(Color.White).Sphere(Vector3.Zero, 0.72f, 2)
        .Paint(EnemyMeshes.Shining(EnemyPalette.White * 0.6f)).Torus(Vector3.Zero, Vector3.UnitY, 0.75f, 0.035f, 24, 4)
        .Around(Vector3.UnitZ, 8, static arm => arm.Paint(Color.White).Cone(new(0, 0.6f, 0), new(0, 1.75f, 0), 0.2f, 0.01f, 5).Paint(EnemyMeshes.Shining(EnemyPalette.Rose)).Sphere(new(0, 1.75f, 0), 0.08f, 1))
        .Build("Dancing star");

    private static void LiveWire(StoryStage stage)
    {
        const float Beat = 0.47f;
        stage.Sky(new SkyLook(Color.Hex("#06070F"), Color.Hex("#1D2A40"), Color.Hex("#4A3358")) { DiscPlace = new(0, 1.8f), DiscFocus = 0.1f, DiscColor = EnemyPalette.Violet * 0.4f, Clouds = 1, Wind = 0.05f })
            .LitFrom(0, 1.8f)
            .Hear(StorySounds.Rain)
            .Eye(new(-0.8f, -0.6f, -1), new(0.8f, 0.8f, 1.5f));
        Masts(stage, Color.Hex("#2C3550"));
        var wire = new MeshBuilder().Paint(EnemyMeshes.Shining(Volt * 0.5f));
        // Neighbouring bars take their shared end from WireAt with the same x, so the 36 pieces
        // join into one curve.
        for (float x = -18; x < 18; x += 1)
            Land.Bar(wire, new(x, WireAt(x)), new(x + 1, WireAt(x + 1)), 0.06f);
        stage.Add(98, wire.Build("Live wire"), Paper.Of(Color.Black, Color.Black, -30, -29), Vector2.Zero);
        for (int i = 0; i < 12; i++)
        {
            // The callbacks run after the loop, when the single i of a for loop would be 12 for
            // all of them; the copy keeps each ray's own number.
            int own = i;
            // Twelve rays over six colours: rays i and i + 6 match and point opposite ways.
            var ray = stage.Ray(110, 0, 1.8f, 0, 19, 2.1f, Party[i % Party.Length] * 0.55f);
            StoryStage.Live(ray, (self, time) =>
            {
                // Every beat it jumps on a little.
                float step = MathF.Floor(time / Beat) + Maths.SmoothStep(0, 1, Maths.Repeat(time, Beat) / Beat * 2.5f);
                // The step finishes within the first 40 percent of a beat, then rests; when the
                // floor goes up by one the eased part falls from 1 to 0, so nothing jerks. At
                // 1.034 seconds, 2.2 beats, step is 2 + 0.5 and the turn 27.5 degrees.
                self.LocalRotation = Maths.Euler(0, 0, own * 30 + step * 11);
            });
        }
        var star = stage.Add(95, Star, Paper.Of(Color.Hex("#0B0E1E"), Color.Black, -40, -39, EnemyPalette.Electric * 0.6f, 1), new(0, 1.8f), 1.5f);
        var full = star.LocalScale;
        StoryStage.Live(star, (self, time) =>
        {
            self.LocalRotation = Maths.Euler(0, time * 70, time * 50);
            // Swells to 1.12 at the start of each beat and has sunk back to almost 1 by its end.
            self.LocalScale = full * (1 + 0.12f * MathF.Exp(-5 * Maths.Repeat(time, Beat) / Beat));
        });
        stage.Glow(94, 0, 1.8f, 4, EnemyPalette.Electric * 0.5f);
        // Both timings are whole multiples of Beat, so the bolts follow when it is changed.
        StoryWeather.Lightning(stage, 170, new(4, 9), new(3.5f, 1.6f), Beat * 2, Beat * 4, Volt, 3);
        StoryWeather.Lightning(stage, 190, new(-7, 9), new(-6, 0.8f), Beat * 4, Beat * 4, EnemyPalette.Electric, 8);
        stage.Add(30, Land.Peaks(-9, 2.4f, 13), Paper.Of(Pitch, Color.Hex("#1D2A40"), -13, -5.5f, EnemyPalette.Violet * 0.4f), Vector2.Zero);
    }

    /// <summary>
    /// Lowest at x = 0 with 1.8, the height at which the star, its glow and the rays are placed; at
    /// 18 it reaches about 3.74.
    /// </summary>
    private static float WireAt(float x) => 1.8f + x * x * 0.006f;

    private static void ARhythm(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#070B10"), Color.Hex("#2C4450"), Storm) { DiscPlace = new(0, 4), DiscFocus = 0.1f, DiscColor = HookColors.Light * 0.3f, Clouds = 1, Wind = 0.04f })
            .LitFrom(0, 5)
            .Hear(StorySounds.Rain)
            .Eye(new(-2.4f, 0.4f, -1), new(2.4f, 0, 1));
        Masts(stage, Storm * 0.6f);
        StoryWeather.Lightning(stage, 210, new(9, 9), new(13.5f, 3), 2, 3.3f, Volt, 21);
        stage.Lantern(15, -8, 5.4f, 1.5f, 9);
        stage.Lantern(15, 5.5f, 5.2f, 1.5f, 9);
        // Rope, swing, let go: three moments of one flight, each on its beat.
        Swingers.Hold(stage, 15, new(-8, 4.7f), 5.2f, 1.45f, -38, appears: 2.4f);
        // Same rope point as the hold before, now at 30 instead of -38. The figure that has let go
        // follows at 4.6, so the three appear 1.1 seconds apart.
        Swingers.Hold(stage, 15, new(-8, 4.7f), 5.2f, 1.45f, 30, appears: 3.5f);
        var figure = stage.Add(15, People.Leaping, Swingers.Shadow, new(2.2f, 0.6f), 1.45f, Maths.Euler(0, 0, -24));
        // Has to be read before the callback first runs, since that sets the scale to zero until
        // 4.6.
        var full = figure.LocalScale;
        StoryStage.Live(figure, (self, time) => self.LocalScale = time < 4.6f ? Vector3.Zero : full);
        stage.Add(40, Land.Peaks(-9.4f, 2.6f, 53), Paper.Of(Pitch, Slate, -13, -5.5f, HookColors.Light * 0.3f), Vector2.Zero);
        StoryWeather.Rain(stage, Storm * 0.4f);
    }
}
