/*
 * Throws a player who touches the platform, then shrinks it to nothing, waits and lets it grow
 * back. Contacts and triggers both lead through Touch to Bounce, which starts one routine for the
 * whole recharge. That routine is kept in bounceCoroutine, and while it runs nobody is thrown. The
 * scale and place noted in OnCreate are the base of all later sizes and positions. The end of a
 * match cuts the recharge short through ResetBounce.
 */
namespace Vorax.Places;

/// <summary>A floating platform that throws up whoever touches it, and is gone until it has recharged.</summary>
public sealed class BounceSpeaker : Component
{
    private const string BounceSound = "Player_UI_Electro_Platform_Bounce";

    /// <summary>Metres a second that the player gains.</summary>
    public float bouncePower = 100;
    public float bounceRechargeTime = 20;

    /// <summary>Throws along its own up axis instead of straight up.</summary>
    public bool relativeBounceDirection;

    /// <summary>Metres that it floats up and down.</summary>
    public float floatingHeight = 5;

    /// <summary>Its size while it comes and goes.</summary>
    public Curve bounceAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);
    public float bounceAnimationTime = 0.3f;

    private Vector3 initialScale;
    private Vector3 initialPosition;
    private float sinOffset;
    private Routine? bounceCoroutine;

    protected override void OnCreate()
    {
        initialScale = Object.LocalScale;
        initialPosition = Position;
        // A random start within one full wave keeps platforms from floating in step.
        sinOffset = World.Random.Range(0, MathF.Tau);
    }

    protected override void OnStart()
    {
        if (IMatch.Now is { } match)
            match.OnGameComplete += GameManager_OnGameComplete;
    }

    protected override void OnDestroy()
    {
        if (IMatch.Now is { } match)
            match.OnGameComplete -= GameManager_OnGameComplete;
    }

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteState) => ResetBounce();

    /// <summary>
    /// Reckoned from initialPosition each frame, so errors don't add up; a height of 5 means from 5
    /// below to 5 above.
    /// </summary>
    protected override void OnFrame() =>
        Position = initialPosition + new Vector3(0, (float)Math.Sin(Clock.Time + sinOffset) * floatingHeight, 0);

    protected override void OnContactEnter(in Contact contact) => Touch(contact.OtherBody);

    protected override void OnTriggerEnter(Collider mine, Collider other) => Touch(other.Body);

    private void Touch(Body? body)
    {
        if (body?.Get<GrapplePlayer>() is { } player)
            Bounce(player, body);
    }

    public void Bounce(GrapplePlayer player, Body rigidbody)
    {
        if (bounceCoroutine is { IsRunning: true })
            return;
        player.ReleaseGrapples();
        rigidbody.Push((relativeBounceDirection ? Object.Up : Vector3.UnitY) * bouncePower, PushKind.Velocity);
        World.Sound.Post(BounceSound, Object);
        bounceCoroutine = StartRoutine(DoBounceRecharge());
    }

    private IEnumerator<Wait> DoBounceRecharge()
    {
        // Reads the curve backwards: with 0.15 of 0.3 seconds left, it is read at 0.5.
        for (float left = bounceAnimationTime; left > 0; left -= TimeManager.deltaTime)
        {
            SetSize(left);
            yield return Wait.Frame;
        }
        // The loop ends without drawing a share of 0, so the size is set outright.
        Object.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(bounceRechargeTime);
        yield return Wait.Run(DoBounceReset());
    }

    private IEnumerator<Wait> DoBounceReset()
    {
        for (float passed = 0; passed < bounceAnimationTime; passed += TimeManager.deltaTime)
        {
            SetSize(passed);
            yield return Wait.Frame;
        }
        Object.LocalScale = initialScale;
    }

    private void SetSize(float time) => Object.LocalScale = initialScale * bounceAnimationCurve.Evaluate(time / bounceAnimationTime);

    /// <summary>Brings it back at once.</summary>
    public void ResetBounce()
    {
        if (bounceCoroutine is not { IsRunning: true })
            return;
        bounceCoroutine?.Stop();
        // Growth starts from nothing even if the platform was still shrinking, and throws stay
        // blocked until it is done.
        bounceCoroutine = StartRoutine(DoBounceReset());
    }
}
