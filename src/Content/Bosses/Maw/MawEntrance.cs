using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>It comes through no gate: the lake boils, a mouth rises out of it, and one arm after the other.</summary>
internal static class MawEntrance
{
    /// <summary>Seconds until it is there, with all its arms.</summary>
    private const float Length = 6.5f;

    private const float MusicBegins = 3.4f;
    private const float Rest = 0.5f;

    public static readonly Template Template = new("Maw entrance", static root =>
    {
        var effect = root.Add<BossSpawnEffect>();
        effect.baseColor = EnemyPalette.Hull;
        AddBoil(root);
        var alpha = Animated.Float(0, value => effect.overlayAlpha = value);
        var arrive = new Clip(Length + Rest)
            .Move(alpha, Curve.Through((0, 1), (MusicBegins, 1), (MusicBegins + 1, 0)))
            .Call(0, effect.OpenVoraxPortal)
            .Call(MusicBegins, effect.SilhouetteCleared)
            .Call(Length, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);
        var animator = root.Add<Animator>();
        var waiting = animator.Base.State("Waiting");
        waiting.To(animator.Base.State("In", arrive)).On("Spawn In");
    });

    private static void AddBoil(GameObject root)
    {
        var boil = new GameObject("Boil", root) { LocalPosition = new(0, 2, 0), LocalRotation = Maths.LookRotation(System.Numerics.Vector3.UnitY) }.Add<ParticleSystem>();
        boil.Duration = 3.2f;
        boil.RatePerSecond = 70;
        boil.Capacity = boil.PreparedRoom = 240;
        boil.Shape = EmissionShape.Cone(16, 105);
        boil.Look = ParticleLook.Glow;
        boil.Glow = 0.6f;
        boil.Color = EnemyPalette.Tangerine.Lit(3);
        boil.OtherColor = EnemyPalette.Amber.Lit(5);
        boil.Speed = new Spread(25, 75);
        boil.Gravity = new(0, -38, 0);
        boil.Life = new Spread(1.2f, 2.6f);
        boil.Size = new Spread(2, 8);
        boil.Stretch = 0.03f;
        boil.ColorOverLife = new ColorGradient((0, Color.White), (0.6f, new Color(0.8f, 0.3f, 0.2f)), (1, Color.Clear));
    }
}
