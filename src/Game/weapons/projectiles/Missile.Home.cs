namespace Vorax.Weapons;

// Whoever is hunted may lead it back to the launcher that has thrown it.
public partial class Missile
{
    /// <summary>Metres from its thrower: so far it has to have been, and so near it has to come again.</summary>
    private const float LongWay = 20;
    private const float Home = 5;

    private bool hasLeft;

    // Others of its kind let it pass, or a flock would shoot itself down.
    private void WatchForHome()
    {
        if (!damageEnemies || owner is not MissileLauncherEnemy { isAlive: true } thrower)
            return;
        float distance = Vector3.Distance(Position, thrower.Position);
        hasLeft |= distance > LongWay;
        if (!hasLeft || distance > Home)
            return;
        hasLeft = false;
        PlayerEntity struck = thrower.activeShield.OrNone() is { isAlive: true } shield ? shield : thrower;
        struck.Damage(this, damageType, thrower.healthMax);
        Detonate(true);
    }
}
