using System.Runtime.InteropServices;

namespace Vorax.Weapons;

/// <summary>A beam that burns everybody in it, the harder the more charge it has.</summary>
public sealed class LaserProjectile : Component, IWeapon, IPoolable
{
    /// <summary>Seconds from blow to blow.</summary>
    public const float laserDamageRate = 0.3f;

    /// <summary>Rings follow each other at this distance, in seconds of their way.</summary>
    private const float RingDelay = 1 / 3f;

    private static readonly ValueName innerRadiusPropertyID = "_InnerRadius";
    private static readonly ValueName outerRadiusPropertyID = "_OuterRadius";

    /// <summary>Rings that run along the beam, and what draws them, in the same order.</summary>
    public readonly List<GameObject> laserRings = [];
    public readonly List<MeshRenderer> laserRingRenderers = [];

    /// <summary>What of the beam is seen and felt.</summary>
    public GameObject? laserContainer;
    public int damageLayerMask;

    /// <summary>Form and place of a ring in the second that its way takes.</summary>
    public Curve ringInnerRadius = Curve.Constant(0);
    public Curve ringOuterRadius = Curve.Constant(1);
    public Curve ringPositionZ = Curve.Linear(0, 0, 1, 1);

    /// <summary>Damage of a blow without charge and at full charge.</summary>
    public Vector2 damageFromChargeRange = new(3, 10);

    /// <summary>The beam grows wider with its charge.</summary>
    public bool scaleFromCharge;
    public Vector2 scaleFromChargeRange = new(0.05f, 0.25f);

    private readonly ValueBlock ringPropertyBlock = new();
    private readonly List<EntityInRange> entitiesToDamage = [];
    private readonly Stack<Beam> spareThreats = new();
    private Beam? threat;
    private bool isActive = true;

    private struct EntityInRange(PlayerEntity entity)
    {
        public readonly PlayerEntity entity = entity;
        public Ticks Blows = new(laserDamageRate);
        private readonly int use = SimplePool.UseOf(entity.Object);

        // Who leaves play goes without an exit, and may already live again somewhere else.
        public readonly bool IsThere => entity.Exists() && entity.isAlive && SimplePool.UseOf(entity.Object) == use;
    }

    /// <summary>0 to 1.</summary>
    public float chargeAmount { get; set; } = 1;

    /// <summary>Credited with the damage.</summary>
    public PlayerEntity? owner { get; set; }

    /// <summary>A beam that is switched off stays where it is and neither shows nor burns.</summary>
    public bool laserActive
    {
        get => isActive;
        set
        {
            isActive = value;
            laserContainer?.SetActive(value);
            if (!value)
                entitiesToDamage.Clear();
        }
    }

    public void SetOwner(PlayerEntity? entity) => owner = entity;

    public void SetLength(float len) => Object.LocalScale = Object.LocalScale with { Z = len };

    public void Initialize() { }

    public void Cleanup()
    {
        entitiesToDamage.Clear();
        threat = null;
    }

    public void Unload() { }

    public void AddEntityToDamage(PlayerEntity? entity)
    {
        if (!isActive || entity is not { isAlive: true } || IndexOf(entity) >= 0)
            return;
        entitiesToDamage.Add(new EntityInRange(entity));
        Hurt(entity);
    }

    public void RemoveEntityToDamage(PlayerEntity? entity)
    {
        int index = IndexOf(entity);
        if (index >= 0)
            entitiesToDamage.RemoveAt(index);
    }

    private int IndexOf(PlayerEntity? entity)
    {
        for (int i = 0; i < entitiesToDamage.Count; i++)
        {
            if (entitiesToDamage[i].entity == entity)
                return i;
        }
        return -1;
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (damageLayerMask.Contains(other) && !ThreatensPlayers)
            AddEntityToDamage(other.Body?.Get<PlayerEntity>());
    }

    protected override void OnTriggerExit(Collider mine, Collider other)
    {
        if (damageLayerMask.Contains(other))
            RemoveEntityToDamage(other.Body?.Get<PlayerEntity>());
    }

    // The first frame of a beam is seen, too.
    protected override void OnEnable() => Show();

    protected override void OnFrame()
    {
        Show();
        if (ThreatensPlayers)
            Threaten();
        // Whoever dies of it may take others along, or the beam itself.
        for (int i = entitiesToDamage.Count - 1; i >= 0; i = Math.Min(i, entitiesToDamage.Count) - 1)
            Burn(i);
    }

    private void Burn(int index)
    {
        ref var inside = ref CollectionsMarshal.AsSpan(entitiesToDamage)[index];
        if (!inside.IsThere)
        {
            entitiesToDamage.RemoveAt(index);
            return;
        }
        var entity = inside.entity;
        for (int blows = inside.Blows.Advance(Clock.DeltaTime); blows > 0; blows--)
            Hurt(entity);
    }

    // Where players are elsewhere no collider tells.
    private bool ThreatensPlayers => Layers.Has(damageLayerMask, Layers.Player) && EntityManager.Instance is { threats: not null };

    private void Threaten()
    {
        if (!isActive || laserContainer is null)
        {
            threat = null;
            return;
        }
        if (threat is null)
        {
            if (!spareThreats.TryPop(out threat))
                threat = new Beam(laserDamageRate, Hurt, spareThreats.Push);
            EntityManager.Instance!.threats!.Add(threat.Begin(owner));
        }
        var felt = laserContainer.Scale;
        threat.Burn(World.Network!.Time, laserContainer.Position, laserContainer.TransformPoint(Vector3.UnitZ), felt.X);
    }

    private void Hurt(PlayerEntity entity) => entity.Damage(owner, DamageTypes.Laser, DamageAt(chargeAmount));

    /// <summary>Of each blow.</summary>
    public float DamageAt(float charge) => MathF.Round(float.Lerp(damageFromChargeRange.X, damageFromChargeRange.Y, charge));

    public float WidthAt(float charge) => float.Lerp(scaleFromChargeRange.X, scaleFromChargeRange.Y, charge);

    private void Show()
    {
        if (scaleFromCharge)
        {
            float width = WidthAt(chargeAmount);
            Object.LocalScale = new Vector3(width, width, Object.LocalScale.Z);
        }
        for (int i = 0; i < laserRings.Count; i++)
        {
            float time = (float)((i * RingDelay + Clock.Time) % 1);
            ringPropertyBlock.Set(innerRadiusPropertyID, ringInnerRadius.Evaluate(time));
            ringPropertyBlock.Set(outerRadiusPropertyID, ringOuterRadius.Evaluate(time));
            laserRings[i].LocalPosition = new Vector3(0, 0, ringPositionZ.Evaluate(time));
            laserRingRenderers[i].Push(ringPropertyBlock);
        }
    }
}
