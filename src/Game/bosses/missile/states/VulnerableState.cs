using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Lies open. On Easy it waits until it has been hurt.</summary>
public sealed class VulnerableState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float DurationDefault = 10;
    private const float DurationHardMode = 5;

    public override void Enter()
    {
        owner.SetVulnerableStateCollidersActive(true);
        owner.physicsResponseActive = true;
        movement.Rest();
        if (LevelSettings.difficulty != LevelSettings.Difficulty.Easy)
            Begin(CloseLater(LevelSettings.difficulty == LevelSettings.Difficulty.Hard ? DurationHardMode : DurationDefault));
    }

    public override void Exit()
    {
        base.Exit();
        owner.physicsResponseActive = false;
        owner.SetVulnerableStateCollidersActive(false);
    }

    private IEnumerator<Wait> CloseLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        owner.StartPhaseTwo();
    }
}
