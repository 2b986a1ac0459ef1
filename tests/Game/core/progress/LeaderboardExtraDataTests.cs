namespace Vorax.Tests;

public class LeaderboardExtraDataTests
{
    private static readonly LeaderboardExtraData Run = new()
    {
        gameDuration = 61.5f, waves = 7, shards = -2, pistolShotsLeft = 3, pistolShotsRight = int.MaxValue, voraxKills = 5, completeKills = 6, averageSpeed = float.NaN,
    };

    [Fact]
    public void A_run_comes_back_as_it_was()
    {
        byte[] blob = LeaderboardExtraData.Serialize(Run);
        Assert.Equal(209 + "Vorax".Length, blob.Length);
        Assert.Equivalent(Run, LeaderboardExtraData.Deserialize(blob), strict: true);
    }

    // Strangers write these bytes.
    [Fact]
    public void Whatever_differs_by_a_byte_reads_as_nothing_or_as_other_figures()
    {
        byte[] blob = LeaderboardExtraData.Serialize(Run);
        int values = blob.Length - 33;
        for (int i = 0; i < blob.Length; i++)
        {
            byte[] changed = [.. blob];
            changed[i] ^= 1;
            bool isNameOfLibrary = i is >= 23 and < 28;
            bool isFigure = i >= values && i < blob.Length - 1;
            Assert.Equal(isNameOfLibrary || isFigure, LeaderboardExtraData.Deserialize(changed).completeKills != 0);
            Assert.Equal(0, LeaderboardExtraData.Deserialize(blob.AsSpan(0, i)).completeKills);
        }
        Assert.Equal(0, LeaderboardExtraData.Deserialize([.. blob, 0]).completeKills);
    }
}
