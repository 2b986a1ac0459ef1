namespace Vorax.Content.Bosses;

/// <summary>How bosses die: they swell with light, burst all over, and are gone in a last great blast.</summary>
internal static class DeathScenes
{
    private const float FirstOrb = 0.2f;
    private const float FirstExplosion = 1.4f;
    private const float Length = 4;
    private const float Brightest = 3;
    private const float BlastRadius = 6;

    private static readonly Curve Swelling = Curve.Through((0, 0), (FirstExplosion, 0.55f), (Length, 1));

    /// <param name="name">Of the template.</param>
    /// <param name="fire">In which it burns.</param>
    /// <param name="blastRadius">Of each blast, so that it is seen about the body.</param>
    public static Template Laser(string name, Color fire, float blastRadius = BlastRadius) => new(name, root =>
    {
        var death = AddTo<LaserBossDeathExplosion>(root, fire, blastRadius);
        AddClip(root, death, glow => (death.overlayColor, death.outlineColor, death.outlineWidth) = Colors(fire, glow));
    });

    public static Template Missile(string name, Color fire) => new(name, root =>
    {
        var death = AddTo<MissileBossDeathExplosion>(root, fire);
        AddClip(root, death, glow => (death.overlayColor, death.outlineColor, death.outlineWidth) = Colors(fire, glow));
    });

    public static Template Maw(string name, Color fire) => new(name, root =>
    {
        var death = AddTo<MawBossDeathExplosion>(root, fire, blastRadius: 13);
        AddClip(root, death, glow =>
        {
            death.emissionOverlayColor = fire.Lit(glow * Brightest);
            death.bubbleTopColor = fire.Lit(glow * Brightest).WithAlpha(glow);
            death.bubbleBottomColor = Color.White.Lit(glow).WithAlpha(glow);
        });
    });

    /// <summary>One blast of the many, and the size to which it reaches.</summary>
    public static Template Blast(string name, Color fire, float radius) => new(name, root =>
    {
        EffectLibrary.Explosion(root, fire, radius);
        root.Add<DespawnAfterDelay>().delay = 2.5f;
    });

    private static T AddTo<T>(GameObject root, Color fire, float blastRadius = BlastRadius) where T : BossDeathExplosion, new()
    {
        var death = root.Add<T>();
        death.orbPrefab = Orb(fire);
        death.explosionPrefab = Blast("Boss explosion", fire, blastRadius);
        (death.orbCount, death.orbDelay) = (14, 0.11f);
        (death.explosionCount, death.explosionDelay) = (16, 0.13f);
        return death;
    }

    private static (Color Overlay, Color Outline, float Width) Colors(Color fire, float glow) =>
        (Color.Lerp(fire, Color.White, glow).Lit(1 + glow * Brightest).WithAlpha(glow * glow), fire.Lit(1 + glow * Brightest), 6 + 10 * glow);

    private static void AddClip(GameObject root, BossDeathExplosion death, Action<float> show)
    {
        var glow = Animated.Float(0, show);
        root.Add<Animator>().Base.State("Death", new Clip(Length)
            .Move(glow, Swelling)
            .Call(FirstOrb, death.SpawnOrbs)
            .Call(FirstExplosion, death.SpawnExplosions)
            .CallAtEnd(death.CompleteSequence));
    }

    // A metre across; the scene gives it its size.
    private static Template Orb(Color fire) => new("Boss orb", root =>
    {
        EffectLibrary.Gather(root, fire, 0.8f);
        EffectLibrary.Flash(root, fire, 0.6f);
        root.Add<DespawnAfterDelay>().delay = 1.5f;
    });
}
