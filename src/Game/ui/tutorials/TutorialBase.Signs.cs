using System.Globalization;

namespace Vorax.UI;

// What a lesson shows and says.
public abstract partial class TutorialBase
{
    private const string SectionSound = "Player_UI_Play_Tutorial_Complete_Section";
    private const string TeleportSound = "Player_UI_Tutorial_Diamond_Teleport";

    public void SetWallTextsActive(bool active)
    {
        foreach (var wall in wallTexts)
            wall.animator?.SetBool(AnimatorHashes.IsActive, active);
    }

    public void SetWallPickupIconsActive(bool active)
    {
        foreach (var wall in wallTexts)
            wall.pickupIcon?.SetActive(active);
    }

    public void SetWallTexts(string text)
    {
        foreach (var wall in wallTexts)
            wall.text?.Text = text + wallTextSuffix;
    }

    /// <summary>Off while the counters show something else, such as a clock.</summary>
    protected bool countsPoints { get; set; } = true;

    private void ScoreManager_OnPointsChanged(long oldPoints, long newPoints)
    {
        if (countsPoints)
            SetWallTexts(newPoints.ToString("N0", CultureInfo.InvariantCulture));
    }

    /// <summary>Shows the counters with their first text. They follow the points: a pickup earns one.</summary>
    protected void ShowCounter(string text, string suffix, bool countsPickups)
    {
        wallTextSuffix = suffix;
        countsPoints = true;
        SetWallTexts(text);
        SetWallTextsActive(true);
        SetWallPickupIconsActive(countsPickups);
    }

    /// <summary>Says what is to be done, until the player hooks on.</summary>
    protected void ShowInstructions(TutorialInstructions instructions)
    {
        SetInstructionsActive(instructions, true);
        if (instructions.title == "")
            tutorialTitle?.ClearValue();
        else
            tutorialTitle?.SetStringId(instructions.title);
        tutorialText?.SetStringId(instructions.text);
        Speak(instructions.audioData);
        playerStartActions.Add(() => SetInstructionsActive(instructions, false));
    }

    protected void Speak(AudioData? line)
    {
        if (line is not null && GameSettingsManager.language == LocalizationManager.Language.English)
            AudioManager.Instance?.PlayAudio(line, tutorialText?.Object ?? Object, subtitlesTrigger);
    }

    private void SetInstructionsActive(TutorialInstructions instructions, bool active)
    {
        tutorialTextAnimator?.SetBool(AnimatorHashes.IsActive, active);
        instructions.videoAnimator?.SetBool(AnimatorHashes.IsActive, active);
    }

    public void StopVoiceOver()
    {
        if (tutorialText is not null)
            World.Sound.StopAll(tutorialText.Object);
    }

    public void PlayTutorialCompleteSound() => World.Sound.Post(SectionSound, Object);

    public void PlayPickupTeleportSound(GameObject pickup) => World.Sound.Post(TeleportSound, pickup);
}
