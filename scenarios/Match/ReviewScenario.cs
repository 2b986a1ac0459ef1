using Vorax.Content.Enemies;
using Vorax.Content;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

/// <summary>What somebody reads after a match: won with a new best, won with less, killed by an enemy, and fallen.</summary>
public sealed class ReviewScenario : Scenario
{
    private static readonly Language[] Shot = [Language.English, Language.German, Language.French, Language.Japanese, Language.Korean];

    private MatchGuest guest = null!;

    public override string Name => "review";

    public override string About => "the boards after a match: what was played, how well, and what killed";

    public override float Seconds => 300;

    private ScoreReviewController Review => World.FindAny<ScoreReviewController>()!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        GameSettingsManager.language = Language.English;
        var levels = LevelManager.Instance.adventureLevels.levelList;

        yield return Wait.Run(Play(levels[0], 21_000, () => guest.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete)));
        Check("new_best", Shown(Review.bestScoreText) == "New best score", Shown(Review.bestScoreText));
        yield return Wait.Run(Look("won"));
        yield return Wait.Run(Play(levels[0], 700, () => guest.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete)));
        Check("old_best", Shown(Review.bestScoreText).StartsWith("Best score", StringComparison.Ordinal), Shown(Review.bestScoreText));

        yield return Wait.Run(Play(levels[1], 4_300, KillByScorcher));
        Check("killer_is_named", Shown(Review.causeOfDeathText).EndsWith("Scorcher", StringComparison.Ordinal), Shown(Review.causeOfDeathText));
        yield return Wait.Run(Look("killed"));
        yield return Wait.Run(Play(levels[2], 900, () => guest.Rig.Kill(null, DamageTypes.Falling)));
        Check("fall_is_told", Shown(Review.causeOfDeathText) == "You fell too far", Shown(Review.causeOfDeathText));
    }

    private static string Shown(TextLocalizationController? text) => text!.textComponent.Text;

    private IEnumerator<Wait> Play(LevelData level, int points, Action end)
    {
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(guest.GetReady());
        guest.Rig.StartPlayerWithVelocity(new System.Numerics.Vector3(0, 30, 40));
        yield return Wait.Until(() => guest.Match.isActive);
        ScoreManager.Instance!.EarnEnemyPoints(points);
        yield return Wait.Seconds(1);
        end();
        yield return Wait.Run(guest.WaitForReview());
        yield return Wait.RealSeconds(0.5f);
    }

    private void KillByScorcher()
    {
        var scorcher = ScorcherTemplate.Kind.Forms[0].Create(guest.Rig.Position + new System.Numerics.Vector3(0, 60, 60));
        guest.Rig.Kill(scorcher.Get<PlayerEntity>(), DamageTypes.Laser);
    }

    private IEnumerator<Wait> Look(string board)
    {
        foreach (var language in Shot)
        {
            GameSettingsManager.language = language;
            yield return Wait.Frame;
            yield return Wait.Frame;
            Mark($"{board} {language}");
            yield return Wait.Frame;
        }
        GameSettingsManager.language = Language.English;
    }
}
