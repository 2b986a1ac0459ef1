/*
 * Plays voices through a fixed set of OpenAL sources; a voice is the index of its source and of
 * its flags in the arrays beside it. Whole sounds share one buffer per Pcm, while streamed voices
 * queue pieces that are taken back and refilled once heard. Calls between BeginFrame and EndFrame
 * gather changes: a voice is claimed, Change shapes it and lists it for starting, and EndFrame
 * plays the list at once. Stop gives the voice back and lets go of its buffers.
 */
using Silk.NET.OpenAL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Voices on a sound card. The engine works out how loud, how high and from where; this places the result around the
/// head and mixes it. Opened offline it mixes into memory instead, as fast as the machine can.
/// </summary>
public sealed unsafe class OpenAlOutput : ISoundOutput
{
    private const int Voices = 56;

    /// <summary>A sound nearer than this spreads around the head instead of sitting in one ear.</summary>
    private const float HeadRadius = 0.6f;

    /// <summary>Room for many sounds at once before the limiter has to press them.</summary>
    private const float Headroom = 0.7f;

    private const int SourceRadius = 0x1031;
    private const int Spatialize = 0x1214;
    private const int ByChannels = 2;
    private const int Connected = 0x313;

    /// <summary>
    /// Static, so it outlives the failed attempt: later calls of Open return at once instead of
    /// loading and logging again.
    /// </summary>
    private static bool isLibraryMissing;

    private readonly ALContext contexts;
    private readonly AL al;
    private readonly Device* device;
    private readonly Context* context;
    private readonly MuffleFilter muffle;
    private readonly uint[] sources;
    private readonly bool[] isTaken = new bool[Voices];
    /// <summary>
    /// True while a taken voice should not sound: from its claim until a Change with a pitch above
    /// 0, and again while it is paused. Change reads it to know whether the source must be played.
    /// </summary>
    private readonly bool[] isHeld = new bool[Voices];
    private readonly bool[] isStreamed = new bool[Voices];
    private readonly bool[] isStarting = new bool[Voices];
    /// <summary>
    /// Only the first startingCount entries count. They are source names, not voice indexes,
    /// because EndFrame hands the array straight to OpenAL.
    /// </summary>
    private readonly uint[] starting = new uint[Voices];
    private readonly Dictionary<Pcm, uint> buffers = [];
    /// <summary>
    /// Stream buffers already heard and unqueued, kept for the next Queue so that it need not
    /// generate new ones.
    /// </summary>
    private readonly Stack<uint> pieces = [];
    /// <summary>
    /// Buffers no longer found through the dictionary, but not yet deleted because a source may
    /// still use them.
    /// </summary>
    private readonly List<uint> unwanted = [];
    private readonly delegate* unmanaged[Cdecl]<Device*, byte*, int*, byte> reopen;
    private int startingCount;
    private int framesToCheck;

    private OpenAlOutput(ALContext contexts, AL al, Device* device, Context* context)
    {
        this.contexts = contexts;
        this.al = al;
        this.device = device;
        this.context = context;
        muffle = new MuffleFilter(al);
        // Volume arrives already worked out, so distance must not lower it a second time; a
        // position only tells the direction.
        al.DistanceModel(DistanceModel.None);
        al.SetListenerProperty(ListenerFloat.Gain, Headroom);
        sources = al.GenSources(Voices);
        foreach (uint source in sources)
        {
            // Positions count from the listener, so Change can pass a direction as it is and the
            // listener never has to be moved.
            al.SetSourceProperty(source, SourceBoolean.SourceRelative, true);
            al.SetSourceProperty(source, (SourceFloat)SourceRadius, HeadRadius);
        }
        if (contexts.IsExtensionPresent(device, "ALC_SOFT_reopen_device"))
            reopen = (delegate* unmanaged[Cdecl]<Device*, byte*, int*, byte>)contexts.GetProcAddress(device, "alcReopenDeviceSOFT");
    }

    public int MostVoices => Voices;

