/*
 * Sets how long the launcher fires and how long it cools down, both from the difficulty; all else
 * is left to Grunt.
 */
namespace Vorax.Enemies;

/// <summary>A grunt that throws missiles. How many at once is a matter of the difficulty.</summary>
public sealed class MissileLauncherEnemy : Grunt
{
    /// <summary>
    /// Each duration belongs with the cooldown of the same mode: 4 with 6 on easy, 1 with 2 by
    /// default, 2 with 1.95 on hard.
    /// </summary>
    private const float fireDurationEasyMode = 4;
    private const float fireDurationDefault = 1;
    private const float fireDurationHardMode = 2;
    private const float projectileShotCooldownEasyMode = 6;
    private const float projectileShotCooldownDefault = 2;
    private const float projectileShotCooldownHardMode = 1.95f;

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is not LauncherController launcher)
            return;
        (launcher.fireDuration, launcher.projectileSettings.cooldown) = difficulty.Choose(
            (fireDurationEasyMode, projectileShotCooldownEasyMode),
            (fireDurationDefault, projectileShotCooldownDefault),
            (fireDurationHardMode, projectileShotCooldownHardMode));
    }
}
