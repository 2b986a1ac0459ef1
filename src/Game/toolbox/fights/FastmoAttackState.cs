/*
 * Fights off one wave drawn at random from the owner's fastmoSpawns, then reports completion.
 */
namespace Vorax.Toolbox;

/// <summary>Everything goes faster, the player too.</summary>
public sealed class FastmoAttackState(MawBoss owner, Action? onComplete) : WaveAttackState(owner, onComplete, TimeScale)
{
    private const float TimeScale = 1.5f;

    protected override IEnumerator<Wait> Attack()
    {
        var waves = owner.fastmoSpawns;
        // Without any waves FightOff gets null, since there is no index to draw.
        yield return Wait.Run(FightOff(waves.Count > 0 ? waves[owner.World.Random.Range(0, waves.Count)] : null));
        onComplete?.Invoke();
    }
}
