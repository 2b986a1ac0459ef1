namespace Vorax.Weapons;

// Whoever is hunted may lead it back to the launcher that has thrown it.
public partial class Missile
{
    /// <summary>So many metres from its thrower it has to have been before it can come home.</summary>
    private const float LongWay = 20;

    private bool hasLeft;

    // As near as its blast reaches: behind whoever flies past the launcher it cuts the corner. Others of its kind let it pass, or a flock
    // would shoot itself down.
    private void WatchForHome()
    {
        if (!damageEnemies || owner is not MissileLauncherEnemy { isAlive: true } thrower)
            return;
        float distance = Vector3.Distance(Position, thrower.Position);
        hasLeft |= distance > LongWay;
        if (!hasLeft || distance > range)
            return;
        PlayerEntity struck = thrower.activeShield.OrNone() is { isAlive: true } shield ? shield : thrower;
        struck.Damage(this, damageType, thrower.healthMax);
        Detonate(true);
    }
}
