namespace Vorax;

/// <summary>
/// Gives the materials of one object their colours. Whoever wants a colour asks for it in every frame, with a weight; the
/// late step blends what was asked for and forgets it. A colour that nobody asks for any more stays as it was last drawn, so
/// an effect ends by asking once for the neutral one.
/// </summary>
public sealed partial class RendererColorManager : Component
{
    private const float NeutralOutlineWidth = 6;
    private const float NeutralFogMultiplier = 1;

    /// <summary>Every other colour outshines it.</summary>
    private const float CalmPriority = 0.01f;

    private static readonly ValueName BaseColorName = "_BaseColor";
    private static readonly ValueName OverlayColorName = "_OverlayColor";
    private static readonly ValueName OutlineColorName = "_OutlineColor";
    private static readonly ValueName EmissionColorName = "_EmissionColor";
    private static readonly ValueName OutlineWidthName = "_Outline";
    private static readonly ValueName FogMultiplierName = "_FogMultiplier";
    private static readonly ValueName GradientMapName = "_GradientMapEnabled";

    private readonly ValueBlock values = new();
    private readonly ColorChannel baseColors = new();
    private readonly ColorChannel overlayColors = new();
    private readonly ColorChannel outlineColors = new();
    private readonly ColorChannel emissionColors = new();
    private float frameOutlineWidth = NeutralOutlineWidth;
    private float frameOutlineFogMultiplier = NeutralFogMultiplier;
    private bool initialized;
    private bool isAsked;
    private bool wasAsked;
    private bool isHidden;
    private Color? calmOutline;
    private Color? tint;
    private Color? emission;

    /// <summary>What is coloured; when left empty, everything at and below the object that is active when it first lives.</summary>
    public List<MeshRenderer> renderers { get; } = [];

    /// <summary>Separate renderers that draw the outline of the renderer at the same place in the other list.</summary>
    public List<MeshRenderer?> outlineRenderers { get; } = [];

    public RendererColorData? rendererColorData;

    public void SetTintColor(Color color, float priority) => Ask(baseColors, color, priority);

    public void SetOverlayColor(Color color, float priority) => Ask(overlayColors, color, priority);

    public void SetOutlineColor(Color color, float priority) => Ask(outlineColors, color, priority);

    /// <summary>The outline's colour for as long as nobody asks for another one. Need not be asked for in every frame.</summary>
    public void SetCalmOutline(Color? color)
    {
        if (calmOutline == color)
            return;
        calmOutline = color;
        isAsked = true;
    }

    public void SetEmissionColor(Color color, float priority) => Ask(emissionColors, color, priority);

    /// <summary>Until the end of this life, unless somebody asks for another colour.</summary>
    public void SetTintColorRed() => SetTintColor(Data.redColor, priority: 1);

    public void SetEmissionColorRed(float priority) => SetEmissionColor(Data.redColor, priority);

    public void SetEmissionColorDefault(float priority) => SetEmissionColor(Data.defaultColor, priority);

    /// <summary>For this frame; the last call counts.</summary>
    public void SetOutlineWidth(float width)
    {
        if (!IsReady())
            return;
        frameOutlineWidth = width;
        isAsked = true;
    }

    /// <summary>For this frame; the last call counts.</summary>
    public void SetOutlineFogMultiplier(float multiplier)
    {
        if (!IsReady())
            return;
        frameOutlineFogMultiplier = multiplier;
        isAsked = true;
    }

    /// <summary>Changes the shared material: everything that uses it shows the map.</summary>
    public void SetGradientMap(bool enabled)
    {
        foreach (var renderer in renderers)
            renderer.Material?.Values.Set(GradientMapName, enabled ? 1f : 0f);
    }

    /// <summary>Whatever it hides is in sight again in the next life of the object.</summary>
    public void SetRenderersEnabled(bool enabled)
    {
        isHidden = !enabled;
        foreach (var renderer in renderers)
            renderer.Enabled = enabled;
    }

