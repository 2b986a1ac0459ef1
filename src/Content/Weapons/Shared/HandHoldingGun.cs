namespace Vorax.Content.Weapons;

/// <summary>
/// A hand around the grip of a gun: thumb along the frame, index finger ahead, an open glove, and a slim forearm that hides
/// little of the sky from who hangs below his hook.
/// </summary>
internal static class HandHoldingGun
{
    /// <summary>Of the right arm, from the eyes.</summary>
    private static readonly Vector3 Elbow = new(0.46f, -0.5f, -0.25f);
    private static readonly Vector3 Wrist = new(0.01f, -0.086f, -0.226f);

    private static readonly Mesh Forearm = new MeshBuilder().Paint(PlayerColors.Glove)
        .Cone(Vector3.Zero, Vector3.UnitZ, 0.023f, 0.046f, 8)
        .Paint(PlayerColors.DarkMetal).Cylinder(new(0, 0, 0.06f), new(0, 0, 0.16f), 0.03f, 8)
        .Build("Forearm");

    private static readonly Mesh LeftGlove = BuildGlove(-1);
    private static readonly Mesh RightGlove = BuildGlove(1);
    private static readonly Mesh LeftFingers = BuildFingers(-1);
    private static readonly Mesh RightFingers = BuildFingers(1);

    public static void AddTo(GameObject gun, bool isLeft)
    {
        new GameObject("Glove", gun).Add<MeshRenderer>().Show(isLeft ? LeftGlove : RightGlove, PlayerMaterials.Solid);
        new GameObject("Fingers", gun).Add<MeshRenderer>().Show(isLeft ? LeftFingers : RightFingers, PlayerMaterials.Skin);
    }

    public static void AddForearm(DrawnGun gun, bool isLeft)
    {
        var mirror = new Vector3(isLeft ? -1 : 1, 1, 1);
        gun.elbow = Elbow * mirror;
        gun.forearm = new GameObject("Forearm", gun.Object) { LocalPosition = Wrist * mirror };
        gun.forearm.Add<MeshRenderer>().Show(Forearm, PlayerMaterials.Solid);
    }

    /// <summary>The grip that the hand fits around.</summary>
    public static MeshBuilder AddGrip(MeshBuilder gun) => gun
        .Paint(PlayerColors.DarkMetal)
        .At(Vector3.Zero, Maths.Euler(0, -90, 0))
        .Extrude([new(-0.1f, -0.006f), new(-0.128f, -0.118f), new(-0.168f, -0.112f), new(-0.148f, -0.004f)], 0.026f)
        .At(Vector3.Zero);

    // The palm lies on the outer side: 1 is right, -1 left.
    private static Mesh BuildFingers(float outwards)
    {
        var mesh = new MeshBuilder();
        for (int finger = 0; finger < 3; finger++)
        {
            // Around the front of the grip, with the tip on its inner side.
            var knuckle = new Vector3(0.026f * outwards, -0.036f - finger * 0.023f, -0.092f - finger * 0.006f);
            var bend = knuckle with { X = -0.02f * outwards, Z = knuckle.Z + 0.002f };
            var tip = bend + new Vector3(-0.004f * outwards, 0, -0.028f);
            mesh.Cylinder(knuckle, bend, 0.0115f, 6).Cone(bend, tip, 0.0115f, 0.0095f, 6).Cone(tip, tip - new Vector3(0, 0, 0.007f), 0.0095f, 0.004f, 6);
        }
        mesh.Cone(new(0.024f * outwards, -0.012f, -0.11f), new(0.021f * outwards, -0.012f, -0.035f), 0.0115f, 0.008f, 6);
        mesh.Cone(new(-0.015f * outwards, -0.02f, -0.172f), new(-0.023f * outwards, -0.004f, -0.118f), 0.012f, 0.012f, 6);
        mesh.Cone(new(-0.023f * outwards, -0.004f, -0.118f), new(-0.02f * outwards, 0.001f, -0.082f), 0.012f, 0.0075f, 6);
        return mesh.Build("Fingers");
    }

    private static Mesh BuildGlove(float outwards)
    {
        var mesh = new MeshBuilder().Paint(PlayerColors.Glove);
        var lean = Maths.Euler(-14, 0, 0);
        mesh.At(new(0.022f * outwards, -0.055f, -0.142f), lean).Box(Vector3.Zero, new(0.026f, 0.092f, 0.07f), 0.01f);
        mesh.At(new(0, -0.045f, -0.178f), lean).Box(Vector3.Zero, new(0.052f, 0.08f, 0.03f), 0.013f);
        mesh.At(Vector3.Zero).Cone(new(0.004f * outwards, -0.06f, -0.18f), new(0.009f * outwards, -0.082f, -0.222f), 0.028f, 0.022f, 8);
        mesh.Paint(PlayerColors.GlovePad).Cylinder(new(0.008f * outwards, -0.08f, -0.216f), new(0.01f * outwards, -0.088f, -0.23f), 0.026f, 8);
        mesh.At(new(0.0355f * outwards, -0.045f, -0.135f), lean).Box(Vector3.Zero, new(0.006f, 0.06f, 0.026f), 0.002f);
        return mesh.Build("Glove");
    }
}
