using Vorax.Content.Hud;

namespace Vorax.Content.Online;

/// <summary>One look tells from where one was hurt: an arc about the aim, ahead at the top and behind at the bottom.</summary>
internal sealed class HurtArcs : HudPart
{
    private const int Most = 4;
    private const float Seconds = 1.6f;
    private const float Radius = 165;
    private const float Line = 16;
    private const float HalfWidth = 19;

    /// <summary>Seconds in which it shrinks to its place, so that the eye follows.</summary>
    private const float Arrival = 0.14f;
    private const float Farther = 70;

    private readonly (Vector3 From, double Since)[] hurts = new (Vector3, double)[Most];
    private int next;
    private GrapplePlayer? player;

    // The hub hides the figures of a match, and one can be hurt there all the same.
    protected override float Shown => PauseMenuController.holdsView ? 0 : 1;

    protected override void OnCreate() => Array.Fill(hurts, (Vector3.Zero, double.NegativeInfinity));

    // The rig may come later than its hub.
    protected override void OnFrame()
    {
        if (player is not null || EntityManager.Instance?.player is not { } rig)
            return;
        player = rig;
        rig.OnHurtFrom += Note;
    }

    protected override void OnDestroy()
    {
        if (player.Exists())
            player.OnHurtFrom -= Note;
    }

    private void Note(Vector3 from)
    {
        hurts[next] = (from, Clock.UnscaledTime);
        next = (next + 1) % Most;
    }

    protected override void Draw(Canvas canvas)
    {
        // Whoever is down reads there when he comes back.
        if (!player.Exists() || player.IsHeld)
            return;
        foreach (var (from, since) in hurts)
        {
            float age = (float)(Clock.UnscaledTime - since);
            if (age < Seconds)
                DrawOne(canvas, DegreesTo(from), age);
        }
    }

    private static void DrawOne(Canvas canvas, float degrees, float age)
    {
        float arriving = Math.Max(0, 1 - age / Arrival);
        var color = MatchColors.Danger.WithAlpha(Math.Min(1, 2 * (1 - age / Seconds)));
        canvas.Arc(Vector2.Zero, Radius + Farther * arriving, Line, degrees - HalfWidth, degrees + HalfWidth, color);
    }

    // Clockwise from straight ahead.
    private float DegreesTo(Vector3 from)
    {
        var local = player!.eyes.InverseTransformPoint(from);
        return MathF.Atan2(local.X, local.Z) * 180 / MathF.PI;
    }
}
