namespace Vorax.UI;

/// <summary>
/// Mark and laser of a grapple gun at the point it aims at. They show only while the gun is active and no hook is out.
/// </summary>
public sealed class Reticle : Component
{
    public enum ReticleState
    {
        Default = 0,
        DefaultHit = 1,
        DefaultHookHit = 2,
        Slowmo = 3,
        ZipHit = 4,
        EnemyHit = 5,
        BlinkHit = 6,
        WeaponHit = 7,
        MenuHit = 8,
    }

    // Size at a metre: the mark looks equally large at any distance.
    private const float reticleScale = 0.008f;

    private static readonly ValueName BaseTexture = "_BaseTexture";
    private static readonly ValueName MarkColor = "_Color";
    private static readonly ValueName ChargeAmount = "_ChargeAmount";

    private readonly ValueBlock values = new();
    private MeshRenderer? meshRenderer;
    private bool meshVisible = true;

    public GrappleGunBase? attachedGun;
    public GameObject? laserParentTransform;

    public List<MeshRenderer> laserRenderers { get; } = [];

    /// <summary>One look for each state, in the order of <see cref="ReticleState"/>.</summary>
    public ReticleLook[] looks { get; } = new ReticleLook[9];

    public ReticleState reticleState { get; private set; }

    protected override void OnCreate()
    {
        meshRenderer = Object.GetInChildren<MeshRenderer>(includeInactive: true);
        Show(ReticleState.Default);
        if (attachedGun is null)
            return;
        attachedGun.OnGunActivityChanged += SetActive;
        attachedGun.OnHooked += Hide;
        attachedGun.OnUnhooked += ShowAsGunSays;
        ShowAsGunSays();
    }

    protected override void OnDestroy()
    {
        if (attachedGun is null)
            return;
        attachedGun.OnGunActivityChanged -= SetActive;
        attachedGun.OnHooked -= Hide;
        attachedGun.OnUnhooked -= ShowAsGunSays;
    }

    public void SetState(ReticleState state)
    {
        if (state != reticleState)
            Show(state);
    }

    private void Show(ReticleState state)
    {
        reticleState = state;
        values.Set(BaseTexture, looks[(int)state].texture);
        values.Set(MarkColor, looks[(int)state].color);
        meshRenderer?.Push(values);
    }

    public void SetActive(bool active)
    {
        if (meshRenderer is not null && meshVisible)
            meshRenderer.Enabled = active;
        foreach (var laser in laserRenderers)
            laser.Enabled = active;
    }

    /// <summary>A hidden mark stays hidden while <see cref="SetActive"/> switches the laser.</summary>
    public void SetReticleVisible(bool visible)
    {
        meshVisible = visible;
        if (meshRenderer is not null)
            meshRenderer.Enabled = visible;
    }

    public void SetChargeAmount(float amount)
    {
        values.Set(ChargeAmount, amount);
        meshRenderer?.Push(values);
    }

    public void SetLaserStartEnd(Vector3 start, Vector3 end)
    {
        var direction = Maths.LookRotation(end - start);
        if (laserParentTransform is not null)
        {
            laserParentTransform.SetPose(start, direction);
            laserParentTransform.LocalScale = new Vector3(1, 1, Vector3.Distance(start, end));
        }
        Rotation = direction;
    }

    public void SetReticlePosition(Vector3 position)
    {
        Position = position;
        if (attachedGun?.ownerAsPlayer is { } player)
            Object.LocalScale = new Vector3(reticleScale * Vector3.Distance(player.hmdCamera.Position, position));
    }

    private void Hide() => SetActive(false);

    private void ShowAsGunSays() => SetActive(attachedGun!.isGunActive);
}
