using Vorax.Content.Match;
using Vorax.Content.Progress;

namespace Vorax.Content.Menus;

/// <summary>The codex: sections on the left, what they show turning in the middle, and what there is to know beside it.</summary>
internal static class CodexScreen
{
    private const float TabRadius = 0.34f;
    private const float RoomOfPages = 0.28f;

    private static readonly Vector2 TabPlace = new(-2.3f, 0.75f);
    private static readonly Vector2 ModelPlace = new(-0.5f, 0.1f);
    private static readonly Vector2 TextPlace = new(0.62f, 0.1f);
    private static readonly Vector2 GlassSize = new(4.3f, 2.5f);
    private static readonly Vector2 GlassPlace = new(0.55f, 0.05f);

    private static readonly TextStyle Title = new(0.2f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.03f };
    private static readonly TextStyle Body = new(0.092f, MenuColors.Faint) { Align = TextAlign.Left };

    private static readonly (string TextId, Icon Icon)[] Sections =
        [("codex_tips", Icons.Book), ("codex_enemies", Icons.Skull), ("codex_weapons", Icons.Gun)];

    public static CodexController Add(GameObject screens)
    {
        var root = new GameObject("Codex", screens);
        var front = root.Add<FrontLayer>();
        var screen = root.Add<CodexController>();
        var glass = GlassPanel.Add(root, "Glass", GlassPlace, GlassSize);
        glass.Below = RoomOfPages;
        AddNavigation(root, screen, glass);
        screen.tips = AddSection(root, front, "Tips", hasModel: false);
        screen.enemies = AddSection(root, front, "Enemies", hasModel: true);
        screen.weapons = AddSection(root, front, "Weapons", hasModel: true);
        screen.tipListData = Tips.All;
        screen.enemyListData = CodexCatalogue.Enemies;
        screen.weaponListData = CodexCatalogue.Weapons;
        return screen;
    }

    private static void AddNavigation(GameObject root, CodexController screen, GlassPanel glass)
    {
        var tabs = screen.navigationTogglesButtonGroup = new GameObject("Sections", root).Add<UIButtonGroup>();
        tabs.onVisible.Add(visible => glass.IsWanted = visible);
        for (int i = 0; i < Sections.Length; i++)
        {
            var place = TabPlace + new Vector2(i % 2 == 0 ? -0.15f : 0.15f, -0.54f * i);
            HexButton.Add(tabs.Object, Sections[i].TextId, place, TabRadius, Sections[i].Icon, out var tab).Delay = 0.03f * i;
            tab.toggleable = true;
            tabs.buttons.Add(tab);
        }
        HexButton.Add(root, "menu_back", TabPlace + new Vector2(0.15f, -0.54f * Sections.Length), TabRadius * 0.9f, Icons.Back, out screen.backButton);
        screen.backButton.leadsBack = true;
        CellButton.Add(root, "codex_previous", new Vector2(1.05f, -0.95f), new Vector2(0.8f, 0.24f), out screen.previousButton);
        CellButton.Add(root, "codex_next", new Vector2(1.95f, -0.95f), new Vector2(0.8f, 0.24f), out screen.nextButton);
    }

    private static CodexSection AddSection(GameObject root, FrontLayer front, string name, bool hasModel)
    {
        var section = new GameObject(name, root).Add<CodexSection>();
        float left = hasModel ? TextPlace.X : GlassPlace.X - GlassSize.X / 2 + 0.5f;
        float width = GlassPlace.X + GlassSize.X / 2 - 0.2f - left;
        var title = Caption.Write(section.Object, "Title", new Vector2(left, 0.62f), Title, new Vector2(width, 0.24f));
        var description = Caption.Write(section.Object, "Description", new Vector2(left, 0.22f), Body with { Size = hasModel ? 0.1f : 0.12f }, new Vector2(width, 0.6f));
        var closed = Caption.Write(section.Object, "Lock", new Vector2(left + 0.14f, 0.15f), new TextStyle(0.3f, MenuColors.Faint.WithAlpha(0.5f)) { Align = TextAlign.Center }, new Vector2(0.4f, 0.4f));
        closed.Words.Text.Text = Icons.Lock.ToString();
        section.title = title.Words.Object.Add<TextLocalizationController>();
        section.description = description.Words.Object.Add<TextLocalizationController>();
        section.onVisible.Add(shown => title.IsWanted = description.IsWanted = shown);
        section.onLocked.Add(locked => closed.IsWanted = locked);
        if (hasModel)
            section.model = Showcase.Add(section.Object, front, ModelPlace, 1.6f);
        section.carousel = new GameObject("Pages", section.Object) { LocalPosition = new Vector3(GlassPlace.X, -1.36f, 0) }.Add<UICarousel>();
        section.carousel.prefabDot = PageDot.Template;
        section.carousel.colorNormal = MenuColors.Faint.WithAlpha(0.3f);
        section.carousel.colorSelected = MenuColors.Gold;
        return section;
    }
}
