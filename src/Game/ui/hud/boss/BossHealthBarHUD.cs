namespace Vorax.UI;

/// <summary>
/// How far a fight with a boss has come: first a marker for each weak point that guards it, then a row of pips, mirrored about
/// a skull, that break from the outside in with its health.
/// </summary>
public sealed partial class BossHealthBarHUD : Singleton<BossHealthBarHUD>
{
    public enum BossHealthBarPhase
    {
        Spawn = 0,
        WeakPoints = 1,
        HealthBar = 2,
        HealthBarInvulnerable = 3,
        HealthBarCritical = 4,
        Death = 5,
    }

    /// <summary>From the middle to the first pip.</summary>
    private const float FirstPip = 0.5f;

    /// <summary>How far markers stand before the pips.</summary>
    private const float MarkerDepth = 0.15f;

    /// <summary>Health that is a whole number of pips must count as one.</summary>
    private const float Rounding = 0.001f;

    public BossHealthBarBadge centerBossBadge = null!;
    public Template weakPointPrefab = null!;
    public Template pipPrefabL = null!;
    public Template pipPrefabR = null!;
    public int pipsPerSide = 20;
    public float pipSeparation = 0.15f;

    private BossHealthBarPip[] pipsLeft = [];
    private BossHealthBarPip[] pipsRight = [];
    private BossWeakPointMarker[] weakPointMarkers = [];
    private GrappleEnemy? enemy;
    private float lastHealthNormalized = 1;
    private bool playedDeathAnimation;

    public BossHealthBarPhase currentPhase { get; private set; }

