using Vorax.Content.Menus;

namespace Vorax.Content.Credits;

/// <summary>The credits as a screen: the rising text, and a way back.</summary>
internal static class CreditsScreen
{
    private static readonly Vector2 RollPlace = new(0.3f, 0);
    private static readonly Vector2 RollSize = new(3.6f, 3);

    /// <summary>From the title a little below the middle to the thanks a little above it.</summary>
    private static readonly Vector2 ScrollRange = new(-2100, -30);

    public static CreditsMenuController Add(GameObject screens, Action leave)
    {
        var root = new GameObject("Credits", screens);
        var screen = root.Add<CreditsMenuController>();
        screen.creditsText = CreditsRoll.Add(root, RollPlace, RollSize, screen);
        screen.creditsScrollRange = ScrollRange;
        screen.values.AddRange(CreditLines.All);
        HexButton.Add(root, "menu_back", new Vector2(-2.05f, -1.1f), 0.32f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(leave);
        screen.buttons.Add(back);
        return screen;
    }

    /// <summary>A way to the terms of everything that is in the game.</summary>
    public static CreditsMenuController WithLicences(this CreditsMenuController screen)
    {
        UIButton? licences = null;
        screen.buttons[0].onVisible.Add(isShown =>
        {
            // Few ever read the credits: the menu need not wait for it.
            if (isShown)
                licences ??= AddLicences(screen.Object);
            licences?.SetVisible(isShown);
        });
        return screen;
    }

    private static UIButton AddLicences(GameObject root)
    {
        var holder = new GameObject("Licences");
        HexButton.Add(holder, "credits_licences", new Vector2(-2.05f, -0.42f), 0.32f, Icons.Book, out var licences);
        licences.onPressed.Add(ShowLicences);
        holder.SetParent(root, keepWorldPose: false);
        return licences;
    }

    // They lie beside every program, as the terms of some ask.
    private static void ShowLicences() => World.Current.ShowFolder?.Invoke(Path.Combine(AppContext.BaseDirectory, "Licences"));
}
