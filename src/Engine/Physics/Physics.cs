using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>
/// Bodies and colliders of one world: moves them, tells who touches whom, and answers where things are. Answers are about
/// the present: what was moved a moment ago is found where it now stands.
/// </summary>
public sealed partial class Physics
{
    /// <summary>Colliders of a large fight: lists for so many need not grow in it.</summary>
    private const int LargeFight = 1024;

    /// <summary>So many shapes are looked at one by one in less time than a search among all takes.</summary>
    private const int MostEars = 256;

    private readonly int[] collidingLayers = new int[Layers.Count];
    private readonly List<Body> bodies = new(LargeFight);
    // By the body's place in that list: most of an arena hangs still, and is passed over without a look at it.
    private bool[] resting = new bool[LargeFight];

    private readonly List<Collider> colliders = new(LargeFight);
    private readonly List<Body> awaitingFollow = new(LargeFight);
    private readonly List<Collider> awaitingPlace = new(LargeFight);
    private readonly List<Collider> refitted = new(LargeFight);
    private readonly List<Collider> below = [];
    private readonly Touches touches;
    private Vector3 gravity = new(0, -9.81f, 0);
    private float lastDelta;
    private bool areListenersKnown;

    internal Physics(World world)
    {
        World = world;
        Array.Fill(collidingLayers, Layers.All);
        Simulation = new Jitter2.World { SolveMode = SolveMode.Deterministic, Gravity = gravity };
        Simulation.DynamicTree.Filter = MayCollide;
        touches = new Touches(this);
        PrepareContacts();
    }

    // The library makes its workspace for deep contacts at the first of them: better now than in full flight.
    private static void PrepareContacts()
    {
        var ball = new SphereShape(1);
        NarrowPhase.Collision(ball, ball, JQuaternion.Identity, JQuaternion.Identity, JVector.Zero, JVector.UnitX, out _, out _, out _, out _);
    }

    static Physics() => Rehearse();

    // The library compiles much of its code at the first contact of two bodies: nobody should notice it in a fight. Not beside the
    // start: shapes that are made at the same time would share their row of ids.
    private static void Rehearse()
    {
        using var stage = new Jitter2.World { SolveMode = SolveMode.Deterministic };
        for (int i = 0; i < 2; i++)
        {
            var ball = stage.CreateRigidBody();
            ball.AddShape(new SphereShape(1));
            ball.Position = new JVector(0, i, 0);
            ball.EnableCcd = true;
        }
        stage.Step(1 / 80f, multiThread: false);
        stage.Step(1 / 80f, multiThread: false);
    }

    public World World { get; }

    public Vector3 Gravity
    {
        get => gravity;
        set
        {
            if (gravity == value)
                return;
            Simulation.Gravity = gravity = value;
            foreach (var body in bodies)
                body.Frame!.SetActivationState(true);
        }
    }

    /// <summary>Decides whether colliders of two layers touch each other. Queries go by their masks alone.</summary>
    public void SetCollision(int layer, int otherLayer, bool collide)
    {
        Set(layer, otherLayer);
        Set(otherLayer, layer);
        foreach (var collider in colliders)
            collider.RefreshMasks();

        void Set(int a, int b) => collidingLayers[a] = collide ? collidingLayers[a] | 1 << b : collidingLayers[a] & ~(1 << b);
    }

    public bool Collide(int layer, int otherLayer) => Layers.Has(collidingLayers[layer], otherLayer);

    internal int CollidingLayers(int layer) => collidingLayers[layer];

    /// <summary>Lets two colliders pass through each other until one of them is switched off.</summary>
    public void IgnoreCollision(Collider a, Collider b, bool ignore = true)
    {
        if (!ignore)
        {
            a.StopIgnoring(b);
            b.StopIgnoring(a);
            return;
        }
        if (a == b || a.Ignores(b))
            return;
        // Asked for every pair in every step, so only where there is something to ask.
        Simulation.BroadPhaseFilter ??= new IgnoredPairs();
        a.Ignore(b);
        b.Ignore(a);
        MeetAnew(a.Carrier is null ? b : a);
    }

    internal Jitter2.World Simulation { get; }

    internal List<Body> Bodies => bodies;

    internal void ShowLastStep()
    {
        Sync();
        for (int i = 0; i < bodies.Count; i++)
        {
            if (!resting[i])
                bodies[i].ShowLastStep();
        }
    }

    internal void Step(float delta)
    {
        Sync();
        float stretch = lastDelta > 0 ? delta / lastDelta : 1;
        lastDelta = delta;
        for (int i = 0; i < bodies.Count; i++)
        {
            if (!resting[i] || stretch != 1)
                bodies[i].BeforeStep(delta, stretch);
        }
        Simulation.Step(delta, multiThread: false);
        foreach (var frame in Simulation.RigidBodies.Active)
            (frame.Tag as Body)?.Stir();
        for (int i = 0; i < bodies.Count; i++)
        {
            if (!resting[i])
                bodies[i].AfterStep();
        }
        Sync();
        touches.Find();
        if (touches.HaveNews)
        {
            ShowLastStep();
            touches.Tell();
        }
    }

    internal void ShowBetweenSteps(float fraction)
    {
        if (World.IsUnwatched)
        {
            ShowLastStep();
            return;
        }
        Sync();
        for (int i = 0; i < bodies.Count; i++)
        {
            if (!resting[i])
                bodies[i].ShowBetweenSteps(fraction);
        }
    }

