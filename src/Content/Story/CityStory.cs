/*
 * Builds the five scenes of one story chapter and lists them in Chapter. A scene method receives a
 * StoryStage, sets sky, light, sound and eye in one chain, then adds flat layers by depth, where a
 * larger number lies farther back. Movement is handed to StoryStage.Live as callbacks that compute
 * a pose from the scene time alone, so no callback builds on the result of the one before. Street
 * supplies the rows of towers for three of the scenes, while Pane, LitPane and KingSkin are made
 * once for the type and reused.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;
using Speaker = Vorax.SubtitlesData.SubtitleElement.ColorValue;

namespace Vorax.Content.Story;

/// <summary>Tessaly's city, Corvin's window, and a king who owns whatever shines.</summary>
internal static class CityStory
{
    private static readonly Color Ink = CityColors.Ink;
    private static readonly Color Cobalt = CityColors.Cobalt;
    private static readonly Color Lilac = CityColors.Lilac;
    private static readonly Color Window = CityColors.Window;

    /// <summary>
    /// The scenes are passed as method groups, so this initialiser only stores them. Static fields
    /// are set in the order of the text, and Pane, LitPane and KingSkin come later, so a scene must
    /// not run before the type has finished initialising.
    /// </summary>
    public static readonly StoryChapter Chapter = new(
        "Story zone 3",
        StoryProgress.Zone3,
        MusicEvents.Music_Play_City,
        new("story_zone3_1", SomebodyAwake),
        new("story_zone3_2", TheMaker, Speaker.Corvin),
        new("story_zone3_3", TheFirstToGo),
        new("story_zone3_4", Fences),
        new("story_zone3_5", TheEye));

    /// <summary>A street between towers that leads away from the eye, above the clouds.</summary>
    private static void Street(StoryStage stage, float lit, float middle = 0)
    {
        // Runs from the farthest row to the nearest, at depths 300, 238, 176, 114 and 52, while
        // share goes from 0 to 1 and turns the paper from Cobalt towards Ink.
        for (int row = 0; row < 5; row++)
        {
            float depth = 300 - row * 62;
            float share = row / 4f;
            var paper = Paper.Of(Color.Lerp(Cobalt, Ink, share), Color.Lerp(Lilac * 0.75f, Cobalt, share), -8.5f, 1.5f - 5 * share, Lilac * 0.35f);
            // Towers grow and the gap widens towards the viewer, which makes the street narrow in
            // the distance: the far row has half a gap of 1.6, the near one 1.6 + 4 * 1.9 = 9.2.
            // Lit windows thin out the other way, so lit = 0.75 gives 0.525 in the nearest row.
            // The seed 30 + row keeps the rows from being copies of one another.
            stage.Add(depth, Land.Towers(-5 - share * 2, 8.5f + share * 6, 30 + row, Window, lit * (1 - 0.3f * share), (middle, 1.6f + row * 1.9f), 1.3f + share * 1.6f), paper, Vector2.Zero);
        }
    }

    private static void SomebodyAwake(StoryStage stage)
    {
        stage.Sky(new SkyLook(Ink, Cobalt, Lilac) { DiscPlace = new(0, 2.4f), DiscRadius = 1.4f, DiscFocus = 0.17f, DiscColor = Lilac * 0.9f, Stars = 0.8f })
            .LitFrom(0, 2)
            .Hear(StorySounds.Wind)
            .Eye(new(-1, 2, -3), new(0.6f, 0, 3));
        Street(stage, 0.75f);
        stage.Motes(20, Window, 12, new(0.2f, 0.4f, 0), 0.05f);
    }

    private static void TheMaker(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#1A1438"), Color.Hex("#6E4A5E"), Window * 0.7f) { DiscPlace = new(1.6f, 0.5f), DiscFocus = 0.13f, DiscColor = Window * 0.7f, Clouds = 0 })
            .LitFrom(1.6f, 0)
            .Hear(StorySounds.Fire)
            .Eye(new(1.2f, 0, -1.5f), new(-1, 0.2f, 1.5f));
        // His window from the inside: the city beyond it, and the plan of the mouth pinned to the glass.
        stage.Add(200, Land.Towers(-6, 6.5f, 51, Window, 0.5f, width: 1.2f), Paper.Of(Cobalt * 0.8f, Color.Hex("#6E4A5E"), -8, -1), Vector2.Zero);
        var frame = new MeshBuilder().Paint(Color.White);
        // The upper ends are drawn in by the factor 0.94, so the bar that starts at x = 13 ends at
        // 12.22 and the frame narrows slightly upwards.
        foreach (float x in (ReadOnlySpan<float>)[-13, -4.5f, 4.5f, 13])
            Land.Bar(frame, new(x, -14), new(x * 0.94f, 14), 0.45f);
        foreach (float y in (ReadOnlySpan<float>)[-3.9f, 4.4f])
            Land.Bar(frame, new(-34, y), new(34, y), 0.36f);
        // Three boxes close the wall around the glass and leave an opening from x = -15 to 15
        // above y = -5.
        Land.Box(frame, new(-40, -16), new(-15, 16));
        Land.Box(frame, new(15, -16), new(40, 16));
        Land.Box(frame, new(-40, -16), new(40, -5));
        var dark = Paper.Of(Color.Hex("#0A0818"), Color.Black, -30, -29, takesGlow: 0.07f);
        stage.Add(30, frame.Build("Window frame"), dark, Vector2.Zero);
        Beasts.Maw(stage, 32, 8.8f, 0.4f, 0.85f, Color.Hex("#120E26"), Window * 0.25f, 0.15f);
        // A table top from a step function. Line samples at every half unit, so the heights change
        // between -8 and -7.5 and between 6.5 and 7: the level part runs from -7.5 to 6.5, with a
        // steep slope at both ends instead of a sheer edge.
        stage.Add(16, Land.Line(static x => x is > -8 and < 7 ? -4.3f : -9), dark, Vector2.Zero);
        stage.Add(14, People.Maker, dark, new(-1.6f, -6.3f), 3);
        var lamp = stage.Lantern(14, 1.5f, -1.1f, 1.5f, 10);
        // Kept before the callback starts to move the lamp. The sway of at most 0.12 is added to
        // this fixed place; added to the current position it would pile up and the lamp would
        // drift.
        var home = lamp.LocalPosition;
        StoryStage.Live(lamp, (self, time) => self.LocalPosition = home + new Vector3(0, 0.12f * MathF.Sin(time * 1.6f), 0));
        stage.Motes(6, Window * 0.7f, 8, new(0.1f, 0.2f, 0), 0.04f);
    }

    private static void TheFirstToGo(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#070620"), Cobalt * 0.7f, Lilac * 0.55f) { DiscPlace = new(3, 4), DiscFocus = 0.16f, DiscColor = EnemyPalette.Rose * 0.3f, Stars = 0.3f, Clouds = 0.9f })
            .LitFrom(2.6f, 4.4f)
            .Hear(StorySounds.Wind)
            .Eye(new(0.5f, -1.4f, 0), new(0, 1.2f, 2.5f));
        // The gap is centred on x = 2 here, which leaves room for the tower that stands at 2.6 in
        // front of these rows.
        Street(stage, 0.08f, 2);
        var tower = new MeshBuilder().Paint(Color.White)
            .Extrude([new(-1.9f, -16), new(-1.7f, 2.6f), new(-1.1f, 3.4f), new(-0.8f, 5.2f), new(0, 7.4f), new(0.8f, 5.2f), new(1.1f, 3.4f), new(1.7f, 2.6f), new(1.9f, -16)], 0.4f);
        stage.Add(90, tower.Build("Corvin's tower"), Paper.Of(Color.Hex("#0C0B2C"), Cobalt * 0.8f, -9, -1, Lilac * 0.5f, takesGlow: 0.2f), new(2.6f, 0));
        // Floor 0 is the single large window at the top; floors 1 to 12 have three panes each, at
        // x = 1.75, 2.6 and 3.45. They sit 0.85 apart in height, from y = 1.75 down to -7.6.
        for (int floor = 0; floor < 13; floor++)
        {
            // From the highest window downwards.
            float end = 3.2f + floor * 0.26f;
            for (int at = 0; at < (floor == 0 ? 1 : 3); at++)
            {
                // The offsets place a pane relative to x = 2.6, the middle of the tower, so this
                // number has to move together with the tower's own position.
                float x = floor == 0 ? 2.6f : 2.6f + (at - 1) * 0.85f;
                var window = stage.Add(88, Pane, LitPane, new(x, floor == 0 ? 4.3f : 2.6f - floor * 0.85f), floor == 0 ? 1.5f : 1);
                var full = window.LocalScale;
                // A pane goes dark by shrinking to nothing. Its end time grows by 0.26 a floor,
                // from 3.2 at the top to 6.32 at the bottom. Both end and full are declared inside
                // the loops, so a callback holds its own values.
                StoryStage.Live(window, (self, time) => self.LocalScale = time < end ? full : Vector3.Zero);
            }
        }
        var shine = stage.Glow(86, 2.6f, 4.5f, 2.6f, Window * 1.4f);
        var shineFull = shine.LocalScale;
        // The glow fades out from 3.05 to 3.3, around the moment when the top window goes dark at
        // 3.2. The clamp keeps the factor from exceeding 1 earlier and from turning negative
        // later.
        StoryStage.Live(shine, (self, time) => self.LocalScale = shineFull * Math.Clamp((3.3f - time) * 4, 0, 1));
        // The path begins at (2.6, 4.4), by the top window, and leaves to the upper left: at share
        // 1 it has reached about (-11.4, 9.6).
        Beasts.Stream(stage, 80, 16, 5, Window, 0.3f, static share => new Vector2(2.6f - 14 * share, 4.4f + 4.5f * share + MathF.Sin(share * 8) * 0.7f));
    }

    /// <summary>
    /// Its origin lies in the middle of the lower edge, so the enlarged top pane grows upwards and
    /// to both sides. The window colour is painted into the mesh, while both colours of LitPane are
    /// black.
    /// </summary>
    private static readonly Mesh Pane = Land.Box(new MeshBuilder().Paint(EnemyMeshes.Shining(CityColors.Window)), new(-0.22f, 0), new(0.22f, 0.5f)).Build("Pane");
    private static readonly Material LitPane = Paper.Of(Color.Black, Color.Black, -30, -29);

    private static void Fences(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0626"), Color.Hex("#4A2380"), Color.Hex("#2E1C70")) { DiscPlace = new(0, 1.5f), DiscFocus = 0.14f, DiscColor = EnemyPalette.Rose * 0.55f })
            .LitFrom(0, 1.5f)
            .Hear(StorySounds.Maw)
            .Eye(new(0, -0.8f, -2), new(0, 1, 2));
        Street(stage, 0.05f);
        Beasts.King(stage, 200, 0, 1.6f, 0.17f, KingSkin, static _ => 0.75f);
        for (int i = 0; i < 7; i++)
        {
            // Seven beams, 26 degrees apart, from -78 to 78. The haze lies 10 deeper than its
            // beam, and turn makes neighbours swing in opposite directions.
            float middle = -78 + i * 26;
            int turn = i % 2 == 0 ? 1 : -1;
            var ray = stage.Ray(150 - i * 8, 0, 1.6f, middle, 26, 0.32f, EnemyPalette.Rose * 1.6f);
            var haze = stage.Ray(160 - i * 8, 0, 1.6f, middle, 24, 1.6f, EnemyPalette.Rose * 0.25f);
            StoryStage.Live(ray, (self, time) =>
            {
                // The swing is at most 9 degrees to either side of 180 - middle. Only the beam has
                // a callback; it passes its rotation on to the haze, so the two can't come apart.
                self.LocalRotation = Maths.Euler(0, 0, 180 - middle - turn * 9 * MathF.Sin(time * 0.8f + turn));
                haze.LocalRotation = self.LocalRotation;
            });
        }
        stage.Motes(10, EnemyPalette.Rose * 1.2f, 12, new(0, 0.5f, 0), 0.05f);
    }

    /// <summary>
    /// Shared by Fences and TheEye, so a change shows on the king in both scenes.
    /// </summary>
    private static readonly Material KingSkin = Paper.Of(Color.Hex("#0C0820"), Color.Black, -40, -39, EnemyPalette.Rose * 0.5f, 1, takesGlow: 0.3f);

    private static void TheEye(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0A0626"), Color.Hex("#35206E"), Color.Hex("#120A34")) { DiscPlace = new(4, 0.5f), DiscFocus = 0.15f, DiscColor = EnemyPalette.Rose * 0.5f })
            .LitFrom(4, 0.5f)
            .Hear(StorySounds.Maw)
            .Eye(new(-1.4f, 0, -1), new(1, 0.3f, 2));
        stage.Add(260, Land.Towers(-6, 8, 71, Window, 0.1f, (4, 5)), Paper.Of(Color.Hex("#1A1550"), Color.Hex("#4A2F8E"), -8, 0, Lilac * 0.3f), Vector2.Zero);
        // The argument of SmoothStep runs from 0 at time 1.6 to 1 at 3.4. The glare below follows
        // a little later, from 2 to 4, and starts at a tenth of its size.
        Beasts.King(stage, 110, 4.4f, 0.4f, 0.27f, KingSkin, static time => Maths.SmoothStep(0, 1, (time - 1.6f) / 1.8f));
        var glare = stage.Glow(60, 4.4f, 0.4f, 8, EnemyPalette.Rose * 0.6f);
        var full = glare.LocalScale;
        StoryStage.Live(glare, (self, time) => self.LocalScale = full * Maths.SmoothStep(0.1f, 1, (time - 2) / 2));
        stage.Lantern(15, -8.5f, 5.6f, 1.6f, 9);
        Swingers.Add(stage, 15, new(-8.5f, 4.8f), 5, 1.5f, 40, 1);
        stage.Motes(6, Lilac * 0.8f, 10, new(0.6f, 0.2f, 0), 0.05f);
    }
}
