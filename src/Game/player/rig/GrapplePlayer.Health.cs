namespace Vorax.Player;

// Being hurt, and what follows: a short protection, death, or another try.
public sealed partial class GrapplePlayer
{
    private const float CriticalHealth = 0.3f;
    private const float easyDamageCooldownTimer = 3;
    private const float normalDamageCooldownTimer = 1.1f;
    private const float hardDamageCooldownTimer = 1.1f;

    private float damageCooldownTimer = normalDamageCooldownTimer;
    private PlayerEntity? lastDamagingEntity;
    private Routine? damageCooldown;

    public event Action? OnRespawn;

    public bool healthCritical { get; private set; }

    /// <summary>Out of the level, where he is brought back as he is.</summary>
    public int falls { get; private set; }

    private void ListenToHealth()
    {
        OnDamageReported += PlayHurtSound;
        onHealthNormalizedChanged.Add(WatchHealth);
        ListenToRegistry();
    }

    private void PlayHurtSound(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        bool burns = damageType is DamageTypes.Laser or DamageTypes.Grenade or DamageTypes.Missile;
        World.Sound.Post(burns ? "UI_Player_Hit_Burn" : "Player_UI_Play_Take_Damage", Object);
    }

    private void WatchHealth(float normalized)
    {
        bool isCritical = normalized is > 0 and <= CriticalHealth;
        if (isCritical && !healthCritical)
            World.Sound.Post("UI_Vital_Signs_Critical", Object);
        healthCritical = isCritical;
    }

    /// <summary>After a hit nothing hurts for a while but the beam that already did.</summary>
    protected override void Suffer(in Blow blow)
    {
        // What goes on hurting is not kept off by the last hit, and keeps off no other.
        if (blow.isSteady)
        {
            base.Suffer(blow);
            return;
        }
        bool isSameBeam = blow.By == lastDamagingEntity && blow.Type is DamageTypes.Electricity or DamageTypes.Laser;
        if (damageCooldown is { IsRunning: true } && !isSameBeam)
            return;
        base.Suffer(blow);
        lastDamagingEntity = blow.By;
        if (damageCooldownTimer > 0 && damageCooldown is not { IsRunning: true })
            damageCooldown = StartRoutine(CoolDownDamage());
    }

    private IEnumerator<Wait> CoolDownDamage()
    {
        yield return Wait.Seconds(damageCooldownTimer);
    }

    public override void Heal(float amount)
    {
        if (!killed && health < healthMax)
            World.Sound.Post("Player_UI_Play_Health_Pickup", Object);
        base.Heal(amount);
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        bool fellOnEasy = blow.Type == DamageTypes.Falling && LevelSettings.difficulty == LevelSettings.Difficulty.Easy;
        bool neverEnds = IMatch.Now is { isSandbox: true } or { isMultiplayer: true };
        if (LevelSettings.mods.respawnOnDeath || fellOnEasy || neverEnds)
        {
            Respawn(keepsEverything: fellOnEasy);
            return false;
        }
        return base.Die(blow, earnPoints);
    }

    private void Respawn(bool keepsEverything)
    {
        if (keepsEverything)
            falls++;
        else
            Reset();
        BringBack();
    }

    /// <summary>Puts the player back into the arena as he is.</summary>
    public void BringBack()
    {
        Halt();
        StartPlayerWithVelocity(Vector3.Zero);
        SpawnManager.Instance?.MovePlayerToRespawnPosition();
        RecenterPlayer(resetPosition: false);
        OnRespawn?.Invoke();
    }

    public override void Reset()
    {
        base.Reset();
        StopPlayerImmediate(unhookGrapples: true);
        Get<DeskHands>()?.LevelView();
        ResetToDefaultHandObjects(silent: true);
        falls = 0;
        invulnerable = false;
        immuneToFallThreshold = false;
        ResetEnergy();
        EndKillStreak();
        damageCooldown?.Stop();
        ResetPlayerState();
        pistolShotsLeft = 0;
        pistolShotsRight = 0;
        speedIntervals.Clear();
        environmentContacts.Clear();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        killStreak.SetDifficulty(difficulty);
        damageCooldownTimer = difficulty.Choose(easyDamageCooldownTimer, normalDamageCooldownTimer, hardDamageCooldownTimer);
    }
}
