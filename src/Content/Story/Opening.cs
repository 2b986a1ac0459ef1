/*
 * Paints the seven pictures of one story chapter. Chapter pairs a key with a method for each
 * picture, and the method fills the StoryStage it is handed: sky, origin of the light, sound and
 * eye first, then paper layers, lamps, beasts and swinging figures. Still pieces are placed once,
 * while those that change get a function through StoryStage.Live that works from the time and
 * keeps no state of its own between frames. Positions are written out by hand, and several must
 * agree within a picture, such as a mouth and the streams that end in it.
 */
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;

namespace Vorax.Content.Story;

/// <summary>Lanterns in the sky, a machine that was meant well, and the last one who knows how to light a lamp.</summary>
internal static class Opening
{
    /// <summary>
    /// Night tops the sky of the first, second and last pictures, so a change here shows in all
    /// three. Teal serves only the second picture, the other three colours only the first.
    /// </summary>
    private static readonly Color Night = Color.Hex("#0B1030");
    private static readonly Color Violet = Color.Hex("#4A2E78");
    private static readonly Color Rose = Color.Hex("#D8527A");
    private static readonly Color Peach = Color.Hex("#FFB59A");
    private static readonly Color Teal = Color.Hex("#1E6E7C");

    /// <summary>
    /// Naming the methods here does not run them; a picture is made when its method is called with
    /// a stage. The number in each key follows the order of the list.
    /// </summary>
    public static readonly StoryChapter Chapter = new(
        "Story start",
        StoryProgress.GameStart,
        MusicEvents.Music_Play_Menus,
        new("story_start_1", SkyOfLanterns),
        new("story_start_2", FromLightToLight),
        new("story_start_3", TheMachine),
        new("story_start_4", ItTakes),
        new("story_start_5", LightsGoOut),
        new("story_start_6", ItLooksUp),
        new("story_start_7", TheLast));

    private static void SkyOfLanterns(StoryStage stage)
    {
        stage.Sky(new SkyLook(Night, Rose, Peach) { DiscPlace = new(7, -1.5f), DiscRadius = 1.7f, DiscFocus = 0.12f, DiscColor = Peach, Stars = 0.8f })
            .LitFrom(-3, 3)
            .Hear(StorySounds.Wind)
            .Eye(new(-1.5f, -1, 0), new(1.5f, 1.2f, 2));
        // The two heights after the colours bound the mist: below -8 the layer is wholly Rose,
        // above -1 wholly Violet, and halfway, at -4.5, an even mix of both.
        stage.Add(300, Land.Peaks(-7.5f, 5, 2), Paper.Of(Violet, Rose, -8, -1, Peach * 0.4f), Vector2.Zero);
        stage.Add(200, Land.Towers(-8.5f, 6, 5, PlayerColors.Heat, 0.35f, width: 0.9f), Paper.Of(Color.Hex("#3A2464"), Color.Hex("#B0466F"), -9, -2, Peach * 0.4f), Vector2.Zero);
        stage.Add(90, Land.Towers(-11, 7, 11, PlayerColors.Heat, 0.4f, (2, 6)), Paper.Of(Color.Hex("#1B1440"), Color.Hex("#7A3568"), -11, -3, Rose * 0.5f), Vector2.Zero);
        for (int i = 0; i < 26; i++)
        {
            // Taken from noise at fixed points instead of a random source, so the lamps stand at
            // the same depths each time the picture is made.
            float depth = 30 + 230 * Noise.Perlin(i * 3.7f, 1);
            // Multiples of 0.618 wrapped to 0..1 spread the lamps across the width without visible
            // rows: i = 1 gives x = 4.01, i = 2 gives -8.98. The square of i in the height keeps
            // it from following the same pattern.
            stage.Glow(depth, -17 + 34 * Maths.Repeat(i * 0.618f, 1), -1.5f + 8.5f * Maths.Repeat(i * i * 0.377f, 1), 0.55f, HookColors.Light * 0.8f);
        }
        stage.Lantern(20, -7.5f, 4.2f, 1.5f);
        stage.Lantern(45, 1.5f, 5.4f, 1);
        stage.Lantern(70, 9, 3.2f, 0.8f);
        // Shares depth 45 and x = 1.5 with the second lantern above and starts 0.4 below it, so
        // the rope seems to hang from that lamp. Move the two together.
        Swingers.Add(stage, 45, new(1.5f, 5), 3.4f, 0.62f, 38, 1.15f);
        Swingers.Add(stage, 90, new(-3, 4.2f), 2.2f, 0.36f, 34, 1.4f);
        Swingers.Add(stage, 110, new(9.3f, 5), 2, 0.3f, 40, 1.5f);
        stage.Motes(5, Peach * 0.8f, 9, new(0.4f, 0.15f, 0));
    }

