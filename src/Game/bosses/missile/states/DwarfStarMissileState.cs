using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>The shoulders send missiles to places all around the arena, where they go off.</summary>
public sealed class DwarfStarMissileState(Boss owner, int missileCount) : BaseMissileLauncherBossState(owner)
{
    private const float Distance = 70;
    private const float Warning = 2.5f;
    private const float HalfPause = 0.35f;

    /// <summary>It does not bend up or down farther than to a place so far above or below.</summary>
    private const float HighestLook = 30;

    public override void Enter()
    {
        if (canFire)
            Begin(Fire());
        else
            owner.NextAttack();
    }

    public override void Exit()
    {
        base.Exit();
        movement.Idle();
    }

    private bool canFire => !owner.inPhaseOne || owner.CanFireStars(owner.leftDwarfStarGun) || owner.CanFireStars(owner.rightDwarfStarGun);

    private IEnumerator<Wait> Fire()
    {
        var directions = SpawnFormationUtilities.GetUniformPointsOnSphere(missileCount);
        LookAt(PlaceOf(0));
        owner.Next(Boss.Warns);
        yield return Wait.Seconds(Warning);
        for (int i = 0; i < missileCount && canFire; i++)
        {
            var place = PlaceOf(i);
            LookAt(place);
            yield return Wait.Seconds(HalfPause);
            var shoulder = i % 2 == 0 ? owner.leftDwarfStarGun : owner.rightDwarfStarGun;
            if (owner.CanFireStars(shoulder))
                shoulder!.gun.FireProjectile().Get<Missile>()?.DetonateAtPosition(place);
            yield return Wait.Seconds(HalfPause);
        }
        owner.NextAttack();

        Vector3 PlaceOf(int index) =>
            owner.room.Center + SpawnFormationUtilities.RotatePointAroundPivot(directions[index], Vector3.Zero, new Vector3(0, 90, 0)) * Distance;
    }

    private void LookAt(Vector3 place)
    {
        float height = owner.Position.Y;
        movement.LookAtPosition(place with { Y = Math.Clamp(place.Y, height - HighestLook, height + HighestLook) });
    }
}
