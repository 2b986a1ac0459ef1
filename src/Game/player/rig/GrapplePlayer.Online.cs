namespace Vorax.Player;

// What a server says of the player's health: his own body feels it.
public sealed partial class GrapplePlayer
{
    private DelayedCall returnCall;

    /// <summary>Somebody has hurt him, from there.</summary>
    public event Action<Vector3>? OnHurtFrom;

    /// <summary>Whatever hurt him elsewhere is heard and felt here.</summary>
    public void FeelHurt(PlayerEntity? by, DamageTypes type, float amount, Vector3 from)
    {
        TellOfDamage(by, type, amount);
        OnHurtFrom?.Invoke(from);
    }

    /// <summary>He is down, and comes back by himself.</summary>
    public void WaitForReturn(string killer)
    {
        World.Sound.Post("Play_Multiplayer_Death", Object);
        Hold(HeldBy.Death, isHeld: true);
        pauseMenuController?.Close();
        hudController?.PlayCountdown(TitleOf(killer), (int)RemotePlayer.SecondsDown);
        returnCall = CallLater(() => Hold(HeldBy.Death, isHeld: false), RemotePlayer.SecondsDown);
    }

    private static string TitleOf(string killer)
    {
        string until = new LocalizableString("online_respawning").GetValue();
        if (killer.Length == 0)
            return until;
        var by = new LocalizableString("online_killed_by");
        by.variables.Add(new LocalizableString.Variable("NAME", killer));
        return $"{by.GetValue()}\n{until}";
    }
}
