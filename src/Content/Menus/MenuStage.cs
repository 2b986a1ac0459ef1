using Vorax.Content.Arenas;

namespace Vorax.Content.Menus;

/// <summary>
/// Where menus float: before an arena, drifting slowly along it. The view leans a little towards the pointer, so that near
/// and far part.
/// </summary>
internal sealed class MenuStage : Component
{
    /// <summary>Metres from the eye to the screens.</summary>
    public const float Distance = 3.4f;

    /// <summary>Degrees of view for which the screens are laid out.</summary>
    public const float FieldOfView = 55;

    private const float DriftAside = 16;
    private const float DriftUp = 5;
    private const float DriftSeconds = 110;
    private const float LeanAside = 0.22f;
    private const float LeanUp = 0.12f;
    private const float LeanLeft = 0.02f;

    private Vantage vantage;
    private Camera eye = null!;
    private Vector2 lean;

    /// <summary>What is added below it stands before the eye, its middle in the middle of the view.</summary>
    public GameObject Screens { get; private set; } = null!;

    public static MenuStage Add(Vantage vantage)
    {
        var root = new GameObject("Menu");
        var stage = root.Add<MenuStage>();
        stage.vantage = vantage;
        var music = root.Add<MusicEvent>();
        music.music = AudioManager.MusicEvents.Music_Play_Menus;
        music.triggerOnStart = true;
        stage.eye = new GameObject("Eye", root).Add<Camera>();
        stage.eye.FieldOfView = FieldOfView;
        stage.eye.Priority = 1;
        stage.Screens = FitToView.Add(root);
        HexField.Add(stage.Screens, 0.5f);
        return stage;
    }

    protected override void OnStart()
    {
        // The player waits out of sight.
        if (World.FindAny<GrapplePlayer>() is { } player)
            player.Object.SetPose(vantage.Place - Maths.NormalizeSafely(vantage.Sight - vantage.Place) * 40, Quaternion.Identity);
        Drift();
    }

    protected override void OnFrame() => Drift();

    private void Drift()
    {
        bool moves = GameSettingsManager.cameraMotionActive;
        float turn = moves ? (float)Clock.UnscaledTime / DriftSeconds * MathF.Tau : 0;
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, vantage.Sight - vantage.Place));
        var place = vantage.Place + aside * (DriftAside * MathF.Sin(turn)) + Vector3.UnitY * (DriftUp * MathF.Sin(turn * 1.7f));
        Object.SetPose(place, Maths.LookRotation(vantage.Sight - place));

        var goal = moves && !World.Shared<UIElements>().showsFocus ? World.Actions.pointer : Vector2.Zero;
        lean = Maths.Ease(lean, goal, LeanLeft, Clock.UnscaledDeltaTime);
        var from = new Vector3(lean.X * LeanAside, lean.Y * LeanUp, 0);
        eye.Object.SetLocalPose(from, Maths.LookRotation(new Vector3(0, 0, Distance) - from));
    }
}
