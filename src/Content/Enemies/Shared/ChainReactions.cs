namespace Vorax.Content.Enemies;

/// <summary>What an enemy leaves where it dies: a wave of fire that takes along whoever flies too near.</summary>
internal static class ChainReactions
{
    /// <summary>Metres a second at which the fire spreads: slow enough to see it run through a flock.</summary>
    private const float Speed = 40;

    /// <param name="name">Of the template.</param>
    /// <param name="reach">Metres to which it spreads.</param>
    /// <param name="color">Of the fire.</param>
    public static Template Make(string name, float reach, Color color) => new(name, root =>
    {
        root.Layer = Layers.Projectile;
        root.Add<Body>().Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = 1;
        collider.IsTrigger = true;

        var fire = root.Add<KillSphere>();
        fire.layerMask = Layers.Mask(Layers.Enemy);
        fire.growthRate = Speed;
        fire.growthDuration = reach / Speed;
        fire.explosionRadiusParticle = EffectLibrary.Shockwave(root, color.Lit(0.5f), reach);
    });
}
