namespace Vorax.Content.Hud;

/// <summary>
/// Thin arcs around the aim, each with its sign: health on the left, slow motion on the right, below them what is left of a kill
/// streak. Full and unchanged they can hardly be seen.
/// </summary>
internal static class HudRing
{
    public const float Radius = 118;

    private const int Pips = 10;
    private const float HealthFrom = 225;
    private const float HealthTo = 315;
    private const float Gap = 2.2f;

    /// <summary>From the arc outwards.</summary>
    private const float ToSign = 20;

    /// <summary>With so many pips left they are red.</summary>
    private const float Critical = 3;

    public static HealthBarController AddHealth(GameObject hud, GrapplePlayer player)
    {
        var bar = new GameObject("Health", hud).Add<HealthBarController>();
        float step = (HealthTo - HealthFrom) / Pips;
        for (int i = 0; i < Pips; i++)
        {
            var pip = new GameObject($"Pip {i}", bar.Object).Add<PlayerHealthBarPip>();
            float from = HealthFrom + step * i;
            HudArc.Add(pip.Object, "Empty", from, from + step - Gap).Color = MatchColors.Ink.WithAlpha(0.12f);
            var full = HudArc.Add(pip.Object, "Full", from, from + step - Gap);
            full.Color = MatchColors.Ink;
            full.Flashes = true;
            // When one goes out, all tell of it; the last ones warn.
            player.onHealthNormalizedChanged.Add(share =>
            {
                full.Color = share * Pips <= Critical ? MatchColors.Danger : MatchColors.Ink;
                full.Tell();
            });
            pip.inner = full.Object;
            bar.healthBarPips.Add(pip);
        }
        HudSign.Add(bar.Object, Icons.Heart, new Vector2(-Radius - ToSign, 0));
        return bar;
    }

    public static HUDContinuousBar AddSlowMotion(GameObject hud)
    {
        var root = new GameObject("Slow motion", hud);
        var bar = new GameObject("Bar", root).Add<HUDContinuousBar>();
        HudArc.Add(bar.Object, "Room", 45, 135).Color = MatchColors.Ink.WithAlpha(0.12f);
        var energy = HudArc.Add(bar.Object, "Energy", 45, 135);
        energy.Color = MatchColors.Light;
        energy.FillsFromEnd = true;
        energy.Flashes = true;
        bar.fillRenderers.Add(energy);
        return bar;
    }
}
