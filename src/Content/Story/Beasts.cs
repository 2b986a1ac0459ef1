using Vorax.Content.Bosses;
using Vorax.Content.Enemies;

namespace Vorax.Content.Story;

/// <summary>What eats the light, in the forms that the player will meet.</summary>
internal static class Beasts
{
    private const int Teeth = 22;

    /// <summary>A round mouth, one unit to the tips of its teeth and two to its edge: the mark of Vorax in every picture.</summary>
    private static readonly Mesh Jaws = BuildJaws(Teeth, 1.15f, 2.15f, 2.55f, 0.7f);
    private static readonly Mesh InnerJaws = BuildJaws(Teeth - 7, 0.45f, 1.15f, 1.45f, 0);

    /// <summary>One row of long teeth, about one unit from the middle, and nothing but dark around them.</summary>
    public static readonly Mesh Gullet = BuildJaws(17, 0.95f, 1.6f, 9, 0);

    /// <summary>The same teeth on a ring that stands by itself.</summary>
    public static readonly Mesh Ring = BuildJaws(17, 0.95f, 1.6f, 1.95f, 0.4f);

    /// <summary>Two rows of teeth that turn against each other about a throat of light.</summary>
    public static GameObject Maw(StoryStage stage, float depth, float x, float y, float size, Color ink, Color throat, float speed = 1)
    {
        var maw = stage.Hold(depth, new Vector2(x, y), size);
        var skin = Paper.Of(ink, ink, -40, -39, throat * 0.7f, 0.6f, takesGlow: 0.25f);
        StoryStage.GlowOn(maw, 2.5f, throat, new(0, 0, 0.6f));
        StoryStage.Live(StoryStage.On(maw, Jaws, skin), (self, time) => self.LocalRotation = Maths.Euler(0, 0, time * 4 * speed));
        StoryStage.Live(StoryStage.On(maw, InnerJaws, skin, new(0, 0, 0.3f)), (self, time) =>
        {
            self.LocalRotation = Maths.Euler(0, 0, -time * 9 * speed);
            self.LocalScale = new Vector3(1 + 0.08f * MathF.Sin(time * 1.6f * speed));
        });
        return maw;
    }

    /// <summary>Lights on their way into a mouth, or out of it.</summary>
    /// <param name="way">The place of a light at a share of its way, in units of the picture.</param>
    public static void Stream(StoryStage stage, float depth, int count, float secondsForWay, Color color, float size, Func<float, Vector2> way)
    {
        float scale = StoryStage.ScaleAt(depth);
        for (int i = 0; i < count; i++)
        {
            float ahead = (float)i / count;
            var light = stage.Glow(depth, 0, 0, size, color);
            StoryStage.Live(light, (self, time) =>
            {
                float share = Maths.Repeat(time / secondsForWay + ahead, 1);
                self.LocalPosition = new Vector3(way(share) * scale, depth);
                self.LocalScale = new Vector3(scale * size * MathF.Min(1, MathF.Min(share, 1 - share) * 8));
            });
        }
    }

    /// <summary>The small ones: dark darts with a burning edge, one behind the other.</summary>
    public static void Swarm(StoryStage stage, float depth, int count, float secondsForWay, float size, Color ink, Func<float, Vector2> way)
    {
        float scale = StoryStage.ScaleAt(depth);
        var skin = Paper.Of(ink, ink, -40, -39, EnemyPalette.Coral * 0.5f, 1);
        for (int i = 0; i < count; i++)
        {
            float ahead = (float)i / count;
            StoryStage.Live(stage.Add(depth, Dart, skin, Vector2.Zero, size), (self, time) =>
            {
                float share = Maths.Repeat(time / secondsForWay + ahead, 1);
                var place = way(share);
                var next = way(share + 0.01f) - place;
                self.LocalPosition = new Vector3(place * scale, depth);
                self.LocalRotation = Maths.Euler(0, 0, MathF.Atan2(next.Y, next.X) * Maths.RadiansToDegrees);
            });
        }
    }

    /// <summary>The head looks to the side; behind it the neck goes on as a <see cref="Coil"/>.</summary>
    public static GameObject Serpent(StoryStage stage, float depth, float x, float y, float size, Material skin, Quaternion turn)
    {
        var head = stage.Hold(depth, new Vector2(x, y), size);
        head.LocalRotation = turn;
        StoryStage.On(head, SnakeForms.Head, skin);
        StoryStage.On(head, SnakeForms.Hood, skin);
        var jaw = StoryStage.On(head, SnakeForms.Jaw, skin, new(0, -0.6f, -1));
        StoryStage.Live(jaw, static (self, time) => self.LocalRotation = Maths.Euler(12 + 9 * MathF.Sin(time * 0.8f), 0, 0));
        return head;
    }

