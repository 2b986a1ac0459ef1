/*
 * Walks through one stage act by act: the script puts something up, waits, marks it and takes it
 * away before the next act. Canvas pages are drawn anew in every late frame by a painter object
 * that calls whatever routine the sheet field holds, so changing that field changes the page.
 * World objects are collected in a list instead, and Clear destroys them and drops the page in one
 * go. The stage, the camera and the painter stay throughout. The last act fills the stage with
 * fountains and measures what a frame costs in time and garbage.
 */
using Vorax.Content;
using Vorax.Content.Style;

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
    /// The routine that draws the current canvas page; null leaves the canvases untouched. The
    /// script swaps it while the painter keeps running.
    /// </summary>
    private Action? sheet;

    public override string Name => "effects";

    public override string About => "letters, sheets, ropes, trails and explosions";

    public override void Build()
    {
        BuildStage();
        // The lambda reads the field at each call and so sees later pages. Handing over the value
        // of sheet here would fix it at null, as the script has not run yet.
        World.Create("painter").Add<Painter>().Paint = () => sheet?.Invoke();
    }

    public override IEnumerator<Wait> Script()
    {
        // A page is set one frame before its mark, so that the painter has had a late frame to
        // draw it, and stays one frame after it.
        sheet = ShowLetters;
        yield return Wait.Frame;
        Mark("letters");
        yield return Wait.Frame;
        sheet = ShowIcons;
        yield return Wait.Frame;
        Mark("icons");
        yield return Wait.Frame;
        sheet = ShowHud;
        yield return Wait.Frame;
        Mark("hud");
        yield return Wait.Frame;
        // No Clear is needed here: the pages so far own no world objects, so dropping the drawing
        // routine is enough.
        sheet = null;
        ShowRopes();
        // Longer than the 0.5 that the comet's trail gets as its Time.
        yield return Wait.Seconds(0.6f);
        Mark("ropes");
        yield return Wait.Frame;
        // Clear has to come before ShowSigns, which sets sheet to the board's page; the other way
        // round the page would be dropped at once.
        Clear();
        ShowSigns();
        yield return Wait.Seconds(0.1f);
        Mark("signs in the world");
        yield return Wait.Frame;
        Clear();
        ShowHands(tension: 0.1f);
        yield return Wait.Seconds(0.1f);
        Mark("loose ropes in both hands");
        yield return Wait.Frame;
        Clear();
        ShowHands(tension: 1);
        yield return Wait.Seconds(0.1f);
        Mark("tight ropes in both hands");
        yield return Wait.Frame;
        Clear();
        ShowBlocks();
        yield return Wait.Seconds(0.07f);
        Mark("blocks begin");
        // The waits add up: the same blocks are marked about 0.07 and then 0.27 seconds after they
        // were made.
        yield return Wait.Seconds(0.2f);
        Mark("blocks");
        yield return Wait.Frame;
        Clear();
        var blast = World.Create("blast");
        // Made here and not in a Show method, so it is put in the list by hand for Clear to find.
        shown.Add(blast);
        blast.Position = new Vector3(0, 5, 0);
        EffectLibrary.Explosion(blast, Ember, 3);
        yield return Wait.Frame;
        Mark("explosion begins");
        // Counted from the start of the explosion, the later marks fall at about 0.12, 0.42 and
        // 0.92 seconds.
        yield return Wait.Seconds(0.12f);
        Mark("explosion");
        yield return Wait.Seconds(0.3f);
        Mark("explosion fades");
        yield return Wait.Seconds(0.5f);
        Mark("explosion ends");
        yield return Wait.Frame;
        Clear();
        var flight = StartFlight(speed: 90);
        yield return Wait.Seconds(0.8f);
        Mark("ninety metres a second");
        yield return Wait.Frame;
        // Ending the flight runs its OnDestroy, which puts the camera back before the crowd is
        // made in front of it. The rider itself is still in the list and goes with Clear.
        flight.Destroy();
        Clear();
        MakeCrowd();
        // Longer than the fountains' particle life of 1, so the first particles have already died
        // and the number alive is level when measuring starts.
        yield return Wait.Seconds(1.5f);
        Mark("crowd");
        yield return Wait.Frame;
        var meter = Measure();
        yield return Wait.Seconds(1);
        // Read before the particles are counted, so that the counting and the reports stay out of
        // the measured span.
        var cost = meter.Read();
        int particles = 0;
        // Adds up all particle systems of the world, not just those of the fountains.
        foreach (var system in World.Effects.Particles)
            particles += system.Count;
        Figure("particles", particles, "");
        Figure("frame_time", cost.Milliseconds, "ms");
        Figure("frame_garbage", cost.Bytes, "bytes");
        // Garbage alone decides the result; the particle count and the frame time are only
        // reported.
        Check("no_garbage", cost.Bytes < 1, "effects must not allocate");
    }

    /// <summary>
    /// Sends a rider along z with the camera on it. At 90 metres a second it covers 72 metres in
    /// the 0.8 seconds the script waits, from z -120 to about -48, still well before the pillars at
    /// z 22.
    /// </summary>
    private Flight StartFlight(float speed)
    {
        var rider = World.Create("rider");
        shown.Add(rider);
        rider.Position = new Vector3(0, 12, -120);
        var wind = EffectLibrary.Wind(rider, Paper, 14);
        // Tied to distance, so a faster flight gives more of it in the same time: 6 a metre at 90
        // metres a second are 540 a second.
        wind.RatePerMetre = 6;
        wind.LengthFactor = speed;
        var flight = rider.Add<Flight>();
        // Relies on the camera from BuildStage. It has to be set right after Add, because Flight
        // reads it when it starts.
        flight.Eye = World.Drawing.MainCamera!.Object;
        flight.Speed = speed;
        return flight;
    }

    /// <summary>
    /// Load for the measurement: 40 fountains at 500 particles a second and a life of 1 settle at
    /// about 500 each, some 20,000 together. The capacity of 1000 leaves room for twice that.
    /// </summary>
    private void MakeCrowd()
    {
        for (int i = 0; i < 40; i++)
        {
            var fountain = World.Create("fountain");
            shown.Add(fountain);
            // Eight columns and five rows, 4 apart, with x from -14 to 14 and z from 0 to 16.
            // Fountain 13 has column 5 and row 1 and stands at x 6, z 4.
            fountain.Position = new Vector3(i % 8 * 4 - 14, 0, i / 8 * 4);
            // The hue runs from 0 to 0.975, so no two fountains share one. The 0 stands where
            // ShowBlocks passes 50; here the particles come from the looping rate set below.
            var sparks = EffectLibrary.Sparks(fountain, Color.FromHsv(i / 40f, 0.7f, 1), 0, 12);
            sparks.Shape = EmissionShape.Cone(20);
            // Turns forward to straight up, so that the cone sprays upwards.
            fountain.Rotation = Maths.Euler(-90, 0, 0);
            sparks.Loops = true;
            sparks.RatePerSecond = 500;
            sparks.Capacity = 1000;
            sparks.Life = 1;
            fountain.Add<TrailRenderer>();
        }
    }

    /// <summary>
    /// World objects of the current act. Whoever creates one adds it here, unless it hangs under an
    /// object that is already in the list.
    /// </summary>
    private readonly List<GameObject> shown = [];

    /// <summary>
    /// Ends an act. The page goes too, because ShowBoard draws on the canvas of a board that is
    /// destroyed here. Emptying the list keeps the next call from destroying the same objects
    /// again.
    /// </summary>
    private void Clear()
    {
        sheet = null;
        foreach (var thing in shown)
            thing.Destroy();
        shown.Clear();
    }

    /// <summary>
    /// Nothing made here enters the shown list, so it outlasts every Clear.
    /// </summary>
    private void BuildStage()
    {
        var air = World.Drawing.Atmosphere;
        air.SkyTop = Night;
        air.SkyHorizon = Color.Hex("#3A2A7A");
        air.SkyBottom = Night;
        air.AmbientTop = Color.Hex("#5E6BD8") * 0.4f;
        air.AmbientBottom = Color.Hex("#3A2A7A") * 0.3f;
        air.FogStart = 60;
        air.FogEnd = 500;
        air.FogColor = Color.Hex("#3A2A7A");
        World.Drawing.Sky = new Material(Shaders.Sky);
        var sun = World.Create("Sun");
        sun.Rotation = Maths.Euler(40, 200, 0);
        sun.Add<Light>().Color = Color.Hex("#9FB4FF") * 1.2f;
        var eye = World.Create("Camera");
        eye.Add<Camera>();
        // Other methods count on this place: the signs subtract 18 from their depth, and the ropes
        // in both hands start 0.6 in front of it.
        eye.SetPose(new Vector3(0, 5, -18), Maths.LookRotation(new Vector3(0, 0, 1)));
        var ground = new MeshBuilder();
        // Two high and centred at -1, so its top lies at y 0, where the pillars of height 12
        // centred at 6 stand.
        ground.Box(new Vector3(0, -1, 40), new Vector3(200, 2, 200));
        // Seven pillars, 9 apart, from x -27 to 27.
        for (int i = -3; i <= 3; i++)
            ground.Box(new Vector3(i * 9, 6, 22), new Vector3(2, 12, 2));
        var stage = World.Create("stage").Add<MeshRenderer>();
        stage.Mesh = ground.Build("stage");
        stage.Material = new Material(Shaders.Lit) { Color = Color.Hex("#39407A") };
    }

    /// <summary>
    /// Four ropes from slack to tight, each with its tension written at its end, then a coiled beam
    /// and a comet with a trail.
    /// </summary>
    private void ShowRopes()
    {
        for (int i = 0; i < 4; i++)
        {
            // Divided as a float to give 0, 0.33, 0.67 and 1; whole numbers would give 0, 0, 0 and
            // 1.
            float tension = i / 3f;
            var rope = World.Create("rope");
            shown.Add(rope);
            var line = rope.Add<RopeLine>();
            line.Look = RibbonLook.Rope;
            line.Glow = 0;
            line.WidthFactor = 0.12f;
            line.From = new Vector3(-8, 1.5f + i * 2.2f, -4 + i);
            line.To = new Vector3(6, 3.5f + i * 2.2f, 6);
            line.Tension = tension;
            line.Colors = new ColorGradient(Color.Hex("#8093B8"), Color.Hex("#8093B8"));
            line.TightColor = Ice * 5;
            // Created under the rope and therefore not added to the list. Its place is taken from
            // the rope's end, which has to be set by now.
            var label = World.Create("label", rope).Add<TextRenderer>();
            label.Position = line.To + new Vector3(2.6f, 0, 0);
            label.Text = $"tension {tension:0.0}";
            label.Style = new TextStyle(0.7f, Ice * 1.5f);
        }
        var fresh = World.Create("flying rope");
        shown.Add(fresh);
        var coil = fresh.Add<RopeLine>();
        coil.Look = RibbonLook.Beam;
        coil.WidthFactor = 0.2f;
        coil.From = new Vector3(-10, 1, -8);
        coil.To = new Vector3(-6, 11, 18);
        coil.Coil = 0.7f;
        coil.Colors = new ColorGradient(Ember * 3, Ember * 3);
        var trail = World.Create("comet").Add<Comet>();
        // The variable holds the component, while the list wants the object that carries it.
        shown.Add(trail.Object);
    }

    /// <summary>
    /// Shows single effects side by side, each under its name. The table drives everything, so a
    /// new row gets its place and label without further changes.
    /// </summary>
    private void ShowBlocks()
    {
        (string Name, Action<GameObject> Make)[] blocks =
        [
            ("Flash", static on => EffectLibrary.Flash(on, Ice, 2)),
            ("MuzzleFlash", static on => EffectLibrary.MuzzleFlash(on, Ember, 1)),
            ("Burst", static on => EffectLibrary.Burst(on, Ice, 24, 9, 0.5f)),
            ("Sparks", static on => EffectLibrary.Sparks(on, Ember, 50, 18)),
            ("Shockwave", static on => EffectLibrary.Shockwave(on, Ice, 1.6f)),
            ("Debris", static on => EffectLibrary.Debris(on, Dim, 20, 6, 0.4f)),
            ("Smoke", static on => EffectLibrary.Smoke(on, Dim, 9, 1)),
            ("Fireball", static on => EffectLibrary.Fireball(on, Ember, 10, 1)),
            ("Gather", static on => EffectLibrary.Gather(on, Ice, 1.2f)),
            ("Explosion", static on => EffectLibrary.Explosion(on, Ember, 1)),
        ];
        for (int i = 0; i < blocks.Length; i++)
        {
            var block = World.Create(blocks[i].Name);
            shown.Add(block);
            // Five to a row, 4.6 apart, rows 5 below each other. Block 7 has column 2 and row 1
            // and lands at x 0, y 3. The pose is set before Make, so that the effect starts there,
            // aimed sideways and 30 degrees up.
            block.SetPose(new Vector3((i % 5 - 2) * 4.6f, 8 - i / 5 * 5, -5), Maths.Euler(-30, 90, 0));
            blocks[i].Make(block);
            // Has no parent, unlike the ropes' labels, so it needs its own entry in the list.
            var label = World.Create("label").Add<TextRenderer>();
            shown.Add(label.Object);
            label.Position = block.Position + new Vector3(0, -2.2f, 0);
            label.Text = blocks[i].Name;
            label.Style = new TextStyle(0.5f, Dim) { Align = TextAlign.Center };
        }
    }

    private void ShowSigns()
    {
        float[] depths = [3, 8, 20, 50, 120, 250];
        for (int i = 0; i < depths.Length; i++)
        {
            var sign = World.Create("sign").Add<TextRenderer>();
            shown.Add(sign.Object);
            // Depth counts from the camera at z -18. Both offsets grow with it, so each sign keeps
            // its direction in the picture however far it is: at 20 metres x is -0.25 * 20 = -5, y
            // is 11 and z is 2.
            sign.Position = new Vector3((i * 0.3f - 0.85f) * depths[i], 5 + 0.3f * depths[i], depths[i] - 18);
            sign.Text = $"{depths[i]:0} m\n+250";
            // The size grows from 0.56 at 3 metres to 5.5 at 250, far slower than the distance, so
            // distant signs still look smaller.
            sign.Style = new TextStyle(0.5f + depths[i] * 0.02f, Paper) { Align = TextAlign.Center, Weight = TextWeight.Bold, Outline = Night, Glow = Ember };
        }
        var board = World.Create("board").Add<CanvasPanel>();
        shown.Add(board.Object);
        board.Size = new Vector2(6, 3.4f);
        board.Object.SetPose(new Vector3(5.5f, 3.4f, -8), Maths.Euler(0, 25, 0));
        // Has to be set before the page is switched on, because ShowBoard uses it without a test
        // for null.
        boardCanvas = board.Canvas;
        sheet = ShowBoard;
    }

    private Canvas? boardCanvas;

    private void ShowBoard()
    {
        var canvas = boardCanvas!;
        // The width belongs to the single canvas and the height to the type, so the layout reckons
        // from the width it finds and keeps fixed heights.
        var area = new Rect(20, 20, canvas.Width - 40, Canvas.Height - 40);
        canvas.Box(area, Paint.Down(Color.Hex("#1B2348"), Night), corner: 60);
        canvas.Frame(area, 8, Ice * 1.5f, corner: 60);
        canvas.Text("LEADERBOARD", new Vector2(canvas.Width / 2, 170), new TextStyle(110, Ice) { Align = TextAlign.Center, Tracking = 0.1f, Weight = TextWeight.Bold });
        // Three scripts in one list, so that a line without its glyphs would stand out.
        string[] names = ["ロープの達人", "Corvin", "밧줄의 왕", "Tessaly"];
        for (int i = 0; i < names.Length; i++)
        {
            float y = 330 + i * 160;
            canvas.Text($"{i + 1}", new Vector2(140, y), new TextStyle(90, Dim));
            canvas.Text(names[i], new Vector2(260, y), new TextStyle(90, Paper));
            // Made up so that the scores fall with the rank: 98 * 1234 = 120,932 for the first, 59
            // * 1234 = 72,806 for the fourth. The separators follow the current culture.
            canvas.Text($"{(98 - i * 13) * 1234:N0}", new Vector2(canvas.Width - 120, y), new TextStyle(90, Paper) { Align = TextAlign.Right });
        }
    }

    // As the player sees them: from beside the hips to hooks far ahead.
    private void ShowHands(float tension)
    {
        // Runs for -1 and 1 only, left and right; the sign mirrors the places and picks the
        // colour.
        for (int side = -1; side <= 1; side += 2)
        {
            var rope = World.Create("rope");
            shown.Add(rope);
            var line = rope.Add<RopeLine>();
            line.Look = RibbonLook.Rope;
            line.Glow = 0;
            line.WidthFactor = 0.025f;
            // Seen from the camera at (0, 5, -18) this is 0.25 to the side, 0.25 down and 0.6
            // ahead.
            line.From = new Vector3(side * 0.25f, 4.75f, -17.4f);
            line.To = new Vector3(side * 14, 24, 30);
            line.Tension = tension;
            line.Colors = new ColorGradient(Dim, Dim);
            line.TightColor = (side < 0 ? Ice : Ember) * 4;
            line.Pluck(0.2f);
        }
    }

    /// <summary>
    /// Circles on its own to draw a trail behind it. All it needs is added in OnCreate, so adding
    /// the component is enough.
    /// </summary>
    private sealed class Comet : Component
    {
        protected override void OnCreate()
        {
            var trail = Object.Add<TrailRenderer>();
            trail.WidthFactor = 0.8f;
            trail.Width = Curve.Linear(0, 1, 1, 0);
            trail.Colors = new ColorGradient(Ice * 4, Ember.WithAlpha(0));
            trail.Time = 0.5f;
            EffectLibrary.Wind(Object, Ice * 2, 1);
        }

        protected override void OnFrame()
        {
            // Taken from the clock and not summed up, so the path does not depend on the frame
            // rate. Six radians a second make a lap in about 1.05 seconds; z runs at half that
            // pace, so the whole path repeats after two laps.
            float t = (float)Clock.Time * 6;
            Position = new Vector3(9 + MathF.Cos(t) * 4, 4 + MathF.Sin(t) * 3, -2 + MathF.Sin(t * 0.5f) * 3);
        }
    }

    private void ShowLetters()
    {
        var canvas = World.Overlay.Menu;
        // Covers the whole canvas and so has to be drawn before the text.
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Night, Color.Hex("#1B1440")));
        canvas.Text("VORAX", new Vector2(90, 190), new TextStyle(170, Paper) { Weight = TextWeight.Heavy, Tracking = 0.12f, Glow = Ice.WithAlpha(0.5f) });
        canvas.Text("VORAX", new Vector2(960, 190), new TextStyle(170, Ice) { Weight = TextWeight.Thin, Tracking = 0.12f });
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
            // Converts from a canvas 1080 high to a picture 720 high: 36, 30, 24 and 21 are named
            // as 24, 20, 16 and 14 px.
            canvas.Text($"{size * 720 / 1080:0} px: The quick brown fox jumps over the lazy dog 0123456789", new Vector2(90, y), new TextStyle(size, Dim));
            canvas.Text("ロープを引いて飛べ 로프를 당겨라", new Vector2(1250, y), new TextStyle(size, Dim));
            // The step follows the size, so small lines move closer together. What comes below
            // hangs on the final y and shifts when lines are added.
            y += size * 1.7f;
        }
        canvas.Text("outlined", new Vector2(90, y + 60), new TextStyle(90, Night) { Weight = TextWeight.Bold, Outline = Ember, OutlineWidth = 0.04f });
        canvas.Text("<size=60%>small</size> <b>bold</b> <color=#FF7A3C>tagged</color>", new Vector2(600, y + 60), new TextStyle(90, Paper));
    }

    private void ShowIcons()
    {
        var canvas = World.Overlay.Menu;
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Night, Color.Hex("#1B1440")));
        int place = 0;
        // Goes through the public fields by reflection, so a new icon appears by itself.
        // GetValue(null) works for static fields only, and the cast expects each to be an Icon.
        foreach (var field in typeof(Icons).GetFields())
        {
            var icon = (Icon)field.GetValue(null)!;
            // Nine to a row: place 10 has column 1 and row 1 and is centred at (338, 370).
            var center = new Vector2(130 + place % 9 * 208, 140 + place / 9 * 230);
            canvas.Icon(icon, center, 130, Paper);
            canvas.Text($"{icon} {field.Name}", center + new Vector2(0, 100), new TextStyle(27, Dim) { Align = TextAlign.Center });
            place++;
        }
    }

    private void ShowHud()
    {
        var canvas = World.Overlay.Hud;
        canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Paint.Down(Color.Hex("#1B1440"), Night));
        var middle = canvas.Center;
        canvas.Circle(middle, 3, Paper);
        // Eight pieces of 15 degrees with gaps of 3, from 200 to 341 degrees; the first five are
        // lit.
        for (int i = 0; i < 8; i++)
            canvas.Arc(middle, 90, 7, 200 + i * 18, 215 + i * 18, i < 5 ? Ice : Dim.WithAlpha(0.3f));
        canvas.Arc(middle, 90, 7, 20, 160, Dim.WithAlpha(0.3f));
        // Laid over the dim arc before it, so the order matters. It covers 70 of its 140 degrees
        // and reads as half full.
        canvas.Arc(middle, 90, 7, 90, 160, Ember);
        canvas.Text($"{87.3f:0}", middle + new Vector2(150, 20), new TextStyle(64, Paper) { Weight = TextWeight.Light });
        canvas.Text("m/s", middle + new Vector2(240, 20), new TextStyle(26, Dim));
        canvas.Box(new Rect(120, 120, 520, 96), Paint.Across(Ember, Ember.WithAlpha(0.1f)), corner: 14, slant: 0.3f);
        canvas.Text("NEW GAME", new Vector2(170, 168), new TextStyle(44, Paper) { Anchor = TextAnchor.Middle, Tracking = 0.08f });
        canvas.Frame(new Rect(120, 240, 520, 96), 3, Ice, corner: 14, slant: 0.3f);
        canvas.Text("SETTINGS", new Vector2(170, 288), new TextStyle(44, Ice) { Anchor = TextAnchor.Middle, Tracking = 0.08f });
        // Drawn before the panel and 10 lower, so that its blurred edge shows as a shadow.
        canvas.Box(new Rect(1300, 120, 480, 300), new Paint(Color.Black.WithAlpha(0.6f), Color.Black) { Blur = 40 }, corner: 24);
        canvas.Box(new Rect(1300, 110, 480, 300), Paint.Down(Color.Hex("#2A3358"), Color.Hex("#161B33")), corner: 24);
        canvas.Frame(new Rect(1300, 110, 480, 300), 2, Dim.WithAlpha(0.5f), corner: 24);
        // The panel is 480 wide; a margin of 40 on both sides leaves the 400 to wrap at.
        canvas.Text("Pull the rope while you fall: every metre of rope becomes speed.", new Vector2(1340, 170), new TextStyle(32, Paper) { WrapWidth = 400, Anchor = TextAnchor.Top });
        canvas.Ring(new Vector2(300, 700), 120, 10, Paint.Down(Ice, Ember));
        canvas.Line(new Vector2(500, 600), new Vector2(900, 800), 6, Paint.Across(Ice, Ember));
        canvas.Circle(new Vector2(1500, 750), 150, Paint.Outward(Ice, Ice.WithAlpha(0)) with { Glow = 1 });
    }

    /// <summary>
    /// Carries a borrowed camera along z and gives it back when destroyed. Only the place is
    /// copied, so the camera keeps looking the way it did.
    /// </summary>
    private sealed class Flight : Component
    {
        public GameObject Eye = null!;
        public float Speed;
        private Vector3 home;

        /// <summary>
        /// Remembered before the first move, so that OnDestroy can restore it.
        /// </summary>
        protected override void OnStart() => home = Eye.Position;

        protected override void OnFrame()
        {
            Position += new Vector3(0, 0, Speed * Clock.DeltaTime);
            Eye.Position = Position;
        }

        protected override void OnDestroy() => Eye.Position = home;
    }

    /// <summary>
    /// Gives a plain delegate a call in every late frame; null draws nothing.
    /// </summary>
    private sealed class Painter : Component
    {
        public Action? Paint;

        protected override void OnLateFrame() => Paint?.Invoke();
    }
}
