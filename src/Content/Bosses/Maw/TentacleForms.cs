using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>The limbs of the maw: longer than its arena is high, with suckers towards the middle and thorns on the other side.</summary>
internal static class TentacleForms
{
    public const int Bones = 12;
    public const float SegmentLength = 20;

    /// <summary>From the first joint to the last.</summary>
    private const float Length = (Bones - 1) * SegmentLength;

    public static readonly Mesh Body = BuildBody();
    public static readonly Mesh Hand = BuildHand();
    public static readonly Mesh Talon = BuildTalon();
    public static readonly Mesh Muzzle = new MeshBuilder().Paint(Shining(White)).Sphere(Vector3.Zero, 3.4f, 2).Build("Maw muzzle");
    public static readonly Mesh Gland = BuildGland();
    public static readonly Mesh Wreck = BuildWreck();
    public static readonly Mesh Plates = BuildPlates();

    /// <summary>Metres from the middle of the limb to its skin.</summary>
    public static float RadiusAt(float share) => 13.5f - 8.6f * MathF.Pow(share, 0.8f);

    // Lies along z; its suckers are on the side that is up.
    private static Mesh BuildBody()
    {
        const int Rings = 66;
        var profile = new Vector2[Rings + 1];
        for (int i = 0; i <= Rings; i++)
        {
            float share = i / (float)Rings;
            profile[i] = new Vector2(RadiusAt(share) * (i % 3 == 0 ? 0.86f : 1.04f), share);
        }
        var form = new MeshBuilder().Paint(Hull).Lathe(Vector3.Zero, Vector3.UnitZ * Length, 9, profile);
        form.Shade(static (_, facing, _) => facing.Y < -0.35f ? Plate : Hull);
        for (int i = 1; i < 30; i++)
        {
            float share = i / 30f;
            float radius = RadiusAt(share);
            var foot = new Vector3(0, -radius * 0.8f, share * Length);
            form.Paint(Edge).Crystal(foot, foot + new Vector3(0, -radius * 1.15f, 8), radius * 0.22f, 4, 0.25f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                form.Paint(Shining(MawColors.Flesh)).Sphere(new(side * radius * 0.45f, radius * 0.82f, share * Length), radius * 0.2f, 1);
                if (i % 3 == 0)
                    form.Paint(Edge).Crystal(new(side * radius * 0.85f, -radius * 0.3f, share * Length), new(side * radius * 1.9f, -radius * 0.5f, share * Length + 9), radius * 0.18f, 4, 0.25f);
            }
        }
        return form.Build("Tentacle");
    }

    // Looks along y, as the limb does.
    private static Mesh BuildHand()
    {
        var form = new MeshBuilder().Paint(Hull).Lathe(new(0, -4, 0), new(0, 12, 0), 9, new(4.2f, 0), new(6.6f, 0.3f), new(7.4f, 0.65f), new(6, 1), new(4.6f, 0.9f), new(0, 0.75f));
        form.Shade(static (_, facing, own) => facing.Y > 0.2f ? Plate : own);
        form.Around(Vector3.UnitY, 5, static part => part.Paint(Edge).Crystal(new(0, -2, 5.6f), new(0, 12, 10.5f), 1.5f, 4, 0.4f));
        return form.Build("Claw");
    }

    // On its hinge at the hand's rim: it closes towards the middle, which is behind it.
    private static Mesh BuildTalon()
    {
        var form = new MeshBuilder();
        form.Paint(Plate).Crystal(new(0, -1, 0), new(0, 13, 4.5f), 2.4f, 5, 0.45f);
        form.Paint(Chalk).Crystal(new(0, 10, 4.2f), new(0, 24, -3), 1.7f, 5, 0.2f);
        return form.Paint(Shining(MawColors.Flesh)).Crystal(new(0, 1, -1.6f), new(0, 12, 2.4f), 0.7f, 4, 0.5f).Build("Talon");
    }

    /// <summary>Bulges out of the limb on all sides. It lies across y.</summary>
    private static Mesh BuildGland()
    {
        var form = new MeshBuilder().Paint(Plate).Torus(new(0, -6.5f, 0), Vector3.UnitY, 7.6f, 1.9f, 14, 5).Torus(new(0, 6.5f, 0), Vector3.UnitY, 7.2f, 1.9f, 14, 5);
        form.Around(Vector3.UnitY, 5, static part => part
            .Paint(Shining(MawColors.Weak.Lit(0.42f))).Sphere(new(0, 0, 7), 5, 2)
            .Paint(Shining(White)).Sphere(new(0, 0, 10.6f), 2, 1)
            .Paint(Edge).Crystal(new(5.2f, -8, 7), new(5.2f, 8, 7), 1.2f, 4, 0.5f));
        return form.Build("Maw gland");
    }

    private static Mesh BuildWreck()
    {
        var burnt = Hull.Lit(0.45f);
        var form = new MeshBuilder().Paint(burnt).Torus(new(0, -6.5f, 0), Vector3.UnitY, 7, 1.7f, 12, 4).Torus(new(0, 6.5f, 0), Vector3.UnitY, 6.6f, 1.5f, 12, 4);
        form.Around(Vector3.UnitY, 6, part => part.Paint(burnt).Crystal(new(1, -5, 5.5f), new(2, 2, 9.5f), 1.3f, 3, 0.3f));
        return form.Paint(Shining(MawColors.Flesh.Lit(0.3f))).Crystal(new(0, -7, 0), new(0, 7, 0), 7.6f, 6, 0.5f).Build("Maw gland wreck");
    }

    /// <summary>One of the two shells that burst off. It grows to a hundred times its size when it does.</summary>
    private static Mesh BuildPlates()
    {
        const float Small = 0.01f;
        return new MeshBuilder().At(Vector3.Zero, scale: Small)
            .Paint(Plate).Extrude([new(-5, -7), new(-7, 0), new(-5, 7), new(5, 7), new(7, 0), new(5, -7)], 1.6f, 0.8f)
            .Paint(Edge).Crystal(new(0, -7, -1), new(0, 7, -1), 1, 4, 0.5f)
            .Build("Maw gland plate");
    }
}
