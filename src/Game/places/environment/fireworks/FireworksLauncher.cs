namespace Vorax.Places;

/// <summary>Sends up volleys of shells for as long as it plays.</summary>
public sealed class FireworksLauncher : Component
{
    public float minTimeBetweenShellSets = 1.5f;
    public float maxTimeBetweenShellSets = 3;
    public int minShellsPerSet = 1;

    /// <summary>Never reached: a set has fewer.</summary>
    public int maxShellsPerSet = 3;
    public float shellLifespan = 4;
    public float shellLifespanVariance = 0.1f;
    public float shellSpeed = 50;
    public float shellSpeedVariance = 0.1f;

    /// <summary>0: all straight up.</summary>
    public float shellAngleVariance = 0.2f;
    public float randomDiscRadius = 100;
    public bool playOnLoad;

    // For show only: it must not change the chances of the game.
    private readonly Rng chance = new(0);
    private Routine? playCoroutine;
    private int nextShell;

    /// <summary>Play along with the show.</summary>
    public List<ParticleSystem> particleSystems { get; } = [];

    /// <summary>Each carries a <see cref="FireworksShell"/>; they go up in turn.</summary>
    public List<Template> shellPrefabs { get; } = [];

    protected override void OnStart()
    {
        if (playOnLoad)
            Play();
    }

    public void Play()
    {
        Stop();
        foreach (var particles in particleSystems)
            particles.Play();
        playCoroutine = StartRoutine(DoPlay());
    }

    /// <summary>Shells in the air finish on their own.</summary>
    public void Stop()
    {
        foreach (var particles in particleSystems)
            particles.Stop();
        StopRoutine(playCoroutine);
    }

    private IEnumerator<Wait> DoPlay()
    {
        nextShell = 0;
        while (shellPrefabs.Count > 0)
        {
            for (int launched = 0; launched < chance.Range(minShellsPerSet, maxShellsPerSet); launched++)
            {
                LaunchFirework(nextShell);
                nextShell = (nextShell + 1) % shellPrefabs.Count;
            }
            yield return Wait.Seconds(chance.Range(minTimeBetweenShellSets, maxTimeBetweenShellSets));
        }
    }

    public void LaunchFirework(int prefabIndex)
    {
        var aside = chance.InsideUnitCircle * randomDiscRadius;
        var rotation = Quaternion.Slerp(Quaternion.Identity, chance.Rotation, shellAngleVariance);
        var spawned = SimplePool.Spawn(shellPrefabs[prefabIndex], Position + new Vector3(aside.X, 0, aside.Y), rotation);
        spawned.Get<FireworksShell>()?.Fire(
            Vector3.Transform(Vector3.UnitY, rotation), Vary(shellSpeed, shellSpeedVariance), Vary(shellLifespan, shellLifespanVariance));
    }

    private float Vary(float value, float variance) => value * (1 + chance.Range(-variance / 2, variance / 2));
}
