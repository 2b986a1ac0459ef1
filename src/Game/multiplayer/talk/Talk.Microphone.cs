namespace Vorax.Multiplayer;

// The player's own voice. Nothing of it leaves this machine unless he wants to be heard.
public sealed partial class Talk
{
    /// <summary>Whoever is always heard sends nothing while he is silent: below this share of full loudness.</summary>
    private const double Silence = 0.006;

    /// <summary>Nor while he is hardly louder than what hums around him.</summary>
    private const double AboveNoise = 2.5;

    /// <summary>By how much the noise may rise in a packet. Between words it is heard anew.</summary>
    private const double NoiseRises = 1.006;

    /// <summary>Seconds that a word may fade out.</summary>
    private const double SilenceInWords = 0.5;

    private readonly short[] heard = new short[SpeechFormat.Samples];
    private SpeechPacker? packer;
    private int heardCount;
    private double noise = 1;
    private ushort number;
    private double spokeAt = double.NegativeInfinity;

    private bool IsHeard => Clock.UnscaledTime - spokeAt < SilenceInWords;

    private bool WantsToSpeak => GameSettingsManager.talkMode switch
    {
        GameSettings.TalkModes.WhileHeld => World.Actions[PlayerAction.Talk].Held,
        GameSettings.TalkModes.Always => true,
        _ => false,
    };

    // By the end of the frame what it brings is packed.
    protected override void OnLateFrame()
    {
        while (packer is not null && packer.Take() is { Length: > 0 } packet)
            World.Network?.ServerConnection?.Send(new SpeechMessage(0, number++, packet), isReliable: false);
    }

    private void Speak(VoiceChat chat)
    {
        if (chat.Players.Find(static player => player.IsLocal) is not { } self)
            return;
        World.Microphone?.IsOpen = chat.Broadcasts && !self.IsMuted && WantsToSpeak && World.Network is { IsConnected: true };
        if (World.Microphone is { IsOpen: true } microphone)
            Listen(microphone);
        else
            (heardCount, spokeAt) = (0, double.NegativeInfinity);
        bool isSpeaking = IsHeard || packer is { IsBusy: true };
        if (self.IsSpeaking && !isSpeaking)
            number += SpeechStream.Pause;
        self.IsSpeaking = isSpeaking;
    }

    private void Listen(IMicrophone microphone)
    {
        while (microphone.Read(heard.AsSpan(heardCount)) is > 0 and var count)
        {
            heardCount += count;
            if (heardCount < heard.Length)
                continue;
            heardCount = 0;
            if (GameSettingsManager.talkMode == GameSettings.TalkModes.WhileHeld || IsLoud(heard))
                spokeAt = Clock.UnscaledTime;
            if (IsHeard)
                (packer ??= new SpeechPacker()).Add(heard);
        }
    }

    private bool IsLoud(ReadOnlySpan<short> samples)
    {
        double energy = 0;
        foreach (short sample in samples)
            energy += (double)sample * sample;
        double loudness = Math.Sqrt(energy / samples.Length) / short.MaxValue;
        noise = Math.Max(Silence / AboveNoise, Math.Min(loudness, noise * NoiseRises));
        return loudness > noise * AboveNoise;
    }
}
