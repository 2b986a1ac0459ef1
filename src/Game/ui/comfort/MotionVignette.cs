using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Closes in from the edges of the picture: red when the player is hurt, dark while he turns fast, if he wants that against
/// dizziness.
/// </summary>
public sealed class MotionVignette : Component
{
    private const float HurtTime = 0.6f;
    private const float HurtStrength = 0.75f;
    private const float CriticalStrength = 0.4f;
    private const float FullTurn = 240;
    private const float ComfortLeft = 0.02f;

    public GrapplePlayer player = null!;
    public Color hurtColor = new(0.8f, 0.02f, 0.05f);

    private double hurtAt = double.NegativeInfinity;
    private float hurtStrength;
    private Vector3 lastView;
    private float comfort;

    protected override void OnStart()
    {
        player.OnDamageReported += FeelHurt;
        lastView = player.hmdTransform.Forward;
    }

    protected override void OnDestroy() => player.OnDamageReported -= FeelHurt;

    protected override void OnLateFrame()
    {
        var forced = World.Shared<ForcedVignette>();
        float calm = FollowTurning();
        float hurt = player.state == GrapplePlayer.PlayerState.Play ? Hurt() : 0;
        World.Drawing.Screen.Edge = forced.Amount > 0 ? forced.Color.WithAlpha(forced.Amount)
            : hurt > calm ? hurtColor.WithAlpha(hurt)
            : GameSettingsManager.motionVignetteColor.WithAlpha(calm);
    }

    // Without flashes the red stands still while there is danger.
    private float Hurt()
    {
        float critical = player.healthCritical ? CriticalStrength : 0;
        if (!GameSettingsManager.flashesActive)
            return critical;
        float hit = Math.Max(0, 1 - (float)(Clock.UnscaledTime - hurtAt) / HurtTime);
        return Math.Max(hit * hit * hurtStrength, critical * (0.75f + 0.25f * MathF.Sin((float)Clock.UnscaledTime * 5)));
    }

    private float FollowTurning()
    {
        var view = player.hmdTransform.Forward;
        float speed = Clock.UnscaledDeltaTime > 0 ? Maths.Angle(lastView, view) / Clock.UnscaledDeltaTime : 0;
        lastView = view;
        float goal = GameSettingsManager.isMotionVignetteEnabled && player.state == GrapplePlayer.PlayerState.Play
            ? GameSettingsManager.motionVignetteIntensity * Math.Min(1, speed / FullTurn)
            : 0;
        return comfort = Maths.Ease(comfort, goal, ComfortLeft, Clock.UnscaledDeltaTime);
    }

    private void FeelHurt(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        hurtAt = Clock.UnscaledTime;
        hurtStrength = HurtStrength * Math.Min(1, damage);
    }
}
