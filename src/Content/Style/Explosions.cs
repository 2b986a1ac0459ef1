namespace Vorax.Content.Style;

/// <summary>
/// What is seen and heard where something goes off: fire in the middle, and a ring as far as it harms. What it hurts is the affair
/// of whatever goes off.
/// </summary>
internal static class Explosions
{
    private const float Lifespan = 1.8f;

    /// <summary>The fire is smaller than the harm: whoever is near must still see.</summary>
    private const float FireToRange = 0.35f;

    /// <param name="name">Of the template.</param>
    /// <param name="color">Of its fire.</param>
    /// <param name="range">How far it harms; its ring shows that.</param>
    /// <param name="sound">Heard where it happens, if any.</param>
    public static Template Make(string name, Color color, float range, string sound = "") => new(name, root => AddTo(root, color, range, sound));

    /// <summary>The same on an object that does more.</summary>
    public static void AddTo(GameObject root, Color color, float range, string sound = "")
    {
        EffectLibrary.Explosion(root, color, range * FireToRange);
        EffectLibrary.Shockwave(root, color, range);
        var blast = root.Add<ExplosionHookWobble>();
        blast.explosionRadius = range * 3;
        blast.explosionForcePosition = 1500;
        blast.explosionForceRotation = 45;
        // Many at once throw less each.
        var explosion = root.Add<EnemyDeathExplosion>();
        explosion.explosionSound = sound;
        explosion.despawnAfterTime = true;
        explosion.despawnTime = Lifespan;
    }
}
