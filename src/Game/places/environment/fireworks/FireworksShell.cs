namespace Vorax.Places;

/// <summary>Climbs, slows down and bursts.</summary>
public sealed class FireworksShell : Component, IPoolable
{
    /// <summary>Shown when it bursts.</summary>
    public GameObject? explosion;

    /// <summary>Returns what is left of it to the pool; off until it has burst.</summary>
    public DespawnAfterDelay? despawnAfterDelay;

    /// <summary>Share of the world's gravity that it feels.</summary>
    public float gravityModifier = 1;

    public readonly AuthoredEvent onInitialize = new();

    private Vector3 velocity;
    private double spawnTime;
    private float lifespan;
    private bool exploded;

    public void Fire(Vector3 launchDirection, float speed, float lifespan)
    {
        velocity = launchDirection * speed;
        this.lifespan = lifespan;
        spawnTime = Clock.Time;
        exploded = false;
    }

    public void Initialize()
    {
        exploded = false;
        onInitialize.Raise();
    }

    public void Cleanup()
    {
        exploded = false;
        ShowExplosion(false);
    }

    public void Unload() { }

    protected override void OnFrame()
    {
        if (exploded)
            return;
        velocity += World.Physics.Gravity * (gravityModifier * Clock.DeltaTime);
        Object.SetPose(Position + velocity * Clock.DeltaTime, Maths.LookRotation(velocity));
        if (Clock.Time - spawnTime > lifespan)
            Explode();
    }

    public void Explode()
    {
        exploded = true;
        ShowExplosion(true);
    }

    private void ShowExplosion(bool shown)
    {
        explosion?.SetActive(shown);
        if (despawnAfterDelay is not null)
            despawnAfterDelay.Enabled = shown;
    }
}
