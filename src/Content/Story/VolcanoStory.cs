/*
 * Builds the six pictures of a story chapter from paper shapes, lights and motes. Chapter names
 * the builder methods, and each fills the stage that it is handed; Crater is the landscape that
 * TheWorks builds on. Things move through functions given to StoryStage.Live, which work out a
 * place, turn or scale from the picture's time instead of adding to the last one. Those that write
 * a whole place or scale must bring in the depth's scale, or start from a value stored when the
 * thing was built.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;

namespace Vorax.Content.Story;

/// <summary>Where Tessaly has been all the time, and which lamp is next.</summary>
internal static class VolcanoStory
{
    private static readonly Color Soot = VolcanoColors.Soot;
    private static readonly Color Basalt = VolcanoColors.Basalt;
    private static readonly Color Ash = VolcanoColors.Ash;
    private static readonly Color Lava = VolcanoColors.Lava;
    private static readonly Color Gold = VolcanoColors.Gold;
    private static readonly Material Shadow = Paper.Of(Color.Hex("#07040A"), Color.Black, -30, -29, takesGlow: 0.05f);

    public static readonly StoryChapter Chapter = new(
        "Story zone 5",
        StoryProgress.Zone5,
        MusicEvents.Music_Play_Volcano,
        new("story_zone5_1", WhereIAm),
        new("story_zone5_2", TheJump),
        new("story_zone5_3", Inside),
        new("story_zone5_4", TheWorks),
        new("story_zone5_5", OneLampLeft),
        new("story_zone5_6", BringARope));

    private static void WhereIAm(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Black, Color.Hex("#050A0E"), Color.Hex("#030406")) { DiscFocus = 0.3f, DiscColor = HookColors.Light * 0.12f, Clouds = 0 })
            .LitFrom(0.8f, -0.6f)
            .Eye(new(0, 0, -4), new(0, 0.1f, 6));
        stage.Add(30, People.Keeper, Paper.Of(Color.Hex("#020507"), Color.Black, -30, -29, takesGlow: 0.12f), new(0, -2.4f), 1.7f);
        stage.Lantern(30.5f, 0.6f, -0.45f, 0.8f, 7);
        stage.Motes(20, HookColors.Light * 0.4f, 5, new(0, 0.2f, 0), 0.04f);
    }

    private static void TheJump(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0D24"), Color.Hex("#2E1438"), Color.Hex("#6E1C2C")) { DiscPlace = new(0, -6), DiscFocus = 0.1f, DiscColor = EnemyPalette.Coral * 0.6f, Stars = 0.5f })
            .LitFrom(0, 6)
            .Hear(StorySounds.Maw)
            .Eye(new(0, 2.5f, -1), new(0, -1.2f, 1.5f));
        var maw = Beasts.Maw(stage, 120, 0, -7.6f, 4.4f, Color.Hex("#0D0610"), EnemyPalette.Coral * 0.9f, 1.2f);
        maw.LocalRotation = Maths.Euler(52, 0, 0);
        // Steps of 0.618, taken modulo 1, scatter the lanterns over x from -15 to 15: i of 0, 1
        // and 2 gives -15, 3.54 and -7.92. The square of i keeps the speed from following x.
        for (int i = 0; i < 14; i++)
        {
            // All the others fall with her, dark.
            float x = -15 + 30 * Maths.Repeat(i * 0.618f, 1);
            float speed = 1.1f + Maths.Repeat(i * i * 0.37f, 1);
            float depth = 50 + i * 8;
            StoryStage.Live(stage.DeadLantern(depth, x, 9, 0.7f), (self, time) =>
            {
                // Repeat(x, 5) staggers the start between 5.5 and 10.5, so the lantern at x 3.54
                // starts at 6.96. The factor on x draws them towards the middle by 5 percent of
                // their first distance a second.
                self.LocalPosition = new Vector3(new Vector2(x * (1 - time * 0.05f), 10.5f - speed * time - Maths.Repeat(x, 5)) * StoryStage.ScaleAt(depth), depth);
                self.LocalRotation = Maths.Euler(time * 60, 0, time * 40 * speed);
            });
        }
        var keeper = stage.Hold(20, new Vector2(0, 6), 1.9f);
        StoryStage.On(keeper, People.Keeper, Shadow, new(0, -1, 0));
        // Hung on the keeper, so that it falls and turns along; stage.Lantern would hang it on the
        // stage instead. Its place and scale are in the keeper's units, which are enlarged 1.9
        // times.
        var lamp = new GameObject("Lantern", keeper) { LocalPosition = new Vector3(0.36f, 0.16f, -0.1f), LocalScale = new Vector3(0.5f) };
        StoryStage.LightLantern(lamp, 0, 15);
        StoryStage.Live(keeper, static (self, time) =>
        {
            // At second 5 the keeper is at x 0 and y 5.6 - 3 - 2.75 = -0.15, turned by -65
            // degrees. The scale from Hold is not touched.
            self.LocalPosition = new Vector3(new Vector2(-1 + 0.2f * time, 5.6f - 0.6f * time - 0.11f * time * time) * StoryStage.ScaleAt(20), 20);
            self.LocalRotation = Maths.Euler(0, 0, -20 - 9 * time);
        });
        stage.Motes(12, EnemyPalette.Coral, 16, new(0, 1.2f, 0), 0.05f);
    }

    private static void Inside(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0206"), Color.Hex("#2A0A10"), Color.Hex("#3C0F10")) { DiscPlace = new(0.8f, -0.8f), DiscFocus = 0.2f, DiscColor = HookColors.Light * 0.55f, Clouds = 0.6f, Wind = 0.03f })
            .LitFrom(0.8f, -0.8f)
            .Hear(StorySounds.Maw)
            .Eye(new(-0.8f, 0, -2), new(0.8f, 0.3f, 2));
        for (int ring = 0; ring < 4; ring++)
        {
            // Ribs and teeth, one ring behind the other, that cannot close.
            float depth = 150 - ring * 38;
            int turn = ring % 2 == 0 ? 1 : -1;
            // Add makes up for the depth, so these are sizes as seen: 2.5 for the farthest ring,
            // 5.35 for the nearest, which leaves the farther ones in view through it.
            float size = 2.5f + ring * 0.95f;
            var skin = Paper.Of(Color.Lerp(Color.Hex("#4A1418"), Color.Hex("#0C0306"), ring / 3f), Color.Black, -40, -39, HookColors.Light * 0.3f, takesGlow: 0.22f);
            var rib = stage.Add(depth, Beasts.Gullet, skin, new(0, 0.2f), size);
            var full = rib.LocalScale;
            StoryStage.Live(rib, (self, time) =>
            {
                self.LocalRotation = Maths.Euler(0, 0, turn * (8 + time * 1.6f) + ring * 13);
                // Max cuts off the lower half of the sine and the cube sharpens the rest: a short
                // squeeze of at most 5 percent every 4.2 seconds. It starts from full, or the rib
                // would shrink further with each frame.
                self.LocalScale = full * (1 - 0.05f * MathF.Pow(MathF.Max(0, MathF.Sin(time * 1.5f + ring * 0.5f)), 3));
            });
        }
        stage.Add(38, People.Keeper, Shadow, new(0, -3.3f), 2);
        stage.Lantern(37, 0.7f, -1, 1, 16);
        // The rays start at the lantern's place but lie at 44, behind the figure at 38, which
        // stands dark before them.
        for (int i = 0; i < 8; i++)
            stage.Ray(44, 0.7f, -1, i * 45 + 12, 9, 1.7f, HookColors.Light * 0.16f);
        stage.Motes(20, HookColors.Light * 0.6f, 12, new(0, 0.5f, 0), 0.05f);
    }

    private static void Crater(StoryStage stage, float height, Color glow)
    {
        stage.Add(230, Land.Peaks(height - 1, 6, 61), Paper.Of(Color.Hex("#2C1A26"), Lava * 0.35f, height - 4, height + 4, glow * 0.3f), Vector2.Zero);
        // Two dips with a low hump between them, climbing to the sides. With height -3 and without
        // the noise it is at -5 for x 0 and 6, at -5.36 for 3 and at -3.72 for 10.
        stage.Add(130, Land.Line(x => height - 2 + 0.32f * (MathF.Abs(x) - 6) * MathF.Min(1, MathF.Abs(x) / 8) + Noise.Perlin(x * 0.8f, 4)), Paper.Of(Basalt * 0.5f, Lava * 0.45f, height - 5, height + 1, glow * 0.6f), Vector2.Zero);
        stage.Glow(140, 0, height - 3.5f, 11, Lava * 0.6f);
        stage.Add(30, Land.Peaks(height - 4.6f, 3, 17), Paper.Of(Soot, Color.Hex("#3A1018"), height - 9, height - 2, glow * 0.6f), Vector2.Zero);
        stage.Motes(30, Lava * 1.8f, 46, new(0.3f, 2.4f, 0), 0.07f, 5);
    }

    private static void TheWorks(StoryStage stage)
    {
        stage.Sky(new SkyLook(Soot, Color.Hex("#4A1A22"), Lava * 0.7f) { DiscPlace = new(0, -4), DiscFocus = 0.09f, DiscColor = Lava * 0.5f, Clouds = 1, Wind = 0.03f })
            .LitFrom(0, -3)
            .Hear(StorySounds.Fire)
            .Eye(new(-1.8f, -0.5f, 0), new(1.8f, 0.8f, 1.5f));
        Crater(stage, -3, Gold);
        // The new mouth stands half finished behind the works.
        var jaw = stage.Add(190, Beasts.Ring, Paper.Of(Color.Hex("#1A0B14"), Lava * 0.4f, -6, 1, Gold * 0.8f, takesGlow: 0.6f), new(6.5f, 0.9f), 2.6f);
        StoryStage.Live(jaw, static (self, time) => self.LocalRotation = Maths.Euler(0, 0, time * 2));
        var works = Beasts.Works(stage, 90, -5.6f, 1.6f, 0.16f, Paper.Of(Color.Hex("#140912"), Color.Black, -40, -39, Gold * 0.6f, 1, takesGlow: 0.4f));
        // Taken once, so that the drift of 1.4 metres a second is measured from where Works put
        // it.
        var home = works.LocalPosition;
        StoryStage.Live(works, (self, time) =>
        {
            self.LocalPosition = home + new Vector3(time * 1.4f, 0.9f * MathF.Sin(time * 0.9f), 0);
            self.LocalRotation = Maths.Euler(8, time * 9, 2 * MathF.Sin(time * 0.7f));
        });
        // At share 0 the path is at (-4.4, 0.4) whatever i is. The share * (1 - share) term is 0
        // at both ends, so it bows the path without moving them: with i at 0 the end is (2.6,
        // 3.4), with 3 it is (5.9, -2.6).
        for (int i = 0; i < 4; i++)
            Beasts.Stream(stage, 120, 5, 2.2f + i * 0.3f, Gold * 1.6f, 0.3f, share => new Vector2(-4.4f + share * (7 + i * 1.1f), 0.4f + (3 - i) * 2.4f * share * (1 - share) - (i - 1.5f) * 2 * share));
    }

    private static void OneLampLeft(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#1C0A18"), Color.Hex("#8E3A28"), Color.Hex("#3A1420")) { DiscPlace = new(0, 1), DiscRadius = 2.6f, DiscFocus = 0.11f, DiscColor = Color.Hex("#FFE9B0"), Clouds = 0.8f, Wind = 0.02f })
            .LitFrom(0, 1)
            .Hear(StorySounds.Fire)
            .Eye(new(0, -0.6f, -1), new(0, 0.3f, 3));
        var skin = Paper.Of(Color.Hex("#0C0409"), Color.Black, -40, -39, Gold * 0.9f);
        for (int ring = 0; ring < 2; ring++)
        {
            int turn = ring == 0 ? 1 : -1;
            var jaws = stage.Add(340 - ring * 60, Beasts.Gullet, skin, new(0, 1), 6);
            float scale = StoryStage.ScaleAt(340 - ring * 60);
            StoryStage.Live(jaws, (self, time) =>
            {
                // Replaces the scale that Add set, so the 6 given there does not last and the
                // depth's scale is multiplied in again. Over seven seconds the opening narrows
                // about (0, 1), where the sky's disc stands.
                self.LocalScale = new Vector3(scale * Maths.Lerp(5.6f + ring, 2.55f + ring * 0.7f, Maths.SmoothStep(0, 1, time / 7)));
                self.LocalRotation = Maths.Euler(0, 0, turn * time * 3);
            });
        }
        stage.Add(60, Land.Peaks(-8.4f, 4, 27), Paper.Of(Soot, Color.Hex("#4A1A20"), -11, -4, Gold * 0.6f), Vector2.Zero);
    }

    private static void BringARope(StoryStage stage)
    {
        stage.Sky(new SkyLook(Soot, Color.Hex("#3A1420"), Lava * 0.5f) { DiscPlace = new(2, -7), DiscFocus = 0.09f, DiscColor = Lava * 0.5f, Clouds = 0.9f })
            .LitFrom(2, -5)
            .Hear(StorySounds.Fire)
            .Eye(new(0, 1.2f, 0), new(0.4f, -1.2f, 2));
        stage.Add(250, Land.Peaks(-5, 7, 9), Paper.Of(Color.Hex("#351C28"), Lava * 0.4f, -8, 1, Gold * 0.3f), Vector2.Zero);
        stage.Glow(150, 2, -8, 11, Lava * 0.8f);
        stage.Glow(120, 2, -6.3f, 1.5f, HookColors.Light * 1.6f);
        // Left of x -1.8 the ground is an uneven ledge near -3. To the right it falls as a
        // parabola, to -5.4 at x -0.8 and about -10.8 at 0, below the picture's lower edge at -10.
        stage.Add(14, Land.Line(static x => x < -1.8f ? -3 + 0.25f * Noise.Perlin(x * 1.4f, 2) : -3 - (x + 1.8f) * (x + 1.8f) * 2.4f, 0.3f), Paper.Of(Soot, Color.Hex("#34101A"), -13, -6, Gold * 0.9f), Vector2.Zero);
        stage.Add(12, People.Standing, Shadow, new(-3.1f, -2.9f), 2.2f);
        var rope = stage.Hold(11, new Vector2(-1.9f, -1.3f));
        rope.LocalRotation = Maths.Euler(0, 0, 27);
        StoryStage.On(rope, Land.Bar(new MeshBuilder().Paint(EnemyMeshes.Shining(HookColors.Light * 0.5f)), Vector2.Zero, new(0, -1), 0.05f).Build("Rope"), Shadow);
        var full = rope.LocalScale;
        // The bar is one unit long, so its Y scale is its length, which grows from second 2 to
        // 7.01 at second 3.2. Turned by 27 degrees, the rope then ends near (1.3, -7.5), not far
        // from the small glow.
        StoryStage.Live(rope, (self, time) => self.LocalScale = full * new Vector3(1, 0.01f + 7 * Maths.SmoothStep(0, 1, (time - 2) / 1.2f), 1));
        stage.Motes(20, Lava * 1.8f, 34, new(0.2f, 2.2f, 0), 0.06f, 5);
    }
}
