/*
 * Draws another player from the head and hand poses that his limbs follow and from his networked
 * record. Once a frame, after the other movement, OnLateFrame puts the figure's origin at his
 * eyes, scales it by distance, and then places trunk, arms and legs. The trunk comes before the
 * limbs, because shoulders, hips and feet are reckoned from its pose. The smoothed attitude and
 * the distance walked are carried from frame to frame, and the suit must be worn before the hands
 * are placed, since the rope takes its look from it.
 */
using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>
/// Moves the figure of another player. His head and hands are where his own are; his trunk hangs from his rope, lies in the wind or stands.
/// Whoever is far away is drawn larger, about his eyes, so that one still sees what he does.
/// </summary>
internal sealed partial class FlyerFigure : Component
{
    private const float UprightSpeed = 4;
    private const float FlyingSpeed = 22;
    private const float ShareTurnedPerSecond = 9;

    /// <summary>From here on he grows with his distance.</summary>
    private const float TrueSizeUntil = 25;
    /// <summary>
    /// Growth ends at about 158 metres: 25 + 2.2 / 0.0165. At 125 metres he is drawn 1 + 100 *
    /// 0.0165 = 2.65 times as large.
    /// </summary>
    private const float GrowthPerMetre = 0.0165f;
    private const float LargestScale = 3.2f;

    private const float StepsPerMetre = 3;
    private const float StepLength = 0.28f;

    /// <summary>Metres from his middle to ground that he stands on.</summary>
    private const float GroundBelow = 1.1f;
    private const float FlameLength = 2.6f;
    private const float HangingWeight = 1.6f;
    private const float NeckBelowEyes = 0.2f;
    /// <summary>
    /// Shoulder and hip are given for the right side in the trunk's own axes, z along the spine;
    /// the left side mirrors x.
    /// </summary>
    private static readonly Vector3 Shoulder = new(0.27f, 0, 0.38f);
    private static readonly Vector3 Hip = new(0.11f, 0, -0.04f);

    public AvatarLimbs limbs = null!;
    public RemotePlayer body = null!;
    public GameObject head = null!;
    public GameObject trunk = null!;
    public GameObject wings = null!;
    public GameObject stiffLegs = null!;
    public GameObject legs = null!;
    public GameObject flame = null!;
    public PlayerTag tag = null!;
    public TrailRenderer trail = null!;
    public FlyerLimb[] arms = [];
    public FlyerLimb[] shanks = [];
    public FlyerGun[] guns = [];

    private float walked;
    private Quaternion attitude = Quaternion.Identity;

    /// <summary>How much larger he is drawn than he is.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>
    /// Null while he has no player or no record, so whatever takes it has to cope with null.
    /// </summary>
    private NetworkedPlayerData? Record => limbs.avatar.player.OrNone()?.networkedPlayerData;

    // Not before everything else has moved: his ropes may hold on it.
    protected override void OnLateFrame()
    {
        limbs.Follow();
        var eyes = limbs.headTransform.Position;
        var record = Record;
        var suit = FlyerSuit.Of(record);
        if (suit != worn)
            Wear(suit);
        // The var pattern matches null as well, so taking the trail off, or losing the record,
        // also gets here and brings the suit's own trail back.
        if (record?.trailCosmetic.Value.Worn is var chosen && chosen != wornTrail)
            WearTrail(chosen);
        CutTrail(eyes);
        Scale = ScaleAt(eyes);
        // The figure itself is never turned. Local offsets therefore run along the world's axes
        // from his eyes, and scaling leaves the eyes where they are.
        Object.SetPose(eyes, Quaternion.Identity);
        Object.LocalScale = new Vector3(Scale);
        head.LocalRotation = limbs.headTransform.Rotation;
        PlaceTrunk(record);
        PlaceHand(InputManager.Hand.LeftHand, limbs.leftHandTransform, record);
        PlaceHand(InputManager.Hand.RightHand, limbs.rightHandTransform, record);
        PlaceLegs(record);
        Burn(record is { rocketBoostActive: true });
        tag.Show(record, eyes + new Vector3(0, Top * Scale, 0), Scale, suit.Color);
    }

    protected override void OnDisable()
    {
        // The ropes belong to the record and not to this figure, so they would stay visible if
        // they were not hidden here.
        if (Record is not { } record)
            return;
        record.GetRope(InputManager.Hand.LeftHand).Hide();
        record.GetRope(InputManager.Hand.RightHand).Hide();
    }

    private float ScaleAt(Vector3 eyes)
    {
        // Without a camera the distance counts as zero, which leaves him at his true size.
        float distance = World.Drawing.MainCamera is { } camera ? Vector3.Distance(camera.Position, eyes) : 0;
        return Math.Min(LargestScale, 1 + Math.Max(0, distance - TrueSizeUntil) * GrowthPerMetre);
    }

    private void PlaceTrunk(NetworkedPlayerData? record)
    {
        var wanted = Attitude(record);
        // The exponential makes the turning independent of the frame rate: at 60 frames a second
        // about 14 percent of the remaining way is taken per frame.
        attitude = Quaternion.Slerp(attitude, wanted, 1 - MathF.Exp(-ShareTurnedPerSecond * Clock.DeltaTime));
        var spine = Vector3.Transform(Vector3.UnitZ, attitude);
        trunk.SetLocalPose(-spine * (FlyerMeshes.TrunkLength + NeckBelowEyes), attitude);
        // Zero when the spine is upright, one when it lies level or points down; the wings open
        // from 0.3 to their full width with it.
        float flying = 1 - Math.Clamp(spine.Y, 0, 1);
        wings.LocalScale = new Vector3(0.3f + 0.7f * flying, 1, 1);
    }

