namespace Vorax;

/// <summary>The best that the player has done in one level.</summary>
public sealed class LevelProgress
{
    public string levelName = "";
    public long scoreEasy;
    public long scoreNormal;
    public long scoreHard;

    /// <summary>For levels without a difficulty.</summary>
    public long scoreNoDifficulty;
    public bool pass;

    /// <summary>A star for each objective; a list may be shorter than the level's list of objectives.</summary>
    public List<bool> objectiveStarUnlocksEasy = [];
    public List<bool> objectiveStarUnlocksNormal = [];
    public List<bool> objectiveStarUnlocksHard = [];

    /// <summary>Takes over whatever is better. Nothing that was earned gets lost.</summary>
    public void Merge(LevelProgress progress)
    {
        if (progress.levelName != levelName)
            return;
        scoreEasy = Math.Max(scoreEasy, progress.scoreEasy);
        scoreNormal = Math.Max(scoreNormal, progress.scoreNormal);
        scoreHard = Math.Max(scoreHard, progress.scoreHard);
        scoreNoDifficulty = Math.Max(scoreNoDifficulty, progress.scoreNoDifficulty);
        pass |= progress.pass;
        MergeStars(objectiveStarUnlocksEasy, progress.objectiveStarUnlocksEasy);
        MergeStars(objectiveStarUnlocksNormal, progress.objectiveStarUnlocksNormal);
        MergeStars(objectiveStarUnlocksHard, progress.objectiveStarUnlocksHard);
    }

    /// <summary>Whether an objective was reached at any difficulty.</summary>
    public bool HasStar(int objective) =>
        objectiveStarUnlocksEasy.ElementAtOrDefault(objective)
        || objectiveStarUnlocksNormal.ElementAtOrDefault(objective)
        || objectiveStarUnlocksHard.ElementAtOrDefault(objective);

    private static void MergeStars(List<bool> own, List<bool> others)
    {
        for (int i = 0; i < others.Count; i++)
        {
            if (!others[i])
                continue;
            while (own.Count <= i)
                own.Add(false);
            own[i] = true;
        }
    }
}
