/*
 * Builds the codex presentation, the tips and the review prompt. Each builder adds its experience
 * to the root, puts an UnlockStage on it, and then hands the experience the buttons, texts and
 * other parts it has to drive. The experience comes first because the stage subscribes to its
 * onVisible. Burst and WaitingBar are parts drawn by hand for the codex: one is started by
 * onRevealed, the other is steered through fill.
 */
using Vorax.Content.Menus;
using Vorax.Content.Sounds.Voices;

namespace Vorax.Content.Progress;

/// <summary>The presentations of what the player earns in the middle of a match or after it.</summary>
internal static class UnlockTemplates
{
    private static readonly TextStyle Title = new(0.24f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.03f };
    private static readonly TextStyle Small = new(0.08f, MenuColors.Gold) { Align = TextAlign.Left, Tracking = 0.16f };
    private static readonly TextStyle Body = new(0.098f, MenuColors.Ink) { Align = TextAlign.Left };

    public static readonly Template Codex = new("Codex unlock", BuildCodex);
    public static readonly Template ShardTip = Tip("shards", Icons.Shard, VoiceLines.InGameTips[2]);
    public static readonly Template KillstreakTip = Tip("killstreak", Icons.Gun, VoiceLines.KillStreakTip);
    public static readonly Template CompleteKillTip = Tip("complete_kill", Icons.Target);
    public static readonly Template MissileLauncherTip = Tip("missile_launcher", Icons.Bomb);
    public static readonly Template SeekboiTip = Tip("seekboi", Icons.Crosshair);
    public static readonly Template Review = new("Review prompt", BuildReview);

    private static void BuildCodex(GameObject root)
    {
        var experience = root.Add<CodexUnlockExperience>();
        var stage = new UnlockStage(root, experience);
        stage.Keep(Shade.Add(stage.Screen));
        // Has the same place as the showcase below, so that the rings surround the model; move
        // both together.
        var flash = stage.Keep(Burst.Add(stage.Screen, new Vector2(-1.15f, 0.05f)));
        // Takes the screen's FrontLayer if there is one and adds one only otherwise, so the stand
        // and the screen share it.
        experience.modelStand = Showcase.Add(stage.Screen, stage.Screen.Get<FrontLayer>() ?? stage.Screen.Add<FrontLayer>(), new Vector2(-1.15f, 0.05f), 1.9f);
        experience.titleType = stage.Say("unlock_codex_new_enemy", new Vector2(0.3f, 0.62f), Small, new Vector2(2.3f, 0.12f));
        // What is met is not known while the template is built, so title and description start
        // without an id, and the experience receives their controllers to fill them.
        experience.title = stage.Say("", new Vector2(0.3f, 0.36f), Title, new Vector2(2.4f, 0.28f));
        experience.description = stage.Say("", new Vector2(0.3f, -0.12f), Body, new Vector2(2.3f, 0.6f));
        experience.continueButton = stage.AddContinue(new Vector2(0.75f, -0.72f));
        experience.loadingBar = stage.Keep(WaitingBar.Add(stage.Screen, new Vector2(0.75f, -0.9f)));
        experience.onRevealed.Add(flash.Flash);
    }

    /// <summary>
    /// The name forms both text ids: "shards" needs unlock_tip_shards_title and unlock_tip_shards.
    /// Without a voice line audioData stays null.
    /// </summary>
    private static Template Tip(string name, Icon icon, AudioData? spoken = null) => new($"Tip {name}", root =>
    {
        var experience = root.Add<SimpleUnlockExperience>();
        experience.audioData = spoken;
        var stage = new UnlockStage(root, experience);
        // All parts of the tip are placed relative to this point, so changing it moves the tip as
        // a whole.
        var place = new Vector2(0, 0.1f);
        stage.Pane(place, new Vector2(3.1f, 0.96f), MenuColors.Gold);
        stage.Keep(Caption.Write(stage.Screen, "Sign", place + new Vector2(-1.2f, 0.04f), new TextStyle(0.42f, MenuColors.Gold) { Align = TextAlign.Center }, new Vector2(0.5f, 0.5f)))
            .Words.Text.Text = icon.ToString();
        stage.Say($"unlock_tip_{name}_title", place + new Vector2(-0.8f, 0.28f), Small with { Size = 0.11f }, new Vector2(2.2f, 0.14f));
        stage.Keep(KeyCaption.Add(stage.Screen, place + new Vector2(-0.8f, -0.03f), Body with { Size = 0.092f }, new Vector2(2.2f, 0.4f))).Say($"unlock_tip_{name}");
        experience.continueButton = stage.AddContinue(place + new Vector2(1.02f, -0.34f));
    });