    public bool IsLive { get; private init; } = true;

    /// <summary>The system's loudspeakers, or nothing while there are none.</summary>
    public static OpenAlOutput? Open()
    {
        if (isLibraryMissing)
            return null;
        AlsaMessages.Silence();
        try
        {
            var contexts = ALContext.GetApi(true);
            var device = contexts.OpenDevice("");
            if (device is not null)
                return On(contexts, device, null);
        }
        catch (Exception fault) when (fault is DllNotFoundException or FileNotFoundException or EntryPointNotFoundException)
        {
            Log.Error($"The sound library cannot be loaded: {fault.Message}");
            isLibraryMissing = true;
        }
        return null;
    }

    /// <summary>
    /// Mixes into memory: <see cref="Mix"/> gives what would be heard. For headphones each voice is shaped as the ears
    /// would shape it, which costs more. Live: whoever mixes does so as time passes, and does not wait for sounds.
    /// </summary>
    public static OpenAlOutput OpenOffline(bool forHeadphones = false, bool isLive = false)
    {
        const int FormatChannels = 0x1990;
        const int Stereo = 0x1501;
        const int FormatType = 0x1991;
        const int Shorts = 0x1402;
        const int Frequency = 0x1007;
        const int EarModel = 0x1992;
        var contexts = ALContext.GetApi(true);
        var open = (delegate* unmanaged[Cdecl]<byte*, Device*>)contexts.GetProcAddress(null, "alcLoopbackOpenDeviceSOFT");
        // Pairs of a key and its value, closed by a single 0. The last pair switches the ear
        // model: 1 for headphones, otherwise 0.
        int[] format = [FormatChannels, Stereo, FormatType, Shorts, Frequency, Pcm.StandardRate, EarModel, forHeadphones ? 1 : 0, 0];
        fixed (int* attributes = format)
            return On(contexts, open(null), attributes, isLive);
    }

    /// <summary>
    /// The context must be current before the constructor runs, because the OpenAL calls in there
    /// act on the current context.
    /// </summary>
    private static OpenAlOutput On(ALContext contexts, Device* device, int* attributes, bool isLive = true)
    {
        var context = contexts.CreateContext(device, attributes);
        contexts.MakeContextCurrent(context);
        return new OpenAlOutput(contexts, AL.GetApi(true), device, context) { IsLive = isLive };
    }

    /// <summary>The next stretch of an offline output: left and right in turn.</summary>
    public void Mix(Span<short> stereo)
    {
        var render = (delegate* unmanaged[Cdecl]<Device*, void*, int, void>)contexts.GetProcAddress(device, "alcRenderSamplesSOFT");
        // The device counts frames, not samples: a span of 960 shorts asks for 480 pairs of left
        // and right.
        fixed (short* to = stereo)
            render(device, to, stereo.Length / 2);
    }

    public void BeginFrame()
    {
        const int FramesBetweenChecks = 60;
        // The counter begins at 0, so the first frame checks; set to 60, it falls below 0 again on
        // the 61st frame after that.
        if (reopen is not null && --framesToCheck < 0)
        {
            framesToCheck = FramesBetweenChecks;
            ReopenWhenLost();
        }
        contexts.SuspendContext(context);
    }

    public int Start(Pcm sound, bool loops, float fromSeconds, in VoiceShape shape)
    {
        int voice = Array.IndexOf(isTaken, false);
        if (voice < 0)
            return ISoundOutput.NoVoice;
        uint source = sources[voice];
        al.SetSourceProperty(source, SourceInteger.Buffer, BufferOf(sound));
        al.SetSourceProperty(source, SourceBoolean.Looping, loops);
        al.SetSourceProperty(source, SourceFloat.SecOffset, fromSeconds);
        isTaken[voice] = true;
        // Marked as held before Change, which then lists it for starting. With a pitch of 0 or
        // less it stays claimed but silent until a later Change.
        isHeld[voice] = true;
        Change(voice, shape);
        return voice;
    }

