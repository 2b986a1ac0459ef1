/*
 * Counts a player's achievements in memory and carries them over to the achievements table.
 * AddCount and Unlock change a Tally under the lock on tallies; StoreTallies then writes what has
 * changed, at once for an unlock and otherwise when something is counted after StoreInterval has
 * passed. Read adds the stored rows to the tallies one time, and StoreTallies waits for it before
 * writing. Progress shows an unlock only when its write has succeeded.
 */
using Microsoft.Data.Sqlite;

namespace Vorax;

// Counted in memory, for a fight adds shards and kills by the second, and written down now and then. What is unlocked is written at once,
// and counts as unlocked from then on: nobody is told of what a power failure could take from him.
public sealed partial class LocalPlatform
{
    private const long StoreInterval = 20_000;

    /// <summary>
    /// Also the lock for itself, for the tallies in it and for setting isRead.
    /// </summary>
    private readonly Dictionary<string, Tally> tallies = [];
    private bool isRead;
    private long lastStored = Environment.TickCount64;

    /// <summary>
    /// Waits for the stored rows, while GetAchievement answers at once from memory, which before
    /// the first Read holds just what was counted since the start.
    /// </summary>
    public async ValueTask<IReadOnlyList<AchievementProgress>> GetAllAchievements()
    {
        await Read().ConfigureAwait(false);
        lock (tallies)
            return [.. tallies.Select(static pair => pair.Value.Progress(pair.Key))];
    }

    public ValueTask<AchievementProgress> GetAchievement(string name)
    {
        lock (tallies)
            return new(TallyOf(name).Progress(name));
    }

    /// <summary>
    /// A second call keeps the first time but still stores, so an unlock whose write failed is
    /// tried again.
    /// </summary>
    public ValueTask<bool> Unlock(string achievement)
    {
        lock (tallies)
            TallyOf(achievement).Unlock();
        return StoreTallies();
    }

    public ValueTask<bool> AddCount(string achievement, ulong count)
    {
        bool mustWait;
        lock (tallies)
        {
            var tally = TallyOf(achievement);
            tally.Count += count;
            tally.Unstored += count;
            UnlockAtGoal(achievement, tally);
            // Stays true after a failed write, so the next count tries again without waiting for
            // the interval. With a goal of 100 and a count of 95, adding 10 gives 105, which
            // unlocks and stores right away.
            mustWait = !tally.IsUnlockStored;
        }
        return mustWait || Environment.TickCount64 - lastStored > StoreInterval ? StoreTallies() : new(true);
    }

    /// <summary>
    /// The caller holds the lock. An unknown name gets an empty tally, which is not IsChanged and
    /// so is not written.
    /// </summary>
    private Tally TallyOf(string achievement)
    {
        if (!tallies.TryGetValue(achievement, out var tally))
            tallies[achievement] = tally = new Tally();
        return tally;
    }

    private void UnlockAtGoal(string achievement, Tally tally)
    {
        // One step may jump past the goal, so reaching it exactly is not required. A name without
        // a goal is not unlocked by counting.
        if (goals.TryGetValue(achievement, out ulong goal) && tally.Count >= goal)
            tally.Unlock();
    }

    // Whatever was counted until then comes on top.
    private async ValueTask Read()
    {
        if (isRead)
            return;
        var rows = await database.Ask(ReadRows).ConfigureAwait(false);
        lock (tallies)
        {
            // Two callers can both pass the check above and fetch the rows; the later one must add
            // nothing, or the stored counts would double.
            foreach (var (name, count, unlockTime) in isRead ? [] : rows)
                Take(name, count, unlockTime);
            isRead = true;
        }
        if (hasLostAll)
            storage.AddLoss(FileName);
    }

    private List<(string Name, ulong Count, long UnlockTime)> ReadRows(SqliteConnection tables)
    {
        using var command = BoardTables.Command(
            tables, "SELECT name, count, unlocked FROM achievements WHERE player = $player", ("$player", BoardTables.Key(userID)));
        using var row = command.ExecuteReader();
        var rows = new List<(string, ulong, long)>();
        while (row.Read())
            rows.Add((row.GetString(0), (ulong)row.GetInt64(1), row.GetInt64(2)));
        return rows;
    }

