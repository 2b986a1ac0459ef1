namespace Vorax.Campaign;

/// <summary>The sooner the boss dies, the more he is worth.</summary>
public sealed class BossGameMode(GameManager owner) : BaseGameMode(owner)
{
    private int previousScore;

    private int BossPoints => owner.levelData?.GetBossPoints(owner.gameTime) ?? 0;

    public override void Enter()
    {
        owner.gameTime = 0;
        previousScore = BossPoints;
    }

    public override void Execute()
    {
        if (!owner.isActive)
            return;
        owner.gameTime += owner.Clock.DeltaTime;
        int points = BossPoints;
        if (points == previousScore)
            return;
        previousScore = points;
        ScoreManager.Instance?.SetBossPoints(points);
    }
}
