namespace Vorax.Engine.Desktop;

/// <summary>Draws all trails, lines and ropes of a world in one call.</summary>
internal sealed class RibbonPass : IDrawPass
{
    private const int SmallestStore = 2048;

    private readonly GpuProgram program;
    private readonly VertexStream<RibbonPiece> stream;
    private RibbonPoint[] points = new RibbonPoint[SmallestStore];
    private RibbonPiece[] pieces = new RibbonPiece[SmallestStore];
    private int count;

    public RibbonPass(GpuDevice device)
    {
        string common = ShaderText.Read("common.glsl") + ShaderText.Read("effect.glsl");
        program = new GpuProgram(device, "ribbon", common + ShaderText.Read("ribbon.vert"), common + ShaderText.Read("ribbon.frag"));
        stream = new VertexStream<RibbonPiece>(device, perInstance: true, 3, 4, 4, 3, 4, 4, 4);
    }

    public DrawStage Stage => DrawStage.World;

    public void Draw(Frame frame)
    {
        count = 0;
        foreach (var ribbon in frame.World.Effects.Ribbons)
        {
            int length = ribbon.PointCount;
            if (length < 2)
                continue;
            if (points.Length < length)
                Array.Resize(ref points, length * 2);
            ribbon.Write(points);
            Add(points.AsSpan(0, length), ribbon.Look, ribbon.Glow);
        }
        foreach (var system in frame.World.Effects.Particles)
        {
            for (int i = 0; system.TrailTime > 0 && i < system.Count; i++)
            {
                system.WriteTrail(i, points);
                Add(points.AsSpan(0, ParticleSystem.TrailPoints), RibbonLook.Soft, system.Glow);
            }
        }
        if (count == 0)
            return;
        program.Use(frame);
        stream.DrawInstances(frame, pieces.AsSpan(0, count), corners: 4);
    }

    private void Add(ReadOnlySpan<RibbonPoint> line, RibbonLook look, float glow)
    {
        if (pieces.Length < count + line.Length)
            Array.Resize(ref pieces, (count + line.Length) * 2);
        for (int i = 1; i < line.Length; i++)
        {
            ref readonly var from = ref line[i - 1];
            ref readonly var to = ref line[i];
            pieces[count++] = new RibbonPiece
            {
                Before = i > 1 ? line[i - 2].Position : from.Position,
                From = from.Position,
                FromWidth = from.Width,
                To = to.Position,
                ToWidth = to.Width,
                After = i < line.Length - 1 ? line[i + 1].Position : to.Position,
                FromColor = from.Color,
                ToColor = to.Color,
                FromAlong = from.Along,
                ToAlong = to.Along,
                Look = (float)look,
                Glow = glow,
            };
        }
    }
}
