using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Closes in from the edges of the picture: red when the player is hurt, dark while he turns or is thrown about, if he wants that
/// against dizziness.
/// </summary>
public sealed class MotionVignette : Component
{
    private const float MINIMUM_EFFECT_COVERAGE = 0.1f;
    private const float MAXIMUM_EFFECT_COVERAGE = 0.6f;

    /// <summary>Seconds of real time.</summary>
    private const float damageVignetteDuration = 0.6f;

    private const float HurtStrength = 0.75f;
    private const float CriticalStrength = 0.4f;

    // What counts as full motion: degrees a second, and metres a second gained in a second.
    private const float FullTurn = 240;
    private const float FullPush = 90;
    private const float ComfortLeft = 0.02f;

    public GrapplePlayer player = null!;
    public Color hurtColor = new(0.8f, 0.02f, 0.05f);

    private double hurtAt = double.NegativeInfinity;
    private Vector3 lastView;
    private float comfort;

    public bool motionVignetteEnabled { get; set; }

    /// <summary>0 to 1: how far it closes in.</summary>
    public float motionVignetteIntensity { get; set; }

    public Color vignetteColor { get; set; } = Color.Black;

    private float Coverage => float.Lerp(MINIMUM_EFFECT_COVERAGE, MAXIMUM_EFFECT_COVERAGE, motionVignetteIntensity);

    protected override void OnStart()
    {
        SetMotion(GameSettingsManager.isMotionVignetteEnabled, GameSettingsManager.motionVignetteIntensity);
        SetColor(GameSettingsManager.motionVignetteColor);
        GameSettingsManager.OnMotionVignetteChanged += SetMotion;
        GameSettingsManager.OnVignetteColorChanged += SetColor;
        player.onDamagedNormalized.Add(FeelHurt);
        World.Scenes.Loaded += Forget;
        lastView = player.hmdTransform.Forward;
    }

    protected override void OnDestroy()
    {
        GameSettingsManager.OnMotionVignetteChanged -= SetMotion;
        GameSettingsManager.OnVignetteColorChanged -= SetColor;
        player.onDamagedNormalized.Remove(FeelHurt);
        World.Scenes.Loaded -= Forget;
    }

    private void SetMotion(bool isEnabled, float intensity) => (motionVignetteEnabled, motionVignetteIntensity) = (isEnabled, intensity);

    private void SetColor(Color color) => vignetteColor = color;

    // Any harm starts it anew.
    private void FeelHurt(float share) => hurtAt = Clock.UnscaledTime;

    private void Forget(string scene) => hurtAt = double.NegativeInfinity;

    protected override void OnLateFrame()
    {
        var forced = World.Shared<ForcedVignette>();
        float calm = FollowMotion();
        var hurt = player.state == GrapplePlayer.PlayerState.Play ? Hurt() : Color.Clear;
        if (forced.Amount > 0)
            Show(forced.Color.WithAlpha(forced.Amount), Coverage);
        else if (hurt.A > calm)
            Show(hurt, MAXIMUM_EFFECT_COVERAGE);
        else
            Show(vignetteColor.WithAlpha(calm), Coverage);
    }

    private void Show(Color color, float coverage) => (World.Drawing.Screen.Edge, World.Drawing.Screen.EdgeCoverage) = (color, coverage);

    // Without flashes the red stands still while there is danger.
    private Color Hurt()
    {
        float critical = player.healthCritical ? CriticalStrength : 0;
        if (!GameSettingsManager.flashesActive)
            return hurtColor.WithAlpha(critical);
        float since = (float)(Clock.UnscaledTime - hurtAt) / damageVignetteDuration;
        float hit = since < 1 ? (1 - since) * HurtStrength : 0;
        float pulse = critical * (0.75f + 0.25f * MathF.Sin((float)Clock.UnscaledTime * 5));
        return hit > pulse ? Color.Lerp(hurtColor, vignetteColor, since).WithAlpha(hit) : hurtColor.WithAlpha(pulse);
    }

    private float FollowMotion()
    {
        var view = player.hmdTransform.Forward;
        float turn = Clock.UnscaledDeltaTime > 0 ? Maths.Angle(lastView, view) / Clock.UnscaledDeltaTime : 0;
        lastView = view;
        float motion = Math.Max(turn / FullTurn, player.acceleration.Length() / FullPush);
        float goal = motionVignetteEnabled && player.state == GrapplePlayer.PlayerState.Play ? Math.Min(1, motion) : 0;
        return comfort = Maths.Lerp(goal, comfort, MathF.Pow(ComfortLeft, Clock.UnscaledDeltaTime));
    }
}
