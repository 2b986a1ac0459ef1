using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Weapons;

namespace Vorax.Scenarios;

/// <summary>The charge-up gun from the hook point where it waits to its last shot.</summary>
public sealed class ChargeScenario : Scenario
{
    private static readonly Vector3 Place = new(0, 190, -60);

    private GrapplePlayer player = null!;

    public override string Name => "charge";

    public override string About => "a weapon is hooked, gathers, fires swarms at a flock and makes way for the pistol";

    public override float Seconds => 60;

    public override void Build() => FreeArena.Load(World, OilRig.Arena);

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(1);
        player = EntityManager.Instance!.player!;
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = Place;
        SimplePool.Spawn(ChargeUpGunTemplate.Pickup, Place + new Vector3(0, 0, 60), Quaternion.Identity);
        yield return Wait.Seconds(0.5f);
        var pickup = EntityManager.Instance.gunPickups[0];
        player.Position = pickup.Position + new Vector3(8, 12, -45);
        yield return Wait.Run(Hook(pickup.Position));
        var gun = player.handRight.activeGrappleGun as ChargeUpGun;
        Check("weapon_in_hand", gun is { isHooked: true }, "the hand that hooked it must hold it and still hang");
        if (gun is null)
            yield break;
        yield return Wait.Run(Spend(gun));
        Check("pistol_is_back", player.handRight.activeGrappleGun is Pistol, "a spent weapon must make way");
        Mark("spent");
    }

    private IEnumerator<Wait> Hook(Vector3 point)
    {
        LookAt(point + new Vector3(0, 3, 0));
        yield return Wait.Seconds(0.1f);
        Mark("waiting");
        LookAt(point);
        yield return Wait.Frame;
        Player.Hold(PlayerAction.HookRight);
        yield return Wait.Seconds(0.15f);
        Mark("taking shape");
        yield return Wait.Seconds(0.25f);
        Mark("on the rope");
    }

    private IEnumerator<Wait> Spend(ChargeUpGun gun)
    {
        int swarm = 0;
        gun.OnProjectilesFired += fired => swarm = fired.Count;
        Player.ReleaseAll();
        yield return Wait.Seconds(0.2f);
        int volleys = 0;
        for (float held = 0.3f; player.handRight.activeGrappleGun == gun && volleys < 20; held = Math.Min(held + 0.5f, 1.8f))
        {
            player.StopPlayerImmediate(unhookGrapples: true);
            player.Position = Place;
            var flock = Send();
            yield return Wait.Seconds(1.5f);
            LookAt(Place + new Vector3(0, 1, 45));
            Player.Hold(PlayerAction.FireRight);
            yield return Wait.Seconds(held);
            Mark($"charged {held:0.0}");
            Player.Release(PlayerAction.FireRight);
            yield return Wait.Seconds(0.08f);
            Mark($"fired {held:0.0}");
            yield return Wait.Seconds(1.2f);
            volleys++;
            Figure($"swarm_{volleys}", swarm, "bolts");
            Figure($"kills_{volleys}", flock.Count(static enemy => enemy.killed), "enemies");
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
        }
        Figure("volleys", volleys, "");
    }

    private static List<GrappleEnemy> Send()
    {
        var flock = new List<GrappleEnemy>();
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            var aside = i == 6 ? Vector3.Zero : new Vector3(cos, sin, 0) * 2.5f;
            flock.Add(SimplePool.Spawn(TrainingTargetTemplate.Template, Place + new Vector3(0, 1, 45) + aside, Quaternion.Identity).Get<GrappleEnemy>()!);
        }
        return flock;
    }

    private void LookAt(Vector3 point)
    {
        var (right, up) = new Gaze(player, Player, 0).To(point);
        Player.Turn(right, up);
    }
}
