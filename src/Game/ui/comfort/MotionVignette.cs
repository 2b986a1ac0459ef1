using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Closes in from the edges of the picture: red when the player is hurt, most of all on the side where it came from, dark while
/// he turns fast, if he wants that against dizziness.
/// </summary>
public sealed class MotionVignette : Component
{
    private const float HurtTime = 0.6f;
    private const float HurtStrength = 0.75f;
    private const float CriticalStrength = 0.4f;

    /// <summary>Seconds after a hit for which little health colours the view. It must not hide what could save him.</summary>
    private const float CriticalTime = 4;

    /// <summary>Sine of the angle from the middle of the view from which on a blow comes from one side alone.</summary>
    private const float FullyAside = 0.5f;
    private const float FullTurn = 240;
    private const float ComfortLeft = 0.02f;

    public GrapplePlayer player = null!;
    public Color hurtColor = new(0.8f, 0.02f, 0.05f);

    private double hurtAt = double.NegativeInfinity;
    private float hurtStrength;
    private Vector3? hurtFrom;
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
        World.Drawing.Screen.EdgeSide = forced.Amount <= 0 && hurt > calm ? SideOfBlow() : Vector2.Zero;
        World.Drawing.Screen.Edge = forced.Amount > 0 ? forced.Color.WithAlpha(forced.Amount)
            : hurt > calm ? hurtColor.WithAlpha(hurt)
            : GameSettingsManager.motionVignetteColor.WithAlpha(calm);
    }

    // Without flashes the red stands still while there is danger.
    private float Hurt()
    {
        float since = (float)(Clock.UnscaledTime - hurtAt);
        float critical = player.healthCritical ? CriticalStrength * Math.Clamp(CriticalTime - since, 0, 1) : 0;
        if (!GameSettingsManager.flashesActive)
            return critical;
        float hit = Math.Max(0, 1 - since / HurtTime);
        return Math.Max(hit * hit * hurtStrength, critical * (0.75f + 0.25f * MathF.Sin((float)Clock.UnscaledTime * 5)));
    }

    private Vector2 SideOfBlow()
    {
        if (hurtFrom is not { } place || Clock.UnscaledTime - hurtAt > HurtTime)
            return Vector2.Zero;
        var eye = player.hmdTransform;
        var way = Maths.NormalizeSafely(place - eye.Position);
        var side = new Vector2(Vector3.Dot(way, eye.Right), Vector3.Dot(way, eye.Up)) / FullyAside;
        return side.LengthSquared() > 1 ? Vector2.Normalize(side) : side;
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
        hurtFrom = damaging.Exists() && damaging != player ? damaging.Position : null;
        hurtStrength = HurtStrength * Math.Min(1, damage);
    }
}
