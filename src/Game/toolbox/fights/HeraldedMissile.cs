/*
 * Holds a missile's explosion back until a spawned effect has played. GoOff starts a routine that
 * stops the flight, shows the effect and takes over its values each frame; when the effect's
 * OnDespawn clears shownDetonation, the routine calls the base GoOff. Cleanup breaks this chain
 * off at any point.
 */
namespace Vorax.Toolbox;

/// <summary>A missile that stops where it goes off and shows that first.</summary>
public sealed class HeraldedMissile : Missile
{
    private readonly IEnumerable<Wait> detonation;
    private readonly Action<SpawnEffect> forgetDetonationEffect;
    private Routine? detonationRoutine;
    private SpawnEffect? shownDetonation;
    private bool detonationEarnsPoints;

    /// <summary>Carries a <see cref="SpawnEffect"/>.</summary>
    public Template? detonationEffectPrefab;

    public HeraldedMissile()
    {
        // Each enumeration of this one object runs the iterator from its beginning, so it serves
        // more than one detonation. That is why earnPoints reaches it through a field and not a
        // parameter.
        detonation = PlayDetonationEffect();
        // Kept in a field because Cleanup must unsubscribe the same delegate that was added.
        forgetDetonationEffect = _ => shownDetonation = null;
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopRoutine(detonationRoutine);
        detonationRoutine = null;
        // Still subscribed, the old effect's despawn would clear shownDetonation during a later
        // detonation and end that one early.
        if (shownDetonation is { } shown)
            shown.OnDespawn -= forgetDetonationEffect;
        shownDetonation = null;
    }

    protected override void GoOff(bool earnPoints)
    {
        // A second call while the effect plays is ignored, so the first earnPoints stands.
        if (detonated || detonationRoutine is { IsRunning: true })
            return;
        detonationEarnsPoints = earnPoints;
        detonationRoutine = StartRoutine(detonation);
    }

    private IEnumerable<Wait> PlayDetonationEffect()
    {
        SetFlight(false);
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
        // Without an effect the routine comes straight here and the missile goes off with no
        // delay.
        detonationRoutine = null;
        base.GoOff(detonationEarnsPoints);
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, detonationEffectPrefab, 1);
        return map;
    }
}
