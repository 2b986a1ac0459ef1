/*
 * Paints the five pictures of one story chapter and lists them in showing order. StoryScene.Build
 * calls each painter once, through the delegate in its StoryMoment, with a stage made for that
 * picture. A painter sets the sky and the way of the eye, then lays out layers by depth, a larger
 * number being farther away. Whatever moves gets a callback through StoryStage.Live, which works
 * out its pose from the time and captured start values, not from its last pose.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;

namespace Vorax.Content.Story;

/// <summary>The sea, where it came ashore, and the serpent that wears a crown of lanterns.</summary>
internal static class RigStory
{
    private static readonly Color Deep = RigColors.Abyss;
    private static readonly Color Water = RigColors.Petrol;
    private static readonly Color Black = Color.Hex("#020C14");

    /// <summary>
    /// The painters are only stored here, not run, so static fields declared further down, such as
    /// Shard, are filled before a painter needs them. The last moment is held a little longer after
    /// its line.
    /// </summary>
    public static readonly StoryChapter Chapter = new(
        "Story zone 1",
        StoryProgress.Zone1,
        MusicEvents.Music_Play_Rig,
        new("story_zone1_1", BrightAsMorning),
        new("story_zone1_2", TheCrown),
        new("story_zone1_3", Hunger),
        new("story_zone1_4", Splinters),
        new("story_zone1_5", FirstLight));

    /// <summary>
    /// The mist is left to the caller, who passes a colour close to the sky or water of that
    /// picture.
    /// </summary>
    private static Material Rig(Color mist) => Paper.Of(Color.Hex("#06202C"), mist, -7, 0.5f, takesGlow: 0.7f);

    private static void BrightAsMorning(StoryStage stage)
    {
        stage.Sky(new SkyLook(Deep, Color.Hex("#3C6A78"), RigColors.Flare) { DiscPlace = new(5, -0.5f), DiscFocus = 0.13f, DiscColor = RigColors.Flare * 0.6f, Stars = 0.5f })
            .LitFrom(5, 1)
            .Hear(StorySounds.Sea)
            .Eye(new(-1.5f, 0.3f, 0), new(1.5f, 0, 1));
        // Three rigs grow from 0.3 to 0.86 as their depth falls from 260 to 150. The glows and the
        // ray sit just in front of their rigs (149 and 148 before 150, 199 before 200), so move
        // them along with a rig.
        stage.Add(260, Land.Rig(RigColors.Flare, isLit: true), Rig(Water), new(-11, -1.6f), 0.3f);
        stage.Add(200, Land.Rig(RigColors.Flare, isLit: true), Rig(Water), new(-5.5f, -1.4f), 0.42f);
        stage.Add(150, Land.Rig(RigColors.Flare, isLit: true), Rig(Water), new(5, -0.4f), 0.86f);
        stage.Glow(149, 5.8f, 5.4f, 2.6f, RigColors.Flare * 1.4f);
        stage.Glow(199, -5.1f, 1.4f, 1.3f, RigColors.Flare * 1.2f);
        stage.Ray(148, 5, -2.6f, 180, 7, 2.5f, RigColors.Flare * 0.3f);
        StoryWeather.Sea(stage, -2.9f, Water, Deep, RigColors.Flare);
        var whale = stage.Add(40, People.Whale, Paper.Of(Black, Deep, -30, -29, RigColors.Flare * 0.5f), Vector2.Zero, 1.35f);
        StoryStage.Live(whale, static (self, time) =>
        {
            // This writes the raw position, so picture units must be multiplied by ScaleAt for the
            // same depth that goes into z. The whale is highest after about 2.9 seconds, at -5.4 +
            // 2.6 = -2.8, and the cosine below brings its tilt to zero at that moment.
            self.LocalPosition = new Vector3(new Vector2(-13 + time * 1.3f, -5.4f + 2.6f * MathF.Sin(time * 0.55f)) * StoryStage.ScaleAt(40), 40);
            self.LocalRotation = Maths.Euler(0, 0, 20 * MathF.Cos(time * 0.55f));
        });
        stage.Motes(20, RigColors.Flare, 10, new(0.2f, 0.5f, 0), 0.05f);
    }

    private static void TheCrown(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#02101A"), Color.Hex("#124050"), Color.Hex("#0A2A38")) { DiscPlace = new(4.4f, 3), DiscRadius = 2.9f, DiscFocus = 0.17f, DiscColor = RigColors.Mist * 0.5f, Clouds = 0.9f })
            .LitFrom(4, 4)
            .Hear(StorySounds.Rain)
            .Eye(new(0, -1.2f, -1), new(0.6f, 1, 2));
        var skin = Paper.Of(Color.Hex("#04141E"), Color.Hex("#0A2A38"), -9, -4, RigColors.Mist * 0.22f, 0.8f, takesGlow: 0.1f);
        // Depth alone winds the serpent round the rig: this part at 84 lies behind the rig at 80,
        // the other part at 70 and the head at 66 lie before it.
        stage.Add(84, Beasts.Coil(0.62f, static t => CoilAt(t, behind: true)), skin, Vector2.Zero);
        stage.Add(80, Land.Rig(RigColors.Flare, isLit: false), Rig(Color.Hex("#0D3442")), new(-3.5f, -0.5f), 1.05f);
        var coil = stage.Add(70, Beasts.Coil(0.78f, static t => CoilAt(t, behind: false)), skin, Vector2.Zero);
        StoryStage.Live(coil, static (self, time) => self.LocalRotation = Maths.Euler(0, 0, 0.9f * MathF.Sin(time * 0.7f)));
        var head = Beasts.Serpent(stage, 66, 4.6f, 3, 0.27f, skin, Maths.Euler(8, -78, 6));
        var home = head.LocalPosition;
        // The offset is added to the saved home, so the head never wanders off. Its sideways sway
        // shares the 0.7 of the coil's turning, which keeps the two in step.
        StoryStage.Live(head, (self, time) => self.LocalPosition = home + new Vector3(0.8f * MathF.Sin(time * 0.7f), 0.9f * MathF.Sin(time * 0.5f), 0));
        for (int i = 0; i < 5; i++)
        {
            // As children of the head the jewels sway with it. Their heights form an arch: 9.9,
            // 11.2, 12.5, 11.2, 9.9.
            var jewel = new GameObject("Jewel", head) { LocalPosition = new Vector3(0, 12.5f - MathF.Abs(i - 2) * 1.3f, -11 + i * 3.6f), LocalScale = new Vector3(4) };
            StoryStage.LightLantern(jewel, i, 5);
        }
        StoryWeather.Sea(stage, -4.6f, Color.Hex("#0D3442"), Black, RigColors.Mist);
        StoryWeather.Rain(stage, RigColors.Mist * 0.35f);
    }

    /// <summary>
    /// Gives a point of the body for a share from 0 to 1. The front part has two halves that must
    /// meet at share 0.5, where both give x = -9 and y = -2.2. At 0.75 the sine pulls the body down
    /// to (-2.8, -1.8), and it ends at (3.4, 3), beside the head placed at (4.6, 3).
    /// </summary>
    private static Vector3 CoilAt(float share, bool behind)
    {
        if (behind)
            return new Vector3(-9.5f + 11 * share, -5.2f + 3.4f * share + 0.8f * MathF.Sin(share * 7), 0);
        // Out of the water, once across the legs, and up to the head.
        float x = share < 0.5f ? Maths.Lerp(2.2f, -9, share * 2) : Maths.Lerp(-9, 3.4f, Maths.SmoothStep(0, 1, share * 2 - 1));
        float y = share < 0.5f ? Maths.Lerp(-8, -2.2f, share * 2) : -2.2f + 5.2f * Maths.SmoothStep(0, 1, share * 2 - 1) - 2.2f * MathF.Sin((share * 2 - 1) * MathF.PI);
        return new Vector3(x, y, 2 * MathF.Sin(share * 6));
    }

    private static void Hunger(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#04121E"), Color.Hex("#1D4A58"), RigColors.Heather) { DiscPlace = new(-1, 2.2f), DiscRadius = 3.6f, DiscFocus = 0.14f, DiscColor = RigColors.Mist * 0.7f })
            .LitFrom(-1, 2)
            .Hear(StorySounds.Sea)
            .Eye(new(1.6f, 0, 0), new(-1.6f, 0.6f, 2));
        for (int line = 0; line < 5; line++)
        {
            float height = 5 - line * 1.9f;
            float bend = 1.2f + line * 0.25f;
            float depth = 120 - line * 24;
            Beasts.Swarm(stage, depth, 22, 13 - line, 0.5f + line * 0.13f, Black, share => new Vector2(
                (share * 2 - 1) * 21 * (line % 2 == 0 ? 1 : -1), height + bend * MathF.Sin(share * 9 + line * 2)));
        }
        stage.Add(180, Land.Rig(RigColors.Flare, isLit: false), Rig(Color.Hex("#1D4A58")), new(9, -2.6f), 0.5f);
        StoryWeather.Sea(stage, -5, Color.Hex("#17404E"), Black, RigColors.Mist);
    }

    private static void Splinters(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#030B14"), Color.Hex("#0E2C3A"), Color.Hex("#07202C")) { DiscFocus = 0.2f, DiscColor = PlayerColors.Heat * 0.4f, Clouds = 0.5f })
            .Eye(new(0, 0, -2), new(0, 0.2f, 2.5f));
        // Halves and shard both count from this moment, so they stay together when it changes: the
        // shard is full-grown at 3.8, the halves are fully apart at 4.2.
        const float Break = 2.6f;
        var skin = Paper.Of(Black, Black, -30, -29, EnemyPalette.Coral * 0.4f, 1, takesGlow: 0.1f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var half = new MeshBuilder().Paint(Color.White).Lathe(new(0, 0, 0), new(side * 5.2f, 0, 0), 7, new(0, 0), new(1.75f, 0.02f), new(1.3f, 0.4f), new(0.5f, 0.8f), new(0, 1))
                .Paint(EnemyMeshes.Shining(EnemyPalette.Coral)).Crystal(new(side * 1.4f, 1.25f, -0.9f), new(side * 3.6f, 0.5f, -0.6f), 0.16f, 4);
            StoryStage.Live(stage.Add(20, half.Build("Half"), skin, Vector2.Zero), (self, time) =>
            {
                // SmoothStep holds 0 before Break and 1 after the end, so no test of the time is
                // needed. At 3.4 open is 0.5, and each half is 0.1 + 1.8 = 1.9 units out on its
                // own side.
                float open = Maths.SmoothStep(0, 1, (time - Break) / 1.6f);
                self.LocalPosition = new Vector3(side * (0.1f + 3.6f * open) * StoryStage.ScaleAt(20), -0.8f * open, 20);
                self.LocalRotation = Maths.Euler(time * 14, 0, side * 16 * open + 5 * MathF.Sin(time));
            });
        }
        var shard = stage.Hold(20, Vector2.Zero);
        StoryStage.On(shard, Shard, skin);
        StoryStage.GlowOn(shard, 4.6f, PlayerColors.Heat * 0.9f, new(0, 0, 0.5f));
        var light = new GameObject("Light", shard).Add<Light>();
        (light.Kind, light.Color, light.Range) = (LightKind.Glow, PlayerColors.Heat * 0.8f, 14);
        // The growth multiplies the size that Hold gave; until Break the shard waits at 0.3 of it.
        var full = shard.LocalScale;
        StoryStage.Live(shard, (self, time) =>
        {
            self.LocalScale = full * (0.3f + 0.7f * Maths.SmoothStep(0, 1, (time - Break) / 1.2f));
            self.LocalRotation = Maths.Euler(0, time * 40, 8);
        });
        stage.Motes(12, PlayerColors.Heat * 1.5f, 16, new(0, 0.5f, 0), 0.07f);
    }

    private static readonly Mesh Shard = new MeshBuilder()
        .Paint(EnemyMeshes.Shining(PlayerColors.Heat)).Crystal(new(0, -1.1f, 0), new(0, 1.2f, 0), 0.42f, 5)
        .Build("Story shard");

    private static void FirstLight(StoryStage stage)
    {
        stage.Sky(new SkyLook(Deep, Color.Hex("#215A68"), Color.Hex("#7FB9A8")) { DiscPlace = new(-4, -2), DiscFocus = 0.14f, DiscColor = RigColors.Mist * 0.4f, Stars = 0.9f })
            .LitFrom(-4, 5)
            .Hear(StorySounds.Sea)
            .Hear(StorySounds.Maw)
            .Eye(new(-2, 0.8f, -1), new(1.4f, 0, 1));
        stage.Add(170, Land.Rig(RigColors.Flare, isLit: false), Rig(Color.Hex("#2E6C78")), new(7.5f, -1.2f), 0.8f);
        for (int i = 0; i < 7; i++)
        {
            // The lamps of the rig come on as he flies by.
            float begin = 2 + i * 0.7f;
            var lamp = stage.Glow(168, 4.6f + i * 0.95f, -1 + 1.1f * MathF.Abs(MathF.Sin(i * 2.1f)), 1.1f, RigColors.Flare * 1.6f);
            var full = lamp.LocalScale;
            // begin and full are declared inside the loop, so each lamp keeps its own. A lamp has
            // no size until begin and opens in a third of a second; the first starts at 2, the
            // last at 6.2.
            StoryStage.Live(lamp, (self, time) => self.LocalScale = full * Maths.SmoothStep(0, 1, (time - begin) * 3));
        }
        StoryWeather.Sea(stage, -4.2f, Color.Hex("#1D5564"), Deep, RigColors.Mist);
        stage.Lantern(20, -4, 5.2f, 2, 15);
        stage.Lantern(90, 2.5f, 4.6f, 1);
        stage.Lantern(140, 7.5f, 5.4f, 0.7f);
        // Same depth and x as the first lantern and 0.9 below it, so the rope seems to hang from
        // that light; move them together.
        Swingers.Add(stage, 20, new(-4, 4.3f), 6, 1.7f, 42, 0.9f);
        stage.Motes(5, RigColors.Mist * 0.6f, 10, new(0.5f, 0.2f, 0));
    }
}
