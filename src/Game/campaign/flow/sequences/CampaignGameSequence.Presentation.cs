namespace Vorax.Campaign;

// Hook points that come down into the level, and what is said meanwhile.
public partial class CampaignGameSequence
{
    private const float HookPointTime = 0.75f;
    private const float HookPointHeight = 40;

    /// <summary>The highest points begin so much later than the lowest.</summary>
    private const float LatestHookPoint = 1.3f;

    /// <summary>Before anybody speaks of a boss one sees him.</summary>
    private const float PauseBeforeBoss = 2.5f;

    /// <summary>The level's own tip, as it is told before the fight.</summary>
    private uint ownTip;

    private void HideHookPoints()
    {
        if (Registry is not { } registry)
            return;
        foreach (var hookPoint in registry.hookPoints)
            hookPoint.SetSpawnedOut();
        registry.OnHookPointRegistered += Hide;
    }

    private static void Hide(HookPoint hookPoint) => hookPoint.SetSpawnedOut();

    private IEnumerator<Wait> AnimateInHookPoints()
    {
        if (Registry is not { } registry)
            yield break;
        registry.OnHookPointRegistered -= Hide;
        var bounds = Spawner?.spawnBounds ?? default;
        foreach (var hookPoint in registry.hookPoints)
        {
            // A level may have its fight in a flat box, with lanterns far above it.
            float delay = bounds.Size.Y > 0 ? Math.Clamp((hookPoint.Position.Y - bounds.Min.Y) / bounds.Size.Y, 0, 1) * LatestHookPoint : 0;
            hookPoint.PlaySpawnInAnimation(HookPointTime, HookPointHeight, delay);
        }
        yield return Wait.Seconds(HookPointTime);
    }

    private IEnumerator<Wait> PlayTipsAudio()
    {
        if (LevelSettings.levelLoadedAsRetry || AudioManager.Instance is not { } audio)
            yield break;
        if (levelData.introTip is { } own)
        {
            if (levelData.gameMode == GameManager.GameMode.Boss)
                yield return Wait.Seconds(PauseBeforeBoss);
            ownTip = audio.PlayAudio(own, gameManager.Object, gameManager.subtitlesTrigger);
        }
        else if (TipsOfMode(audio) is { audioDataItems.Count: > 0 } tips)
        {
            audio.PlayAudio(tips.GetRandom(), gameManager.Object, gameManager.subtitlesTrigger);
        }
    }

    // Hardly anybody waits for its end before he begins, and it tells how a boss can be beaten. Nobody listens in a pause.
    private IEnumerator<Wait> TellOwnTipAgain(AudioManager audio)
    {
        while (audio.isPlaying || TimeManager.isPaused)
            yield return Wait.Frame;
        if (gameManager.isActive)
            audio.PlayAudio(levelData.introTip!, gameManager.Object, gameManager.subtitlesTrigger);
    }

    private AudioDataList? TipsOfMode(AudioManager audio) => levelData.gameMode switch
    {
        GameManager.GameMode.Annihilation => audio.levelIntroAnnihilationAudioDataList,
        GameManager.GameMode.Timed => audio.levelIntroTimedAudioDataList,
        GameManager.GameMode.Survival => audio.levelIntroSurvivalAudioDataList,
        GameManager.GameMode.Collection => audio.levelIntroCollectionAudioDataList,
        _ => null,
    };
}
