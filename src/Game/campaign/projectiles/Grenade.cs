using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// Something that explodes, thrown by a player or an enemy. It is an enemy like any other: it can be shot, hooked and is worth
/// points. However its life ends, it goes off, once.
/// </summary>
public class Grenade : GrappleEnemy, IWeapon
{
    public DamageTypes damageType = DamageTypes.Grenade;

    /// <summary>Everybody in range takes all of it.</summary>
    public float damage = 1;
    public float range = 10;
    public bool damageEnemies = true;
    public bool damagePlayer;
    public bool damageObjectives = true;

    /// <summary>Goes off where it bumps into the player.</summary>
    public bool dieOnContactWithPlayer;

    /// <summary>Goes off where it bumps into an enemy, and then at no player.</summary>
    public bool dieOnContactWithEnemy;
    public bool scaleUpOnSpawn;
    public float scaleUpOnSpawnTime = 0.2f;
    public bool detonateOnGameEnd = true;
    public bool randomizeExplosionRotation = true;
    public Template? explosionPrefab;

    private readonly IEnumerable<Wait> growth;
    private readonly DeathHandler explodeAtDeath;
    private readonly Action<LevelData?, GameManager.GameCompleteCondition> explodeAtGameEnd;
    private ParticleSystem? beaconParticleSystem;
    private float[] trailWidths = [];
    private Vector3 originalScale;

    public Grenade() => (growth, explodeAtDeath, explodeAtGameEnd) = (ScaleUp(), Grenade_OnDeath, GameManager_OnGameComplete);

    /// <summary>It has gone off in this life.</summary>
    protected bool detonated { get; set; }

    protected Animator? animator { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        animator = Get<Animator>();
        beaconParticleSystem = Object.GetInChildren<ParticleSystem>();
        originalScale = Object.LocalScale;
        trailWidths = [.. trailRenderers.Select(static trail => trail.WidthFactor)];
    }

    public override void Initialize()
    {
        base.Initialize();
        SetTrailsEmitting(true);
        detonated = false;
        if (scaleUpOnSpawn)
            StartRoutine(growth);
        OnDeath += explodeAtDeath;
        if (GameManager.Instance is not { } match)
            return;
        if (match.IsActive)
            match.OnGameComplete += explodeAtGameEnd;
        else
            Detonate(earnPoints: false);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopAllRoutines();
        OnDeath -= explodeAtDeath;
        if (GameManager.Instance is { } match)
            match.OnGameComplete -= explodeAtGameEnd;
    }

    /// <param name="earnPoints">Whether its end counts as a kill.</param>
    public virtual void Detonate(bool earnPoints)
    {
        if (detonated)
            return;
        // Said first: what it sets off may set it off in turn.
        detonated = true;
        new Blast(Position, range, damage, damageType, owner)
        {
            damageEnemies = damageEnemies,
            damagePlayer = damagePlayer,
            damageObjectives = damageObjectives,
        }.Strike(this);
        ShowExplosion();
        End(damageType, earnPoints);
    }

    protected void ShowExplosion() => Explosion.Show(
        explosionPrefab, Position, randomizeExplosionRotation ? World.Random.Rotation : Quaternion.Identity, range);

    /// <summary>Also takes away what has gone off before it was in play, where nothing can be killed.</summary>
    protected void End(DamageTypes cause, bool earnPoints)
    {
        if (!Kill(this, cause, earnPoints) && !killed)
            Despawn(silent: true);
    }

    /// <summary>Called by animations.</summary>
    public void EmitBeaconParticle() => beaconParticleSystem?.Emit(1);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddEffectToMap(map, explosionPrefab);
        return map;
    }

    /// <summary>An effect, and whatever its parts throw.</summary>
    protected static void AddEffectToMap(Dictionary<Template, int> map, Template? effect)
    {
        AddToMap(map, effect, 1);
        if (effect is null)
            return;
        var parts = new List<IPreloadablePrefab>();
        effect.Specimen.GetAllInChildren(parts, includeInactive: true);
        foreach (var part in parts)
            PrefabPreloadUtility.AddToMap(map, part.GetAllDependentPrefabsToPreload());
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (contact.Other.Body is not { } body)
            return;
        PlayerEntity? met =
            dieOnContactWithEnemy ? body.Get<GrappleEnemy>()
            : dieOnContactWithPlayer ? body.Get<GrapplePlayer>()
            : null;
        if (met is not null)
            Kill(met, DamageTypes.Melee, earnPoints: true);
    }

    protected virtual void Grenade_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType) =>
        Detonate(earnPoints: true);

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition condition)
    {
        if (isAlive && Object.Active && detonateOnGameEnd && !detonated)
            Detonate(earnPoints: false);
    }

    private IEnumerable<Wait> ScaleUp()
    {
        for (float share = 0; share < 1;)
        {
            yield return Wait.EndOfFrame;
            share = Math.Min(share + Clock.DeltaTime / scaleUpOnSpawnTime, 1);
            Object.LocalScale = originalScale * share;
            for (int i = 0; i < trailWidths.Length; i++)
                trailRenderers[i].WidthFactor = trailWidths[i] * share;
        }
    }
}
