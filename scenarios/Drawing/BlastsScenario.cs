/*
 * Measures how long a blast hides what is behind it and how white it makes the picture. Script
 * first looks at the wall without a blast, to learn how far its two colours lie apart, then lets
 * Watch set off each kind twice, plain and with softened flashes. In every frame Look draws the
 * same moment before both colours, and BlindShare counts the pixels in which they can hardly be
 * told apart. Watch keeps the worst results in fields, and Script checks them at the end. When
 * nothing is measured, Watch only marks a few frames as pictures.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Style;

namespace Vorax.Scenarios;

/// <summary>
/// Blasts close by, before a wall that is dark in one picture and bright in the next. Where both look alike nobody could see who comes
/// from there, whether the blast burns the picture out or covers it.
/// </summary>
public sealed class BlastsScenario : Scenario
{
    private const float Away = 10;
    private const float WallAway = 90;
    private const float Watched = 1.6f;

    /// <summary>Of the picture's width and height: where one aims.</summary>
    private const float Middle = 0.5f;

    /// <summary>Of the difference that it makes without a blast, what is enough to see by.</summary>
    private const float Enough = 0.3f;

    // What a blast may do.
    private const float MostBlind = 1 / 3f;
    /// <summary>
    /// Seconds without a break; one picture that can be seen through starts the count anew.
    /// </summary>
    private const float LongestBlind = 0.3f;

    /// <summary>How bright is white, and how much of the picture may become so where somebody wants no flashes.</summary>
    private const float White = 0.85f;
    /// <summary>
    /// Checked for softened flashes only; for the others the share is just reported.
    /// </summary>
    private const float MostWhite = 0.1f;

    private static readonly Color Dark = Color.Hex("#26404A");
    private static readonly Color Bright = Color.Hex("#5E8C8C");

    /// <summary>
    /// Each entry hangs its effect on an object that Watch has already placed, so a kind needs no
    /// position, and the name becomes part of the figures' names.
    /// </summary>
    private static readonly (string Name, Action<GameObject> Make)[] Kinds =
    [
        ("mine", static on => Explosions.AddTo(on, EnemyPalette.Coral, MineTemplate.Range)),
        ("missile", static on => Explosions.AddTo(on, EnemyPalette.Violet, 12)),
        ("grenade", static on => Explosions.AddTo(on, PlayerColors.Grenade, 18)),
        ("great missile", static on => Explosions.AddTo(on, EnemyPalette.Coral, 30)),
        ("death", static on => EffectLibrary.Explosion(on, EnemyPalette.Coral, 2.4f)),
        ("great death", static on => EffectLibrary.Explosion(on, EnemyPalette.Coral, 6)),
        ("seven mines", static on =>
        {
            // Rows of three, 9 apart: mines 0 to 2 lie at y = -9 with x = -9, 0 and 9, mines 3 to
            // 5 at y = 0, and the last one alone at (-9, 9).
            for (int i = 0; i < 7; i++)
                Explosions.AddTo(new GameObject("Mine", on) { LocalPosition = new(i % 3 * 9 - 9, i / 3 * 9 - 9, 0) }, EnemyPalette.Coral, MineTemplate.Range);
        }),
    ];

    /// <summary>Frames after it went off that are worth a picture.</summary>
    private static readonly int[] Pictured = [3, 12, 36];

    private readonly SmallEye eye = new(320, 180);
    /// <summary>
    /// Unlit, so that no light of a blast changes the wall itself and only what is drawn before it
    /// counts.
    /// </summary>
    private readonly Material wall = new(Shaders.Unlit);
    private Vector3[] dark = [];
    private Vector3[] bright = [];
    private float clear;
    /// <summary>
    /// Counts pictures over all kinds, not blasts.
    /// </summary>
    private int whiteOut;
    private (float Seconds, string Name) longest;
    private (float Share, string Name) whitest;

    public override string Name => "blasts";

    public override string About => "how long a blast close by hides what is behind it, and how white it makes the picture";

    public override float Seconds => 200;

    public override void Build()
    {
        (dark, bright) = (eye.NewPicture(), eye.NewPicture());
        World.Drawing.Atmosphere.Use(Palette.Dusk);
        World.Create("Camera").Add<Camera>();
        var form = new MeshBuilder().Box(new(0, 0, WallAway), new(400, 300, 1)).Build("Wall");
        World.Create("Wall").Add<MeshRenderer>().Show(form, wall);
        wall.Color = Dark;
    }

    public override void Finish() => eye.Dispose();

    public override IEnumerator<Wait> Script()
    {
        // Has to come before the first blast, as the two pictures are the measure for all later
        // ones.
        if (Measures)
            Look();
        // One pixel is enough, because the wall has a single colour.
        clear = Vector3.Distance(dark[0], bright[0]);
        foreach (var (name, make) in Kinds)
        {
            yield return Wait.Run(Watch(name, make, isSoft: false));
            yield return Wait.Run(Watch(name, make, isSoft: true));
        }
        Figure("white_out", whiteOut, $"pictures with more than a third of the middle lost for longer than {LongestBlind} s");
        Check("white_out", whiteOut == 0, $"{longest.Seconds:0.00} s by {longest.Name}");
        Check("soft_flashes", whitest.Share <= MostWhite, $"{whitest.Share:0.00} of the picture is white by {whitest.Name}");
    }

    private IEnumerator<Wait> Watch(string name, Action<GameObject> make, bool isSoft)
    {
        // Set for each blast anew, since the setting stays in the world after the one before.
        World.Drawing.Screen.SoftensFlashes = isSoft;
        var blast = World.Create(name);
        blast.Position = new Vector3(0, 0, Away);
        make(blast);
        (float inARow, float blind, float white) = (0, 0, 0);
        for (int frame = 0; frame < Watched * FrameRate; frame++)
        {
            yield return Wait.Frame;
            if (!Measures)
            {
                if (Pictured.Contains(frame))
                    Mark($"{name}{(isSoft ? " soft" : "")} {frame}");
                continue;
            }
            Look();
            // The darkest channel decides, so a glaring red or yellow is not white. The picture
            // with the bright wall is used, and the largest share of any frame is kept.
            white = Math.Max(white, bright.Count(static pixel => Math.Min(pixel.X, Math.Min(pixel.Y, pixel.Z)) > White) / (float)bright.Length);
            // Adds the time of one frame for as long as more than a third of the middle is lost.
            inARow = BlindShare() > MostBlind ? inARow + 1 / FrameRate : 0;
            blind = Math.Max(blind, inARow);
            // Only what goes beyond the limit counts: 0.4 s of blindness in a row adds the
            // pictures of its last 0.1 s.
            whiteOut += inARow > LongestBlind ? 1 : 0;
        }
        // Otherwise what is left of this blast would be seen in the pictures of the next.
        blast.Destroy();
        string figure = name.Replace(' ', '_') + (isSoft ? "_soft" : "");
        Figure($"blind_{figure}", blind, "s");
        Figure($"white_{figure}", white, "of the picture");
        longest = blind > longest.Seconds ? (blind, name) : longest;
        whitest = isSoft && white > whitest.Share ? (white, name) : whitest;
    }

    /// <summary>
    /// No frame passes between the two pictures, so the blast stands still and only the wall
    /// differs. The wall stays bright afterwards.
    /// </summary>
    private void Look()
    {
        wall.Color = Dark;
        eye.Look(World, dark);
        wall.Color = Bright;
        eye.Look(World, bright);
    }

    private float BlindShare()
    {
        int blind = 0;
        int all = 0;
        // Half of the width and of the height is left: of 320 by 180 pixels, x from 80 to 239 and
        // y from 45 to 134. That makes 14,400 pixels, and more than 4,800 blind ones are too many.
        int left = (int)(eye.Width * (1 - Middle) / 2);
        int low = (int)(eye.Height * (1 - Middle) / 2);
        for (int y = low; y < eye.Height - low; y++)
        {
            // A pixel is blind when less than 0.3 of the wall's clear difference is left in it.
            // Glare that swallows both colours and smoke that covers them come out the same.
            for (int x = left; x < eye.Width - left; x++, all++)
                blind += Vector3.Distance(dark[y * eye.Width + x], bright[y * eye.Width + x]) < clear * Enough ? 1 : 0;
        }
        return blind / (float)all;
    }
}
