namespace Vorax.Scenarios;

/// <summary>
/// Somebody who earns achievements, results and progress without end. It lives inside the game's own program and writes to its output
/// whatever the game tells him, as soon as it does.
/// </summary>
internal sealed class Earner(World world) : HiddenScript(world)
{
    /// <summary>Set where he shall play.</summary>
    public const string Wanted = "VORAX_EARNS";

    public const string Told = "told";
    public const string Progress = "progress";

    private const int Boards = 5;

    public static string Board(long number) => $"Board_{number % Boards}";

    private static void Tell(string what, long value) => Console.WriteLine($"{Told} {what} {value}");

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Until(static () => AchievementManager.Instance is not null && PlatformManager.Instance is not null);
        var (platform, manager) = (PlatformManager.Instance!, AchievementManager.Instance!);
        manager.OnAchievementUnlocked += static achievement => Tell(achievement.apiName, 1);
        for (long number = (long)PersistentData.data.credits + 1; ; number++)
        {
            long earned = number;
            platform.Ask(platform.services.WriteEntry(Board(earned), earned, []), answer =>
            {
                if (answer.Data)
                    Tell(Board(earned), earned);
            });
            manager.achievements.FirstOrDefault(static achievement => achievement is { enabled: true, unlocked: false })?.Unlock();
            PersistentData.data.credits = (ulong)number;
            if (PersistentData.Save())
                Tell(Progress, number);
            yield return Wait.Frame;
        }
    }
}
