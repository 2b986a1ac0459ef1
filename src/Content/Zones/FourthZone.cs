using Vorax.Campaign;

namespace Vorax.Content.Zones;

/// <summary>The electric storm, whose levels are still to come.</summary>
internal static class FourthZone
{
    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_4" };
}
