namespace Vorax.Scenarios;

/// <summary>What somebody has of a visit to a server that gives him all it can.</summary>
internal static class HostileGifts
{
    private const ulong CreditsPerLevel = 5;
    private const int AwardsEachSecond = 50;

    /// <summary>Whoever comes back gets no more than who stays.</summary>
    private const int SecondsOfVisit = 60;

    /// <summary>Experience that he then has, and what else of his progress is not as it was.</summary>
    public static (ulong Experience, string Changed) Take(double seconds)
    {
        using var server = new HostileServer();
        string before = Describe(server.Guest.World, out _);
        for (int second = 0; second < seconds; second++)
        {
            if (second % SecondsOfVisit == SecondsOfVisit - 1)
                server.RestartGuest();
            server.Award(second % 2 == 0 ? ulong.MaxValue : 850, AwardsEachSecond);
            server.Run(1);
        }
        string after = Describe(server.Guest.World, out ulong experience);
        return (experience, before == after ? "" : after);
    }

    // The record without what experience brings: each level has its price in credits.
    private static string Describe(World world, out ulong experience)
    {
        using var turn = world.Enter();
        var own = PersistentData.data;
        experience = own.playerLevel.totalXP;
        var (level, credits, ahead) = (own.playerLevel, own.credits, own.experienceAhead);
        own.credits -= (level.level - 1) * CreditsPerLevel;
        own.playerLevel = new PlayerLevel(0, 1);
        own.experienceAhead = 0;
        string described = Records.ToJson(own);
        (own.playerLevel, own.credits, own.experienceAhead) = (level, credits, ahead);
        return described;
    }
}
