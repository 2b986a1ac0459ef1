namespace Vorax.Campaign;

/// <summary>Says what ended a match for the player: the kind of enemy where it has a name, else the kind of harm.</summary>
public static class CauseOfDeath
{
    /// <summary>None where the player did not die.</summary>
    public static LocalizableString? Of(GameSessionInfo match)
    {
        int death = match.killReports.FindLastIndex(static report => report.killedEntity == typeof(GrapplePlayer));
        if (death < 0)
            return null;
        var (killer, _, harm, _) = match.killReports[death];
        string name = $"achievement_enemy_{killer?.Name.ToLowerInvariant()}";
        if (LocalizationManager.Instance is not { } texts || !texts.isIdValid(name))
            return Of(harm);
        return new LocalizableString("killed_by") { variables = [new LocalizableString.Variable("killer", texts.GetString(name))] };
    }

    public static LocalizableString Of(DamageTypes harm) => new($"killed_by_{harm.ToString().ToLowerInvariant()}");
}
