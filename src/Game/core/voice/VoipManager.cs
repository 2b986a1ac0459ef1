namespace Vorax;

/// <summary>The game's own sounds give way while somebody speaks who can be heard.</summary>
public sealed class VoipManager : Component
{
    public const string Duck = "Duck_VOIP";

    private bool ducks;

    public bool duckAudio
    {
        get => ducks;
        private set
        {
            if (ducks == value)
                return;
            ducks = value;
            Log.Info($"Duck audio: {value}");
            World.Sound.SetParameter(Duck, value ? 100 : 0);
        }
    }

    protected override void OnFrame() => duckAudio = VoiceChatController.Instance is { voiceComms.IsAnybodyHeard: true };

    protected override void OnDestroy() => duckAudio = false;
}
