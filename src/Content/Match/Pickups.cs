namespace Vorax.Content.Match;

/// <summary>What lies about after a kill.</summary>
public static class Pickups
{
    internal static readonly Color Gold = Color.Hex("#FFD257");
    internal static readonly Color Life = Color.Hex("#6DFF8B");

    /// <summary>Of tokens.</summary>
    internal static readonly Color Treasure = Color.Hex("#FF8BE8");

    private static readonly Mesh[] Rings =
    [
        new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, 1.15f, 0.16f, 6, 4).Crystal(new(0, -0.7f, 0), new(0, 0.7f, 0), 0.4f, 4).Build("Token"),
    ];

    public static readonly Template Shard = new("Shard", static root => Build(root, "Shard", Gold, heals: false));
    public static readonly Template HealthShard = new("Health shard", static root => Build(root, "Health shard", Life, heals: true));

    /// <summary>Online there for all, and worth nothing: point eaters live on it.</summary>
    public static readonly Template Crystal = new("Crystal", static root => Build(root, "Crystal", Gold, heals: false));

    /// <summary>Hangs in the air for a while and heals whoever flies there.</summary>
    public static readonly Template Health = new("Health pickup", BuildHealth);

    /// <summary>Slows time for a moment for whoever flies there.</summary>
    public static readonly Template SlowMotion = new("Slow-motion pickup", BuildSlowMotion);

    private static readonly Color Time = Color.Hex("#7CF7E0");

    /// <summary>Two cones, tip to tip.</summary>
    private static readonly Mesh Hourglass = new MeshBuilder()
        .Cone(new(0, 0.7f, 0), Vector3.Zero, 0.5f, 0.06f, 6)
        .Cone(new(0, -0.7f, 0), Vector3.Zero, 0.5f, 0.06f, 6)
        .Build("Hourglass");

    private const float SlowMotionBubble = 5.5f;
    private static readonly Mesh Ball = new MeshBuilder { CreaseDegrees = 180 }.Sphere(Vector3.Zero, 1, 3).Build("Bubble");

    /// <summary>Hours run about it, slowly.</summary>
    private static readonly Shader BubbleShader = new("Slow bubble")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue("_SphereOrigin", default), new ShaderValue("_SphereRotation", new Vector4(0, 0, 0, 1))],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec3 way = normalize(p.position - _SphereOrigin.xyz);
                vec4 turn = vec4(-_SphereRotation.xyz, _SphereRotation.w);
                way += 2.0 * cross(turn.xyz, cross(turn.xyz, way) + turn.w * way);
                float hour = smoothstep(0.93, 1.0, cos(atan(way.z, way.x) * 12.0)) * (1.0 - abs(way.y));
                float rim = 1.0 - abs(dot(p.normal, p.view));
                s.emission = _BaseColor.rgb * (0.7 * pow(rim, 4.0) + 0.5 * hour);
                s.fog = 0.3;
            }
            """,
    };

    private const float HealthWaits = 30;

    /// <summary>Near enough to take it without touching it.</summary>
    private const float HealthReach = 30;
    private const float SlowMotionReach = 16;

    /// <summary>Wherever a token hangs, who swings from the nearest lantern draws it in.</summary>
    private const float TokenReach = 55;
    private const float EasyTokenReach = 70;

    /// <summary>What a collection level asks for. Who carries it about decides how long it is there.</summary>
    public static readonly Template Token = new("Collection token", static root => BuildToken(root));

    internal static readonly Mesh[] Splinters =
    [
        new MeshBuilder().Crystal(new(0, -0.75f, 0), new(0, 0.75f, 0), 0.3f, 4, 0.35f).Build("Shard 1"),
        new MeshBuilder().Crystal(new(0, -0.6f, 0), new(0, 0.8f, 0), 0.34f, 5, 0.6f).Build("Shard 2"),
        new MeshBuilder().Crystal(new(0, -0.7f, 0), new(0, 0.6f, 0), 0.36f, 3, 0.45f).Build("Shard 3"),
    ];

    internal static readonly Mesh[] Crosses =
    [
        new MeshBuilder().Box(Vector3.Zero, new(0.34f, 1.1f, 0.34f), 0.06f).Box(Vector3.Zero, new(1.1f, 0.34f, 0.34f), 0.06f).Build("Health shard"),
    ];

    internal static CollectionTokenPickup BuildToken(GameObject root)
    {
        var token = root.Add<CollectionTokenPickup>();
        token.lifeTime = 0;
        token.attractionRadius = TokenReach;
        token.easyAttractionRadius = EasyTokenReach;
        AddParts(root, token, token.look, "Token", Treasure, Rings);
        root.Add<PointOfInterest>().type = PointOfInterest.PointOfInterestType.Pickup;
        return token;
    }

    private static void BuildSlowMotion(GameObject root)
    {
        AddFloating(root, Hourglass, Time, SlowMotionReach);
        var pickup = root.Add<SlowmoPickup>();
        pickup.onCollection.Add(root.Add<HapticsUtility>().TriggerHaptics);
        pickup.onDeath.Add(() => root.Find("Look")!.SetActive(false));
        var bubble = new GameObject("Bubble", root.Find("Look")) { LocalScale = new Vector3(SlowMotionBubble) };
        bubble.Add<RotationalMovement>().rotationRate = new Vector3(0, 25, 0);
        bubble.Add<MeshRenderer>().Show(Ball, new Material(BubbleShader).With(Shaders.BaseColor, Time));
        bubble.Add<SlowdownSphere>();
    }

    // Hangs in the air, large enough to be seen from across the arena.
    private static void AddFloating(GameObject root, Mesh form, Color color, float radius)
    {
        root.Layer = Layers.Pickup;
        root.Add<Body>().Kinematic = true;
        var reach = root.Add<SphereCollider>();
        reach.IsTrigger = true;
        reach.Radius = radius;
        var look = new GameObject("Look", root);
        var turning = new GameObject("Form", look) { LocalScale = new Vector3(4) };
        turning.Add<Spinning>().degreesPerSecond = 90;
        turning.Add<MeshRenderer>().Show(form, new Material(Shaders.Unlit, form.Name).With(Shaders.BaseColor, color.Lit(2.2f)));
        Halo.AddTo(look, Halo.Of(color.Lit(1.2f), 8, 0.03f, isBehind: true));
    }

    private static void BuildHealth(GameObject root)
    {
        AddFloating(root, Crosses[0], Life, HealthReach);
        var pickup = root.Add<HealthPickup>();
        pickup.lifeTime = HealthWaits;
        LetFeel(root, pickup);
        var mark = root.Add<PointOfInterest>();
        mark.type = PointOfInterest.PointOfInterestType.Pickup;
        // The registry knows nothing of this kind, so it asks for its pointer itself.
        pickup.onInitialize.Add(() => mark.World.FindAny<PointOfInterestIndicatorManager>()?.AddPointOfInterest(mark));
    }

    private static void Build(GameObject root, string name, Color color, bool heals)
    {
        var shard = root.Add<ShardPickup>();
        shard.healPlayer = heals;
        if (heals)
            root.Add<PointOfInterest>().type = PointOfInterest.PointOfInterestType.Pickup;
        AddParts(root, shard, shard.look, name, color, heals ? Crosses : Splinters);
    }

    // From half of its time on it beats, faster than anything else that lies about.
    private static void WarnOfEnd(GameObject root, GameObject look)
    {
        var size = Animated.Scale(look);
        var states = root.Add<Animator>().Base;
        var fresh = states.State("Fresh", new Clip(0.1f).Move(size, static _ => Vector3.One));
        var expiring = states.State("Expiring", new Clip(0.5f, loops: true).Move(size, static time => new Vector3(1 - 0.45f * MathF.Abs(MathF.Sin(time * MathF.Tau)))));
        fresh.To(expiring).When("State", 1);
        expiring.To(fresh).When("State", 0);
    }

    // Online others collect, too.
    private static void LetFeel(GameObject root, Pickup pickup)
    {
        var hand = root.Add<HapticsUtility>();
        pickup.onCollection.Add(collector =>
        {
            if (collector == EntityManager.Instance?.player.OrNone()?.Object)
                hand.TriggerHaptics();
        });
    }

    private static void AddParts(GameObject root, Pickup pickup, PickupLook look, string name, Color color, Mesh[] forms)
    {
        root.Layer = Layers.Pickup;
        root.Add<Body>().Kinematic = true;
        var reach = root.Add<SphereCollider>();
        reach.IsTrigger = true;
        LetFeel(root, pickup);
        var turning = new GameObject("Look", root);
        turning.Add<Spinning>();
        look.meshObjectsParent = turning;
        WarnOfEnd(root, turning);
        var material = new Material(Shaders.Unlit, name).With(Shaders.BaseColor, color.Lit(2.6f));
        foreach (var mesh in forms)
        {
            var form = new GameObject(mesh.Name, turning);
            form.Add<MeshRenderer>().Show(mesh, material);
            look.meshObjects.Add(form);
        }

        var trail = root.Add<TrailRenderer>();
        trail.Time = 0.35f;
        trail.WidthFactor = 0.35f;
        trail.Width = Curve.Linear(0, 1, 1, 0);
        trail.Colors = new ColorGradient(color.Lit(1.5f), color.WithAlpha(0));
    }
}
