namespace Vorax.Bosses;

public enum FactoryBossPhases
{
    /// <summary>Shut, behind a shield full of turrets.</summary>
    Projectiles = 0,

    /// <summary>Open: it sends out minions and can be hurt.</summary>
    Minions = 1,

    /// <summary>The works burst; what was built inside is about to fly.</summary>
    FinalTransition = 2,
    Final = 3,
}
