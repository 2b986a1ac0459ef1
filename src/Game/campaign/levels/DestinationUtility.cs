/*
 * Publishes a rich presence once, a frame after the start, built from the scene's place, the
 * active level's name and the difficulty. GetDestination corrects the authored place by the mode
 * being played, and without a PlatformManager nothing is sent.
 */
using static Vorax.PlatformManager;

namespace Vorax.Campaign;

/// <summary>Tells the platform which place this scene is, so that others can follow.</summary>
public sealed class DestinationUtility : Component
{
    public VoraxDestinations destination;

    protected override void OnStart() => StartRoutine(Publish());

    private IEnumerator<Wait> Publish()
    {
        yield return Wait.Frame;
        if (PlatformManager.Instance is not { } platform)
            yield break;
        var place = GetDestination();
        string name = GetDestinationAPIName(place, LevelSettings.activeLevelData?.levelName, LevelSettings.difficulty);
        platform.Ask(platform.services.SetRichPresence(new RichPresence(name, IsJoinable: true, GetDeeplinkMessageOverride(place))), static _ => { });
    }

    // A level's scene is also used for other things.
    private VoraxDestinations GetDestination()
    {
        // The two menus, and scenes without a GameManager, keep the authored place. Elsewhere the
        // mode decides: a scene authored as Level but played in Sandbox mode is published as
        // Sandbox.
        if (destination is VoraxDestinations.MainMenu or VoraxDestinations.ChallengeMenu || GameManager.Instance is not { } match)
            return destination;
        return match.gameMode switch
        {
            GameManager.GameMode.Sandbox => VoraxDestinations.Sandbox,
            GameManager.GameMode.Tutorial => VoraxDestinations.Tutorial,
            GameManager.GameMode.Annihilation or GameManager.GameMode.Timed or GameManager.GameMode.Survival or GameManager.GameMode.Boss
                or GameManager.GameMode.Collection or GameManager.GameMode.Endless => VoraxDestinations.Level,
            _ => destination,
        };
    }
}
