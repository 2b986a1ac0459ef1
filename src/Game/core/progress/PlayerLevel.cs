namespace Vorax;

/// <summary>Experience and level of an online player. Experience counts from the beginning of the present level.</summary>
public struct PlayerLevel(ulong xp, ulong level) : IEquatable<PlayerLevel>, IWireValue<PlayerLevel>
{
    /// <summary>Experience that each level takes; all later ones take as much as the last.</summary>
    private static readonly ulong[] levelXPRequirements =
    [
        0, 2000, 3500, 5000, 6500, 7500, 8500, 9500, 10500, 11500, 12500, 13500,
        14500, 15000, 15500, 16000, 16500, 17000, 17500, 18000, 18500, 19000, 20000,
    ];

    private static readonly ulong LastListed = (ulong)levelXPRequirements.Length - 1;

    public ulong xp = xp;
    public ulong level = level;

    public readonly ulong currentLevelXPRequirement => GetLevelXPRequirement(level);

    public readonly ulong xpToNextLevel => currentLevelXPRequirement - xp;

    /// <summary>Everything ever earned; a level that nobody can reach counts as the highest possible sum.</summary>
    public readonly ulong totalXP
    {
        get
        {
            ulong listed = Math.Min(level, LastListed);
            UInt128 total = (UInt128)(level - listed) * levelXPRequirements[LastListed] + xp;
            for (ulong i = 0; i < listed; i++)
                total += levelXPRequirements[i];
            return total > ulong.MaxValue ? ulong.MaxValue : (ulong)total;
        }
    }

    public static ulong GetLevelXPRequirement(ulong level) =>
        levelXPRequirements[Math.Min(level, LastListed)];

    /// <summary>Returns how many levels it brought.</summary>
    public int AddXP(ulong xpToAdd)
    {
        ulong before = level;
        while (xpToAdd > 0 && level < LastListed)
        {
            ulong step = Math.Min(xpToAdd, Math.Max(currentLevelXPRequirement, xp) - xp);
            xp += step;
            xpToAdd -= step;
            if (xp >= currentLevelXPRequirement)
                (level, xp) = (level + 1, 0);
        }
        if (xpToAdd > 0)
        {
            var (levels, rest) = UInt128.DivRem((UInt128)xp + xpToAdd, levelXPRequirements[LastListed]);
            (level, xp) = (level + (ulong)levels, (ulong)rest);
        }
        return (int)Math.Min(level - before, int.MaxValue);
    }

    public readonly void Write(NetworkWriter writer)
    {
        writer.Write(xp);
        writer.Write(level);
    }

    public static PlayerLevel Read(NetworkReader reader) => new(reader.ReadUInt64(), reader.ReadUInt64());

    public readonly bool Equals(PlayerLevel other) => xp == other.xp && level == other.level;

    public override readonly bool Equals(object? other) => other is PlayerLevel playerLevel && Equals(playerLevel);

    public override readonly int GetHashCode() => level.GetHashCode() ^ xp.GetHashCode();

    public static bool operator ==(PlayerLevel a, PlayerLevel b) => a.Equals(b);

    public static bool operator !=(PlayerLevel a, PlayerLevel b) => !a.Equals(b);
}
