namespace Vorax.Content.Bosses;

/// <summary>It comes through no gate: the lake boils, a mouth rises out of it, and one arm after the other. So it goes down again.</summary>
internal static class MawEntrance
{
    /// <summary>Seconds until it is there, with all its arms.</summary>
    private const float Length = 6.5f;

    private const float MusicBegins = 3.4f;
    private const float Rest = 0.5f;

    /// <summary>Seconds until all of it has sunk.</summary>
    private const float Sinks = 2;

    public static readonly Template Template = new("Maw entrance", static root =>
    {
        var effect = root.Add<BossSpawnEffect>();
        effect.baseColor = EnemyPalette.Hull;
        var lake = new GameObject("Boil", root) { LocalPosition = new(0, 2, 0), LocalRotation = Maths.LookRotation(Vector3.UnitY) };
        LavaSpray.AddTo(lake, seconds: 3.2f, perSecond: 90, EmissionShape.Cone(16, 105), speed: new(25, 80), size: new(2, 8));
        var alpha = Animated.Float(0, value => effect.overlayAlpha = value);
        var arrive = new Clip(Length + Rest)
            .Move(alpha, Curve.Through((0, 1), (MusicBegins, 1), (MusicBegins + 1, 0)))
            .Call(0, effect.OpenVoraxPortal)
            .Call(MusicBegins, effect.SilhouetteCleared)
            .Call(Length, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);
        var leave = new Clip(Sinks + Rest)
            .Call(0, effect.OpenVoraxPortal)
            .Call(Sinks, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);
        var animator = root.Add<Animator>();
        var waiting = animator.Base.State("Waiting");
        waiting.To(animator.Base.State("In", arrive)).On("Spawn In");
        waiting.To(animator.Base.State("Out", leave)).On("Spawn Out");
    });
}
