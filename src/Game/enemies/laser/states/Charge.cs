namespace Vorax.Enemies.Lasers;

/// <summary>Opens, and is heard from afar. Any hit silences it.</summary>
public sealed class Charge : BaseLaserEnemyState
{
    private readonly Action<float> silence;
    private uint soundID;

    public Charge(LaserEnemy owner) : base(owner) => silence = _ => owner.World.Sound.Stop(soundID);

    public override void Enter()
    {
        owner.lockedObject?.SetActive(true);
        soundID = owner.World.Sound.Post(owner.chargeSound, owner.Object);
        SetOpen(true);
        owner.onDamaged.Add(silence);
    }

    public override void Exit()
    {
        owner.lockedObject?.SetActive(false);
        owner.onDamaged.Remove(silence);
    }
}
