namespace Vorax.UI;

/// <summary>Covers the whole view with a colour and uncovers it again, in real time.</summary>
public sealed class ScreenFade : ManagedObject
{
    public const float defaultFadeTime = 0.5f;

    /// <summary>What covers the view unless somebody asks for another colour.</summary>
    public Color defaultFadeColor = Color.White;

    private ScreenFadeObject? screenFadeObject;

    public static ScreenFade Instance => Get<ScreenFade>();

    /// <param name="time">Below 0 means the usual one.</param>
    /// <returns>Ends with the fade, also during a pause: whoever waits in game time would leave the view covered.</returns>
    public Wait FadeOut(float time) => FadeOut(defaultFadeColor, time);

    /// <inheritdoc cref="FadeOut(float)"/>
    public Wait FadeOut(Color color, float time)
    {
        Live.FadeOut(color, time);
        return EndOf(time);
    }

    /// <summary>Clears the view from the colour that covers it.</summary>
    /// <inheritdoc cref="FadeOut(float)"/>
    public Wait FadeIn(float time)
    {
        Live.FadeIn(time);
        return EndOf(time);
    }

    private static Wait EndOf(float time) => Wait.RealSeconds(time < 0 ? defaultFadeTime : time);

    private ScreenFadeObject Live
    {
        get
        {
            if (screenFadeObject.Exists())
                return screenFadeObject;
            var carrier = World.Current.Create("Screen fade");
            carrier.KeepAcrossScenes();
            return screenFadeObject = carrier.Add<ScreenFadeObject>();
        }
    }
}