    private static void FromLightToLight(StoryStage stage)
    {
        stage.Sky(new SkyLook(Night, Color.Hex("#2B4A86"), Teal) { DiscPlace = new(-9, 5.5f), DiscRadius = 1.2f, DiscFocus = 0.2f, DiscColor = Color.Hex("#CFE8FF") * 0.7f, Stars = 1 })
            .LitFrom(2, 6)
            .Hear(StorySounds.Wind)
            .Eye(new(-2, 0.5f, -1), new(2, -0.3f, 1));
        stage.Add(280, Land.Peaks(-8, 4.5f, 7), Paper.Of(Color.Hex("#1F3C70"), Teal, -9, -2, HookColors.Light * 0.15f), Vector2.Zero);
        stage.Add(150, Land.Peaks(-10.5f, 5, 12), Paper.Of(Color.Hex("#142A55"), Color.Hex("#17566B"), -10, -3, HookColors.Light * 0.15f), Vector2.Zero);
        stage.Add(60, Land.Peaks(-13, 5.5f, 4), Paper.Of(Color.Hex("#0B1636"), Color.Hex("#123F58"), -12, -4, HookColors.Light * 0.2f), Vector2.Zero);
        stage.Lantern(10, 2, 6, 2.2f, 13);
        stage.Bring(stage.Lantern(50, 12.5f, 3.5f, 1.3f), stage.Lantern(120, -13, 1, 0.7f), stage.Lantern(90, 7.5f, 1.2f, 0.6f), stage.Lantern(160, -5, 2.6f, 0.5f));
        // Hangs one unit below the large lantern at (2, 6), at the same depth. The light of the
        // picture also starts from that lantern's place.
        Swingers.Add(stage, 10, new(2, 5), 6.4f, 1.7f, 33, 0.95f);
        stage.Motes(3, HookColors.Light * 0.5f, 12, new(-0.8f, 0.1f, 0));
    }

