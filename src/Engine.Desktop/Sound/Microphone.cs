using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>
/// The system's microphone. To open one takes a while, so a thread of its own does that, and listens. Without one it hears nothing and
/// tries again: somebody may plug one in.
/// </summary>
public sealed unsafe class Microphone : IMicrophone, IDisposable
{
    /// <summary>After so long without a sample it is opened anew: it has been unplugged.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(2);

    /// <summary>Often enough that nobody waits for it.</summary>
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(4);

    private readonly Lock gate = new();
    private readonly short[] heard = new short[SpeechFormat.Rate / 2];
    private readonly AutoResetEvent wanted = new(false);
    private Thread? listener;
    private volatile bool isOpen;
    private volatile bool isOver;
    private int count;

    public bool IsOpen
    {
        get => isOpen;
        set
        {
            if (isOpen == value)
                return;
            isOpen = value;
            lock (gate)
                count = 0;
            if (value && listener is null)
                Begin();
            wanted.Set();
        }
    }

    public int Read(Span<short> samples)
    {
        lock (gate)
        {
            int taken = Math.Min(samples.Length, count);
            heard.AsSpan(0, taken).CopyTo(samples);
            heard.AsSpan(taken, count - taken).CopyTo(heard);
            count -= taken;
            return taken;
        }
    }

    public void Dispose()
    {
        isOver = true;
        isOpen = false;
        wanted.Set();
        listener?.Join();
        if (listener is not null)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    // The sound system itself must be begun where the window is.
    private void Begin()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            Log.Warning($"The microphone does not work: {SDL_GetError()}");
        listener = new Thread(ListenWhenWanted) { IsBackground = true, Name = "Microphone" };
        listener.Start();
    }

    private void ListenWhenWanted()
    {
        while (!isOver)
        {
            if (isOpen)
                Listen();
            else
                wanted.WaitOne();
        }
    }

    private void Listen()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 1, freq = SpeechFormat.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &format, null, 0);
        if (stream is null)
            Log.Debug($"No microphone answers: {SDL_GetError()}");
        else
            SDL_ResumeAudioStreamDevice(stream);
        for (long heardAt = Stopwatch.GetTimestamp(); isOpen && Stopwatch.GetElapsedTime(heardAt) < LongestSilence;)
        {
            if (stream is not null && Take(stream))
                heardAt = Stopwatch.GetTimestamp();
            wanted.WaitOne(BetweenLooks);
        }
        if (stream is not null)
            SDL_DestroyAudioStream(stream);
    }

    private bool Take(SDL_AudioStream* stream)
    {
        const int SamplesAtOnce = 1024;
        short* samples = stackalloc short[SamplesAtOnce];
        int taken = SDL_GetAudioStreamData(stream, (nint)samples, SamplesAtOnce * sizeof(short)) / sizeof(short);
        if (taken <= 0)
            return false;
        lock (gate)
        {
            // Nobody reads while the game stands: what is old then is not worth saying.
            if (!isOpen || count + taken > heard.Length)
                count = 0;
            new ReadOnlySpan<short>(samples, taken).CopyTo(heard.AsSpan(count));
            count += taken;
        }
        return true;
    }
}
