namespace Vorax.Multiplayer;

/// <summary>
/// A beam in a player's hand, as a server knows it: it burns whom he sees in it. Lightning finds its way by itself, a straight beam is
/// judged at each blow by where he looked then.
/// </summary>
internal sealed class PlayersBeam
{
    private const double Interval = LaserProjectile.laserDamageRate;

    private readonly Template shot;
    private readonly float charge;
    private readonly double began;
    private readonly List<BodyReference> found = [];
    private readonly GameObject? lightning;
    private double next;

    /// <param name="charge">As he claims it.</param>
    public PlayersBeam(RemotePlayer by, InputManager.Hand hand, Template shot, double began, float charge)
    {
        (this.by, this.hand, this.shot, this.began) = (by, hand, shot, began);
        this.charge = by.guns[(int)hand].BeginBeam(began, charge);
        next = Math.Max(began, by.guns[(int)hand].nextBlow);
        if (shot.Specimen.Get<ChainProjectile>() is null)
            return;
        lightning = SimplePool.Spawn(shot, by.Position, by.Rotation);
        lightning?.Get<IWeapon>()?.SetOwner(by);
    }

    public RemotePlayer by { get; }

    public InputManager.Hand hand { get; }

    /// <summary>Once in each frame of the server. False: it has come to its end.</summary>
    public bool Burn(double now, int walls)
    {
        if (!by.Exists() || !by.isAlive || by.Get<NetworkIdentity>() is not { IsSpawned: true } body)
            return false;
        if (lightning.Exists())
        {
            lightning.SetPose(by.Position, by.Rotation);
            return true;
        }
        // His own places come after his beam.
        for (; next <= now && (body.PlacesUntil >= next || now - next >= Threats.LongestWait); next += Interval)
        {
            if (ChargeAt(next) <= 0)
                return false;
            if (body.PlaceAt(next) is { } there)
                Strike(body, there, walls);
        }
        return true;
    }

    public void End(double moment)
    {
        by.guns[(int)hand].EndBeam(moment, ChargeAt(moment));
        by.guns[(int)hand].nextBlow = next;
        if (lightning.Exists())
            SimplePool.Despawn(lightning);
    }

    private float ChargeAt(double time) => charge - (float)(time - began) / LaserGun.SecondsOfBeam;

    private void Strike(NetworkIdentity body, in PoseMoment from, int walls)
    {
        var beam = shot.Specimen.Get<LaserProjectile>()!;
        var gaze = Vector3.Transform(Vector3.UnitZ, from.Rotation);
        float length = shot.Specimen.LocalScale.Z;
        if (body.World.Physics.Raycast(from.Position, gaze, out var wall, length, walls))
            length = wall.Distance;
        var line = new Way(next, next, from.Position, from.Position + gaze * length);
        Sight.Along(body.Owner, line, beam.WidthAt(ChargeAt(next)), found);
        foreach (var struck in found)
        {
            if (Sight.Find(struck) is not { } entity || entity == by)
                continue;
            var harmed = struck.Host.Target?.Get<SharedBodies>()?.Find(SharedBodies.ShieldNumber) ?? entity;
            harmed.Damage(new Blow(harmed, by, DamageTypes.Laser, beam.DamageAt(ChargeAt(next))) { point = harmed.Position });
        }
    }
}
