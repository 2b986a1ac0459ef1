namespace Vorax.Weapons;

/// <summary>A mine: a while after it was laid it wakes, and goes off as soon as somebody comes near.</summary>
public sealed class ProximityGrenade : TimedGrenade
{
    private const float damageEasyMode = 1;
    private const float damageDefault = 2;
    private const float damageHardMode = 3;
    private const float detonationProximityEasyMode = 8;
    private const float detonationProximityDefault = 15;

    /// <summary>Whom it waits for.</summary>
    public int proximityLayerMask;
    public float proximityArmDelay = 2;

    /// <summary>Growth of the trigger after it woke, from 0 to 1.</summary>
    public Curve proximityScaleAnimation = Curve.Linear(0, 0, 1, 1);
    public float detonationProximity = detonationProximityDefault;

    /// <summary>Feels who is near; one metre across at scale 1.</summary>
    public Collider? proximityCollider;

    private readonly List<PlayerEntity> entitiesInRange = [];
    private float awakeFor;

    public float proximityColliderScale => detonationProximity * 2;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        (damage, detonationProximity) = difficulty.Choose(
            (damageEasyMode, detonationProximityEasyMode),
            (damageDefault, detonationProximityDefault),
            (damageHardMode, detonationProximityDefault));
    }

    public override void Initialize()
    {
        // Who was near the last one may be anywhere now.
        entitiesInRange.Clear();
        awakeFor = -proximityArmDelay;
        proximityCollider?.Object.SetActive(false);
        base.Initialize();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (detonated)
            return;
        FeelAround();
        for (int i = 0; i < entitiesInRange.Count; i++)
        {
            bool isJudgedElsewhere = ThreatsToPlayers is not null && entitiesInRange[i] is PlayerBody;
            if (isJudgedElsewhere || Vector3.DistanceSquared(entitiesInRange[i].Position, Position) > detonationProximity * detonationProximity)
                continue;
            Detonate(true);
            return;
        }
    }

    private void FeelAround()
    {
        if (proximityCollider is null)
            return;
        awakeFor += awakeFor < 0 ? Clock.DeltaTime : TimeManager.deltaTime;
        if (awakeFor < 0)
            return;
        proximityCollider.Object.SetActive(true);
        proximityCollider.Object.LocalScale = new Vector3(proximityScaleAnimation.Evaluate(awakeFor) * proximityColliderScale);
        if (awakeFor >= proximityScaleAnimation.LastTime)
            KeepFuse(detonationProximity);
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (EntityBehind(other) is not { } entity)
            return;
        entitiesInRange.Add(entity);
        Next(Warning);
    }

    protected override void OnTriggerExit(Collider mine, Collider other)
    {
        if (EntityBehind(other) is { } entity && entitiesInRange.Remove(entity) && entitiesInRange.Count == 0)
            Next(Calm);
    }

    private PlayerEntity? EntityBehind(Collider collider) =>
        proximityLayerMask.Contains(collider) ? collider.Body?.Get<PlayerEntity>() : null;
}
