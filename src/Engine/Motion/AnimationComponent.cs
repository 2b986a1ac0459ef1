namespace Vorax.Engine;

/// <summary>A component that moves things between the routines and the late step.</summary>
public abstract class AnimationComponent : Component
{
    internal int AnimationSlot = StepSlot.None;

    /// <summary>Moves on while game time stands still, as menus do in a pause.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Rises whenever the component is switched off or starts anew.</summary>
    internal int Run { get; private protected set; }

    internal bool IsInRun(int run) => Run == run && !IsDestroyed;

    internal void Animate() => Advance(UsesRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime);

    /// <summary>Moves on by that time now; 0 shows at once what has just been asked for.</summary>
    public abstract void Advance(float seconds);

    protected override void OnEnable() => World.Animations.Add(this);

    protected override void OnDisable()
    {
        World.Animations.Remove(this);
        Run++;
    }
}
