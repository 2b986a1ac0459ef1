namespace Vorax.Content.Enemies;

/// <summary>Gives the body of a snake its form: slim at the neck and the tail, and breathing all the way down.</summary>
internal sealed class SnakeShape : Component
{
    private const float BreathDepth = 0.06f;
    private const float BreathSpeed = 2.2f;

    /// <summary>Of a wave, from one segment to the next.</summary>
    private const float BreathLength = 0.55f;

    /// <summary>What it has swallowed runs down to the tail, so many segments a second.</summary>
    private const float SwallowSpeed = 16;
    private const float LumpSize = 0.45f;
    private const int LumpLength = 2;

    private const float NeckWidth = 0.78f;
    private const int NeckSegments = 4;
    private const float TailWidth = 0.32f;

    /// <summary>Share of the body that gets slimmer.</summary>
    private const float TailShare = 0.4f;

    private ObjectTrail body = null!;
    private float lump = float.PositiveInfinity;

    protected override void OnCreate() => body = Get<ObjectTrail>()!;

    /// <summary>Lets a lump run down to the tail.</summary>
    public void Swallow() => lump = 0;

    protected override void OnLateFrame()
    {
        lump += Clock.DeltaTime * SwallowSpeed;
        float breath = (float)Clock.Time * BreathSpeed;
        var before = Position;
        for (int i = 0; i < body.segments.Count; i++)
        {
            var segment = body.segments[i];
            if (!segment.Exists())
                continue;
            var place = segment.Position;
            // Until the body has come out, what is left of it waits in one place, unseen.
            float shown = Math.Clamp(Vector3.Distance(place, before) / body.segmentDistance * 2 - 0.4f, 0, 1);
            before = place;
            float width = WidthAt(i) * (1 + BreathDepth * MathF.Sin(breath - i * BreathLength) + Lump(i));
            segment.Children[0].LocalScale = new Vector3(width, width, 1) * shown;
        }
    }

    private float Lump(int segment) => LumpSize * Math.Max(0, 1 - MathF.Abs(segment - lump) / LumpLength);

    private float WidthAt(int segment)
    {
        float toTail = (body.totalSegmentCount - 1f - segment) / body.totalSegmentCount;
        return Maths.Lerp(NeckWidth, 1, (float)segment / NeckSegments) * Maths.Lerp(TailWidth, 1, toTail / TailShare);
    }
}