    private static void TheMachine(StoryStage stage)
    {
        // DiscRadius is left at its default of -1, so no disc is drawn and only its light remains.
        // With a focus of 0.14 that light falls to about half at 5 units from the centre. The
        // disc, LitFrom and the maw share the point (4.5, 1.2).
        stage.Sky(new SkyLook(Color.Hex("#120B24"), Color.Hex("#5A2E4E"), Color.Hex("#C4703E")) { DiscPlace = new(4.5f, 1.2f), DiscFocus = 0.14f, DiscColor = PlayerColors.Heat * 0.6f })
            .LitFrom(4.5f, 1.2f)
            .Hear(StorySounds.Fire)
            .Eye(new(1.2f, 0.8f, -1), new(-0.8f, 0, 2.5f));
        Beasts.Maw(stage, 130, 4.5f, 1.2f, 2.9f, Color.Hex("#1C0F22"), PlayerColors.Heat * 0.55f, 0.6f);
        // The ground is 0.8 higher within 7 units of the maw's x, from -2.5 to 11.5, which gives
        // the machine a plinth.
        stage.Add(100, Land.Line(static x => -6.4f + 0.15f * MathF.Sin(x * 3) + (MathF.Abs(x - 4.5f) < 7 ? 0.8f : 0)), Paper.Of(Color.Hex("#160D1F"), Color.Hex("#6B3544"), -9, -4, PlayerColors.Heat * 0.5f), Vector2.Zero);
        // Two legs that lean inwards, mirrored about the maw at x = 4.5: an x on one side becomes
        // 9 - x on the other.
        var frame = Land.Bar(Land.Bar(new MeshBuilder().Paint(Color.White), new(-4, -9), new(-1.6f, 1.2f), 0.35f), new(13, -9), new(10.6f, 1.2f), 0.35f);
        // Six pairs of braces, from y = -8 to about -1, mirrored in the same way. Bar adds to the
        // builder it is given, so its result can be dropped here.
        for (float y = -8; y < 0; y += 1.4f)
            Land.Bar(Land.Bar(frame, new(-5.2f - y * 0.2f, y), new(-2.6f - y * 0.2f, y + 1.4f), 0.1f), new(14.2f + y * 0.2f, y), new(11.6f + y * 0.2f, y + 1.4f), 0.1f);
        stage.Add(120, frame.Build("Frame"), Paper.Of(Color.Hex("#1C0F22"), Color.Hex("#6B3544"), -9, -3), Vector2.Zero);
        // Level at -4.4 up to x = -2.5, then a step down of 0.35 for every 0.8 units: x = 0 lies
        // three steps down, at -5.45.
        var stairs = Land.Line(static x => x < -2.5f ? -4.4f : -4.4f - 0.35f * MathF.Floor((x + 2.5f) / 0.8f));
        stage.Add(12, stairs, Paper.Of(Color.Hex("#0B0714"), Color.Hex("#2E1830"), -11, -6, PlayerColors.Heat * 0.9f), Vector2.Zero);
        // Mist that ends at -29 lies far below the figure, so it stays pure ink, and the low
        // takesGlow keeps it a shadow beside the lamp. At scale 2.1 the outstretched hand comes to
        // about (-3.28, -1.43), just under the lantern that follows; move both together.
        stage.Add(12, People.Maker, Paper.Of(Color.Hex("#0B0714"), Color.Black, -30, -29, takesGlow: 0.12f), new(-5, -4.45f), 2.1f);
        stage.Lantern(12, -2.95f, -1.1f, 1.1f, 8);
        stage.Motes(30, PlayerColors.Heat * 1.2f, 16, new(0.5f, 0.7f, 0), 0.05f);
    }

