namespace Vorax.Player;

// What a server says of the player's health: his own body feels it.
public sealed partial class GrapplePlayer
{
    /// <summary>Somebody has hurt him, from there.</summary>
    public event Action<Vector3>? OnHurtFrom;

    /// <summary>Whatever hurt him elsewhere is heard and felt here.</summary>
    public void FeelHurt(PlayerEntity? by, DamageTypes type, float amount, Vector3 from)
    {
        TellOfDamage(by, type, amount);
        OnHurtFrom?.Invoke(from);
    }

    /// <summary>He is down until the server brings him back.</summary>
    /// <param name="killer">A player's name, or empty.</param>
    /// <param name="kind">Of the enemy that has killed him.</param>
    /// <param name="with">Says what happened where neither has a name.</param>
    public void WaitForReturn(string killer, PlayerEntityType kind, DamageTypes with)
    {
        World.Sound.Post("Play_Multiplayer_Death", Object);
        Hold(HeldBy.Death, isHeld: true);
        pauseMenuController?.Close();
        hudController?.PlayCountdown(TitleOf(kind == PlayerEntityType.Unknown ? killer : CauseOfDeath.NameOf(kind), with), (int)RemotePlayer.SecondsDown);
    }

    /// <summary>He has come, or is back, and hangs there until he hooks something.</summary>
    public void ReturnTo(Pose place)
    {
        holders.Set(HeldBy.Death, false);
        Put(place);
        // Nothing can hurt him until he does something: what he has held down since before is no deed.
        Get<DeskHands>()?.LetGoOfTriggers();
        if (!IsHeld)
            ResetAbilities();
    }

    private static string TitleOf(string killer, DamageTypes with)
    {
        string until = new LocalizableString("online_respawning").GetValue();
        // His own wish needs no reason.
        if (killer.Length == 0)
            return with == DamageTypes.System ? until : $"{CauseOfDeath.Of(with).GetValue()}\n{until}";
        var by = new LocalizableString("online_killed_by");
        by.variables.Add(new LocalizableString.Variable("NAME", killer));
        return $"{by.GetValue()}\n{until}";
    }
}
