/*
 * Composes the six closing scenes and hands them to a StoryChapter in playing order. They reuse
 * the maw, rig, towers and swinging figures that other chapters show as well, set against skies in
 * the colours declared here. Several effects depend on numbers that have to agree between separate
 * objects: a ground line and the feet on it, a hand and its rope, a swinger who vanishes and a
 * leaper who takes his place. Callbacks derive size, place and rotation from the scene time and
 * from values kept while the scene was built.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;
using Speaker = Vorax.SubtitlesData.SubtitleElement.ColorValue;

namespace Vorax.Content.Story;

/// <summary>Everything comes home.</summary>
internal static class EndStory
{
    private static readonly Color Morning = Color.Hex("#FFD9A8");
    private static readonly Color Rosy = Color.Hex("#E88A7C");
    private static readonly Color Sky = Color.Hex("#2E6E8E");
    /// <summary>
    /// One material for the figures in QuietAsABell and LetGo and for the ropes between them. Set
    /// it before a scene runs, as the field initialisers do, because the scenes only read it.
    /// </summary>
    private static readonly Material Shadow = Paper.Of(Color.Hex("#101828"), Color.Black, -30, -29, takesGlow: 0.05f);

    /// <summary>
    /// A text key and the scene beside it belong together, and their sequence here is the sequence
    /// of the chapter. The first entry also names a speaker.
    /// </summary>
    public static readonly StoryChapter Chapter = new(
        "Story end",
        StoryProgress.GameEnd,
        MusicEvents.Music_Play_Menus,
        new("story_end_1", OnlyHungry, Speaker.HiveMind),
        new("story_end_2", Kept),
        new("story_end_3", Home),
        new("story_end_4", QuietAsABell),
        new("story_end_5", LetGo),
        new("story_end_6", WeHaveLanterns));

    private static void OnlyHungry(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#06040A"), Color.Hex("#1A0A14"), Color.Hex("#2A1010")) { DiscPlace = new(0, 0), DiscFocus = 0.2f, DiscColor = EnemyPalette.Rose * 0.2f, Clouds = 0.6f })
            .LitFrom(0, 0)
            .Hear(StorySounds.Maw)
            .Eye(new(0, 0, 2), new(0, 0, -1));
        var maw = Beasts.Maw(stage, 60, 0, 0, 2.7f, Color.Hex("#0C0610"), EnemyPalette.Rose * 0.3f, 0.22f);
        // Turned after it has been made, so the mouth is seen from the side and at a slant; Kept
        // shows a mouth of the same size straight on.
        maw.LocalRotation = Maths.Euler(0, 18, 9);
        stage.Motes(10, VolcanoColors.Ash * 0.6f, 14, new(0, -0.7f, 0), 0.06f);
    }

    private static void Kept(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0A18"), Color.Hex("#3A2434"), Color.Hex("#7A3A30")) { DiscPlace = new(0, 0), DiscFocus = 0.12f, DiscColor = Morning * 0.6f })
            .LitFrom(0, 0)
            .Hear(StorySounds.Fire)
            .Eye(new(0, 0, -1), new(0, 0.2f, 3));
        // Fifteen beams, 24 degrees apart, close the full circle, and the sine shifts them by up
        // to 5 degrees so that they don't look like spokes.
        for (int i = 0; i < 15; i++)
        {
            // Multiples of 7 wrapped at 15 give the delays a mixed order without using one twice:
            // the first four beams begin at 0.9, 2.3, 3.7 and 2.1. The last begins at 3.7 and is
            // fully out at 4.8.
            float begin = 0.9f + 0.2f * Maths.Repeat(i * 7, 15);
            var color = i % 3 == 0 ? HookColors.Light : i % 3 == 1 ? PlayerColors.Heat : Morning;
            var ray = stage.Ray(50, 0, 0, i * 24 + 5 * MathF.Sin(i * 4), 20, 1.1f + 0.8f * MathF.Abs(MathF.Sin(i * 2.7f)), color * 0.7f);
            var full = ray.LocalScale;
            // Only y is scaled, so a beam shoots out at its full width. The size it was made with
            // is kept in full, since the callback overwrites LocalScale.
            StoryStage.Live(ray, (self, time) => self.LocalScale = full * new Vector3(1, Maths.SmoothStep(0, 1, (time - begin) / 1.1f), 1));
        }
        Beasts.Maw(stage, 70, 0, 0, 2.7f, Color.Hex("#0E0812"), Morning * 1.1f, 0.1f);
        stage.Motes(20, Morning * 1.4f, 26, new(0, 0.9f, 0), 0.06f);
    }

    private static void Home(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#122A50"), Rosy, Morning) { DiscPlace = new(0, -3), DiscFocus = 0.1f, DiscColor = Morning * 0.7f, Stars = 0.6f })
            .LitFrom(0, -3)
            .Hear(StorySounds.Sea)
            .Eye(new(0, 2, -1), new(0, -0.3f, 2));
        stage.Add(260, Land.Peaks(-5, 4.6f, 71), Paper.Of(Color.Hex("#5A3A5E"), Rosy, -7, -1.5f, Morning * 0.6f), Vector2.Zero);
        stage.Add(240, Land.Rig(RigColors.Flare, isLit: true), Paper.Of(Color.Hex("#4A3054"), Rosy, -5, -1), new(-13, -2.4f), 0.45f);
        stage.Add(170, Land.Towers(-6.2f, 6.4f, 91, CityColors.Window, 0.7f, (-6, 12), 1.2f), Paper.Of(Color.Hex("#3A2850"), Color.Hex("#A8607A"), -7.5f, -1.5f, Morning * 0.6f), Vector2.Zero);
        // Ten streams rise from one point at (0, -6), where the glow after the loop sits, and
        // spread to goals between x = -19 and 18.8.
        for (int i = 0; i < 10; i++)
        {
            float goal = -19 + i * 4.2f;
            // The highest point drops with the square of the distance from the middle, so the
            // streams together form a dome.
            float top = 6.5f - 0.05f * goal * goal + 1.5f * MathF.Sin(i * 3);
            var color = i % 2 == 0 ? HookColors.Light : PlayerColors.Heat;
            // The sine passes its peak at about three quarters of the way, so a stream ends while
            // coming down again. For i = 4 the top is about 5.45 and the end lies near y = 3.9.
            Beasts.Stream(stage, 100 + i * 6, 13, 4.5f + 0.3f * i, color, 0.42f, share => new Vector2(goal * share, -6 + (top + 6) * MathF.Sin(share * 2.1f)));
        }
        stage.Glow(95, 0, -6.4f, 5, Morning * 1.4f);
        stage.Add(50, Land.Peaks(-9.2f, 3, 15), Paper.Of(Color.Hex("#1E1834"), Color.Hex("#6A3E5C"), -12, -5, Morning * 0.7f), Vector2.Zero);
        StoryWeather.Sea(stage, -7, Color.Hex("#5A4468"), Color.Hex("#1A1C3A"), Morning);
    }

    private static void QuietAsABell(StoryStage stage)
    {
        stage.Sky(new SkyLook(Sky, Color.Hex("#9CCFC8"), Color.Hex("#F6E4B8")) { DiscPlace = new(8, 4.6f), DiscRadius = 1.2f, DiscFocus = 0.12f, DiscColor = Color.Hex("#FFF3D0") * 0.8f, Clouds = 0.8f })
            .LitFrom(8, 4)
            .Hear(StorySounds.Wind)
            .Eye(new(-1.5f, 0.2f, 0), new(1.5f, 0, 1));
        var far = Color.Hex("#A8C8B0");
        stage.Add(260, Land.Peaks(-4, 6, 5), Paper.Of(Color.Hex("#5E9AA0"), far, -7, 1, Morning * 0.3f), Vector2.Zero);
        stage.Add(150, Land.Peaks(-6.4f, 4, 25), Paper.Of(Color.Hex("#3E7A78"), Color.Hex("#84B49A"), -9, -1.5f, Morning * 0.4f), Vector2.Zero);
        // What is left of the mouth: moss on the gums, nothing in the throat but sky.
        stage.Add(80, Beasts.Ring, Paper.Of(Color.Hex("#1F4A48"), Color.Hex("#5E9A84"), -8, -1, Color.Hex("#BFE08A") * 0.8f), new(-1, -3.4f), 4.2f, Maths.Euler(0, 0, 14));
        // The ground that the two figures stand on. Its sine is written out again for their feet
        // below, so a change of slope must be made in both places; the noise is small enough to be
        // left out there.
        stage.Add(40, Land.Line(static x => -5.6f + 0.5f * MathF.Sin(x * 0.4f) + 0.1f * Noise.Perlin(x * 4, 1)), Paper.Of(Color.Hex("#16383A"), Color.Hex("#2E6A5E"), -11, -5, Color.Hex("#BFE08A") * 0.8f), Vector2.Zero);
        foreach (var (x, tooth, size) in (ReadOnlySpan<(float, Vector2, float)>)[(-12, new(-6.3f, 1.9f), 1.25f), (10.4f, new(5.2f, 0.9f), 1.15f)])
        {
            // Follows the ground line without its noise: about -5.1 at x = -12 and -6.0 at x =
            // 10.4.
            float y = -5.6f + 0.5f * MathF.Sin(x * 0.4f);
            // Each looks at the tooth that he has caught.
            stage.Add(38, People.Child, Shadow, new(x, y), size).LocalScale *= new Vector3(MathF.Sign(-x), 1, 1);
            // The offset to the hand is mirrored with the figure and grows with its size. On the
            // left it gives -12 + 0.36 * 1.25 = -11.55, on the right 10.4 - 0.36 * 1.15 = 9.99.
            var hand = new Vector2(x + MathF.Sign(-x) * 0.36f * size, y + 1.12f * size);
            // The rope's mesh already holds positions in the picture, which is why it is added
            // without an offset. It lies one step nearer than the figures.
            stage.Add(37, Land.Bar(new MeshBuilder().Paint(EnemyPalette.Tangerine.WithAlpha(0.6f)), hand, tooth, 0.06f).Build("Rope"), Shadow, Vector2.Zero);
        }
        Swingers.Add(stage, 60, new(-0.4f, 1.2f), 3.8f, 0.9f, 36, 1.2f);
        stage.Motes(6, Color.Hex("#FFF3D0") * 0.8f, 14, new(0.5f, 0.2f, 0), 0.05f);
    }

    private static void LetGo(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#243A6E"), Color.Hex("#F08A6A"), Morning) { DiscPlace = new(3, -0.5f), DiscRadius = 3.4f, DiscFocus = 0.11f, DiscColor = Color.Hex("#FFE2A6"), Clouds = 0.6f })
            .LitFrom(3, 0)
            .Hear(StorySounds.Wind)
            .Eye(new(1.4f, 0, -1), new(-1.2f, 0.5f, 1.5f));
        stage.Add(220, Land.Peaks(-6, 4, 33), Paper.Of(Color.Hex("#7A4468"), Color.Hex("#F08A6A"), -8, -2, Morning * 0.6f), Vector2.Zero);
        // The hill is highest near x = -10, beside the keeper, and falls away to the right. The
        // feet of the three figures follow it down, from -5.25 to -5.4 and -5.65.
        stage.Add(20, Land.Line(static x => -5.2f - 0.02f * (x + 10) * (x + 10) + 0.1f * MathF.Sin(x * 2)), Paper.Of(Color.Hex("#171430"), Color.Hex("#4A2C50"), -12, -6, Morning * 0.9f), Vector2.Zero);
        stage.Add(18, People.Keeper, Shadow, new(-9.6f, -5.25f), 2);
        stage.Lantern(17, -8.9f, -3, 0.8f, 7);
        stage.Add(18, People.Child, Shadow, new(-7.2f, -5.4f), 1.25f);
        stage.Add(18, People.Child, Shadow, new(-5.6f, -5.65f), 1.1f);
        stage.Lantern(40, 1, 5.8f, 1.3f, 7);
        // The moment of the jump, read by both callbacks. At this time the man on the rope shrinks
        // to nothing and the leaping one appears, so the two are never seen together.
        const float Release = 4.4f;
        var (pivot, man) = Swingers.Hang(stage, 40, new(1, 5.1f), 5, 1.15f);
        StoryStage.Live(pivot, (self, time) =>
        {
            // The swing goes from -44 to 40 degrees. With a pivot at (1, 5.1) and a length of 5,
            // its end is then near (4.2, 1.3), which is where the leap begins. A change of pivot,
            // length or last angle calls for a new starting point below.
            self.LocalRotation = Maths.Euler(0, 0, Maths.Lerp(-44, 40, Maths.SmoothStep(0, 1, time / Release)));
            man.LocalScale = new Vector3(time < Release ? 1.15f : 0);
        });
        // The second callback sets size and position directly, so it has to apply the scale for
        // depth 40 on its own.
        float scale = StoryStage.ScaleAt(40);
        StoryStage.Live(stage.Add(40, People.Leaping, Shadow, Vector2.Zero, 1.1f), (self, time) =>
        {
            float since = time - Release;
            self.LocalScale = new Vector3(since < 0 ? 0 : 1.1f * scale);
            // A thrown arc that peaks about 1.9 after the release, at y = 4.1. Before the release
            // since is negative and the place has no meaning yet, but the size of 0 hides it.
            self.LocalPosition = new Vector3(new Vector2(4.3f + 3.2f * since, 1.3f + 2.9f * since - 0.75f * since * since) * scale, 40);
            self.LocalRotation = Maths.Euler(0, 0, -25 * since);
        });
        stage.Motes(6, Morning, 12, new(0.6f, 0.3f, 0), 0.05f);
    }

    private static void WeHaveLanterns(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#060A24"), Color.Hex("#1E3A6E"), Color.Hex("#2E7A86")) { DiscPlace = new(0, -3), DiscFocus = 0.09f, DiscColor = HookColors.Light * 0.3f, Stars = 1.3f, Clouds = 0.5f })
            .LitFrom(0, -2)
            .Hear(StorySounds.Sea)
            .Eye(new(0, -1, 2), new(0, 1.2f, -3));
        stage.Add(300, Land.Peaks(-6, 3.6f, 83), Paper.Of(Color.Hex("#16305A"), Color.Hex("#2E7A86"), -8, -2.5f, HookColors.Light * 0.3f), Vector2.Zero);
        stage.Add(140, Land.Peaks(-8.4f, 4, 43), Paper.Of(Color.Hex("#0E1E42"), Color.Hex("#1E5468"), -10, -4, HookColors.Light * 0.3f), Vector2.Zero);
        for (int i = 0; i < 60; i++)
        {
            // One row after the other, out to where the dark begins, and a little further each second.
            float row = i / 60f;
            // The share row drives the whole perspective: from near to far the depth grows from 30
            // to about 355, while the width of the field shrinks from 36 towards 16. Lamp 30 has
            // row = 0.5, so it hangs at depth 195 in a field 26 wide.
            float depth = 30 + 330 * row;
            float x = (Maths.Repeat(i * 0.618f, 1) - 0.5f) * (36 - 20 * row);
            // The middle height sinks from 6 to about -1, and the scatter around it narrows with
            // distance, from at most 1.54 to about 0.46 either way.
            float y = 6 - 7.2f * row + 2.2f * (Maths.Repeat(i * i * 0.377f, 1) - 0.5f) * (1.4f - row);
            // Lamps come on in order of depth, the first at 0.5 and the last at 6.4, and take
            // about 0.45 to reach full size.
            float begin = 0.5f + 6 * row;
            // The ten nearest are full lanterns, the rest only glows. The lantern's size falls by
            // 2 for a whole row, from 1.2 to 0.9 over these ten, and would reach zero at lamp 36,
            // so raising the limit needs another formula.
            var lamp = i < 10 ? stage.Lantern(depth, x, y, 1.2f - row * 2, 6) : stage.Glow(depth, x, y, 0.95f - 0.65f * row, HookColors.Light);
            var full = lamp.LocalScale;
            StoryStage.Live(lamp, (self, time) => self.LocalScale = full * Maths.SmoothStep(0, 1, (time - begin) * 2.2f));
        }
        Swingers.Add(stage, 36, new(-6.6f, 5.2f), 3.4f, 0.75f, 38, 1.1f);
        Swingers.Add(stage, 48, new(5.4f, 4.6f), 2.6f, 0.5f, 36, 1.35f);
        StoryWeather.Sea(stage, -6, Color.Hex("#1A4A60"), Color.Hex("#071230"), HookColors.Light);
    }
}
