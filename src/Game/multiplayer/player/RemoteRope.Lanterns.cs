namespace Vorax.Multiplayer;

// On the server a hook point knows who hangs on it by this: it decides who is shocked there.
public sealed partial class RemoteRope : IRope
{
    /// <summary>From the middle of a hook point to where a hook may hold, and as far as it has gone since that was told.</summary>
    private const float Reach = 5;

    private HookPoint? point;

    /// <summary>There is none here.</summary>
    private Vector3? inVain;

    PlayerEntity? IRope.owner => Get<NetworkedPlayer>()?.body;

    protected override void OnLateFrame()
    {
        if (!IsServer)
            return;
        if (!hand.isHooked)
            inVain = null;
        var holds = hand.isHooked ? FindPoint(hookPosition) : null;
        if (holds == point)
            return;
        Leave();
        point = holds;
        point?.Hook(this);
    }

    protected override void OnDisable() => Leave();

    private void Leave()
    {
        point.OrNone()?.Unhook(this);
        point = null;
    }

    private HookPoint? FindPoint(Vector3 end)
    {
        if (point.Exists() && point.Object.Active && Vector3.DistanceSquared(point.Position, end) < Reach * Reach)
            return point;
        // Most of what is no hook point stays where it is.
        if (end == inVain)
            return null;
        foreach (var candidate in EntityManager.Instance?.hookPoints ?? [])
        {
            if (Vector3.DistanceSquared(candidate.Position, end) < Reach * Reach)
                return candidate;
        }
        inVain = end;
        return null;
    }
}