    // Along z runs his spine, upwards his back.
    private Quaternion Attitude(NetworkedPlayerData? record)
    {
        var gaze = Vector3.Transform(Vector3.UnitZ, limbs.headTransform.Rotation);
        var ahead = Maths.NormalizeSafely(gaze with { Y = 0 });
        var velocity = body.Velocity;
        float speed = velocity.Length();
        float flying = Math.Clamp((speed - UprightSpeed) / (FlyingSpeed - UprightSpeed), 0, 1);
        // Dividing by at least 4 avoids a division by zero at rest and keeps the course short
        // while he is slow.
        var course = velocity / Math.Max(speed, UprightSpeed);
        // Whoever looks back falls feet first.
        if (Vector3.Dot(course, gaze) < -0.35f)
            course = -course;
        var spine = Vector3.Lerp(Vector3.UnitY, course + Vector3.UnitY * 0.2f, flying);
        if (record is { isHanging: true })
            spine = Maths.NormalizeSafely(spine) * 0.5f + HookDirection(record) * HangingWeight;
        // Upright, his back points away from his gaze; the faster he flies, the more it turns to
        // the sky.
        return Maths.LookRotation(spine + ahead * 0.1f, -ahead + Vector3.UnitY * flying);
    }

    private Vector3 HookDirection(NetworkedPlayerData record)
    {
        var sum = Vector3.Zero;
        for (int side = 0; side < 2; side++)
        {
            // Both hooks weigh the same however far they are, so on two ropes he hangs towards the
            // middle between them.
            if (record.GetHandData((InputManager.Hand)side).isHooked)
                sum += Maths.NormalizeSafely(record.GetRope((InputManager.Hand)side).hookPosition - limbs.headTransform.Position);
        }
        return Maths.NormalizeSafely(sum);
    }

    private void PlaceHand(InputManager.Hand side, GameObject hand, NetworkedPlayerData? record)
    {
        int index = (int)side;
        float outwards = side == InputManager.Hand.LeftHand ? -1 : 1;
        guns[index].Hold(record?.GetHandData(side).activeHandObjectIndex ?? 0, hand.Position - limbs.headTransform.Position, hand.Rotation);
        var shoulder = InLook(Shoulder * new Vector3(outwards, 1, 1));
        var elbow = Vector3.Transform(new Vector3(outwards, -0.3f, -0.8f), attitude);
        // The arm reaches for the eased place of the gun, not for the raw hand, so Hold must come
        // first or the arm would lag a frame behind the gun.
        arms[index].Reach(shoulder, guns[index].Place, elbow);
        record?.GetRope(side).Show(guns[index].RopeStart, worn!.Rope, Scale);
    }

    private void PlaceLegs(NetworkedPlayerData? record)
    {
        bool isFull = GameSettingsManager.fullBodyAvatarActive;
        stiffLegs.SetActive(!isFull);
        legs.SetActive(isFull);
        if (!isFull)
            return;
        // Legs trail behind, one of them drawn up, the more so on a rope. On the ground they step out.
        float drawnUp = record is { isHanging: true } ? 0.3f : 0.08f;
        // Walks also adds to the distance walked, so it may be called just once a frame.
        float step = Walks() ? MathF.Sin(walked * StepsPerMetre) * StepLength : 0;
        var front = Vector3.Transform(-Vector3.UnitY, attitude);
        for (int i = 0; i < shanks.Length; i++)
        {
            float outwards = i == 0 ? -1 : 1;
            // The step has opposite signs for the two feet. On a rope the first leg is drawn up by
            // 0.3 and the second by 0.12.
            var foot = new Vector3(Hip.X * outwards * 1.3f, 0.05f - step * outwards, Hip.Z - 0.72f + drawnUp * (i == 0 ? 1 : 0.4f));
            shanks[i].Reach(InLook(Hip * new Vector3(outwards, 1, 1)), InLook(foot), front);
        }
    }

    private bool Walks()
    {
        var velocity = body.Velocity with { Y = 0 };
        // Wrapping at one full swing, about 2.09 metres, keeps the number small without a jump in
        // the sine.
        walked = (walked + velocity.Length() * Clock.DeltaTime) % (MathF.Tau / StepsPerMetre);
        return World.Physics.Raycast(body.Position, -Vector3.UnitY, out _, GroundBelow, LevelSettings.environmentLayerMask);
    }

    private void Burn(bool burns)
    {
        flame.SetActive(burns);
        if (!burns)
            return;
        // The flame's length swings between 1.56 and 2.6. The remainder is taken before the cast,
        // because a float loses its fine steps when the clock has run long.
        float flicker = 0.8f + 0.2f * MathF.Sin((float)(Clock.UnscaledTime % 100) * 60);
        flame.LocalScale = new Vector3(1, 1, FlameLength * flicker);
    }

    /// <summary>How far hands or feet are above his eyes.</summary>
    private float Top => Math.Max(
        Math.Max(0, InLook(new Vector3(0, 0, -0.8f)).Y),
        Math.Max(limbs.leftHandTransform.Position.Y, limbs.rightHandTransform.Position.Y) - limbs.headTransform.Position.Y);

    /// <summary>
    /// Turns a point of the trunk into an offset from his eyes, before scaling; it is right for
    /// this frame only after PlaceTrunk.
    /// </summary>
    private Vector3 InLook(Vector3 ofTrunk) => trunk.LocalPosition + Vector3.Transform(ofTrunk, attitude);
}
