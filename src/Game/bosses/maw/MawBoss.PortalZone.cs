namespace Vorax.Bosses;

// The way to its brain and back.
public sealed partial class MawBoss
{
    private const float portalBurstDelay = 20;
    private const float HardPortalBurstDelay = 15;

    /// <summary>As soon as its share of health is gone.</summary>
    private const float AtOnce = 0.001f;
    private const float BurstWarning = 0.2f;
    private const float DelayBeforeTip = 4;
    private const float DelayBetweenTips = 15;

    private static readonly Vector3 WeaponDropPlace = new(0, 175, 0);

    /// <summary>An <see cref="EnemyShield"/> that guards the brain at each visit.</summary>
    public Template? prefabBrainShield;

    /// <summary>Carries a <see cref="MawBossPortal"/>: the way in.</summary>
    public Template? mawBossPortalPrefab;
    public GameObject? mawBossPortalTransform;

    /// <summary>The scene's fog, which the way in exchanges for that of the hollow.</summary>
    public HeightFog? heightFog;

    /// <summary>Where one arrives in the hollow, and comes back when one falls there.</summary>
    public GameObject? mawBossPortalSpawnInTransform;
    public GameObject? mawBossPortalExitPortalTransform;

    /// <summary>The way out.</summary>
    public MawBossPortal? returnPortal;

    /// <summary>Seen just before it spits the player out.</summary>
    public ParticleSystem? portalBurstParticleSystem;

    /// <summary>Waits for the player who comes back.</summary>
    public Template? weaponDropPrefab;

    public readonly AuthoredEvent onMawBossZoneEnter = new();
    public readonly AuthoredEvent onMawBossZoneExit = new();

    /// <summary>Asks the player in, and then again and again.</summary>
    public AudioData? audioDataEnterThePortal;
    public AudioData? audioDataEnterThePortal2;

    // It leaves its ground before it gives back what it has changed there.
    private Ground? home;
    private GameObject? originalRespawnTransform;
    private Routine? portalTip;
    private Routine? portalBurst;
    private bool portalTipPlayed;

    /// <summary>The open way in, while there is one.</summary>
    public MawBossPortal? portalZonePortal { get; private set; }

    public bool isPlayerInPortalZone { get; private set; }

    private void ListenToPortalZone()
    {
        if (returnPortal is not null)
            returnPortal.OnPortalEntered += ReturnPortal_OnPortalEntered;
        if (brainVorax is not null)
            brainVorax.OnVoraxComplete += BrainVorax_OnVoraxComplete;
        if (brain is null)
            return;
        brain.onDeathVFX.Add(Brain_OnDeathVFX);
        brain.OnDeath += Brain_OnDeath;
        brain.onCycleComplete.Add(Brain_onCycleComplete);
    }

    private void StopListeningToPortalZone()
    {
        if (returnPortal is not null)
            returnPortal.OnPortalEntered -= ReturnPortal_OnPortalEntered;
        if (brainVorax is not null)
            brainVorax.OnVoraxComplete -= BrainVorax_OnVoraxComplete;
        if (brain is null)
            return;
        brain.onDeathVFX.Remove(Brain_OnDeathVFX);
        brain.OnDeath -= Brain_OnDeath;
        brain.onCycleComplete.Remove(Brain_onCycleComplete);
    }

    public void CreatePortalZonePortal()
    {
        if (mawBossPortalTransform is { } place
            && SimplePool.Spawn(mawBossPortalPrefab, place.Position, place.Rotation)?.Get<MawBossPortal>() is { } portal)
        {
            portal.heightFog = heightFog;
            portal.spawnInTransform = mawBossPortalSpawnInTransform;
            portal.exitPortalTransform = mawBossPortalExitPortalTransform;
            portal.OnPortalEntered += PortalZonePortal_OnPortalEntered;
            portalZonePortal = portal;
        }
        brainVorax?.SpawnUnits(force: false, prewarm: true);
        if (!portalTipPlayed)
            portalTip = StartRoutine(DoPortalTip());
    }

    public void ClosePortalZonePortal()
    {
        StopRoutine(portalTip);
        if (portalZonePortal is not { } portal)
            return;
        portalZonePortal = null;
        portal.OnPortalEntered -= PortalZonePortal_OnPortalEntered;
        portal.ClosePortal();
    }

