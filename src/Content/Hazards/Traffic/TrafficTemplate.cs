using Vorax.Content.Enemies;

namespace Vorax.Content.Hazards;

/// <summary>Cars that come down a street in waves and brake for nobody. Whoever hears the horn has a moment to leave the street.</summary>
internal static class TrafficTemplate
{
    private const float HalfLength = 300;
    private const float GroupSeconds = 16;
    private const float Pause = 7;

    /// <summary>Both ways of each street in turn.</summary>
    /// <param name="name">Of the template.</param>
    /// <param name="streets">Middles of streets that run along the player's first look, with the height of their cars.</param>
    public static Template Of(string name, params IReadOnlyList<Vector3> streets) => new(name, root =>
    {
        var traffic = root.Add<VoraxTrafficController>();
        traffic.timeBetweenTrafficGroups = Pause;
        foreach (var street in streets)
        {
            traffic.trafficGroups.Add(Group(root, street, 1));
            traffic.trafficGroups.Add(Group(root, street, -1));
        }
    });

    private static TrafficGroup Group(GameObject root, Vector3 street, int way)
    {
        var along = new Vector3(0, 0, HalfLength * way);
        return new TrafficGroup { voraxs = [FlyingCarTemplate.AddLane(root, new(street - along), new(street), new(street + along))], duration = GroupSeconds };
    }
}
