/*
 * Builds a trunk with plates spiralling around it and lets marbles circulate through it. A marble
 * falls under physics and its contacts make a Chime ring, until the well's trigger or too great a
 * distance from the axis marks it as home. Its routine then switches physics off, takes a turn
 * from the RideQueue that all marbles share, carries it up the axis and drops it again. Plates,
 * twigs and drops all take their direction from Outward, so changing that moves them together.
 */
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

// A tree of plates that ring when a marble strikes them. At its foot the marbles gather in a well and ride up again.
public sealed partial class EngineScenario
{
    private const int Marbles = 110;
    private const float MarbleRadius = 0.17f;
    private const float Bounce = 0.45f;
    private const int Plates = 26;
    private const float PlateRadius = 0.72f;
    private const float PlateThickness = 0.1f;
    private const float PlateTilt = 12;
    private const float LowestPlate = 1.5f;
    private const float HighestPlate = 8.6f;
    private const float LowestReach = 3.6f;
    private const float HighestReach = 1.35f;
    private const float Crown = 10;
    private const float RideSeconds = 4;
    private const float SecondsBetweenRides = 0.11f;

    // What the angles of a sunflower's seeds differ by: no plate hides another.
    private const float GoldenAngle = 2.39996f;

    private static readonly string[] NoteNames = ["A", "C", "D", "E", "G"];
    /// <summary>
    /// In hertz, matched by index with NoteNames: both lists need the same length and order. They
    /// and Garden must stay above the cues below, because static fields are initialised in the
    /// order they are written and MakeNote reads all three.
    /// </summary>
    private static readonly float[] NotePitches = [220, 261.63f, 293.66f, 329.63f, 392];

    private static readonly SoundGroup Garden = new("Garden");
    private static readonly SoundCue[] LowNotes = [.. NotePitches.Select(static (_, note) => MakeNote(note, 1))];
    private static readonly SoundCue[] HighNotes = [.. NotePitches.Select(static (_, note) => MakeNote(note, 2))];
    private static readonly Material Glow = new(Shaders.Lit, "Glow");
    private static readonly Mesh PlateMesh = new MeshBuilder()
        .Cone(new Vector3(0, -PlateThickness / 2, 0), new Vector3(0, PlateThickness / 2, 0), PlateRadius * 0.86f, PlateRadius, 10)
        .Build("Plate");
    private static readonly Mesh MarbleMesh = new MeshBuilder().Sphere(Vector3.Zero, MarbleRadius, 1).Build("Marble");

    /// <summary>
    /// Marble comes last, because its OnCreate fetches the body, the renderer and the trail and
    /// counts on finding them.
    /// </summary>
    private static readonly Template MarbleTemplate = new("Marble", marble =>
    {
        marble.Layer = Layers.Player;
        marble.Add<SphereCollider>().Radius = MarbleRadius;
        var body = marble.Add<Body>();
        body.Bounciness = Bounce;
        body.Drag = 0.05f;
        marble.Add<MeshRenderer>().Show(MarbleMesh, Glow);
        marble.Add<TrailRenderer>();
        marble.Add<Marble>();
    });

    private void BuildChimeTree()
    {
        // Marbles are in the Player layer and plates in Environment, so this leaves the plates to
        // be struck.
        World.Physics.SetCollision(Layers.Player, Layers.Obstacle, false);
        var tree = World.Create("Chime tree");
        Show(tree, TrunkMesh());
        for (int i = 0; i < Plates; i++)
            AddPlate(tree, i);

        // The tag is what Marble compares in OnTriggerEnter. As a trigger the box lets marbles
        // sink in and only reports them.
        var well = new GameObject("Well", tree) { Tag = Marble.WellTag, Position = new Vector3(0, -2.2f, 0) };
        var inside = well.Add<BoxCollider>();
        inside.Size = new Vector3(6, 1.6f, 6);
        inside.IsTrigger = true;
        AddGlow(new Vector3(0, 1.1f, 0), Teal.Lit(5), 9);
        AddGlow(new Vector3(0, Crown + 0.8f, 0), Amber.Lit(4), 8);

        for (int i = 0; i < Marbles; i++)
        {
            // Random distances and heights spread the marbles through the tree, so they don't all
            // land at once.
            var place = Outward(i) * World.Random.Range(1.2f, 4) + Vector3.UnitY * World.Random.Range(2, Crown);
            MarbleTemplate.Create(place);
        }
    }

