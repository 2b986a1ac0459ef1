/*
 * Brings enemies into each state listed in `Ends`, ends them there, and then looks for what they
 * left in the server's world and in a witness's. `KillInEveryState` takes the table in turn and
 * gives each entry to `LiveAndDie`, which spawns a pair, waits through `FindIn` until one is in
 * the state, ends both through `End` and clears up. The conditions in the table are not all mere
 * questions: `IsThrown` and `IsLeaving` bring the state about themselves. Leftovers are judged
 * against a state noted before the first round.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// Enemies come and are killed in whatever they do: nothing of them may stay.
public sealed partial class InvasionScenario
{
    /// <summary>
    /// The table has 24 ends, so 200 rounds go through it eight times and through its first eight
    /// entries once more; 16 rounds reach the first sixteen.
    /// </summary>
    private const int ManyRounds = 200;
    private const int FewRounds = 16;
    /// <summary>
    /// Two at a time, so that one can lie dead while the other is there to raise it.
    /// </summary>
    private const int Together = 2;
    private const double LongestRound = 25;
    private const float Apart = 12;
    private const double UntilAllIsOver = 15;
    private const float LineOfWitness = 0.1f;

    /// <summary>
    /// These two names also steer the round: `KillInEveryState` compares with them to know that one
    /// of the pair must die first.
    /// </summary>
    private const string Raises = "raises another";
    private const string CameBack = "has come back";

    /// <summary>What an enemy does when its end comes.</summary>
    private static readonly (Template Kind, string Doing, Func<GrappleEnemy, bool> Does)[] Ends =
    [
        (GruntTemplates.Grunt, "arrives", IsArriving),
        (GruntTemplates.Grunt, "aims", static enemy => enemy.activity is { What: Activities.Attacks, Step: (byte)AttackSteps.Aims }),
        (GruntTemplates.Grunt, "fires", static enemy => enemy.activity is { What: Activities.Attacks, Step: (byte)AttackSteps.Fires }),
        (GruntTemplates.Grunt, "flies", static enemy => enemy.activity is { What: Activities.Attacks, Step: (byte)AttackSteps.Flies }),
        (GruntTemplates.Grunt, "is thrown about", IsThrown),
        (GruntTemplates.Grunt, "leaves", IsLeaving),
        (ZombieGruntTemplate.Template, "fires", static enemy => enemy.activity is { What: Activities.Attacks, Step: (byte)AttackSteps.Fires }),
        (ZombieGruntTemplate.Template, Raises, static enemy => enemy.activity.What == (byte)ZombieGrunt.ZombieGruntStates.ReviveOther),
        (ZombieGruntTemplate.Template, CameBack, static enemy => enemy.activity.What == Activities.Revived),
        (StingerTemplate.Template, "chases", static enemy => enemy is { isAlive: true, activity.What: 0 }),
        (StingerTemplate.Template, "takes aim", static enemy => enemy.activity.What == 1),
        (StingerTemplate.Template, "stings", static enemy => enemy.activity.What == 2),
        (RamTemplate.Template, "arrives", IsArriving),
        (RamTemplate.Template, "takes aim", static enemy => enemy.activity.What == 1),
        (RamTemplate.Template, "rams", static enemy => enemy.activity.What == 2),
        (RamTemplate.Template, "leaves", IsLeaving),
        (TwisterTemplates.Twister, "takes aim", static enemy => enemy.activity.What == (byte)SnakeEnemy.SnakeEnemyStates.TelegraphRam),
        (TwisterTemplates.Twister, "rams", static enemy => enemy.activity.What == (byte)SnakeEnemy.SnakeEnemyStates.Ram),
        (TwisterTemplates.Twister, "leaves", IsLeaving),
        (BrainTemplates.Brain, "arrives", IsArriving),
        (BrainTemplates.Brain, "has its burrs about it", static _ => Present(BrainTemplates.Burr).Exists(static burr => burr.isAlive)),
        (ZoidTemplate.Leader, "leads", static enemy => enemy.activity.What is (byte)SquadGruntStates.LeaderMove or (byte)SquadGruntStates.LeaderOrbit),
        (ZoidTemplate.Leader, "is thrown about", IsThrown),
        (ZoidTemplate.Follower, "aims", static enemy => enemy.activity is { What: Activities.Attacks, Step: (byte)AttackSteps.Aims }),
    ];

    private static bool IsArriving(GrappleEnemy enemy) => enemy.lifeCycleState == PlayerEntity.LifeCycleState.Activating;

    /// <summary>
    /// Knocks the enemy back if that has not happened yet, then tells whether it is being thrown.
    /// It is asked again and again, and `knockedBack: false` keeps it from being pushed anew
    /// meanwhile. The callback handed to the knockback kills it, so the death can also come from
    /// there.
    /// </summary>
    private static bool IsThrown(GrappleEnemy enemy)
    {
        if (enemy is EnemyAI { isAlive: true, knockedBack: false } mind)
            mind.Knockback(null, Vector3.UnitX, 20, 20, 0.4f, () => mind.Kill(null, DamageTypes.Melee));
        return enemy.activity.What == Activities.KnockedBack;
    }

    /// <summary>
    /// Sends a living enemy away and tells whether it is on its way out, so the first question
    /// already starts the leaving.
    /// </summary>
    private static bool IsLeaving(GrappleEnemy enemy)
    {
        if (enemy is { isAlive: true })
            enemy.Despawn(silent: false);
        return enemy.lifeCycleState == PlayerEntity.LifeCycleState.Deactivating;
    }

    /// <summary>
    /// Runs all rounds on one bench, so that whatever a round leaves behind adds up, and counts
    /// only at the end.
    /// </summary>
    private void KillInEveryState()
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        var witness = bench.Add(LineOfWitness, LostShare);
        bench.Join(witness);
        bench.RunUntil(() => Bench.IsPlaying(witness.World), 20);
        witness.Play(static (player, keys) => Hang(player, keys, lantern: 0));
        bench.Run(4);
        // Noted only once the witness has joined and hangs on his lantern, so that what belongs to
        // him does not pass for a leftover.
        Leftovers[] before = [new(bench.Server.World), new(witness.World)];
        var missed = new HashSet<string>();
        int rounds = IsShort ? FewRounds : ManyRounds;
        for (int i = 0; i < rounds; i++)
        {
            var (kind, doing, does) = Ends[i % Ends.Length];
            // An end that was never reached is a failure of its own, since killing an enemy in
            // some other state proves nothing about this one. The set names it once, however often
            // it was missed.
            if (!LiveAndDie(bench, kind, does, needsDead: doing is Raises or CameBack, i))
                missed.Add($"{kind.Name} {doing}");
        }
        // Effects that end by themselves get 15 seconds to do so before anything counts as left.
        bench.Run(UntilAllIsOver);
        var left = before.SelectMany(static world => world.Find()).ToList();
        int undead = CountUndead(bench.Server.World) + CountUndead(witness.World);
        Figure("left_behind", left.Count, $"things after {rounds} rounds");
        Figure("undead", undead, "enemies alive without health");
        Check("every_end_was_tried", missed.Count == 0, string.Join(", ", missed));
        Check("nothing_stays", left.Count == 0, string.Join(", ", left.Take(10)));
        Check("no_undead", undead == 0, $"{undead}");
        Check("no_faults_of_the_dead", bench.Server.World.Faults + witness.World.Faults == 0, "some were logged");
    }

    /// <returns>Whether one of them came as far as that.</returns>
    private static bool LiveAndDie(Bench bench, Template kind, Func<GrappleEnemy, bool> does, bool needsDead, int round)
    {
        var server = bench.Server.World;
        using (server.Enter())
        {
            var place = Ground.home!.GetSpawnPosition(SpawnWaveData.Position.RandomReduced);
            // The pair stands 12 apart along X, the first at the place itself.
            for (int i = 0; i < Together; i++)
                Ground.home.Spawn(kind, place + i * Apart * Vector3.UnitX, server.Random.Rotation);
        }
        // `needsDead` is handed on by reference, so the one death it asks for happens once in a
        // round, not at each look.
        bool came = bench.RunUntil(() => FindIn(server, kind, does, ref needsDead), LongestRound);
        using (server.Enter())
        {
            int how = round;
            // Neighbours end differently: in round 4 the first is killed (4 % 3 = 1) and the
            // second despawns (5 % 3 = 2).
            foreach (var enemy in Present(kind))
                End(enemy, how++);
        }
        // Whoever could not die yet dies a moment later.
        bool isOver = false;
        // At most 20 times half a second, 10 seconds in all. It is over only when a look finds
        // nobody, so after a kill there is at least one more look.
        for (int tries = 0; tries < 20 && !isOver; tries++)
        {
            bench.Run(0.5);
            using var turn = server.Enter();
            // Whoever was called up outlives a brain that left.
            List<GrappleEnemy> left = [.. Present(kind), .. Present(BrainTemplates.Burr)];
            left.ForEach(static enemy => enemy.Kill(null, DamageTypes.Other));
            isOver = left.Count == 0;
        }
        return came;
    }

    // The hub has enemies of its own.
    private static List<GrappleEnemy> Present(Template kind) => [.. EntityManager.Instance!.enemies.Where(enemy => enemy.Object.Template == kind)];

    /// <summary>
    /// Looks once for an enemy of this kind in the wanted state; the bench repeats it until it
    /// succeeds or time is up.
    /// </summary>
    private static bool FindIn(World server, Template kind, Func<GrappleEnemy, bool> does, ref bool needsDead)
    {
        using var turn = server.Enter();
        var enemies = Present(kind);
        // The undead are only raised once one of them lies there.
        if (needsDead && enemies.Count > 1 && enemies.TrueForAll(static enemy => enemy.isAlive))
        {
            // Needs two or more, all alive: one dies here and another remains to raise it.
            enemies[0].Kill(null, DamageTypes.Other);
            needsDead = false;
        }
        return enemies.Exists(enemy => does(enemy));
    }

    /// <summary>
    /// Ends an enemy by a player's shot, by a kill without a culprit or by despawning. The shot
    /// need not be deadly, as `LiveAndDie` kills whoever is left.
    /// </summary>
    private static void End(GrappleEnemy enemy, int how)
    {
        switch (how % 3)
        {
            case 0:
                enemy.Damage(EntityManager.Instance!.players.FirstOrDefault(), DamageTypes.Projectile, 100);
                break;
            case 1:
                enemy.Kill(null, DamageTypes.Other);
                break;
            default:
                enemy.Despawn(silent: false);
                break;
        }
    }

    /// <summary>
    /// Counts enemies that are active and in the middle of their life with health at zero or below.
    /// One that is already deactivating is not counted, as it is on its way out.
    /// </summary>
    private static int CountUndead(World world)
    {
        using var turn = world.Enter();
        var all = new List<GrappleEnemy>();
        world.FindAll(all);
        return all.Count(static enemy => enemy.Object.Active && enemy is { lifeCycleState: PlayerEntity.LifeCycleState.Active, health: <= 0 });
    }
}
