namespace Vorax.Content.Weapons;

/// <summary>A pillar of light brings a weapon and takes it away again; as long as it waits, a ring beats below it.</summary>
internal static class WeaponArrival
{
    private const float ComingTime = 0.9f;
    private const float GoingTime = 1.2f;
    private const float Height = 34;

    private static readonly ValueName Color1 = "_Color1";
    private static readonly ValueName Color2 = "_Color2";

    private static readonly Curve Growth = Curve.Through((0, 0.01f), (ComingTime * 0.5f, 0.1f), (ComingTime * 0.85f, 1.15f), (ComingTime, 1));
    private static readonly Curve Beam = Curve.Through((0, 0.01f), (ComingTime * 0.25f, 1), (ComingTime, 0.01f));

    private static readonly Material Light = new(new Shader("Pillar of light")
    {
        Values = [new ShaderValue(Color1, Vector4.One), new ShaderValue(Color2, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float up = clamp(p.local.y / 34.0, 0.0, 1.0);
                float soft = dot(p.normal, p.view);
                s.emission = mix(_Color1.rgb, _Color2.rgb, up) * (1.0 - up) * soft * soft * 2.0;
            }
            """,
    });

    private static readonly Material Beat = new(new Shader("Beating ring")
    {
        Values = [new ShaderValue(Color1, Vector4.One), new ShaderValue(Color2, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float beat = 0.5 + 0.5 * sin(_Time.x * 6.0);
                s.emission = mix(_Color1.rgb, _Color2.rgb, beat) * (0.4 + 1.6 * beat);
            }
            """,
    });

    private static readonly Mesh Inner = new MeshBuilder { CreaseDegrees = 90 }.Cylinder(Vector3.Zero, new(0, Height, 0), 1.1f, 12).Build("Inner pillar");
    private static readonly Mesh Outer = new MeshBuilder { CreaseDegrees = 90 }.Cylinder(Vector3.Zero, new(0, Height, 0), 2.6f, 12).Build("Outer pillar");
    private static readonly Mesh Ring = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitY, 4.2f, 0.14f, 28, 4).Build("Ring");

    /// <summary>To be called before the pickup itself is added: it looks for its animator then.</summary>
    /// <param name="root">Stands at the hook point.</param>
    /// <param name="look">The weapon that waits above it.</param>
    /// <returns>Tells the pickup of its lights.</returns>
    public static Action<GunPickup> AddTo(GameObject root, GameObject look)
    {
        var pillar = new GameObject("Pillar", root);
        var inner = new GameObject("Inner", pillar).Add<MeshRenderer>().Show(Inner, Light);
        var outer = new GameObject("Outer", pillar).Add<MeshRenderer>().Show(Outer, Light);
        var ring = new GameObject("Ring", root).Add<MeshRenderer>().Show(Ring, Beat);
        var size = look.LocalScale;
        var weaponSize = Animated.Scale(look);
        var beamSize = Animated.Scale(pillar);
        var animator = root.Add<Animator>();
        var away = animator.Base.State("Away", Move(0.1f, static _ => 0.01f, static _ => 0.01f));
        var coming = animator.Base.State("Coming", Move(ComingTime, Growth.Evaluate, Beam.Evaluate));
        var waiting = animator.Base.State("Waiting", Move(0.1f, static _ => 1, static _ => 0.01f));
        var going = animator.Base.State("Going", Move(
            GoingTime, static time => Growth.Evaluate(ComingTime * (1 - time / GoingTime)), static time => Beam.Evaluate(ComingTime * time / GoingTime)));
        away.To(coming).When("Is Spawned");
        coming.To(waiting).After();
        waiting.To(going).WhenNot("Is Spawned");
        going.To(away).After();
        return pickup =>
        {
            pickup.gunPickupInnerSpawnBeamRenderer = inner;
            pickup.gunPickupOuterSpawnBeamRenderer = outer;
            pickup.gunPickupCirclePulseRenderer = ring;
        };

        Clip Move(float seconds, Func<float, float> weapon, Func<float, float> beam) => new Clip(seconds)
            .Move(weaponSize, time => size * weapon(time))
            .Move(beamSize, time => new Vector3(beam(time), 1, beam(time)));
    }
}
