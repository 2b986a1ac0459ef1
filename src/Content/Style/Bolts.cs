/*
 * Builds templates for flying shots, muzzle flashes and the streaks of instant bullets. OfPlayer
 * and OfEnemy both go through Make, which puts together mesh, body, trigger collider, tail and
 * Projectile; they differ in layer and in what may be struck. An enemy shot also carries a second
 * template from MakeSeen, with the same looks but without body or collider. Settings supplies the
 * launch values that belong to these shots.
 */
namespace Vorax.Content.Style;

/// <summary>Shots that fly: slow enough to see and to dodge, brighter than anything around.</summary>
internal static class Bolts
{
    private const float Mass = 1;
    private const float Speed = 200;
    /// <summary>
    /// Height of the collider, tied to Speed: a faster bolt covers more ground in a physics step
    /// and needs a longer one.
    /// </summary>
    private const float Length = 3;
    private const float TailLength = 9;

    /// <summary>
    /// Stops shots of both sides; OfPlayer and OfEnemy add their own victims to it.
    /// </summary>
    private static readonly int Solid = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds);

    private static readonly Mesh Form =
        new MeshBuilder().Paint(Color.White).Crystal(new(0, 0, -0.9f), new(0, 0, 0.7f), 0.16f, 4, 0.7f).Build("Bolt");

    /// <summary>
    /// One unit long, from the origin along Z.
    /// </summary>
    private static readonly Mesh Line = new MeshBuilder().Cylinder(Vector3.Zero, Vector3.UnitZ, 0.5f, 5).Build("Streak");

    /// <summary>
    /// The force is Speed times Mass, 200 × 1 = 200, so a heavier bolt is also pushed harder.
    /// </summary>
    public static ProjectileSettings Settings(Template bolt, float cooldown, float chargeUpDuration = 0, float spread = 0) => new()
    {
        prefab = bolt,
        force = Speed * Mass,
        cooldown = cooldown,
        chargeUpDuration = chargeUpDuration,
        spread = spread,
    };

    /// <summary>One that flies for the player.</summary>
    public static Template OfPlayer(string name, Color color) =>
        Make(name, color, Layers.Projectile, Solid | Layers.Mask(Layers.Enemy, Layers.Shield));

    public static Template OfEnemy(string name, Color color) =>
        Make(name, color, Layers.EnemyShot, Solid | Layers.Mask(Layers.Player), MakeSeen(name, color));

    /// <summary>Before the muzzle that a bolt leaves.</summary>
    public static Template Flash(string name, Color color) => new(name, root => EffectLibrary.MuzzleFlash(root, color, 1.3f));

    /// <summary>What is seen of a bullet that hits at once.</summary>
    public static Template Streak(string name, Color color) => new(name, root =>
    {
        root.Add<MeshRenderer>().Show(Line, new Material(Shaders.Unlit) { Color = color.Lit(4) });
        root.Add<BulletTrail>().scale = 0.35f;
        root.Add<DespawnAfterDelay>().delay = 0.12f;
    });

    /// <summary>
    /// Goes 45 % of the way to white before it is lit: a channel of 0 becomes 0.45, one of 1 stays
    /// 1.
    /// </summary>
    private static Material Light(Color color) => new(Shaders.Unlit) { Color = Color.Lerp(color, Color.White, 0.45f).Lit(5) };

    /// <summary>
    /// Lies in local space, so it turns and travels with the root. It comes back without points:
    /// MakeSeen sets them itself, Make gives the Projectile a length and segments instead.
    /// </summary>
    private static LineRenderer AddTail(GameObject root, Color color)
    {
        var tail = root.Add<LineRenderer>();
        tail.UsesWorldSpace = false;
        tail.Width = Curve.Linear(0, 0.26f, 1, 0.02f);
        tail.Colors = new ColorGradient(color.Lit(3), color.WithAlpha(0));
        return tail;
    }

    // The same to look at, where a server says how it flies.
    private static Template MakeSeen(string name, Color color)
    {
        var material = Light(color);
        return new Template(name + " seen", root =>
        {
            root.Add<MeshRenderer>().Show(Form, material);
            AddTail(root, color).SetPoints(Vector3.Zero, new Vector3(0, 0, -TailLength));
            root.Add<BulletProjectile>().sparks = StoneImpact.Template;
        });
    }

    private static Template Make(string name, Color color, int layer, int strikes, Template? seen = null)
    {
        // Made outside the lambda, so whatever the lambda builds shares one material.
        var material = Light(color);
        return new Template(name, root =>
        {
            root.Layer = layer;
            root.Add<MeshRenderer>().Show(Form, material);
            var body = root.Add<Body>();
            body.Mass = Mass;
            body.UseGravity = false;
            body.SpinDrag = 0;
            // As long as its way in one step of the physics, or it could fly past somebody between two of them.
            var collider = root.Add<CapsuleCollider>();
            collider.Axis = Vector3.UnitZ;
            collider.Height = Length;
            // A hit area 1.6 across, against a tail at most 0.26 wide, so near misses count.
            collider.Radius = 0.8f;
            collider.IsTrigger = true;

            AddTail(root, color);
            var shot = root.Add<Projectile>();
            shot.seenAs = seen;
            // In seconds; at Speed that is 200 × 2 = 400 metres of flight.
            shot.lifetime = 2;
            shot.trailLength = TailLength;
            shot.trailSegments = 4;
            shot.damageLayerMask = strikes;
        });
    }
}
