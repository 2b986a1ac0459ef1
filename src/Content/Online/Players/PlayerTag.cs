/*
 * Draws a name, a score, a level and two bars above another player and turns them to the main
 * camera. AddTo builds the objects once; Show then expects one call per frame, since it moves the
 * fade by the frame's time. Show places and sizes the tag, works out whether it must give way to a
 * race or to a nearer player, and then updates texts and bars. Level and score remember what they
 * last showed, so their texts are made anew only on a change.
 */
using System.Globalization;

namespace Vorax.Content.Online;

/// <summary>Who that is, and how he fares: his name from far, his health and shield from nearby.</summary>
internal sealed class PlayerTag : Component
{
    private const float AboveTop = 0.36f;
    private const float Size = 0.1f;
    /// <summary>
    /// The tag grows with distance so that it stays readable: 0.275 at 10 metres, 1.85 at 100.
    /// </summary>
    private const float SizePerMetre = 0.0175f;

    /// <summary>Metres at which a name begins to fade, and is gone.</summary>
    private const float FadesFrom = 110;
    private const float GoneFrom = 170;
    private const float BarsUntil = 60;

    // Nearer than that to each other, seen from the eye, two names cannot be read: the one behind goes.
    private const float NameWidth = 0.08f;
    private const float NameHeight = 0.035f;
    /// <summary>
    /// A full fade takes a fifth of a second.
    /// </summary>
    private const float FadesPerSecond = 5;
    private const float BarWidth = 3.4f;

    /// <summary>Cosine of the angle around the aim that a racer has to himself.</summary>
    private static readonly float LineOfFlight = MathF.Cos(9 * Maths.DegreesToRadians);

    /// <summary>
    /// Runs from x = 0 to 1, so a bar scaled in x keeps its left end in place and shrinks from the
    /// right.
    /// </summary>
    private static readonly Mesh Line = new MeshBuilder().Face(new(0, -0.5f, 0), new(0, 0.5f, 0), new(1, 0.5f, 0), new(1, -0.5f, 0)).Build("Bar");
    private static readonly Material Ground = Paint(Color.Hex("#14162699"));
    private static readonly Material Health = Paint(Color.Hex("#FF6B75"));
    private static readonly Material Shield = Paint(SharedHud.Shield);

    private TextRenderer words = null!;
    private TextRenderer level = null!;
    /// <summary>
    /// Null until the first call, so that level 0 is written too.
    /// </summary>
    private ulong? shownLevel;
    private TextRenderer score = null!;
    private int? shownScore;
    private GameObject bars = null!;
    private GameObject health = null!;
    private GameObject shield = null!;
    /// <summary>
    /// How far the tag is shown, from 0 to 1, apart from its distance. It is kept between frames so
    /// that the fade can go on from where it was.
    /// </summary>
    private float clear = 1;

    public static PlayerTag AddTo(GameObject look)
    {
        var root = new GameObject("Tag", look);
        var tag = root.Add<PlayerTag>();
        tag.words = new GameObject("Name", root) { LocalPosition = new(0, 0.35f, 0) }.Add<TextRenderer>();
        tag.words.Style = new TextStyle(1) { Align = TextAlign.Center, Anchor = TextAnchor.Baseline, HasTags = false, Outline = Color.Hex("#141626CC"), OutlineWidth = 0.09f };
        tag.score = new GameObject("Score", root) { LocalPosition = new(0, 1.45f, 0) }.Add<TextRenderer>();
        tag.score.Style = tag.words.Style with { Size = 1.5f };
        tag.bars = new GameObject("Bars", root);
        tag.level = new GameObject("Level", tag.bars) { LocalPosition = new(-BarWidth / 2 - 0.2f, 0, 0) }.Add<TextRenderer>();
        tag.level.Style = tag.words.Style with { Size = 0.75f, Align = TextAlign.Right, Anchor = TextAnchor.Middle };
        // Replaces the scale that AddBar set. With its start 0.06 further left, the ground stands
        // out 0.06 at each end of a full bar.
        AddBar(tag.bars, Ground, 0, 0.36f).LocalScale = new Vector3(BarWidth + 0.12f, 0.48f, 1);
        tag.health = AddBar(tag.bars, Health, -0.07f, 0.2f);
        tag.shield = AddBar(tag.bars, Shield, 0.12f, 0.1f);
        return tag;
    }

