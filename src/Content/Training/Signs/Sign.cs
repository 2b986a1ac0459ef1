using Vorax.Content.Hud;

namespace Vorax.Content.Training;

/// <summary>Something on the HUD of a lesson that comes and goes with the animation flag "isActive", whatever else is shown there.</summary>
internal abstract class Sign : HudPart
{
    private const float Seconds = 0.25f;

    private float progress;

    protected override float Shown => TimeManager.isPaused ? 0 : Maths.SmoothStep(0, 1, progress);

    protected bool IsWanted { get; private set; }

    /// <summary>Whether it stays for now although nobody wants it any more.</summary>
    protected virtual bool Lingers => false;

    /// <summary>Called when it leaves.</summary>
    protected Action? OnGone { get; set; }

    public Animator Animator { get; private set; } = null!;

    protected static T Add<T>(GameObject parent, string name, Anchors anchor, System.Numerics.Vector2 place) where T : Sign, new()
    {
        var sign = new GameObject(name, parent).Add<T>();
        (sign.Anchor, sign.Place) = (anchor, place);
        sign.Animator = Switch.Add(sign.Object, sign.Want);
        return sign;
    }

    protected virtual void Want(bool wanted)
    {
        IsWanted = wanted;
        if (!wanted)
            OnGone?.Invoke();
    }

    protected override void OnDisable() => progress = 0;

    protected override void OnLateFrame()
    {
        progress = Maths.MoveTowards(progress, IsWanted || Lingers ? 1 : 0, Clock.UnscaledDeltaTime / Seconds);
        base.OnLateFrame();
    }
}
