namespace Vorax.Engine;

/// <summary>
/// Something that clips move: a child's place, a colour, any field. It has a value at rest, which shows whenever no clip
/// moves it. Animate children rather than the object that others place.
/// </summary>
public abstract class Animated
{
    private protected Animated() { }

    internal AnimatorLayer? Layer { get; set; }

    public static Animated<float> Float(float rest, Action<float> write) => new(rest, write, static (a, b, share) => a + (b - a) * share);

    public static Animated<Vector3> Vector(Vector3 rest, Action<Vector3> write) => new(rest, write, Vector3.Lerp);

    public static Animated<Quaternion> Turn(Quaternion rest, Action<Quaternion> write) => new(rest, write, Quaternion.Slerp);

    public static Animated<Color> Tint(Color rest, Action<Color> write) => new(rest, write, Color.Lerp);

    /// <summary>A switch; a blend into another state flips it at once.</summary>
    public static Animated<bool> Switch(bool rest, Action<bool> write) => new(rest, write, static (_, b, _) => b);

    /// <summary>The place below its parent; the present one is the rest.</summary>
    public static Animated<Vector3> Position(GameObject child) => Vector(child.LocalPosition, value => child.LocalPosition = value);

    /// <summary>The turn below its parent; the present one is the rest.</summary>
    public static Animated<Quaternion> Rotation(GameObject child) => Turn(child.LocalRotation, value => child.LocalRotation = value);

    /// <summary>The size below its parent; the present one is the rest.</summary>
    public static Animated<Vector3> Scale(GameObject child) => Vector(child.LocalScale, value => child.LocalScale = value);

    /// <summary>Whether the child is there; its present switch is the rest.</summary>
    public static Animated<bool> Presence(GameObject child) => Switch(child.ActiveSelf, child.SetActive);

    /// <summary>Another clip takes over: it blends from what shows now, and the next <see cref="Show"/> writes in any case.</summary>
    internal abstract void Begin();

    internal abstract void AimAtRest();

    internal abstract void Show(float share);
}

/// <inheritdoc/>
public sealed class Animated<T> : Animated where T : struct
{
    private readonly T rest;
    private readonly Action<T> write;
    private readonly Func<T, T, float, T> blend;
    private T aim;
    private T shown;
    private T blendFrom;
    private bool isWritten;

    internal Animated(T rest, Action<T> write, Func<T, T, float, T> blend)
    {
        this.rest = rest;
        this.write = write;
        this.blend = blend;
        shown = rest;
    }

    internal void AimAt(T value) => aim = value;

    internal override void AimAtRest() => aim = rest;

    internal override void Begin()
    {
        blendFrom = shown;
        isWritten = false;
    }

    internal override void Show(float share)
    {
        var value = share < 1 ? blend(blendFrom, aim, share) : aim;
        if (isWritten && EqualityComparer<T>.Default.Equals(value, shown))
            return;
        isWritten = true;
        shown = value;
        write(value);
    }
}
