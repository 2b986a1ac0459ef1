namespace Vorax.Engine;

/// <summary>The way that an object has come in the last moments. The first point is where it is now.</summary>
public sealed class TrailRenderer : Ribbon
{
    private const int SmallestStore = 32;

    /// <summary>Points that a second leaves behind, as a rule: room for them is there before the fight.</summary>
    private const int PointsPerSecond = 60;

    private Mark[] marks = new Mark[SmallestStore];
    private int newest;
    private int count;
    private double now;
    private bool isAskedFor;

    /// <summary>Seconds until a point fades from the trail.</summary>
    public float Time { get; set; } = 0.5f;

    /// <summary>Metres between two points at least.</summary>
    public float PointDistance { get; set; } = 0.2f;

    /// <summary>Metres from the eye at which it is fully seen. Nearer it fades, so that who flies behind somebody sees his way; 0: never.</summary>
    public float ClearOfEye { get; set; }

    /// <summary>Off: what is there fades and nothing new is laid.</summary>
    public bool IsEmitting { get; set; } = true;

    public override int PointCount => LeadsOn ? count + 1 : count;

    // The object has left the last point that was laid.
    private bool LeadsOn => IsEmitting && count > 0 && Position != MarkAt(0).Place;

    /// <summary>Forgets the way. Call it after moving the object without flying there.</summary>
    public void Clear() => count = 0;

    /// <summary>Copies points, newest first, and returns how many there were room for.</summary>
    public int CopyPoints(Span<Vector3> into)
    {
        isAskedFor = true;
        int written = Math.Min(PointCount, into.Length);
        for (int i = 0; i < written; i++)
            into[i] = PointAt(i);
        return written;
    }

    public override void Write(Span<RibbonPoint> into)
    {
        int points = PointCount;
        float along = 0;
        var eye = ClearOfEye > 0 ? World.Drawing.MainCamera?.Position : null;
        for (int i = 0; i < points; i++)
        {
            var place = PointAt(i);
            if (i > 0)
                along += Vector3.Distance(place, into[i - 1].Position);
            float share = ShareAt(i);
            var color = Colors.Evaluate(share);
            if (eye is { } seenFrom)
                color.A *= Maths.InverseLerp(ClearOfEye * ClearOfEye / 16, ClearOfEye * ClearOfEye, Vector3.DistanceSquared(seenFrom, place));
            into[i] = new RibbonPoint
            {
                Position = place,
                Width = WidthFactor * Width.Evaluate(share),
                Color = color,
                Along = along,
            };
        }
    }

    protected override void OnCreate()
    {
        while (marks.Length < Time * PointsPerSecond)
            Grow();
    }

    protected override void OnEnable()
    {
        Clear();
        base.OnEnable();
    }

    protected override void OnLateFrame()
    {
        // On a server it is there only for whoever asks where it lies.
        if (World.IsUnwatched && !isAskedFor)
            return;
        now += Clock.DeltaTime;
        while (count > 0 && now - MarkAt(count - 1).Time > Time)
            count--;
        if (IsEmitting)
            Lay(Position);
    }

    private void Lay(Vector3 place)
    {
        if (count > 0 && Vector3.DistanceSquared(MarkAt(0).Place, place) < PointDistance * PointDistance)
            return;
        if (count == marks.Length)
            Grow();
        newest = (newest + 1) % marks.Length;
        marks[newest] = new Mark(place, now);
        count++;
    }

    private void Grow()
    {
        var larger = new Mark[marks.Length * 2];
        for (int i = 0; i < count; i++)
            larger[count - 1 - i] = MarkAt(i);
        marks = larger;
        newest = count - 1;
    }

    private ref readonly Mark MarkAt(int fromNewest) => ref marks[(newest - fromNewest + marks.Length) % marks.Length];

    private Vector3 PointAt(int index) => !LeadsOn ? MarkAt(index).Place : index == 0 ? Position : MarkAt(index - 1).Place;

    // By age, so that the end shrinks away smoothly instead of point by point.
    private float ShareAt(int index)
    {
        if (LeadsOn)
            index--;
        if (index < 0)
            return 0;
        float age = (float)(now - MarkAt(index).Time);
        return Math.Clamp(age / Time, 0, 1);
    }

    private readonly record struct Mark(Vector3 Place, double Time);
}
