namespace Vorax.UI;

/// <summary>
/// Closes in from the edges of the picture: red when the player is hurt, most of all on the side where it came from, dark while
/// he turns or is thrown about, if he wants that against dizziness.
/// </summary>
public sealed class MotionVignette : Component
{
    private const float MINIMUM_EFFECT_COVERAGE = 0.1f;
    private const float MAXIMUM_EFFECT_COVERAGE = 0.6f;

    /// <summary>Seconds of real time.</summary>
    private const float damageVignetteDuration = 0.6f;

    private const float HurtStrength = 0.75f;
    private const float CriticalStrength = 0.4f;

    /// <summary>Seconds after a hit for which little health colours the view. It must not hide what could save him.</summary>
    private const float CriticalTime = 4;

    /// <summary>Sine of the angle from the middle of the view from which on a blow comes from one side alone.</summary>
    private const float FullyAside = 0.5f;

    // What counts as full motion: degrees a second, and metres a second gained in a second.
    private const float FullTurn = 240;
    private const float FullPush = 90;
    private const float ComfortLeft = 0.02f;

    public GrapplePlayer player = null!;
    public Color hurtColor = new(0.8f, 0.02f, 0.05f);

    private double hurtAt = double.NegativeInfinity;
    private float hurtStrength;
    private float lastHealth = 1;
    private Vector3? hurtFrom;
    private Vector3 lastView;
    private float comfort;

    public bool motionVignetteEnabled { get; set; }

    /// <summary>0 to 1: how far it closes in.</summary>
    public float motionVignetteIntensity { get; set; }

    public Color vignetteColor { get; set; } = Color.Black;

    /// <summary>Where a shield may hold a blow, only lost health counts, and all of it alike; a menu there hides no danger.</summary>
    private bool IsShared => !player.canModifyTime;

    private float Coverage => float.Lerp(MINIMUM_EFFECT_COVERAGE, MAXIMUM_EFFECT_COVERAGE, motionVignetteIntensity);

    protected override void OnStart()
    {
        SetMotion(GameSettingsManager.isMotionVignetteEnabled, GameSettingsManager.motionVignetteIntensity);
        SetColor(GameSettingsManager.motionVignetteColor);
        GameSettingsManager.OnMotionVignetteChanged += SetMotion;
        GameSettingsManager.OnVignetteColorChanged += SetColor;
        player.OnDamageReported += FeelHurt;
        player.onHealthNormalizedChanged.Add(WatchHealth);
        World.Scenes.Loaded += Forget;
        lastView = player.hmdTransform.Forward;
    }

    protected override void OnDestroy()
    {
        GameSettingsManager.OnMotionVignetteChanged -= SetMotion;
        GameSettingsManager.OnVignetteColorChanged -= SetColor;
        player.OnDamageReported -= FeelHurt;
        player.onHealthNormalizedChanged.Remove(WatchHealth);
        World.Scenes.Loaded -= Forget;
    }

    private void SetMotion(bool isEnabled, float intensity) => (motionVignetteEnabled, motionVignetteIntensity) = (isEnabled, intensity);

    private void SetColor(Color color) => vignetteColor = color;

    private void FeelHurt(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        hurtFrom = damaging.Exists() && damaging != player ? damaging.Position : null;
        if (!IsShared)
            Flash(HurtStrength * Math.Min(1, damage));
    }

    private void WatchHealth(float normalized)
    {
        if (IsShared && normalized < lastHealth)
            Flash(HurtStrength);
        lastHealth = normalized;
    }

    private void Flash(float strength) => (hurtAt, hurtStrength) = (Clock.UnscaledTime, strength);

    // Also what a settings screen was showing of it when its scene ended.
    private void Forget(string scene)
    {
        hurtAt = double.NegativeInfinity;
        World.Shared<ForcedVignette>().amount = 0;
    }

    protected override void OnLateFrame()
    {
        World.Drawing.Screen.SoftensFlashes = !GameSettingsManager.flashesActive;
        var forced = World.Shared<ForcedVignette>();
        float calm = FollowMotion();
        var hurt = IsShared || player.state == GrapplePlayer.PlayerState.Play ? Hurt() : Color.Clear;
        if (forced.amount > 0)
            Show(forced.color.WithAlpha(forced.amount), Coverage);
        else if (hurt.A > calm)
            Show(hurt, MAXIMUM_EFFECT_COVERAGE, SideOfBlow());
        else
            Show(vignetteColor.WithAlpha(calm), Coverage);
    }

    private void Show(Color color, float coverage, Vector2 side = default)
    {
        var screen = World.Drawing.Screen;
        (screen.Edge, screen.EdgeCoverage, screen.EdgeSide) = (color, coverage, side);
    }

    // Without flashes the red stands still while there is danger.
    private Color Hurt()
    {
        float since = (float)(Clock.UnscaledTime - hurtAt);
        float critical = player.healthCritical ? CriticalStrength * Math.Clamp(CriticalTime - since, 0, 1) : 0;
        if (!GameSettingsManager.flashesActive)
            return hurtColor.WithAlpha(critical);
        float share = since / damageVignetteDuration;
        float hit = share < 1 ? (1 - share) * hurtStrength : 0;
        float pulse = critical * (0.75f + 0.25f * MathF.Sin((float)Clock.UnscaledTime * 5));
        return hit > pulse ? Color.Lerp(hurtColor, vignetteColor, share).WithAlpha(hit) : hurtColor.WithAlpha(pulse);
    }

    private Vector2 SideOfBlow()
    {
        if (hurtFrom is not { } place || Clock.UnscaledTime - hurtAt > damageVignetteDuration)
            return Vector2.Zero;
        var eye = player.hmdTransform;
        var way = Maths.NormalizeSafely(place - eye.Position);
        var side = new Vector2(Vector3.Dot(way, eye.Right), Vector3.Dot(way, eye.Up)) / FullyAside;
        return side.LengthSquared() > 1 ? Vector2.Normalize(side) : side;
    }

    private float FollowMotion()
    {
        var view = player.hmdTransform.Forward;
        float turn = Clock.UnscaledDeltaTime > 0 ? Maths.Angle(lastView, view) / Clock.UnscaledDeltaTime : 0;
        lastView = view;
        float motion = Math.Max(turn / FullTurn, player.acceleration.Length() / FullPush);
        float goal = motionVignetteEnabled && player.state == GrapplePlayer.PlayerState.Play ? Math.Min(1, motion) : 0;
        return comfort = Maths.Ease(comfort, goal, ComfortLeft, Clock.UnscaledDeltaTime);
    }
}
