using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>
/// Plays with nothing but the controls: looks at the next hook point, hooks it, pulls, lets go on the way up and looks for
/// the next one.
/// </summary>
public sealed class SwingBot(GrapplePlayer player, ScriptedActions keys)
{
    // A quick hand with a mouse.
    private const float DegreesPerSecond = 700;
    private const float AimedWell = 2.5f;
    private const float NearestHook = 22;
    private const float FarthestHook = 130;
    private const float LetGoDistance = 14;
    private const float LongestSwing = 4;

    /// <summary>Seconds after which a hook that has not bitten has missed.</summary>
    private const float LongestReach = 0.5f;

    private HookPoint? target;
    private PlayerAction hook = PlayerAction.HookRight;
    private float swinging;
    private float reaching;

    /// <summary>Where it wants to get. It swings round when it has come there.</summary>
    public Vector3 Goal { get; set; }

    /// <summary>What it looks at while it hangs; where it wants to get when there is nothing.</summary>
    public Vector3? Watched { get; set; }

    /// <summary>Degrees between its view and what it looks at.</summary>
    public float AimError { get; private set; }

    /// <summary>Pulls while it is slower than this.</summary>
    public float WantedSpeed { get; set; } = 60;

    private Vector3 Place => player.Position;

    private Vector3 Velocity => player.rigidbody!.Velocity;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (player.isHooked)
            Swing();
        else
            Aim();
    }

    public void LetGo()
    {
        keys.Release(hook);
        keys.Release(PlayerAction.Pull);
        target = null;
        reaching = 0;
    }

    private void Swing()
    {
        swinging += player.Clock.DeltaTime;
        if (Velocity.Length() < WantedSpeed)
            keys.Hold(PlayerAction.Pull);
        else
            keys.Release(PlayerAction.Pull);
        if (target is null || IsTimeToLetGo(target.Position - Place))
        {
            LetGo();
            hook = hook == PlayerAction.HookRight ? PlayerAction.HookLeft : PlayerAction.HookRight;
        }
        else
        {
            AimError = LookAt(Watched ?? Place + Maths.NormalizeSafely(Goal - Place) * 100);
        }
    }

    private bool IsTimeToLetGo(Vector3 toHook)
    {
        bool isRising = Velocity.Y > 4 && Vector3.Dot(Velocity, Goal - Place) > 0;
        bool isPast = Vector3.Dot(toHook, Goal - Place) < 0;
        return toHook.Length() < LetGoDistance || (isRising && isPast) || swinging > LongestSwing;
    }

    private void Aim()
    {
        if (target is null || Rate(target) <= 0)
            target = Choose();
        if (target is null)
            return;
        if (LookAt(target.Position) > AimedWell)
        {
            keys.Release(hook);
            return;
        }
        swinging = 0;
        reaching += player.Clock.UnscaledDeltaTime;
        if (reaching > LongestReach)
            LetGo();
        else
            keys.Hold(hook);
    }

    private HookPoint? Choose()
    {
        HookPoint? best = null;
        float most = 0;
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            float value = Rate(point);
            if (value <= most)
                continue;
            most = value;
            best = point;
        }
        return best;
    }

    // The way ahead counts most, then height; what lies below or behind is no use.
    private float Rate(HookPoint point)
    {
        var way = point.Position - (Place + Velocity * 0.3f);
        float distance = way.Length();
        if (distance is < NearestHook or > FarthestHook || way.Y < 4)
            return 0;
        float ahead = Vector3.Dot(way, Maths.NormalizeSafely(Goal - Place)) / distance;
        return ahead <= 0.1f ? 0 : ahead * 2 + way.Y / distance - distance / FarthestHook;
    }

    /// <returns>Degrees that are left to turn.</returns>
    private float LookAt(Vector3 point)
    {
        var head = player.hmdTransform;
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(point - head.Position));
        float right = Maths.DeltaAngle(now.Y, wanted.Y);
        float up = Maths.DeltaAngle(wanted.X, now.X);
        float angle = MathF.Sqrt(right * right + up * up);
        float share = Math.Min(1, DegreesPerSecond * player.Clock.UnscaledDeltaTime / Math.Max(angle, 0.001f));
        keys.Turn(right * share, up * share);
        return angle * (1 - share);
    }
}
