namespace Vorax.Multiplayer;

/// <summary>
/// Many share a hub, and so one difficulty, whatever each has chosen for his campaign. Enemies keep the campaign's health there;
/// players have ten times as much, and lose the more to each other.
/// </summary>
public sealed class HubGameMode(GameManager owner) : BaseGameMode(owner)
{
    private const float HarmByPlayer = 25;
    private const float HarmByOthers = 10;

    private LevelSettings.Difficulty priorDifficultySetting;

    public override void Enter()
    {
        priorDifficultySetting = LevelSettings.difficulty;
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
    }

    public override void Exit() => LevelSettings.difficulty = priorDifficultySetting;

    public override bool Lets(ref Blow blow)
    {
        var by = blow.By?.owner as PlayerBody;
        // Whoever cannot be hurt hurts nobody: each death would buy him a free kill. His own machine learns only later that a shot has ended that.
        if (by is { isAside: true } or RemotePlayer { invulnerable: true } || blow.Whom is PlayerBody { isAside: true })
            return false;
        if (blow.Whom is not PlayerBody whom)
            return by is null || blow.Whom is not GrappleEnemy { ground: { } place } struck || place.IsReachedBy(by, struck);
        if (blow.By is GrappleEnemy { ground: { } home } && !home.LetsHurt(whom))
            return false;
        blow = blow with { Amount = blow.Amount * (by is null ? HarmByOthers : HarmByPlayer) };
        // Where all only fly about nobody hurts another but in an event of both.
        return by is null || GameManagerUtility.IsMultiplayer(owner.gameMode) || GameEventManager.Instance?.Lets(by, whom) == true;
    }
}
