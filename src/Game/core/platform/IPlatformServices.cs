namespace Vorax;

/// <summary>
/// What lies beyond one player's game: boards, achievements, challenges, friends. An answer may be late, never come, or hold
/// what strangers wrote; a fault is in the answer, never in the call. <see cref="PlatformManager.Ask"/> waits for it soundly.
/// </summary>
public interface IPlatformServices
{
    /// <summary>A page that can be reached whenever the services can. Null where they need no network.</summary>
    Uri? probeAddress { get; }

    /// <summary>False: a page of friends alone makes no sense.</summary>
    bool knowsFriends { get; }

    /// <summary>What was kept on this machine could not be read and began anew. Known once something was answered.</summary>
    bool hasLostAll => false;

    /// <summary>Keeps the better of the new and the present score.</summary>
    /// <returns>Whether the new one was kept.</returns>
    ValueTask<bool> WriteEntry(string leaderboard, long score, byte[] extraData);

    /// <param name="friendsOnly">Leaves out strangers.</param>
    /// <param name="centred">Around the player's own entry; without one, or when false, from the top.</param>
    ValueTask<LeaderboardPage> GetEntries(string leaderboard, int count, bool friendsOnly, bool centred);

    /// <summary>Those that nothing is known of may be missing.</summary>
    ValueTask<IReadOnlyList<AchievementProgress>> GetAllAchievements();

    ValueTask<AchievementProgress> GetAchievement(string name);

    ValueTask<bool> Unlock(string achievement);

    /// <summary>Unlocks it when its goal is reached.</summary>
    ValueTask<bool> AddCount(string achievement, ulong count);

    ValueTask<bool> JoinChallenge(long challenge);

    /// <summary>Tells others where the player is and how to follow him.</summary>
    ValueTask<bool> SetRichPresence(RichPresence presence);

    /// <summary>Asks the player whether he wants that other one as a friend.</summary>
    ValueTask<bool> RequestFriend(ulong userID);
}
