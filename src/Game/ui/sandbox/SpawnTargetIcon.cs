namespace Vorax.UI;

/// <summary>
/// One kind on the board of the sandbox. It grows while somebody aims at it, flashes when it is used, is dim while its station
/// cannot act, and shows a lock until the player has met that kind.
/// </summary>
public sealed class SpawnTargetIcon : Component
{
    /// <summary>Whoever aims says so in each frame; a little later it is forgotten.</summary>
    private const float hoveredBuffer = 0.15f;

    private const float TokenFadeTime = 0.1f;
    private const float DimmedAlpha = 0.7f;

    private static readonly ValueName OverlayColor = "_OverlayColor";

    /// <summary>Grows.</summary>
    public GameObject icon = null!;
    public MeshRenderer? iconBackgroundRenderer;
    public GameObject iconLocked = null!;
    public GameObject? countText;
    public float hoveredScale = 1.2f;

    /// <summary>Seconds until it has grown.</summary>
    public float hoveredAnimationSpeed = 0.5f;
    public Curve hoverAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Seconds of the flash.</summary>
    public float clickFlashSpeed = 0.12f;
    public ColorGradient clickFlashGradient = new(Color.Clear, Color.Clear);

    /// <summary>Dimmed while the station cannot act.</summary>
    public MeshRenderer? tokenRenderer;

    private readonly List<ValueBlock> flashing = [];
    private double lastHoveredTime;
    private float hoveredAnimationTime;
    private bool isHovered;
    private Color clickFlashColor;
    private Routine? clickFlash;
    private Routine? tokenFade;

    public bool toggled { get; private set; }

    public bool isLocked => iconLocked.ActiveSelf;

    public bool hovered
    {
        get => isHovered;
        set
        {
            if (value)
                lastHoveredTime = Clock.Time;
            isHovered = value;
        }
    }

    /// <summary>Never while it is locked.</summary>
    public bool isEnabled
    {
        get;
        set
        {
            value &= !isLocked;
            if (field == value)
                return;
            field = value;
            tokenFade?.Stop();
            if (Object.Active)
                tokenFade = StartRoutine(FadeToken(value ? 0 : DimmedAlpha));
            else
                SetTokenAlpha(value ? 0 : DimmedAlpha);
        }
    } = true;

    protected override void OnCreate()
    {
        clickFlashColor = clickFlashGradient.Evaluate(0);
        if (iconBackgroundRenderer is not null)
            flashing.Add(iconBackgroundRenderer.OwnMaterial().Values);
    }

    public void SetLocked(bool isLocked)
    {
        iconLocked.SetActive(isLocked);
        countText?.SetActive(!isLocked);
        iconBackgroundRenderer?.Object.SetActive(!isLocked);
    }

    public void Click()
    {
        SetToggled(!toggled);
        clickFlash?.Stop();
        clickFlash = StartRoutine(Flash());
    }

    public void Toggle() => SetToggled(!toggled);

    public void SetToggled(bool active) => toggled = active;

    protected override void OnFrame()
    {
        if (isLocked || !isEnabled || Clock.Time - lastHoveredTime >= hoveredBuffer)
            isHovered = false;
        float step = isHovered ? TimeManager.deltaTime : -TimeManager.deltaTime;
        hoveredAnimationTime = Math.Clamp(hoveredAnimationTime + step, 0, hoveredAnimationSpeed);
    }

    protected override void OnLateFrame()
    {
        float grown = hoverAnimationCurve.Evaluate(hoveredAnimationTime / hoveredAnimationSpeed);
        icon.LocalScale = new Vector3(Maths.Lerp(1, hoveredScale, grown));
        foreach (var values in flashing)
            values.Set(OverlayColor, clickFlashColor);
    }

    private IEnumerator<Wait> Flash()
    {
        for (float time = 0; time < clickFlashSpeed; time += TimeManager.deltaTime)
        {
            clickFlashColor = clickFlashGradient.Evaluate(time / clickFlashSpeed);
            yield return Wait.Frame;
        }
        clickFlashColor = clickFlashGradient.Evaluate(1);
    }

    private IEnumerator<Wait> FadeToken(float goal)
    {
        if (tokenRenderer is null)
            yield break;
        for (float alpha = tokenRenderer.OwnMaterial().Values.Color(OverlayColor).A; alpha != goal;)
        {
            alpha = Maths.MoveTowards(alpha, goal, Clock.UnscaledDeltaTime / TokenFadeTime);
            SetTokenAlpha(alpha);
            yield return Wait.Frame;
        }
    }

    private void SetTokenAlpha(float alpha)
    {
        if (tokenRenderer?.OwnMaterial().Values is { } values)
            values.Set(OverlayColor, values.Color(OverlayColor).WithAlpha(alpha));
    }
}
