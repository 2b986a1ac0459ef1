namespace Vorax.Player;

/// <summary>
/// A player to all who hunt, hit or push him, whether he sits here or elsewhere. What moves him reaches his rig: here at once, from
/// a server on his own machine, and elsewhere it does nothing.
/// </summary>
public abstract class PlayerBody : PlayerEntity
{
    protected const float MeleeDamage = 5;
    private const float KnockbackSpin = 20;
    private const float KnockbackTime = 0.4f;

    /// <summary>Nobody can get at him, nor he at anybody: he races, or waits for an event to begin.</summary>
    public bool isAside { get; set; }

    /// <summary>Shared time at which he last hurt an enemy.</summary>
    public double foughtAt { get; set; } = double.NegativeInfinity;

    public abstract Vector3 Velocity { get; }

    public abstract GameObject eyes { get; }

    /// <summary>Seconds by which whatever hunts him has to fly ahead of him: elsewhere he sees it late.</summary>
    public virtual float aimAhead => 0;

    public abstract void Push(Vector3 push, PushKind kind);

    /// <summary>Lets go of ropes that hold on that or on a part of it; without it of both.</summary>
    public abstract void ReleaseGrapplesOn(GameObject? whole);

    /// <summary>Puts him elsewhere, free of all ropes.</summary>
    public abstract void Warp(Pose place, Vector3 velocity);

    /// <summary>Ink hits his eyes.</summary>
    public abstract void Blind();

    /// <summary>What his body does to an enemy that he strikes with it.</summary>
    /// <param name="isDash">He came by a blink, which few survive.</param>
    public void Ram(GrappleEnemy whom, Vector3 direction, float speed, bool isDash)
    {
        // A shield takes the blow in the place of whoever carries it. Who blinks to him comes through.
        if (!isDash && whom.activeShield.OrNone() is { isAlive: true } shield)
        {
            shield.Damage(this, DamageTypes.Melee, MeleeDamage);
            return;
        }
        switch (whom is EnemyAI mind ? mind.meleeBehaviour : MeleeBehaviour.DamageOnly)
        {
            case MeleeBehaviour.None:
                return;
            case MeleeBehaviour.Knockback:
                ((EnemyAI)whom).Knockback(this, direction, speed, KnockbackSpin, KnockbackTime, () => whom.Kill(this, DamageTypes.Melee));
                return;
        }
        if (isDash && DiesOfDash(whom))
            whom.Kill(this, DamageTypes.Melee);
        else
            whom.Damage(this, DamageTypes.Melee, HarmOfRam(whom));
    }

    protected static bool DiesOfDash(GrappleEnemy whom) => whom is { canBeBlinkedTo: true, maxMeleeDamage: < 0 };

    protected static float HarmOfRam(GrappleEnemy whom) => whom.maxMeleeDamage < 0 ? MeleeDamage : whom.maxMeleeDamage;
}
