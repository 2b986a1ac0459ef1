namespace Vorax.Scenarios;

/// <summary>Hangs in the air where he is told, and looks and shoots at one point.</summary>
internal sealed class Holder(GrapplePlayer player, ScriptedActions keys, Vector3 place, Vector3 aim)
{
    private readonly Gaze gaze = new(player, keys, 100_000);

    /// <summary>Asked in each of his frames.</summary>
    public Func<Vector3> Aim { get; set; } = () => aim;

    public bool Fires { get; set; }

    public void Play()
    {
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Object.Position = place;
        gaze.LookAt(Aim());
        if (Fires)
            keys.Hold(PlayerAction.Fire);
        else
            keys.Release(PlayerAction.Fire);
    }
}
