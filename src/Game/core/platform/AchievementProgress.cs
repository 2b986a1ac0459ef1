namespace Vorax;

/// <summary>What the platform knows of an achievement.</summary>
public readonly record struct AchievementProgress(string Name, bool IsUnlocked, ulong Count, string Bitfield, DateTime UnlockTime)
{
    /// <summary>Of something that nobody has begun.</summary>
    public static AchievementProgress None(string name) => new(name, false, 0, "", default);
}
