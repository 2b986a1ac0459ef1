namespace Vorax.Multiplayer;

/// <summary>The shop: pages of things to be seen with, and a button that buys what is chosen, puts it on or takes it off.</summary>
public sealed class CosmeticsMenuController : MenuControllerBase
{
    private const ulong FreeCredits = 50;

    /// <summary>Seconds. Whoever clicks twice to buy or put on something wants to wear it, and not to take it off again.</summary>
    private const double LongestDoubleClick = 0.5;

    /// <summary>One for each page.</summary>
    public UIButtonGroup itemMenuToggleGroup = null!;
    public UIButton useButton = null!;
    public UIButton backButton = null!;
    public TextLocalizationController useText = null!;
    public readonly AuthoredEvent onBack = new();
    public readonly AuthoredEvent<bool> onVisible = new();

    private (CosmeticData? Item, double Time) used;

    public List<CosmeticItemMenu> menus { get; } = [];

    public CosmeticItemMenu? activeMenu { get; private set; }

    public CosmeticData? selectedItem => activeMenu?.selectedItem;

    protected override void OnStart()
    {
        for (int i = 0; i < menus.Count; i++)
        {
            var menu = menus[i];
            itemMenuToggleGroup.buttons[i].onToggled.Add(on => Open(on ? menu : null));
        }
        useButton.onPressed.Add(UseSelectedItem);
        backButton.onPressed.Add(onBack.Raise);
        SetPartsVisible(isVisible);
    }

    protected override void OnFrame()
    {
        if (!isVisible || selectedItem is not { } chosen)
            return;
        string use = !chosen.isOwned ? "shop_buy" : chosen.isEquipped ? "shop_take_off" : "shop_put_on";
        if (useText.localizableString.id != use)
            useText.SetStringId(use);
        bool canUse = chosen.isOwned || Wardrobe.CanBuy(chosen);
        if (useButton.isEnabled != canUse)
            useButton.SetEnabled(canUse);
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        // Controls that have only just come alive have their first step before.
        yield return Wait.Frame;
        isVisible = true;
        SetPartsVisible(true);
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        isVisible = false;
        SetPartsVisible(false);
        yield break;
    }

    public void BuySelectedItem()
    {
        if (selectedItem is { } chosen && Wardrobe.Buy(chosen))
            World.Sound.Post("Play_Multiplayer_Level_Up", Object);
    }

    public void EquipSelectedItem()
    {
        if (selectedItem is not { } chosen)
            return;
        if (chosen.isEquipped)
            Wardrobe.TakeOff(chosen);
        else
            Wardrobe.PutOn(chosen);
    }

    /// <summary>For those who build the game. They last until the game ends, unless something else saves them.</summary>
    public void GiveFreeCredits() => PersistentData.data.credits += FreeCredits;

    private void UseSelectedItem()
    {
        if (selectedItem == used.Item && Clock.UnscaledTime - used.Time < LongestDoubleClick)
            return;
        used = (selectedItem, Clock.UnscaledTime);
        if (selectedItem is { isOwned: false })
            BuySelectedItem();
        else
            EquipSelectedItem();
    }

    private void Open(CosmeticItemMenu? menu)
    {
        if (menu is null || menu == activeMenu)
            return;
        activeMenu?.SetVisible(false);
        activeMenu = menu;
        menu.SetVisible(isVisible);
    }

    private void SetPartsVisible(bool visible)
    {
        itemMenuToggleGroup.SetVisible(visible && menus.Count > 1);
        foreach (var menu in menus)
            menu.SetVisible(visible && menu == activeMenu);
        useButton.SetVisible(visible);
        backButton.SetVisible(visible);
        onVisible.Raise(visible);
    }
}
