namespace Vorax.Weapons;

/// <summary>
/// The burst of a destroyed enemy. Far away it throws simpler pieces, and many bursts at once throw fewer each.
/// </summary>
public sealed class EnemyDeathExplosion : Component, IPoolable
{
    private const float DetailStep = 50;

    public string explosionSound = "Enemy_Play_Small_Enemy_Destroy";
    public bool despawnAfterTime;
    public float despawnTime = 1;

    /// <summary>Pieces as they look from near, from the middle and from afar.</summary>
    public IReadOnlyList<Mesh> explosionMeshesLOD0 = [];
    public IReadOnlyList<Mesh> explosionMeshesLOD1 = [];
    public IReadOnlyList<Mesh> explosionMeshesLOD2 = [];

    public IEnumerable<Mesh> allMeshes => [.. explosionMeshesLOD0, .. explosionMeshesLOD1, .. explosionMeshesLOD2];

    /// <summary>The particles that are such pieces.</summary>
    public List<ParticleSystem> meshLODParticleSystemRenderers { get; } = [];

    private readonly List<AuthoredBurst> bursts = [];
    private readonly Action despawn;
    private DelayedCall end;
    private IReadOnlyList<Mesh>? shownMeshes;

    private readonly record struct AuthoredBurst(ParticleBurst Burst, int MinCount, int MaxCount);

    public EnemyDeathExplosion() => despawn = () => SimplePool.Despawn(Object);

    protected override void OnCreate()
    {
        var systems = new List<ParticleSystem>();
        Object.GetAllInChildren(systems, includeInactive: true);
        foreach (var burst in systems.SelectMany(static system => system.Bursts))
            bursts.Add(new AuthoredBurst(burst, burst.MinCount, burst.MaxCount));
    }

    public void Initialize()
    {
        ChooseDetail();
        ScaleParticles();
        if (explosionSound.Length > 0)
            World.Sound.Post(explosionSound, Object);
        end.Cancel();
        if (despawnAfterTime)
            end = CallLater(despawn, despawnTime);
        GraphicsManager.activeExplosions.Add(this);
    }

    public void Cleanup()
    {
        end.Cancel();
        GraphicsManager.activeExplosions.Remove(this);
    }

    public void Unload() { }

    protected override void OnLateFrame() => ChooseDetail();

    private void ChooseDetail()
    {
        if (World.Drawing.MainCamera is not { } camera)
            return;
        float distance = Vector3.Distance(Position, camera.Position);
        var meshes = MathF.Round(Math.Clamp(distance / DetailStep, 0, 2)) switch
        {
            0 => explosionMeshesLOD0,
            1 => explosionMeshesLOD1,
            _ => explosionMeshesLOD2,
        };
        if (meshes == shownMeshes)
            return;
        shownMeshes = meshes;
        foreach (var pieces in meshLODParticleSystemRenderers)
            pieces.Meshes = meshes;
    }

    private void ScaleParticles()
    {
        float share = GraphicsManager.particleCountMultiplier;
        foreach (var (burst, least, most) in bursts)
        {
            burst.MinCount = (int)MathF.Ceiling(share * least);
            burst.MaxCount = (int)MathF.Ceiling(share * most);
        }
    }
}
