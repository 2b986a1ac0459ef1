namespace Vorax.Content.Arenas;

/// <summary>Twelve metres of shark: it swims with its tail, and opens its mouth when told to play.</summary>
internal static class SharkForm
{
    private const float BeatsPerSecond = 0.9f;
    private const float LungeTime = 2;

    /// <summary>Seconds into the lunge at which the mouth begins to open.</summary>
    private const float Opening = 1.1f;

    private static readonly Vector3 Hip = new(0, 0, -1.6f);
    private static readonly Vector3 TailJoint = new(0, 0, -3.4f);
    private static readonly Vector3 JawJoint = new(0, -0.45f, 2.5f);

    private static readonly Color Tooth = Color.Hex("#F4F1E4");
    private static readonly Color Throat = Color.Hex("#3A0E14");

    public static void AddTo(GameObject shark, Color back, Color belly)
    {
        var skin = new Material(Shaders.Lit, "Shark");
        var front = Part("Front", shark, Vector3.Zero, Front());
        var rear = Part("Rear", front, Hip, Rear());
        var tail = Part("Tail", rear, TailJoint, Tail());
        var jaw = Part("Jaw", front, JawJoint, Jaw());

        var swimming = new Clip(1 / BeatsPerSecond, loops: true);
        Beat(front, 3, 0);
        Beat(rear, 9, 0.15f);
        Beat(tail, 20, 0.3f);
        var hunting = new Clip(LungeTime).Move(Animated.Rotation(jaw), static seconds =>
            Maths.Euler(Maths.SmoothStep(0, 42, (seconds - Opening) / (LungeTime - Opening - 0.15f)), 0, 0));
        var animator = shark.Add<Animator>();
        animator.Base.State("Swimming", swimming);
        var mouth = animator.AddLayer();
        mouth.State("Closed");
        mouth.FromAny(mouth.State("Open", hunting)).On("Play");

        void Beat(GameObject part, float degrees, float later) => swimming.Move(Animated.Rotation(part), seconds =>
            Maths.Euler(0, degrees * MathF.Sin((seconds * BeatsPerSecond - later) * MathF.Tau), 0));

        GameObject Part(string name, GameObject on, Vector3 place, MeshBuilder form)
        {
            var part = new GameObject(name, on) { LocalPosition = place };
            form.Shade((_, facing, own) => own.A < 1 ? own : facing.Y < -0.25f ? belly : back.Lit(0.75f + 0.35f * facing.Y));
            part.Add<MeshRenderer>().Show(form.Shade(static (_, _, own) => own.WithAlpha(1)).Build(name), skin);
            return part;
        }
    }

    // Colours that are not quite opaque are kept; all others become skin.
    private static Color Own(Color color) => color.WithAlpha(0.99f);

    private static MeshBuilder Front()
    {
        var mesh = new MeshBuilder()
            .Lathe(Hip, new(0, 0.25f, 6), 9, new(1.02f, 0), new(1.25f, 0.25f), new(1.2f, 0.5f), new(0.92f, 0.74f), new(0.5f, 0.93f), new(0, 1));
        mesh.Deform(static point => new Vector3(point.X * 0.85f, point.Y < -0.35f && point.Z > 2.2f ? -0.35f : point.Y, point.Z));
        // Fins: on the back, and one to each side.
        Fin(mesh, new(0, 0.9f, 0.4f), Maths.Euler(0, 90, 0), 2.1f);
        Fin(mesh, new(0.75f, -0.45f, 1.1f), Maths.Euler(0, 90, -115), 2.5f);
        Fin(mesh, new(-0.75f, -0.45f, 1.1f), Maths.Euler(0, 90, 115), 2.5f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Paint(Own(Color.Black)).Sphere(new(side * 0.66f, 0.32f, 4.1f), 0.13f, 1);
        Teeth(mesh, Vector3.Zero, -0.36f, 0.34f, from: 2.9f, to: 5.2f);
        return mesh;
    }

    private static MeshBuilder Jaw()
    {
        var mesh = new MeshBuilder()
            .Lathe(new(0, -0.1f, -0.3f), new(0, 0.05f, 2.5f), 8, new(0, 0), new(0.72f, 0.12f), new(0.62f, 0.55f), new(0.34f, 0.9f), new(0, 1))
            .Deform(static point => point with { Y = Math.Min(point.Y, 0.08f) * 0.8f });
        mesh.Paint(Own(Throat)).Box(new(0, 0.08f, 0.9f), new(0.8f, 0.04f, 1.9f));
        Teeth(mesh, Vector3.Zero, 0.08f, -0.3f, from: 0.4f, to: 2.3f);
        return mesh;
    }

    private static void Teeth(MeshBuilder mesh, Vector3 middle, float gum, float length, float from, float to)
    {
        const int Pairs = 8;
        mesh.Paint(Own(Tooth));
        for (int i = 0; i < Pairs; i++)
        {
            float share = (i + 0.5f) / Pairs;
            float aside = 0.58f * MathF.Sqrt(1 - share * share * 0.9f);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                var root = middle + new Vector3(side * aside, gum, Maths.Lerp(from, to, share));
                mesh.Cone(root, root - new Vector3(0, length, 0), 0.09f, 0, 3);
            }
        }
    }

    private static MeshBuilder Rear() => new MeshBuilder()
        .Lathe(new(0, 0, 0.3f), TailJoint, 9, new(1.02f, 0), new(0.72f, 0.45f), new(0.24f, 1))
        .Deform(static point => point with { X = point.X * 0.8f });

    private static MeshBuilder Tail()
    {
        var mesh = new MeshBuilder();
        Fin(mesh, new(0, 0, 0.2f), Maths.Euler(0, 90, 0), 2.6f);
        Fin(mesh, new(0, 0, 0.2f), Maths.Euler(180, 90, 0), 1.7f);
        return mesh;
    }

    /// <summary>A blade that leans back.</summary>
    private static void Fin(MeshBuilder mesh, Vector3 root, Quaternion turn, float height)
    {
        mesh.At(root, turn, height).Paint(Color.White);
        mesh.Extrude([new(-0.42f, 0), new(0.18f, 0.62f), new(0.42f, 1), new(0.36f, 0.5f), new(0.28f, 0)], 0.07f);
        mesh.At(Vector3.Zero);
    }
}
