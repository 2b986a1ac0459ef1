namespace Vorax.Content.Enemies;

/// <summary>What every enemy is made of, whatever it does.</summary>
internal static class EnemyBody
{
    /// <summary>The child that carries all that a fallen one hides.</summary>
    public const string Living = "Living";

    /// <summary>The lighter, the farther a hit knocks it out of its place.</summary>
    private const float ShownMass = 1.6f;

    public static T AddTo<T>(GameObject root, EnemyLook look, float radius) where T : GrappleEnemy, new()
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        // Apart from the root, so that a fallen zombie can lie there unseen and untouched.
        var living = new GameObject(Living, root) { Layer = Layers.Enemy };
        living.Add<SphereCollider>().Radius = radius;

        var shown = new GameObject("Model", living);
        var model = shown.Add<MeshRenderer>().Show(look.Form, EnemyMeshes.Skin);
        Halo.AddTo(living, look.Glow);
        var wobble = shown.Add<Body>();
        wobble.Kinematic = true;
        wobble.UseGravity = false;
        wobble.Mass = ShownMass;
        wobble.SpinLimit = 9;
        var spring = shown.Add<SpringBack>();
        spring.strength = 180;
        spring.turnStrength = 120;
        spring.damping = 8;
        var painter = root.Add<RendererColorManager>();
        painter.rendererColorData = look.Colors;
        // Not the halo: an outline would make a solid square of it.
        painter.renderers.Add(model);
        var outline = root.Add<OutlineByState>();
        outline.calmColor = look.Color.Lit(1.4f);
        outline.aimingColor = EnemyPalette.Amber.Lit(1.8f);
        outline.firingColor = EnemyPalette.White.Lit(2.5f);
        var enemy = root.Add<T>();
        enemy.physicsResponseRigidbody = wobble;
        // Whoever is meant to go for what the player defends says so: if all did, nobody would fight him.
        enemy.canTargetObjectives = false;
        return enemy;
    }

    /// <summary>Enough to see from afar which way a flock flows.</summary>
    public static TrailRenderer AddTrail(GameObject root, Color color)
    {
        var trail = new GameObject("Trail", root.Find(Living)) { LocalPosition = new(0, 0, -1.6f) }.Add<TrailRenderer>();
        trail.Time = 0.7f;
        trail.PointDistance = 1.2f;
        trail.Width = Curve.Linear(0, 0.45f, 1, 0.05f);
        trail.Colors = new ColorGradient(color.Lit(1.5f).WithAlpha(0.7f), color.WithAlpha(0));
        return trail;
    }
}
