namespace Vorax.Content.Match;

/// <summary>What is seen between two scenes: night, a horizon that fills with light as the scene comes in.</summary>
internal sealed class LoadingPicture : Component, IFillElement, ITextElement
{
    private const float FadeTime = 0.25f;

    /// <summary>Also what the view fades to, so that the picture comes out of the dark.</summary>
    public static readonly Color Night = Color.Hex("#0A0D24");
    private static readonly Color Dusk = Color.Hex("#2B1E5C");
    private static readonly Color Glow = Color.Hex("#5CF2D6");

    private float words = 1;

    /// <summary>How much of the scene is there.</summary>
    public float fill { get; set; }

    public string Text { get; set; } = "";

    /// <summary>Adds the picture below an object that outlives scenes.</summary>
    public static LoadingOverlayController AddTo(GameObject lasting)
    {
        var holder = new GameObject("Loading picture", lasting);
        var controller = holder.Add<LoadingOverlayController>();
        controller.overlayCanvas = AddSheet(holder).Object;
        return controller;
    }

    private static LoadingPicture AddSheet(GameObject holder)
    {
        var sheet = new GameObject("Sheet", holder);
        var picture = sheet.Add<LoadingPicture>();
        holder.Add<Painter>().picture = picture;
        sheet.Add<SceneLoadingBar>().fillImage = picture;
        sheet.Add<TextLocalizationController>().localizableString = new LocalizableString("loading");
        return picture;
    }

    private void Draw(Canvas canvas, float shown)
    {
        using var fade = canvas.Fade(shown);
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Night, Dusk));
        var middle = canvas.Center;
        canvas.Text("VORAX", middle - new Vector2(0, 60), new TextStyle(110, Color.White)
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Weight = TextWeight.Light,
            Tracking = 0.35f,
        });
        float width = canvas.Width * 0.28f;
        var left = middle + new Vector2(-width / 2, 60);
        canvas.Text(Text, middle + new Vector2(0, 108), new TextStyle(26, Color.White.WithAlpha(0.6f * words))
        {
            Align = TextAlign.Center,
            Anchor = TextAnchor.Middle,
            Tracking = 0.12f,
        });
        canvas.Line(left, left + new Vector2(width, 0), 3, Glow.WithAlpha(0.15f));
        canvas.Line(left, left + new Vector2(width * fill, 0), 3, Glow);
    }

    /// <summary>
    /// Goes on showing the picture until the new scene comes out of the dark: nobody should wonder whether anything still
    /// happens.
    /// </summary>
    private sealed class Painter : Component
    {
        public LoadingPicture picture = null!;

        private float shown;

        protected override void OnLateFrame()
        {
            bool isLoading = picture.Object.ActiveSelf;
            float seconds = Clock.UnscaledDeltaTime;
            shown = isLoading ? Math.Min(1, shown + seconds / FadeTime) : Math.Min(shown, World.Drawing.Screen.Fade.A);
            if (shown > 0)
                picture.Draw(World.Overlay.Top, shown);
        }
    }
}
