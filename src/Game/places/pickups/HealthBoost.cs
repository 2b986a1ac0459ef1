namespace Vorax.Places;

/// <summary>Lets events of a scene heal all players.</summary>
public sealed class HealthBoost : Component
{
    public float health = 3;

    public void HealPlayer()
    {
        if (EntityManager.Instance is not { players: { Count: > 0 } players })
            return;
        players.ForEach(player => player.Heal(health));
        World.Sound.Post("Player_UI_Play_Health_Pickup", Object);
    }
}