    private static void ItTakes(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0716"), Color.Hex("#3A1838"), Color.Hex("#7E2C44")) { DiscPlace = new(0, 1), DiscFocus = 0.16f, DiscColor = EnemyPalette.Coral * 0.4f, Clouds = 0.9f, Wind = 0.03f })
            .LitFrom(0, 1)
            .Hear(StorySounds.Maw)
            .Eye(new(0, 0, -3), new(0, 0.3f, 4));
        Beasts.Maw(stage, 90, 0, 1, 3.4f, Color.Hex("#12081A"), EnemyPalette.Coral * 0.8f, 1.6f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int arm = 0; arm < 3; arm++)
            {
                // Gives 4, 0.7 and -2.6, so the three arms of a side arrive from above, nearly
                // level and from below.
                float bend = 4 - arm * 3.3f;
                // At share 0 a stream starts at x = 21 on its side and y = 1.3 * bend, which is
                // 5.2 for the first arm. At share 1 the terms with 1 - share vanish and the sine
                // is nearly 0, leaving (0, 1), the centre of the maw.
                Beasts.Stream(stage, 60, 16, 5 + arm, HookColors.Light * 0.9f, 0.42f, share => new Vector2(
                    side * 21 * (1 - share) * (1 - 0.2f * share),
                    1 + bend * MathF.Sin(share * MathF.PI) + (bend * 1.3f - 1) * (1 - share)));
            }
        }
        stage.Add(30, Land.Peaks(-12, 5, 21), Paper.Of(Color.Hex("#08040F"), Color.Hex("#3A1530"), -12, -5, EnemyPalette.Coral * 0.4f), Vector2.Zero);
        stage.Motes(20, EnemyPalette.Coral, 10, new(0, 0.6f, 0), 0.05f);
    }

    private static void LightsGoOut(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#070A1C"), Color.Hex("#1F2C55"), Color.Hex("#36406E")) { DiscPlace = new(-8, 4), DiscFocus = 0.1f, DiscColor = EnemyPalette.Coral * 0.25f, Clouds = 0.8f })
            .LitFrom(8, -2)
            .Hear(StorySounds.Sea)
            .Eye(new(-1.6f, 0.4f, 0), new(1.6f, 0, 1));
        Beasts.Maw(stage, 330, -8, 4, 1.7f, Color.Hex("#0B0B1E"), EnemyPalette.Coral * 0.6f);
        stage.Add(220, Land.Towers(-5.5f, 5, 3, PlayerColors.Heat, 0.1f, width: 1.1f), Paper.Of(Color.Hex("#141C3E"), Color.Hex("#2C3A68"), -6, -2), Vector2.Zero);
        stage.Add(110, Land.Towers(-6, 5.5f, 8, PlayerColors.Heat, 0.28f, (-7, 4)), Paper.Of(Color.Hex("#0C1230"), Color.Hex("#222E58"), -7, -2), Vector2.Zero);
        for (int i = 0; i < 12; i++)
        {
            // One after the other goes out, the nearest to the mouth first.
            float x = -14 + i * 2.6f;
            // The lights go out from left to right, 0.42 seconds apart: the first at 1.2, the last
            // at 5.82.
            float end = 1.2f + i * 0.42f;
            var light = stage.Glow(60, x, 0.6f + 2.4f * Maths.Repeat(i * 0.618f, 1), 1, HookColors.Light);
            // Read before Live is attached, because the function overwrites the scale and needs
            // the full size to work from. The factor 3 makes a light shrink to nothing over its
            // last third of a second.
            var size = light.LocalScale;
            StoryStage.Live(light, (self, time) => self.LocalScale = size * Math.Clamp((end - time) * 3, 0, 1));
            // Repeats the place of the glow, so the dark lantern is what remains there once the
            // light is gone. Keep both formulas alike.
            stage.DeadLantern(60, x, 0.6f + 2.4f * Maths.Repeat(i * 0.618f, 1), 0.7f);
        }
        // Runs from (15, -3) to about (-8, 4.2), close to the centre of the maw at (-8, 4), with a
        // small wave on the way.
        Beasts.Stream(stage, 100, 22, 6, PlayerColors.Heat * 0.8f, 0.3f, static share => new Vector2(15 - 23 * share, -3 + 7 * share * share + MathF.Sin(share * 9) * 0.5f));
        stage.Add(40, Land.Water(-7, 0.07f, 1), Paper.Of(Color.Hex("#0A1230"), Color.Hex("#1C2850"), -14, -6.6f, Color.Hex("#8FA4E0") * 0.4f), Vector2.Zero);
        for (int i = 0; i < 14; i++)
            stage.Glow(30, -15 + 30 * Maths.Repeat(i * 0.618f, 1), -7.4f - 1.6f * Maths.Repeat(i * i * 0.377f, 1), 0.16f, Color.White * 0.5f);
    }

    private static void ItLooksUp(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#2A1020"), Color.Hex("#43172E"), Color.Hex("#0A0410")) { DiscPlace = new(0, 7), DiscRadius = 1.1f, DiscFocus = 0.22f, DiscColor = PlayerColors.Heat * 0.8f, Clouds = 1, Wind = 0.04f })
            .LitFrom(0, 7)
            .Hear(StorySounds.Maw)
            .Eye(new(0, 2.4f, 0), new(0, -0.8f, 1));
        // The tuples hold x, y, size and depth, while Beasts.Maw takes the depth first.
        foreach (var (x, y, size, depth) in (ReadOnlySpan<(float, float, float, float)>)[(0, -4.6f, 2.6f, 80), (-9.5f, -4, 1.5f, 150), (9.8f, -3.6f, 1.6f, 140), (-5.2f, 0.2f, 0.8f, 200), (5.8f, 0.8f, 0.75f, 210), (-14.5f, 0, 0.7f, 240), (14.6f, 0.6f, 0.8f, 240), (-13.8f, -7, 1.3f, 60), (13.9f, -7.2f, 1.4f, 60)])
        {
            var maw = Beasts.Maw(stage, depth, x, y, size, Color.Hex("#10060F"), EnemyPalette.Coral * (0.35f + size * 0.15f), 1.2f);
            var full = maw.LocalScale;
            // Nearer maws open earlier: depth 60 begins at 0.48 seconds, depth 240 at 1.92. Each
            // then takes 1.6 seconds to grow from 0.02 of its size to the whole.
            float begin = depth * 0.008f;
            StoryStage.Live(maw, (self, time) => self.LocalScale = full * Maths.SmoothStep(0.02f, 1, (time - begin) / 1.6f));
        }
        stage.Ray(250, 0, 7, 180, 17, 3.4f, PlayerColors.Heat * 0.35f);
        stage.Motes(10, PlayerColors.Heat * 0.8f, 12, new(0, -0.8f, 0), 0.05f);
    }

    private static void TheLast(StoryStage stage)
    {
        stage.Sky(new SkyLook(Night, Color.Hex("#1B3F66"), Color.Hex("#0C1C3A")) { DiscPlace = new(1, 4), DiscFocus = 0.12f, DiscColor = HookColors.Light * 0.3f, Stars = 0.5f })
            .LitFrom(1, 5)
            .Hear(StorySounds.Wind)
            .Eye(new(0, 1.5f, -1.5f), new(0.5f, -0.8f, 2.5f));
        stage.Add(240, Land.Peaks(-9, 4, 31), Paper.Of(Color.Hex("#142E50"), Color.Hex("#1D4A66"), -9, -3), Vector2.Zero);
        stage.Add(130, Land.Peaks(-12, 4.5f, 17), Paper.Of(Color.Hex("#0D1F3E"), Color.Hex("#163A58"), -12, -4), Vector2.Zero);
        stage.Lantern(1, 1, 5, 1.8f, 11);
        // The ledge ends at x = -3.6 and falls away as a parabola, already down to -7.9 one unit
        // further on. The standing figure at x = -4.9 needs the level part.
        stage.Add(0, Land.Line(static x => x < -3.6f ? -4.6f + 0.16f * MathF.Sin(x * 2.3f) : -4.7f - (x + 3.6f) * (x + 3.6f) * 3.2f, 0.3f), Paper.Of(Color.Hex("#050914"), Color.Hex("#0E2238"), -15, -8, HookColors.Light * 0.7f), Vector2.Zero);
        var figure = Paper.Of(Color.Hex("#04070F"), Color.Black, -30, -29, takesGlow: 0.1f);
        // Jump and Catch time three figures that replace one another: standing until Jump, leaping
        // until Catch, then swinging. They are constants so that the static functions below can
        // use them without capturing anything.
        const float Jump = 4.9f;
        const float Catch = Jump + 1.15f;
        var standing = stage.Add(0, People.Standing, figure, new(-4.9f, -4.65f), 2.3f);
        StoryStage.Live(standing, static (self, time) => self.LocalScale = time < Jump ? new Vector3(2.3f) : Vector3.Zero);
        var leaping = stage.Add(0, People.Leaping, figure, Vector2.Zero, 2);
        StoryStage.Live(leaping, static (self, time) =>
        {
            float since = time - Jump;
            self.LocalScale = new Vector3(since < 0 || time > Catch ? 0 : 2);
            // A throw under gravity. It begins at (-4.6, -2.4), higher than the standing figure's
            // place because Leaping has its origin in the body and Standing at the feet. It peaks
            // about 0.71 seconds after Jump and reaches about (-0.46, -1.44) at Catch, where the
            // swinging man takes over, so a change to Catch or this curve moves the handover.
            self.LocalPosition = new Vector3(-4.6f + 3.6f * since, -2.4f + 4.4f * since - 3.1f * since * since, 0);
            self.LocalRotation = Maths.Euler(0, 0, -14 * since);
        });
        // The first rope of many.
        var (pivot, man) = Swingers.Hang(stage, 0, new(1, 4.4f), 5.2f, 2);
        StoryStage.Live(pivot, (self, time) =>
        {
            self.LocalScale = new Vector3(time < Catch ? 0 : 1);
            // The phase is counted from Catch, so the swing comes into sight at -0.3 however late
            // the jump is set.
            Swingers.Swing(self, man, 2, 44, (time - Catch) * 1.1f - 0.3f);
        });
        stage.Motes(3, HookColors.Light * 0.5f, 10, new(0.3f, 0.5f, 0));
    }
}
