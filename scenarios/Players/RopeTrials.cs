namespace Vorax.Scenarios;

/// <summary>
/// Hangs a player on a lantern high above everything else, and measures with nothing but his keys how ropes, pulls and zips move him.
/// </summary>
internal sealed class RopeTrials(World world, GrapplePlayer player, ScriptedActions keys)
{
    /// <summary>Where the lantern has to hang.</summary>
    public static readonly Vector3 Hook = new(0, 900, 0);

    /// <summary>From rest, 30 m beside and 40 m below it.</summary>
    private static readonly Vector3 Beside = Hook - new Vector3(30, 40, 0);

    private float shortest;
    private float longest;

    public GrappleGunBase Gun => player.handRight.activeGrappleGun!;

    public float BottomSpeed { get; private set; }

    public float RopeDrift => longest - shortest;

    /// <summary>The hardest change of speed that the eye has felt on a rope.</summary>
    public float ViewJolt { get; private set; }

    public float IdleReel { get; private set; }

    public (float Slowest, float Fastest) IdleReelBySecond { get; private set; }

    /// <summary>How fast the reel turned a second after the last pull had begun.</summary>
    public float Reel { get; private set; }

    public float ZipSpeed { get; private set; }

    private float Distance => Vector3.Distance(player.Position, Hook);

    public IEnumerator<Wait> SwingOnLockedRope()
    {
        yield return Wait.Run(HookFrom(Beside));
        keys.Tap(PlayerAction.LockRope);
        yield return Wait.Seconds(0.05f);
        shortest = longest = Distance;
        BottomSpeed = 0;
        yield return Wait.Run(Hang(10, () =>
        {
            BottomSpeed = Math.Max(BottomSpeed, player.speed);
            shortest = Math.Min(shortest, Distance);
            longest = Math.Max(longest, Distance);
        }));
        keys.ReleaseAll();
    }

    /// <summary>Watches what the eye feels.</summary>
    public IEnumerator<Wait> Hang(float seconds, Action look)
    {
        var view = new ViewMotion(player.hmdTransform, world.Clock);
        for (double end = world.Clock.Time + seconds; world.Clock.Time < end;)
        {
            yield return Wait.Frame;
            look();
            view.Follow();
        }
        ViewJolt = view.HardestJolt;
    }

    public IEnumerator<Wait> HangWithoutPull()
    {
        yield return Wait.Run(HookFrom(Beside));
        float before = Distance;
        var (slowest, fastest) = (float.MaxValue, 0f);
        for (int second = 0; second < 3; second++)
        {
            float start = Distance;
            yield return Wait.Seconds(1);
            (slowest, fastest) = (Math.Min(slowest, start - Distance), Math.Max(fastest, start - Distance));
        }
        IdleReel = (before - Distance) / 3;
        IdleReelBySecond = (slowest, fastest);
        keys.ReleaseAll();
    }

    public IEnumerator<Wait> PullFor(float seconds)
    {
        yield return Wait.Run(HookFrom(Hook - new Vector3(0, 120, 0)));
        keys.Hold(PlayerAction.Pull);
        yield return Wait.Seconds(seconds);
        keys.Release(PlayerAction.Pull);
        yield return Wait.Seconds(1 - seconds);
        Reel = Gun.upRopeVelocity;
        keys.ReleaseAll();
    }

    public IEnumerator<Wait> Zip()
    {
        yield return Wait.Run(StandAt(Hook + new Vector3(0, 3, -100)));
        keys.Tap(PlayerAction.Zip);
        while (!player.isStarted)
            yield return Wait.Frame;
        ZipSpeed = player.speed;
    }

    /// <summary>Puts the player there at rest, looking at the lantern or at something else.</summary>
    public IEnumerator<Wait> StandAt(Vector3 place, GameObject? other = null)
    {
        keys.ReleaseAll();
        yield return Wait.Frame;
        player.Reset();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = place;
        yield return Wait.Seconds(0.1f);
        LookAt(other?.Position ?? Hook);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> HookFrom(Vector3 place, GameObject? other = null)
    {
        yield return Wait.Run(StandAt(place, other));
        keys.Hold(PlayerAction.HookRight);
        while (!Gun.isHooked)
            yield return Wait.Frame;
    }

    /// <summary>Throws the other hand's hook, again if it misses: whoever flies fast aims at where he was.</summary>
    public IEnumerator<Wait> HookNext(GameObject next, PlayerAction key = PlayerAction.HookLeft)
    {
        var hand = key is PlayerAction.HookLeft ? player.handLeft : player.handRight;
        while (!hand.isHooked)
        {
            keys.Release(key);
            LookAt(next.Position);
            yield return Wait.Frame;
            keys.Hold(key);
            yield return Wait.Frame;
        }
    }

    public void LookAt(Vector3 point)
    {
        var (right, up) = new Gaze(player, keys, 0).To(point);
        keys.Turn(right, up);
    }
}