    private void Take(string achievement, ulong count, long unlockTime)
    {
        var tally = TallyOf(achievement);
        // Not added to Unstored, for the file has it already. With 40 stored and 3 counted
        // meanwhile, Count is 43 and Unstored 3, so the next write adds 3 to the 40.
        tally.Count += count;
        // A stored time replaces one set in memory meanwhile. This comes before the goal is
        // checked, which would otherwise set a new time.
        if (unlockTime != 0)
            (tally.UnlockTime, tally.IsUnlockStored) = (unlockTime, true);
        UnlockAtGoal(achievement, tally);
    }

    private async ValueTask<bool> StoreTallies()
    {
        // Set before the work, so that counts arriving during a slow write, or after a failed one,
        // do not each begin another.
        lastStored = Environment.TickCount64;
        await Read().ConfigureAwait(false);
        var changes = new List<(string Name, Tally Tally, ulong Added, long UnlockTime)>();
        lock (tallies)
        {
            foreach (var (name, tally) in tallies)
            {
                if (!tally.IsChanged)
                    continue;
                changes.Add((name, tally, tally.Unstored, tally.UnlockTime));
                // What is counted during the write starts from zero here and waits for the next
                // one.
                tally.Unstored = 0;
            }
        }
        if (changes.Count == 0)
            return true;
        try
        {
            await database.Ask(tables => Store(tables, changes)).ConfigureAwait(false);
        }
        catch
        {
            // It goes along with the next.
            lock (tallies)
                changes.ForEach(static change => change.Tally.Unstored += change.Added);
            throw;
        }
        // The time noted when the changes were gathered decides: an unlock that came during the
        // write is not in the file yet and stays unstored.
        lock (tallies)
            changes.ForEach(static change => change.Tally.IsUnlockStored |= change.UnlockTime != 0);
        return true;
    }

    private bool Store(SqliteConnection tables, List<(string Name, Tally Tally, ulong Added, long UnlockTime)> changes)
    {
        // Adds to a present row instead of replacing its count, and keeps an unlock time that is
        // already there.
        const string store = """
            INSERT INTO achievements (player, name, count, unlocked) VALUES ($player, $name, $count, $unlocked)
            ON CONFLICT DO UPDATE SET count = count + excluded.count, unlocked = iif(unlocked = 0, excluded.unlocked, unlocked)
            """;
        // Without Commit nothing of it stays, so StoreTallies can put the counts back after a
        // failure without counting them twice.
        using var writing = tables.BeginTransaction();
        BoardTables.Name(tables, userID, userName);
        foreach (var (name, _, added, unlockTime) in changes)
            BoardTables.Run(tables, store, ("$player", BoardTables.Key(userID)), ("$name", name), ("$count", (long)added), ("$unlocked", unlockTime));
        writing.Commit();
        return true;
    }

    /// <summary>
    /// Locked is a time of 0 with IsUnlockStored true; unlocking sets the time and clears the flag
    /// until the write is done.
    /// </summary>
    private sealed class Tally
    {
        public ulong Count;
        /// <summary>
        /// The part of Count that no write has taken along yet.
        /// </summary>
        public ulong Unstored;

        /// <summary>In seconds since 1970; 0 while it is locked.</summary>
        public long UnlockTime;
        public bool IsUnlockStored = true;

        public bool IsChanged => Unstored > 0 || !IsUnlockStored;

        public void Unlock()
        {
            if (UnlockTime != 0)
                return;
            UnlockTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            IsUnlockStored = false;
        }

        public AchievementProgress Progress(string name)
        {
            bool isUnlocked = UnlockTime != 0 && IsUnlockStored;
            return new(name, isUnlocked, Count, "", isUnlocked ? DateTimeOffset.FromUnixTimeSeconds(UnlockTime).UtcDateTime : default);
        }
    }
}