    public int OpenVoice(bool isPlaced)
    {
        int voice = Array.IndexOf(isTaken, false);
        if (voice < 0)
            return ISoundOutput.NoVoice;
        // OpenAL refuses to queue pieces on a source that still has a whole sound attached, so the
        // source is emptied first.
        al.SetSourceProperty(sources[voice], SourceInteger.Buffer, 0);
        al.SetSourceProperty(sources[voice], SourceBoolean.Looping, false);
        al.SetSourceProperty(sources[voice], (SourceInteger)Spatialize, isPlaced ? 1 : ByChannels);
        isTaken[voice] = true;
        isHeld[voice] = true;
        isStreamed[voice] = true;
        return voice;
    }

    public void Queue(int voice, ReadOnlySpan<short> stereo)
    {
        if (voice < 0)
            return;
        uint source = sources[voice];
        // Must come before the rewind below: a rewound source reports no piece as heard, and the
        // old ones would stay in its queue.
        Reclaim(source);
        if (StateOf(source) == SourceState.Stopped)
        {
            // It ran dry. Started again it must not count the new piece as heard.
            al.SourceRewind(source);
            // The next Change with a pitch above 0 therefore lists the voice again; queueing alone
            // does not restart it.
            isHeld[voice] = true;
        }
        uint piece = pieces.TryPop(out uint spare) ? spare : al.GenBuffer();
        fixed (short* samples = stereo)
            al.BufferData(piece, BufferFormat.Stereo16, samples, stereo.Length * sizeof(short), Pcm.StandardRate);
        al.SourceQueueBuffers(source, 1, &piece);
    }

    public int Waiting(int voice)
    {
        if (voice < 0)
            return 0;
        // Heard pieces are taken out first, so the number covers only the one being played and
        // those behind it.
        Reclaim(sources[voice]);
        al.GetSourceProperty(sources[voice], GetSourceInteger.BuffersQueued, out int waiting);
        return waiting;
    }

    private void Reclaim(uint source)
    {
        al.GetSourceProperty(source, GetSourceInteger.BuffersProcessed, out int heard);
        for (; heard > 0; heard--)
        {
            uint piece;
            al.SourceUnqueueBuffers(source, 1, &piece);
            pieces.Push(piece);
        }
    }

    private SourceState StateOf(uint source)
    {
        al.GetSourceProperty(source, GetSourceInteger.SourceState, out int state);
        return (SourceState)state;
    }

    public void Change(int voice, in VoiceShape shape)
    {
        if (voice < 0)
            return;
        uint source = sources[voice];
        // A pitch of 0 or less means a pause: the source keeps its place and the rest of the shape
        // is ignored. A later pitch of 1 goes on from there.
        if (shape.Pitch <= 0)
        {
            Hold(voice);
            return;
        }
        al.SetSourceProperty(source, SourceFloat.Gain, shape.Volume);
        al.SetSourceProperty(source, SourceFloat.Pitch, shape.Pitch);
        // OpenAL looks along -z.
        al.SetSourceProperty(source, SourceVector3.Position, shape.Direction.X, shape.Direction.Y, -shape.Direction.Z);
        muffle.Apply(source, shape.Brightness);
        if (isHeld[voice])
        {
            isHeld[voice] = false;
            isStarting[voice] = true;
            starting[startingCount++] = source;
        }
    }

    private void Hold(int voice)
    {
        if (isHeld[voice])
            return;
        isHeld[voice] = true;
        al.SourcePause(sources[voice]);
    }

    public float PositionOf(int voice)
    {
        if (voice < 0)
            return -1;
        uint source = sources[voice];
        // A reused source can still read as stopped from its last sound until EndFrame plays it;
        // isStarting keeps such a voice from being reported as over.
        if (StateOf(source) == SourceState.Stopped && !isStarting[voice])
            return -1;
        al.GetSourceProperty(source, SourceFloat.SecOffset, out float seconds);
        return seconds;
    }

