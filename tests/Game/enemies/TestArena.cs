namespace Vorax.Tests;

/// <summary>A world with what enemies need around them.</summary>
internal sealed class TestArena : IDisposable
{
    public readonly World World = new();
    public readonly EntityManager Registry;
    public readonly ScoreManager Score;

    public TestArena()
    {
        SetLayers(World);
        Registry = World.Create("Registry").Add<EntityManager>();
        Score = World.Create("Score").Add<ScoreManager>();
    }

    /// <summary>As in the game: what hurts the player at a touch meets nobody else.</summary>
    public static void SetLayers(World world)
    {
        for (int layer = 0; layer < Layers.Count; layer++)
            world.Physics.SetCollision(Layers.EnemyTouch, layer, layer == Layers.Player);
    }

    public static T Spawn<T>(Template template, System.Numerics.Vector3 position = default) where T : class =>
        SimplePool.Spawn(template, position, System.Numerics.Quaternion.Identity).Get<T>()!;

    public void Run(float seconds)
    {
        for (double end = World.Clock.Time + seconds - 1e-4; World.Clock.Time < end;)
            World.Frame(1 / 60f);
    }

    public void Dispose() => World.EndWithoutFaults();
}
