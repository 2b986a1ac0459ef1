namespace Vorax.Multiplayer;

/// <summary>
/// Tells whoever comes later which way a long body has taken: its segments lie on that. From then on each client sees it travel.
/// </summary>
public sealed class SharedTrail : NetworkComponent
{
    private const float Step = 3;

    private static readonly Call<SharedTrail> CmdAskForPath = new("CmdAskForPath", From.Anybody, static (trail, sender) => trail.Tell(sender));

    private static readonly Call<SharedTrail, Vector3[]> TargetPath = new("TargetPath", To.One, static (trail, places) => trail.Get<ObjectTrail>()?.RecallPath(places));

    protected override void OnStartClient() => CmdAskForPath.Send(this);

    private void Tell(Connection sender)
    {
        if (Get<ObjectTrail>() is { } trail)
            TargetPath.Send(this, trail.DescribePath(Step), sender);
    }
}