    public void Stop(int voice)
    {
        if (voice < 0)
            return;
        // What never played keeps its pieces.
        if (isStreamed[voice] && StateOf(sources[voice]) == SourceState.Initial)
            al.SourcePlay(sources[voice]);
        // Stopping makes the whole queue count as heard, which is what lets Reclaim take back even
        // pieces that were never reached.
        al.SourceStop(sources[voice]);
        if (isStreamed[voice])
        {
            Reclaim(sources[voice]);
            // Start does not set this property, so a placed stream must restore it for the next
            // sound on this source.
            al.SetSourceProperty(sources[voice], (SourceInteger)Spatialize, ByChannels);
        }
        isStreamed[voice] = false;
        // OpenAL does not delete a buffer that a source still holds. Detached here, it can go in
        // DeleteUnwanted below.
        al.SetSourceProperty(sources[voice], SourceInteger.Buffer, 0);
        isTaken[voice] = false;
        isHeld[voice] = false;
        // Otherwise EndFrame would play a source that has already been given back.
        if (isStarting[voice])
            ForgetStart(voice);
        if (unwanted.Count > 0)
            DeleteUnwanted();
    }

    public void EndFrame()
    {
        if (startingCount > 0)
        {
            // One call for the whole list, so that voices started in the same frame begin
            // together.
            fixed (uint* first = starting)
                al.SourcePlay(startingCount, first);
            startingCount = 0;
            Array.Clear(isStarting);
        }
        contexts.ProcessContext(context);
    }

    public void Forget(Pcm sound)
    {
        // Out of the dictionary first: if the same sound is started later, it gets a fresh buffer
        // even while the old one still waits to be deleted.
        if (!buffers.Remove(sound, out uint buffer))
            return;
        unwanted.Add(buffer);
        DeleteUnwanted();
    }

    // What still sounds is refused; it goes when its last voice stops.
    private void DeleteUnwanted()
    {
        // Backwards, because RemoveAt shifts only entries that have been visited already.
        for (int i = unwanted.Count - 1; i >= 0; i--)
        {
            // An older error must not count.
            al.GetError();
            al.DeleteBuffer(unwanted[i]);
            if (al.GetError() == AudioError.NoError)
                unwanted.RemoveAt(i);
        }
    }

    private void ForgetStart(int voice)
    {
        int at = Array.IndexOf(starting, sources[voice], 0, startingCount);
        // The last entry fills the gap, as order does not matter: of 7, 3, 9 without 3, there
        // remain 7, 9 and a count of 2.
        starting[at] = starting[--startingCount];
        isStarting[voice] = false;
    }

    private uint BufferOf(Pcm sound)
    {
        // Samples are uploaded at the first use of a sound; later starts share that buffer, and
        // several sources may play it at once.
        if (buffers.TryGetValue(sound, out uint buffer))
            return buffer;
        buffer = al.GenBuffer();
        var format = sound.Channels == 2 ? BufferFormat.Stereo16 : BufferFormat.Mono16;
        fixed (short* samples = sound.Samples)
            al.BufferData(buffer, format, samples, sound.Samples.Length * sizeof(short), sound.Rate);
        buffers[sound] = buffer;
        return buffer;
    }

    // The device was unplugged: go on with the one that the system offers now.
    private void ReopenWhenLost()
    {
        // Begins as connected, so a query that leaves it untouched does not cause a reopening.
        int connected = 1;
        contexts.GetContextProperty(device, (GetContextInteger)Connected, 1, &connected);
        if (connected == 0)
            reopen(device, null, null);
    }

    public void Dispose()
    {
        // Sources go first, since they hold on to buffers. Buffers and filter need the context to
        // be current, so it is released only after them, then destroyed, and the device is closed
        // last.
        al.DeleteSources(sources);
        DeleteUnwanted();
        foreach (uint buffer in buffers.Values.Concat(pieces))
            al.DeleteBuffer(buffer);
        muffle.Dispose();
        contexts.MakeContextCurrent((Context*)null);
        contexts.DestroyContext(context);
        contexts.CloseDevice(device);
    }
}
