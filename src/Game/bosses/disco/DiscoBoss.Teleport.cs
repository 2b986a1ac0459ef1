namespace Vorax.Bosses;

// How it vanishes and appears elsewhere.
public sealed partial class DiscoBoss
{
    /// <summary>Seconds in which it is nowhere.</summary>
    private const float teleportDelay = 1;

    /// <summary>Carries a <see cref="TeleportEffect"/>.</summary>
    public Template? teleportEffectPrefab;

    /// <summary>What shots and hooks hit. It is away while the boss changes its size: each size would cost the physics a new shape.</summary>
    public GameObject? flesh;

    private readonly Action endEffect;
    private Routine? teleportCoroutine;
    private TeleportEffect? teleportEffect;
    private bool readyToStartProjectilePhase;

    private bool isTeleporting => teleportCoroutine is { IsRunning: true };

    private bool isLeaving => isTeleporting && lifeCycleState == LifeCycleState.Deactivating;

    public void TeleportToPosition(Vector3 position, Action? callback)
    {
        StopTeleportToPosition();
        teleportCoroutine = StartRoutine(DoTeleportToPosition(position, callback));
    }

    public void StopTeleportToPosition()
    {
        StopRoutine(teleportCoroutine);
        teleportCoroutine = null;
        ForgetEffect();
        SetScale(Vector3.One);
    }

    /// <summary>Whoever has beaten the player leaves as he always does.</summary>
    public override void Despawn(bool silent)
    {
        if (!silent && isAlive && !isDying && !isTeleporting && IsDecidedHere)
        {
            BeginSpawnOut();
            teleportCoroutine = StartRoutine(Leave());
        }
        else if (silent || !isLeaving)
            base.Despawn(silent);
    }

    private IEnumerator<Wait> Leave()
    {
        Next(Vanishes);
        yield return Wait.Run(FollowEffect(Vector3.Zero));
        Despawn(silent: true);
    }

    private IEnumerator<Wait> DoTeleportToPosition(Vector3 position, Action? callback)
    {
        Next(Vanishes);
        yield return Wait.Run(FollowEffect(Vector3.Zero));
        invulnerable = true;
        Position = position;
        yield return Wait.Seconds(teleportDelay);
        Next(Appears);
        yield return Wait.Run(FollowEffect(Vector3.One));
        invulnerable = false;
        teleportCoroutine = null;
        if (!readyToStartProjectilePhase)
        {
            callback?.Invoke();
            yield break;
        }
        readyToStartProjectilePhase = false;
        ProjectileShield(moveToCenter: true);
    }

    /// <param name="then">Its size in the end.</param>
    private IEnumerator<Wait> FollowEffect(Vector3 then)
    {
        while (FollowsEffect())
            yield return Wait.Frame;
        SetScale(then);
    }

    private TeleportEffect? TakeEffect()
    {
        teleportEffect = SimplePool.Spawn(teleportEffectPrefab, Position, Rotation)?.Get<TeleportEffect>();
        if (teleportEffect is not null)
            teleportEffect.OnEffectComplete += endEffect;
        return teleportEffect;
    }

    private bool FollowsEffect()
    {
        if (teleportEffect is not { } effect)
            return false;
        SetScale(effect.scale);
        return true;
    }

    private void ForgetEffect()
    {
        if (teleportEffect is not null)
            teleportEffect.OnEffectComplete -= endEffect;
        teleportEffect = null;
    }

    private void SetScale(Vector3 scale)
    {
        Object.LocalScale = scale;
        flesh?.SetActive(scale == Vector3.One);
    }
}