    /// <summary>Brings the simulation up to what was moved, resized and switched on since the last time.</summary>
    internal void Sync()
    {
        for (int i = 0; i < awaitingFollow.Count; i++)
            awaitingFollow[i].FollowObject();
        awaitingFollow.Clear();
        for (int i = 0; i < awaitingPlace.Count; i++)
            awaitingPlace[i].Place();
        awaitingPlace.Clear();
        for (int i = 0; i < refitted.Count; i++)
            MeetAnewWhereItIs(refitted[i]);
        refitted.Clear();
    }

    internal void AwaitFollow(Body body) => awaitingFollow.Add(body);

    internal void AwaitNeighbours(Collider ground) => touches.Stirred.Add(ground);

    internal void AwaitPlace(Collider collider) => awaitingPlace.Add(collider);

    internal void Add(Body body)
    {
        body.Slot = bodies.Count;
        bodies.Add(body);
        if (bodies.Count > resting.Length)
            Array.Resize(ref resting, resting.Length * 2);
        resting[body.Slot] = false;
    }

    internal void Remove(Body body)
    {
        var last = bodies[^1];
        resting[body.Slot] = resting[last.Slot];
        bodies[last.Slot = body.Slot] = last;
        bodies.RemoveAt(bodies.Count - 1);
    }

    internal bool Rests(Body body) => RestsAt(body.Slot);

    /// <param name="slot">Place of a body in <see cref="Bodies"/>.</param>
    internal bool RestsAt(int slot) => resting[slot];

    internal void SetResting(Body body, bool rests) => resting[body.Slot] = rests;

    internal void Add(Collider collider)
    {
        collider.Slot = colliders.Count;
        colliders.Add(collider);
        ForgetListeners();
    }

    internal void Remove(Collider collider)
    {
        var last = colliders[^1];
        colliders[last.Slot = collider.Slot] = last;
        colliders.RemoveAt(colliders.Count - 1);
        ForgetListeners();
    }

    internal void StirAll()
    {
        foreach (var body in bodies)
            body.Stir();
    }

    internal void ForgetListeners() => areListenersKnown = false;

    /// <summary>Layers on which there are triggers at all.</summary>
    internal int TriggerLayers { get; private set; }

    /// <summary>The colliders whose contacts somebody hears of.</summary>
    internal List<Collider> ContactListeners { get; } = new(LargeFight);

    /// <summary>The shapes of everybody who hears of any touch, unless <see cref="HaveManyEars"/>.</summary>
    internal List<(int LayerBit, IDynamicTreeProxy Shape)> Ears { get; } = new(MostEars);

    internal bool HaveManyEars { get; private set; }

    internal void FindListeners()
    {
        if (areListenersKnown)
            return;
        areListenersKnown = true;
        TriggerLayers = 0;
        ContactListeners.Clear();
        Ears.Clear();
        HaveManyEars = false;
        foreach (var collider in colliders)
        {
            TriggerLayers |= collider.IsTrigger ? collider.LayerBit : 0;
            if (collider.Hears(Hearing.Contacts))
                ContactListeners.Add(collider);
            if (!HaveManyEars && collider.Hears(Hearing.Contacts | Hearing.Triggers))
                AddEars(collider);
        }
    }

    private void AddEars(Collider collider)
    {
        HaveManyEars = Ears.Count + collider.PlacedShapes.Length > MostEars;
        if (HaveManyEars)
            return;
        foreach (var shape in collider.PlacedShapes)
            Ears.Add((collider.LayerBit, shape));
    }

    internal void FindCarriersBelow(GameObject parent)
    {
        parent.GetAllInChildren(below);
        foreach (var collider in below)
            collider.AwaitPlace();
        below.Clear();
    }

    internal RigidBody MakeGround(Collider collider)
    {
        var ground = Simulation.CreateRigidBody();
        ground.MotionType = MotionType.Static;
        // Of two surfaces the rougher counts: so it is always the body's that decides.
        ground.Friction = 0;
        ground.Tag = collider;
        return ground;
    }

    /// <summary>After a change of shape: looks anew at where it is.</summary>
    internal void Refit(Collider collider)
    {
        collider.Stir();
        if (collider.Carrier is { Glides: true })
        {
            collider.SortIn();
        }
        else
        {
            foreach (var shape in collider.PlacedShapes)
                Simulation.DynamicTree.Update(shape);
        }
        // Once for all colliders of a body that moved at the same time, as the segments of a long one do.
        if (collider.SolidMask != 0 && (refitted.Count == 0 || refitted[^1].Frame != collider.Frame))
            refitted.Add(collider);
    }

    /// <summary>After a change of whom it may touch. A contact once made would last, and who sleeps on it would not notice.</summary>
    internal void MeetAnew(Collider collider)
    {
        ForgetListeners();
        collider.Stir();
        if (collider.IsPlaced)
            WakeNeighbours(collider);
    }

    // The shapes of a body that glides are sorted in one by one.
    private static void MeetAnewWhereItIs(Collider refitted)
    {
        if (refitted.Carrier is { Glides: true } body)
            body.MeetAnew();
        else
            WakeNeighbours(refitted);
    }

    // To the simulation a body that is moved, if only to where it stands, touches everything anew.
    private static void WakeNeighbours(Collider collider) => collider.Frame!.Position = collider.Frame.Position;

    internal void NoteContact(Collider mine, in Hit wall) => touches.Add(mine, wall.Collider, wall.Point, wall.Normal);

    internal void Dispose() => Simulation.Dispose();

    private static bool MayCollide(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        bool isOneBody = ((RigidBodyShape)a).RigidBody == ((RigidBodyShape)b).RigidBody;
        return !isOneBody && (ShapeSpace.OwnerOf(a).SolidMask & ShapeSpace.OwnerOf(b).SolidBit) != 0;
    }
}
