using System.Globalization;

namespace Vorax;

/// <summary>Gives the local player's voice his name and his priority.</summary>
public sealed class VoiceChatController : Singleton<VoiceChatController>
{
    public VoiceChat voiceComms { get; } = new();

    protected override void Initialize() { }

    // By now the platform knows who plays, whichever of the two came first.
    protected override void OnStart()
    {
        if (PlatformManager.Instance is { } platform)
            voiceComms.LocalPlayerName = platform.loggedInUserID.ToString(CultureInfo.InvariantCulture);
    }

    public void SetSpeakingPriority(int priority) => voiceComms.LocalPriority = priority;
}
