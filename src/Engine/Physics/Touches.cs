/*
 * Turns the touches of one step into news of what began and what ended. Find collects pairs in a
 * list, from the solver's contacts and from its own searches in the tree or among the ears, sorts
 * them by key and merges them with the list of the step before. Tell then passes the news to the
 * objects concerned. The lists are reused from step to step, and the merge relies on both being
 * sorted.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>
/// Knows after each step who touches whom, compares with the step before and tells the components. The solver only reports
/// pairs with a dynamic body; triggers and everything that is moved by hand are looked for here.
/// </summary>
internal sealed class Touches(Physics physics)
{
    // Bodies that rest or slide on each other part for a step now and then.
    private const int LongestGap = 3;

    /// <summary>Room from the start, so that no list has to grow in the middle of a crowd.</summary>
    private const int InAFight = 256;

    /// <summary>
    /// Bits 4 to 7, the same four that FirstSolved shifts down and tests one by one.
    /// </summary>
    private const uint SolvedContacts = 0xF0;

    /// <summary>
    /// The key holds the lower id in its upper half, so a pair has the same key whoever found it,
    /// and duplicates end up side by side.
    /// </summary>
    private static readonly Comparison<Touch> ByKey = static (a, b) => a.Key.CompareTo(b.Key);

    // Where the ears are in this step, side by side: hundreds ask for each of them.
    private readonly List<(Vector128<float> Min, Vector128<float> Max)> earBoxes = new(InAFight);

    private readonly List<(Touch Touch, bool Begins)> news = new(InAFight);
    /// <summary>
    /// Sorted by key and free of duplicates, as Compare left it. The list now is filled in any
    /// order and with duplicates; next is built during the merge and then trades places with this
    /// one.
    /// </summary>
    private List<Touch> before = new(InAFight);
    private List<Touch> now = new(InAFight);
    private List<Touch> next = new(InAFight);

    /// <summary>What stands still by itself and was moved or changed since the last step.</summary>
    public List<Collider> Stirred { get; } = new(InAFight);

    /// <summary>Whether there is anything to <see cref="Tell()"/>.</summary>
    public bool HaveNews => news.Count > 0;

    /// <summary>
    /// The order counts: neighbours are stirred before FindOverlaps passes over bodies at rest,
    /// sorting comes after the last pair is added and before the merge, and Stirred is emptied only
    /// when nobody needs it any more.
    /// </summary>
    public void Find()
    {
        physics.FindListeners();
        foreach (var collider in physics.ContactListeners)
            FindContacts(collider);
        StirNeighbours();
        FindOverlaps();
        now.Sort(ByKey);
        Compare();
        foreach (var ground in Stirred)
            ground.CalmDown();
        Stirred.Clear();
    }

    /// <summary>
    /// Whoever lies in the box of something that was moved or changed has to look again, although
    /// he did not move himself.
    /// </summary>
    private void StirNeighbours()
    {
        var neighbours = new Sleepers();
        foreach (var ground in Stirred)
        {
            if (!ground.IsPlaced)
                continue;
            var box = ground.Bounds;
            physics.Simulation.DynamicTree.Query(ref neighbours, new JBoundingBox(box.Min, box.Max));
        }
    }

    private readonly struct Sleepers : ISink<IDynamicTreeProxy>
    {
        /// <summary>
        /// A collider without a carrier has nobody to stir.
        /// </summary>
        public void Add(in IDynamicTreeProxy proxy) => ShapeSpace.OwnerOf(proxy).Carrier?.Stir();
    }

    /// <summary>
    /// One frame may carry several colliders, so a contact counts only if the shape on this side
    /// belongs to mine. Which side that is depends on whether the frame is the first body of the
    /// arbiter; ids, point and normal are all picked accordingly.
    /// </summary>
    private void FindContacts(Collider mine)
    {
        var frame = mine.Frame!;
        foreach (var arbiter in frame.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            bool isFirst = arbiter.Body1 == frame;
            var (mineId, otherId) = isFirst ? (data.Key.Key1, data.Key.Key2) : (data.Key.Key2, data.Key.Key1);
            if ((data.UsageMask & SolvedContacts) == 0 || !mine.Owns(mineId))
                continue;
            ref var contact = ref FirstSolved(ref data);
            Vector3 normal = contact.Normal;
            // The solver keeps the point relative to the body, so the position of the frame is
            // added.
            var point = frame.Data.Position + (isFirst ? contact.RelativePosition1 : contact.RelativePosition2);
            // The solver's normal leads from the first body to the second, while Add wants it
            // towards mine: hence the change of sign for the first.
            Add(mine, ColliderOf(isFirst ? arbiter.Body2 : arbiter.Body1, otherId), point, isFirst ? -normal : normal);
        }
    }

    /// <summary>
    /// Needs one of the bits 4 to 7 set, for the last contact is returned without a test. A mask of
    /// 0x60 shifts to binary 110: the first bit is clear, the second set, so it is Contact1.
    /// </summary>
    public static ref ContactData.Contact FirstSolved(ref ContactData data)
    {
        uint solved = data.UsageMask >> 4;
        if ((solved & 1) != 0)
            return ref data.Contact0;
        if ((solved & 2) != 0)
            return ref data.Contact1;
        if ((solved & 4) != 0)
            return ref data.Contact2;
        return ref data.Contact3;
    }

    /// <summary>
    /// The tag of a frame is either the collider itself or a body, among whose colliders the shape
    /// id decides.
    /// </summary>
    private static Collider ColliderOf(RigidBody frame, ulong shapeId)
    {
        if (frame.Tag is Collider ground)
            return ground;
        foreach (var collider in ((Body)frame.Tag!).Colliders)
        {
            if (collider.Owns(shapeId))
                return collider;
        }
        throw new InvalidOperationException("A contact without a collider.");
    }

    /// <param name="normal">From the other towards mine.</param>
    public void Add(Collider mine, Collider other, Vector3 point, Vector3 normal)
    {
        // The touch puts the lower id first, so the normal is turned if mine became B. The same
        // pair may be added more than once; Compare keeps one of them.
        var touch = new Touch(mine, other);
        bool isMineFirst = touch.A == mine;
        touch.Point = point;
        touch.Normal = isMineFirst ? normal : -normal;
        touch.Velocity = VelocityBefore(touch.B) - VelocityBefore(touch.A);
        now.Add(touch);
    }

    private static Vector3 VelocityBefore(Collider collider) => collider.Carrier?.VelocityBefore ?? Vector3.Zero;

    private void FindOverlaps()
    {
        FindEars();
        int triggerLayers = physics.TriggerLayers;
        for (int i = 0; i < physics.Bodies.Count; i++)
        {
            if (physics.RestsAt(i))
                continue;
            var body = physics.Bodies[i];
            foreach (var collider in body.Colliders)
            {
                // Other colliders of dynamic bodies need no search, as the solver reports their
                // contacts and no trigger is on a layer they touch.
                if (collider.IsTrigger || body.Kinematic || (collider.TouchMask & triggerLayers) != 0)
                    FindOverlaps(collider, body.LastWay);
            }
        }
    }

    /// <summary>
    /// Entry i belongs to entry i of physics.Ears, which AskEars relies on. With many ears the list
    /// stays empty, and the tree is asked instead.
    /// </summary>
    private void FindEars()
    {
        earBoxes.Clear();
        if (physics.HaveManyEars)
            return;
        foreach (var (_, shape) in physics.Ears)
            earBoxes.Add(CornersOf(shape.WorldBoundingBox));
    }

    /// <summary>
    /// The fourth part is zero in both corners, so it never decides a comparison.
    /// </summary>
    private static (Vector128<float> Min, Vector128<float> Max) CornersOf(in JBoundingBox box) =>
        (Vector128.Create(box.Min.X, box.Min.Y, box.Min.Z, 0), Vector128.Create(box.Max.X, box.Max.Y, box.Max.Z, 0));

    private void FindOverlaps(Collider mine, Vector3 way)
    {
        // Colliders already found are marked with this number, so nothing has to be cleared
        // between searches.
        int query = physics.BeginQuery();
        // Who hears nothing himself matters only to those who do.
        bool isForEars = !physics.HaveManyEars && !mine.Hears(Hearing.Contacts | Hearing.Triggers);
        foreach (var shape in mine.PlacedShapes)
        {
            var box = shape.WorldBoundingBox;
            var half = (Vector3)(box.Max - box.Min) / 2;
            float thinnest = MathF.Min(half.X, MathF.Min(half.Y, half.Z));
            // Fast is who moved farther than half his thinnest side: a box one metre wide counts
            // from 0.5 on, since he might have passed something unnoticed.
            bool isFast = way.LengthSquared() > thinnest * thinnest;
            // Stretched back to where the step began: from 0 to 1 along x with a way of 3, the box
            // reaches from -3 to 1.
            if (isFast)
                box = new JBoundingBox(JVector.Min(box.Min, box.Min - (JVector)way), JVector.Max(box.Max, box.Max - (JVector)way));
            var neighbours = new Neighbours(this, mine, shape, isFast, query);
            if (!isForEars)
            {
                physics.Simulation.DynamicTree.Query(ref neighbours, box);
                continue;
            }
            AskEars(ref neighbours, box, mine.TouchMask);
        }
    }

    private void AskEars(ref Neighbours neighbours, in JBoundingBox box, int layers)
    {
        var (min, max) = CornersOf(box);
        var boxes = CollectionsMarshal.AsSpan(earBoxes);
        for (int i = 0; i < boxes.Length; i++)
        {
            // Apart along a single axis is enough to rule out a meeting; boxes that just touch go
            // on.
            if (Vector128.GreaterThanAny(min, boxes[i].Max) || Vector128.LessThanAny(max, boxes[i].Min))
                continue;
            var (layerBit, shape) = physics.Ears[i];
            if ((layerBit & layers) != 0)
                neighbours.Add(shape);
        }
    }

    private readonly struct Neighbours(Touches touches, Collider mine, RigidBodyShape shape, bool isFast, int query) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var other = ShapeSpace.OwnerOf(proxy);
            // A collider of many shapes is reported once per search. The mark is set only after a
            // hit, so a miss leaves its other shapes to be tried.
            if (other.Met.Query == query || !Matters(other))
                return;
            var otherShape = (RigidBodyShape)proxy;
            bool isContact = !mine.IsTrigger && !other.IsTrigger;
            if (!ShapeSpace.Overlap(shape, otherShape, isContact, out var point, out var normal)
                && !(isFast && ShapeSpace.MetOnTheWay(shape, otherShape, WayOf(mine), WayOf(other), out point, out normal)))
                return;
            other.Met = (query, 0);
            touches.Add(mine, other, point, normal);
        }

        private bool Matters(Collider other)
        {
            if ((mine.TouchMask & other.LayerBit) == 0 || other.TouchMask == 0 || other.Frame == mine.Frame)
                return false;
            // Two that both move find each other; once is enough. Who is fast may be the only one to notice, and who rests looks for nobody.
            if (other.Carrier is { IsResting: false } && other.Id < mine.Id && !isFast)
                return false;
            bool isContact = !mine.IsTrigger && !other.IsTrigger;
            // Solid pairs with a dynamic body come from FindContacts. The carrier of mine is there
            // because searches start from the colliders of bodies.
            if (isContact && (mine.Carrier!.IsDynamic || other.Carrier is { IsDynamic: true }))
                return false;
            var hearing = isContact ? Hearing.Contacts : Hearing.Triggers;
            return (mine.Hears(hearing) || other.Hears(hearing)) && !mine.Ignores(other);
        }

        private static Vector3 WayOf(Collider collider) => collider.Carrier?.LastWay ?? Vector3.Zero;
    }

    /// <summary>
    /// Walks both sorted lists at once. With 2, 5, 9 before and 5, 5, 7 now, 2 is missed, 5 goes
    /// on, the second 5 is skipped, 7 begins and 9 is missed at the end. Missed touches that are
    /// kept go into next in the order of their keys, so it is sorted for the following step.
    /// </summary>
    private void Compare()
    {
        next.Clear();
        int old = 0;
        long lastKey = -1;
        foreach (ref readonly var touch in CollectionsMarshal.AsSpan(now))
        {
            if (touch.Key == lastKey)
                continue;
            lastKey = touch.Key;
            while (old < before.Count && before[old].Key < touch.Key)
                Miss(before[old++]);
            // The old entry is used up even if it no longer holds; the pair then counts as new.
            bool isOld = old < before.Count && before[old].Key == touch.Key && before[old++].Holds;
            if (!isOld)
                news.Add((touch, true));
            next.Add(touch);
        }
        while (old < before.Count)
            Miss(before[old++]);
        (before, next) = (next, before);
        now.Clear();
    }

    /// <summary>
    /// The touch is a copy, so the raised count lasts only because the copy goes into next. A solid
    /// pair that does not rest survives three missed steps, counting 1, 2, 3, and is told as ended
    /// at the fourth; a trigger ends at the first. A pair that no longer holds is dropped without
    /// news.
    /// </summary>
    private void Miss(Touch touch)
    {
        if (!touch.Holds)
            return;
        if (touch.IsResting)
        {
            next.Add(touch);
            return;
        }
        if (!touch.IsTrigger && touch.Missed < LongestGap)
        {
            touch.Missed++;
            next.Add(touch);
            return;
        }
        news.Add((touch, false));
    }

    /// <summary>Tells who began and who ceased to touch. Whoever hears may change anything, also who else hears of it.</summary>
    public void Tell()
    {
        for (int i = 0; i < news.Count; i++)
        {
            var (touch, begins) = news[i];
            Tell(touch, touch.A, begins);
            Tell(touch, touch.B, begins);
        }
        news.Clear();
    }

    /// <summary>
    /// The object of the body hears too, unless it is the collider's own, which would hear twice.
    /// Whether the touch holds is asked after the first has heard, because he may have switched one
    /// of the two off.
    /// </summary>
    private static void Tell(in Touch touch, Collider mine, bool begins)
    {
        mine.Object.Hear(touch, mine, begins);
        if (touch.Holds && mine.Carrier is { } body && body.Object != mine.Object)
            body.Object.Hear(touch, mine, begins);
    }
}
