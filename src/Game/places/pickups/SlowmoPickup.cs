namespace Vorax.Places;

/// <summary>Slows time for whoever flies through it. It stands in a scene and is used up once.</summary>
public sealed class SlowmoPickup : Component, IHoldsUpWave
{
    private const float Afterglow = 2;

    /// <summary>Seconds of real time for which it slows the world.</summary>
    private const float SlowTime = 3;

    public float timeScale = 0.2f;
    public int collectionLayerMask = Layers.Mask(Layers.Player);
    public float lifeTime = 15;

    /// <summary>Nobody has to fetch it.</summary>
    public WaveHold waveHold => WaveHold.None;

    public readonly AuthoredEvent onCollection = new();
    public readonly AuthoredEvent onDeath = new();

    protected override void OnStart() => CallLater(Die, lifeTime);

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (!collectionLayerMask.Contains(other.Body?.Object))
            return;
        // The one before must not end it.
        var last = World.Shared<LastTaken>();
        last.Effect?.Stop();
        last.Effect = StartRoutine(SlowDown());
        onCollection.Raise();
        Die();
    }

    // A dash has its own time, and at its end whatever slowed the world before is over. What the player has started meanwhile,
    // a dash or slow motion of his own, is also his to end.
    private IEnumerator<Wait> SlowDown()
    {
        while (EntityManager.Instance?.player.OrNone() is { blinkActive: true })
            yield return Wait.Frame;
        TimeManager.AlterTimeScale(timeScale, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: false);
        yield return Wait.RealSeconds(SlowTime);
        if (EntityManager.Instance?.player.OrNone() is not ({ slowmoActive: true } or { blinkActive: true }))
            TimeManager.UndoAlterTimeScale(silent: false, immediate: false);
    }

    private void Die()
    {
        if (!Enabled)
            return;
        onDeath.Raise();
        CallLater(Object.Destroy, Afterglow);
        Enabled = false;
    }

    private sealed class LastTaken
    {
        public Routine? Effect;
    }
}
