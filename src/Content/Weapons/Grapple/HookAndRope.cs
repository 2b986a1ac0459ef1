namespace Vorax.Content.Weapons;

/// <summary>What a grapple gun throws.</summary>
internal static class HookAndRope
{
    private const float HookRadius = 0.25f;

    /// <summary>Thin where it leaves the gun, thicker where it would be lost in the distance.</summary>
    private static readonly Curve RopeWidth = Curve.Through((0, 0.4f), (0.05f, 0.8f), (0.15f, 1), (1, 1.6f));

    public static readonly Template Hook = new("Hook", BuildHook);

    public static readonly Template Rope = new("Rope", BuildRope);

    /// <summary>Those of other players, in their colours.</summary>
    public static readonly Template OthersRope = new("Another's rope", BuildRope);

    public static readonly Template OthersHook = new("Another's hook", AddHookMesh);

    /// <summary>What flies about when a hook bites.</summary>
    public static readonly Template Bite = new("Hook bite", BuildBite);

    public static readonly Template Sparks = new("Zip sparks", BuildSparks);

    private static readonly Mesh HookMesh = BuildHookMesh();

    /// <summary>Three claws around a bolt, opening forward.</summary>
    private static Mesh BuildHookMesh()
    {
        var mesh = new MeshBuilder();
        mesh.Paint(PlayerColors.Trim).Crystal(new Vector3(0, 0, -0.1f), new Vector3(0, 0, 0.12f), 0.035f, 6, 0.6f);
        for (int i = 0; i < 3; i++)
        {
            mesh.At(Vector3.Zero, Maths.Euler(0, 0, i * 120));
            mesh.Paint(PlayerColors.Metal).Cone(new Vector3(0, 0.03f, 0.02f), new Vector3(0, 0.13f, 0.07f), 0.022f, 0.016f, 5);
            mesh.Paint(PlayerColors.Trim).Cone(new Vector3(0, 0.13f, 0.07f), new Vector3(0, 0.09f, 0.2f), 0.018f, 0, 5);
        }
        return mesh.Build("Hook");
    }

    public static void AddHookMesh(GameObject to) => to.Add<MeshRenderer>().Show(HookMesh, PlayerMaterials.Solid);

    private static void BuildHook(GameObject hook)
    {
        hook.Layer = Layers.Hook;
        var body = hook.Add<Body>();
        body.UseGravity = false;
        body.FreezeRotation = true;
        body.Continuous = true;
        hook.Add<SphereCollider>().Radius = HookRadius;
        var head = new GameObject("Head", hook);
        AddHookMesh(head);
        var trail = head.Add<TrailRenderer>();
        trail.Time = 0.12f;
        trail.WidthFactor = 0.12f;
        trail.Width = Curve.Linear(0, 1, 1, 0);
        trail.Colors = new ColorGradient(PlayerColors.Light.Lit(2), PlayerColors.Light.WithAlpha(0));
        var bites = hook.Add<Hook>();
        bites.hookRendererTransform = head;
        bites.bitePrefab = Bite;
    }

    private static void BuildBite(GameObject bite)
    {
        var sparks = bite.Add<ParticleSystem>();
        sparks.Look = ParticleLook.Spark;
        sparks.Capacity = 40;
        sparks.Duration = 0.1f;
        sparks.Bursts.Add(new ParticleBurst(26));
        sparks.Shape = EmissionShape.Shell(1.6f);
        sparks.Life = new Spread(0.2f, 0.7f);
        sparks.Speed = new Spread(6, 26);
        sparks.Size = new Spread(0.1f, 0.26f);
        sparks.Stretch = 0.05f;
        sparks.Drag = 2.5f;
        sparks.Gravity = new Vector3(0, -9, 0);
        sparks.Color = PlayerColors.Light.Lit(4);
        sparks.OtherColor = PlayerColors.Heat.Lit(4);
        bite.Add<DespawnAfterDelay>().delay = 0.8f;
    }

    private static void BuildRope(GameObject rope)
    {
        var line = rope.Add<RopeLine>();
        line.Look = RibbonLook.Rope;
        line.Colors = new ColorGradient(PlayerColors.Light.Lit(0.9f), PlayerColors.Light.Lit(0.9f));
        line.Width = RopeWidth;
        line.TightColor = PlayerColors.Heat.Lit(3.5f);
        var renderer = rope.Add<RopeRenderer>();
        renderer.line = line;
        renderer.electricityParticleSystemPrefab = Sparks;
    }

    // The rope's length scales the effect, so that it runs all along.
    private static void BuildSparks(GameObject sparks)
    {
        var particles = sparks.Add<ParticleSystem>();
        particles.Look = ParticleLook.Spark;
        particles.Shape = EmissionShape.Line(1);
        particles.Bursts.Add(new ParticleBurst(60));
        particles.Duration = 0.1f;
        particles.Life = new Spread(0.15f, 0.4f);
        particles.Speed = new Spread(1, 6);
        particles.Size = new Spread(0.03f, 0.09f);
        particles.Stretch = 0.04f;
        particles.Color = PlayerColors.Light.Lit(4);
        sparks.Add<DespawnAfterDelay>().delay = 0.6f;
    }
}
