/*
 * Hands each amount that ScoreManager reports straight to AddCount, with no handler between; the
 * same shardCount names the achievement and serves as its goal.
 */
namespace Vorax.Campaign;

/// <summary>For shards, in all matches together.</summary>
public sealed class ShardsCollection(int shardCount) : SceneAchievement<ScoreManager>
{
    public override string apiName { get; } = $"Shards_Collection_{shardCount}";

    public override ulong goal => (ulong)shardCount;

    protected override ScoreManager? Current => ScoreManager.Instance;

    protected override void Listen(ScoreManager manager) => manager.OnShardsAdded += AddCount;

    protected override void StopListening(ScoreManager manager) => manager.OnShardsAdded -= AddCount;
}
