namespace Vorax.Multiplayer;

/// <summary>
/// On a giant: how much harm counts at most. Among many somebody always has a lucky moment, so that without it the best of them would fell
/// him three times as fast as any could alone.
/// </summary>
public sealed class HarmLimit : Component
{
    public float inTenSeconds = float.PositiveInfinity;
}
