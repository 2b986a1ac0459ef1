/*
 * Defines the four missiles that the guns of the boss fire, with their looks and what they leave
 * where they go off. Each missile template hands a look, a range, a blast, a speed and a turning
 * rate to BossMissiles.Add and then sets its own traits on the missile it gets back. Three of them
 * end in a plain explosion, while the dwarf star missile passes the Star template instead, a
 * burning ball that stays for some seconds. MissileBossTemplates puts the missiles into the
 * settings of the guns.
 */
using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>What the missile launcher throws. All of it can be shot down, and led back into the boss.</summary>
internal static class MissileBossShots
{
    private const float StarSize = 13;
    /// <summary>
    /// Used for the missile's range and for the size of its blast, so that the two cannot drift
    /// apart.
    /// </summary>
    private const float NukeRange = 30;

    private static readonly EnemyLook StingerLook = new(BossMissiles.Rocket(1, Amber), Amber);
    private static readonly EnemyLook StarLook = new(BuildCagedStar(), Violet);
    private static readonly EnemyLook SwarmLook = new(BossMissiles.Rocket(1.3f, Violet), Violet);
    private static readonly EnemyLook NukeLook = new(BossMissiles.Rocket(4, Coral), Coral);

    private static readonly Template StingerBlast = Explosions.Make("Hellfire blast", Amber, 7, "Enemy_Missile_Explosion");
    private static readonly Template SwarmBlast = Explosions.Make("Swarm blast", Violet, 9, "Enemy_Missile_Explosion");
    private static readonly Template NukeBlast = Explosions.Make("Great blast", Coral, NukeRange, "Boss_Maw_Final_Death");

    /// <summary>
    /// The rim glows most: edge is 0 where the surface faces the viewer and 1 at the outline, so
    /// the base colour runs from 0.2 to 3.4 times its strength. Boil is a product of three waves
    /// between -1 and 1, and only what is above 0.1 adds hot spots. They are reckoned in local
    /// coordinates and so belong to the ball, not to the place where it burns.
    /// </summary>
    private static readonly Shader Plasma = new("Dwarf star")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float edge = 1.0 - max(dot(p.normal, p.view), 0.0);
                float boil = sin(p.local.x * 7.0 + _Time.x * 3.0) * sin(p.local.y * 8.0 - _Time.x * 2.3) * sin(p.local.z * 6.0 + _Time.x * 1.7);
                vec3 hot = mix(_BaseColor.rgb, vec3(1.0, 0.9, 0.8), 0.6);
                s.emission = _BaseColor.rgb * (0.2 + pow(edge, 3.0) * 3.2) + hot * (smoothstep(0.1, 0.8, boil) * 1.5 + 0.06);
                s.alpha = 1.0;
            }
            """,
    };

    /// <summary>
    /// A crease angle of 180 degrees keeps the normals smooth, which the rim glow of Plasma needs:
    /// with flat faces it would jump from one to the next. The radius is 1, like that of the touch
    /// in Star, so one scale fits both.
    /// </summary>
    private static readonly Mesh Ball = new MeshBuilder { CreaseDegrees = 180 }.Sphere(Vector3.Zero, 1, 3).Build("Dwarf star");

    /// <summary>Burns for a while and hurts whoever flies through it.</summary>
    private static readonly Template Star = new("Dwarf star", static root =>
    {
        var light = new Material(Plasma) { Color = Violet.Lit(1.5f) };
        new GameObject("Fire", root).Add<MeshRenderer>().Show(Ball, light);
        PlayerTouch.AddTo(root, 1).Burns(5);
        // Growth, stay and decay add up to 0.12 + 4.5 + 0.12 = 4.74 seconds.
        var fire = root.Add<LastingDamageExplosion>();
        fire.maxScale = StarSize;
        // Quickly: each change of size makes a new shape for the physics.
        (fire.growthTime, fire.remainTime, fire.decayTime) = (0.12f, 4.5f, 0.12f);
        var burst = root.Add<SoundEvent>();
        (burst.eventName, burst.triggerOnEnable) = ("Enemy_Missile_Explosion", true);
    });

    /// <summary>Small and fast, from the arms. It flies straight on: whoever changes his way is safe.</summary>
    public static readonly Template Stinger = new("Hellfire", static root =>
    {
        var missile = BossMissiles.Add(root, StingerLook, range: 7, StingerBlast, speed: 145, turning: 1.35f);
        // At a steady 145 this is a way of about 348 units.
        missile.lifespan = 2.4f;
        missile.displayedInHud = false;
        missile.points = 5;
    });

    /// <summary>Becomes a small sun where it goes off.</summary>
    public static readonly Template DwarfStar = new("Dwarf star missile", static root =>
    {
        var missile = BossMissiles.Add(root, StarLook, range: 10, Star, speed: 88, turning: 4.6f);
        missile.lifespan = 9;
        missile.displayedInHud = false;
    });

    /// <summary>One of a swarm, from the ring.</summary>
    public static readonly Template Swarm = new("Swarm missile", static root =>
    {
        var missile = BossMissiles.Add(root, SwarmLook, range: 9, SwarmBlast, speed: 86, turning: 3.2f);
        // At a speed of 86 it covers some 60 units before it seeks its target, which lets the
        // swarm fan out first.
        missile.targetSeekDelay = 0.7f;
        missile.lifespan = 5;
    });

    /// <summary>Slow, tough, and seen from everywhere.</summary>
    public static readonly Template Nuke = new("Great missile", static root =>
    {
        var missile = BossMissiles.Add(root, NukeLook, NukeRange, NukeBlast, speed: 62, turning: 2.2f);
        missile.healthMax = 6;
        missile.damage = 3;
        missile.points = 500;
        missile.lifespan = 11;
        // Has to follow BossMissiles.Add, since the living part that the halo hangs on is looked
        // up below the root.
        Halo.AddTo(root.Find(EnemyBody.Living)!, Halo.Of(Coral.Lit(2.4f), 14, 0.06f, isBehind: true));
        root.Add<PointOfInterest>();
    });

    private static Mesh BuildCagedStar()
    {
        var form = new MeshBuilder().Paint(Shining(Violet)).Sphere(Vector3.Zero, 1.1f, 1);
        // Four bars, 90 degrees apart, run along the flight axis just at the skin of the core,
        // whose radius is 1.1.
        return form.Around(Vector3.UnitZ, 4, static part => part.Paint(Hull).Crystal(new(0, 1.1f, 1.3f), new(0, 1.2f, -1.9f), 0.32f, 4, 0.5f)).Build("Caged star");
    }
}
