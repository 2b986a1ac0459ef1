namespace Vorax.Places;

// Players whom others steer are bodies moved by hand, which touch no wall. So a server looks for itself who has run into one: it alone
// may hurt them, and tells whoever threw them back. They themselves feel that at once, on their own machine.
public partial class ReboundSurface
{
    /// <summary>Metres from the middle of a player to whatever he runs into. A little more than his body: his places come in steps.</summary>
    private const float ReachOfPlayer = 1.1f;

    private readonly List<PlayerBody> struckPlayers = [];
    private List<Collider>? walls;

    private bool HurtsPlayersItself => reboundDamage > 0 && World.Network is { IsServer: true };

    private bool LooksForPlayersItself => World.Network is { IsServer: true } && (reboundDamage > 0 || onReboundPlayer.Count > 0);

    protected override void OnPhysicsStep()
    {
        if (!LooksForPlayersItself || EntityManager.Instance is not { } registry)
            return;
        struckPlayers.RemoveAll(static player => !player.Exists());
        foreach (var player in registry.players)
        {
            bool isNew = !struckPlayers.Contains(player);
            if (!isActive || !IsTouchedBy(player))
            {
                if (!isNew)
                    struckPlayers.Remove(player);
            }
            else if (isNew)
            {
                struckPlayers.Add(player);
                if (reboundDamage > 0)
                    player.Damage(Harmer, DamageTypes.Rebound, reboundDamage);
                onReboundPlayer.Raise();
            }
        }
    }

    private bool IsTouchedBy(PlayerBody player)
    {
        if (walls is null)
            Object.GetAllInChildren(walls = [], includeInactive: true);
        foreach (var wall in walls)
        {
            if (wall is { Enabled: true, IsTrigger: false } && wall.Object.Active && Vector3.Distance(wall.ClosestPoint(player.Position), player.Position) < ReachOfPlayer)
                return true;
        }
        return false;
    }
}
