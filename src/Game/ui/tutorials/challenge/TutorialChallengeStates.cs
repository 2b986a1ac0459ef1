namespace Vorax.UI;

/// <summary>From block to block, each step explained.</summary>
public sealed class TutorialChallengeState1 : TutorialChallengeState
{
    private const string Title = "course_grapple";
    private const int Blocks = 2;

    /// <summary>Said after a fall.</summary>
    public string resetTip = "";

    public override void ResetState()
    {
        resetTip = "course_hold_on";
        base.ResetState();
    }

    protected override IEnumerator<Wait> DoPopupSequence()
    {
        yield return Wait.Run(SayUntilHook(Title, "course_swing", resetTip));
        for (int i = 0; i < Blocks; i++)
        {
            yield return Wait.Run(WaitForBoundary());
            if (isHooked)
            {
                Say(Title, "course_let_go");
                yield return Wait.Run(WaitForUnhook());
            }
            yield return Wait.Run(SayUntilHook(Title, "course_swing_on"));
        }
    }
}

/// <summary>The same way in one go.</summary>
public sealed class TutorialChallengeState2 : TutorialChallengeState
{
    protected override IEnumerator<Wait> DoPopupSequence() => SayUntilHook("course_grapple", "course_no_pause");
}

/// <summary>Higher than a swing alone would lead.</summary>
public sealed class TutorialChallengeState3 : TutorialChallengeState
{
    protected override IEnumerator<Wait> DoPopupSequence() => SayUntilHook("course_tension", "course_pull");
}

/// <summary>There, and round, and back.</summary>
public sealed class TutorialChallengeState4 : TutorialChallengeState
{
    private const string Title = "course_turning";

    protected override IEnumerator<Wait> DoPopupSequence()
    {
        yield return Wait.Run(SayUntilHook(Title, "course_purple"));
        yield return Wait.Run(WaitForBoundary());
        yield return Wait.Run(SayUntilHook(Title, "course_green"));
    }
}

/// <summary>To the end and back in one go.</summary>
public sealed class TutorialChallengeState5 : TutorialChallengeState
{
    protected override IEnumerator<Wait> DoPopupSequence() => SayUntilHook("course_turning", "course_all");
}
