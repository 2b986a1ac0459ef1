/*
 * Adds moving weather to a story picture through the stage that it is given. Sea and Lightning
 * place meshes and give them movers that work out their state from the picture's time, while Rain
 * takes the stage's drifting motes and overrules their settings. Strike draws the zigzag of a bolt
 * into its mesh once, so all flashes of one bolt have the same shape.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Sounds;

namespace Vorax.Content.Story;

/// <summary>Rain, lightning and the sea.</summary>
internal static class StoryWeather
{
    private const float FlashSeconds = 0.5f;

    /// <summary>Three rows of waves, the nearest last, each rolling by itself.</summary>
    public static void Sea(StoryStage stage, float height, Color far, Color near, Color light)
    {
        for (int row = 0; row < 3; row++)
        {
            float depth = 110 - row * 45;
            float share = row / 2f;
            int turn = row % 2 == 0 ? 1 : -1;
            var paper = Paper.Of(Color.Lerp(far, near, share), far, height - 12, height - 3 + share * 2, light * (0.6f - 0.15f * row), takesGlow: 0.8f);
            var wave = stage.Add(depth, Land.Water(height - row * 0.9f, 0.06f + 0.06f * row, row * 2.3f), paper, Vector2.Zero);
            float scale = StoryStage.ScaleAt(depth);
            // The mover writes the whole LocalPosition, so it must apply the depth's scale and put
            // the depth back itself, or the row would jump to the plane of the picture.
            StoryStage.Live(wave, (self, time) =>
                self.LocalPosition = new Vector3(turn * 0.9f * MathF.Sin(time * 0.5f + turn), 0.1f * MathF.Sin(time * 1.1f + turn * 2), 0) * scale + new Vector3(0, 0, depth));
        }
    }

    public static void Rain(StoryStage stage, Color color)
    {
        var rain = stage.Motes(8, color, 260, Vector3.Zero, 0.035f, 1);
        // Must follow Motes, which has already set values for slow dust.
        rain.Gravity = default;
        rain.Turbulence = 0;
        rain.Speed = 30;
        rain.Stretch = 0.03f;
        rain.Object.LocalRotation = Maths.LookRotation(new Vector3(0.18f, -1, 0), Vector3.UnitZ);
        rain.Shape = EmissionShape.Box(new Vector3(50, 20, 26));
    }

    /// <summary>Strikes from one point to the other, again and again, and lights the sky about it.</summary>
    public static void Lightning(StoryStage stage, float depth, Vector2 from, Vector2 to, float first, float every, Color color, int seed)
    {
        var form = new MeshBuilder().Paint(EnemyMeshes.Shining(color * 1.6f));
        var chance = new Rng(seed);
        Strike(form, chance, from, to, 0.11f, branches: 3);
        var bolt = stage.Add(depth, form.Build("Bolt"), Paper.Of(Color.Black, Color.Black, -30, -29), Vector2.Zero);
        var full = bolt.LocalScale;
        var shine = stage.Glow(depth + 20, (from.X + to.X) / 2, (from.Y + to.Y) / 2, 15, color * 0.3f);
        var shineFull = shine.LocalScale;
        bool isLit = false;
        StoryStage.Live(bolt, (self, time) =>
        {
            // With first 2 and every 5, second 7.05 gives 0.05 and shows the bolt, 7.12 falls into
            // the dark gap, 7.3 shows it again and 7.6 hides it.
            float since = time < first ? -1 : Maths.Repeat(time - first, every);
            // Twice in quick succession, as lightning does.
            bool isSeen = since is >= 0 and < 0.09f or > 0.15f and < FlashSeconds;
            self.LocalScale = isSeen ? full : Vector3.Zero;
            shine.LocalScale = isSeen ? shineFull : Vector3.Zero;
            // isLit still holds the last frame's state here, so the second flash of a strike posts
            // no second thunder.
            if (!isLit && since is >= 0 and < FlashSeconds)
                self.World.Sound.Post(StorySounds.Thunder, self);
            isLit = since is >= 0 and < FlashSeconds;
        });
    }

    /// <summary>
    /// Points are moved off the straight line, not off the point before, and the last stays exactly
    /// on its target. Forks leave at parts 1, 4 and 7 and get branches 0, which ends the recursion
    /// after one level.
    /// </summary>
    private static void Strike(MeshBuilder form, Rng chance, Vector2 from, Vector2 to, float width, int branches)
    {
        const int Parts = 9;
        var here = from;
        for (int i = 1; i <= Parts; i++)
        {
            var next = Vector2.Lerp(from, to, i / (float)Parts);
            if (i < Parts)
                next += new Vector2(chance.Range(-0.75f, 0.75f), chance.Range(-0.25f, 0.25f));
            Land.Bar(form, here, next, width);
            if (branches > 0 && i % 3 == 1)
                Strike(form, chance, next, next + (to - from) * 0.28f + new Vector2(chance.Range(-2.6f, 2.6f), 0), width * 0.45f, branches: 0);
            here = next;
        }
    }
}
