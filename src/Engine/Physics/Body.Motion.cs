using Jitter2.LinearMath;

namespace Vorax.Engine;

// The simulation knows where the body is. The object shows it there during the physics steps, and between its last two
// steps while frames are drawn. Whatever differs from what was shown last was written by somebody.
public sealed partial class Body : IMoveListener
{
    // Who moves an interpolated body by a little writes from where it is drawn, which lies behind: the body goes along by
    // as much and loses none of its way. A farther move says where it shall be.
    private const float LongestNudge = 1;

    // What is moved farther than this between two steps was put there and met nothing on the way.
    private const float LongestGlide = 4;

    private Vector3 shownPosition;
    private Quaternion shownRotation;
    private Vector3 earlierPosition;
    private Quaternion earlierRotation;
    private Vector3 steppedPosition;
    private Vector3? targetPosition;

    // What had been written to the object when it got its target, which takes that into account.
    private Vector3 wayBeforeTarget;

    // How much of what was written to the object since it was last shown leads past whatever is on the way.
    private Vector3 carried;

    private (float Drag, float SpinDrag, float Delta) damped;
    private bool isShownBehind;
    private bool isAwaitingFollow;
    private bool isAstray;

    /// <summary>While the body writes its own pose to the object, which is no news to its colliders.</summary>
    internal bool IsShowing { get; private set; }

    /// <summary>Velocity before the solver changed it; that of a kinematic body follows from how it was moved.</summary>
    internal Vector3 VelocityBefore { get; private set; }

    /// <summary>The way made in the last step, by hand or by the simulation.</summary>
    internal Vector3 LastWay { get; private set; }

    /// <summary>Brings a kinematic body there within the next physics step and pushes aside what is in its way.</summary>
    public void MovePosition(Vector3 target)
    {
        if (IsLive && Kinematic)
        {
            ComeBack();
            (targetPosition, wayBeforeTarget) = (target, Object.Position - shownPosition);
            Stir();
        }
        else
        {
            Object.Position = target;
        }
    }

    /// <summary>Moves it by hand at once. However far that is, it meets what lies on the way.</summary>
    public void Carry(Vector3 way)
    {
        Object.Position += way;
        carried += way;
    }

    /// <summary>Neither moved nor changed for two steps: whom it touches is known, and no step has anything to do for it.</summary>
    public bool IsResting => IsLive && World.Physics.Rests(this);

    private bool wasStill;

    /// <summary>Since the last step. Whom the simulation had chosen for sleep before, it still sends there in the next.</summary>
    private bool isSetGoing;

    /// <summary>Raised when its rest ends.</summary>
    public event Action? Roused;

    /// <summary>It moves or changes, or whom it touches may have changed.</summary>
    internal void Stir()
    {
        wasStill = false;
        if (!IsResting)
            return;
        World.Physics.SetResting(this, false);
        Roused?.Invoke();
    }

    private void GoToRest()
    {
        LastWay = Vector3.Zero;
        bool isDone = !isShownBehind && RopeCount == 0 && targetPosition is null;
        if (wasStill && isDone)
            World.Physics.SetResting(this, true);
        wasStill = true;
    }

    void IMoveListener.Moved(GameObject who)
    {
        if (isAwaitingFollow || !IsLive || IsShowing)
            return;
        if (MayStray)
        {
            (isAstray, isShownBehind) = (true, false);
            return;
        }
        isAwaitingFollow = true;
        World.Physics.AwaitFollow(this);
    }

    /// <summary>It would meet and carry nothing anyway: where its object is need not concern the simulation until that changes.</summary>
    private bool MayStray => Glides && colliders.Count == 0 && targetPosition is null && Frame!.Constraints.Count == 0;

    /// <summary>From now on it has to be where its object is.</summary>
    internal void ComeBack()
    {
        if (!isAstray || !IsLive)
            return;
        StartHere();
        Stir();
    }

    private void StartHere()
    {
        (shownPosition, shownRotation) = (Object.Position, Object.Rotation);
        steppedPosition = earlierPosition = shownPosition;
        earlierRotation = Quaternion.Normalize(shownRotation);
        (targetPosition, isShownBehind) = (null, false);
        (VelocityBefore, LastWay, carried) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
        isAstray = false;
        ShapeSpace.Move(Frame!, shownPosition, earlierRotation);
    }

    /// <summary>Takes over what was written to the object since it was last shown.</summary>
    internal void FollowObject()
    {
        isAwaitingFollow = false;
        if (!IsLive)
            return;
        var (position, rotation) = (Object.Position, Object.Rotation);
        Vector3 place = Frame!.Data.Position;
        Quaternion turn = Frame.Data.Orientation;
        if (position != shownPosition)
        {
            var way = position - shownPosition;
            // Whoever is drawn aside on his way goes on from there.
            targetPosition += way - wayBeforeTarget;
            wayBeforeTarget = Vector3.Zero;
            bool isNudge = isShownBehind && way.LengthSquared() < LongestNudge * LongestNudge;
            earlierPosition = isNudge ? earlierPosition + way : position;
            var old = place;
            place = isNudge ? place + way : position;
            if ((way - carried).LengthSquared() > LongestGlide * LongestGlide)
                steppedPosition += place - old;
        }
        if (rotation != shownRotation)
            turn = earlierRotation = Quaternion.Normalize(rotation);
        (shownPosition, shownRotation, carried) = (position, rotation, Vector3.Zero);
        if (Glides ? Glide(place, turn) : ShapeSpace.Move(Frame, place, turn))
            Stir();
    }

