namespace Vorax.Scenarios;

/// <summary>A hub that sends no enemies by itself: they come and go as they like, and would be in the figures.</summary>
internal static class EmptyPlace
{
    public static void Of(World server)
    {
        using var turn = server.Enter();
        SwitchOff<SpawnHub>(server);
        SwitchOff<VoraxTrafficController>(server);
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }

    private static void SwitchOff<T>(World server) where T : Component
    {
        var found = new List<T>();
        server.FindAll(found);
        found.ForEach(static one => one.Object.SetActive(false));
    }
}
