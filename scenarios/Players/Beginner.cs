namespace Vorax.Scenarios;

/// <summary>
/// Plays for the first time: hooks what catches his eye, reacts late, aims roughly, often forgets to pull or to shoot, and lets
/// go at any moment. Each match makes him a little better.
/// </summary>
internal sealed class Beginner
{
    private const float DegreesPerSecond = 260;

    // What he sees without turning round.
    private const float HalfViewAcross = 50;
    private const float HalfViewUp = 32;
    private const float FarthestSeen = 260;
    private const float FarthestShot = 170;

    /// <summary>Degrees beside the lantern at which he presses the key.</summary>
    private const float AimedEnough = 7;

    /// <summary>Seconds after which he sees that a hook has missed.</summary>
    private const float NoticesMiss = 0.6f;
    private const float LongestShooting = 2.5f;

    /// <summary>Seconds of shots without effect after which he looks for something else.</summary>
    private const float NoticesInVain = 2;

    /// <summary>Radians a second.</summary>
    private const float LooksRoundBy = 2;
    private const float LooksRoundEvery = 4;

    /// <summary>Faster than this nobody pulls who is new to it.</summary>
    private const float FastEnough = 60;
    private const float FearHeight = 60;
    private const float HighEnough = 110;
    private const float FearSpeed = 10;

    /// <summary>Seconds on a charged lantern after which it has hurt him, and he has understood why.</summary>
    private const float NoticesCurrent = 1.2f;

    private readonly GrapplePlayer player;
    private readonly ScriptedActions keys;
    private readonly Rng chance;
    private readonly Gaze gaze;
    private readonly LostSight sight;
    private readonly MawBoss? maw;

    /// <summary>0 in the first match, nearer to 1 with every match played.</summary>
    private readonly float skill;

    /// <summary>What he has shot at in vain.</summary>
    private readonly HashSet<GrappleEnemy> closed = [];

    private HookPoint? lantern;
    private GrappleEnemy? prey;
    private PlayerAction hook = PlayerAction.HookRight;
    private Vector3 error;
    private double now;
    private double decidesAt;
    private double pullsFrom;
    private double pullsUntil;
    private double letsGoAt;
    private double pressedAt;
    private double shootsUntil;
    private double errsAnewAt;
    private float inVain;
    private float burning;
    private bool knowsCurrent;
    private bool wasHooked;

    /// <summary>Keys that he has heard of.</summary>
    public Predicate<PlayerAction> Knows { get; init; } = static _ => true;

    public Beginner(GrapplePlayer player, ScriptedActions keys, LostSight sight, int who, int matchesPlayed)
    {
        this.player = player;
        this.keys = keys;
        this.sight = sight;
        maw = EntityManager.Instance!.enemies.OfType<MawBoss>().FirstOrDefault();
        chance = new Rng(who * 100 + matchesPlayed);
        gaze = new Gaze(player, keys, DegreesPerSecond);
        skill = 1 - MathF.Pow(0.6f, matchesPlayed);
    }

