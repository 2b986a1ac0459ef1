namespace Vorax;

/// <summary>Gives every world a player at a desk.</summary>
public static class WorldActions
{
    extension(World world)
    {
        /// <summary>What the player at the desk does.</summary>
        public PlayerActions Actions => world.Shared<Seat>().Actions;
    }

    private sealed class Seat
    {
        public readonly PlayerActions Actions = new(World.Current.Devices);

        public Seat() => World.Current.ReadingInput += Actions.Read;
    }
}
