namespace Vorax.Content.Weapons;

/// <summary>A ball without any light in a burning ring, and all around it streaks that fall in.</summary>
internal static class BlackHoleEffect
{
    private const float Reach = 45;
    private const float CoreRadius = 5;
    private const float Seconds = 5;

    public static readonly Mesh Ball = new MeshBuilder { CreaseDegrees = 90 }.Sphere(Vector3.Zero, 1, 2).Build("Black hole");

    /// <summary>Black, with light bent around its edge.</summary>
    public static readonly Material Night = new(new Shader("Black hole")
    {
        IsLit = false,
        HasFog = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float edge = 1.0 - max(dot(p.normal, p.view), 0.0);
                s.emission = vec3(0.75, 0.35, 1.6) * pow(edge, 4.0) * 2.5;
                s.accent = 1.0;
            }
            """,
    });

    private static readonly Shader RingShader = new("Black hole ring")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float away = length(p.local.xz);
                float around = atan(p.local.z, p.local.x);
                float swirl = 0.6 + 0.4 * sin(around * 5.0 + away * 9.0 + _GameTime * 9.0);
                float light = smoothstep(0.2, 0.26, away) * pow(max(1.0 - away, 0.0), 1.8);
                s.emission = mix(_BaseColor.rgb, vec3(6.0, 5.0, 7.0), light) * light * swirl * 3.0;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Disc = new MeshBuilder()
        .Face(new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)).Build("Black hole ring");

    public static readonly Template Template = new("Black hole", static root =>
    {
        root.Layer = Layers.Projectile;
        root.Add<Body>().Kinematic = true;
        var core = root.Add<SphereCollider>();
        core.Radius = CoreRadius;
        core.IsTrigger = true;
        var hole = root.Add<BlackHole>();
        hole.attractionLayerMask = Layers.Mask(Layers.Enemy);
        hole.attractionRadius = Reach;
        hole.attractionForceCurve = Curve.Linear(0, 0.35f, 1, 1);
        hole.lifetime = Seconds;
        var roar = root.Add<SoundEvent>();
        (roar.eventName, roar.triggerOnEnable, roar.stopOnDisable) = ("Player_UI_Play_BlackHole", true, true);

        new GameObject("Ball", root) { LocalScale = new Vector3(CoreRadius) }.Add<MeshRenderer>().Show(Ball, Night);
        var ring = new GameObject("Ring", root) { LocalScale = new Vector3(CoreRadius * 5), LocalRotation = Maths.Euler(18, 0, 12) };
        ring.Add<MeshRenderer>().Show(Disc, new Material(RingShader) { Color = PlayerColors.BlackHole.Lit(2) });
        var fall = EffectLibrary.Gather(root, PlayerColors.BlackHole, Reach * 0.6f);
        fall.Size = new Spread(0.15f, 0.4f);
        EffectLibrary.Flash(root, PlayerColors.BlackHole, 25);
    });
}
