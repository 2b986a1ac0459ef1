namespace Vorax.UI;

/// <summary>Covers the whole view with a colour and uncovers it again, in real time.</summary>
public sealed class ScreenFade : ManagedObject
{
    public const float defaultFadeTime = 0.5f;

    /// <summary>What covers the view unless somebody asks for another colour.</summary>
    public Color defaultFadeColor = Color.White;

    private ScreenFadeObject? screenFadeObject;

    public static ScreenFade Instance => Get<ScreenFade>();

    /// <summary>A time below 0 means the usual one.</summary>
    public void FadeOut(float time) => FadeOut(defaultFadeColor, time);

    public void FadeOut(Color color, float time) => Live.FadeOut(color, time);

    /// <summary>Clears the view from the colour that covers it.</summary>
    public void FadeIn(float time) => Live.FadeIn(time);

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