    /// <summary>
    /// Adds one plate, leaning 12 degrees away from the trunk: the up vector plus tan 12° outward
    /// gives the direction its face looks in. Notes repeat every five plates, the lower half takes
    /// the low octave, and colour follows height. Plate 7, for example, is a low D with heat 0.28.
    /// </summary>
    private static void AddPlate(GameObject tree, int index)
    {
        var plate = new GameObject($"Plate {index}")
        {
            Layer = Layers.Environment,
            Position = PlaceOfPlate(index),
            Rotation = Maths.FromTo(Vector3.UnitY, Vector3.UnitY + Outward(index) * MathF.Tan(PlateTilt * Maths.DegreesToRadians)),
        };
        plate.Add<HullCollider>().SetPoints(PlateMesh.Vertices);
        var chime = plate.Add<Chime>();
        chime.Note = index % NotePitches.Length;
        chime.IsLow = index < Plates / 2;
        chime.Color = Heat.Evaluate(index / (Plates - 1f));
        // Joined to the tree only now: the chime's OnCreate reads Note, IsLow and Color, so they
        // must be set before it runs.
        plate.SetParent(tree);
    }

    /// <summary>
    /// A level direction of length 1, turned by the golden angle for each step; turn 0 gives the X
    /// axis.
    /// </summary>
    private static Vector3 Outward(int turn)
    {
        var (sin, cos) = MathF.SinCos(turn * GoldenAngle);
        return new Vector3(cos, 0, sin);
    }

    private static Vector3 PlaceOfPlate(int index)
    {
        // Runs from 0 at the lowest plate to 1 at the highest, while the reach shrinks. Plate 5
        // has share 0.2 and so stands 3.15 out and 2.92 up.
        float share = index / (Plates - 1f);
        return Outward(index) * Maths.Lerp(LowestReach, HighestReach, share) + Vector3.UnitY * Maths.Lerp(LowestPlate, HighestPlate, share);
    }

    private static Mesh TrunkMesh()
    {
        const int Strands = 3;
        const int Steps = 40;
        var trunk = new MeshBuilder().Paint(Color.Hex("#3A2F66"));
        // Filled again for each strand, so Tube must be done with the points when it returns.
        var path = new Vector3[Steps];
        for (int strand = 0; strand < Strands; strand++)
        {
            for (int i = 0; i < Steps; i++)
            {
                float share = i / (Steps - 1f);
                var (sin, cos) = MathF.SinCos(strand * MathF.Tau / Strands + share * 5);
                // The root narrows the trunk fastest near the ground: half of the narrowing is
                // done at a quarter of the height.
                float radius = Maths.Lerp(0.95f, 0.32f, MathF.Sqrt(share));
                path[i] = new Vector3(cos * radius, Maths.Lerp(-1.2f, Crown, share), sin * radius);
            }
            trunk.Tube(path, 0.07f, 5);
        }
        for (int i = 0; i < Plates; i++)
        {
            // The twig ends 0.08 under the plate's centre, just below its underside at 0.05. It
            // begins 0.8 lower near the trunk and sags in the middle.
            var end = PlaceOfPlate(i) - Vector3.UnitY * 0.08f;
            var start = Outward(i) * 0.4f + Vector3.UnitY * (end.Y - 0.8f);
            trunk.Tube([start, Vector3.Lerp(start, end, 0.5f) - Vector3.UnitY * 0.2f, end], 0.035f, 4);
        }
        return trunk.Torus(new Vector3(0, Crown, 0), Vector3.UnitY, 0.75f, 0.07f, 16, 5).Build("Trunk");
    }

    /// <summary>Falls, is caught by the well, and rides up inside the trunk when its turn comes.</summary>
    private sealed class Marble : Component
    {
        public const string WellTag = "Well";

        /// <summary>
        /// The distance from the axis beyond which a marble counts as home even though it missed
        /// the well.
        /// </summary>
        private const float Lost = BowlRadius + 2.5f;

        private Body body = null!;
        /// <summary>
        /// Set by the physics callbacks and read by the routine. The callbacks only ever switch it
        /// on, so a later step can't undo a catch; Drop alone clears it.
        /// </summary>
        private bool isHome;

        protected override void OnCreate()
        {
            body = Get<Body>()!;
            var color = Heat.Evaluate(World.Random.Value);
            // Marbles share the material Glow, so each one's own colour goes into a block on its
            // renderer.
            var look = new ValueBlock();
            look.Set(Shaders.BaseColor, color);
            look.Set(Shaders.EmissionColor, color.Lit(1.6f));
            Get<MeshRenderer>()!.Push(look);
            var trail = Get<TrailRenderer>()!;
            trail.Time = 0.3f;
            trail.PointDistance = 0.3f;
            trail.WidthFactor = MarbleRadius * 1.3f;
            trail.Width = Curve.Linear(0, 1, 1, 0);
            trail.Colors = new ColorGradient(color.Lit(0.9f), color.WithAlpha(0));
        }

