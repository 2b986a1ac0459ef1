namespace Vorax.Player;

// What the point shows: outline, wobble, the shockwave of a zip, and how it grows into the level.
public sealed partial class HookPoint
{
    private const float highlightCooldownDuration = 0.15f;
    private const float LeastWobble = 1;

    // Metres from the eye. Outlines are equally thick at every distance: far away they would hide what they surround.
    private const float OutlineThinsFrom = 110;
    private const float OutlineEndsAt = 200;

    /// <summary>Frames from one look at how far away the eye is to the next.</summary>
    public const int FramesBetweenLooks = 8;

    /// <summary>Less than this share of its width more or less nobody sees in an outline.</summary>
    private const float VisibleShare = 0.05f;

    /// <summary>Whether the point takes part when the level's points grow in.</summary>
    public bool spawnIn = true;
    public Curve spawnInAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    public float zipEffectDuration = 0.5f;
    public ColorGradient zipEffectOverlayGradient = new(Color.White, Color.Clear);
    public ColorGradient zipEffectOutlineGradient = new(Color.White, Color.Black);
    public Curve zipEffectShockwaveScaleCurve = Curve.Linear(0, 0, 1, 1);
    public MeshRenderer? zipShockwaveRenderer;
    public GameObject? zipShockwaveParent;

    /// <summary>Share of the wobble that is left after a second.</summary>
    public float wobbleDecayFactor = 0.1f;

    /// <summary>Radians a second.</summary>
    public float wobbleFrequency = 20;

    private Vector3 wobbleRotation;
    private Vector3 initialMeshScale;
    private double lastHighlightTime;
    private bool wasLit;
    private float shownAway = float.NaN;
    private Routine? zipEffect;
    private Routine? spawnInAnimation;

    /// <summary>Whoever aims sets this in every frame; an outline that nobody renews goes out.</summary>
    public HookPointHighlightState highlightState
    {
        get;
        set
        {
            field = value;
            if (value != HookPointHighlightState.None)
                Wake();
        }
    }

    public void SetHighlightState(HookPointHighlightState state) => highlightState = state;

    /// <summary>True while a hook hangs here, and a moment longer.</summary>
    public bool isHighlightActive
    {
        get => wasLit && Clock.Time - lastHighlightTime < highlightCooldownDuration;
        set
        {
            bool isNew = value && !isHighlightActive;
            wasLit = value;
            if (value)
                lastHighlightTime = Clock.Time;
            if (isNew)
                onHighlight.Raise();
        }
    }

    protected override void OnLateFrame()
    {
        if (wobbleRotation != Vector3.Zero)
            Wobble();
        // A server has no eye.
        else if (World.Network is { IsServer: true })
            Sleep();
        if (rendererColorManager is { rendererColorData: not null } colors)
            DrawOutline(colors, colors.rendererColorData);
    }

    /// <summary>Degrees about each axis.</summary>
    public void AddWobbleAmplitude(Vector3 wobble)
    {
        wobbleRotation += wobble;
        Wake();
    }

    private void Wobble()
    {
        wobbleRotation *= MathF.Pow(wobbleDecayFactor, Clock.DeltaTime);
        wobbleRotation = new Vector3(Settle(wobbleRotation.X), Settle(wobbleRotation.Y), Settle(wobbleRotation.Z));
        if (meshParent is not null)
            meshParent.LocalRotation = Maths.Euler(wobbleRotation * (float)Math.Sin(Clock.Time * wobbleFrequency));

        static float Settle(float amplitude) => amplitude < LeastWobble ? 0 : amplitude;
    }

