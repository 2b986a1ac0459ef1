namespace Vorax.Enemies;

/// <summary>What stays at the barrel after the shot, as beams do. Who went back to the pool by himself is let go.</summary>
internal sealed class HeldProjectiles
{
    private readonly List<Held> held = [];

    // A projectile that went back to the pool may already be somebody else's.
    private readonly record struct Held(GameObject Projectile, int Use)
    {
        public bool IsStillHeld => Projectile.Exists() && Projectile.Active && SimplePool.UseOf(Projectile) == Use;
    }

    public void Take(List<GameObject> fired)
    {
        foreach (var projectile in fired)
            held.Add(new Held(projectile, SimplePool.UseOf(projectile)));
    }

    public void Follow(GameObject? barrel)
    {
        held.RemoveAll(static one => !one.IsStillHeld);
        if (barrel is null)
            return;
        foreach (var one in held)
            one.Projectile.SetPose(barrel.Position, barrel.Rotation);
    }

    public void Return()
    {
        foreach (var one in held)
        {
            if (one.IsStillHeld)
                SimplePool.Despawn(one.Projectile);
        }
        held.Clear();
    }
}
