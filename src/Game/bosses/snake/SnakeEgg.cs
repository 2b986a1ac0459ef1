namespace Vorax.Bosses;

/// <summary>
/// Falls off the tail of the snake and hangs in the air. It goes off after a while, sooner when somebody comes near, and at
/// once when it is shot.
/// </summary>
public sealed class SnakeEgg : GrappleEnemy
{
    /// <summary>Seconds that it hangs there.</summary>
    public float fuse = 6;

    /// <summary>Seconds left once somebody is near. Whoever it falls beside needs half a second to get away.</summary>
    public float shortFuse = 0.55f;
    public float alarmRange = 32;
    public float explosionRange = 18;
    public float explosionDamage = 2;
    public Template? explosionPrefab;

    /// <summary>Swells and trembles, the more the less time is left.</summary>
    public GameObject? shell;

    private float left;

    public override void Initialize()
    {
        base.Initialize();
        left = fuse;
        World.Sound.Post("Enemy_Snake_Boss_Release_Bomb", Object);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isAlive)
            return;
        if (EntityManager.Instance?.FindNearestPlayer(Position) is { } near && Vector3.DistanceSquared(near.Position, Position) < alarmRange * alarmRange)
            left = Math.Min(left, shortFuse);
        left -= TimeManager.deltaTime;
        float alarm = Math.Clamp(1 - left / shortFuse, 0, 1);
        if (shell is not null)
            shell.LocalScale = new Vector3(1 + alarm * (0.5f + 0.2f * MathF.Sin((float)Clock.Time * 50)));
        if (left <= 0)
            Kill(null, DamageTypes.Other, earnPoints: false);
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        new Blast(Position, explosionRange, explosionDamage, DamageTypes.Grenade, this) { damageEnemies = false, damagePlayer = true }.Strike(this);
        return true;
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        Explosion.Show(explosionPrefab, Position, Quaternion.Identity, explosionRange);
    }
}
