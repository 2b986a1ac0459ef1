/*
 * Puts together a story chapter of five desert scenes, which Chapter pairs with their text keys in
 * playing order. The scenes draw on Land for dunes and water and on Beasts, People and Swingers
 * for figures, and add two meshes of their own, Colossus and Arch, built once with the type. Dunes
 * placed in front of taller shapes cover their lower ends, so depths and heights in a scene depend
 * on one another. Scatter comes from a fixed seed or from sines of the loop index, which keeps the
 * arrangement the same at each showing.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;
using static Vorax.AudioManager;
using static Vorax.Campaign.ProgressManager;

namespace Vorax.Content.Story;

/// <summary>Glass that remembers being sand, buried machines, and one that is taken for a god.</summary>
internal static class DesertStory
{
    private static readonly Color Umber = DesertColors.Umber;
    private static readonly Color Clay = DesertColors.Clay;
    private static readonly Color Sand = DesertColors.Sand;
    private static readonly Color Dark = Color.Hex("#1C0A14");

    /// <summary>
    /// Only references to the methods are stored here. Colossus and Arch are initialised further
    /// down and aren't set yet at this point, so no scene may be called from this initialiser.
    /// </summary>
    public static readonly StoryChapter Chapter = new(
        "Story zone 2",
        StoryProgress.Zone2,
        MusicEvents.Music_Play_Desert,
        new("story_zone2_1", APromise),
        new("story_zone2_2", GlassAndSand),
        new("story_zone2_3", Buried),
        new("story_zone2_4", TheGod),
        new("story_zone2_5", DoNotPray));

    private static void APromise(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#1B1D4A"), Color.Hex("#B8566A"), Sand) { DiscPlace = new(-8, -1), DiscFocus = 0.13f, DiscColor = Sand * 0.5f, Stars = 0.8f })
            .LitFrom(-8, 0)
            .Hear(StorySounds.Wind)
            .Eye(new(1.6f, 0.6f, 0), new(-1.2f, 0, 1.5f));
        stage.Add(330, Land.Water(-1.3f, 0.03f, 2), Paper.Of(DesertColors.Azure * 0.7f, Color.Hex("#7C4A70"), -3.4f, -1.3f, Sand * 0.7f), Vector2.Zero);
        stage.Add(320, Land.Rig(RigColors.Flare, isLit: true), Paper.Of(Color.Hex("#241C44"), Color.Hex("#4A3060"), -3, 0), new(-8, -0.6f), 0.22f);
        // Nine lights from x = -13.5 to -1.5, slightly in front of the rig at depth 320. The
        // absolute sine scatters them between y = 0.5 and 2.2, never below the first value.
        for (int i = 0; i < 9; i++)
            stage.Glow(315, -13.5f + i * 1.5f, 0.5f + 1.7f * MathF.Abs(MathF.Sin(i * 2.3f)), 0.7f, HookColors.Light * 1.3f);
        stage.Add(200, Land.Dunes(-4.5f, 2.6f, 13, 0.2f), Paper.Of(Clay * 0.8f, Color.Hex("#B8566A"), -6, -2, Sand * 0.6f), Vector2.Zero);
        stage.Add(100, Land.Dunes(-6.4f, 3, 17, 0.65f), Paper.Of(Color.Hex("#5E2430"), Clay * 0.7f, -9, -3.5f, Sand * 0.6f), Vector2.Zero);
        // A single bell-shaped rise on level ground, with its top at x = 6 and y = -5.6 + 1.5 =
        // -4.1. The figure in the next line stands at (6, -4.2), a little sunk into the crest, so
        // the two must be moved together.
        stage.Add(0, Land.Line(static x => -5.6f + 1.5f * MathF.Exp(-(x - 6) * (x - 6) / 30)), Paper.Of(Dark, Umber, -12, -6, Sand * 0.8f), Vector2.Zero);
        stage.Add(0, People.Standing, Paper.Of(Dark, Dark, -30, -29), new(6, -4.2f), 2);
        stage.Motes(4, Sand, 14, new(1.4f, 0.1f, 0));
    }

    private static void GlassAndSand(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#0F3550"), Color.Hex("#D98A5A"), DesertColors.Bone) { DiscPlace = new(2, 1.5f), DiscRadius = 1.5f, DiscFocus = 0.12f, DiscColor = DesertColors.Bone * 0.8f })
            .LitFrom(2, 2)
            .Hear(StorySounds.Wind)
            .Eye(new(0, 1, 0), new(0, -0.6f, 2));
        // The seed is fixed and the draws are taken in a set order for a tower: height, width,
        // lean, begin, fall. An extra draw in between would change the rest of that tower and the
        // towers after it.
        var chance = new Rng(4);
        for (int i = 0; i < 17; i++)
        {
            float depth = 260 - i * 10;
            float height = chance.Range(9f, 15.5f);
            float width = chance.Range(0.7f, 1.5f);
            // Steps of 0.618 wrapped to 0..1 spread the towers without visible rows or clumps. The
            // first four land at about x = -17, 4, -9 and 12.
            float x = -17 + Maths.Repeat(i * 0.618f, 1) * 34;
            float lean = chance.Range(-0.5f, 0.5f);
            // Two faces share the edge from the foot to the tip but carry different uv.y along it,
            // 0.5 to 1 on the left and 0 to 0.7 on the right. That difference is what makes the
            // edge show as a fold in the glass.
            var tower = new MeshBuilder().Paint(Color.White)
                .Face([new(-width, 0, 0), new(-width * 0.7f + lean, height * 0.86f, 0), new(lean, height, 0), new(0, 0, 0)], [new(0, 0.4f), new(0, 0.88f), new(0, 1), new(0, 0.5f)])
                .Face([new(0, 0, 0), new(lean, height, 0), new(width * 0.8f + lean, height * 0.8f, 0), new(width, 0, 0)], [new(0, 0), new(0, 0.7f), new(0, 0.6f), new(0, 0)]);
            var glass = Paper.Of(Color.Lerp(DesertColors.Azure, Color.Hex("#0C2A44"), i / 17f), Color.Hex("#D98A5A"), -6, 1.5f, DesertColors.Bone * 0.9f);
            float begin = 1.2f + chance.Range(0f, 3.5f);
            float fall = chance.Range(0.6f, 1.5f);
            // The callback writes the whole position, so the zero offset given to Add is replaced.
            // It therefore has to do the scaling for the depth itself and to set z to depth again.
            StoryStage.Live(stage.Add(depth, tower.Build("Glass"), glass, Vector2.Zero), (self, time) =>
            {
                // Without the lower limit, since would be negative before begin, and its square
                // would make the tower rise from below first. With it the tower waits at -9.5.
                float since = Math.Max(0, time - begin);
                // The sinking gathers speed with the square of the time: with fall = 1 the tower
                // is 0.25 lower after one unit of time and 4 lower after four.
                self.LocalPosition = new Vector3(new Vector2(x, -9.5f - fall * since * since * 0.25f) * StoryStage.ScaleAt(depth), depth);
                self.LocalRotation = Maths.Euler(0, 0, lean * since * 1.5f);
            });
        }
        stage.Add(70, Land.Dunes(-6.6f, 2.6f, 15, 0.35f), Paper.Of(Clay, Color.Hex("#D98A5A"), -10, -3.4f, DesertColors.Bone * 0.5f), Vector2.Zero);
        stage.Add(20, Land.Dunes(-8.6f, 2.8f, 21, 0.8f), Paper.Of(Umber, Clay, -13, -5, Sand * 0.6f), Vector2.Zero);
        stage.Motes(60, DesertColors.Bone * 0.8f, 60, new(0.8f, -1.6f, 0), 0.06f, 5);
        stage.Motes(5, Sand * 0.8f, 26, new(1.8f, -0.3f, 0), 0.05f);
    }

    private static void Buried(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#2A1030"), Clay, Sand) { DiscPlace = new(8, -1.5f), DiscFocus = 0.12f, DiscColor = Sand * 0.5f, Clouds = 0.9f })
            .LitFrom(8, -1)
            .Hear(StorySounds.Wind)
            .Eye(new(-1.8f, 0, 0), new(1.8f, 0.5f, 1));
        // Position, size, depth, waking time and tilt of the four machines. The nearest and
        // largest wakes first, at 1.6, and the farthest last, at 4.4. The fields are plain floats,
        // so swapped values would still compile.
        foreach (var (x, size, depth, wakes, turn) in (ReadOnlySpan<(float, float, float, float, float)>)[(-2, 0.6f, 230, 4.4f, 5), (11, 0.75f, 190, 3.6f, -9), (-12, 1, 130, 2.6f, 8), (4.6f, 1.7f, 70, 1.6f, -5)])
        {
            // A smaller depth stays closer to Dark: the machine at 70 takes 27 percent of the
            // lighter colour, the one at 230 takes 88 percent. The lower ends reach at least to y
            // = -7.2, beneath the dunes in front of them.
            var giant = stage.Add(depth, Colossus, Paper.Of(Color.Lerp(Dark, Color.Hex("#6A2C38"), depth / 260), Clay, -7, -1.5f, Sand * 0.55f), new(x, -4.8f), size, Maths.Euler(0, 0, turn));
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Placed in the coordinates of the Colossus mesh, where the head spans 2 to 5.3 in
                // height. The small negative z brings the eye in front of the face.
                var eye = StoryStage.GlowOn(giant, 1, EnemyPalette.Coral * 2.4f, new(side * 0.6f, 3.55f, -0.2f));
                eye.LocalRotation = Maths.Euler(0, 0, side * 14);
                // The eye opens within 0.4 after wakes, since the argument grows by 2.5 for each
                // unit of time. From then on the flicker keeps it between 0.8 and 1 of its full
                // size.
                StoryStage.Live(eye, (self, time) => self.LocalScale = new Vector3(0.95f, 0.32f, 1) * (Maths.SmoothStep(0, 1, (time - wakes) * 2.5f) * (0.9f + 0.1f * MathF.Sin(time * 11))));
            }
        }
        stage.Add(110, Land.Dunes(-6.3f, 2.4f, 14, 0.1f), Paper.Of(Color.Hex("#7E3230"), Clay, -9, -3.5f, Sand * 0.5f), Vector2.Zero);
        stage.Add(40, Land.Dunes(-7.6f, 2.6f, 19, 0.55f), Paper.Of(Umber, Color.Hex("#7E3230"), -12, -4.6f, Sand * 0.5f), Vector2.Zero);
        stage.Motes(6, Sand, 22, new(2, 0.1f, 0), 0.05f);
    }

    /// <summary>Head and shoulders of a building machine; the ground reaches to its chest.</summary>
    private static readonly Mesh Colossus = BuildColossus();

    /// <summary>
    /// Made once and shared by the four machines of Buried; they differ only in size, tilt, place
    /// and paper.
    /// </summary>
    private static Mesh BuildColossus()
    {
        var form = new MeshBuilder().Paint(Color.White);
        // The outline dips to 3.4 between the shoulders at 4.9. The head starts at 2, so it
        // overlaps the body with no gap and rises only 0.4 above the shoulders.
        form.Extrude([new(-5, -4), new(-5.4f, 2.2f), new(-4.6f, 4.4f), new(-3, 4.9f), new(-1.9f, 3.4f), new(1.9f, 3.4f), new(3, 4.9f), new(4.6f, 4.4f), new(5.4f, 2.2f), new(5, -4)], 0.1f);
        // The head hangs between the shoulders.
        form.Extrude([new(-1.7f, 2), new(-1.9f, 3.9f), new(-1.3f, 4.9f), new(0, 5.3f), new(1.3f, 4.9f), new(1.9f, 3.9f), new(1.7f, 2)], 0.1f);
        Land.Bar(form, new(3.6f, 4.4f), new(4, 7.4f), 0.5f);
        Land.Bar(form, new(4.5f, 4.2f), new(4.8f, 6.2f), 0.4f);
        // A raised arm with a claw, made of bars that share their end points. To move a joint,
        // change it in each bar that uses it: the wrist at (-5.4, 9.4) appears three times.
        Land.Bar(form, new(-4.6f, 3.6f), new(-7, 6.6f), 0.9f);
        Land.Bar(form, new(-7, 6.6f), new(-5.4f, 9.4f), 0.6f);
        Land.Bar(form, new(-5.4f, 9.4f), new(-6.2f, 10.6f), 0.28f);
        Land.Bar(form, new(-5.4f, 9.4f), new(-4.7f, 10.7f), 0.28f);
        return form.Build("Colossus");
    }

    private static void TheGod(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#3A1024"), Color.Hex("#D8622E"), Sand) { DiscPlace = new(0, 1.2f), DiscRadius = 5.2f, DiscFocus = 0.12f, DiscColor = DesertColors.Bone * 0.75f, Clouds = 0.5f })
            .LitFrom(0, 1)
            .Hear(StorySounds.Fire)
            .Eye(new(0, -0.8f, -2), new(0, 0.8f, 3));
        Beasts.God(stage, 150, 0, 1, 0.2f, Paper.Of(Dark, Clay, -8, -3, Sand * 0.5f, 1));
        for (int i = 0; i < 8; i++)
        {
            // Even streams go right and odd ones left, with the reach growing from 6 to 17.2, so
            // they fan out on both sides.
            int side = i % 2 == 0 ? 1 : -1;
            float reach = 6 + i * 1.6f;
            // The path climbs from y = 3 to about 3.9 at a quarter of its way and then drops to
            // -4.5. Stream 0 ends at x = 7.5, stream 7 at -18.7. Both side and reach belong to one
            // pass of the loop, so a path keeps its own values.
            Beasts.Stream(stage, 120, 5, 3.4f + i * 0.2f, EnemyPalette.Amber * 1.3f, 0.5f, share => new Vector2(side * (1.5f + reach * share), 3 + 7.5f * share - 15 * share * share));
        }
        stage.Add(90, Land.Dunes(-6.2f, 2.6f, 16, 0.4f), Paper.Of(Color.Hex("#6E2626"), Clay, -9, -3, Sand * 0.7f), Vector2.Zero);
        stage.Add(20, Land.Line(static x => -6.4f + 0.12f * MathF.Sin(x)), Paper.Of(Dark, Umber, -12, -6.5f, Sand * 0.5f), Vector2.Zero);
        // Eleven figures, 2.75 apart from -14 to 13.5 before the sines move them by up to 0.7 and
        // vary their size between 0.6 and 0.9. Their feet are at -6.4, the mean height of the
        // ground line above.
        for (int i = 0; i < 11; i++)
            stage.Add(20, People.Maker, Paper.Of(Dark, Dark, -30, -29), new(-14 + i * 2.75f + 0.7f * MathF.Sin(i * 5), -6.4f), 0.75f + 0.15f * MathF.Sin(i * 3));
        stage.Motes(10, EnemyPalette.Amber, 20, new(0.2f, 0.8f, 0), 0.06f);
    }

    private static void DoNotPray(StoryStage stage)
    {
        stage.Sky(new SkyLook(Color.Hex("#12304E"), Color.Hex("#E07A3C"), DesertColors.Bone) { DiscPlace = new(1.5f, 0.6f), DiscRadius = 4.4f, DiscFocus = 0.13f, DiscColor = Color.Hex("#FFD98C") * 0.9f })
            .LitFrom(1.5f, 0.6f)
            .Hear(StorySounds.Wind)
            .Eye(new(-1.6f, 0, -1), new(1.6f, 0.4f, 1.5f));
        // The path crosses from x = -22 to 22. Two waves of different length are added, so its
        // height stays within 4.4 of y = 1 but doesn't repeat evenly.
        Beasts.Swarm(stage, 170, 40, 17, 0.6f, Color.Hex("#8E1420"), static share => new Vector2((share * 2 - 1) * 22, 1 + 3 * MathF.Sin(share * 11) + 1.4f * MathF.Sin(share * 23)));
        // The arch reaches down to -6 - 4 * 1.1 = -10.4. The dunes at depth 60 don't fall below -7
        // and stand in front, so its feet stay hidden.
        stage.Add(110, Arch, Paper.Of(Color.Hex("#7E3230"), Clay, -8, -1, Sand * 0.5f), new(-9, -6), 1.1f);
        stage.Lantern(20, 2, 6, 1.6f, 9);
        Swingers.Add(stage, 20, new(2, 5.2f), 5.6f, 1.9f, 46, 0.95f);
        stage.Add(60, Land.Dunes(-7, 2.6f, 18, 0.05f), Paper.Of(Color.Hex("#5E2430"), Clay, -10, -4, Sand * 0.7f), Vector2.Zero);
        stage.Motes(5, Sand, 18, new(1.6f, 0.3f, 0));
    }

    /// <summary>
    /// One closed outline: up the outer side from the left foot, over the top, down to the right
    /// foot and back along the inside. The points must stay in this order, or the outline crosses
    /// itself and the opening is lost.
    /// </summary>
    private static readonly Mesh Arch = new MeshBuilder().Paint(Color.White)
        .Extrude([new(-5, -4), new(-4.6f, 4), new(-3.4f, 7), new(0, 8.6f), new(3.8f, 7.4f), new(5.2f, 4), new(5.8f, -4), new(3.6f, -4), new(3.2f, 3.6f), new(2, 5.4f), new(-0.2f, 6), new(-2, 5), new(-2.8f, 3), new(-2.6f, -4)], 0.1f)
        .Build("Arch");
}
