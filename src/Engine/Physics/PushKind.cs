namespace Vorax.Engine;

/// <summary>What the amount of a push means.</summary>
public enum PushKind
{
    /// <summary>Acts for one physics step: push again in each step to go on.</summary>
    Force,

    /// <summary>Acts at once, less on a heavy body.</summary>
    Impulse,

    /// <summary>Changes the velocity by just that much, whatever the mass.</summary>
    Velocity,
}
