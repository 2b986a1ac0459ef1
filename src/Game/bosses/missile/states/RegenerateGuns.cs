using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Its guns grow back.</summary>
public sealed class RegenerateGuns(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float BetweenFlashes = 0.1f;
    private const float Rest = 2;

    public override void Enter() => Begin(Regenerate());

    private IEnumerator<Wait> Regenerate()
    {
        movement.Rest();
        for (byte flash = 1; flash < Boss.HasGunsAgain; flash++)
        {
            owner.Next(flash);
            yield return Wait.Seconds(BetweenFlashes);
        }
        owner.weakpointMonitor?.ResetWeakPoints();
        owner.Next(Boss.HasGunsAgain);
        owner.ClearBuffs();
        yield return Wait.Seconds(Rest);
        owner.NextAttack();
    }
}
