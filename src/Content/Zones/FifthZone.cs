using Vorax.Campaign;

namespace Vorax.Content.Zones;

/// <summary>The volcano, whose levels are still to come.</summary>
internal static class FifthZone
{
    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_5" };
}
