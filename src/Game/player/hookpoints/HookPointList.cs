namespace Vorax.Player;

/// <summary>Hook points that a level handles together.</summary>
public sealed class HookPointList
{
    public List<HookPoint> list { get; } = [];
}
