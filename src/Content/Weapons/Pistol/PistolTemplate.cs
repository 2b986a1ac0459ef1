namespace Vorax.Content.Weapons;

/// <summary>
/// The gun that never runs dry. The hand holds it near its front, where hook and bullets leave: rope and shots go exactly
/// where the hand points.
/// </summary>
internal static class PistolTemplate
{
    private static readonly Vector3 Muzzle = new(0, 0, 0.09f);
    private static readonly Vector3 Drum = new(0, -0.022f, -0.048f);
    private const float DrumRadius = 0.029f;

    private static readonly Vector3 Barrel = new(0, 0.009f, 0.045f);

    // Three of them, so that one sees them turn.
    private static readonly Mesh Tubes = new MeshBuilder()
        .Around(Vector3.UnitZ, 3, static tube => tube.Paint(PlayerColors.Trim).Cylinder(new(0, 0.0065f, 0), new(0, 0.0065f, 0.043f), 0.0036f, 6))
        .Paint(PlayerColors.Metal).Cylinder(new(0, 0, 0.028f), new(0, 0, 0.034f), 0.0105f, 9)
        .Build("Pistol barrel");

    private const float OutlinePixels = 2.5f;
    private const float GlowTime = 0.2f;

    private static readonly GunData Tuning = new()
    {
        bulletSettings = new BulletSettings
        {
            hitMask = Layers.Mask(Layers.Default, Layers.Obstacle, Layers.Environment, Layers.HookPoint, Layers.Enemy, Layers.Shield),
            spread = 0.1f,
        },
        bulletTrailPrefab = ShotEffects.Trail,
        muzzleFlashPrefab = ShotEffects.MuzzleFlash,
    };

    public static readonly HandWeapon Weapon = new HandWeapon<Pistol>(BuildBody(), BuildLights(), PlayerColors.Light, Finish);

    private static void Finish(Pistol pistol)
    {
        pistol.gunData = Tuning;
        pistol.fireSound = "Player_UI_Play_Pistol_Shot";
        pistol.killstreakFireSound = "Player_UI_Play_Pistol_Streak_Shot";
        pistol.killstreakTrailPrefab = ShotEffects.StreakTrail;
        pistol.gunBarrelTransforms.Add(new GameObject("Muzzle", pistol.Object) { LocalPosition = Muzzle });
        pistol.killstreakHUD = StreakPips.AddTo(pistol.visibleObjects[0]);
        pistol.barrel = new GameObject("Barrel", pistol.visibleObjects[0]) { LocalPosition = Barrel };
        pistol.barrel.Add<MeshRenderer>().Show(Tubes, PlayerMaterials.Solid);
        pistol.ropeDrawnFrom!.LocalPosition = Drum + new Vector3(0, 0, DrumRadius);
        AddGlow(pistol);
    }

    /// <summary>Its outline burns as long as a kill streak lasts.</summary>
    private static void AddGlow(Pistol pistol)
    {
        var model = pistol.visibleObjects[0];
        pistol.rendererColorManager = model.Add<RendererColorManager>();
        pistol.rendererColorManager.rendererColorData = new RendererColorData
        {
            defaultOutlineMaterial = new Material(Shaders.Outline).With(Shaders.OutlineWidth, OutlinePixels),
        };
        pistol.rendererColorManager.renderers.Add(model.Get<MeshRenderer>()!);
        pistol.pistolOutlineColor = PlayerColors.DarkMetal;
        var glow = Animated.Float(0, share => pistol.pistolOutlineColor = Color.Lerp(PlayerColors.DarkMetal, PlayerColors.Heat.Lit(3), share));
        pistol.gunAnimator = model.Add<Animator>();
        var calm = pistol.gunAnimator.Base.State("Calm");
        var streak = pistol.gunAnimator.Base.State("Kill streak", new Clip(0.1f).Move(glow, static _ => 1));
        calm.To(streak, GlowTime).When("killStreakActive");
        streak.To(calm, GlowTime).WhenNot("killStreakActive");
    }

    // Slim, so that little of the view is lost: a narrow frame over a wide drum of rope, and a fork that holds the hook.
    private static Mesh BuildBody()
    {
        // Seen from the side: x runs forward.
        var sideways = Maths.Euler(0, -90, 0);
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Metal).At(Vector3.Zero, sideways).Extrude(
            [new(0.05f, 0.019f), new(0.05f, 0.001f), new(-0.03f, -0.008f), new(-0.14f, -0.006f), new(-0.172f, 0.013f), new(-0.15f, 0.026f), new(-0.01f, 0.03f)],
            0.024f);
        HandHoldingGun.AddGrip(mesh).Cylinder(Drum with { X = -0.019f }, Drum with { X = 0.019f }, 0.02f, 10);
        mesh.Paint(PlayerColors.Trim).Cylinder(new(0, 0.009f, 0.045f), new(0, 0.009f, 0.09f), 0.0045f, 6);
        mesh.Box(new(0, 0.031f, -0.135f), new(0.014f, 0.008f, 0.02f), 0.002f).Box(new(0, 0.032f, 0.012f), new(0.004f, 0.01f, 0.014f), 0.001f);
        for (int side = -1; side <= 1; side += 2)
        {
            mesh.Paint(PlayerColors.Metal).Cylinder(Drum with { X = side * 0.017f }, Drum with { X = side * 0.023f }, DrumRadius, 12);
            mesh.Paint(PlayerColors.Trim).Cone(new(side * 0.013f, -0.014f, -0.02f), new(side * 0.021f, -0.026f, 0.075f), 0.007f, 0.003f, 5);
        }
        return mesh.Build("Pistol");
    }

    // The rope on its drum, and a dot to aim over.
    private static Mesh BuildLights() => new MeshBuilder()
        .Torus(Drum with { X = 0.0235f }, Vector3.UnitX, DrumRadius * 0.66f, 0.0016f, 16, 4)
        .Torus(Drum with { X = -0.0235f }, Vector3.UnitX, DrumRadius * 0.66f, 0.0016f, 16, 4)
        .Box(new(0, 0.032f, -0.1455f), new(0.005f, 0.004f, 0.002f))
        .Build("Pistol lights");
}