    private IEnumerator<Wait> DoPortalTip()
    {
        portalTipPlayed = true;
        yield return Wait.Seconds(DelayBeforeTip);
        Say(audioDataEnterThePortal);
        while (true)
        {
            yield return Wait.Seconds(DelayBetweenTips);
            Say(audioDataEnterThePortal2);
        }
    }

    private void Say(AudioData? line)
    {
        if (line is not null && AudioManager.Instance is { } audio)
            audio.PlayAudio(line, Object, audio.announcerSubtitles);
    }

    private void PortalZonePortal_OnPortalEntered()
    {
        Post("Boss_Maw_Portal_Entry");
        ClosePortalZonePortal();
        StartElectrifyHookPoints();
        FaceArrival();
        WakeBrain();
        switch (LevelSettings.difficulty)
        {
            case LevelSettings.Difficulty.Normal:
                BeginPortalBurst(portalBurstDelay);
                break;
            case LevelSettings.Difficulty.Hard:
                BeginPortalBurst(HardPortalBurstDelay);
                break;
        }
        if (home is not null)
        {
            originalRespawnTransform = home.returnPlace;
            home.returnPlace = mawBossPortalSpawnInTransform;
        }
        isPlayerInPortalZone = true;
        onMawBossZoneEnter.Raise();
    }

    // What circles the brain turns with it: before anybody is there to see that.
    private void FaceArrival()
    {
        if (mawBossPortalSpawnInTransform is { } visitor)
            brain?.Object.LookAt(visitor.Position);
    }

    private void WakeBrain()
    {
        if (brain is null)
            return;
        brain.SetVulnerable(true);
        if (prefabBrainShield is not null)
            brain.CreateShield(prefabBrainShield);
    }

    private void ReturnPortal_OnPortalEntered()
    {
        Post("Boss_Maw_Portal_Exit");
        brainVorax?.DespawnVoraxUnits();
        ClearElectrifiedHookPoints();
        brain?.SetVulnerable(false);
        brain?.activeShield.OrNone()?.Kill(this, DamageTypes.Other);
        CancelPortalBurst();
        ground?.SpawnEntity(weaponDropPrefab, WeaponDropPlace, Quaternion.Identity, null);
        EnableTentacles();
        Play();
        LeavePortalZone();
    }

    private void LeavePortalZone()
    {
        if (home is not null)
            home.returnPlace = originalRespawnTransform;
        isPlayerInPortalZone = false;
        onMawBossZoneExit.Raise();
    }

    /// <summary>Spits the player out after a while.</summary>
    public void BeginPortalBurst(float delay)
    {
        CancelPortalBurst();
        portalBurst = StartRoutine(DoPortalBurst(delay));
    }

    public void CancelPortalBurst() => StopRoutine(portalBurst);

    private IEnumerator<Wait> DoPortalBurst(float delay)
    {
        yield return Wait.Seconds(delay);
        portalBurstParticleSystem?.Play();
        yield return Wait.Seconds(BurstWarning);
        // The way out may still be busy with his last visit. It ends this as soon as it takes him.
        while (isPlayerInPortalZone)
        {
            returnPortal?.WarpPlayer(prey);
            yield return Wait.Frame;
        }
    }

    private void BrainVorax_OnVoraxComplete()
    {
        ClearElectrifiedHookPoints();
        if (brainVorax is not null)
            World.Sound.Post("Enemy_Snake_Boss_Break_Node", brainVorax.Object);
    }

    private void Brain_onCycleComplete()
    {
        isBursting = true;
        if (!BossFrame.isInHub)
            BeginPortalBurst(AtOnce);
    }

    private void Brain_OnDeathVFX()
    {
        if (!IsDecidedHere)
            return;
        ClearElectrifiedHookPoints();
        CancelPortalBurst();
        brainVorax?.DespawnVoraxUnits();
        // Who is inside sees it die.
        StopRoutine(visits);
        isGateOpen = false;
        EntityManager.Instance?.DespawnAllEnemies(bossEnemies, silent: false, home);
        if (!BossFrame.isInHub)
            IMatch.Now?.EndGame(GameManager.GameCompleteCondition.BossKilled);
    }

    private void Brain_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType) =>
        Kill(killingEntity, damageType, earnPoints: true);
}
