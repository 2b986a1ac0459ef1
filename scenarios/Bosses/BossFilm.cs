using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>
/// A film strip of one boss: how it comes, each thing that it does as it begins and as it goes on, a part that breaks, and how
/// it dies.
/// </summary>
internal sealed class BossFilm(MatchGuest guest, ScriptedActions keys, BossKind kind, Action<string> mark)
{
    private const float EntranceSeconds = 12;
    private const float BetweenEntranceShots = 0.9f;
    private const float LongestFilm = 260;
    private const float LongestDeath = 15;

    private const float DeathDistance = 90;
    private const int DeathShots = 6;
    private const float ReachOfArms = 2;

    /// <summary>Seconds in a state after which it is worth a picture.</summary>
    private static readonly float[] Moments = [0.35f, 1.3f, 2.4f, 6, 9];

    /// <summary>Seconds between two parts that are shot off.</summary>
    private const float BetweenBreaks = 22;

    /// <summary>By then one has seen how parts break: the others go all at once.</summary>
    private const int SingleBreaks = 2;

    private readonly Dictionary<Type, int> shown = [];
    private GameObject eye = null!;
    private int breaks;

    private GrapplePlayer Rig => guest.Rig;

    /// <summary>Or the brain that all his life is in, while one is with it.</summary>
    private static GrappleEnemy? Boss => EntityManager.Instance?.enemies
        .Where(static enemy => enemy.carrier is null || enemy is MawBrain { invulnerable: false })
        .MaxBy(static enemy => enemy.healthMax);

    public IEnumerator<Wait> Shoot()
    {
        yield return Wait.Run(guest.Enter(kind.Level));
        yield return Wait.Run(ShootEntrance());
        mark($"{kind.Name} popup");
        yield return Wait.Run(guest.GetReady());
        var bot = BossPlayer.Dodger.Make(Rig, keys);
        yield return Wait.Run(guest.Begin(bot));
        Rig.immuneToFallThreshold = true;
        eye = guest.Match.World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        yield return Wait.Run(ShootFight(bot));
        eye.Destroy();
        Rig.immuneToFallThreshold = false;
        yield return Wait.Run(guest.WaitForReview());
        yield return Wait.Run(guest.BackToMenu());
    }

    private IEnumerator<Wait> ShootEntrance()
    {
        int number = 0;
        for (float time = 0; time < EntranceSeconds && guest.Match.levelStartPopup is not { isVisible: true }; time += BetweenEntranceShots)
        {
            yield return Wait.Seconds(BetweenEntranceShots);
            mark($"{kind.Name} entrance {++number}");
            yield return Wait.Frame;
        }
        yield return Wait.Run(guest.WaitForPopup());
    }

    private IEnumerator<Wait> ShootFight(FightBot bot)
    {
        var clock = guest.Match.Clock;
        var watch = new BossWatch(guest.Match.World);
        var way = new MawVisitor(bot);
        double start = clock.Time;
        double nextBreak = start + BetweenBreaks;
        Type? doing = null;
        double since = 0;
        while (guest.Match.isActive)
        {
            way.Lead();
            bot.Play();
            Rig.health = Rig.healthMax;
            yield return Wait.Frame;
            LookAtBoss();
            var now = StateOf(watch);
            if (now != doing)
                (doing, since) = (now, clock.Time);
            if (now is not null && IsWorthAPicture(now, clock.Time - since))
            {
                mark($"{kind.Name} {now.Name} {shown[now]}");
                yield return Wait.Frame;
            }
            if (clock.Time > start + LongestFilm)
                Boss?.Kill(Rig, DamageTypes.Projectile, earnPoints: true);
            // Some cannot be killed like that: their life is elsewhere.
            if (clock.Time > start + LongestFilm + LongestDeath)
                guest.Match.EndGame(GameManager.GameCompleteCondition.BossKilled);
            if (clock.Time < nextBreak)
                continue;
            nextBreak = clock.Time + BetweenBreaks;
            yield return Wait.Run(BreakPart());
        }
        bot.Stop();
        for (int i = 1; i <= DeathShots; i++)
        {
            if (Boss is { } boss)
                LookFrom(boss.Position + Vector3.Normalize(eye.Position - boss.Position) * DeathDistance, boss.Position);
            // The sea is laid out for the view of the frame before.
            yield return Wait.Frame;
            mark($"{kind.Name} death {i}");
            yield return Wait.Seconds(0.9f);
        }
    }

    private Type? StateOf(BossWatch watch)
    {
        watch.States.Clear();
        watch.Look();
        // Some come only in the middle of the match.
        if (Boss is { lifeCycleState: PlayerEntity.LifeCycleState.Activating, healthMax: >= BossPlayers.LeastHealthOfBoss })
            return typeof(BossSpawnEffect);
        return kind.States.FirstOrDefault(watch.States.Contains);
    }

    private bool IsWorthAPicture(Type state, double seconds)
    {
        int taken = shown.GetValueOrDefault(state);
        if (taken >= Moments.Length || seconds < Moments[taken])
            return false;
        shown[state] = taken + 1;
        return true;
    }

    /// <summary>One that can be hurt now, or the boss himself when nothing guards him any more.</summary>
    private IEnumerator<Wait> BreakPart()
    {
        var part = EntityManager.Instance!.enemies.Where(static enemy => IsPart(enemy) && BossPlayers.CanBeHurt(enemy))
            .MinBy(enemy => Vector3.Distance(enemy.Position, eye.Position));
        if (part is null)
        {
            if (Boss is { } boss && BossPlayers.CanBeHurt(boss))
                boss.Damage(Rig, DamageTypes.Projectile, boss.healthMax / 3 + 1);
            yield break;
        }
        LookFrom(part.Position + Vector3.Normalize(eye.Position - part.Position) * 45, part.Position);
        yield return Wait.Frame;
        mark($"{kind.Name} part");
        yield return Wait.Frame;
        bool isTurret = IsTurret(part);
        part.Damage(Rig, DamageTypes.Projectile, part.health);
        // Turrets are many, and count only together.
        if (++breaks > SingleBreaks || isTurret)
            BreakOthers();
        yield return Wait.Seconds(0.12f);
        mark($"{kind.Name} part breaks");
        yield return Wait.Frame;
    }

    private void BreakOthers()
    {
        foreach (var part in EntityManager.Instance!.enemies.ToArray())
        {
            if (IsPart(part) && BossPlayers.CanBeHurt(part))
                part.Damage(Rig, DamageTypes.Projectile, part.health);
        }
    }

    /// <summary>Weak points and limbs, and what stands on his shield.</summary>
    private static bool IsPart(GrappleEnemy enemy) => enemy is not MawBrain && (enemy.carrier is not null || IsTurret(enemy));

    private static bool IsTurret(GrappleEnemy enemy) => enemy.Object.Parent?.Get<EnemyShield>() is not null;

    /// <summary>As the player would see it who turns to it. His arms stay behind the camera: they do not turn along.</summary>
    private void LookAtBoss()
    {
        if (Boss is not { } boss)
            return;
        var eyes = Rig.hmdTransform.Position;
        LookFrom(eyes + Vector3.Normalize(boss.Position - eyes) * ReachOfArms, boss.Position);
    }

    private void LookFrom(Vector3 place, Vector3 target) => eye.SetPose(place, Maths.LookRotation(target - place));
}
