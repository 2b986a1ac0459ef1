namespace Vorax.Tests;

internal static class StandWorlds
{
    /// <summary>Ends a world in which tests stand, and demands that no component threw there, in its end neither.</summary>
    public static void EndWithoutFaults(this World world)
    {
        world.Dispose();
        Assert.Equal(0, world.Faults);
    }
}
