using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Lets a target fly in a circle that rises and falls, and sends the next one when it has been shot.</summary>
public sealed class TargetCourse : Component
{
    private const float Pause = 2.5f;

    public Template targetPrefab = null!;
    public float radius = 30;

    /// <summary>Metres up and down.</summary>
    public float rise = 10;

    /// <summary>For one round; below 0 the other way round.</summary>
    public float seconds = 12;

    /// <summary>Share of the round at which it begins.</summary>
    public float phase;

    private GrappleEnemy? target;

    protected override void OnStart() => Send();

    private void Send()
    {
        target = SimplePool.Spawn(targetPrefab, PlaceAt(Clock.Time), Rotation).Get<GrappleEnemy>()!;
        target.OnDespawn += Await;
    }

    private void Await(PlayerEntity gone)
    {
        gone.OnDespawn -= Await;
        target = null;
        if (!Object.IsDestroyed)
            CallLater(Send, Pause);
    }

    protected override void OnFrame()
    {
        if (!target.Exists())
            return;
        var place = PlaceAt(Clock.Time);
        target.Object.SetPose(place, Maths.LookRotation(PlaceAt(Clock.Time + 0.1) - place));
    }

    private Vector3 PlaceAt(double time)
    {
        float angle = (float)((time / seconds + phase) % 1) * MathF.Tau;
        var (sin, cos) = MathF.SinCos(angle);
        return Position + new Vector3(cos * radius, MathF.Sin(angle * 2) * rise, sin * radius);
    }
}
