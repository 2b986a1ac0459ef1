namespace Vorax.Engine;

public sealed partial class GameObject
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    // What follows is worked out when asked for. A clean object has clean parents, so a write stops at what is dirty already.
    private bool isDirty = true;
    private Matrix4x4 localToWorld;
    private Vector3 worldPosition;
    private Quaternion worldRotation;
    private Vector3 worldScale;

    // They change when components come and go, and are gone through whenever something moves: no list stands in between.
    private IMoveListener[] moveListeners = [];

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = Maths.NormalizeSafely(value);
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return worldPosition;
        }
        set => LocalPosition = Parent?.InverseTransformPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>Scale in the world, exact while no turned object hangs below an unevenly scaled one.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return worldScale;
        }
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Maths.LookRotation(value, Vector3.UnitY);
    }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return ref localToWorld;
        }
    }

    /// <summary>Places and turns in one step.</summary>
    public void SetPose(Vector3 position, Quaternion rotation)
    {
        localPosition = Parent?.InverseTransformPoint(position) ?? position;
        localRotation = Maths.NormalizeSafely(Parent is null ? rotation : Quaternion.Inverse(Parent.Rotation) * rotation);
        MarkMoved();
    }

    public void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        localPosition = position;
        localRotation = Maths.NormalizeSafely(rotation);
        MarkMoved();
    }

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Maths.LookRotation(target - Position, up);

    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    /// <summary>Into this object's space. An axis scaled to nothing gives 0.</summary>
    public Vector3 InverseTransformPoint(Vector3 point)
    {
        if (Parent is not null)
            point = Parent.InverseTransformPoint(point);
        var turned = Vector3.Transform(point - localPosition, Quaternion.Inverse(localRotation));
        return Maths.DivideSafely(turned, localScale);
    }

    /// <summary>Turns only: length stays.</summary>
    public Vector3 TransformDirection(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 InverseTransformDirection(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    /// <summary>Turns and scales, without the position.</summary>
    public Vector3 TransformVector(Vector3 vector) => Vector3.TransformNormal(vector, LocalToWorld);

    public Vector3 InverseTransformVector(Vector3 vector)
    {
        if (Parent is not null)
            vector = Parent.InverseTransformVector(vector);
        return Maths.DivideSafely(Vector3.Transform(vector, Quaternion.Inverse(localRotation)), localScale);
    }

    /// <summary>
    /// The listener hears of the first change after each time the pose was read, so it may wait with its work until
    /// somebody needs the result; it must read the pose then.
    /// </summary>
    public void AddMoveListener(IMoveListener listener)
    {
        moveListeners = [.. moveListeners, listener];
        Refresh();
    }

    public void RemoveMoveListener(IMoveListener listener) => moveListeners = Array.FindAll(moveListeners, one => one != listener);

    private void MarkMoved()
    {
        if (isDirty)
            return;
        isDirty = true;
        foreach (var listener in moveListeners)
            listener.Moved(this);
        for (int i = 0; i < children.Count; i++)
            children[i].MarkMoved();
    }

    private void Refresh()
    {
        if (!isDirty)
            return;
        localToWorld = Maths.PoseMatrix(localPosition, localRotation, localScale);
        if (Parent is null)
        {
            worldPosition = localPosition;
            worldRotation = localRotation;
            worldScale = localScale;
        }
        else
        {
            localToWorld *= Parent.LocalToWorld;
            worldPosition = localToWorld.Translation;
            worldRotation = Parent.worldRotation * localRotation;
            worldScale = Parent.worldScale * localScale;
        }
        isDirty = false;
    }
}
