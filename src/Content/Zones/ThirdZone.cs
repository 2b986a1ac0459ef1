using Vorax.Campaign;

namespace Vorax.Content.Zones;

/// <summary>The city, whose levels are still to come.</summary>
internal static class ThirdZone
{
    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_3" };
}
