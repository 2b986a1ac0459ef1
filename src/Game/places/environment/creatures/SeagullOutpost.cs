namespace Vorax.Places;

/// <summary>Sends a gull to another outpost now and then.</summary>
public sealed class SeagullOutpost : Component
{
    public SeagullOutpost[] destinations = [];
    public Template? seagullPrefab;
    public float perSecondChanceOfFlight = 0.05f;
    public float seagullSpawnRadius = 1;

    // Birds must not change the chances of the game.
    private readonly Rng chance = new(0);

    protected override void OnStart()
    {
        chance.Seed(Object.Id);
        CallRepeatedly(MaybeSpawnSeagulls, 0, 1);
    }

    public void MaybeSpawnSeagulls()
    {
        if (destinations.Length == 0 || chance.Value >= perSecondChanceOfFlight)
            return;
        var place = Position + chance.InsideUnitSphere * seagullSpawnRadius;
        if (SimplePool.Spawn(seagullPrefab, place, Quaternion.Identity)?.Get<Seagull>() is { } bird)
            bird.destination = destinations[chance.Range(0, destinations.Length)];
    }
}
