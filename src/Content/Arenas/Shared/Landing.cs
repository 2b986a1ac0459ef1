namespace Vorax.Content.Arenas;

/// <summary>The narrow jetty from which one leaps, on whatever holds it: it ends at the structure's own z of 1.</summary>
internal static class Landing
{
    /// <summary>On which one stands.</summary>
    public const float Height = 112;

    private const float Width = 8;
    private const float Length = 17;

    /// <summary>Puts one up under the start of each level that begins elsewhere than the place itself.</summary>
    public static void BuildEach(Structure landing, params ReadOnlySpan<Footing> starts)
    {
        foreach (var (place, turn) in starts)
            landing.Build(place - new Vector3(0, Height, 0), turn);
    }

    public static void Add(Structure to, Color plate, Color rail, Color light)
    {
        const float Middle = 1.1f - Length / 2;
        to.Block(plate, new(0, Height - 0.8f, Middle), new(Width, 1.6f, Length), 0.3f);
        for (int side = -1; side <= 1; side += 2)
        {
            float edge = side * (Width / 2 - 0.2f);
            to.Form.Paint(rail).Rail(new(edge, Height, Middle - 6.6f), new(edge, Height, 0.8f), 4);
            to.Form.Paint(light).Box(new(edge + side * 0.1f, Height - 0.1f, Middle), new(0.16f, 0.16f, Length));
        }
    }
}
