/*
 * Keeps the achievements in step with the platform's user. At the start, and whenever the user
 * changes, each one is disabled, enabled without progress and then enabled again with what the
 * platform answers; a failed answer is asked for again after a pause. Changes of scene are passed
 * on to the enabled ones a frame later. Add has to come before OnStart, as progress is handed out
 * by walking the list that Add fills.
 */
namespace Vorax.Campaign;

/// <summary>Asks the platform once what the player has earned, and lets the rest listen.</summary>
public sealed class AchievementManager : Singleton<AchievementManager>
{
    private const float SecondsUntilAskedAgain = 5;

    private readonly List<AchievementBase> _achievements = [];

    /// <summary>Raised once for each, when the platform has confirmed it.</summary>
    public event Action<AchievementBase>? OnAchievementUnlocked;

    public IReadOnlyList<AchievementBase> achievements => _achievements;

    /// <summary>Before the first frame.</summary>
    public void Add(IEnumerable<AchievementBase> all)
    {
        foreach (var achievement in all)
        {
            _achievements.Add(achievement);
            // A goal of 0 gets no entry; EnemiesKilled with an enemyCount of 100 registers 100
            // under its apiName.
            if (achievement.goal > 0)
                PlatformManager.achievementGoals[achievement.apiName] = achievement.goal;
        }
    }

    protected override void Initialize() { }

    protected override void OnStart()
    {
        World.Scenes.ActiveChanged += Scenes_ActiveChanged;
        if (PlatformManager.Instance is not { } platform)
            return;
        platform.OnUserChanged += AskForProgress;
        AskForProgress();
    }

    private void AskForProgress()
    {
        foreach (var achievement in _achievements)
        {
            // Lets go of what an earlier round attached, before progress counts as unknown again
            // for the new user.
            achievement.Disable();
            achievement.Enable(null);
        }
        AskAgain();
    }

    private void AskAgain()
    {
        // OnStart begins this chain only where a platform exists, and the retry relies on it still
        // being there.
        var platform = PlatformManager.Instance!;
        platform.Ask(platform.services.GetAllAchievements(), Begin, this);
    }

    protected override void OnDestroy()
    {
        World.Scenes.ActiveChanged -= Scenes_ActiveChanged;
        if (PlatformManager.Instance is { } platform)
            platform.OnUserChanged -= AskForProgress;
        foreach (var achievement in _achievements)
            achievement.Disable();
    }

    internal void Tell(AchievementBase achievement) => OnAchievementUnlocked?.Invoke(achievement);

    private void Begin(PlatformAnswer<IReadOnlyList<AchievementProgress>> answer)
    {
        if (answer.Data is not { } known)
        {
            Log.Warning($"What was achieved is not known yet: {answer.Error}");
            CallLater(AskAgain, SecondsUntilAskedAgain);
            return;
        }
        // Each name may occur only once in the answer, as ToDictionary throws on a second one.
        var byName = known.ToDictionary(static progress => progress.Name);
        // What the platform does not list starts from None; null is kept for progress that is not
        // known yet.
        foreach (var achievement in _achievements)
            achievement.Enable(byName.GetValueOrDefault(achievement.apiName, AchievementProgress.None(achievement.apiName)));
        // Stands after the loop, so that each achievement has its progress before it is asked to
        // give back.
        if (PlatformManager.Instance!.services.hasLostAll)
            GiveBack();
    }

    // Of what was lost his progress still proves the most.
    private void GiveBack()
    {
        foreach (var achievement in _achievements)
            achievement.GiveBack();
        ScoreManager.GiveBackEntries();
    }

    private void Scenes_ActiveChanged(string before, string now) => StartRoutine(AttachToScene());

    // Its managers are there a frame later.
    private IEnumerator<Wait> AttachToScene()
    {
        yield return Wait.Frame;
        foreach (var achievement in _achievements)
        {
            // SceneAchievement attaches in SceneLoaded without asking whether it is enabled, so
            // that is checked here.
            if (achievement.enabled)
                achievement.SceneLoaded();
        }
    }
}