    private static void BuildReview(GameObject root)
    {
        var experience = root.Add<ReviewUnlockExperience>();
        var stage = new UnlockStage(root, experience);
        stage.Pane(Vector2.Zero, new Vector2(2.5f, 1.2f), MenuColors.Light);
        stage.Say("review_prompt_title", new Vector2(0, 0.32f), Title with { Size = 0.15f, Align = TextAlign.Center }, new Vector2(2.2f, 0.2f));
        stage.Say("review_prompt_text", new Vector2(0, 0.08f), Body with { Size = 0.08f, Align = TextAlign.Center }, new Vector2(2.2f, 0.22f));
        // Both buttons go straight into the experience's fields; of the two, only the refusal is
        // marked as leading back.
        CellButton.Add(stage.Screen, "review_prompt_yes", new Vector2(-0.5f, -0.3f), new Vector2(0.9f, 0.24f), out experience.yesButton);
        CellButton.Add(stage.Screen, "review_prompt_no", new Vector2(0.5f, -0.3f), new Vector2(0.9f, 0.24f), out experience.noButton);
        experience.noButton.leadsBack = true;
    }

    /// <summary>Light behind the model: it gathers while the dark form turns, and bursts with it.</summary>
    private sealed class Burst : Appearing
    {
        private const float Seconds = 0.7f;
        private const int Rays = 14;

        /// <summary>
        /// Starts at its end, so that no burst is drawn until Flash sets it to 0. A Flash during a
        /// burst starts it over.
        /// </summary>
        private float age = Seconds;
        /// <summary>
        /// Runs on through a Flash, so the slow pulse of the ring does not jump.
        /// </summary>
        private float waited;

        public static Burst Add(GameObject parent, Vector2 place) => Add<Burst>(parent, "Burst", place);

        public void Flash() => age = 0;

        protected override void Draw(Canvas canvas)
        {
            // Unscaled time keeps the light moving while the game itself is slowed or stopped.
            age += Clock.UnscaledDeltaTime;
            waited += Clock.UnscaledDeltaTime;
            // Swings between 0.13 and 0.19 about every 3.1 seconds; doubled below, it gives the
            // ring an alpha of 0.26 to 0.38.
            float glow = 0.16f + 0.03f * MathF.Sin(waited * 2);
            canvas.Hexagon(Vector2.Zero, 1.12f, MenuColors.Light.WithAlpha(0.05f));
            canvas.Ring(Vector2.Zero, 1.12f, 0.006f, MenuColors.Light.WithAlpha(glow * 2));
            if (age >= Seconds)
                return;
            // Halfway, at 0.35 seconds, share is 0.5 and fading 0.25: the golden ring has a radius
            // of about 1.43 and a quarter of its alpha. The square root lets it shoot out fast and
            // then slow down.
            float share = age / Seconds;
            float fading = (1 - share) * (1 - share);
            canvas.Ring(Vector2.Zero, 0.3f + 1.6f * MathF.Sqrt(share), 0.05f * fading + 0.004f, MenuColors.Gold.Lit(2).WithAlpha(fading));
            for (int i = 0; i < Rays; i++)
            {
                // Every second ray is turned by a further 0.1 radians, so the gaps alternate
                // between about 0.55 and 0.35 and the star looks less regular.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Rays + (i % 2) * 0.1f);
                var way = new Vector2(cos, sin);
                // The outer end moves faster than the inner one: a ray grows from 0.3 to 0.8 in
                // length while it flies outwards and thins.
                canvas.Line(way * (0.5f + share), way * (0.8f + 1.5f * share), 0.02f * fading, MenuColors.Gold.Lit(2).WithAlpha(fading));
            }
        }
    }

    /// <summary>How long the game still waits for an answer.</summary>
    private sealed class WaitingBar : Appearing, IFillElement
    {
        private const float Width = 0.86f;

        public float fill { get; set; }

        public static WaitingBar Add(GameObject parent, Vector2 place) => Add<WaitingBar>(parent, "Waiting", place);

        protected override void Draw(Canvas canvas)
        {
            // The bar shows what is left: a fill of 0.25 leaves 0.645 of its 0.86, and the left
            // end stays where it is. At 0 nothing is drawn, so the bar is absent until waiting has
            // begun.
            if (fill > 0)
                canvas.Box(new Rect(-Width / 2, -0.006f, Width * (1 - fill), 0.012f), MenuColors.Light.WithAlpha(0.6f), 0.006f);
        }
    }
}
