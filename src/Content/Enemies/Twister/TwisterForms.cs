using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A drill with a tail of blades, and what death makes of it.</summary>
internal static class TwisterForms
{
    public static readonly Mesh Head = BuildHead(Plate, Edge, Amber);
    public static readonly Mesh Segment = BuildSegment(Hull, Plate, Amber);
    public static readonly Mesh WeakPoint = BuildWeakPoint(Plate, Edge, Amber);
    public static readonly Mesh Wreck = BuildWreck();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Amber);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    public static readonly Mesh ZombieHead = BuildHead(Bone, Bone, Acid);
    public static readonly Mesh ZombieSegment = BuildSegment(Moss, Bone, Acid);
    public static readonly Mesh ZombieWeakPoint = BuildWeakPoint(Moss, Bone, Acid);
    public static readonly Mesh[] ZombiePieces = Splinters(Moss, Bone, Acid);
    public static readonly Mesh[] ZombieCrumbs = [Crumb(Bone)];

    private static Mesh BuildHead(Color shell, Color blade, Color light)
    {
        var form = new MeshBuilder();
        form.Paint(shell).Lathe(new(0, 0, -1.6f), new(0, 0, 3.4f), 6, new(0.8f, 0), new(1.35f, 0.2f), new(0.95f, 0.5f), new(0.55f, 0.75f), new(0, 1));
        // Three jaws that twist about the drill.
        form.Around(Vector3.UnitZ, 3, part => part
            .Paint(blade).Crystal(new(0.5f, 1.1f, -1.2f), new(1.5f, 0.9f, 2.9f), 0.42f, 4, 0.35f)
            .Paint(Shining(light)).Crystal(new(-0.2f, 1.05f, 0.2f), new(0.25f, 0.85f, 1.5f), 0.24f, 4, 0.5f)
            .Paint(blade).Crystal(new(0, 1.2f, -0.6f), new(-0.9f, 2.7f, -2.4f), 0.26f, 4, 0.25f));
        return form.Build("Twister head");
    }

    private static Mesh BuildSegment(Color shell, Color blade, Color light) => new MeshBuilder()
        .Paint(shell).Lathe(new(0, 0, 1.2f), new(0, 0, -1.3f), 6, new(0.5f, 0), new(0.85f, 0.2f), new(1.1f, 0.85f), new(0.6f, 1))
        .Paint(Shining(light)).Lathe(new(0, 0, 1.35f), new(0, 0, 1), 6, new(0.45f, 0), new(0.62f, 0.5f), new(0.45f, 1))
        .Around(Vector3.UnitZ, 3, part => part.Paint(blade).Crystal(new(0.2f, 0.8f, 0.7f), new(-0.5f, 2.1f, -1.2f), 0.24f, 4, 0.3f))
        .Build("Twister segment");

    private static Mesh BuildWeakPoint(Color shell, Color blade, Color light) => new MeshBuilder()
        .Paint(Shining(light)).Sphere(Vector3.Zero, 1.45f, 1)
        .Around(Vector3.UnitZ, 4, part => part
            .Paint(shell).Crystal(new(0, 1.1f, 1.3f), new(0, 1.5f, -1.4f), 0.35f, 4, 0.5f)
            .Paint(blade).Crystal(new(0, 1.4f, 0.6f), new(0.3f, 2.5f, -0.9f), 0.2f, 4, 0.3f))
        .Build("Twister weak point");

    private static Mesh BuildWreck() => new MeshBuilder()
        .Paint(Hull.Lit(0.5f)).Crystal(new(0, 0, 1.3f), new(0, 0, -1.3f), 0.6f, 5)
        .Around(Vector3.UnitZ, 3, static part => part.Paint(Hull.Lit(0.5f)).Crystal(new(0.1f, 0.4f, 0.6f), new(0.3f, 1.3f, -0.5f), 0.2f, 3, 0.3f))
        .Build("Twister wreck");
}
