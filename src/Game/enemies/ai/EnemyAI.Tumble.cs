namespace Vorax.Enemies;

// Now and then a killed enemy tumbles on its way, or straight down, and bursts only then. By the same dice it does so at once on the screen
// of whoever has shot it, long before his server tells.
public partial class EnemyAI
{
    private const float FallSpeed = 12;
    private const float VeerSpin = 20;
    private const float VeerSpread = 0.3f;
    private const float VeerDrop = 0.5f;

    /// <summary>A step of being knocked back: it bursts at its end.</summary>
    private const byte TumblesToDeath = 1;

    /// <summary>How often a kill makes it tumble away, 0 to 1, and for how long.</summary>
    public float veerChance;
    public float veerTime = 0.3f;
    public Template? veerDeathEffect;

    /// <summary>This screen has shown its death before the server told of it.</summary>
    private bool isForetold;
    private Fall? fall;

    private readonly record struct Fall(double Began, Vector3 From, Quaternion Turned, Vector3 Velocity, Vector3 Spin);

    protected override bool vanishesOnDeath => base.vanishesOnDeath && !IsLastTumble(activity) && fall is null;

    /// <summary>Speed along its path, or 0 when it does not fly along one. Only where it is decided somebody steers it.</summary>
    protected virtual float GetVeerSpeed()
    {
        bool flies = IsDecidedHere
            ? movementController?.movementState is MovementStates.MovingToPosition or MovementStates.FollowingTarget or MovementStates.MovingBetweenPoints
            : warning == AttackSteps.Flies;
        return flies ? movementController?.movementSettings.moveSpeed ?? 0 : 0;
    }

    protected override bool PlayKillEffects(PlayerEntity? killingEntity, Action onComplete)
    {
        if (!Tumbles(out var direction, out float speed))
            return false;
        Knockback(killingEntity, direction, speed, VeerSpin, veerTime, onComplete);
        Next(TumblesToDeath);
        return true;
    }

    public override void ForetellDeath(PlayerEntity? killingEntity, DamageTypes damageType)
    {
        isForetold = true;
        if (Tumbles(out var direction, out float speed))
        {
            dice.Seed(activity.Seed + 1);
            fall = new Fall(Clock.Time, Position, Rotation, direction * speed, dice.InsideUnitSphere * VeerSpin);
            rendererColorManager?.SetVulnerableState(true);
        }
        base.ForetellDeath(killingEntity, damageType);
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        ForgetFall();
    }

    /// <summary>The dice are those of the death that follows, so that all know them.</summary>
    private bool Tumbles(out Vector3 direction, out float speed)
    {
        (direction, speed) = (-Vector3.UnitY, FallSpeed);
        dice.Seed(activity.Seed + 1);
        if (veerChance <= 0 || dice.Value >= veerChance || knockedBack)
            return false;
        if (GetVeerSpeed() is > 0 and var own)
        {
            speed = own;
            float x = dice.Range(-VeerSpread, VeerSpread);
            float y = dice.Range(-VeerSpread, VeerSpread);
            direction = Maths.NormalizeSafely(
                Object.Forward + Object.TransformVector(new Vector3(x, y, 1)) - VeerDrop * Vector3.UnitY);
        }
        return true;
    }

    // The server's own poses of it come too late to show.
    private void FallOn()
    {
        if (fall is not { } way)
            return;
        float seconds = (float)(Clock.Time - way.Began);
        var place = way.From + way.Velocity * seconds + World.Physics.Gravity * (seconds * seconds / 2);
        float spin = way.Spin.Length();
        Object.SetPose(place, Quaternion.CreateFromAxisAngle(Maths.NormalizeSafely(way.Spin), spin * seconds) * way.Turned);
        if (seconds < veerTime)
            return;
        EndFall();
        SimplePool.Spawn(veerDeathEffect, place, Quaternion.Identity);
        Vanish();
    }

    private void EndFall()
    {
        if (fall is not null)
            rendererColorManager?.SetVulnerableState(false);
        fall = null;
    }

    private void ForgetFall()
    {
        EndFall();
        isForetold = false;
    }

    private static bool IsLastTumble(in Activity what) => what is { What: Activities.KnockedBack, Step: TumblesToDeath };
}
