/*
 * Waits for a static event, so a new scene brings nothing to attach to, and Disable must
 * unsubscribe. A lesson flown earlier counts through IsProven.
 */
namespace Vorax.Campaign;

/// <summary>For whoever has learned to fly.</summary>
public sealed class TutorialCompletion : AchievementBase
{
    public override string apiName { get; } = "Level_Complete_Tutorial";

    protected override bool IsProven => ProgressManager.hasFlownLesson;

    protected override void Enable()
    {
        ProgressManager.OnTutorialComplete += Unlock;
        base.Enable();
    }

    public override void Disable()
    {
        ProgressManager.OnTutorialComplete -= Unlock;
        base.Disable();
    }

    public override void SceneLoaded() { }
}
