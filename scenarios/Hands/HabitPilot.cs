/*
 * Flies by holding keys and turning the view: it picks a lantern or an enemy, throws a hook, hangs
 * on the rope and lets go for the next. A caller sets Goal, Watched and Climbs, calls Play once a
 * frame and then reads AimError. Play first brings its memory of ropes and target up to date, then
 * lets just one of Zip, Fall, Hang and GoOn turn the view. These share the target, the hand in use
 * and the times at which things began.
 */
namespace Vorax.Scenarios;

/// <summary>Swings about with one habit.</summary>
internal sealed class HabitPilot(GrapplePlayer rig, ScriptedActions keys, Habit habit, int who) : IPilot
{
    private const float AimedWell = 2.5f;
    private const float NearestHook = 12;
    private const float FarthestHook = 250;
    private const float FarthestCatch = 80;
    private const float FarthestZip = 150;
    private const float UsualSpeed = 60;
    private const float LetGoDistance = 15;
    private const float ClearOfGround = 15;
    private const float ShortestSwing = 0.5f;
    private const float LongestSwing = 5;
    private const float LongestRest = 25;
    private const float LeastSpeed = 2;
    private const float LongestStand = 1.5f;

    /// <summary>Seconds after which a hook that has not bitten has missed.</summary>
    private const float LongestReach = 0.5f;
    private const float LongestAim = 2;

    /// <summary>A hook has to fly to an enemy, at about so many metres a second.</summary>
    private const float HookSpeed = 190;
    private const float LongestCatch = 0.9f;

    /// <summary>He looks round for so long of each so many seconds.</summary>
    private const double LooksBackFor = 1.6;
    private const double LooksBackEvery = 3;

    private const float SecondsBetweenZips = 1.5f;
    private const float SecondsOfZipAim = 0.25f;

    private static readonly PlayerAction[] Hooks = [PlayerAction.HookLeft, PlayerAction.HookRight];

    /// <summary>
    /// In the order of Hooks: whether each hand had a rope in the frame before.
    /// </summary>
    private readonly bool[] wereHooked = new bool[2];
    private readonly Rng chance = new(who);
    private readonly LowFlight? lowFlight = habit.FliesLow ? new LowFlight(rig, keys) : null;
    private GameObject? target;
    private PlayerAction hook = PlayerAction.HookRight;
    private Vector3 targetWas;
    private Vector3 targetSpeed;
    private bool hasMissed;
    /// <summary>
    /// Zero means that no throw is under way, and makes GoOn pick a hand and a target. It is set
    /// again when the key goes down, so aiming and reaching are timed apart.
    /// </summary>
    private double throwsSince;
    private double hangsSince;
    private double zippedAt;
    /// <summary>
    /// Zero while he aims no zip.
    /// </summary>
    private double aimsZipSince;

    public Vector3 Goal { get; set; }

    public Vector3? Watched { get; set; }

    /// <summary>
    /// Degrees left between view and mark after this frame's turn. Infinite in frames in which he
    /// looks at something else than what he would shoot at.
    /// </summary>
    public float AimError { get; private set; }

    /// <summary>He holds the key for a hook, and looks at something that it could reach.</summary>
    public bool IsThrowing { get; private set; }

    /// <summary>What hangs high up is worth a climb, whatever he does otherwise.</summary>
    public bool Climbs { get; set; }

    /// <summary>
    /// None during a climb, so the rules for low flight drop out and the usual ones for swinging
    /// apply.
    /// </summary>
    private LowFlight? Low => Climbs ? null : lowFlight;

    private double Now => rig.Clock.UnscaledTime;

    private Vector3 Place => rig.Position;

    private Vector3 Velocity => rig.rigidbody!.Velocity;

    /// <summary>
    /// With one hand this is the same hook, so what is written for two hands works for him too.
    /// </summary>
    private PlayerAction OtherHook => habit.UsesOneHand ? hook : hook == PlayerAction.HookRight ? PlayerAction.HookLeft : PlayerAction.HookRight;

