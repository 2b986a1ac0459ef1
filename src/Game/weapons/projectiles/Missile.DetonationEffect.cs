namespace Vorax.Weapons;

// What some show before they go off.
public partial class Missile
{
    private readonly IEnumerable<Wait> detonation;
    private readonly Action<SpawnEffect> forgetDetonationEffect;
    private Routine? detonationRoutine;
    private SpawnEffect? shownDetonation;
    private bool detonationEarnsPoints;

    private bool IsShowingDetonationEffect => detonationRoutine is { IsRunning: true };

    private void BeginDetonationEffect(bool earnPoints)
    {
        detonationEarnsPoints = earnPoints;
        detonationRoutine = StartRoutine(detonation);
    }

    private void StopDetonationEffect()
    {
        StopRoutine(detonationRoutine);
        detonationRoutine = null;
        if (shownDetonation is { } shown)
            shown.OnDespawn -= forgetDetonationEffect;
        shownDetonation = null;
    }

    private IEnumerable<Wait> PlayDetonationEffect()
    {
        movementController?.Idle();
        if (SimplePool.Spawn(detonationEffectPrefab, Position, Rotation)?.Get<SpawnEffect>() is { } effect)
        {
            shownDetonation = effect;
            effect.OnDespawn += forgetDetonationEffect;
            effect.TriggerSpawnIn();
            while (shownDetonation == effect)
            {
                UpdateWithSpawnEffectValues(effect);
                yield return Wait.Frame;
            }
            yield return Wait.EndOfFrame;
            UpdateWithSpawnEffectValues(effect);
        }
        detonationRoutine = null;
        base.GoOff(detonationEarnsPoints);
    }
}