        protected override void OnStart() => StartRoutine(FallAndRide());

        protected override void OnTriggerEnter(Collider mine, Collider other) => isHome |= other.Object.Tag == WellTag;

        /// <summary>
        /// Measured on the ground plane, so height plays no part.
        /// </summary>
        protected override void OnPhysicsStep() => isHome |= new Vector2(Position.X, Position.Z).Length() > Lost;

        private IEnumerator<Wait> FallAndRide()
        {
            // Made once and waited on again in each round, so the loop needs no new one.
            var home = Wait.Until(() => isHome);
            // One queue for all marbles of this world; with a queue each they would ride up in a
            // clump.
            var queue = World.Shared<RideQueue>();
            while (true)
            {
                yield return home;
                // The routine sets the position from here on, so physics must let go. Without
                // collisions the marble also passes plates and trunk on its way up.
                body.Kinematic = true;
                body.DetectCollisions = false;
                var start = Position;
                // The marble stays where it was caught until its turn comes.
                yield return Wait.Seconds(queue.NextTurn(Clock.Time));
                // Adds the frame's part of four seconds, so the ride lasts about as long at any
                // frame rate.
                for (float share = 0; share < 1; share += Clock.DeltaTime / RideSeconds)
                {
                    Position = PlaceOnRide(start, share);
                    yield return Wait.Frame;
                }
                // Read after the ride, so it includes turns that others took meanwhile. It serves
                // only to vary the direction of the drop.
                Drop(queue.Rides);
            }
        }

        // First into the trunk's axis, then up.
        private static Vector3 PlaceOnRide(Vector3 start, float share)
        {
            // Reaches 1 at share 0.2, after 0.8 seconds, and stays there. By then the marble has
            // climbed only about a tenth of its way, as the height eases in slowly.
            float inward = Maths.SmoothStep(0, 1, share * 5);
            float height = Maths.Lerp(start.Y, Crown, Maths.SmoothStep(0, 1, share));
            return new Vector3(start.X * (1 - inward), height, start.Z * (1 - inward));
        }

        private void Drop(int ride)
        {
            // Must be cleared, or the routine would find the marble home at once and send it up
            // again.
            isHome = false;
            body.DetectCollisions = true;
            body.Kinematic = false;
            // Given after the body is back under physics: a small hop up and outward, off the axis
            // and toward the plates.
            body.Velocity = Outward(ride) * 2.1f + Vector3.UnitY * 1.5f;
        }
    }

    /// <summary>Lets the marbles ride up one after the other, evenly spaced.</summary>
    private sealed class RideQueue
    {
        /// <summary>
        /// The clock time of the turn given out last, which may lie in the future.
        /// </summary>
        private double lastTurn;

        public int Rides { get; private set; }

        /// <summary>Seconds to wait until it is one's turn.</summary>
        public float NextTurn(double now)
        {
            Rides++;
            // Either now, if the queue has run dry, or 0.11 seconds after the last turn. With a
            // last turn at 9.95, a marble asking at 10 waits 0.06 seconds and another asking at
            // the same moment 0.17.
            lastTurn = Math.Max(now, lastTurn + SecondsBetweenRides);
            return (float)(lastTurn - now);
        }
    }

    /// <summary>Rings, dips and lights up when something strikes it.</summary>
    private sealed class Chime : Component
    {
        private const float SoftestHit = 1.2f;
        private const float RingSeconds = 1.1f;

        /// <summary>
        /// The hash of the trigger name that the transition in OnCreate uses; the two texts must
        /// stay the same.
        /// </summary>
        private static readonly int Struck = Animator.Hash("Struck");

        /// <summary>
        /// Kept for the life of the chime and pushed again at each change of light, so lighting up
        /// needs no new block.
        /// </summary>
        private readonly ValueBlock look = new();
        private MeshRenderer plate = null!;
        private Animator animator = null!;
        private ParticleSystem sparks = null!;
        private SoundCue sound = null!;

        /// <summary>
        /// An index into NoteNames and the cue lists, so from 0 to 4. This and the two fields below
        /// must be set before OnCreate runs.
        /// </summary>
        public int Note;
        public bool IsLow;
        public Color Color;

