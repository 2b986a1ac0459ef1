using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses.Launcher;

/// <summary>Its guns grow back.</summary>
public sealed class RegenerateGuns(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const int Flashes = 30;
    private const float BetweenFlashes = 0.1f;
    private const float Rest = 2;

    public override void Enter()
    {
        owner.RaiseGuns();
        owner.ShowVulnerable(false);
        foreach (var colors in owner.childRendererColorManagers)
            colors.Reset();
        Begin(Regenerate());
    }

    private IEnumerator<Wait> Regenerate()
    {
        movement.Idle();
        Post("Boss_Missile_Heal");
        for (int i = 0; i < Flashes; i++)
        {
            owner.rendererColorManager?.FlashElectricity();
            yield return Wait.Seconds(BetweenFlashes);
        }
        owner.weakpointMonitor?.ResetWeakPoints();
        BossHealthBarHUD.Instance?.ResetWeakpoints();
        owner.ClearBuffs();
        yield return Wait.Seconds(Rest);
        owner.NextAttack();
    }
}
