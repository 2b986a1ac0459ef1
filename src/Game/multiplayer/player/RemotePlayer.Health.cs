namespace Vorax.Multiplayer;

// On the server: his shield and his death.
public sealed partial class RemotePlayer
{
    private const float MostShield = 25;
    private const float ShieldStep = 5;
    private const double SecondsBeforeShieldGrows = 5;

    /// <summary>After a blow of an enemy nothing of theirs hurts so long. Between players there is no such mercy.</summary>
    private const double SecondsOfMercy = 1.1;

    /// <summary>Whoever ends so soon after a wound was killed by whoever gave it.</summary>
    private const double SecondsOfCredit = 5;

    /// <summary>Online everything that enemies and pickups do to a player counts so often.</summary>
    private const float HealthForPoint = 10;

    internal const ulong XPForKill = 400;

    /// <summary>Seconds beside the way to him.</summary>
    private const double Unaware = 0.1;

    private PlayerEntity? lastHurtBy;
    private double lastHurt = double.NegativeInfinity;
    private double mercyUntil;
    private double fellAt;
    private double nextShieldStep;
    private Routine? comingBack;

    /// <summary>Takes harm before his health does.</summary>
    public float shield { get; private set; } = MostShield;

    /// <summary>Gone for a moment, and then back.</summary>
    public bool isDown { get; private set; }

    public int killCount { get; private set; }

    protected override void Suffer(in Blow blow)
    {
        double now = Clock.UnscaledTime;
        bool isByPlayer = blow.By?.owner is PlayerBody;
        if (!isAlive || invulnerable || (!isByPlayer && !blow.isSteady && now < mercyUntil))
            return;
        if (!isByPlayer && !blow.isSteady)
            mercyUntil = now + SecondsOfMercy;
        Remember(blow.By, now);
        float before = health + shield;
        if (blow.Amount <= shield)
        {
            shield -= blow.Amount;
            TellOfDamage(blow.By, blow.Type, blow.Amount);
        }
        else
        {
            float left = blow.Amount - shield;
            shield = 0;
            base.Suffer(blow with { Amount = left });
        }
        avatar.TellHurt(blow, Math.Min(before, blow.Amount));
    }

    public override void Heal(float amount) => base.Heal(amount * HealthForPoint);

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (isDown || !base.Die(Credited(blow), earnPoints))
            return false;
        comingBack?.Stop();
        comingBack = StartRoutine(ComeBack(Credited(blow).By, blow.Type));
        return true;
    }

    // What ends him by itself was the deed of whoever hurt him last.
    private Blow Credited(in Blow blow) =>
        blow.By is null && lastHurtBy.Exists() && Clock.UnscaledTime - lastHurt < SecondsOfCredit ? blow with { By = lastHurtBy } : blow;

    /// <summary>Whoever is down learns it a moment later, and fires until then.</summary>
    internal bool MayHaveFired(double time, double roundTrip) => !isDown || time < fellAt + roundTrip / 2 + Unaware;

    private void Remember(PlayerEntity? by, double now)
    {
        // What nobody did, such as a charge, gives no credit for an old wound.
        if (by?.owner is { } hurting && hurting != this)
            (lastHurtBy, lastHurt) = (hurting, now);
        nextShieldStep = now + SecondsBeforeShieldGrows;
    }

    /// <summary>Unhurt, as an event begins. Whoever is down comes back so by himself.</summary>
    internal void Refresh()
    {
        if (isDown)
            return;
        health = healthMax;
        shield = MostShield;
    }

    private void Win()
    {
        killCount++;
        avatar.controller?.xp.AddXP(XPForKill);
    }

    private void GrowShield()
    {
        if (shield >= MostShield || Clock.UnscaledTime < nextShieldStep)
            return;
        shield = Math.Min(MostShield, shield + ShieldStep);
        nextShieldStep = Clock.UnscaledTime + 1;
    }

    // Nobody escapes his death by leaving.
    private void EndVisit()
    {
        if (avatar.IsServer && isAlive && lastHurtBy is RemotePlayer victor && victor.Exists() && Clock.UnscaledTime - lastHurt < SecondsOfCredit)
        {
            victor.Win();
            EntityManager.Instance?.ReportKill(victor, this, DamageTypes.Other);
        }
    }

    private void WriteRecord(NetworkedPlayerData record)
    {
        record.lifeCycleState.Set(lifeCycleState);
        record.health.Set(health);
        record.healthMax.Set(healthMax);
        record.shield.Set(shield);
        record.shieldMax.Set(MostShield);
        record.isInvulnerable.Set(invulnerable || isAside);
        record.playerKillCount.Set(killCount);
        record.playerState.Set(isDown ? GrapplePlayer.PlayerState.Disabled : GrapplePlayer.PlayerState.Play);
    }
}
