namespace Vorax.Places;

/// <summary>Lets events of a scene heal the player.</summary>
public sealed class HealthBoost : Component
{
    public float health = 3;

    public void HealPlayer()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        player.Heal(health);
        World.Sound.Post("Player_UI_Play_Health_Pickup", Object);
    }
}
