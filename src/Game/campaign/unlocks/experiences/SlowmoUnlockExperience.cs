namespace Vorax.Campaign;

/// <summary>With slow motion without end: earn many points before the wave is over.</summary>
public sealed class SlowmoUnlockExperience : AbilityLesson
{
    private const int Goal = 10_000;

    /// <summary>After a match nothing drops shards any more, so the player is given some.</summary>
    private const int Multiplier = 3;

    private bool isFlying;

    private static long points => ScoreManager.Instance?.points ?? 0;

    private static bool PlayerWasSuccesful => points >= Goal;

    protected override IEnumerator<Wait> Teach()
    {
        PreparePlayer();
        isFlying = false;
        player.OnPlayerStart += GrapplePlayer_OnPlayerStart;
        spawner.ground.onWaveComplete.Add(SpawnManager_OnWaveComplete);
        Instruct("slowmo_unlock_instruction_1");
        while (!PlayerWasSuccesful || !isFlying)
        {
            if (isFlying)
                onStatus.Raise($"{NumberFormatUtility.Score(points)} / {NumberFormatUtility.Score(Goal)}");
            yield return Wait.Frame;
        }
        World.Sound.Post("Player_UI_Play_Tutorial_Complete_Section", Object);
    }

    protected override IEnumerator<Wait> Conclude() => ReadPage("slowmo_unlock_instruction_2");

    public override void Cleanup()
    {
        if (EntityManager.Instance?.player.OrNone() is { } rig)
            rig.OnPlayerStart -= GrapplePlayer_OnPlayerStart;
        Ground.home?.onWaveComplete.Remove(SpawnManager_OnWaveComplete);
        base.Cleanup();
    }

    protected override void AllowAbilities(GrapplePlayer rig)
    {
        rig.grapplingAllowed = rig.shootingAllowed = rig.slowmoAllowed = true;
        rig.zipAllowed = rig.blinkAllowed = false;
    }

    private void GrapplePlayer_OnPlayerStart()
    {
        onInstruction.Raise("");
        if (ScoreManager.Instance is { } score)
        {
            score.ResetPoints();
            score.shards = Multiplier;
        }
        isFlying = true;
        spawner.BeginSpawning(levelData.spawnWaves, 0);
    }

    // All are gone, and it was not enough: once more from the beginning.
    private void SpawnManager_OnWaveComplete()
    {
        if (isFlying && !PlayerWasSuccesful && player.isAlive)
            player.Kill(player, DamageTypes.Other);
    }

    protected override void GrapplePlayer_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        isFlying = false;
        Instruct("slowmo_unlock_instruction_1");
        base.GrapplePlayer_OnDeath(killer, killed, damageType);
    }

    protected override void TellStarted() => AnalyticsManager.Instance?.SlowmoTutorialStarted();

    protected override void TellCompleted() => AnalyticsManager.Instance?.SlowmoTutorialCompleted(failCount, timeSpent);
}