    /// <summary>A thick body with a comb of spikes.</summary>
    /// <param name="line">Its middle line, from 0 to 1.</param>
    public static Mesh Coil(float radius, Func<float, Vector3> line)
    {
        const int Points = 56;
        var path = new Vector3[Points];
        for (int i = 0; i < Points; i++)
            path[i] = line(i / (Points - 1f));
        var form = new MeshBuilder { CreaseDegrees = 80 }.Paint(Color.White).Tube(path, radius, 10);
        for (int i = 1; i < path.Length - 1; i += 2)
        {
            var ahead = Vector3.Normalize(path[i + 1] - path[i]);
            var outwards = Vector3.Normalize(new Vector3(-ahead.Y, ahead.X, 0));
            var root = path[i] + outwards * (radius * 0.7f);
            form.Cone(root, root + outwards * (radius * 1.1f) - ahead * (radius * 0.9f), radius * 0.35f, 0, 4);
        }
        return form.Build("Coil");
    }

    public static GameObject King(StoryStage stage, float depth, float x, float y, float size, Material skin, Func<float, float> open)
    {
        const int Petals = 5;
        var king = stage.Hold(depth, new Vector2(x, y), size);
        king.LocalRotation = Maths.Euler(0, 180, 0);
        StoryStage.On(king, LaserForms.Body, skin);
        StoryStage.Live(StoryStage.On(king, LaserForms.Eye, skin, new(0, 0, 3)), static (self, time) =>
            self.LocalRotation = Maths.Euler(6 * MathF.Sin(time * 0.9f), 10 * MathF.Sin(time * 0.6f), 0));
        for (int i = 0; i < Petals; i++)
        {
            var side = Maths.Euler(0, 0, i * 360f / Petals);
            var petal = StoryStage.On(king, LaserForms.Petal, skin, Vector3.Transform(new Vector3(0, LaserForms.Rim, 3.5f), side));
            StoryStage.Live(petal, (self, time) => self.LocalRotation = side * Maths.Euler(Maths.Lerp(112, -6, open(time)), 0, 0));
        }
        return king;
    }

    public static GameObject God(StoryStage stage, float depth, float x, float y, float size, Material skin)
    {
        var god = stage.Hold(depth, new Vector2(x, y), size);
        god.LocalRotation = Maths.Euler(0, 180, 0);
        StoryStage.On(god, MissileBossForms.Torso, skin);
        StoryStage.On(god, MissileBossForms.Jaw, skin, new(0, -1.6f, 5.4f));
        StoryStage.Live(StoryStage.On(god, MissileBossForms.Ring, skin, new(0, 6, -4)), static (self, time) => self.LocalRotation = Maths.Euler(0, 0, time * 6));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            StoryStage.On(god, MissileBossForms.Arm, skin, new(side * 13, 1, 1), Maths.Euler(0, 0, side * 8));
        return god;
    }

    public static GameObject Works(StoryStage stage, float depth, float x, float y, float size, Material skin)
    {
        var works = stage.Hold(depth, new Vector2(x, y), size);
        works.LocalRotation = Maths.Euler(8, 0, 0);
        StoryStage.On(works, FactoryForms.Works, skin);
        StoryStage.On(works, FactoryForms.Furnace, skin);
        StoryStage.Live(StoryStage.On(works, FactoryForms.Gear, skin, new(0, 8.5f, 0)), static (self, time) => self.LocalRotation = Maths.Euler(0, time * 30, 0));
        return works;
    }

    private static readonly Mesh Dart = new MeshBuilder()
        .Paint(Color.White).Crystal(new(-0.6f, 0, 0), new(0.5f, 0, 0), 0.2f, 5, 0.65f)
        .Paint(EnemyMeshes.Shining(EnemyPalette.Coral)).Crystal(new(0.1f, 0, -0.1f), new(0.55f, 0, -0.1f), 0.09f, 4)
        .Build("Story dart");

    private static Mesh BuildJaws(int teeth, float tips, float gums, float edge, float thorns)
    {
        const float Hook = 0.16f;
        var form = new MeshBuilder().Paint(Color.White);
        for (int i = 0; i < teeth; i++)
        {
            float from = i * MathF.Tau / teeth;
            float to = (i + 1) * MathF.Tau / teeth;
            float middle = (from + to) / 2;
            // Long and short teeth take turns, all bent the same way.
            float length = i % 2 == 0 ? tips : Maths.Lerp(tips, gums, 0.4f);
            float half = Maths.Lerp(gums, length, 0.5f);
            form.Face(At(from, gums), At(from, edge), At(middle, edge), At(to, edge), At(to, gums));
            form.Face([At(from, gums), At(to, gums), At(to - 0.05f + Hook * 0.3f, half), At(from + 0.07f + Hook * 0.3f, half)], [new(0, 0), new(0, 0), new(0, 0.7f), new(0, 0.7f)]);
            form.Face([At(from + 0.07f + Hook * 0.3f, half), At(to - 0.05f + Hook * 0.3f, half), At(middle + Hook, length)], [new(0, 0.7f), new(0, 0.7f), new(0, 1)]);
            if (thorns > 0)
                form.Face(At(from, edge - 0.02f), At(from - Hook * 0.8f, edge + thorns * (i % 3 == 0 ? 1 : 0.45f)), At(middle, edge - 0.02f));
        }
        return form.Build("Jaws");

        static Vector3 At(float angle, float radius) => new(MathF.Sin(angle) * radius, MathF.Cos(angle) * radius, 0);
    }
}
