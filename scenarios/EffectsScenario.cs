/*
 * Draws two pages on the overlay, one of text and one of HUD shapes, and sets a mark while each is
 * showing. Build creates a single component that calls whatever the field sheet holds in every
 * late frame; Script only swaps the method stored there and waits. The two drawing methods keep no
 * state between frames: each call lays out its whole page anew with fixed coordinates.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Letters, sheets, ropes, trails and explosions, one after the other.</summary>
public sealed class EffectsScenario : Scenario
{
    private static readonly Color Night = Color.Hex("#0A0D18");
    private static readonly Color Ice = Color.Hex("#7FE3FF");
    private static readonly Color Ember = Color.Hex("#FF7A3C");
    private static readonly Color Paper = Color.Hex("#E8F0FF");
    private static readonly Color Dim = Color.Hex("#8093B8");

    /// <summary>
    /// The page that is being shown. It is null until Script picks the first one, and until then
    /// nothing is painted.
    /// </summary>
    private Action? sheet;

    public override string Name => "effects";

    public override string About => "letters, sheets, ropes, trails and explosions";

    public override void Build()
    {
        // The lambda reads the field at each call, so Script changes the page by assigning sheet
        // alone. Handing over sheet itself would fix the value it has now.
        World.Create("painter").Add<Painter>().Paint = () => sheet?.Invoke();
    }

    public override IEnumerator<Wait> Script()
    {
        sheet = ShowLetters;
        // Lets a frame pass with the new page before the mark is set. The wait after the mark
        // keeps that page for one more frame before the next replaces it.
        yield return Wait.Frame;
        Mark("letters");
        yield return Wait.Frame;
        sheet = ShowHud;
        yield return Wait.Frame;
        Mark("hud");
        yield return Wait.Frame;
    }

    private void ShowLetters()
    {
        var canvas = World.Overlay.Menu;
        // The background covers the whole canvas and comes first, as everything after it is to lie
        // on top.
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Night, Color.Hex("#1B1440")));
        canvas.Text("VORAX", new Vector2(90, 190), new TextStyle(170, Paper) { Weight = TextWeight.Heavy, Tracking = 0.12f, Glow = Ice.WithAlpha(0.5f) });
        canvas.Text("VORAX", new Vector2(960, 190), new TextStyle(170, Ice) { Weight = TextWeight.Thin, Tracking = 0.12f });
        // The running height of the next line. Six lines of 66 take it from 290 to 686, the four
        // smaller rows to about 875, and the last row stands 60 below that.
        float y = 290;
        foreach (string line in (string[])
            [
                "Speed is a weapon. Hook the next point, pull the rope, let go!",
                "Tirez sur la corde, lâchez au bon moment : à vous d’être <color=#7FE3FF>très rapide</color>.",
                "Größe zählt nicht. Übung macht den Meister – „schwing dich“!",
                "¿Listo? ¡Engancha, tira y suelta! El señor de la cuerda eres tú.",
                "速度は武器である。次のフックポイントを狙い、ロープを引け！",
                "속도는 무기다. 다음 고리를 노리고 로프를 당겨라!",
            ])
        {
            canvas.Text(line, new Vector2(90, y), new TextStyle(44, Paper));
            y += 66;
        }
        foreach (float size in (float[])[36, 30, 24, 21])
        {
            // The label shows two thirds of the size, as 1080 units shrink to 720 pixels: 36, 30,
            // 24 and 21 read as 24, 20, 16 and 14.
            canvas.Text($"{size * 720 / 1080:0} px: The quick brown fox jumps over the lazy dog 0123456789", new Vector2(90, y), new TextStyle(size, Dim));
            canvas.Text("ロープを引いて飛べ 로프를 당겨라", new Vector2(1250, y), new TextStyle(size, Dim));
            y += size * 1.7f;
        }
        canvas.Text("outlined", new Vector2(90, y + 60), new TextStyle(90, Night) { Weight = TextWeight.Bold, Outline = Ember, OutlineWidth = 0.04f });
        canvas.Text("<size=60%>small</size> <b>bold</b> <color=#FF7A3C>tagged</color>", new Vector2(600, y + 60), new TextStyle(90, Paper));
    }

    private void ShowHud()
    {
        var canvas = World.Overlay.Hud;
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Color.Hex("#1B1440"), Night));
        var middle = canvas.Center;
        canvas.Circle(middle, 3, Paper);
        // Eight pieces of 15 degrees with gaps of 3, from 200 to 341; the first five are lit.
        for (int i = 0; i < 8; i++)
            canvas.Arc(middle, 90, 7, 200 + i * 18, 215 + i * 18, i < 5 ? Ice : Dim.WithAlpha(0.3f));
        canvas.Arc(middle, 90, 7, 20, 160, Dim.WithAlpha(0.3f));
        // Lies over the dim arc from 20 to 160 and covers half of it, 70 of 140 degrees.
        canvas.Arc(middle, 90, 7, 90, 160, Ember);
        canvas.Text($"{87.3f:0}", middle + new Vector2(150, 20), new TextStyle(64, Paper) { Weight = TextWeight.Light });
        canvas.Text("m/s", middle + new Vector2(240, 20), new TextStyle(26, Dim));
        canvas.Box(new Rect(120, 120, 520, 96), Paint.Across(Ember, Ember.WithAlpha(0.1f)), corner: 14, slant: 0.3f);
        canvas.Text("NEW GAME", new Vector2(170, 168), new TextStyle(44, Paper) { Anchor = TextAnchor.Middle, Tracking = 0.08f });
        canvas.Frame(new Rect(120, 240, 520, 96), 3, Ice, corner: 14, slant: 0.3f);
        canvas.Text("SETTINGS", new Vector2(170, 288), new TextStyle(44, Ice) { Anchor = TextAnchor.Middle, Tracking = 0.08f });
        // The shadow: as large as the panel, 10 lower and blurred, and drawn before it so that the
        // panel covers its middle.
        canvas.Box(new Rect(1300, 120, 480, 300), new Paint(Color.Black.WithAlpha(0.6f), Color.Black) { Blur = 40 }, corner: 24);
        canvas.Box(new Rect(1300, 110, 480, 300), Paint.Down(Color.Hex("#2A3358"), Color.Hex("#161B33")), corner: 24);
        canvas.Frame(new Rect(1300, 110, 480, 300), 2, Dim.WithAlpha(0.5f), corner: 24);
        // The panel runs from 1300 to 1780; starting at 1340 and wrapping at 400 leaves 40 free on
        // both sides.
        canvas.Text("Pull the rope while you fall: every metre of rope becomes speed.", new Vector2(1340, 170), new TextStyle(32, Paper) { WrapWidth = 400, Anchor = TextAnchor.Top });
        canvas.Ring(new Vector2(300, 700), 120, 10, Paint.Down(Ice, Ember));
        canvas.Line(new Vector2(500, 600), new Vector2(900, 800), 6, Paint.Across(Ice, Ember));
        canvas.Circle(new Vector2(1500, 750), 150, Paint.Outward(Ice, Ice.WithAlpha(0)) with { Glow = 1 });
    }

    private sealed class Painter : Component
    {
        public Action? Paint;

        protected override void OnLateFrame() => Paint?.Invoke();
    }
}
