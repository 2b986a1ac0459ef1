namespace Vorax.Campaign;

/// <summary>Zips to lanterns, first without a rope, then zips right into enemies.</summary>
public sealed class ZipUnlockExperience : AbilityLesson
{
    private const float PauseAfterStage = 0.8f;

    private int zipCount;
    private int zipToEnemyCount;
    private bool mayGrapple;
    private bool hasEnemies;

    protected override IEnumerator<Wait> Teach()
    {
        player.OnZip += GrapplePlayer_OnZip;
        yield return Wait.Run(ZipStage("zip_unlock_instruction_1", goal: 1, grapples: false));
        yield return Wait.Run(ZipStage("zip_unlock_instruction_2", goal: 3, grapples: true));
        hasEnemies = true;
        yield return Wait.Run(ZipStage("zip_unlock_instruction_3", goal: 1, grapples: true));
        yield return Wait.Run(ZipStage("zip_unlock_instruction_4", goal: 3, grapples: true));
    }

    protected override IEnumerator<Wait> Conclude()
    {
        yield return Wait.Run(ReadPage("zip_unlock_instruction_5"));
        yield return Wait.Run(ReadPage("zip_unlock_instruction_6"));
    }

    public override void Initialize()
    {
        base.Initialize();
        hasEnemies = false;
    }

    public override void Cleanup()
    {
        if (EntityManager.Instance?.player.OrNone() is { } rig)
            rig.OnZip -= GrapplePlayer_OnZip;
        base.Cleanup();
    }

    protected override void AllowAbilities(GrapplePlayer rig)
    {
        rig.zipAllowed = rig.blinkAllowed = true;
        rig.grapplingAllowed = mayGrapple;
        rig.shootingAllowed = rig.slowmoAllowed = false;
    }

    private int Done => hasEnemies ? zipToEnemyCount : zipCount;

    private IEnumerator<Wait> ZipStage(string textId, int goal, bool grapples)
    {
        mayGrapple = grapples;
        zipCount = zipToEnemyCount = 0;
        PreparePlayer();
        SendEnemies();
        Instruct(textId, goal);
        float lastHold = player.timeSinceLastGrapple;
        bool hasDied = false;
        for (int shown = 0; Done < goal;)
        {
            if (!player.isAlive)
                hasDied = true;
            else if (hasDied)
            {
                // He is back, and may have forgotten what it was about.
                hasDied = false;
                shown = 0;
                Instruct(textId, goal);
                lastHold = player.timeSinceLastGrapple;
            }
            // Who has begun has read enough.
            if (player.timeSinceLastGrapple != lastHold)
                onInstruction.Raise("");
            if (shown != Done)
                Count(shown = Done, goal);
            yield return Wait.Frame;
        }
        Count(goal, goal);
        World.Sound.Post("Player_UI_Play_Tutorial_Complete_Section", Object);
        yield return Wait.RealSeconds(PauseAfterStage);
        ClearArena(silent: true);
        yield return Wait.Run(BringPlayerBack());
    }

    private void SendEnemies()
    {
        if (hasEnemies)
            spawner.BeginSpawning(levelData.spawnWaves, 0);
    }

    private void GrapplePlayer_OnZip(GameObject? target)
    {
        zipCount++;
        if (target?.Get<GrappleEnemy>() is not null)
            zipToEnemyCount++;
    }

    protected override void GrapplePlayer_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        zipCount = zipToEnemyCount = 0;
        base.GrapplePlayer_OnDeath(killer, killed, damageType);
        SendEnemies();
    }

    protected override void TellStarted() => AnalyticsManager.Instance?.ZipTutorialStarted();

    protected override void TellCompleted() => AnalyticsManager.Instance?.ZipTutorialCompleted(failCount, timeSpent);
}
