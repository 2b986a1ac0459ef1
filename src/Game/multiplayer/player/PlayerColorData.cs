namespace Vorax.Multiplayer;

/// <summary>What colours players wear: by their level, and by a number that nobody else here has.</summary>
public sealed class PlayerColorData
{
    /// <summary>The first is that of level 1, the last that of all later ones.</summary>
    public IReadOnlyList<Color> levelColors { get; init; } = [];
    public IReadOnlyList<Color> uniqueColors { get; init; } = [];

    public Color GetLevelColor(ulong playerLevel) =>
        levelColors.Count == 0 ? Color.White : levelColors[(int)Math.Min(Math.Max(playerLevel, 1) - 1, (ulong)levelColors.Count - 1)];

    public Color GetUniqueColor(int index) =>
        uniqueColors.Count == 0 ? Color.White : uniqueColors[(int)((uint)index % (uint)uniqueColors.Count)];
}
