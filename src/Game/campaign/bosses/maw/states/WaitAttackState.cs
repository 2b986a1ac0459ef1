/*
 * Fills a turn between attacks with a pause: after waitDuration seconds it reports completion
 * through onComplete.
 */
using Vorax.Engine;

namespace Vorax.Campaign.AI.States.MawBoss;

public sealed class WaitAttackState(AI.MawBoss owner, Action? onComplete, float waitDuration) : BaseBossState(owner, onComplete)
{
    protected override IEnumerator<Wait> Attack()
    {
        yield return Wait.Seconds(waitDuration);
        onComplete?.Invoke();
    }
}