    private bool IsTargetEnemy => habit.HooksEnemies && target.Exists() && target.Get<GrappleEnemy>() is not null;

    private PlayerHand HandOf(PlayerAction action) => action == PlayerAction.HookLeft ? rig.handLeft : rig.handRight;

    public void Play()
    {
        AimError = float.PositiveInfinity;
        NoticeLostRopes();
        FollowTarget();
        if (habit.ZipsAndSlows)
            SlowTime();
        // A fixed habit wins over need. For low flight this is only a first word: Swing may hold
        // the same key otherwise later in the frame.
        keys.Hold(PlayerAction.Pull, habit.Pulls ?? (rig.isHooked && !habit.HangsStill && (rig.speed < UsualSpeed || IsSinking)) ? 1 : 0);
        if (habit.ZipsAndSlows && Zip())
            return;
        // The hook has bitten: the throw ends, the time on the rope begins, and enemies may be
        // chosen again.
        if (IsThrowing && HandOf(hook).isHooked)
            (throwsSince, hangsSince, IsThrowing, hasMissed) = (0, Now, false, false);
        if (Low?.IsSliding == true || (Low?.IsHigh == true && !rig.isHooked))
            Fall();
        else if (rig.isHooked && HandOf(hook).isHooked && !IsTimeToGoOn())
            Hang();
        else
            GoOn();
    }

    // Whoever sees that a rope is gone lets go of its key.
    private void NoticeLostRopes()
    {
        for (int i = 0; i < Hooks.Length; i++)
        {
            bool isHooked = HandOf(Hooks[i]).isHooked;
            // Only the change from hooked to free counts. Releasing whenever a hand is free would
            // also break off a throw whose hook is still flying.
            if (wereHooked[i] && !isHooked)
                keys.Release(Hooks[i]);
            wereHooked[i] = isHooked;
        }
    }

    /// <summary>
    /// Looks 1.5 seconds ahead: at height 60, falling at 20 metres a second, he would be at 30,
    /// which is under 40, so he sinks unless the rope carries him.
    /// </summary>
    private bool IsSinking => Velocity.Y < 0 && Place.Y + Velocity.Y * 1.5f < 40 && !IsCarried;

    // Where the rope ends above the ground it needs no pull.
    private bool IsCarried => target.Exists() && target.Position.Y - Vector3.Distance(target.Position, Place) > ClearOfGround;

    private void SlowTime()
    {
        // Starting takes more energy than going on, so the key does not flicker when little is
        // left.
        bool hasEnough = rig.remainingSlowmoTime > (rig.slowmoActive ? 0.05f : SlowmoEnergy.LeastToStart);
        keys.Hold(PlayerAction.SlowMotion, hasEnough ? 1 : 0);
    }

    // Right button down, aim, let go.
    private bool Zip()
    {
        // The pause and the checks hold only for a new zip; one that he already aims is carried
        // through.
        if (aimsZipSince == 0 && (Now < zippedAt + SecondsBetweenZips || !rig.zipEnabled || !rig.hasZip))
            return false;
        if (!target.Exists() || Vector3.Distance(target.Position, Place) > FarthestZip)
            target = Choose(FarthestZip);
        if (target is null)
        {
            keys.Release(PlayerAction.Zip);
            aimsZipSince = 0;
            return false;
        }
        if (aimsZipSince == 0)
            aimsZipSince = Now;
        (throwsSince, IsThrowing) = (0, false);
        keys.Hold(PlayerAction.Zip);
        float left = LookAt(target.Position);
        // The key stays down for at least a quarter of a second, even if he is aimed at once. True
        // tells Play that the zip has this frame for itself.
        if (left > AimedWell || Now < aimsZipSince + SecondsOfZipAim)
            return true;
        keys.Release(PlayerAction.Zip);
        (zippedAt, aimsZipSince, target) = (Now, 0, null);
        return true;
    }

    private void Fall()
    {
        keys.Release(hook);
        keys.Release(PlayerAction.Pull);
        throwsSince = 0;
        AimError = LookAt(Watched ?? Place + Way * 100);
    }

