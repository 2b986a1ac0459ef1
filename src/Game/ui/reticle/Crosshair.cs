/*
 * Draws the crosshair on the HUD canvas in each late frame while the player is in the Play state.
 * The reticle state and hook of each hand set the colour of its arc and the radius that it eases
 * towards, starting from the radius of the last frame. Damage and kill events only store an end
 * time, from which DrawHits works out how far the strokes have faded.
 */
namespace Vorax.UI;

/// <summary>
/// The mark in the middle of the view. Each side belongs to one hand: it closes in when that hand could hook what lies
/// under the aim, and fills as its rope tightens. Hits strike across it.
/// </summary>
public sealed class Crosshair : Component
{
    private const float DotRadius = 2.6f;
    private const float WideRadius = 30;
    private const float CloseRadius = 21;
    private const float LineWidth = 3;
    /// <summary>
    /// The span of 84 is centred on 90; DrawHand adds 180 for the left hand, which puts its arc
    /// opposite the right one.
    /// </summary>
    private const float ArcFrom = 48;
    private const float ArcTo = 132;
    private const float RadiusLeft = 1e-7f;
    private const float HitTime = 0.16f;
    private const float KillTime = 0.32f;

    public GrapplePlayer player = null!;
    public Color calmColor = new(1, 1, 1, 0.55f);
    public Color hookColor = Color.White;
    public Color zipColor = Color.White;
    public Color enemyColor = Color.White;

    private float leftRadius = WideRadius;
    private float rightRadius = WideRadius;
    private double hitUntil;
    private double killUntil;
    private EntityManager? heard;

    protected override void OnLateFrame()
    {
        if (player.state != GrapplePlayer.PlayerState.Play)
            return;
        Listen();
        var canvas = World.Overlay.Hud;
        var leftState = StateOf(player.handLeft);
        var rightState = StateOf(player.handRight);
        bool isOnEnemy = leftState == Reticle.ReticleState.EnemyHit || rightState == Reticle.ReticleState.EnemyHit;
        canvas.Circle(canvas.Center, DotRadius, isOnEnemy ? enemyColor : Color.White);
        DrawHand(canvas, player.handLeft, leftState, ref leftRadius, 180);
        DrawHand(canvas, player.handRight, rightState, ref rightRadius, 0);
        DrawHits(canvas);
    }

    /// <summary>
    /// A hand without an active gun counts as Default, a state that does not close the arc in.
    /// </summary>
    private static Reticle.ReticleState StateOf(PlayerHand hand) => hand.activeGrappleGun?.reticleState ?? Reticle.ReticleState.Default;

    private void DrawHand(Canvas canvas, PlayerHand hand, Reticle.ReticleState state, ref float radius, float turn)
    {
        bool isHooked = hand.isHooked;
        var color = isHooked ? hookColor : ColorOf(state);
        bool isClose = isHooked || state is not (Reticle.ReticleState.Default or Reticle.ReticleState.DefaultHit);
        radius = Maths.Ease(radius, isClose ? CloseRadius : WideRadius, RadiusLeft, Clock.UnscaledDeltaTime);
        canvas.Arc(canvas.Center, radius, LineWidth, ArcFrom + turn, ArcTo + turn, isHooked ? color.WithAlpha(0.3f) : color);
        if (!isHooked)
            return;
        // At a tension of 0.5 the fill is 42 wide, from 69 to 111 on the right; the floor of 0.12
        // keeps about 10 visible on a slack rope.
        float filled = (ArcTo - ArcFrom) * Math.Max(0.12f, hand.ropeTension);
        float middle = (ArcFrom + ArcTo) / 2 + turn;
        canvas.Arc(canvas.Center, radius, LineWidth + 1, middle - filled / 2, middle + filled / 2, color);
    }

    private Color ColorOf(Reticle.ReticleState state) => state switch
    {
        Reticle.ReticleState.DefaultHookHit or Reticle.ReticleState.WeaponHit => hookColor,
        Reticle.ReticleState.ZipHit or Reticle.ReticleState.BlinkHit or Reticle.ReticleState.Slowmo => zipColor,
        Reticle.ReticleState.EnemyHit => enemyColor,
        _ => calmColor,
    };

    private void DrawHits(Canvas canvas)
    {
        float kill = (float)((killUntil - Clock.UnscaledTime) / KillTime);
        float hit = (float)((hitUntil - Clock.UnscaledTime) / HitTime);
        // Both values fall from 1 to 0 and are negative afterwards. A hit 0.08 seconds old gives
        // 0.5: half faded, with strokes from 14.5 to 25.5. While a kill lasts, its colour and
        // length win over those of a hit.
        float left = Math.Max(kill, hit);
        if (left <= 0)
            return;
        float reach = kill > 0 ? 17 : 11;
        float inner = 10 + (1 - left) * 9;
        var color = (kill > 0 ? enemyColor : Color.White).WithAlpha(left);
        for (int side = 0; side < 4; side++)
        {
            // Sides 0 to 3 give the four diagonals; 0.7071 brings their length to 1, so that inner
            // and reach are true distances.
            var way = new Vector2(side % 2 == 0 ? -1 : 1, side < 2 ? -1 : 1) * 0.7071f;
            canvas.Line(canvas.Center + way * inner, canvas.Center + way * (inner + reach), 3, color);
        }
    }

    // Every scene has a registry of its own.
    private void Listen()
    {
        // Without a registry it tries again in the next frame; the comparison keeps the handlers
        // from being added to the same one in every frame.
        if (EntityManager.Instance is not { } registry || registry == heard)
            return;
        heard = registry;
        registry.OnDamageReported += MarkHit;
        registry.OnKillReported += MarkKill;
    }

    private void MarkHit(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage, float timeScale)
    {
        // Damage without a source has null here and marks nothing, nor does harm that the player
        // does to himself.
        if (damaging == player && damaged != player)
            hitUntil = Clock.UnscaledTime + HitTime;
    }

    private void MarkKill(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        if (killer == player && killed != player)
            killUntil = Clock.UnscaledTime + KillTime;
    }
}
