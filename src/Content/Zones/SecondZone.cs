using Vorax.Campaign;

namespace Vorax.Content.Zones;

/// <summary>The desert, whose levels are still to come.</summary>
internal static class SecondZone
{
    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_2" };
}
