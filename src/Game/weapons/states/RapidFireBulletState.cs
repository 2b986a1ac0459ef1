namespace Vorax.Weapons;

/// <summary>
/// Automatic fire while the trigger is held, timed by real time so that slow motion does not slow it. The two hands take
/// turns frame by frame and never fire in the same one; what a shot came too late is taken off the next wait, so the rate
/// is the same at every frame rate.
/// </summary>
public sealed class RapidFireBulletState(GrappleGunBase grappleGun, BulletSettings bulletSettings, float rateOfFire)
    : BulletState(grappleGun, bulletSettings)
{
    /// <summary>A press waits for its turn like a held trigger.</summary>
    public bool isStrict { get; init; }

    private float timer;
    private int frameFireMask;

    /// <summary>Pressed or held in the other hand's frame: a click that is over by the next one is still a shot.</summary>
    private bool isNext;

    public override void Enter()
    {
        base.Enter();
        frameFireMask = grappleGun.hand == InputManager.Hand.LeftHand ? 0 : 1;
    }

    public override void Execute()
    {
        bool wasNext = isNext;
        isNext = false;
        if (!MayShoot)
            return;
        var clock = grappleGun.Clock;
        var controller = grappleGun.controller;
        float ready = MathF.BitIncrement(rateOfFire);
        timer = controller.indexTriggerDown && !isStrict ? ready : timer + clock.UnscaledDeltaTime;
        // Whoever does not fire, on a rope for example, saves up no more than his next shot.
        if (!controller.indexTriggerPressed && !wasNext)
            timer = Math.Min(timer, ready);
        else if (clock.FrameNumber % 2 != frameFireMask)
            isNext = timer > rateOfFire;
        else if (timer > rateOfFire)
            Fire();
    }

    protected override void Fire()
    {
        base.Fire();
        timer -= rateOfFire;
    }
}
