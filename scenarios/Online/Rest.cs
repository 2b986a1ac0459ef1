namespace Vorax.Scenarios;

/// <summary>Whoever comes back looks round for a moment before he goes on.</summary>
internal sealed class Rest
{
    private const double Seconds = 1;

    private double heldUntil = double.NegativeInfinity;

    /// <summary>Whether he does nothing in this frame.</summary>
    public bool Takes(GrapplePlayer player, ScriptedActions keys)
    {
        if (player.IsHeld)
            heldUntil = player.Clock.UnscaledTime;
        if (player.Clock.UnscaledTime - heldUntil > Seconds)
            return false;
        keys.ReleaseAll();
        return true;
    }
}
