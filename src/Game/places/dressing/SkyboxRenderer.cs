namespace Vorax.Places;

/// <summary>
/// Draws the sky as a mesh of its own that follows the camera. One is in charge and serves every scene that comes up;
/// later ones remove themselves.
/// </summary>
public sealed class SkyboxRenderer : Component
{
    private const float ShareOfFarClip = 0.95f;

    private static readonly ValueName GlobalPicture = "_SkyboxCubemap";
    private static readonly ValueName PictureOfMaterial = "_Cube";

    private Material? original;
    private Routine? setup;

    private sealed class Charge
    {
        public SkyboxRenderer? Holder;
    }

    private MeshRenderer? Ball => Object.GetInChildren<MeshRenderer>(includeInactive: true);

    /// <summary>Takes the scene's sky over. A scene without one takes the present sky away only if that is allowed.</summary>
    public void SetSkybox(bool allowNull)
    {
        var sky = World.Drawing.Sky;
        if (sky is null && (!allowNull || original is null))
            return;
        original = sky;
        World.Drawing.Globals.Set(GlobalPicture, sky?.Values.Texture(PictureOfMaterial));
    }

    /// <summary>Changes between this sky and the scene's own. Returns whether this one shows now.</summary>
    public bool ToggleSkybox()
    {
        if (Ball is not { } ball)
            return false;
        bool isOn = !ball.Object.ActiveSelf;
        ball.Object.SetActive(isOn);
        World.Drawing.Sky = isOn ? null : original;
        return isOn;
    }

    protected override void OnCreate()
    {
        var charge = World.Shared<Charge>();
        if (charge.Holder.Exists())
        {
            Destroy();
            return;
        }
        charge.Holder = this;
        World.Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnDestroy()
    {
        var charge = World.Shared<Charge>();
        if (charge.Holder != this)
            return;
        charge.Holder = null;
        World.Scenes.Loaded -= OnSceneLoaded;
        World.Drawing.Globals.Set(GlobalPicture, (Texture?)null);
    }

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is { } camera)
            Object.Position = camera.Position;
    }

    private void OnSceneLoaded(string scene)
    {
        if (setup is not { IsRunning: true })
            setup = StartRoutine(SetUp());
    }

    private IEnumerator<Wait> SetUp()
    {
        while (World.Drawing.MainCamera is null)
            yield return Wait.Frame;
        // Scenes without a sky, as those between two others, need no sun either.
        if (World.Drawing.Sky is not null && World.Drawing.Sun is null)
            Log.Error("No realtime directional light found!", this);
        Object.LocalScale = new Vector3(World.Drawing.MainCamera.Far * ShareOfFarClip);
        SetSkybox(allowNull: true);
        if (Ball is { } ball)
        {
            ball.Enabled = original is not null;
            if (original is not null)
                ball.SetMaterials(original);
        }
        World.Drawing.Sky = null;
    }
}
