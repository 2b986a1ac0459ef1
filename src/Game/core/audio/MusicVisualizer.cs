namespace Vorax;

/// <summary>Tells shaders and lights how strong the lows, mids and highs of the music are.</summary>
public sealed class MusicVisualizer : Component
{
    private const int MostScaledLowSpeakers = 15;
    private const float Swell = 0.35f;
    private const float SpeakerRange = 15;
    private const float GlowRange = 25;
    private const float GlowStops = 1.4f;

    private static readonly ValueName FrequencyData = "_BGMFrequencyData";
    private static readonly ValueName EmissionColor = "_EmissionColor";

    public float damping = 0.01f;
    public MeshRenderer[] speakersLow = [];
    public MeshRenderer[] speakersMid = [];
    public GameObject[] spotlights = [];
    public float spotlightRotateSpeed;
    public float spotlightRotateAmp;
    public ColorGradient speakerGlowGradient = new(Color.Black, Color.White);

    private readonly ValueBlock lowBlock = new();
    private readonly ValueBlock midBlock = new();
    private float low;
    private float mid;
    private float hi;
    private Vector4 dampedSpectrumData;

    /// <summary>Towards <paramref name="b"/>, the same distance in the same time at any frame rate.</summary>
    public static Vector4 Damp(Vector4 a, Vector4 b, float lambda, float dt) => Vector4.Lerp(a, b, 1 - MathF.Exp(-lambda * dt));

    protected override void OnFrame()
    {
        low = World.Sound.Parameter("Freq_Data_Low", Object);
        mid = World.Sound.Parameter("Freq_Data_Med", Object);
        hi = World.Sound.Parameter("Freq_Data_Hi", Object);
        dampedSpectrumData = Damp(dampedSpectrumData, new Vector4(low, mid, hi, -GlowRange), damping, Clock.DeltaTime);
        World.Drawing.Globals.Set(FrequencyData, dampedSpectrumData);
        MoveSpeakers(speakersLow, MostScaledLowSpeakers, lowBlock, low);
        MoveSpeakers(speakersMid, speakersMid.Length, midBlock, mid);
        TurnSpotlights();
    }

    private void MoveSpeakers(MeshRenderer[] speakers, int scaled, ValueBlock block, float decibels)
    {
        float level = Math.Clamp(decibels / SpeakerRange + 1, 0, 1);
        float glow = MathF.Pow(2, Math.Clamp(decibels / GlowRange + 1, 0, 1) * GlowStops);
        block.Set(EmissionColor, speakerGlowGradient.Evaluate(level) * glow);
        for (int i = 0; i < speakers.Length; i++)
        {
            speakers[i].Push(block);
            if (i < scaled)
                speakers[i].Object.LocalScale = new Vector3(1 + Swell * level);
        }
    }

    private void TurnSpotlights()
    {
        float share = 0.5f * MathF.Sin((float)Clock.Time * spotlightRotateSpeed) + 0.5f;
        var turn = Maths.Euler(0, Maths.Lerp(-spotlightRotateAmp, spotlightRotateAmp, share), 0);
        foreach (var light in spotlights)
            light.LocalRotation = turn;
    }
}
