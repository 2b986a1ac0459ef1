namespace Vorax.Engine.Desktop;

/// <summary>Draws all particles of a world in one call, the farthest system first.</summary>
internal sealed class ParticlePass : IDrawPass
{
    private const int SmallestStore = 4096;

    private readonly GpuProgram program;
    private readonly VertexStream<ParticleInstance> stream;
    private readonly List<(float Distance, ParticleSystem System)> order = new(SmallestStore);
    private ParticleInstance[] instances = new ParticleInstance[SmallestStore];

    public ParticlePass(GpuDevice device)
    {
        string common = ShaderText.Read("common.glsl") + ShaderText.Read("effect.glsl");
        program = new GpuProgram(device, "particle", common + ShaderText.Read("particle.vert"), common + ShaderText.Read("particle.frag"));
        stream = new VertexStream<ParticleInstance>(device, perInstance: true, 4, 4, 4, 4);
    }

    public DrawStage Stage => DrawStage.World;

    public void Draw(Frame frame)
    {
        int total = Sort(frame);
        if (total == 0)
            return;
        if (instances.Length < total)
            Array.Resize(ref instances, total * 2);
        int count = 0;
        foreach (var (_, system) in order)
            count += system.Write(instances.AsSpan(count));
        program.Use(frame);
        stream.DrawInstances(frame, instances.AsSpan(0, count), corners: 4);
    }

    private int Sort(Frame frame)
    {
        order.Clear();
        int total = 0;
        foreach (var system in frame.World.Effects.Particles)
        {
            if (system.Count == 0)
                continue;
            order.Add((Vector3.DistanceSquared(system.Position, frame.CameraPosition), system));
            total += system.Count;
        }
        order.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        return total;
    }
}
