using static Vorax.AudioManager;
using static Vorax.Player.PlayerHand;

namespace Vorax.Places;

/// <summary>A weapon that hangs on a hook point. Whoever hooks the point has it in that hand.</summary>
public class GunPickup : Pickup, IPreloadablePrefab
{
    private const float DespawnAnimationTime = 1.5f;
    private const float PauseBetweenLooks = 0.5f;

    private static readonly int IsSpawned = AnimatorHashes.IsSpawned;
    private static readonly ValueName OverlayColor = "_OverlayColor";
    private static readonly ValueName OutlineColor = "_OutlineColor";
    private static readonly ValueName Color1 = "_Color1";
    private static readonly ValueName Color2 = "_Color2";
    private static readonly ValueName InteriorColor1 = "_InteriorColor1";
    private static readonly ValueName PlaneY = "_SpawnAnimationPlaneY";
    private static readonly ValueName Progress = "_SpawnAnimationProgress";

    public List<MeshRenderer> gunRenderers = [];
    public MeshRenderer? gunPickupCirclePulseRenderer;
    public MeshRenderer? gunPickupInnerSpawnBeamRenderer;
    public MeshRenderer? gunPickupOuterSpawnBeamRenderer;
    public MeshRenderer? gunPickupParticleSystemRenderer;
    public HandObjects handObjectToSet;
    public Color mainColor = Color.White;

    /// <summary>What the weapon shoots, and how much of it flies at once: it must not be made in the middle of a fight.</summary>
    public IReadOnlyDictionary<Template, int> shots = new Dictionary<Template, int>();

    private readonly ValueBlock values = new();
    private readonly RendererManager look = new();
    private bool playingDespawnAnimation;

    /// <summary>Moved by the animations of coming and going.</summary>
    public float spawnAnimationProgress { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.GetAllInChildren(look.renderers, includeInactive: true);
    }

    public override void Initialize()
    {
        if (isInitialized)
            return;
        base.Initialize();
        playingDespawnAnimation = false;
        spawnAnimationProgress = 0;
        animator?.SetBool(IsSpawned, true);
        StartRoutine(AttachToHookPoint());
        if (IMatch.Now is { isActive: true })
            AudioManager.Instance?.Play(AnnouncementOf(handObjectToSet), Priority.ImmediateIfNotPlaying, Condition.GameStateIsValid);
        animator?.Advance(0);
    }

    private static Announcement AnnouncementOf(HandObjects weapon) => weapon switch
    {
        HandObjects.MissileLauncher => Announcement.SeekboiSpawned,
        HandObjects.GrenadeLauncher => Announcement.BoomieSpawned,
        HandObjects.LaserGun => Announcement.BeamerSpawned,
        HandObjects.ChargeUpGun => Announcement.GrubbSpawned,
        HandObjects.LightningGun => Announcement.ChainLightningSpawned,
        _ => Announcement.None,
    };

    // Hidden until a hook point is free.
    private IEnumerator<Wait> AttachToHookPoint()
    {
        look.SetRenderersEnabled(false);
        yield return Wait.Frame;
        HookPoint? place;
        while ((place = FindFreeHookPoint()) is null)
            yield return Wait.Seconds(PauseBetweenLooks);
        place.SetHookPickup(this);
        look.SetRenderersEnabled(true);
        Paint(place.Position.Y);
    }

    private HookPoint? FindFreeHookPoint()
    {
        HookPoint? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var candidate in EntityManager.Instance?.hookPoints ?? [])
        {
            float distance = Vector3.DistanceSquared(candidate.Position, Position);
            // One that leaves makes room for the next.
            bool isFree = candidate.hookPickup is null or GunPickup { playingDespawnAnimation: true };
            if (!candidate.isHookActive || !isFree || distance >= least)
                continue;
            least = distance;
            nearest = candidate;
        }
        return nearest;
    }

    private void Paint(float hookPointHeight)
    {
        var light = LightOf(mainColor);
        values.Set(OverlayColor, light.WithAlpha(0.05f));
        values.Set(OutlineColor, mainColor);
        values.Set(Color1, mainColor);
        values.Set(Color2, light);
        values.Set(PlaneY, hookPointHeight + 1.5f);
        values.Set(Progress, 0);
        foreach (var renderer in gunRenderers)
            renderer.Push(values);
        gunPickupCirclePulseRenderer?.Push(values);
        gunPickupInnerSpawnBeamRenderer?.Push(values);
        values.Set(Color1, light);
        values.Set(Color2, mainColor);
        gunPickupOuterSpawnBeamRenderer?.Push(values);
        gunPickupParticleSystemRenderer?.OwnMaterial().Values.Set(InteriorColor1, mainColor);
    }

    private static Color LightOf(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        return Color.FromHsv(hue, saturation * 0.35f, Math.Min(1, value + 0.15f));
    }

    public override void Leave()
    {
        if (isInitialized && !playingDespawnAnimation)
            StartLifetimeTimer(DespawnAnimationTime);
    }

    protected override void OnFrame()
    {
        if (lifeTime > 0 && !playingDespawnAnimation && remainingLifetime < DespawnAnimationTime)
        {
            playingDespawnAnimation = true;
            animator?.SetBool(IsSpawned, false);
        }
        values.Set(Progress, spawnAnimationProgress);
        foreach (var renderer in gunRenderers)
            renderer.Push(values);
    }

    public override void Collect(GameObject collector)
    {
        if (collector.GetInParents<PlayerHand>() is { } hand)
            hand.StartRoutine(hand.SetActiveHandObject(handObjectToSet, silent: false));
        base.Collect(collector);
    }

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        foreach (var (shot, count) in shots)
            PrefabPreloadUtility.AddToMap(map, shot, count);
        return map;
    }

    public GameObject GetGameObject() => Object;

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterGunPickup(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterGunPickup(this);
}
