/*
 * Writes the name of an action's key near the crosshair, chosen by whether the player is hooked:
 * pull while he is, otherwise hook for each hand whose gun aims at a hook point. Three counters,
 * raised by hook events and pull presses, silence their hints at TimesToLearn; they live in this
 * component and start at zero with it.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Names the key that would help at this moment, beside the crosshair, until the player knows it.</summary>
public sealed class KeyHints : Component
{
    private const int TimesToLearn = 3;
    private const float BesideCrosshair = 50;
    private const float BelowCrosshair = 74;

    private static readonly TextStyle Style = new(26, Color.White) { Anchor = TextAnchor.Middle, Weight = TextWeight.Bold };

    public GrapplePlayer player = null!;

    private int leftHooks;
    private int rightHooks;
    private int pulls;

    protected override void OnStart()
    {
        // Counts hooks whether or not the hint was showing, so a player who already knows the key
        // soon sees none.
        player.handLeft.OnHooked += () => leftHooks++;
        player.handRight.OnHooked += () => rightHooks++;
    }

    protected override void OnLateFrame()
    {
        if (player.state != GrapplePlayer.PlayerState.Play)
            return;
        if (player.isHooked)
            TeachPull();
        else
            TeachHooks();
    }

    private void TeachHooks()
    {
        if (leftHooks < TimesToLearn && player.LeftGun is { IsAimingAtHookPoint: true })
            Write(PlayerAction.HookLeft, new Vector2(-BesideCrosshair, 0), TextAlign.Right);
        if (rightHooks < TimesToLearn && player.RightGun is { IsAimingAtHookPoint: true })
            Write(PlayerAction.HookRight, new Vector2(BesideCrosshair, 0), TextAlign.Left);
    }

    private void TeachPull()
    {
        // Counted before the test below, so the third press hides the hint in the same frame.
        if (World.Actions[PlayerAction.Pull].Pressed)
            pulls++;
        if (pulls < TimesToLearn)
            Write(PlayerAction.Pull, new Vector2(0, BelowCrosshair), TextAlign.Center);
    }

    private void Write(PlayerAction action, Vector2 fromCenter, TextAlign align)
    {
        var canvas = World.Overlay.Hud;
        canvas.Text(World.Actions.NameOf(action), canvas.Center + fromCenter, Style with { Align = align });
    }
}
