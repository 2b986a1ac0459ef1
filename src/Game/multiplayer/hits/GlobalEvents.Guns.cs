namespace Vorax.Multiplayer;

// Guns that are no pistol. Their own player sees his beam at once; all harm is the server's, which also makes what they throw.
public sealed partial class GlobalEvents
{
    private const double LongestPast = 0.5;
    private const double Future = 0.05;

    /// <summary>A beam is drawn from the hand that is seen; so far from his body it may truly begin.</summary>
    private const float FarthestUse = 8;

    private static readonly Call<GlobalEvents, (byte Use, double Moment, Vector3 Place, Quaternion Rotation, float Charge)> CmdUseGun =
        new("CmdUseGun", From.Anybody, static (hub, told, sender) => hub.HearUse(
            new Use((GunUse)(told.Use >> 1), (InputManager.Hand)(told.Use & 1), told.Moment, told.Place, told.Rotation, told.Charge), sender));

    private static readonly Call<GlobalEvents, (NetworkReference Who, byte Use, byte Gun)> RpcUseGun =
        new("RpcUseGun", To.All, static (hub, told) => hub.SeeUse(told.Who, (GunUse)(told.Use >> 1), (InputManager.Hand)(told.Use & 1), (PlayerHand.HandObjects)told.Gun));

    private readonly List<PlayersBeam> beams = [];
    private readonly List<ShownBeam> shownBeams = [];

    /// <summary>What each gun beside the pistol shoots.</summary>
    public Dictionary<PlayerHand.HandObjects, ProjectileSettings> gunShots { get; } = [];

    /// <summary>Of guns that gather: how much leaves them after so many seconds. The last entry is the full charge.</summary>
    public Dictionary<PlayerHand.HandObjects, IReadOnlyList<(float seconds, float amount)>> gunCharges { get; } = [];

    private readonly record struct Use(GunUse What, InputManager.Hand Hand, double Moment, Vector3 Place, Quaternion Rotation, float Charge);

    /// <summary>On the client of whoever shoots.</summary>
    /// <param name="charge">0 to 1.</param>
    public void UseGun(GrappleGunBase gun, GunUse use, float charge = 1)
    {
        if (IsClient && IsSpawned && gun.gunBarrelTransform is { } barrel)
            CmdUseGun.Send(this, (Pack(use, gun.hand), World.Network!.Time, barrel.Position, barrel.Rotation, charge));
    }

    private static byte Pack(GunUse use, InputManager.Hand hand) => (byte)((int)use << 1 | (int)hand);

    private void HearUse(in Use use, Connection sender)
    {
        if (use.What == GunUse.LetGo)
        {
            LetGo(use, sender);
            return;
        }
        double now = World.Network!.Time;
        if (AvatarOf(sender) is not { player: { } player, body: { isAlive: true } body, Identity: { } identity } || use.Moment > now + Future || use.Moment < now - LongestPast
            || !float.IsFinite(use.Charge) || !float.IsFinite(Quaternion.Normalize(use.Rotation).W)
            || identity.PlaceAt(use.Moment) is not { } there || !(Vector3.Distance(there.Position, use.Place) <= FarthestUse))
            return;
        var gun = (PlayerHand.HandObjects)player.networkedPlayerData.GetHandData(use.Hand).activeHandObjectIndex.Value;
        // Nobody has a gun that he was not given, nor does it do anything but what it is made for.
        if (!body.givenGuns.Contains(gun) || !gunShots.TryGetValue(gun, out var shot) || shot.prefab is null || !Suits(use.What, gun, shot.prefab))
            return;
        body.NoteShot();
        switch (use.What)
        {
            case GunUse.Throw:
                if (body.guns[(int)use.Hand].MayThrow(use.Moment, shot.cooldown))
                    Throw(shot, use, body, sender);
                return;
            case GunUse.SetOff:
                SetOff(body);
                return;
            case GunUse.Release:
                Release(shot, gunCharges[gun], use, body, sender);
                return;
            case GunUse.Hold:
                EndBeam(body, use.Hand, use.Moment);
                beams.Add(new PlayersBeam(body, use.Hand, shot.prefab, use.Moment, use.Charge));
                break;
        }
        body.guns[(int)use.Hand].isSeen = true;
        RpcUseGun.Send(this, (player.Identity!, Pack(use.What, use.Hand), (byte)gun));
    }

    // Also from whoever has lost the gun, his place or his life meanwhile: otherwise others would see its light for ever.
    private void LetGo(in Use use, Connection sender)
    {
        if (AvatarOf(sender) is not { player: { } player, body: { } body } || body.guns[(int)use.Hand] is not { isSeen: true } gun)
            return;
        gun.isSeen = false;
        double now = World.Network!.Time;
        EndBeam(body, use.Hand, Math.Clamp(use.Moment, now - LongestPast, now + Future));
        RpcUseGun.Send(this, (player.Identity!, Pack(use.What, use.Hand), 0));
    }