    // Hundreds are moved by hand where many play. At home the order in which shapes are sorted in is part of what makes two runs equal.
    internal bool Glides => Kinematic && World.Network is not null;

    /// <summary>Like <see cref="ShapeSpace.Move"/>, but most of the time its shapes stay where the tree knows them.</summary>
    private bool Glide(Vector3 position, Quaternion rotation)
    {
        ref var data = ref Frame!.Data;
        if (data.Position == (JVector)position && data.Orientation == (JQuaternion)rotation)
            return false;
        (data.Position, data.Orientation) = (position, rotation);
        // Who has no shape meets nobody, and the simulation has nothing to do for him.
        if (colliders.Count == 0)
            return true;
        MeetAnew();
        foreach (var collider in colliders)
        {
            // One that hangs below is itself about to be placed anew.
            if (!collider.IsAwaitingPlace)
                collider.SortIn();
        }
        return true;
    }

    /// <summary>The simulation looks anew at what it touches where it stands.</summary>
    internal void MeetAnew()
    {
        Frame!.ClearContactCache();
        Frame.SetActivationState(true);
    }

    internal void BeforeStep(float delta, float stretch)
    {
        ref var data = ref Frame!.Data;
        (earlierPosition, earlierRotation) = (data.Position, data.Orientation);
        if (Kinematic)
        {
            VelocityBefore = (earlierPosition - steppedPosition) / delta;
            GoToTarget(delta);
            return;
        }
        VelocityBefore = data.Velocity;
        data.DeltaVelocity *= stretch;
        if (!isMassKnown)
            FindMass();
        if (damped != (Drag, SpinDrag, delta))
        {
            damped = (Drag, SpinDrag, delta);
            Frame.Damping = (Math.Clamp(Drag * delta, 0, 1), Math.Clamp(SpinDrag * delta, 0, 1));
        }
        HangOnRopes(delta);
    }

    private void GoToTarget(float delta)
    {
        if (targetPosition is { } place)
            Frame!.Velocity = VelocityBefore = (place - earlierPosition) / delta;
    }

    internal void AfterStep()
    {
        ref var data = ref Frame!.Data;
        if (!data.IsActive && data.Position == (JVector)steppedPosition)
        {
            // What its ropes were to wind in within this step would stay with it as speed of its own.
            LeaveRopes();
            if (isSetGoing)
                Frame.SetActivationState(true);
            else
                GoToRest();
            isSetGoing = false;
            return;
        }
        Stir();
        bool isWhereItWasPut = Glides && targetPosition is null;
        if (Kinematic)
        {
            Arrive();
        }
        else
        {
            LeaveRopes();
            if (Continuous)
                StayOutOfWalls();
            if (SpinLimit < float.PositiveInfinity)
                AngularVelocity = AngularVelocity;
        }
        isSetGoing = false;
        data = ref Frame.Data;
        LastWay = data.Position - (JVector)steppedPosition;
        steppedPosition = data.Position;
        if (isWhereItWasPut)
            return;
        // Whatever hangs below follows at once. Others are shown when somebody looks.
        isShownBehind = true;
        if (Object.Children.Count > 0)
            ShowLastStep();
    }

    private void Arrive()
    {
        if (targetPosition is not { } place)
            return;
        Frame!.Velocity = JVector.Zero;
        ShapeSpace.Move(Frame, place, Frame.Data.Orientation);
        targetPosition = null;
    }

    internal void ShowLastStep()
    {
        if (!isShownBehind)
            return;
        isShownBehind = false;
        Show(Frame!.Data.Position, Frame.Data.Orientation);
    }

    internal void ShowBetweenSteps(float fraction)
    {
        if (isAstray)
            return;
        ref var data = ref Frame!.Data;
        if (!Interpolate)
        {
            ShowLastStep();
            return;
        }
        if (data.Position == (JVector)earlierPosition && data.Orientation == (JQuaternion)earlierRotation)
        {
            ShowLastStep();
            return;
        }
        isShownBehind = true;
        Show(
            Vector3.Lerp(earlierPosition, data.Position, fraction),
            Quaternion.Slerp(earlierRotation, data.Orientation, fraction));
    }

    private void Show(Vector3 position, Quaternion rotation)
    {
        if (position == shownPosition && rotation == shownRotation)
            return;
        // Below something without size all places are one: the object would lose its own for good.
        if (Object.Parent is { } parent && parent.Scale == Vector3.Zero)
            return;
        IsShowing = true;
        Object.SetPose(position, rotation);
        // Reading the poses makes their objects report the next change.
        (shownPosition, shownRotation) = (Object.Position, Object.Rotation);
        foreach (var collider in colliders)
        {
            if (collider.Object != Object)
                _ = collider.Object.Scale;
        }
        IsShowing = false;
    }
}
