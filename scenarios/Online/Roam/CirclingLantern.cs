/*
 * Builds a networked lantern with a hook point as its child and moves it on a level circle in each
 * physics step. Only the copy whose NetworkPose is the mover sets the position.
 */
using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>A lantern that flies in a circle, for ropes that hang on something that moves.</summary>
internal sealed class CirclingLantern : Component
{
    private const float Radius = 60;
    private const float RadiansPerSecond = 0.25f;

    private static readonly Vector3 Middle = new(900, 900, 0);

    public static readonly Template Template = new("Circling lantern", static root =>
    {
        root.Add<NetworkIdentity>();
        root.Add<NetworkPose>();
        root.Add<CirclingLantern>();
        HookPointTemplate.Template.Create(parent: root);
    });

    protected override void OnPhysicsStep()
    {
        if (!Get<NetworkPose>()!.IsMover)
            return;
        // Calculated from the time, not added up, so errors cannot gather. A round takes 2π /
        // 0.25, about 25 seconds, at 60 × 0.25 = 15 units a second.
        var (sin, cos) = Math.SinCos(TimeManager.moment * RadiansPerSecond);
        Position = Middle + Radius * new Vector3((float)cos, 0, (float)sin);
    }
}
