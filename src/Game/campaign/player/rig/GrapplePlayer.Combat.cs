/*
 * Turns the player's speed and kills into fighting power. ArmMelee switches meleeActive with the
 * speed, and only while it is set does Ram pass a touched enemy to Melee, which acts by the
 * enemy's meleeBehaviour. EntityManager_OnKillReported counts kills that follow each other closely
 * and begins a streak at the threshold; a routine then ends it once killStreakRemainingTime runs
 * out.
 */
using System.Numerics;
using Vorax.Campaign.AI;
using Vorax.Campaign.Weapons;
using Vorax.Engine;

namespace Vorax.Campaign;

// Speed is a weapon: who is fast enough rams enemies. Who kills fast enough gets a better pistol for a while.
public sealed partial class GrapplePlayer
{
    private const float damageSpeed = 50;
    private const float meleeDamage = 5;
    private const float meleeBounceSpeedLoss = 10;
    private const float knockbackSpeed = 50;
    private const float KnockbackSpin = 20;
    private const float KnockbackTime = 0.4f;
    private const float killStreakResetTime = 2;
    /// <summary>
    /// The streak ends 4 seconds after its start or 2 seconds after the last kill, whichever is
    /// later: begun at 10 with a last kill at 13, it lasts until 15.
    /// </summary>
    private const float killStreakMinimumTime = 4;
    private const int killStreakThresholdDefault = 15;
    private const int killStreakThresholdEasyMode = 7;

    private int killStreakThreshold = killStreakThresholdDefault;
    /// <summary>
    /// Minus infinity stands for no kill yet, which makes the first kill's gap infinite and starts
    /// the count afresh.
    /// </summary>
    private double lastKillTime = double.NegativeInfinity;
    private double killStreakStartTime = double.NegativeInfinity;
    private Routine? killStreak;

    public event Action<bool>? OnMeleeActive;

    public event Action<bool>? OnKillStreakChanged;

    /// <summary>The player, or something that he owns, has killed.</summary>
    public event Action? OnKill;

    /// <summary>The player is fast enough to hurt whatever gets in the way.</summary>
    public bool meleeActive { get; private set; }

    public bool killStreakActive { get; private set; }

    public int killStreakCount { get; private set; }

    public int pistolShotsLeft { get; set; }

    public int pistolShotsRight { get; set; }

    /// <summary>Seconds until the streak ends, unless another kill prolongs it.</summary>
    public float killStreakRemainingTime =>
        (float)(Math.Max(killStreakStartTime + killStreakMinimumTime, lastKillTime + killStreakResetTime) - Clock.Time);

    /// <summary>
    /// Raises the event only when the speed crosses 50 in either direction, not on each call.
    /// </summary>
    private void ArmMelee()
    {
        bool isFast = speed >= damageSpeed;
        if (isFast == meleeActive)
            return;
        meleeActive = isFast;
        OnMeleeActive?.Invoke(isFast);
    }

    private void Ram(Collider other)
    {
        if (meleeActive && other.Body?.Object.Get<EnemyAI>() is { } enemy)
            Melee(enemy);
    }

    private void Melee(EnemyAI enemy)
    {
        // Read before StopBlink ends the blink, because HurtByMelee still needs to know how the
        // hit came about.
        bool isBlinkHit = blinkActive;
        if (isBlinkHit)
            StopBlink();
        if (enemy.isAlive && enemy.meleeBehaviour != MeleeBehaviour.None)
            World.Sound.Post("Player_UI_Enemy_Melee_Collide", Object);
        switch (enemy.meleeBehaviour)
        {
            case MeleeBehaviour.DamageOnly:
                HurtByMelee(enemy, isBlinkHit);
                break;
            case MeleeBehaviour.BouncePlayer:
                BounceOff(enemy);
                HurtByMelee(enemy, isBlinkHit);
                break;
            case MeleeBehaviour.Knockback:
                // The enemy is thrown along the player's flight with 50 added to his speed: at 60
                // it is given 110. The kill is left to the callback.
                var direction = Maths.NormalizeSafely(rigidbody!.Velocity);
                enemy.Knockback(
                    this, direction, speed + knockbackSpeed, KnockbackSpin, KnockbackTime,
                    () => enemy.Kill(this, DamageTypes.Melee, earnPoints: true));
                break;
        }
        TriggerHapticPulse(0.2f, 0.2f, 1);
    }

    /// <summary>
    /// A blink into an enemy that can be blinked to kills it outright; other hits deal 5 damage.
    /// </summary>
    private void HurtByMelee(EnemyAI enemy, bool isBlinkHit)
    {
        if (isBlinkHit && enemy.canBeBlinkedTo)
            enemy.Kill(this, DamageTypes.Melee, earnPoints: true);
        else
            enemy.Damage(this, DamageTypes.Melee, meleeDamage, false);
    }

    private void BounceOff(EnemyAI enemy)
    {
        var away = Maths.NormalizeSafely(Position - enemy.Position);
        var bounced = Vector3.Reflect(rigidbody!.Velocity, away);
        // Reflecting keeps the speed, of which 10 is then taken: 60 becomes 50. The floor of 0
        // keeps the direction from flipping.
        rigidbody.Velocity = Maths.NormalizeSafely(bounced) * Math.Max(0, bounced.Length() - meleeBounceSpeedLoss);
    }

    private void EntityManager_OnKillReported(
        PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        // A missing killer has no owner and drops out below, as do the player's own death and the
        // end of his own grenades.
        bool isOwnGrenade = killed is Grenade && killed.owner == this;
        if (killer?.owner != this || killed == this || isOwnGrenade)
            return;
        // Must run before lastKillTime is overwritten. Kills at 0, 1.9 and 3.8 seconds belong
        // together; after a gap of 2 the count restarts.
        if (Clock.Time - lastKillTime >= killStreakResetTime)
            killStreakCount = 0;
        lastKillTime = Clock.Time;
        // Kills in the tutorial do not raise the count, yet they still raise OnKill.
        if (GameManager.Instance is not { gameMode: GameManager.GameMode.Tutorial })
            killStreakCount++;
        if (killStreakCount >= killStreakThreshold && !killStreakActive)
            BeginKillStreak();
        OnKill?.Invoke();
    }

    /// <summary>
    /// The start time is set before the routine runs, since the remaining time is reckoned from it.
    /// An older watch is stopped so that two never run together.
    /// </summary>
    private void BeginKillStreak()
    {
        killStreakStartTime = Clock.Time;
        SetKillStreak(true);
        killStreak?.Stop();
        killStreak = StartRoutine(WatchKillStreak());
    }

    private IEnumerator<Wait> WatchKillStreak()
    {
        // Reckoned anew each frame because further kills move the end. When it runs out, the last
        // kill is at least 2 seconds old, so the next one resets the count by itself.
        while (killStreakRemainingTime > 0)
            yield return Wait.Frame;
        SetKillStreak(false);
    }

    /// <summary>
    /// Clears the times as well as the count, so the next kill is treated as a first one.
    /// </summary>
    private void EndKillStreak()
    {
        killStreak?.Stop();
        killStreakCount = 0;
        lastKillTime = double.NegativeInfinity;
        killStreakStartTime = double.NegativeInfinity;
        SetKillStreak(false);
    }

    /// <summary>
    /// Stays silent when nothing changes, and sets the property before the event so that listeners
    /// read the new state.
    /// </summary>
    private void SetKillStreak(bool active)
    {
        if (killStreakActive == active)
            return;
        killStreakActive = active;
        OnKillStreakChanged?.Invoke(active);
    }
}
