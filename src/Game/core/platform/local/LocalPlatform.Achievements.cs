using Microsoft.Data.Sqlite;

namespace Vorax;

// Counted in memory, for a fight adds shards and kills by the second, and written down now and then.
public sealed partial class LocalPlatform
{
    private const long StoreInterval = 20_000;

    private readonly Dictionary<string, Tally> tallies = [];
    private bool isRead;
    private long lastStored = Environment.TickCount64;

    public ValueTask<IReadOnlyList<AchievementProgress>> GetAllAchievements() => new(database.Ask(tables =>
    {
        // Nobody in the game may wait for the lock while the disk is read.
        var rows = isRead ? [] : ReadRows(tables);
        lock (tallies)
        {
            foreach (var (name, count, unlockTime) in rows)
                Take(name, count, unlockTime);
            isRead = true;
            return (IReadOnlyList<AchievementProgress>)[.. tallies.Select(static pair => pair.Value.Progress(pair.Key))];
        }
    }));

    public ValueTask<AchievementProgress> GetAchievement(string name)
    {
        lock (tallies)
            return new(TallyOf(name).Progress(name));
    }

    public ValueTask<bool> Unlock(string achievement)
    {
        lock (tallies)
            TallyOf(achievement).Unlock();
        StoreTallies();
        return new(true);
    }

    public ValueTask<bool> AddCount(string achievement, ulong count)
    {
        lock (tallies)
        {
            var tally = TallyOf(achievement);
            tally.Count += count;
            tally.Unstored += count;
            UnlockAtGoal(achievement, tally);
        }
        if (Environment.TickCount64 - lastStored > StoreInterval)
            StoreTallies();
        return new(true);
    }

    private Tally TallyOf(string achievement)
    {
        if (!tallies.TryGetValue(achievement, out var tally))
            tallies[achievement] = tally = new Tally();
        return tally;
    }

    private void UnlockAtGoal(string achievement, Tally tally)
    {
        if (goals.TryGetValue(achievement, out ulong goal) && tally.Count >= goal)
            tally.Unlock();
    }

    private List<(string Name, ulong Count, long UnlockTime)> ReadRows(SqliteConnection tables)
    {
        using var command = Command(tables, "SELECT name, count, unlocked FROM achievements WHERE player = $player", ("$player", Player));
        using var row = command.ExecuteReader();
        var rows = new List<(string, ulong, long)>();
        while (row.Read())
            rows.Add((row.GetString(0), (ulong)row.GetInt64(1), row.GetInt64(2)));
        return rows;
    }

    private void Take(string achievement, ulong count, long unlockTime)
    {
        var tally = TallyOf(achievement);
        tally.Count = count + tally.Unstored;
        tally.UnlockTime = Math.Max(tally.UnlockTime, unlockTime);
        UnlockAtGoal(achievement, tally);
    }

    private void StoreTallies()
    {
        lastStored = Environment.TickCount64;
        var changes = new List<(string Name, Tally Tally, ulong Added, long UnlockTime)>();
        lock (tallies)
        {
            foreach (var (name, tally) in tallies)
            {
                if (!tally.IsChanged)
                    continue;
                changes.Add((name, tally, tally.Unstored, tally.UnlockTime));
                tally.Unstored = 0;
                tally.IsUnlockStored = true;
            }
        }
        if (changes.Count == 0)
            return;
        database.Ask(tables =>
        {
            try
            {
                Store(tables, changes);
                return true;
            }
            catch (SqliteException)
            {
                GiveBack(changes);
                throw;
            }
        });
    }

    private void Store(SqliteConnection tables, List<(string Name, Tally Tally, ulong Added, long UnlockTime)> changes)
    {
        const string store = """
            INSERT INTO achievements (player, name, count, unlocked) VALUES ($player, $name, $count, $unlocked)
            ON CONFLICT DO UPDATE SET count = count + excluded.count, unlocked = max(unlocked, excluded.unlocked)
            """;
        using var writing = tables.BeginTransaction();
        foreach (var (name, _, added, unlockTime) in changes)
        {
            using var command = Command(
                tables, store, ("$player", Player), ("$name", name), ("$count", (long)added), ("$unlocked", unlockTime));
            command.ExecuteNonQuery();
        }
        writing.Commit();
    }

    // What could not be written goes along with the next.
    private void GiveBack(List<(string Name, Tally Tally, ulong Added, long UnlockTime)> changes)
    {
        lock (tallies)
        {
            foreach (var (_, tally, added, unlockTime) in changes)
            {
                tally.Unstored += added;
                tally.IsUnlockStored = unlockTime == 0;
            }
        }
    }

    private sealed class Tally
    {
        public ulong Count;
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

        public AchievementProgress Progress(string name) =>
            new(name, UnlockTime != 0, Count, "", UnlockTime == 0 ? default : DateTimeOffset.FromUnixTimeSeconds(UnlockTime).UtcDateTime);
    }
}
