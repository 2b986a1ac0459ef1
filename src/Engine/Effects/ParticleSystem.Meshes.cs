namespace Vorax.Engine;

// Particles with a form of their own: debris that catches the light.
public sealed partial class ParticleSystem
{
    /// <summary>Each particle is one of these instead of a picture. They may change while it plays.</summary>
    public IReadOnlyList<Mesh> Meshes { get; set; } = [];

    /// <summary>For <see cref="Meshes"/>; gives them their colour, too.</summary>
    public Material? Material { get; set; }

    private void DrawMeshes()
    {
        if (Material is null || Count == 0)
            return;
        var places = World.Shared<MeshPlaces>().Take(Count);
        for (int kind = 0; kind < Meshes.Count; kind++)
        {
            int found = 0;
            for (int i = 0; i < Count; i++)
            {
                if ((int)(particles[i].Character * 0.999f * Meshes.Count) == kind)
                    places[found++] = PlaceOf(particles[i]);
            }
            if (found > 0)
                World.Drawing.DrawInstanced(Meshes[kind], Material, places[..found], Object.Layer);
        }
    }

    private Matrix4x4 PlaceOf(in Particle particle)
    {
        float size = particle.Size * (SizeOverLife?.Evaluate(particle.Share) ?? 1);
        // Each tumbles about an axis of its own.
        var (sin, cos) = MathF.SinCos(particle.Character * 100);
        var axis = Vector3.Normalize(new Vector3(sin, cos, particle.Character - 0.5f));
        var place = Maths.PoseMatrix(particle.Position, Quaternion.CreateFromAxisAngle(axis, particle.Angle), new Vector3(size));
        return FollowsObject ? place * Object.LocalToWorld : place;
    }

    /// <summary>Room to place the particles of one system after the other.</summary>
    private sealed class MeshPlaces
    {
        private Matrix4x4[] all = new Matrix4x4[256];

        public Span<Matrix4x4> Take(int count)
        {
            if (all.Length < count)
                all = new Matrix4x4[Math.Max(count, all.Length * 2)];
            return all;
        }
    }
}
