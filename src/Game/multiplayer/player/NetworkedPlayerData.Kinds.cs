namespace Vorax.Multiplayer;

public sealed partial class NetworkedPlayerData
{
    /// <summary>Where the colour of his body comes from.</summary>
    public enum ColorState
    {
        Level = 0,
        Team = 1,
        Unique = 2,
    }

    /// <summary>Whether somebody sits at the desk, and since when.</summary>
    /// <param name="changedTime">Shared time.</param>
    public readonly record struct Activity(Activity.State state, double changedTime) : IWireValue<Activity>
    {
        public enum State
        {
            Active = 0,
            Idle = 1,
        }

        public double duration => (World.Current.Network?.Time ?? 0) - changedTime;

        public void Write(NetworkWriter writer)
        {
            writer.Write((int)state);
            writer.Write(changedTime);
        }

        public static Activity Read(NetworkReader reader) => new((State)reader.ReadInt32(), reader.ReadDouble());
    }
}
