using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>What the menu shows besides where many play together: who is here, and the way into the shop. It comes and goes with the place.</summary>
internal sealed class SharedSheet : Component
{
    private static readonly Vector2 ListPlace = new(-2.21f, 0.02f);
    private static readonly Vector2 ShopPlace = new(0.315f, -1.14f);

    private PauseMenuController pause = null!;
    private PlayerPane players = null!;
    private UIButton shopButton = null!;
    private CosmeticsMenuController shop = null!;
    private SettingsPage settings = null!;
    private bool isAtStand;

    public static SharedSheet Add(GameObject place)
    {
        var root = new GameObject("Shared sheet", place);
        var screens = FitToView.Add(root);
        var sheet = root.Add<SharedSheet>();
        sheet.players = PlayerPane.Add(screens, ListPlace);
        HexButton.Add(screens, "menu_shop", ShopPlace, 0.35f, Icons.Star, out sheet.shopButton);
        sheet.shopButton.SetVisible(false);
        sheet.shop = ShopScreen.Add(screens);
        sheet.shop.Object.SetActive(false);
        return sheet;
    }

    /// <summary>Straight from the game, and straight back into it.</summary>
    public void OpenShop()
    {
        pause.Pause();
        isAtStand = pause.isPaused;
        pause.ShowShop();
    }

    // The rig, which outlives the place, may come later than this.
    protected override void OnStart()
    {
        var player = World.FindAny<GrapplePlayer>(includeInactive: true)!;
        pause = player.pauseMenuController!;
        Object.Add<HangsBeforeEyes>().Keep(player, Object, pause.fullscreenController!.Object);
        pause.onMenuVisible.Add(Show);
        shopButton.onPressed.Add(pause.ShowShop);
        var fullView = pause.fullscreenController!;
        fullView.shopController = shop;
        shop.onBack.Add(fullView.Hide);
        fullView.OnHideReady += LeaveStand;
        settings = SettingsScreen.AddOnlinePage((GameSettingsController)fullView.settingsController);
    }

    protected override void OnDestroy()
    {
        pause.onMenuVisible.Remove(Show);
        if (!pause.fullscreenController.Exists())
            return;
        pause.fullscreenController.shopController = null;
        pause.fullscreenController.OnHideReady -= LeaveStand;
        settings.RemoveFrom(GameSettingsController.Section.Controls);
    }

    private void LeaveStand()
    {
        if (isAtStand)
            pause.Close();
        isAtStand = false;
    }

    private void Show(bool visible)
    {
        players.IsWanted = visible;
        shopButton.SetVisible(visible);
    }
}