    /// <summary>Back to the plain materials, without any effect running.</summary>
    public void Reset()
    {
        values.Clear();
        for (int i = 0; i < renderers.Count; i++)
        {
            renderers[i].Push(values, 0);
            PushToOutline(i);
        }
        baseColors.Clear();
        overlayColors.Clear();
        outlineColors.Clear();
        emissionColors.Clear();
        frameOutlineWidth = NeutralOutlineWidth;
        frameOutlineFogMultiplier = NeutralFogMultiplier;
        frameShieldHealth = 0;
        calmOutline = tint = emission = null;
        EndEffects();
    }

    protected override void OnCreate() => SetUp();

    protected override void OnEnable()
    {
        Reset();
        if (isHidden)
            SetRenderersEnabled(true);
    }

    protected override void OnLateFrame()
    {
        if (isPlaying)
            RunEffects();
        if (!(isAsked || wasAsked) || IsForNobody)
            return;
        wasAsked = isAsked;
        isAsked = false;
        values.Clear();
        bool isNew = Keep(baseColors, BaseColorName, ref tint) | Keep(emissionColors, EmissionColorName, ref emission);
        if (isNew)
            PushToBodies();
        Apply(overlayColors, OverlayColorName);
        ApplyShield();
        if (calmOutline is { } calm)
            outlineColors.Add(calm, CalmPriority);
        if (outlineColors.Count > 0)
        {
            values.Set(OutlineColorName, outlineColors.Blend());
            outlineColors.Clear();
            PushToOutlines();
        }
        ApplyOutlineValue(ref frameOutlineWidth, NeutralOutlineWidth, OutlineWidthName);
        ApplyOutlineValue(ref frameOutlineFogMultiplier, NeutralFogMultiplier, FogMultiplierName);
    }

    private RendererColorData Data => rendererColorData ?? Missing;

    private static readonly RendererColorData Missing = new();

    // A server only needs to know when an effect is over.
    private bool IsForNobody => World.Network is { IsServer: true };

    private void Ask(ColorChannel channel, Color color, float priority)
    {
        if (IsForNobody || !IsReady())
            return;
        channel.Add(color, priority);
        isAsked = true;
    }

    private bool IsReady()
    {
        SetUp();
        return Object.Active;
    }

    private void SetUp()
    {
        if (initialized)
            return;
        initialized = true;
        if (rendererColorData is null)
            Log.Error("No RendererColorData asset assigned; fix this in the enemy prefab.", this);
        if (renderers.Count == 0)
            Object.GetAllInChildren(renderers);
        if (Data.defaultOutlineMaterial is { } outline)
            AddOutlines(outline);
    }

    private void AddOutlines(Material outline)
    {
        for (int i = 0; i < renderers.Count; i++)
        {
            if (OutlineRenderer(i) is { } separate)
                separate.SetMaterial(0, outline);
            else
                renderers[i].AddMaterial(outline);
        }
    }

    private MeshRenderer? OutlineRenderer(int index) => index < outlineRenderers.Count ? outlineRenderers[index] : null;

    private void Apply(ColorChannel channel, ValueName name)
    {
        if (channel.Count == 0)
            return;
        values.Set(name, channel.Blend());
        channel.Clear();
        PushToBodies();
    }

    /// <summary>Holds until another one is asked for: what is pushed later must not take it away.</summary>
    private bool Keep(ColorChannel channel, ValueName name, ref Color? kept)
    {
        bool isNew = channel.Count > 0;
        if (isNew)
        {
            kept = channel.Blend();
            channel.Clear();
        }
        if (kept is { } color)
            values.Set(name, color);
        return isNew;
    }

    private void ApplyOutlineValue(ref float value, float neutral, ValueName name)
    {
        if (value == neutral)
            return;
        values.Set(name, value);
        value = neutral;
        PushToOutlines();
    }

    private void PushToBodies()
    {
        foreach (var renderer in renderers)
            renderer.Push(values, 0);
    }

    private void PushToOutlines()
    {
        for (int i = 0; i < renderers.Count; i++)
            PushToOutline(i);
    }

    private void PushToOutline(int index)
    {
        if (OutlineRenderer(index) is { } separate)
            separate.Push(values, 0);
        else if (renderers[index].Materials.Count > 1)
            renderers[index].Push(values, renderers[index].Materials.Count - 1);
    }
}
