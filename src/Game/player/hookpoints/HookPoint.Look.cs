namespace Vorax.Player;

// What the point shows: outline, wobble, the shockwave of a zip, and how it grows into the level.
public sealed partial class HookPoint
{
    private const float highlightCooldownDuration = 0.15f;
    private const float LeastWobble = 1;

    // Metres from the eye. Outlines are equally thick at every distance: far away they would hide what they surround.
    private const float OutlineThinsFrom = 110;
    private const float OutlineEndsAt = 200;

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
    private bool isLit;
    private Routine? zipEffect;
    private Routine? spawnInAnimation;

    /// <summary>Whoever aims sets this in every frame; an outline that nobody renews goes out.</summary>
    public HookPointHighlightState highlightState { get; set; }

    public void SetHighlightState(HookPointHighlightState state) => highlightState = state;

    /// <summary>True while a hook hangs here, and a moment longer.</summary>
    public bool isHighlightActive
    {
        get => isLit;
        set
        {
            if (value)
                lastHighlightTime = Clock.Time;
            if (isLit == value)
                return;
            isLit = value;
            if (value)
                onHighlight.Raise();
        }
    }

    protected override void OnFrame()
    {
        if (isLit && Clock.Time - lastHighlightTime >= highlightCooldownDuration)
            isLit = false;
    }

    protected override void OnLateFrame()
    {
        if (wobbleRotation != Vector3.Zero)
            Wobble();
        if (rendererColorManager is not null)
            DrawOutline(rendererColorManager);
    }

    /// <summary>Degrees about each axis.</summary>
    public void AddWobbleAmplitude(Vector3 wobble) => wobbleRotation += wobble;

    private void Wobble()
    {
        wobbleRotation *= MathF.Pow(wobbleDecayFactor, Clock.DeltaTime);
        wobbleRotation = new Vector3(Settle(wobbleRotation.X), Settle(wobbleRotation.Y), Settle(wobbleRotation.Z));
        if (meshParent is not null)
            meshParent.LocalRotation = Maths.Euler(wobbleRotation * (float)Math.Sin(Clock.Time * wobbleFrequency));

        static float Settle(float amplitude) => amplitude < LeastWobble ? 0 : amplitude;
    }

    private void DrawOutline(RendererColorManager colors)
    {
        if (colors.rendererColorData is not { } data)
            return;
        colors.SetOutlineColor(highlightState switch
        {
            HookPointHighlightState.Targeted => data.hookTargetedOutlineColor,
            HookPointHighlightState.ZipInRange => data.hookZipInRangeOutlineGradient.Evaluate(0),
            HookPointHighlightState.ZipTargetted => data.hookZipTargetedOutlineColor,
            _ => data.blackColor,
        }, 1);
        if (highlightState == HookPointHighlightState.None && zipEffect is not { IsRunning: true })
            ThinOutline(colors, data);
        if (highlightState != HookPointHighlightState.ZipInRange)
            highlightState = HookPointHighlightState.None;
    }

    private void ThinOutline(RendererColorManager colors, RendererColorData data)
    {
        if (World.Drawing.MainCamera is not { } eye || data.defaultOutlineMaterial is not { } outline)
            return;
        float away = Maths.InverseLerp(OutlineThinsFrom, OutlineEndsAt, Vector3.Distance(eye.Position, Position));
        if (away > 0)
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
