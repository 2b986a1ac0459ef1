namespace Vorax.Enemies;

/// <summary>
/// A bubble around an enemy or one of its parts that is hit in its place. Broken, it grows back after a while or leaves for
/// good. Whoever carries it decides where it is and how large.
/// </summary>
public sealed class EnemyShield : PlayerEntity
{
    private static readonly ValueName RecentImpactsName = "_RecentImpacts";
    private static readonly ValueName HealthName = "_Health";

    public int healthMaxDefault = 6;
    public int healthMaxHardMode = 12;

    /// <summary>Grows back instead of returning to the pool.</summary>
    public bool canRevive = true;
    public float reviveTime = 5;
    public float initialReviveHealth;

    /// <summary>The side on which the shield is whole; without one it stays as it is.</summary>
    public GameObject? shieldForwardTarget;

    /// <summary>The pieces of the bubble. Those that look away from the target shrink and vanish.</summary>
    public ShieldCells? cells;

    /// <summary>One piece for the whole bubble.</summary>
    public MeshRenderer? combinedRenderer;

    /// <summary>Turned towards the target together with what hangs below it.</summary>
    public GameObject? shieldParent;

    public readonly AuthoredEvent onImpact = new();
    public readonly AuthoredEvent onRevive = new();

    private readonly RecentImpacts impacts = new();
    private readonly ValueBlock values = new();
    private readonly List<Collider> parts = [];
    private Routine? shieldReviveCoroutine;
    private Vector3 shownAt;

    /// <summary>What projectiles that ignore shields fly through.</summary>
    public List<Collider> shieldColliders { get; } = [];

    /// <summary>While it is broken: when it will be back, as <see cref="TimeManager.moment"/> counts.</summary>
    public double growsBackAt { get; private set; }

    /// <summary>Whom it guards.</summary>
    public GrappleEnemy? bearer { get; internal set; }

    public override NetworkIdentity? identity => bearer is null ? base.identity : bearer.identity;

    /// <summary>Metres from its middle to its skin.</summary>
    public float radius => shieldColliders is [SphereCollider ball, ..] ? ball.Radius * ball.Object.Scale.X : 0;

    /// <summary>Whether somebody there stands within it, so that it does not keep him from its bearer.</summary>
    public bool Holds(Vector3 point) => Vector3.DistanceSquared(point, Position) < radius * radius;

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.GetAllInChildren(parts, includeInactive: true);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        healthMax = difficulty == LevelSettings.Difficulty.Hard ? healthMaxHardMode : healthMaxDefault;
        health = healthMax;
    }

    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
        shownAt = Position;
        SetShieldActive(true);
        World.Sound.Post("Enemy_Shield_Regen", Object);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopRoutine(shieldReviveCoroutine);
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterShield(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterShield(this);

    /// <summary>Shows a hit as a ripple; the harm comes on its own.</summary>
    public void Impact(Vector3 point)
    {
        impacts.Add(point, Clock.TimeSinceSceneLoad);
        onImpact.Raise();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isAlive)
            return;
        ShowHits();
        FaceTarget();
        cells?.Measure(Position, shieldForwardTarget.OrNone());
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        cells?.Show();
    }

    private void ShowHits()
    {
        impacts.Move(Position - shownAt);
        shownAt = Position;
        values.Set(RecentImpactsName, impacts.Rows);
        values.Set(HealthName, normalizedHealth);
        cells?.Push(values);
        combinedRenderer?.Push(values, slot: 0);
    }

    private void FaceTarget()
    {
        if (combinedRenderer is null || shieldParent is null || !shieldForwardTarget.Exists())
            return;
        var way = shieldForwardTarget.Position - Position;
        if (way != Vector3.Zero)
            shieldParent.Forward = way;
    }

    public void SetShieldActive(bool active)
    {
        cells?.SetShown(active);
        combinedRenderer?.Object.SetActive(active);
        shieldParent?.SetActive(active);
        foreach (var part in parts)
            part.Enabled = active;
    }

    /// <summary>Breaks the shield. Breaking a broken one begins its recovery anew.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        bool hasStood = base.Die(blow, earnPoints);
        ShowDeath();
        if (!canRevive)
        {
            SimplePool.Despawn(Object);
            return hasStood;
        }
        StopRoutine(shieldReviveCoroutine);
        shieldReviveCoroutine = StartRoutine(DoShieldRevive());
        growsBackAt = TimeManager.moment + reviveTime;
        return hasStood;
    }

    protected override void ShowDeath() => SetShieldActive(false);

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        SetShieldActive(true);
    }

    /// <summary>Where others decide about it: so much is left; 0: it is broken.</summary>
    internal void SeeHealth(float left, bool isNews)
    {
        if (left <= 0)
        {
            SeeDeath(null, DamageTypes.Other, isNews);
            health = 0;
        }
        else if (killed)
        {
            Grow(left);
        }
        else if (left != health)
        {
            float lost = health - left;
            health = left;
            if (isNews && lost > 0)
                SeeDamage(lost);
        }
    }

    private IEnumerator<Wait> DoShieldRevive()
    {
        yield return Wait.Seconds(reviveTime);
        ReviveShieldImmediate();
    }

    public void ReviveShieldImmediate() => Grow(canRevive ? initialReviveHealth : null);

    private void Grow(float? grown)
    {
        Initialize();
        if (grown is { } left)
            health = left;
        onRevive.Raise();
    }
}
