namespace Vorax.Player;

/// <summary>
/// A player to all who hunt, hit or push him, whether he sits here or elsewhere. What moves him reaches his rig: here at once, from
/// a server on his own machine, and elsewhere it does nothing.
/// </summary>
public abstract class PlayerBody : PlayerEntity
{
    public abstract Vector3 Velocity { get; }

    public abstract GameObject Eyes { get; }

    public abstract void Push(Vector3 push, PushKind kind);

    /// <summary>Lets go of ropes that hold on that or on a part of it; without it of both.</summary>
    public abstract void ReleaseGrapplesOn(GameObject? whole);

    /// <summary>Held he hangs in the air and can do nothing.</summary>
    public abstract void Hold(bool isHeld);

    /// <summary>Puts him elsewhere, free of all ropes.</summary>
    public abstract void Warp(Pose place, Vector3 velocity);

    /// <summary>Ink hits his eyes.</summary>
    public abstract void Blind();
}
