namespace Vorax.Bosses;

public enum FactoryBossFinalPhaseState
{
    Idle = 0,
    Chase = 1,
    DiveBomb = 2,
    Strafe = 3,
    FireMissiles = 4,
    FireLasers = 5,
    MegaLaser = 6,
}