    /// <summary>Where he wants to get, if he has a wish of his own.</summary>
    public Vector3? Goal { get; set; }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        now = player.Clock.UnscaledTime;
        if (now > errsAnewAt)
        {
            error = new Vector3(Error(), Error(), Error());
            errsAnewAt = now + chance.Range(0.3f, 0.7f);
        }
        if (player.isHooked)
            Hang();
        else
            Fly();
        wasHooked = player.isHooked;
    }

    /// <summary>Falling close to the ground he holds on to his rope and pulls.</summary>
    private bool IsFrightened => player.Position.Y < FearHeight && player.rigidbody!.Velocity.Y < -FearSpeed;

    private float Reaction => chance.Range(0.3f, 0.5f) - 0.08f * skill;

    /// <summary>Metres beside the mark for each metre of distance.</summary>
    private float Error() => chance.Range(-1f, 1f) * Maths.Lerp(0.09f, 0.05f, skill);

    private bool Happens(float atFirst, float later) => chance.Value < Maths.Lerp(atFirst, later, skill);

    private void Hang()
    {
        if (!wasHooked)
            PlanSwing();
        bool pulls = Knows(PlayerAction.Pull) && now > pullsFrom && (now < pullsUntil || IsFrightened) && player.speed < FastEnough;
        keys.Hold(PlayerAction.Pull, pulls ? 1 : 0);
        burning = lantern is { electrified: true } ? burning + player.Clock.UnscaledDeltaTime : 0;
        knowsCurrent |= burning > NoticesCurrent;
        if (burning > NoticesCurrent || (now > letsGoAt && !IsFrightened))
        {
            LetGo();
            return;
        }
        if (!Shoot())
            LookAhead();
    }

    private void PlanSwing()
    {
        bool forgets = Happens(0.45f, 0.1f);
        pullsFrom = now + Reaction;
        pullsUntil = forgets ? 0 : pullsFrom + chance.Range(0.2f, 1.4f);
        letsGoAt = now + chance.Range(0.7f, 3.2f);
        shootsUntil = Happens(0.5f, 0.9f) ? now + chance.Range(0.8f, LongestShooting) : 0;
    }

    private void LetGo()
    {
        keys.ReleaseAll();
        lantern = null;
        decidesAt = now + Reaction;
        shootsUntil = Happens(0.3f, 0.6f) ? decidesAt + chance.Range(0.3f, 1f) : 0;
    }

    private bool IsSinking => player.Position.Y < HighEnough || player.rigidbody!.Velocity.Y < -FearSpeed * 2;

    // Without a rope: find a lantern, aim at it, press.
    private void Fly()
    {
        if (wasHooked)
            LetGo();
        keys.Release(PlayerAction.Pull);
        if (now < decidesAt || (now < shootsUntil && !IsSinking && Shoot()))
            return;
        keys.Release(PlayerAction.Fire);
        if (!lantern.Exists())
            Choose();
        if (lantern is null)
        {
            LookRound();
            return;
        }
        float left = gaze.LookAt(Beside(lantern.Position));
        if (pressedAt > 0 && now > pressedAt + NoticesMiss)
        {
            pressedAt = 0;
            LetGo();
        }
        else if (pressedAt == 0 && (left < AimedEnough || Happens(0.004f, 0.001f)))
        {
            hook = chance.Value < 0.7f ? PlayerAction.HookRight : PlayerAction.HookLeft;
            keys.Hold(hook);
            pressedAt = now;
        }
    }

    private void Choose()
    {
        pressedAt = 0;
        lantern = null;
        float best = float.MaxValue;
        var goal = (player.health < FightBot.Hurt ? FightBot.HealthNear(player)?.Position : null) ?? PlaceToGo();
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            float distance = Vector3.Distance(point.Position, player.Position);
            var (right, up) = gaze.To(point.Position);
            if (distance is < 12 or > FarthestSeen || MathF.Abs(right) > HalfViewAcross || MathF.Abs(up) > HalfViewUp || !CanSee(point.Position)
                || (knowsCurrent && point.electrified))
                continue;
            // The nearest, the brightest, and rather one above; it is a guess each time.
            float value = distance / 120 + (MathF.Abs(right) + MathF.Abs(up)) / 60 + chance.Range(0, 0.6f)
                + (goal is { } place ? Vector3.Distance(place, point.Position) : FarFromPrey(point.Position)) / FarthestSeen
                + (point.Position.Y < player.Position.Y + 5 ? Maths.Lerp(IsFrightened ? 2 : 0.4f, 2, skill) : 0);
            if (value >= best)
                continue;
            best = value;
            lantern = point;
        }
    }

    /// <returns>False when there is nothing that he would shoot at now.</returns>
    private bool Shoot()
    {
        if (now > shootsUntil || !Knows(PlayerAction.Fire) || !FindPrey())
        {
            keys.Release(PlayerAction.Fire);
            return false;
        }
        float left = gaze.LookAt(Beside(prey!.Position));
        NoticeWhatIsClosed(prey);
        keys.Hold(PlayerAction.Fire, left < AimedEnough ? 1 : 0);
        return true;
    }

    // Shots do nothing to it, and other things flash: he turns to those until it opens.
    private void NoticeWhatIsClosed(GrappleEnemy shotAt)
    {
        inVain = BossPlayers.CanBeHurt(shotAt) ? 0 : inVain + player.Clock.DeltaTime;
        if (inVain < NoticesInVain)
            return;
        inVain = 0;
        closed.Add(shotAt);
        prey = null;
    }

    private bool IsWorthAShot(GrappleEnemy enemy) => enemy.canBeTargeted && (BossPlayers.CanBeHurt(enemy) || !closed.Contains(enemy));

    // The announcer says that the mouth is open, and a pointer leads there.
    private Vector3? PlaceToGo() => Goal ?? NearestToken() ?? maw?.portalZonePortal?.Position;

    // What there is to collect comes first: every token has a pointer.
    private Vector3? NearestToken()
    {
        Vector3? nearest = null;
        foreach (var token in EntityManager.Instance!.collectionTokens)
        {
            if (nearest is null || Vector3.DistanceSquared(token.Position, player.Position) < Vector3.DistanceSquared(nearest.Value, player.Position))
                nearest = token.Position;
        }
        return nearest;
    }

    private static float FarFromPrey(Vector3 place)
    {
        float nearest = FarthestSeen;
        foreach (var enemy in EntityManager.Instance!.enemies)
            nearest = Math.Min(nearest, Vector3.Distance(enemy.Position, place));
        return nearest;
    }

    private bool FindPrey()
    {
        if (prey.Exists() && IsWorthAShot(prey) && Vector3.Distance(prey.Position, player.Position) < FarthestShot)
            return true;
        prey = null;
        float nearest = FarthestShot;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            float distance = Vector3.Distance(enemy.Position, player.Position);
            var (right, up) = gaze.To(enemy.Position);
            if (!IsWorthAShot(enemy) || distance >= nearest || MathF.Abs(right) > HalfViewAcross || MathF.Abs(up) > HalfViewUp)
                continue;
            nearest = distance;
            prey = enemy;
        }
        return prey is not null;
    }

    // Nothing there: he turns where a pointer sends him, or else about and up now and then.
    private void LookRound()
    {
        // What a pointer shows may be behind a wall, and no lantern anywhere near it.
        if (now % LooksRoundEvery < LooksRoundEvery / 3 && sight.PointedAt() is { } hidden)
        {
            gaze.LookAt(hidden.Position);
            return;
        }
        float turn = (float)now * LooksRoundBy;
        var (sin, cos) = MathF.SinCos(turn);
        gaze.LookAt(player.hmdTransform.Position + new Vector3(sin, 0.35f + 0.35f * MathF.Sin(turn * 0.4f), cos));
    }

    // Where the fight is, or else where the rope takes him.
    private void LookAhead()
    {
        var velocity = player.rigidbody!.Velocity;
        if (PlaceToGo() is { } goal)
            gaze.LookAt(Beside(goal));
        else if ((NearestSeen() ?? sight.PointedAt()) is { } enemy)
            gaze.LookAt(Beside(enemy.Position));
        else if (velocity.LengthSquared() > 25)
            gaze.LookAt(player.hmdTransform.Position + (velocity with { Y = Math.Max(velocity.Y, 0) }) * 3);
    }

    private GrappleEnemy? NearestSeen()
    {
        GrappleEnemy? nearest = null;
        float least = float.MaxValue;
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            float distance = Vector3.Distance(enemy.Position, player.Position);
            if (!enemy.canBeTargeted || distance >= least || !LostSight.Sees(player, enemy))
                continue;
            least = distance;
            nearest = enemy;
        }
        return nearest;
    }

    private Vector3 Beside(Vector3 place) => place + error * Vector3.Distance(place, player.Position);

    private bool CanSee(Vector3 place) =>
        !player.World.Physics.Linecast(player.hmdTransform.Position, place, out _, Gaze.Opaque);
}
