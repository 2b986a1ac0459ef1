namespace Vorax.Multiplayer;

/// <summary>One shot: from where, when and how fast a bullet flies. All peers know by it where the bullet is at each moment.</summary>
/// <param name="entityNetworkIdentity">Of a player his record, of an enemy itself.</param>
/// <param name="serverTime">Shared time of the shot.</param>
/// <param name="offset">The shooter's round trip.</param>
public readonly record struct BulletProjectileData(
    NetworkReference entityNetworkIdentity, double serverTime, double offset, Vector3 origin, Quaternion rotation, float moveSpeed,
    Vector3 ownerVelocity, float damage) : IWireValue<BulletProjectileData>
{
    private const int FirstOfBullet = 8993;
    private const int FirstOfHit = 206839;
    private const int Factor = 23;

    public Vector3 direction => Vector3.Transform(Vector3.UnitZ, rotation);

    /// <summary>Names the bullet on all peers.</summary>
    public int bulletHash => unchecked(FirstOfBullet + Factor * HashOf(serverTime) + (int)entityNetworkIdentity.Id);

    /// <summary>Names its hit on somebody.</summary>
    /// <param name="struck">Of a player his record.</param>
    public int HitHash(uint struck) =>
        unchecked(FirstOfHit + Factor * Factor * HashOf(serverTime) + Factor * (int)entityNetworkIdentity.Id + (int)struck);

    public void Write(NetworkWriter writer)
    {
        writer.Write(entityNetworkIdentity);
        writer.Write(serverTime);
        writer.Write(offset);
        writer.Write(origin);
        writer.Write(rotation);
        writer.Write(moveSpeed);
        writer.Write(ownerVelocity);
        writer.Write(damage);
    }

    public static BulletProjectileData Read(NetworkReader reader) => new(
        NetworkReference.Read(reader), reader.ReadDouble(), reader.ReadDouble(), reader.ReadVector3(), reader.ReadQuaternion(),
        reader.ReadFloat(), reader.ReadVector3(), reader.ReadFloat());

    private static int HashOf(double time)
    {
        long bits = BitConverter.DoubleToInt64Bits(time);
        return time == 0 ? 0 : unchecked((int)bits ^ (int)(bits >> 32));
    }
}
