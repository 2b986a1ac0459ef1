/*
 * Spawns each form of enemy in an empty match, first as new objects and then again and again from
 * its pool, and reports fields that differ from those of new ones. TryLives fills a LifeRecord
 * from the new objects and then asks it for the differences of each later life.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Enemies that a pool lends out again: whenever the life before has ended, nothing is left of it.</summary>
internal sealed class LivesAgain : SecondVisit
{
    private const int Fresh = 6;
    private const int Lives = 8;
    private const float LongestLife = 5;

    private static readonly Vector3 Ahead = new(0, 10, 70);

    public override string Name => "lives";

    public override IEnumerator<Wait> Try()
    {
        yield return Wait.Run(EnterEmptyMatch());
        foreach (var template in EnemyCatalogue.All.SelectMany(static kind => kind.Forms))
            yield return Wait.Run(TryLives(template));
        yield return Wait.Run(LeaveMatch());
    }

    private IEnumerator<Wait> TryLives(Template template)
    {
        var atFirst = new LifeRecord();
        for (int i = 0; i < Fresh; i++)
        {
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
            // With the pool unloaded, the next spawn cannot be a returned object.
            SimplePool.UnloadPool(template);
            yield return Wait.Frame;
            var fresh = Send(template);
            for (int frame = 0; frame < 3; frame++)
            {
                yield return Wait.Frame;
                // Three frames of six objects give 18 samples; a field that varies among them is
                // not compared later.
                atFirst.Add(fresh);
            }
        }
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        var left = new HashSet<string>();
        for (int life = 0; life < Lives; life++)
        {
            yield return Wait.Seconds(0.5f);
            var again = Send(template);
            for (int frame = 0; frame < 3; frame++)
                yield return Wait.Frame;
            left.UnionWith(atFirst.Differences(again));
            // Lives end at different ages, from 5 * 1 / 8 = 0.625 seconds up to 5, to catch
            // leftovers of each phase.
            yield return Wait.Seconds(LongestLife * (life + 1) / Lives);
            // It may have ended by itself; where Kill returns false, it goes back to the pool
            // directly.
            if (again.Active && again.Get<GrappleEnemy>()?.Kill(null, DamageTypes.Projectile) == false)
                SimplePool.Despawn(again);
        }
        CompareAll(template.Name, [], left);
    }

    private GameObject Send(Template template) =>
        SimplePool.Spawn(template, Guest.Rig.Position + Ahead, Quaternion.Identity);
}
