namespace Vorax.Content.Training;

/// <summary>
/// What is to be done next: a film with its keys, a title, and a line or two. It stands below the aim until the player begins. Whoever
/// begins at once reads it in flight.
/// </summary>
internal sealed class LessonCard : Sign
{
    private const float Width = 900;
    private const float Height = 250;
    private const float FilmWidth = 370;
    private const float Margin = 34;
    private const float Corner = 18;

    /// <summary>A long translation is written smaller.</summary>
    private const float RoomBelowTitle = 132;

    /// <summary>Of the upper edge, from the middle of the picture. What is said meanwhile stands below the card.</summary>
    private const float Top = 80;

    /// <summary>Seconds in which also a slow reader gets to the end.</summary>
    private const float TimeToRead = 5;

    /// <summary>Whoever earns nothing in so many seconds may have forgotten what he was told.</summary>
    private const float Patience = 20;

    /// <summary>How solid it stands before somebody who flies: he has to see the way behind it.</summary>
    private const float SolidInFlight = 0.5f;

    private static readonly TextStyle TitleStyle = new(34, MenuColors.Gold) { Anchor = TextAnchor.Middle, Tracking = 0.04f };
    private static readonly TextStyle TextStyle = new(29, MenuColors.Ink) { Anchor = TextAnchor.Middle, LineSpacing = 1.1f };

    private static readonly TextStyle TipStyle = new(24, MenuColors.Faint) { Anchor = TextAnchor.Middle };

    private Words title = null!;
    private Words text = null!;
    private Words tip = null!;
    private Film? film;
    private double filmStart;
    private float unread;
    private float solid = 1;
    private float astray;
    private long points;

    private static GrapplePlayer? Player => EntityManager.Instance?.player.OrNone();

    private static bool IsUnderWay => Player is { isStarted: true, isAlive: true };

    protected override bool Lingers => unread > 0 && IsUnderWay;

    public TextLocalizationController Title { get; private set; } = null!;

    public KeyTextController Text { get; private set; } = null!;

    private KeyTextController Tip { get; set; } = null!;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Where lines to things in the world begin.</summary>
    public static Vector2 Head => new(0, Top);

    public static LessonCard Add(GameObject parent)
    {
        var card = Add<LessonCard>(parent, "Card", Anchors.Middle, new Vector2(0, Top + Height / 2));
        card.title = new GameObject("Title", card.Object).Add<Words>();
        card.Title = card.title.Object.Add<TextLocalizationController>();
        card.text = new GameObject("Text", card.Object).Add<Words>();
        card.Text = card.text.Object.Add<KeyTextController>();
        card.Text.keyColor = MenuColors.Light;
        card.tip = new GameObject("Tip", card.Object).Add<Words>();
        card.Tip = card.tip.Object.Add<KeyTextController>();
        return card;
    }

    /// <summary>What a step says, with the film of how it is done.</summary>
    /// <param name="id">Of its text; its title is the same with "_title" behind it.</param>
    /// <param name="shown">The film.</param>
    /// <param name="line">Spoken.</param>
    public TutorialInstructions Explain(string id, Film shown, AudioData? line = null) => new()
    {
        title = id + "_title",
        text = id,
        audioData = line,
        videoAnimator = Switch.Add(new GameObject(id, Object), on => Show(shown, on)),
    };

    /// <summary>The same without a title.</summary>
    public TutorialInstructions Remark(string id, Film shown)
    {
        var instructions = Explain(id, shown);
        instructions.title = "";
        return instructions;
    }

    /// <summary>Without a title, and at once. An empty id sends the card away.</summary>
    public void Say(string id, Func<string, Film> filmOf, string tipId)
    {
        Animator.SetBool(AnimatorHashes.IsActive, id != "");
        if (id == "")
            return;
        Text.SetStringId(id);
        Tip.SetStringId(tipId);
        Show(filmOf(id), true);
    }

    /// <summary>Lets the card show hints that come one after the other.</summary>
    public TutorialPopup AsPopup()
    {
        var popup = Object.Add<TutorialPopup>();
        (popup.subtitleTextMesh, popup.descriptionTextMesh, popup.tipTextMesh) = (Title, Text, Tip);
        OnGone = popup.Animation_Inactive;
        return popup;
    }

    private void Show(Film shown, bool on)
    {
        if (!on)
            return;
        (film, filmStart) = (shown, Clock.UnscaledTime);
        // The words before may still have stood there.
        (unread, astray) = (TimeToRead, 0);
    }

    protected override void Want(bool wanted)
    {
        base.Want(wanted);
        if (wanted)
            (unread, astray) = (TimeToRead, 0);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        unread = astray = 0;
    }

    protected override void OnLateFrame()
    {
        // Once gone it does not come back with the next hook: the task may have been done.
        if (!IsWanted && !Lingers)
            unread = 0;
        Remind();
        base.OnLateFrame();
        if (Shown == 0)
            return;
        solid = Maths.MoveTowards(solid, IsWanted ? 1 : SolidInFlight, Clock.UnscaledDeltaTime);
        Player?.Get<Hints>()?.GiveWay();
        if (World.Headset.HasFocus)
            unread -= Clock.UnscaledDeltaTime;
    }

    // Once for each point, or it would pester whoever does well where none are earned, as on a course.
    private void Remind()
    {
        long last = points;
        points = ScoreManager.Instance?.points ?? 0;
        if (points != last)
            astray = 0;
        if (!IsUnderWay || IsWanted || Lingers || astray > Patience)
            return;
        astray += Clock.DeltaTime;
        if (astray > Patience)
            (unread, filmStart) = (TimeToRead, Clock.UnscaledTime);
    }

    protected override void Draw(Canvas canvas)
    {
        var area = Rect.Around(Vector2.Zero, Size.X, Size.Y);
        canvas.Box(area, Paint.Down(MenuColors.Glass.WithAlpha(0.82f * solid), MenuColors.DeepGlass.WithAlpha(0.9f * solid)), Corner);
        canvas.Frame(area, 2.5f, Paint.Down(MenuColors.Light.WithAlpha(0.7f), MenuColors.Light.WithAlpha(0.1f)), Corner);
        if (film is not null)
        {
            using var there = canvas.Move(new Vector2(-Width / 2 + Margin + FilmWidth / 2, -Margin / 2));
            FilmScreen.Draw(canvas, film, (float)(Clock.UnscaledTime - filmStart), FilmWidth);
        }
        float left = -Width / 2 + Margin + (film is null ? 0 : FilmWidth + Margin);
        bool hasTitle = title.Text != "";
        if (hasTitle)
            canvas.Text(title.Text, new Vector2(left, -Height / 2 + Margin * 1.4f), TitleStyle);
        var style = TextStyle with { WrapWidth = Width / 2 - left - Margin };
        float height = TextMetrics.Measure(text.Text, style).Y;
        if (hasTitle && height > RoomBelowTitle)
            style.Size *= RoomBelowTitle / height;
        canvas.Text(text.Text, new Vector2(left, hasTitle ? Margin * 0.7f : 0), style);
        if (tip.Text != "")
            canvas.Text(tip.Text, new Vector2(left, Height / 2 - Margin), TipStyle);
    }

    /// <summary>Keeps a text for whoever draws it.</summary>
    private sealed class Words : Component, ITextElement
    {
        public string Text { get; set; } = "";
    }
}