    /// <param name="scale">How much larger he is drawn than he is.</param>
    public void Show(NetworkedPlayerData? record, Vector3 top, float scale, Color color)
    {
        if (record is null || World.Drawing.MainCamera is not { } camera)
        {
            // A scale of zero hides the tag and leaves it active; the next call with a record and
            // a camera sets the scale again.
            Object.LocalScale = Vector3.Zero;
            return;
        }
        var way = top - camera.Position;
        float distance = way.Length();
        float size = Size + distance * SizePerMetre;
        Object.SetPose(top + new Vector3(0, AboveTop * scale, 0), Maths.LookRotation(way));
        // Divides by the scale at which the figure is drawn, so that the tag does not grow with
        // it. At 40 metres size is 0.8, and a figure of scale 2 gets 0.4.
        Object.LocalScale = new Vector3(size / scale);
        words.Text = record.nickName.Value ?? "";
        words.Color = Color.Lerp(color, Color.White, 0.35f);
        var player = record.Get<NetworkedPlayer>()!;
        clear = Maths.MoveTowards(clear, IsInTheWay(way / distance, camera) || IsBehindAnother(player, camera.Position) ? 0 : 1, FadesPerSecond * Clock.DeltaTime);
        // Distance fades the name alone: at 140 metres it has half its alpha, while the score
        // follows just clear.
        words.Alpha = clear * (1 - Maths.InverseLerp(FadesFrom, GoneFrom, distance));
        score.Alpha = clear;
        ShowScore(player);
        // The bars do not fade; they stay until clear has reached 0.
        bars.SetActive(distance < BarsUntil && clear > 0);
        ShowLevel(record.playerLevel.Value.level);
        Fill(health, Share(record.health, record.healthMax), 0.2f);
        Fill(shield, Share(record.shield, record.shieldMax), 0.1f);
    }

    /// <summary>
    /// The way must have length 1, as the dot is compared with a cosine, about 0.988 for 9 degrees.
    /// </summary>
    private static bool IsInTheWay(Vector3 way, Camera camera) =>
        GameEventManager.Instance?.localEvent is RaceGameEvent { state: GameEventState.Started } && Vector3.Dot(way, camera.Object.Forward) > LineOfFlight;

    /// <summary>
    /// Compares directions from the eye, not places. Of two players at 50 metres or so, the farther
    /// loses his name if they are less than about 4 metres apart sideways and 1.75 in height.
    /// </summary>
    private static bool IsBehindAnother(NetworkedPlayer player, Vector3 eye)
    {
        if (player.avatar is not { } avatar)
            return false;
        var way = avatar.Position - eye;
        float distance = way.Length();
        var across = Maths.NormalizeSafely(Vector3.Cross(Vector3.UnitY, way));
        foreach (var body in EntityManager.Instance!.players)
        {
            var other = body.Position - eye;
            float nearer = other.Length();
            // Skipping equal distances also skips the player himself, whose avatar is among these
            // bodies. As the farther one alone gives way, two names cannot hide each other.
            if (body is not RemotePlayer || nearer >= distance || Vector3.Dot(other, way) < 0)
                continue;
            var apart = other / nearer - way / distance;
            if (MathF.Abs(Vector3.Dot(apart, across)) < NameWidth && MathF.Abs(apart.Y) < NameHeight)
                return true;
        }
        return false;
    }

    // His points, or his place, as long as an event runs.
    private void ShowScore(NetworkedPlayer player)
    {
        // Null without a started event that he takes part in, which empties the text.
        int? now = GameEventManager.Instance?.GetParticipatingGameEvent(player) is { state: GameEventState.Started } running
            ? running.GetPlayerScore(player)
            : null;
        if (shownScore == now)
            return;
        shownScore = now;
        score.Text = now?.ToString(CultureInfo.InvariantCulture) ?? "";
    }

    private void ShowLevel(ulong number)
    {
        if (shownLevel == number)
            return;
        shownLevel = number;
        level.Text = number.ToString(CultureInfo.InvariantCulture);
        level.Color = FlyerSuit.Colors.GetLevelColor(number);
    }

    /// <summary>
    /// A maximum of 0 gives an empty bar instead of a division by zero.
    /// </summary>
    private static float Share(float value, float most) => most > 0 ? Math.Clamp(value / most, 0, 1) : 0;

    private static void Fill(GameObject bar, float share, float height) => bar.LocalScale = new Vector3(BarWidth * share, height, 1);

    private static GameObject AddBar(GameObject to, Material material, float height, float thickness)
    {
        bool isGround = material == Ground;
        // The tag's z points away from the eye, so 0.01 puts the ground behind the bars.
        var bar = new GameObject("Bar", to)
        {
            LocalPosition = new Vector3(-BarWidth / 2 - (isGround ? 0.06f : 0), height, isGround ? 0.01f : 0),
            LocalScale = new Vector3(BarWidth, thickness, 1),
        };
        bar.Add<MeshRenderer>().Show(Line, material);
        return bar;
    }

    private static Material Paint(Color color) => new Material(Shaders.Veil, "Bar").With(Shaders.BaseColor, color);
}
