namespace Vorax.Scenarios;

/// <summary>Loudspeakers that keep what other players say, each apart. Time passes for them as for their world.</summary>
internal sealed class Ears(Func<double> now) : ISoundOutput
{
    private readonly Utterance?[] voices = new Utterance?[16];
    private double heardUntil;

    public int MostVoices => voices.Length;

    public bool IsLive => true;

    public List<Utterance> Heard { get; } = [];

    public void BeginFrame()
    {
        double time = now();
        foreach (var voice in voices)
            voice?.Play(heardUntil, time);
        heardUntil = time;
    }

    // All that players do not say is nothing here.
    public int Start(Pcm sound, bool loops, float fromSeconds, in VoiceShape shape) => ISoundOutput.NoVoice;

    public int OpenVoice(bool isPlaced)
    {
        int voice = isPlaced ? Array.IndexOf(voices, null) : ISoundOutput.NoVoice;
        if (voice >= 0)
            Heard.Add(voices[voice] = new Utterance());
        return voice;
    }

    public void Queue(int voice, ReadOnlySpan<short> stereo)
    {
        if (voice >= 0)
            voices[voice]!.Add(stereo);
    }

    public int Waiting(int voice) => voice >= 0 ? voices[voice]!.Waiting : 0;

    public void Change(int voice, in VoiceShape shape)
    {
        if (voice >= 0)
            voices[voice]!.Shape = shape;
    }

    public float PositionOf(int voice) => voice >= 0 ? 0 : -1;

    public void Stop(int voice)
    {
        if (voice >= 0)
            voices[voice] = null;
    }

    public void EndFrame() { }

    public void Forget(Pcm sound) { }

    public void Dispose() { }

    /// <summary>What one voice has said from its beginning to its end, gaps included.</summary>
    internal sealed class Utterance
    {
        private const int LongestSeconds = 60;

        private readonly short[] samples = new short[LongestSeconds * Pcm.StandardRate];
        private readonly Queue<int> pieces = new(16);
        private int queued;
        private double played;

        /// <summary>When its first sample was heard.</summary>
        public double Began { get; private set; } = double.NaN;

        public VoiceShape Shape { get; set; }

        /// <summary>Pieces that have not been heard to their end.</summary>
        public int Waiting => pieces.Count;

        public ReadOnlySpan<short> Samples => samples.AsSpan(0, (int)played);

        public void Add(ReadOnlySpan<short> stereo)
        {
            // What came too late is missing before it.
            queued = Math.Max(queued, (int)played);
            for (int i = 0; i < stereo.Length && queued < samples.Length; i += 2)
                samples[queued++] = stereo[i];
            pieces.Enqueue(queued);
        }

        public void Play(double from, double until)
        {
            if (double.IsNaN(Began))
            {
                if (pieces.Count == 0)
                    return;
                Began = from;
            }
            played = Math.Min(played + (until - from) * Pcm.StandardRate, samples.Length);
            while (pieces.TryPeek(out int end) && end <= played)
                pieces.Dequeue();
        }
    }
}