    /// <summary>Nothing can hurt him now, although no weak point guards him.</summary>
    public bool isInvulnerable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            for (int i = 0; i < pipsPerSide; i++)
                pipsLeft[i].isGuarded = pipsRight[i].isGuarded = value;
            if (currentPhase is not (BossHealthBarPhase.HealthBar or BossHealthBarPhase.HealthBarInvulnerable))
                return;
            ChoosePhase();
            ShowBadge();
        }
    }

    public int weakPointCount { get; private set; }

    public int remainingWeakPoints { get; private set; }

    /// <summary>Pairs that have not broken yet.</summary>
    public int remainingPips { get; private set; }

    public static bool hudActive => GameSettingsManager.hudActive;

    protected override void Initialize()
    {
        remainingPips = pipsPerSide;
        pipsLeft = AddPips(pipPrefabL, 1);
        pipsRight = AddPips(pipPrefabR, -1);
        Object.SetActive(false);
    }

    protected override void OnDestroy() => StopFollowing();

    /// <param name="bossEnemy">Whose health it shows.</param>
    /// <param name="weakPointCount">None: as many as the boss began with.</param>
    public void Activate(GrappleEnemy bossEnemy, int? weakPointCount = null)
    {
        lastHealthNormalized = 1;
        isInvulnerable = false;
        remainingPips = pipsPerSide;
        SetWeakpointCount(weakPointCount ?? bossEnemy.weakpointMonitor?.originalWeakpoints ?? 0);
        Object.SetActive(true);
        StopFollowing();
        enemy = bossEnemy;
        enemy.onHealthNormalizedChanged.Add(ShowHealth);
        enemy.OnDespawn += Enemy_OnDespawn;
        SetVisible(true);
        centerBossBadge.Reset();
        for (int i = 0; i < pipsPerSide; i++)
        {
            pipsLeft[i].Reset();
            pipsRight[i].Reset();
        }
        foreach (var marker in weakPointMarkers)
            marker.Reset();
        playedDeathAnimation = false;
        hasRisen = false;
        currentPhase = BossHealthBarPhase.Spawn;
        Begin(Spawn());
    }

    /// <summary>One of the weak points is gone. With the last one the health begins to count.</summary>
    public void DestroyWeakpoint()
    {
        if (remainingWeakPoints > 0)
            weakPointMarkers[--remainingWeakPoints].PlayDestroyAnimation();
        if (remainingWeakPoints > 0)
            return;
        TellMusic(lastHealthNormalized);
        ChoosePhase();
        Begin(DespawnWeakPoints());
    }

    public void ResetPips()
    {
        // The health may have changed while there was no pip left to show it.
        lastHealthNormalized = enemy.OrNone()?.normalizedHealth ?? 1;
        Begin(RestorePips());
    }

    public void ResetWeakpoints() => Begin(RestoreWeakPoints());

    /// <summary>Once for each boss.</summary>
    public void PlayDeathAnimation()
    {
        if (playedDeathAnimation)
            return;
        playedDeathAnimation = true;
        Begin(Die());
    }

    /// <summary>Hidden, it is at once where its animations would have led.</summary>
    public void SetVisible(bool visible)
    {
        bool isShown = visible && hudActive && enemy is not null;
        centerBossBadge.Object.SetActive(isShown);
        for (int i = 0; i < pipsPerSide; i++)
        {
            pipsLeft[i].Object.SetActive(isShown);
            pipsRight[i].Object.SetActive(isShown);
        }
        foreach (var marker in weakPointMarkers)
            marker.Object.SetActive(isShown);
        if (enemy is not null && !visible)
            Hurry();
    }

    public void SetWeakpointCount(int count)
    {
        foreach (var marker in weakPointMarkers)
            marker.Object.Destroy();
        weakPointCount = remainingWeakPoints = count;
        weakPointMarkers = new BossWeakPointMarker[count];
        float end = pipSeparation * (pipsPerSide - 1) + FirstPip;
        for (int i = 0; i < count; i++)
        {
            float x = count > 1 ? 2 * end * i / (count - 1) - end : 0;
            weakPointMarkers[i] = Add<BossWeakPointMarker>(weakPointPrefab, new Vector3(x, 0, MarkerDepth));
        }
    }

    private BossHealthBarPip[] AddPips(Template prefab, int side)
    {
        var pips = new BossHealthBarPip[pipsPerSide];
        for (int i = 0; i < pipsPerSide; i++)
            pips[i] = Add<BossHealthBarPip>(prefab, new Vector3(side * (FirstPip + pipSeparation * i), 0, 0));
        return pips;
    }

    private T Add<T>(Template prefab, Vector3 place) where T : class
    {
        var part = prefab.Create(parent: Object);
        part.SetLocalPose(place, Quaternion.Identity);
        return part.Get<T>()!;
    }

    /// <summary>Also when he has been fought for a while already.</summary>
    public void ShowHealth(float health)
    {
        TellMusic(health);
        if (remainingPips == 0)
            return;
        int lost = WholePips(lastHealthNormalized) - WholePips(health);
        if (lost <= 0)
            FlashOutermost();
        for (; lost > 0 && remainingPips > 0; lost--)
            BreakPair();
        lastHealthNormalized = health;
    }

    private void FlashOutermost()
    {
        var (left, right) = (pipsLeft[remainingPips - 1], pipsRight[remainingPips - 1]);
        if (left.currentPhase == BossHealthBarPip.BossHealthBarPipPhase.Active)
            left.PlayDamageAnimation();
        if (right.currentPhase == BossHealthBarPip.BossHealthBarPipPhase.Active)
            right.PlayDamageAnimation();
    }

    private int WholePips(float health) => (int)MathF.Floor(health * pipsPerSide + Rounding);

    private void BreakPair()
    {
        remainingPips--;
        pipsLeft[remainingPips].PlayDestroyAnimation();
        pipsRight[remainingPips].PlayDestroyAnimation();
    }

    private void StopFollowing()
    {
        if (enemy is null)
            return;
        enemy.onHealthNormalizedChanged.Remove(ShowHealth);
        enemy.OnDespawn -= Enemy_OnDespawn;
        enemy = null;
    }

    private void Enemy_OnDespawn(PlayerEntity entity) => PlayDeathAnimation();
}