    private void Hang()
    {
        // With 1.6 of each 3 seconds, he looks back at second 7 (remainder 1) and ahead at second
        // 8 (remainder 2). Whoever shoots behind him turns to the one he watches instead.
        bool looksBack = habit.LooksBehind && Now % LooksBackEvery < LooksBackFor && !(habit.ShootsBehind && Watched is not null);
        AimError = LookAt(looksBack ? Place - Velocity * 3 : Watched ?? Place + Way * 100);
        if (looksBack)
            AimError = float.PositiveInfinity;
    }

    private Vector3 Way
    {
        get
        {
            var ahead = Maths.NormalizeSafely((Goal - Place) with { Y = 0 });
            // A goal 55 metres higher gives a lift of 0.5. It never drops under 0.2, so he strives
            // upwards a little even towards a goal below him, except in low flight.
            float lift = habit.FliesLow ? 0 : Math.Clamp((Goal.Y - Place.Y) / 110, 0.2f, 1);
            return Maths.NormalizeSafely(ahead + new Vector3(0, lift, 0));
        }
    }

    private bool IsTimeToGoOn()
    {
        double seconds = Now - hangsSince;
        if (!target.Exists() || !target.Active)
            return true;
        // Whoever pulls and stays where he is tries another way.
        if (rig.speed < LeastSpeed && seconds > LongestStand && !habit.HangsStill)
            return true;
        // Swing stands first because it also works the keys for pulling and locking, and so must
        // run whether or not the time is up.
        if (Low is not null)
            return Low.Swing(target.Position) || seconds > LongestSwing;
        if (habit.HangsStill)
            return seconds > LongestRest;
        var toHook = target.Position - Place;
        if (toHook.Length() < LetGoDistance || seconds > LongestSwing)
            return true;
        // The hook and the goal lie on opposite sides of him.
        bool isPast = Vector3.Dot(toHook, Goal - Place) < 0;
        // He lets go only while he rises, so that he keeps the height. 0.93 means that his flight
        // is within about 22 degrees of the way he wants.
        return Velocity.Y > 0 && seconds > ShortestSwing && (Vector3.Dot(Maths.NormalizeSafely(Velocity), Way) > 0.93f || isPast);
    }

    // The next hook: the rope that hangs in that hand goes first, the other one at once or, for whoever holds both, only with the next.
    private void GoOn()
    {
        if (throwsSince == 0)
        {
            Low?.LetGo();
            // A free hand whose partner hangs on a rope is kept. If the hand in use is hooked, the
            // other one is next; with two ropes that is the older one.
            if (HandOf(hook).isHooked || !(habit.HoldsBoth || HandOf(OtherHook).isHooked))
                hook = OtherHook;
            keys.Release(hook);
            target = Choose(FarthestHook);
            // It takes time to aim at an enemy: so long he hangs on.
            if (!habit.HoldsBoth && !IsTargetEnemy)
                keys.Release(OtherHook);
            throwsSince = Now;
        }
        // Nothing to hook: he looks ahead and starts a new choice in the next frame.
        if (!target.Exists() || !target.Active)
        {
            LookAt(Place + Way * 100);
            (throwsSince, IsThrowing) = (0, false);
            return;
        }
        // As long as a lantern is marked, the hook would fly there.
        bool isAimed = (LookAt(IsTargetEnemy ? WhereItWillBe : target.Position) < AimedWell || habit.PressesEarly)
            && !(IsTargetEnemy && HandOf(hook).activeGrappleGun is { isAimingAtHookPoint: true });
        // The rope that he has just let go of is gone a frame later.
        if (isAimed && !IsThrowing && !HandOf(hook).isHooked)
        {
            (IsThrowing, throwsSince) = (true, Now);
            // The rope kept while he aimed at an enemy goes now, as the new hook flies.
            if (!habit.HoldsBoth)
                keys.Release(OtherHook);
        }
        keys.Hold(hook, IsThrowing ? 1 : 0);
        // Up to 2 seconds for aiming, then 0.5 for a lantern or 0.9 for an enemy. A key pressed at
        // 11.2 for a lantern counts as a miss after 11.7, and until a hook bites, Choose leaves
        // enemies out.
        if (Now > throwsSince + (!IsThrowing ? LongestAim : IsTargetEnemy ? LongestCatch : LongestReach))
        {
            keys.Release(hook);
            (throwsSince, IsThrowing, hasMissed) = (0, false, true);
        }
    }

