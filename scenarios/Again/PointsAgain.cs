using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Flocks that die, some of them tumbling: each enemy shows what he was worth once, whatever a burst showed before.</summary>
internal sealed class PointsAgain : SecondVisit
{
    private const int Flock = 16;
    private const float Between = 25;

    /// <summary>After so many each burst has been lent out before.</summary>
    private const int Flocks = 6;

    /// <summary>Seconds from a kill to a look: who tumbles has burst by then, and the points still stand.</summary>
    private const float UntilLook = 1;

    private static readonly Vector3 Corner = new(-190, 40, 150);

    public override string Name => "points";

    public override IEnumerator<Wait> Try()
    {
        yield return Wait.Run(EnterEmptyMatch());
        foreach (var kind in EnemyCatalogue.All.SelectMany(static kind => kind.Forms).Where(static form => form.Specimen.Get<EnemyAI>()?.veerDeathEffect is not null))
        {
            for (int time = 1; time <= Flocks; time++)
                yield return Wait.Run(TryFlock(kind, time));
        }
        yield return Wait.Run(LeaveMatch());
    }

    private IEnumerator<Wait> TryFlock(Template kind, int time)
    {
        var flock = Enumerable.Range(0, Flock).Select(i => SimplePool.Spawn(
            kind, Guest.Rig.Position + Corner + Between * new Vector3(i, i % 4, 0), Quaternion.Identity).Get<EnemyAI>()!).ToList();
        yield return Wait.Run(Await(() => flock.TrueForAll(static enemy => enemy.isAlive)));
        flock.ForEach(enemy => enemy.Kill(Guest.Rig, DamageTypes.Projectile));
        yield return Wait.Seconds(UntilLook);
        var bursts = new List<EnemyDeath>();
        World.FindAll(bursts);
        Mark($"{kind.Name} {time}");
        Compare($"points over {Flock} of {kind.Name}, time {time}", Flock, bursts.Count(static burst => burst.pointsText is { Text: not "" }));
        yield return Wait.Seconds(1.5f);
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }
}
