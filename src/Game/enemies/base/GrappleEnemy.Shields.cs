namespace Vorax.Enemies;

// An enemy can have two kinds of shield: points that absorb damage, and an object around it that is hit in its place.
public partial class GrappleEnemy
{
    private const float maxShieldAmount = 4;
    private const float shieldLagGracePeriod = 2;

    /// <summary>Size of a shield object compared with the enemy's longest side.</summary>
    private const float ShieldToExtent = 1.35f;

    public Template? startingShield;

    /// <summary>Size of the shield object; 0: to the measure of the enemy.</summary>
    public float shieldScaleOverride;
    public float startingShieldAmount;

    /// <summary>The shield object turns after the enemy instead of with it.</summary>
    public bool lagShieldRotation = true;
    public float shieldRotationRate = 0.5f;

    private readonly List<Collider> shieldParts = [];
    private EnemyShield? shield;
    private float longestExtent;

    /// <summary>Its longest side when it is there as a whole.</summary>
    internal float extent => longestExtent;
    private float storedShieldAmount;

    /// <summary>Points that absorb damage before the health does.</summary>
    public float shieldAmount
    {
        get => storedShieldAmount;
        set => storedShieldAmount = Math.Min(value, maxShieldAmount);
    }

    /// <summary>The side on which its shield object is whole; without one it stays as it was made.</summary>
    protected virtual GameObject? shieldFaces => null;

    /// <summary>The shield object around the enemy. The enemy's own guns shoot through it.</summary>
    public EnemyShield? activeShield
    {
        get => shield;
        set
        {
            if (shield is not null)
            {
                shield.bearer = null;
                shield.OnDespawn -= ActiveShield_OnDespawn;
                LetGunsHit(shield);
            }
            shield = value;
            if (shield is not null)
            {
                shield.bearer = this;
                shield.OnDespawn += ActiveShield_OnDespawn;
                LetGunsIgnore(shield);
            }
        }
    }

    public void AddShield(float value)
    {
        shieldAmount += value;
        if (shieldAmount > 0)
            rendererColorManager?.ShieldAddFlash();
    }

    private void ShowShieldHit()
    {
        rendererColorManager?.ShieldDamageFlash();
        PostOnPlayer("Environment_Play_Shield_Impact");
    }

    public void DestroyShield(bool silent)
    {
        if (shieldAmount > 0)
        {
            rendererColorManager?.DestroyShield();
            if (!silent)
                PostOnPlayer("Enemy_Shield_Destruction");
        }
        shieldAmount = 0;
    }

    public void CreateShield(Template template)
    {
        if (!IsDecidedHere)
            return;
        if (activeShield is not null)
        {
            Log.Warning("There is already an active shield on this object! Unable to create shield.", this);
            return;
        }
        if (template.Specimen.Get<EnemyShield>() is null)
        {
            Log.Warning("An object without an EnemyShield component was passed through CreateShield. Unable to create shield.", this);
            return;
        }
        if (longestExtent == 0)
            MeasureExtent();
        TakeShield(template, shieldScaleOverride > 0 ? shieldScaleOverride : longestExtent * ShieldToExtent);
    }

    private void TakeShield(Template template, float size)
    {
        var bubble = SimplePool.Spawn(template, Position, Rotation)!;
        bubble.LocalScale = new Vector3(size);
        activeShield = bubble.Get<EnemyShield>();
        if (activeShield is not null && shieldFaces is { } ahead)
            activeShield.shieldForwardTarget = ahead;
    }

    /// <summary>Lets this enemy's guns shoot through somebody else's shield while it stands.</summary>
    public void IgnoreShield(EnemyShield other)
    {
        other.OnDespawn += IgnoredShield_OnDespawn;
        LetGunsIgnore(other);
    }

    private void BeginShields()
    {
        if (startingShield is not null && !activeShield.Exists())
            CreateShield(startingShield);
        shieldAmount = 0;
        if (startingShieldAmount > 0)
            AddShield(startingShieldAmount);
    }

    private void EndShields()
    {
        if (activeShield.Exists())
            SimplePool.Despawn(activeShield.Object);
        shieldAmount = 0;
    }

    private void ShowShieldAmount()
    {
        if (shieldAmount > 0)
            rendererColorManager?.SetShieldHealth(Math.Clamp(shieldAmount / maxShieldAmount, 0, 1));
    }

    private void CarryShield()
    {
        if (!activeShield.Exists())
            return;
        var rotation = Rotation;
        if (lagShieldRotation && Clock.Time - birthTime > shieldLagGracePeriod)
        {
            var from = activeShield.Rotation;
            rotation = Maths.RotateTowards(from, rotation, Maths.Angle(from, rotation) * shieldRotationRate * Clock.DeltaTime);
        }
        activeShield.Object.SetPose(Position, rotation);
    }

    private void MeasureExtent()
    {
        var size = GetBounds().Size;
        longestExtent = Math.Max(size.X, Math.Max(size.Y, size.Z));
    }

    private void ActiveShield_OnDespawn(PlayerEntity entity) => activeShield = null;

    private void IgnoredShield_OnDespawn(PlayerEntity entity)
    {
        entity.OnDespawn -= IgnoredShield_OnDespawn;
        LetGunsHit((EnemyShield)entity);
    }

    private void LetGunsIgnore(EnemyShield bubble)
    {
        CollectParts(bubble);
        foreach (var gun in guns)
            gun.collidersToIgnore.AddRange(shieldParts);
    }

    private void LetGunsHit(EnemyShield bubble)
    {
        CollectParts(bubble);
        foreach (var gun in guns)
            gun.collidersToIgnore.RemoveAll(shieldParts.Contains);
    }

    private void CollectParts(EnemyShield bubble)
    {
        shieldParts.Clear();
        bubble.Object.GetAllInChildren(shieldParts, includeInactive: true);
    }
}