        protected override void OnCreate()
        {
            // Only this child dips when struck. The collider stays on the plate itself, so the
            // animation doesn't move what marbles hit.
            var visible = new GameObject("Visible", Object);
            plate = Show(visible, PlateMesh, Glow);
            look.Set(Shaders.BaseColor, Color);
            sound = (IsLow ? LowNotes : HighNotes)[Note];
            sparks = AddSparks(visible);
            animator = Object.Add<Animator>();
            var glow = Animated.Tint(Color.Lit(0.25f), Light);
            var dip = Animated.Position(visible);
            var letter = AddLetter();
            // One strike: a flash that falls back to the resting glow of 0.25, a dip that starts
            // at 0.12 and swings out, and the letter rising while it fades to nothing. The first
            // and last colours matter, as the plate keeps the last one until the next hit.
            var hit = new Clip(RingSeconds)
                .Move(glow, new ColorGradient((0, Color.Lit(6)), (0.5f, Color.Lit(0.5f)), (1, Color.Lit(0.25f))))
                .Move(dip, static t => new Vector3(0, -0.12f * MathF.Exp(-6 * t) * MathF.Cos(30 * t), 0))
                .Move(Animated.Position(letter.Object), static t => new Vector3(0, 0.3f + 0.9f * t, 0))
                .Move(Animated.Float(0, alpha => letter.Alpha = alpha), Curve.EaseInOut(0, 1, RingSeconds, 0));
            var still = animator.Base.State("Still");
            var ringing = animator.Base.State("Ringing", hit);
            // Leads to ringing from any state, so there is no need for a transition from each one.
            animator.Base.FromAny(ringing).On("Struck");
            ringing.To(still);
        }

        protected override void OnContactEnter(in Contact contact)
        {
            // Only the speed along the normal counts, whichever way the normal points. A marble
            // that rolls or grazes quickly but presses in at less than 1.2 makes no sound.
            if (MathF.Abs(Vector3.Dot(contact.RelativeVelocity, contact.Normal)) < SoftestHit)
                return;
            animator.SetTrigger(Struck);
            // Moved before emitting, so the sparks start at the point that was struck.
            sparks.Object.Position = contact.Point;
            sparks.Emit(6);
            World.Sound.Play(sound, Object);
        }

        /// <summary>
        /// Called by the animation through the tint made in OnCreate. The block still holds the
        /// base colour, so both colours are pushed together.
        /// </summary>
        private void Light(Color emission)
        {
            look.Set(Shaders.EmissionColor, emission);
            plate.Push(look);
        }

        private TextRenderer AddLetter()
        {
            var letter = new GameObject("Letter", Object).Add<TextRenderer>();
            letter.Text = NoteNames[Note];
            letter.FacesEye = true;
            letter.Style = letter.Style with { Size = 0.42f, Weight = TextWeight.Bold, Color = Color.Lit(2.5f), Outline = Night, OutlineWidth = 0.05f };
            return letter;
        }

        private ParticleSystem AddSparks(GameObject on)
        {
            var made = new GameObject("Sparks", on).Add<ParticleSystem>();
            // Nothing comes out by itself; OnContactEnter emits six sparks a strike, and the
            // capacity of 40 holds six such bursts.
            made.PlaysWhenEnabled = false;
            made.Shape = EmissionShape.Cone(70);
            // Turns the forward direction upward. The second vector can't be Y as usual, since it
            // would be parallel to the first.
            made.Object.LocalRotation = Maths.LookRotation(Vector3.UnitY, Vector3.UnitZ);
            made.Capacity = 40;
            made.Life = new Spread(0.25f, 0.6f);
            made.Speed = new Spread(1.5f, 4);
            made.Size = new Spread(0.03f, 0.07f);
            made.Gravity = new Vector3(0, -9, 0);
            made.Stretch = 0.05f;
            made.Look = ParticleLook.Spark;
            made.Color = Color.Lit(8);
            made.ColorOverLife = new ColorGradient(Color.White, Color.White.WithAlpha(0));
            return made;
        }
    }

    /// <summary>
    /// Multiplying by the octave doubles the pitch for the high notes: A is 220 in the low list and
    /// 440 in the high one.
    /// </summary>
    private static SoundCue MakeNote(int note, int octave) => new($"Chime_{NoteNames[note]}{octave}", Garden)
    {
        Clips = Recipe.Once(1.6f, track => track.Strike(NotePitches[note] * octave, 0.8f, (1, 1, 0.7f), (2.76f, 0.5f, 0.35f), (5.4f, 0.25f, 0.12f))),
        Volume = 0.9f,
        Near = 12,
        Far = 120,
        AtOnce = 3,
        Apart = 0.05f,
    };
}
