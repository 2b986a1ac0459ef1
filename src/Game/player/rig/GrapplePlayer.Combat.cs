namespace Vorax.Player;

// Speed is a weapon: who is fast enough rams enemies. Who kills fast enough gets a better pistol for a while.
public sealed partial class GrapplePlayer
{
    /// <summary>Spawned where the player strikes an enemy with his body.</summary>
    public Template? meleeImpactPrefab;

    private readonly KillStreak killStreak = new();
    private Routine? killStreakEnd;

    public event Action<bool>? OnMeleeActive;

    public event Action<bool>? OnKillStreakChanged;

    /// <summary>The player has struck something with his body.</summary>
    public event Action? OnMelee;

    /// <summary>The player, or something that he owns, has killed.</summary>
    public event Action? OnKill;

    /// <summary>The player is fast enough to hurt whatever gets in the way.</summary>
    public bool meleeActive { get; private set; }

    public bool killStreakActive { get; private set; }

    public int killStreakCount => killStreak.count;

    public int pistolShotsLeft { get; set; }

    public int pistolShotsRight { get; set; }

    /// <summary>Seconds until the streak ends, unless another kill prolongs it.</summary>
    public float killStreakRemainingTime => killStreak.RemainingTime(Clock.Time);

    private void ArmMelee()
    {
        bool isFast = !isAside && Ramming.IsFastEnough(speed);
        if (isFast == meleeActive)
            return;
        meleeActive = isFast;
        OnMeleeActive?.Invoke(isFast);
    }

    private Vector3 BodyMiddle => Position + BodyHeight / 2 * Vector3.UnitY;

    // The part that is struck is hurt, not the whole that carries it.
    private void Ram(Collider other)
    {
        // What of an enemy is dangerous to touch, or only feels about, is no target: the enemy itself is met besides.
        // Nor is a token that one carries: it feels the player from afar.
        if (!meleeActive || other.Object.Layer is Layers.EnemyTouch or Layers.Trigger or Layers.Pickup)
            return;
        switch (other.Object.GetInParents<PlayerEntity>())
        {
            case EnemyShield { isAlive: true } shield:
                FeelMelee(shield);
                shield.Impact(BodyMiddle);
                shield.Damage(this, DamageTypes.Melee, MeleeDamage, false);
                if (!IsDecidedHere)
                    shield.bearer?.Get<NetworkedEnemyData>()?.TriggerMelee(heading, Ramming.HitSpeed(speed), blinkActive);
                break;
            // What players have shot begins within their reach, and hurts none of them.
            case Grenade { damagePlayer: false }:
                break;
            // A shield that has held takes the blow in the place of whoever carries it.
            case GrappleEnemy { isAlive: true, activeShield: not { isAlive: true } } enemy:
                Melee(enemy);
                break;
        }
    }

    private void Melee(GrappleEnemy enemy)
    {
        bool isBlinkHit = blinkActive;
        if (isBlinkHit && EndsBlink(enemy))
            StopBlink();
        var behaviour = enemy is EnemyAI mind ? mind.meleeBehaviour : MeleeBehaviour.DamageOnly;
        if (behaviour == MeleeBehaviour.None)
        {
            TriggerHapticPulse(0.2f, 0.2f, 1);
            return;
        }
        FeelMelee(enemy);
        var direction = heading;
        if (IsDecidedHere)
            Ram(enemy, direction, Ramming.HitSpeed(speed), isBlinkHit);
        else
            ReportRam(enemy, behaviour, direction, isBlinkHit);
        if (behaviour == MeleeBehaviour.BouncePlayer && enemy is { isAlive: true, killed: false })
            rigidbody!.Velocity = Ramming.GlanceOff(rigidbody.Velocity, BodyMiddle, enemy.Position);
    }

    // The server decides; here it shows at once. Whoever has just been put somewhere is fast no more.
    private void ReportRam(GrappleEnemy enemy, MeleeBehaviour behaviour, Vector3 direction, bool isDash)
    {
        if (!Ramming.IsFastEnough(speed))
            return;
        if (enemy is VoraxUnit unit)
            unit.identity?.Get<NetworkedEnemyData>()?.TriggerMelee(direction, Ramming.HitSpeed(speed), isDash, unit.number);
        else
            enemy.Get<NetworkedEnemyData>()?.TriggerMelee(direction, Ramming.HitSpeed(speed), isDash);
        bool kills = behaviour == MeleeBehaviour.Knockback || (isDash && DiesOfDash(enemy));
        GlobalEvents.Instance?.foretold.Add(new Blow(enemy, this, DamageTypes.Melee, kills ? enemy.health : HarmOfRam(enemy)));
    }

    private void FeelMelee(PlayerEntity struck)
    {
        World.Sound.Post("Player_UI_Enemy_Melee_Collide", Object);
        TriggerHapticPulse(0.2f, 0.2f, 1);
        SimplePool.Spawn(meleeImpactPrefab, Vector3.Lerp(BodyMiddle, struck.Position, 0.7f), Maths.LookRotation(heading));
        OnMelee?.Invoke();
    }

    private void EntityManager_OnKillReported(
        PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        bool isOwnGrenade = killed is Grenade && killed.owner == this;
        if (killer?.owner != this || killed == this || isOwnGrenade)
            return;
        bool counts = IMatch.Now is not ({ isTutorial: true } or { isMultiplayer: true });
        if (killStreak.Add(Clock.Time, counts) && !killStreakActive)
            BeginKillStreak();
        OnKill?.Invoke();
    }

    private void BeginKillStreak()
    {
        killStreak.Begin(Clock.Time);
        SetKillStreak(true);
        killStreakEnd?.Stop();
        killStreakEnd = StartRoutine(WatchKillStreak());
    }

    private IEnumerator<Wait> WatchKillStreak()
    {
        while (killStreakRemainingTime > 0)
            yield return Wait.Frame;
        SetKillStreak(false);
    }

    private void EndKillStreak()
    {
        killStreakEnd?.Stop();
        killStreak.Reset();
        SetKillStreak(false);
    }

    private void SetKillStreak(bool active)
    {
        if (killStreakActive == active)
            return;
        killStreakActive = active;
        OnKillStreakChanged?.Invoke(active);
    }
}