    private void DrawOutline(RendererColorManager colors, RendererColorData data)
    {
        bool isPlain = highlightState == HookPointHighlightState.None;
        // Hundreds of them hang in a place, and hardly ever does one change.
        if (isPlain && !float.IsNaN(shownAway) && (Clock.FrameNumber + Id) % FramesBetweenLooks != 0)
            return;
        if (isPlain && !colors.isPlaying && zipEffect is not { IsRunning: true })
        {
            DrawPlainOutline(colors, data);
            return;
        }
        shownAway = float.NaN;
        colors.SetOutlineColor(highlightState switch
        {
            HookPointHighlightState.Targeted => data.hookTargetedOutlineColor,
            HookPointHighlightState.ZipInRange => data.hookZipInRangeOutlineGradient.Evaluate(0),
            HookPointHighlightState.ZipTargetted => data.hookZipTargetedOutlineColor,
            _ => data.blackColor,
        }, 1);
        if (highlightState != HookPointHighlightState.ZipInRange)
            highlightState = HookPointHighlightState.None;
    }

    private void DrawPlainOutline(RendererColorManager colors, RendererColorData data)
    {
        float away = World.Drawing.MainCamera is { } eye
            ? Maths.InverseLerp(OutlineThinsFrom, OutlineEndsAt, Vector3.Distance(eye.Position, Position))
            : 0;
        if (away == shownAway || (away is > 0 and < 1 && Math.Abs(away - shownAway) < VisibleShare))
            return;
        shownAway = away;
        colors.SetOutlineColor(data.blackColor, 1);
        if (away > 0 && data.defaultOutlineMaterial is { } outline)
            colors.SetOutlineWidth(outline.Values.Number(Shaders.OutlineWidth) * (1 - away));
    }

    /// <summary>A shockwave towards the player who zips here.</summary>
    public void PlayZipEffect(Vector3 playerPosition)
    {
        zipEffect?.Stop();
        if (zipShockwaveParent is null)
            return;
        zipShockwaveParent.SetActive(true);
        zipShockwaveParent.LookAt(playerPosition, Object.Up);
        zipEffect = StartRoutine(ShowZipEffect(zipShockwaveParent));
        shownAway = float.NaN;
    }

    private IEnumerator<Wait> ShowZipEffect(GameObject shockwave)
    {
        for (float progress = 0; progress < 1;)
        {
            progress += Clock.DeltaTime / zipEffectDuration;
            rendererColorManager?.SetOverlayColor(zipEffectOverlayGradient.Evaluate(progress), 1);
            rendererColorManager?.SetOutlineColor(zipEffectOutlineGradient.Evaluate(progress), 1);
            shockwave.LocalScale = new Vector3(zipEffectShockwaveScaleCurve.Evaluate(progress));
            zipShockwaveRenderer?.OwnMaterial().Values.Set("_Progress", Math.Clamp(2 * progress - 1, 0, 1));
            yield return Wait.Frame;
        }
        shockwave.SetActive(false);
    }

    /// <summary>Comes down from above while it grows.</summary>
    public void PlaySpawnInAnimation(float time, float height, float delay)
    {
        if (spawnIn && meshParent is not null && spawnInAnimation is not { IsRunning: true })
            spawnInAnimation = StartRoutine(GrowIn(meshParent, time, height, delay));
    }

    private IEnumerator<Wait> GrowIn(GameObject mesh, float time, float height, float delay)
    {
        var end = mesh.Position;
        mesh.Position = end + new Vector3(0, height, 0);
        mesh.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(delay);
        for (float elapsed = 0; elapsed < time; elapsed += Clock.DeltaTime)
        {
            float grown = spawnInAnimationCurve.Evaluate(elapsed / time);
            mesh.Position = end + new Vector3(0, (1 - grown) * height, 0);
            mesh.LocalScale = initialMeshScale * grown;
            yield return Wait.Frame;
        }
        mesh.Position = end;
        mesh.LocalScale = initialMeshScale;
    }

    /// <summary>Hides the mesh until the point grows in; hooks hold all the same.</summary>
    public void SetSpawnedOut()
    {
        if (spawnIn && meshParent is not null)
            meshParent.LocalScale = Vector3.Zero;
    }
}
