/*
 * Fires at the sandbox's icons one after another and then tests endless mode, as two routines that
 * Script runs in this order before the long play. TryTokens shoots every icon but the clearing one
 * and expects endless mode to be on afterwards. TryEndlessMode starts from that state, kills a
 * crowd, counts who returns and switches the mode off again. Both shoot through Shoot and end with
 * Clear.
 */
using Vorax.Content.Weapons;

namespace Vorax.Scenarios;

// What each token does at one click of a person's finger, which fires both pistols.
public sealed partial class SandboxScenario
{
    private const int Crowd = 8;

    /// <summary>Seconds within which whoever fell has come back.</summary>
    private const float Return = 4;

    private IEnumerator<Wait> TryTokens(ClearSpawnsOnHit clearing)
    {
        var icons = new List<SpawnTargetIcon>();
        World.FindAll(icons);
        // Its count decides the check; an icon without a SpawnTargetEnemy adds an empty name but
        // still counts as deaf.
        var deaf = new List<string>();
        // Nothing that flies about may swallow one.
        SimplePool.Spawn(BlackHoleEffect.Template, icons[0].Position, Quaternion.Identity);
        yield return Wait.Seconds(1);
        foreach (var icon in icons.Where(static icon => icon.Get<HitTarget>() is not ClearSpawnsOnHit))
        {
            bool isHit = false;
            PlayerEntity.DamageReportedHandler notice = (_, _, _, _) => isHit = true;
            // Shoot gives up after Patience without telling its caller, so a second listener notes
            // here whether the hit came.
            icon.Get<HitTarget>()!.OnDamageReported += notice;
            yield return Wait.Run(Shoot(icon.Object));
            icon.Get<HitTarget>()!.OnDamageReported -= notice;
            if (!isHit)
                deaf.Add($"{icon.Get<SpawnTargetEnemy>()?.enemyId}");
            // What it has called must not stand before the next one.
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
        }
        Check("endless_by_one_click", SpawnController.endlessMode, "a click left it off");
        // The copy keeps the loop valid if a kill takes a core out of the list.
        foreach (var core in EntityManager.Instance!.objectives.ToArray())
            core.Kill(null, DamageTypes.Laser);
        yield return Wait.Seconds(1);
        Check("core_ends_no_visit", guest.Match.state != GameManager.GameState.Complete, "the fall of a power core ended it");
        Check("all_tokens_answer", deaf.Count == 0, string.Join(", ", deaf));
        yield return Wait.Run(Clear(clearing));
    }

    /// <summary>Begins with the mode on.</summary>
    private IEnumerator<Wait> TryEndlessMode(SpawnTargetEnemy target, ClearSpawnsOnHit clearing)
    {
        var station = target.Get<SpawnController>()!;
        for (int i = 0; i < Crowd; i++)
            yield return Wait.Run(Call(target));
        yield return Wait.Seconds(Return);
        // Read from the station and not taken from Crowd, since a call need not bring exactly one
        // enemy.
        int called = station.spawnedEntities.Count;
        foreach (var enemy in station.spawnedEntities.ToArray())
            enemy.Kill(rig, DamageTypes.Grenade);
        yield return Wait.Seconds(Return);
        int back = station.spawnedEntities.Count;
        Figure("endless_back", back, $"of {called} that fell at once");
        // Without called > 0, a station that brought nobody would pass with 0 of 0.
        Check("endless_brings_all_back", called > 0 && back == called, $"{back} of {called}");
        // Single throws unless exactly one station has an icon but no enemy to call.
        var toggle = SpawnController.spawnControllers.Single(static one => one.spawnTargetIcon is not null && one.Get<SpawnTargetEnemy>() is null);
        yield return Wait.Run(Shoot(toggle.Object));
        Check("endless_off_by_one_click", !SpawnController.endlessMode, "a click left it on");
        yield return Wait.Run(Clear(clearing));
    }
}
