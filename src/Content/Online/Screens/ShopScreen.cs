using System.Diagnostics;
using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Where players buy what others know them by, before their eyes and over whatever goes on.</summary>
internal static class ShopScreen
{
    private const int Columns = 3;

    private static readonly Vector2 PanelSize = new(4.1f, 2.6f);
    private static readonly Vector2 CardSize = new(1.24f, 0.72f);
    private static readonly Vector2 FirstCard = new(-1.27f, 0.36f);
    private static readonly Vector2 UseSize = new(1.5f, 0.27f);

    private static readonly TextStyle Title = new(0.2f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.04f };
    private static readonly TextStyle Credits = new(0.13f, MenuColors.Gold) { Align = TextAlign.Right };
    private static readonly TextStyle Small = new(0.076f, MenuColors.Faint) { Align = TextAlign.Right };

    private static readonly IReadOnlyList<CosmeticMenuSettings> Pages = [new("shop_trails", Trails.All)];

    public static CosmeticsMenuController Add(GameObject screens)
    {
        var root = new GameObject("Shop", UILayer.Add(screens, "Shop layer").Object);
        var shop = root.Add<CosmeticsMenuController>();
        AddWords(root, shop);
        shop.itemMenuToggleGroup = new GameObject("Pages", root).Add<UIButtonGroup>();
        for (int i = 0; i < Pages.Count; i++)
        {
            CellButton.Add(shop.itemMenuToggleGroup.Object, Pages[i].menuName, new Vector2(-1.4f + 0.95f * i, 0.78f), new Vector2(0.9f, 0.2f), out var tab);
            tab.toggleable = true;
            shop.itemMenuToggleGroup.buttons.Add(tab);
            shop.menus.Add(AddPage(root, Pages[i]));
        }
        var use = CellButton.Add(root, "shop_buy", new Vector2(0, -1.08f), UseSize, out shop.useButton);
        shop.useText = use.Label.Object.Get<TextLocalizationController>()!;
        HexButton.Add(root, "menu_back", new Vector2(-2.42f, -1.06f), 0.3f, Icons.Back, out shop.backButton);
        shop.backButton.leadsBack = true;
        AddFreeCredits(root);
        return shop;
    }

    private static void AddWords(GameObject root, CosmeticsMenuController shop)
    {
        float side = PanelSize.X / 2 - 0.15f;
        var credits = Caption.Write(root, "Credits", new Vector2(side, 1.08f), Credits, new Vector2(1.6f, 0.16f));
        credits.Words.Object.Add<CreditsShown>();
        Appearing[] parts =
        [
            GlassPanel.Add(root, "Glass", Vector2.Zero, PanelSize),
            Caption.Say(root, "shop_title", new Vector2(-side, 1.05f), Title, new Vector2(2, 0.24f)),
            credits,
            Caption.Say(root, "shop_credits_about", new Vector2(side, 0.91f), Small, new Vector2(2.4f, 0.1f)),
        ];
        shop.onVisible.Add(visible => Array.ForEach(parts, part => part.IsWanted = visible));
    }

    private static CosmeticItemMenu AddPage(GameObject root, CosmeticMenuSettings settings)
    {
        var page = new GameObject(settings.menuName, root).Add<CosmeticItemMenu>();
        page.settings = settings;
        page.itemToggleGroup = page.Object.Add<UIButtonGroup>();
        // On the way to the button that buys one passes others.
        page.itemToggleGroup.choosesByFocus = false;
        for (int i = 0; i < settings.cosmetics.Count; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            var place = FirstCard + new Vector2(column * (CardSize.X + 0.03f), -row * (CardSize.Y + 0.03f));
            page.itemToggleGroup.buttons.Add(TrailCard.Add(page.Object, (TrailCosmeticData)settings.cosmetics[i], place, CardSize));
        }
        return page;
    }

    [Conditional("DEBUG")]
    private static void AddFreeCredits(GameObject shop) => shop.Add<FreeCredits>();

    /// <summary>F10 in a developer's build: whoever tries the shop need not earn first.</summary>
    private sealed class FreeCredits : Component
    {
        protected override void OnFrame()
        {
            if (World.Devices[Control.F10].Pressed && Get<CosmeticsMenuController>() is { isVisible: true } shop)
                shop.GiveFreeCredits();
        }
    }

    private sealed class CreditsShown : Component
    {
        private (ulong Credits, LocalizationManager.Language Language)? told;

        protected override void OnFrame()
        {
            var now = (PersistentData.data.credits, GameSettingsManager.language);
            if (told == now)
                return;
            told = now;
            var text = new LocalizableString("shop_credits");
            text.variables.Add(new LocalizableString.Variable("COUNT", NumberFormatUtility.Credits(now.credits)));
            Get<TextRenderer>()!.Text = text.GetValue();
        }
    }
}
