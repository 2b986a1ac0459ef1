namespace Vorax.Bosses;

/// <summary>First a thin light that tells where the beam will be, then the beam; both stay at the place that they come from.</summary>
internal sealed class AimedBeam(PlayerEntity? owner)
{
    private GameObject? lockedLaser;
    private GameObject? activeProjectile;

    public void Aim(Template? template, GameObject source)
    {
        End();
        lockedLaser = SimplePool.Spawn(template, source.Position, source.Rotation);
    }

    public void Burn(Template? template, GameObject source)
    {
        End();
        activeProjectile = SimplePool.Spawn(template, source.Position, source.Rotation);
        activeProjectile?.Get<IWeapon>()?.SetOwner(owner);
    }

    public void Follow(GameObject source)
    {
        lockedLaser?.SetPose(source.Position, source.Rotation);
        activeProjectile?.SetPose(source.Position, source.Rotation);
    }

    public void End()
    {
        Despawn(ref lockedLaser);
        Despawn(ref activeProjectile);
    }

    private static void Despawn(ref GameObject? beam)
    {
        if (beam.Exists())
            SimplePool.Despawn(beam);
        beam = null;
    }
}