    private void FollowTarget()
    {
        if (!target.Exists())
            return;
        targetSpeed = (target.Position - targetWas) / rig.Clock.UnscaledDeltaTime;
        targetWas = target.Position;
    }

    // The hook takes his own speed along.
    private Vector3 WhereItWillBe => target!.Position + (targetSpeed - Velocity) * (Vector3.Distance(target.Position, Place) / HookSpeed);

    private GameObject? Choose(float farthest)
    {
        GameObject? best = null;
        // Starts at 0, so a thing rated 0 or less is never taken.
        float most = 0;
        // Who falls or has missed one takes the next lantern.
        if (habit.HooksEnemies && !hasMissed && !IsSinking)
        {
            foreach (var enemy in EntityManager.Instance!.enemies)
                Consider(enemy.Object, enemy.canBeTargeted ? Rate(enemy.Position, FarthestCatch) + 1 : 0, ref best, ref most);
        }
        // An enemy that was found goes before any lantern, however good.
        if (best is not null)
            return best;
        foreach (var point in EntityManager.Instance!.hookPoints)
            Consider(point.Object, point is { isHookActive: true, electrified: false } ? Rate(point.Position, farthest) : 0, ref best, ref most);
        return best;
    }

    private void Consider(GameObject thing, float value, ref GameObject? best, ref float most)
    {
        // Leaving out the present target makes him move on instead of hooking the same thing
        // twice. The ray is last, so only better candidates cost one.
        if (value <= most || thing == target || rig.World.Physics.Linecast(rig.hmdTransform.Position, thing.Position, out _, Layers.Mask(Layers.Environment)))
            return;
        (best, most) = (thing, value);
    }

    private float Rate(Vector3 place, float farthest)
    {
        var way = place - (Place + Velocity * 0.3f);
        float distance = way.Length();
        if (distance < NearestHook || distance > farthest)
            return 0;
        float ahead = Vector3.Dot(way, Maths.NormalizeSafely(habit.HooksBehind ? -Velocity : Goal - Place)) / distance;
        float rise = way.Y / distance;
        // A lantern 95 metres off with ahead 0.8 and rise 0.6 gets 3 + 1.6 + 0.6 - 0.5 = 4.7, and
        // up to 0.3 by chance. A level one straight behind gets 3 - 2 - 0.5 - 2 = -1.5 and is out.
        // In low flight the rating of the rope stands in for the rise.
        return 3 + 2 * ahead + (Low?.Rate(place) ?? rise) - distance / 190 + chance.Range(0, 0.3f) + (rise < 0.05f && !habit.HooksEnemies ? -2 : 0);
    }

    private float LookAt(Vector3 point)
    {
        var (right, up) = new Gaze(rig, keys, 0).To(point);
        float angle = MathF.Sqrt(right * right + up * up);
        // At 600 degrees a second and 60 frames he turns 10 degrees a frame: of 40 degrees that is
        // a share of 0.25, and 30 are left. The lower bound keeps a perfect aim from dividing by
        // zero.
        float share = Math.Min(1, habit.DegreesPerSecond * rig.Clock.UnscaledDeltaTime / Math.Max(angle, 0.001f));
        // A quick flick goes too far and comes back.
        if (share == 1 && angle > AimedWell * 2)
            share += habit.Overshoots;
        keys.Turn(right * share, up * share);
        // With an overshoot of 0.35, 40 degrees leave 14, then 4.9; that is under 5, so the next
        // turn is exact and the swaying ends.
        return angle * MathF.Abs(1 - share);
    }
}
