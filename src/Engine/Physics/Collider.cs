using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Vorax.Engine;

/// <summary>
/// A shape that others touch and queries find. It belongs to the nearest body at or above its object and moves with it;
/// without a body it stands still until its object is moved. Size and place follow the object's scale, and one scaled to
/// nothing touches nothing.
/// </summary>
public abstract class Collider : Component, IMoveListener
{
    /// <summary>Whom it passes through.</summary>
    private readonly List<Collider> ignored = new(4);

    // The simulation asks for every pair in every step: mostly this number is the answer.
    private int ignoredCount;

    private bool isTrigger;
    private Vector3 center;
    private RigidBody? ground;
    private Matrix4x4 placement;
    private bool isReshaped = true;
    private bool isStirred;

    private Physics Physics => World.Physics;

    /// <summary>The body that carries this collider, if any.</summary>
    public Body? Body => IsPlaced && !IsAwaitingPlace ? Carrier : Object.GetInParents<Body>(includeInactive: true);

    /// <summary>Lets everything through and only tells who is inside.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value)
                return;
            isTrigger = value;
            Stay++;
            Stir();
            Carrier?.ForgetMass();
            RefreshMasks();
        }
    }

    /// <summary>The shape's middle, in the object's space.</summary>
    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Reshape();
        }
    }

    /// <summary>The box in the world around the shape as it stands now; a point while it is switched off.</summary>
    public Bounds Bounds
    {
        get
        {
            Physics.Sync();
            return IsPlaced ? FindBounds() : new Bounds(Object.Position, Vector3.Zero);
        }
    }

    private protected virtual Bounds FindBounds() => ShapeSpace.BoundsOf(Shapes[0]);

    /// <summary>The point of this collider nearest to another point; the point itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point) => Physics.ClosestPoint(this, point);

    /// <summary>A ray against this collider alone, whatever its layer and trigger or not.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity) =>
        Physics.Raycast(this, origin, direction, out hit, distance);

    /// <summary>Grows whenever what it touched before no longer counts.</summary>
    internal int Stay { get; private set; }

    internal Body? Carrier { get; private set; }

    internal bool IsPlaced { get; private set; }

    /// <summary>What carries the shapes in the simulation: the body's, or one of its own.</summary>
    internal RigidBody? Frame => Carrier?.Frame ?? ground;

    /// <summary>Position in the list of all placed colliders.</summary>
    internal int Slot { get; set; }

    /// <summary>Its place will be worked out before anybody asks for it.</summary>
    internal bool IsAwaitingPlace { get; private set; }

    internal int LayerBit { get; private set; }

    /// <summary>The layers that this collider and others tell each other about.</summary>
    internal int TouchMask { get; private set; }

    /// <summary>The layers it bumps into.</summary>
    internal int SolidMask { get; private set; }

    /// <summary>Its own layer, or none while it bumps into nothing.</summary>
    internal int SolidBit { get; private set; }

    internal bool Ignores(Collider other) => ignoredCount > 0 && ignored.Contains(other);

    internal void Ignore(Collider other)
    {
        ignored.Add(other);
        ignoredCount = ignored.Count;
    }

    internal void StopIgnoring(Collider other)
    {
        ignored.Remove(other);
        ignoredCount = ignored.Count;
        Stir();
    }

    private void StopIgnoringAll()
    {
        foreach (var other in ignored)
            other.StopIgnoring(this);
        ignored.Clear();
        ignoredCount = 0;
    }

    /// <summary>The query that last met this collider, and what it noted down for it.</summary>
    internal (int Query, int Note) Met { get; set; }

    /// <summary>Neither it nor what carries it has moved or changed of late.</summary>
    internal bool IsResting => IsPlaced && (Carrier?.IsResting ?? !isStirred);

    /// <summary>Whom it touches may have changed. What stands still looks for nobody, so those around it have to.</summary>
    internal void Stir()
    {
        if (Carrier is not null)
        {
            Carrier.Stir();
        }
        else if (!isStirred)
        {
            isStirred = true;
            Physics.AwaitNeighbours(this);
        }
    }

    internal void CalmDown() => isStirred = false;

    internal bool Hears(Hearing what) => ((Object.Hearing | (Carrier?.Object.Hearing ?? 0)) & what) != 0;

    private protected abstract RigidBodyShape[] Shapes { get; }

    internal ReadOnlySpan<RigidBodyShape> PlacedShapes => Shapes;

    // The shapes of a collider are made in one go, so their ids follow each other.
    internal bool Owns(ulong shapeId) => Shapes[0].ShapeId <= shapeId && Shapes[^1].ShapeId >= shapeId;

    /// <summary>Works out the shapes in the carrier's space. False when nothing is left of them.</summary>
    private protected abstract bool Fit(in Matrix4x4 placement);

    private protected void Reshape()
    {
        isReshaped = true;
        AwaitPlace();
    }

    protected override void OnCreate()
    {
        Object.AddMoveListener(this);
        Object.LayerChanged += RefreshLayer;
    }

    protected override void OnEnable()
    {
        Stay++;
        AwaitPlace();
    }

    protected override void OnDisable()
    {
        Stay++;
        StopIgnoringAll();
        Lift();
    }

    protected override void OnDestroy()
    {
        Object.RemoveMoveListener(this);
        Object.LayerChanged -= RefreshLayer;
        if (ground is not null)
            Physics.Simulation.Remove(ground);
        ground = null;
    }

    void IMoveListener.Moved(GameObject who)
    {
        if (Carrier is not { IsShowing: true })
            AwaitPlace();
    }

    /// <summary>Whole objects come alive one component after the other, so the place is worked out when it is needed.</summary>
    internal void AwaitPlace()
    {
        if (IsAwaitingPlace || !ActiveAndEnabled)
            return;
        IsAwaitingPlace = true;
        Physics.AwaitPlace(this);
    }

    internal void Place()
    {
        IsAwaitingPlace = false;
        if (!ActiveAndEnabled)
            return;
        var carrier = Object.NearestBody;
        var now = PlaceIn(carrier?.Object);
        if (IsPlaced && carrier == Carrier && now == placement && !isReshaped)
        {
            if (carrier is null)
                MoveGround();
            else if (carrier.Glides)
                SortIn();
            return;
        }
        if (IsPlaced && carrier != Carrier)
            Lift();
        placement = now;
        isReshaped = false;
        if (!Fit(Matrix4x4.CreateTranslation(center) * now))
        {
            Lift();
            return;
        }
        if (IsPlaced)
        {
            // What grows or shrinks with its parent also stands elsewhere.
            if (carrier is null)
                MoveGround();
            Physics.Refit(this);
        }
        else
            Settle(carrier);
        carrier?.ForgetMass();
    }

    private void Settle(Body? carrier)
    {
        Carrier = carrier;
        carrier?.ComeBack();
        if (carrier is null)
        {
            ground ??= Physics.MakeGround(this);
            MoveGround();
        }
        RefreshMasks();
        foreach (var shape in Shapes)
            Frame!.AddShape(shape, MassInertiaUpdateMode.Preserve);
        IsPlaced = true;
        Stir();
        carrier?.Add(this);
        Physics.Add(this);
    }

    /// <summary>Takes the shapes out of the simulation; the collider keeps them for the next time.</summary>
    internal void Lift()
    {
        if (!IsPlaced)
            return;
        if (Shapes.Length == 1)
            Frame!.RemoveShape(Shapes[0], MassInertiaUpdateMode.Preserve);
        else
            Frame!.RemoveShapes(Shapes, MassInertiaUpdateMode.Preserve);
        IsPlaced = false;
        Stir();
        Physics.Remove(this);
        Carrier?.Remove(this);
        Carrier = null;
    }

    /// <summary>Tells the tree of shapes where it is now, unless that knows well enough.</summary>
    internal void SortIn()
    {
        foreach (var shape in Shapes)
        {
            if (shape is PlacedShape placed)
            {
                if (placed.StaysInRoom())
                    continue;
            }
            else
            {
                shape.UpdateWorldBoundingBox();
            }
            Physics.Simulation.DynamicTree.Update(shape);
        }
    }

    private void MoveGround()
    {
        var (position, rotation) = (Object.Position, Quaternion.Normalize(Object.Rotation));
        if (ShapeSpace.Move(ground!, position, rotation))
            Stir();
    }

    // Scale, and the way up to the body's object. Worked out from what was written, not from the pose in the world, so that
    // a body that flies about leaves it exactly the same.
    private Matrix4x4 PlaceIn(GameObject? carrier)
    {
        var scale = Object.Scale;
        if (carrier is null || carrier == Object)
            return Matrix4x4.CreateScale(scale);
        var place = Maths.PoseMatrix(Object.LocalPosition, Object.LocalRotation, Object.LocalScale);
        for (var step = Object.Parent!; step != carrier; step = step.Parent!)
            place *= Maths.PoseMatrix(step.LocalPosition, step.LocalRotation, step.LocalScale);
        return place * Matrix4x4.CreateScale(carrier.Scale);
    }

    private void RefreshLayer(GameObject _) => RefreshMasks();

    internal void RefreshMasks()
    {
        var (bit, touch, solid) = (1 << Object.Layer, Physics.CollidingLayers(Object.Layer), 0);
        if (Carrier is { DetectCollisions: false })
            touch = 0;
        if (!isTrigger)
            solid = touch;
        if ((bit, touch, solid) == (LayerBit, TouchMask, SolidMask))
            return;
        (LayerBit, TouchMask, SolidMask, SolidBit) = (bit, touch, solid, solid == 0 ? 0 : bit);
        Physics.MeetAnew(this);
    }
}
