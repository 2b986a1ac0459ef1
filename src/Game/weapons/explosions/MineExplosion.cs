namespace Vorax.Weapons;

/// <summary>An explosion that bursts into smaller ones around it, one after the other.</summary>
public sealed class MineExplosion : Component, IExplodable, IPreloadablePrefab
{
    private const float DistanceInRadii = 1.2f;
    private const float SmallestOrb = 5;
    private const float LargestOrb = 10;

    public Template? miniExplosionOrbPrefab;

    /// <summary>Its scale tells how far away the small ones are.</summary>
    public GameObject? mainExplosionTransform;
    public int orbCount;

    /// <summary>Seconds from one to the next.</summary>
    public float orbDelay;
    public bool explodeOnEnable;

    public readonly AuthoredEvent onExplode = new();

    private readonly Rng looks = new(0);
    private readonly IEnumerable<Wait> orbs;
    private Routine? orbRoutine;

    public MineExplosion() => orbs = ThrowOrbs();

    protected override void OnEnable()
    {
        if (explodeOnEnable)
            Explode();
    }

    protected override void OnDisable() => StopRoutine(orbRoutine);

    public void Explode()
    {
        StopRoutine(orbRoutine);
        orbRoutine = StartRoutine(orbs);
        onExplode.Raise();
    }

    private IEnumerable<Wait> ThrowOrbs()
    {
        for (int i = 0; i < orbCount; i++)
        {
            float distance = (mainExplosionTransform?.Scale.X ?? 1) * DistanceInRadii;
            if (SimplePool.Spawn(miniExplosionOrbPrefab, Position + looks.OnUnitSphere * distance, Quaternion.Identity) is { } orb)
                orb.LocalScale = new Vector3(looks.Range(SmallestOrb, LargestOrb));
            yield return Wait.Seconds(orbDelay);
        }
    }

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload() =>
        miniExplosionOrbPrefab is null ? [] : new Dictionary<Template, int> { [miniExplosionOrbPrefab] = orbCount };

    public GameObject GetGameObject() => Object;
}
