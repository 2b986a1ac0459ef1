namespace Vorax.Places;

/// <summary>Whoever flies through it uncovers a grenade that was laid there. It is gone together with the grenade.</summary>
public sealed class ExplosionGate : Component, IPoolable
{
    /// <summary>What is seen of the gate until somebody comes.</summary>
    public GameObject? explosionTrigger;
    public TimedGrenade? grenadeObject;

    protected override void OnCreate() => grenadeObject?.onDeath.Add(Grenade_onDeath);

    protected override void OnDestroy() => grenadeObject?.onDeath.Remove(Grenade_onDeath);

    public void Initialize() => Uncover(false);

    public void Cleanup() { }

    public void Unload() { }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (other.Object.Layer == Layers.Player)
            Uncover(true);
    }

    private void Uncover(bool uncovered)
    {
        explosionTrigger?.SetActive(!uncovered);
        grenadeObject.OrNone()?.Object.SetActive(uncovered);
    }

    private void Grenade_onDeath() => SimplePool.Despawn(Object);
}
