namespace Vorax.Player;

// A blink: a dash to a point, at home while the world all but stands still.
public sealed partial class GrapplePlayer
{
    internal const float blinkSpeed = 150;
    private const float blinkExitSpeed = 65;
    private const float TimeScaleInBlink = 0.1f;
    private const float TimeScaleAtBlinkEnd = 0.05f;
    private const float BlinkAfterglow = 0.5f;
    private const float BlinkProbeRadius = 0.45f;

    /// <summary>Nearer than this a dash no longer turns towards its prey.</summary>
    private const float DashTurnsUntil = 1;

    /// <summary>So near the end of its way a blink is over.</summary>
    private const float Arrived = 0.01f;

    // Above the feet: what a dash must not carry into anything solid.
    private static readonly float[] DashProbeHeights = [0.1f, BodyHeight / 2, BodyHeight - 0.1f];

    /// <summary>Spawned where a blink ends.</summary>
    public Template? blinkImpactPrefab;

    private int preyLife;
    private Vector3 blinkDirection;
    private Routine? blink;
    private Routine? blinkAfterglow;

    public bool blinkActive { get; private set; }

    /// <summary>Whom the present or the last blink was after.</summary>
    public GrappleEnemy? blinkPrey { get; private set; }

    // Somebody else may have killed it meanwhile, and its pool sent it out again elsewhere.
    private GrappleEnemy? livingPrey => blinkPrey.OrNone() is { isAlive: true } prey && IsStillPrey(prey.Object) ? prey : null;

    /// <summary>Which way the player goes, also while a blink carries a body that has no velocity.</summary>
    public Vector3 heading => blinkActive ? blinkDirection : Maths.NormalizeSafely(rigidbody!.Velocity);

    /// <param name="prey">Who dies of it. Where time goes on during the dash it follows him.</param>
    public void Blink(Vector3 target, GameObject? prey = null)
    {
        if (!blinkEnabled)
            return;
        blink?.Stop();
        blinkPrey = prey?.Get<GrappleEnemy>();
        preyLife = prey is null ? 0 : SimplePool.UseOf(prey);
        blink = StartRoutine(BlinkTo(target, rules.dashMeetsTheWorld ? prey : null));
    }

    public void StopBlink()
    {
        blink?.Stop();
        BlinkFinished();
    }

    private IEnumerator<Wait> BlinkTo(Vector3 target, GameObject? prey)
    {
        var start = Position;
        float way = Vector3.Distance(start, target);
        blinkDirection = Maths.NormalizeSafely(target - start);
        blinkActive = true;
        rigidbody!.Velocity = Vector3.Zero;
        rigidbody.Kinematic = true;
        if (canModifyTime)
            TimeManager.UpdateAlteredTimeScale(TimeScaleInBlink);
        World.Sound.Post("Player_UI_Blink", Object);
        for (float elapsed = 0; Vector3.Distance(start, Position) < way && !TimeManager.isPaused; elapsed += Clock.UnscaledDeltaTime)
        {
            float step = blinkSpeed * rules.dashSpeed.Evaluate(elapsed) * Clock.UnscaledDeltaTime;
            if (prey.OrNone() is { Active: true } flying && IsStillPrey(flying))
            {
                (start, way) = (Position, Vector3.Distance(Position, flying.Position));
                if (way > DashTurnsUntil)
                    blinkDirection = Maths.NormalizeSafely(flying.Position - Position);
            }
            // No farther, or after a long frame he would come out behind the wall that his prey is in front of.
            step = Math.Min(step, way - Vector3.Distance(start, Position));
            if (rules.dashMeetsTheWorld ? IsSolidAhead(step) : WallEndsBlink(step))
                break;
            rigidbody.Carry(blinkDirection * step);
            if (Vector3.Distance(start, Position) >= way - Arrived)
            {
                StrikePrey();
                break;
            }
            yield return Wait.Frame;
        }
        BlinkFinished();
    }

    // Time all but stands still: the way may be over before the physics has felt any touch, or felt only a shield.
    private void StrikePrey()
    {
        if (livingPrey is { } prey && prey.IsValidBlinkTarget())
            Melee(prey);
    }

    /// <summary>Whoever else is in the way of a blink dies of it, too, but does not keep it from its prey.</summary>
    private bool EndsBlink(GrappleEnemy struck) =>
        struck == blinkPrey || !struck.canBeBlinkedTo || livingPrey is null;

    private bool IsStillPrey(GameObject prey) => SimplePool.UseOf(prey) == preyLife;

    // A body carried by hand meets no wall by itself.
    private bool WallEndsBlink(float step)
    {
        var middle = Position + BodyHeight / 2 * Vector3.UnitY;
        return World.Physics.SphereCast(middle, BlinkProbeRadius, blinkDirection, out var hit, step, Layers.Mask(Layers.ArenaBounds, Layers.Environment))
            && hit.Object.Get<ReboundSurface>() is { isActive: true, stopBlinkOnContact: true };
    }

    private bool IsSolidAhead(float step)
    {
        foreach (float height in DashProbeHeights)
        {
            var from = Position + height * Vector3.UnitY;
            if (World.Physics.Raycast(from, blinkDirection, out _, step + BlinkProbeRadius, SolidMask | Layers.Mask(Layers.ArenaBounds)))
                return true;
        }
        return false;
    }

    private void BlinkFinished()
    {
        if (!blinkActive)
            return;
        World.Sound.Post("Player_UI_Dash_Impact", Object);
        rigidbody!.Kinematic = false;
        if (blinkDirection != Vector3.Zero)
            rigidbody.Velocity = blinkDirection * blinkExitSpeed;
        var roll = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, World.Random.Range(-MathF.PI, MathF.PI));
        SimplePool.Spawn(blinkImpactPrefab, Position - blinkDirection * 0.05f, Maths.LookRotation(blinkDirection) * roll);
        if (canModifyTime)
            TimeManager.UpdateAlteredTimeScale(TimeScaleAtBlinkEnd);
        blinkActive = false;
        blinkAfterglow = StartRoutine(ComeBackToSpeed());
    }

    private IEnumerator<Wait> ComeBackToSpeed()
    {
        if (canModifyTime)
            TimeManager.UndoAlterTimeScale(silent: false, immediate: false);
        yield return Wait.RealSeconds(BlinkAfterglow);
    }

    private void EndBlinkAfterglow()
    {
        if (blinkAfterglow is not { IsRunning: true })
            return;
        blinkAfterglow?.Stop();
        if (canModifyTime)
            TimeManager.UndoAlterTimeScale(silent: false, immediate: true);
    }
}
