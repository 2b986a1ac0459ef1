namespace Vorax.Toolbox;

/// <summary>Shows every player what strikes the surfaces below it. Whoever strikes sees it when the server says so, like all others.</summary>
public sealed class NetworkedImpactableSurface : NetworkComponent
{
    private static readonly Call<NetworkedImpactableSurface, (int Id, Vector3 Position, Vector3 Normal)> CmdImpact =
        new("CmdImpact", From.Anybody, static (surface, hit) => surface.Relay(hit));

    private static readonly Call<NetworkedImpactableSurface, (int Id, Vector3 Position, Vector3 Normal)> RpcImpact =
        new("RpcImpact", To.All, static (surface, hit) => surface.DoImpact(hit.Id, hit.Position, hit.Normal));

    private readonly List<ImpactableSurface> impactableSurfaces = [];

    public void RegisterImpactableSurface(ImpactableSurface surface)
    {
        int id = impactableSurfaces.Count;
        impactableSurfaces.Add(surface);
        surface.passesOn = (position, normal) => Impact(id, position, normal);
    }

    public void Impact(int id, Vector3 position, Vector3 normal)
    {
        if (IsServer || !IsSpawned)
            DoImpact(id, position, normal);
        if (!IsSpawned)
            return;
        if (IsServer)
            RpcImpact.Send(this, (id, position, normal));
        else
            CmdImpact.Send(this, (id, position, normal));
    }

    // Surfaces wake in an order that may differ between peers; that of the hierarchy does not.
    protected override void OnStart()
    {
        var below = new List<ImpactableSurface>();
        Object.GetAllInChildren(below);
        below.ForEach(RegisterImpactableSurface);
    }

    private void Relay((int Id, Vector3 Position, Vector3 Normal) hit)
    {
        if (Knows(hit.Id))
            RpcImpact.Send(this, hit);
    }

    private void DoImpact(int id, Vector3 position, Vector3 normal)
    {
        if (Knows(id))
            impactableSurfaces[id].DoImpact(position, normal);
    }

    private bool Knows(int id) => id >= 0 && id < impactableSurfaces.Count;
}
