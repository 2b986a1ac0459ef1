namespace Vorax.Campaign;

/// <summary>Counts down, tells how much is left, and ends the match.</summary>
public sealed class TimedGameMode(GameManager owner, float gameDuration, SubtitlesTriggerSoundEvent? subtitlesTrigger) : BaseGameMode(owner)
{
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
            audio.PlayAudio(audio.audioDataTimedTwoMinutesRemain, owner.Object, subtitlesTrigger);
        else if (Passes(60))
            audio.PlayAudio(audio.audioDataTimedOneMinuteRemains, owner.Object, subtitlesTrigger);
        else if (Passes(30))
            audio.PlayAudio(audio.audioDataTimedThirtySecondsRemain, owner.Object, subtitlesTrigger);

        bool Passes(float seconds) => before > seconds && now <= seconds;
    }
}
