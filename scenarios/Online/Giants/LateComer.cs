namespace Vorax.Scenarios;

/// <summary>Compares a giant and all his parts, as somebody sees them who has come in the middle of the fight, with the server's.</summary>
internal sealed class LateComer(World client)
{
    /// <summary>Seconds for which something may be otherwise: news are on their way.</summary>
    private const double News = 0.6;

    /// <summary>Health that many take from him all the time, and of which nobody else can know yet.</summary>
    private const float MostOnItsWay = 4;
    private const float Rounding = 0.01f;

    private readonly Dictionary<uint, double> differentSince = [];
    private readonly List<NetworkIdentity> parts = [];

    public HashSet<string> Differences { get; } = [];

    /// <summary>Call it once a step.</summary>
    public void Look(GrappleEnemy giant, double now)
    {
        parts.Clear();
        giant.Object.GetAllInChildren(parts, includeInactive: true);
        foreach (var part in parts)
        {
            if (!part.IsSpawned || part.Get<GrappleEnemy>() is not { } truth)
                continue;
            var shown = client.Network?.Find(part.NetId)?.Get<GrappleEnemy>();
            if (shown is not null && IsSame(truth, shown))
                differentSince.Remove(part.NetId);
            else if (differentSince.TryAdd(part.NetId, now) || now - differentSince[part.NetId] < News)
                continue;
            else
                Differences.Add($"{truth.Object.Name} {Describe(truth)} shows {(shown is null ? "nothing" : Describe(shown))}");
        }
    }

    private static bool IsSame(GrappleEnemy truth, GrappleEnemy shown) =>
        shown.health >= truth.health - Rounding && shown.health <= truth.health + MostOnItsWay && truth.killed == shown.killed && truth.lifeCycleState == shown.lifeCycleState
        && truth.activeShield.Exists() == shown.activeShield.Exists();

    private static string Describe(GrappleEnemy who) => $"{who.health:0.0} {who.lifeCycleState}{(who.killed ? " fallen" : "")}{(who.activeShield.Exists() ? " shielded" : "")}";
}
