using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>
/// Lets physics move an object together with the colliders at and below it; it turns about the object's origin. Moving the
/// object by hand teleports the body, and touches only what was written: who turns the object each frame leaves its
/// flight alone.
/// </summary>
public sealed partial class Body : Component
{
    // Below these a body falls asleep after a second: in radians and metres a second. What floats may go slowly.
    private static readonly (float Angular, float Linear) RestingSpeed = (0.316f, 0.316f);
    private static readonly (float Angular, float Linear) DriftingSpeed = (0.01f, 0.01f);

    private readonly List<Collider> colliders = new(4);
    private Vector3 velocity;
    private Vector3 angularVelocity;
    private float mass = 1;
    private bool isMassKnown;

    public float Mass
    {
        get => mass;
        set
        {
            mass = Math.Max(value, 1e-6f);
            ForgetMass();
        }
    }

    /// <summary>A kinematic body has none and takes none.</summary>
    public Vector3 Velocity
    {
        get => IsLive ? (Vector3)Frame!.Data.Velocity : velocity;
        set
        {
            if (Kinematic)
                return;
            Stir();
            isSetGoing |= value != Vector3.Zero;
            if (IsLive)
                Frame!.Velocity = value;
            else
                velocity = value;
        }
    }

    /// <summary>Axis of the spin, as long as its speed in radians a second.</summary>
    public Vector3 AngularVelocity
    {
        get => IsLive ? (Vector3)Frame!.Data.AngularVelocity : angularVelocity;
        set
        {
            if (Kinematic)
                return;
            Stir();
            value = Maths.ClampLength(value, SpinLimit);
            isSetGoing |= value != Vector3.Zero;
            if (IsLive)
                Frame!.AngularVelocity = value;
            else
                angularVelocity = value;
        }
    }

    /// <summary>The fastest the body spins, in radians a second.</summary>
    public float SpinLimit { get; set; } = float.PositiveInfinity;

    /// <summary>Share of the velocity that a second takes away.</summary>
    public float Drag
    {
        get;
        set
        {
            field = value;
            Stir();
        }
    }

    /// <summary>Share of the spin that a second takes away.</summary>
    public float SpinDrag
    {
        get;
        set
        {
            field = value;
            Stir();
        }
    } = 0.05f;

    public bool UseGravity
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    } = true;

    /// <summary>Nothing pushes a kinematic body: only its object's pose and <see cref="MovePosition"/> move it.</summary>
    public bool Kinematic
    {
        get;
        set
        {
            if (field == value)
                return;
            (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);
            ComeBack();
            if (IsLive && isShownBehind)
                StartHere();
            field = value;
            ApplySettings();
        }
    }

    /// <summary>Off: passes through everything and touches nothing, while queries still find it.</summary>
    public bool DetectCollisions
    {
        get;
        set
        {
            field = value;
            foreach (var collider in colliders)
                collider.RefreshMasks();
        }
    } = true;

    public bool FreezeRotation
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    }

    /// <summary>Draws the body between its last two physics steps, so that it moves smoothly at any frame rate.</summary>
    public bool Interpolate { get; set; } = true;

    /// <summary>Keeps a fast body from passing through walls. Costs something: for the few that need it.</summary>
    public bool Continuous
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    }

    /// <summary>Share of the speed into a surface that the body keeps when it bounces back, 0 to 1.</summary>
    public float Bounciness
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            ApplySettings();
        }
    }

    /// <summary>Grip on whatever it touches. Between two bodies the rougher one counts.</summary>
    public float Friction
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            ApplySettings();
        }
    } = 0.2f;

    /// <summary>The body in the simulation. It is kept while the component is switched off.</summary>
    internal RigidBody? Frame { get; private set; }

    internal bool IsLive { get; private set; }

    internal bool IsDynamic => IsLive && !Kinematic;

    /// <summary>Position in the list of all bodies that are switched on.</summary>
    internal int Slot { get; set; }

    internal List<Collider> Colliders => colliders;

    internal void Add(Collider collider) => colliders.Add(collider);

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        ForgetMass();
    }

    protected override void OnCreate() => Object.AddMoveListener(this);

    protected override void OnEnable()
    {
        Frame ??= World.Physics.Simulation.CreateRigidBody();
        Frame.Tag = this;
        IsLive = true;
        Object.OwnBody = this;
        isMassKnown = false;
        World.Physics.Add(this);
        ApplySettings();
        StartHere();
        if (!Kinematic)
        {
            Frame.Velocity = velocity;
            Frame.AngularVelocity = angularVelocity;
        }
        World.Physics.FindCarriersBelow(Object);
    }

    protected override void OnDisable()
    {
        Stir();
        for (int i = colliders.Count - 1; i >= 0; i--)
        {
            var collider = colliders[i];
            collider.Lift();
            collider.AwaitPlace();
        }
        World.Physics.Remove(this);
        // Another one may have taken its place already.
        if (Object.OwnBody == this)
            Object.OwnBody = null;
        IsLive = false;
        (velocity, angularVelocity) = (Vector3.Zero, Vector3.Zero);
        for (int i = 0; i < RopeSlots; i++)
            ClearRope(i);
        Frame!.MotionType = MotionType.Static;
    }

    protected override void OnDestroy()
    {
        Object.RemoveMoveListener(this);
        if (Frame is not null)
            World.Physics.Simulation.Remove(Frame);
        Frame = null;
    }

    private void ApplySettings()
    {
        if (!IsLive)
            return;
        Stir();
        Frame!.MotionType = Kinematic ? MotionType.Kinematic : MotionType.Dynamic;
        Frame.AffectedByGravity = UseGravity;
        Frame.AllowedMotion = FreezeRotation ? MotionAxes.Linear : MotionAxes.All;
        Frame.EnableCcd = Continuous && !Kinematic;
        Frame.Friction = Friction;
        Frame.Restitution = Bounciness;
        Frame.DeactivationThreshold = UseGravity ? RestingSpeed : DriftingSpeed;
        // What was at rest under the old settings need not be so under the new ones.
        Frame.SetActivationState(true);
        isSetGoing = true;
    }

    internal void ForgetMass()
    {
        isMassKnown = false;
        Stir();
    }

    /// <summary>Spreads the mass over the solid colliders, by their size.</summary>
    private void FindMass()
    {
        isMassKnown = true;
        var inertia = JSymmetricMatrix.Zero;
        float size = 0;
        foreach (var collider in colliders)
        {
            if (collider.IsTrigger || collider.PlacedShapes[0] is not PlacedShape shape)
                continue;
            shape.CalculateMassInertia(out var part, out _, out float partSize);
            inertia += part;
            size += partSize;
        }
        Frame!.SetMassInertia(size > 0 ? inertia * (mass / size) : JSymmetricMatrix.Identity * mass, mass);
    }
}
