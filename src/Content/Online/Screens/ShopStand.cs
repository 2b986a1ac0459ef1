using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>The shop where players arrive: a pane of light with what it sells. Whoever stands before it opens it with the key that answers.</summary>
internal sealed class ShopStand : Component
{
    private const float Near = 7;
    private const int Ribbons = 3;

    private static readonly Vector2 Size = new(4.4f, 2.7f);
    private static readonly TextStyle Title = new(0.5f, MenuColors.Ink) { Align = TextAlign.Center, Anchor = TextAnchor.Middle, Weight = TextWeight.Light, Tracking = 0.12f };

    private readonly LocalizableString name = new("menu_shop");
    private readonly KeyText hint = new("shop_hint");
    private readonly ColorGradient[] colors = [.. Trails.All.TakeLast(Ribbons).Select(TrailRibbon.ColorsOf)];
    private CanvasPanel pane = null!;
    private SharedSheet sheet = null!;
    private (string Text, LocalizationManager.Language Language) title = ("", LocalizationManager.Language.Undefined);

    /// <param name="place">The middle of its foot, and where it faces.</param>
    public static void Add(GameObject hub, Pose place, SharedSheet sheet)
    {
        var root = new GameObject("Shop stand", hub);
        root.SetLocalPose(place.Position + new Vector3(0, Size.Y / 2 + 0.5f, 0), place.Rotation);
        var stand = root.Add<ShopStand>();
        stand.sheet = sheet;
        stand.pane = root.Add<CanvasPanel>();
        stand.pane.Size = Size + new Vector2(0.6f);
    }

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { hudController: { } hud } rig)
            return;
        bool isNear = rig.state == GrapplePlayer.PlayerState.Play && hud.gameEvent is null && Vector3.DistanceSquared(rig.Position, Position) < Near * Near;
        hud.hint = isNear ? hint.GetValue() : "";
        // An event asks with the same key.
        if (isNear && hud.status == "" && World.Actions[PlayerAction.Answer].Pressed)
            sheet.OpenShop();
    }

    protected override void OnLateFrame()
    {
        if (title.Language != GameSettingsManager.language)
            title = (name.GetValue(), GameSettingsManager.language);
        var canvas = pane.Canvas;
        using var metres = canvas.Move(canvas.Center, 1 / pane.MetresPerUnit);
        GlassPanel.DrawPane(canvas, Size, MenuColors.Gold);
        canvas.Text(title.Text, new Vector2(0, -Size.Y * 0.3f), Title);
        for (int i = 0; i < colors.Length; i++)
            TrailRibbon.Draw(canvas, colors[i], new Vector2(Size.X * 0.38f, -0.1f + i * 0.5f), new Vector2(Size.X * 0.76f, 0.12f), 0.14f, Clock.UnscaledTime + i * 1.3);
    }
}