    private bool Suits(GunUse use, PlayerHand.HandObjects gun, Template shot)
    {
        bool isThrown = World.Network!.Templates.IsShared(shot);
        return use switch
        {
            GunUse.Throw => isThrown,
            GunUse.Hold => !isThrown && !gunCharges.ContainsKey(gun),
            GunUse.Release or GunUse.Gather => gunCharges.ContainsKey(gun),
            GunUse.SetOff => true,
            _ => false,
        };
    }

    // A ray strikes now, the bullets of a volley come right behind.
    private void Release(ProjectileSettings shot, IReadOnlyList<(float seconds, float amount)> amounts, in Use use, RemotePlayer by, Connection sender)
    {
        var gun = by.guns[(int)use.Hand];
        float full = amounts[^1].seconds;
        float charge = gun.Release(use.Moment, use.Charge, full);
        if (charge <= 0 || !gun.MayThrow(use.Moment, shot.cooldown))
            return;
        if (shot.prefab!.Specimen.Get<RailgunLaser>() is null)
            LogOf(by.player!.Identity!).Grant(Volley.SizeOf(ChargeUpGun.AmountAfter(charge * full, amounts)), use.Moment, World.Network!.Time, sender.RoundTrip);
        else
            FireRay(use, charge, by);
    }

    private void Throw(ProjectileSettings shot, in Use use, PlayerBody by, Connection sender)
    {
        var direction = Vector3.Transform(Vector3.UnitZ, Quaternion.Normalize(use.Rotation));
        var thrown = Gun.Launch(shot, use.Place, direction, by);
        if (thrown.Get<Missile>() is { } missile)
            missile.target = FindAhead(new Way(use.Moment, use.Moment, use.Place, use.Place + direction * MissileState.AimRange), sender);
    }

    // Whom he has before him as he sees it.
    private static GrappleEnemy? FindAhead(in Way gaze, Connection sender)
    {
        var found = new List<BodyReference>();
        Sight.Along(sender, gaze, MissileState.AimRadius, found);
        return found.Select(static body => Sight.Find(body) as GrappleEnemy).FirstOrDefault(static enemy => enemy is { canBeTargeted: true } and not Grenade);
    }

    private void SetOff(PlayerBody by)
    {
        foreach (var thing in World.Network!.Objects.ToArray())
        {
            if (thing.Get<Grenade>() is { isAlive: true } grenade and not Missile && grenade.owner == by)
                grenade.Detonate(earnPoints: true);
        }
    }

    private void EndBeam(PlayerBody by, InputManager.Hand hand, double moment)
    {
        int place = beams.FindIndex(beam => beam.by == by && beam.hand == hand);
        if (place < 0)
            return;
        beams[place].End(moment);
        beams.RemoveAt(place);
    }

    private void BurnBeams()
    {
        for (int i = beams.Count - 1; i >= 0; i--)
        {
            if (beams[i].Burn(World.Network!.Time, WallMask))
                continue;
            beams[i].End(World.Network.Time);
            beams.RemoveAt(i);
        }
    }

    // His own beam is in his hand already.
    private void SeeUse(NetworkReference who, GunUse use, InputManager.Hand hand, PlayerHand.HandObjects gun)
    {
        if (HandOf(who, hand) is not { } barrel)
            return;
        EndShown(barrel);
        if (use is not (GunUse.Hold or GunUse.Gather) || !gunShots.TryGetValue(gun, out var shot) || SimplePool.Spawn(shot.prefab, barrel.Position, barrel.Rotation) is not { } beam)
            return;
        var gathering = use == GunUse.Gather ? beam.Get<RailgunLaser>() : null;
        shownBeams.Add(new ShownBeam(barrel.GetInParents<RemotePlayer>()!, barrel, beam, gathering, World.Network!.Time));
    }

    /// <summary>The hand of somebody else as he is seen here; none for one's own.</summary>
    private static GameObject? HandOf(NetworkReference who, InputManager.Hand hand)
    {
        if (who.Target?.Get<NetworkedPlayer>()?.avatar is not { IsOwned: false } avatar || avatar.Get<AvatarLimbs>() is not { } limbs)
            return null;
        return hand == InputManager.Hand.LeftHand ? limbs.leftHandTransform : limbs.rightHandTransform;
    }

    private void EndShown(GameObject? barrel)
    {
        for (int i = shownBeams.Count - 1; i >= 0; i--)
        {
            // Whoever falls lets go at once: his own word of it comes later.
            if (shownBeams[i] is { By.isDown: false } held && held.Barrel.Exists() && held.Barrel != barrel)
                continue;
            SimplePool.Despawn(shownBeams[i].Beam);
            shownBeams.RemoveAt(i);
        }
    }

    protected override void OnLateFrame()
    {
        if (shownBeams.Count == 0)
            return;
        EndShown(null);
        foreach (var (_, barrel, beam, gathering, since) in shownBeams)
        {
            beam.SetPose(barrel.Position, barrel.Rotation);
            gathering?.ShowGathering((float)(World.Network!.Time - since));
        }
    }

    /// <param name="Gathering">A charge that grows before the barrel; none: it is a beam.</param>
    private readonly record struct ShownBeam(RemotePlayer By, GameObject Barrel, GameObject Beam, RailgunLaser? Gathering, double Since);
}
