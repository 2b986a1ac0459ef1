namespace Vorax;

/// <summary>The requests for one kind of colour in one frame. Their weighted mean is what shows.</summary>
internal sealed class ColorChannel
{
    private const int MostRequests = 16;

    private readonly ColorWithPriority[] requests = new ColorWithPriority[MostRequests];

    public int Count { get; private set; }

    /// <summary>A request too many is dropped.</summary>
    public void Add(Color color, float priority)
    {
        if (Count < MostRequests)
            requests[Count++] = new ColorWithPriority(color, priority);
    }

    public void Clear() => Count = 0;

    public Color Blend()
    {
        float total = 0;
        for (int i = 0; i < Count; i++)
            total += requests[i].priority;
        var blend = Color.Clear;
        for (int i = 0; i < Count; i++)
            blend += requests[i].color * (requests[i].priority / total);
        return blend;
    }
}
