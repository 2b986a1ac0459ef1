namespace Vorax.Campaign;

/// <summary>Every second that the player lives earns points.</summary>
public sealed class SurvivalGameMode(GameManager owner, int pointsPerSecond) : BaseGameMode(owner)
{
    /// <summary>What has not made a whole point yet.</summary>
    private float pointsFromTime;

    public override void Enter() => owner.gameTime = 0;

    public override void Execute()
    {
        if (!owner.isActive)
            return;
        owner.gameTime += owner.Clock.DeltaTime;
        pointsFromTime += owner.Clock.DeltaTime * pointsPerSecond;
        int whole = (int)pointsFromTime;
        if (whole < 1)
            return;
        pointsFromTime -= whole;
        ScoreManager.Instance?.EarnLevelPoints(whole);
    }
}
