namespace Vorax.Content.Enemies;

/// <summary>
/// The player flies through enemies. What he must feel of them has a collider of its own, which nothing but his body meets;
/// the part above it stays an enemy for hooks, aims and shots. <c>PlayerTouch.AddTo(sting, 0.5f).Hurts()</c> makes a sting.
/// </summary>
public static class PlayerTouch
{
    /// <summary>A ball around the part. The part's body hears of the touch, as a missile must that goes off at it.</summary>
    public static SphereCollider AddTo(GameObject part, float radius)
    {
        var ball = AddTo<SphereCollider>(part);
        ball.Radius = radius;
        return ball;
    }

    /// <summary>Another shape, still to be sized.</summary>
    public static T AddTo<T>(GameObject part) where T : Collider, new()
    {
        var shape = new GameObject("Touch", part) { Layer = Layers.EnemyTouch }.Add<T>();
        shape.IsTrigger = true;
        return shape;
    }

    /// <summary>
    /// He bumps into it and is thrown back. It has a body of its own: that of the part would have to listen to every enemy that it brushes.
    /// </summary>
    public static ReboundSurface ThrowsBack(this Collider touch)
    {
        touch.IsTrigger = false;
        var body = touch.Object.Add<Body>();
        (body.Kinematic, body.UseGravity, body.Interpolate) = (true, false, false);
        return touch.Object.Add<ReboundSurface>();
    }

    /// <summary>Each touch costs health, in the name of the enemy that the part belongs to.</summary>
    public static void Hurts(this Collider touch, int damage = 1)
    {
        var trigger = touch.Object.Add<DamageTrigger>();
        trigger.damageMask = Layers.Mask(Layers.Player);
        trigger.damage = damage;
        trigger.owner = touch.Object.GetInParents<PlayerEntity>(includeInactive: true);
    }

    /// <summary>Costs health for as long as the touch lasts.</summary>
    public static void Burns(this Collider touch, float damagePerSecond)
    {
        var fire = touch.Object.Add<DamageEntitiesInRange>();
        fire.layerMask = Layers.Mask(Layers.Player);
        fire.damagePerSecond = damagePerSecond;
    }
}
