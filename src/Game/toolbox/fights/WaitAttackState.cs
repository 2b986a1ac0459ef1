/*
 * An attack that only waits for waitDuration seconds, then calls onComplete if there is one.
 */
namespace Vorax.Toolbox;

public sealed class WaitAttackState(MawBoss owner, Action? onComplete, float waitDuration) : BaseBossState(owner, onComplete)
{
    protected override IEnumerator<Wait> Attack()
    {
        yield return Wait.Seconds(waitDuration);
        onComplete?.Invoke();
    }
}
