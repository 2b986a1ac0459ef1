namespace Vorax.Content.Match;

/// <summary>Lets the stars of a review land one after the other, each with its own stroke.</summary>
internal sealed class StarFall : Component
{
    private const float Before = 0.5f;
    private const float Between = 0.28f;

    private LevelObjectivesMenuController objectives = null!;
    private ScoreReviewController review = null!;
    private Routine? falling;

    public void Follow(ScoreReviewController review, LevelObjectivesMenuController objectives)
    {
        (this.review, this.objectives) = (review, objectives);
        review.onShow.Add(record =>
        {
            falling?.Stop();
            if (record is not null)
                falling = review.StartRoutine(Fall());
        });
    }

    private IEnumerator<Wait> Fall()
    {
        yield return Wait.RealSeconds(Before);
        foreach (var star in objectives.objectiveStars)
        {
            if (!star.isShownAchieved)
                continue;
            review.PlayStarImpact();
            yield return Wait.RealSeconds(Between);
        }
    }
}
