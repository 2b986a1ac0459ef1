namespace Vorax.Campaign;

/// <summary>Counts down, tells how much is left, and ends the match.</summary>
public sealed class TimedGameMode(GameManager owner, float gameDuration, SubtitlesTriggerSoundEvent? subtitlesTrigger) : BaseGameMode(owner)
{
    private AudioData? untold;

    public override void Enter() => owner.gameTime = gameDuration;

    public override void Execute()
    {
        if (!owner.isActive)
            return;
        float before = owner.gameTime;
        owner.gameTime -= owner.Clock.DeltaTime;
        Announce(before, owner.gameTime);
        if (owner.gameTime <= 0)
            owner.EndGame(GameManager.GameCompleteCondition.TimeOut);
    }

    private void Announce(float before, float now)
    {
        if (AudioManager.Instance is not { } audio)
            return;
        if (Passes(120))
            untold = audio.audioDataTimedTwoMinutesRemain;
        else if (Passes(60))
            untold = audio.audioDataTimedOneMinuteRemains;
        else if (Passes(30))
            untold = audio.audioDataTimedThirtySecondsRemain;
        // Nobody understands two voices at once.
        if (untold is null || audio.isPlaying)
            return;
        audio.PlayAudio(untold, owner.Object, subtitlesTrigger);
        untold = null;

        bool Passes(float seconds) => before > seconds && now <= seconds;
    }
}
