namespace Vorax.Bosses;

// The eye: it looks, it twitches in pain, and it burns.
public sealed partial class LaserBoss
{
    private const float SecondsBetweenTwitches = 0.18f;
    private const int LargestTwitch = 20;

    /// <summary>It cannot look into its own head.</summary>
    private const float FarthestLook = 50;

    // The bone of the eye looks along its own -X.
    private static readonly Quaternion LookToBone = Maths.Euler(0, 90, 0);

    public GameObject? eyeBone;

    /// <summary>Where the beam of the eye begins, and its direction.</summary>
    public GameObject? laserTransform;
    public Template? lockedLaserPrefab;
    public Template? laserProjectilePrefab;

    /// <summary>Seconds for which the eye gathers light, and for which it burns.</summary>
    public float laserChargeDuration = 8;
    public float laserFireDuration = 5;

    /// <summary>Share of the way to its next twitch that the eye turns in a second.</summary>
    public float eyeTwitchSpeed = 0.5f;

    private readonly AimedBeam beams;
    private Routine? fireCoroutine;
    private readonly Rng twitches = new(0);
    private Vector3 eyeTwitchVector;
    private float untilNextTwitch;
    private float twitchTimeLeft;

    public bool twitchingEye { get; private set; }

    public void FireLaser()
    {
        if (!isAlive)
            return;
        EndLaser();
        fireCoroutine = StartRoutine(DoFire());
    }

    public void EndLaser()
    {
        if (fireCoroutine is null)
            return;
        StopRoutine(fireCoroutine);
        fireCoroutine = null;
        Next(EyeCloses);
    }

    private IEnumerator<Wait> DoFire()
    {
        Next(EyeGathersLight);
        yield return Wait.Seconds(laserChargeDuration);
        Next(EyeBurns);
        yield return Wait.Seconds(laserFireDuration);
        fireCoroutine = null;
        Next(EyeCloses);
    }

    /// <param name="active">Whether it twitches instead of looking at the player.</param>
    /// <param name="time">Seconds; 0 until somebody ends it.</param>
    public void SetEyeTwitch(bool active, float time)
    {
        twitchingEye = active;
        twitchTimeLeft = time > 0 ? time : float.PositiveInfinity;
        untilNextTwitch = 0;
    }

    private void EndTwitch() => SetEyeTwitch(active: false, time: 0);

    private void TwitchEye()
    {
        if (!twitchingEye)
            return;
        untilNextTwitch -= Clock.DeltaTime;
        twitchTimeLeft -= Clock.DeltaTime;
        if (untilNextTwitch <= 0)
        {
            untilNextTwitch += SecondsBetweenTwitches;
            eyeTwitchVector = new Vector3(0, twitches.Range(-LargestTwitch, LargestTwitch), twitches.Range(-LargestTwitch, LargestTwitch));
        }
        if (twitchTimeLeft <= 0)
            EndTwitch();
    }

    private void TurnEye()
    {
        if (eyeBone is null)
            return;
        if (twitchingEye)
        {
            var twitch = Maths.Euler(eyeTwitchVector);
            eyeBone.LocalRotation = Maths.Slerp(eyeBone.LocalRotation, twitch, eyeTwitchSpeed * TimeManager.deltaTime);
        }
        else if ((IsDecidedHere ? prey : activityTarget) is { } seen)
        {
            var look = Maths.LookRotation(seen.Position - eyeBone.Position, Object.Up);
            eyeBone.Rotation = Maths.RotateTowards(Rotation, look, FarthestLook) * LookToBone;
        }
    }
}
