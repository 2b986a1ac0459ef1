/*
 * Sets up the arena and the player, then decides which parts of the scenario run. Script shows
 * pickups, weapons and shooters in any full run and adds the comparisons, trials and tables if
 * Measures is set. Each part relies on TakeStand and LookAt to begin from a known place and view.
 */
using Vorax.Content.Player;

namespace Vorax.Scenarios;

/// <summary>Every weapon of the player against the flock that it is for, and everything that shoots back.</summary>
public sealed partial class ArsenalScenario : Scenario
{
    /// <summary>High over the rocks: nothing is in the way.</summary>
    private static readonly Vector3 Stand = new(0, 190, -120);

    /// <summary>
    /// Made by Build, which has to run before Script. The capitalised Player is the scripted input
    /// that steers him.
    /// </summary>
    private GrapplePlayer player = null!;

    public override string Name => "arsenal";

    public override string About => "each weapon against the flock that it is for, each shooter against somebody who swings";

    public override float Seconds => 12000;

    public override void Build()
    {
        SwarmArena.Build(World, hasMatch: false);
        player = PlayerRig.Template.Create(new Vector3(0, 50, 0)).Get<GrapplePlayer>()!;
        player.state = GrapplePlayer.PlayerState.Play;
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(1);
        if (Only == Table)
        {
            yield return Wait.Run(FillTables());
            yield break;
        }
        // Any other value is taken as the name of a shooter.
        if (Only is not null)
        {
            yield return Wait.Run(DodgeShooters());
            yield break;
        }
        yield return Wait.Run(ShowPickups());
        yield return Wait.Run(ShowWeapons());
        if (Measures)
        {
            yield return Wait.Run(CheckRules());
            yield return Wait.Run(CompareWeapons());
            yield return Wait.Run(BlowUpEverything());
        }
        yield return Wait.Run(ShowShooters());
        if (!Measures)
            yield break;
        yield return Wait.Run(DodgeShooters());
        yield return Wait.Run(FillTables());
    }

    /// <summary>
    /// Keys are let go before the hooks, so that no held key acts on him once he is moved.
    /// </summary>
    private void TakeStand()
    {
        Player.ReleaseAll();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = Stand;
    }

    /// <summary>
    /// The turn is relative to his present place and view, so move him first.
    /// </summary>
    private void LookAt(Vector3 point)
    {
        var (right, up) = new Gaze(player, Player, 0).To(point);
        Player.Turn(right, up);
    }
}
