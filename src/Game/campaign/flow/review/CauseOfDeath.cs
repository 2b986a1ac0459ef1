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
        var report = match.killReports[death];
        string killer = NameOf(report.killerKind);
        if (killer == "")
            killer = NameOf(report.killingEntity);
        return killer == "" ? Of(report.damageType) : new LocalizableString("killed_by") { variables = [new LocalizableString.Variable("killer", killer)] };
    }

    /// <summary>As the codex calls that kind; empty where it has no page.</summary>
    public static string NameOf(PlayerEntity.PlayerEntityType kind)
    {
        var page = UnlockManager.Instance?.enemyListData.enemyList.Find(enemy => enemy.type == kind);
        return page is null ? "" : new LocalizableString(page.displayTitleStringId).GetValue();
    }

    private static string NameOf(Type? enemy)
    {
        string id = $"achievement_enemy_{enemy?.Name.ToLowerInvariant()}";
        return LocalizationManager.Instance is { } texts && texts.isIdValid(id) ? texts.GetString(id) : "";
    }

    public static LocalizableString Of(DamageTypes harm) => new($"killed_by_{harm.ToString().ToLowerInvariant()}");
}
