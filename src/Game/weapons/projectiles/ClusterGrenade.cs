namespace Vorax.Weapons;

/// <summary>Throws smaller ones to all sides when it goes off.</summary>
public sealed class ClusterGrenade : Grenade
{
    public int amount = 5;

    /// <summary>Acts on each of them for one step of the physics.</summary>
    public float force = 250000;
    public Template? clusterPrefab;

    // One that goes off by itself throws twice: its own end sets it off again.
    protected override void GoOff(bool earnPoints)
    {
        if (clusterPrefab is not null)
            Scatter();
        base.GoOff(earnPoints);
    }

    private void Scatter()
    {
        foreach (var direction in SpawnFormationUtilities.GetUniformPointsOnSphere(amount))
        {
            var thrown = CallUp(clusterPrefab, Position + direction, Quaternion.Identity);
            thrown?.Get<Body>()?.Push(direction * force, PushKind.Force);
        }
    }
}
