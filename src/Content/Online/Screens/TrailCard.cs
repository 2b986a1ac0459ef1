using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>A trail as it looks in the air, with its name and what it costs.</summary>
internal sealed class TrailCard : ControlLook
{
    private const float Swing = 0.1f;
    private const float Thickness = 0.085f;

    private static readonly TextStyle Name = new(0.092f, MenuColors.Ink) { Anchor = TextAnchor.Middle };
    private static readonly TextStyle Price = new(0.08f, MenuColors.Gold) { Anchor = TextAnchor.Middle, Align = TextAlign.Right };

    private Vector2 size;
    private CosmeticData trail = null!;
    private ColorGradient colors = null!;
    private MenuText ownedWord = null!;

    public static UIButton Add(GameObject page, TrailCosmeticData trail, Vector2 place, Vector2 size)
    {
        var card = Add<TrailCard, UIButton>(page, trail.Name, place, size, out var button);
        (card.size, card.trail) = (size, trail);
        card.colors = TrailRibbon.ColorsOf(trail);
        float right = size.X / 2 - 0.08f;
        MenuText.Say(card.Face, trail.displayName, new Vector2(-right, size.Y * 0.33f), Name, new Vector2(size.X * 0.68f, 0.12f));
        card.ownedWord = MenuText.Say(card.Face, "shop_owned", new Vector2(right, -size.Y * 0.33f), Price with { Size = 0.062f, Color = MenuColors.Light }, new Vector2(0.42f, 0.09f));
        button.toggleable = true;
        return button;
    }

    protected override void Draw(Canvas canvas)
    {
        var area = Rect.Around(Vector2.Zero, size.X - 0.03f, size.Y - 0.03f);
        var edge = Color.Lerp(MenuColors.Light, MenuColors.Gold, On);
        float glow = Math.Max(Light * 0.7f, On);
        canvas.Box(area, Paint.Down(MenuColors.DeepGlass.WithAlpha(0.75f), MenuColors.Glass.WithAlpha(0.9f)), 0.03f);
        canvas.Frame(area, 0.008f, edge.Lit(1 + glow).WithAlpha(0.25f + 0.75f * glow), 0.03f);
        if (Focus > 0.01f)
            canvas.Frame(area.Inset(-0.026f), 0.01f, MenuColors.Ink.WithAlpha(Focus), 0.045f);
        TrailRibbon.Draw(canvas, colors, new Vector2(size.X / 2 - 0.15f, -size.Y * 0.1f), new Vector2(size.X - 0.3f, Swing), Thickness, Clock.UnscaledTime);
        ownedWord.Text.Alpha = trail.isOwned ? Shown : 0;
        if (!trail.isOwned)
            DrawPrice(canvas, new Vector2(size.X / 2 - 0.08f, size.Y * 0.33f));
        if (trail.isEquipped)
            canvas.Icon(Icons.Check, new Vector2(size.X / 2 - 0.14f, -size.Y * 0.33f), 0.11f, MenuColors.Gold.Lit(1.6f), TextWeight.Bold);
    }

    private void DrawPrice(Canvas canvas, Vector2 place)
    {
        Span<char> letters = stackalloc char[24];
        letters[0] = '$';
        trail.price.TryFormat(letters[1..], out int count);
        canvas.Text(letters[..(count + 1)], place, Price with { Color = Wardrobe.CanBuy(trail) ? MenuColors.Gold : MenuColors.Danger });
    }
}
