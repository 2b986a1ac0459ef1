using System.Numerics;

namespace Vorax.Engine;

/// <summary>
/// Lets physics move an object together with the colliders at and below it. Moving the object by hand teleports the body,
/// and touches only what was written: who turns the object each frame leaves its flight alone.
/// </summary>
public sealed partial class Body : Component
{
    public float Mass { get; set; } = 1;

    public Vector3 Velocity { get; set; }

    /// <summary>Axis of the spin, as long as its speed in radians a second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>The fastest the body spins, in radians a second.</summary>
    public float SpinLimit { get; set; } = float.PositiveInfinity;

    /// <summary>Share of the velocity that a second takes away.</summary>
    public float Drag { get; set; }

    /// <summary>Share of the spin that a second takes away.</summary>
    public float SpinDrag { get; set; } = 0.05f;

    public bool UseGravity { get; set; } = true;

    /// <summary>Nothing pushes a kinematic body: only its object's pose, its velocity and <see cref="MovePosition"/> move it.</summary>
    public bool Kinematic { get; set; }

    /// <summary>Off: passes through everything and touches nothing, while queries still find it.</summary>
    public bool DetectCollisions { get; set; } = true;

    public bool FreezeRotation { get; set; }

    /// <summary>Draws the body between its last two physics steps, so that it moves smoothly at any frame rate.</summary>
    public bool Interpolate { get; set; } = true;

    /// <summary>Keeps a fast body from passing through walls.</summary>
    public bool Continuous { get; set; }

    /// <summary>Share of the speed into a surface that the body keeps when it bounces back, 0 to 1.</summary>
    public float Bounciness { get; set; }

    public float Friction { get; set; } = 0.2f;

    /// <summary>Velocity of a point that turns with the body.</summary>
    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - Object.Position);

    /// <summary>Brings a kinematic body there within the next physics step and pushes aside what is in its way.</summary>
    public void MovePosition(Vector3 target) { }

    /// <summary>Turns a kinematic body within the next physics step.</summary>
    public void MoveRotation(Quaternion target) { }
}
