namespace Vorax.Content.Arenas;

/// <summary>All places in which matches are played.</summary>
public static class ArenaCatalogue
{
    public static readonly IReadOnlyList<Arena> All = [OilRig.Arena, Desert.Arena, City.Arena, Electro.Arena, Volcano.Arena, IceMountain.Arena, Void.Arena];

    /// <summary>Also those in which many meet.</summary>
    public static readonly IReadOnlyList<Arena> WithHub = [.. All, FiveWorlds.Arena];
}
