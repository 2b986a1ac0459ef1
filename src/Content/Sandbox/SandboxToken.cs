/*
 * Builds the shootable discs of the sandbox from shared meshes and materials. Add comes first: it
 * makes the target, the rim, the pane and a hidden lock, and stores them in the SpawnTargetIcon.
 * The Show methods, AddCount and AddTitle then find their places through those fields. Signs and
 * models hang on the pane below Icon, while counts and titles hang on Face beside it.
 */
using Vorax.Content.Progress;

namespace Vorax.Content.Sandbox;

/// <summary>One thing on the sandbox's boards: a lit disc with a model before it. Shoot it, and its station acts.</summary>
internal static class SandboxToken
{
    /// <summary>
    /// Also sets the size of the collider and how far down the texts hang, so they follow when it
    /// changes.
    /// </summary>
    private const float Radius = 4;

    /// <summary>Of the model: it may stand out a little.</summary>
    private const float ShownSize = 5.4f;

    private static readonly Color Light = MenuColors.Light;

    private static readonly Material Disc = new Material(Shaders.Lit, "Sandbox disc").With(Shaders.EmissionColor, Color.Lerp(MenuColors.Glass, Light, 0.28f));
    private static readonly Material Metal = new(Shaders.Lit, "Sandbox token");
    private static readonly Material Glow = Halo.Of(Light.Lit(0.16f), 14, 0.012f, isBehind: true, reach: 220);

    /// <summary>
    /// One bolt is made at the top, reaching through the rim from z -0.6 to 0.6, and repeated six
    /// times around the axis.
    /// </summary>
    private static readonly Mesh Rim = new MeshBuilder()
        .Paint(PlayerColors.Metal).Torus(Vector3.Zero, Vector3.UnitZ, Radius, 0.4f, 6, 4)
        .Paint(PlayerColors.Trim).Around(Vector3.UnitZ, 6, static bolt => bolt.Crystal(new(0, Radius, -0.6f), new(0, Radius, 0.6f), 0.5f, 4))
        .Build("Token rim");

    /// <summary>
    /// The profile runs from the axis out to the radius and back, which closes the front, the edge
    /// and the back of a slab between z 0.1 and 0.3.
    /// </summary>
    private static readonly Mesh Pane = new MeshBuilder().Paint(MenuColors.Glass.Lit(3))
        .Lathe(new(0, 0, 0.1f), new(0, 0, 0.3f), 6, new(0, 0), new(Radius, 0), new(Radius, 1), new(0, 1))
        .Build("Token pane");

    /// <summary>
    /// The shackle starts at y 0.2, just inside the body, whose top is at 0.3, so no gap shows
    /// between them.
    /// </summary>
    private static readonly Mesh Lock = new MeshBuilder()
        .Paint(MenuColors.Faint).Box(new(0, -0.7f, 0), new(2.6f, 2, 0.9f), 0.2f)
        .Tube([new(-0.8f, 0.2f, 0), new(-0.8f, 1.2f, 0), new(-0.4f, 1.9f, 0), new(0.4f, 1.9f, 0), new(0.8f, 1.2f, 0), new(0.8f, 0.2f, 0)], 0.22f, 5)
        .Build("Lock");

    /// <summary>
    /// Clear at both ends, so a click flashes up quickly, fades slowly and leaves no tint behind.
    /// </summary>
    private static readonly ColorGradient Flash = new((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>A token without a model, to be filled below <see cref="SpawnTargetIcon.icon"/>.</summary>
    /// <param name="board">The boards.</param>
    /// <param name="place">Seen from them.</param>
    public static SpawnTargetIcon Add(GameObject board, Vector3 place) => Add<HitTarget>(board, place);

    /// <summary>The same with a target that does something by itself.</summary>
    public static SpawnTargetIcon Add<T>(GameObject board, Vector3 place) where T : HitTarget, new()
    {
        var token = new GameObject("Token", board) { Layer = Layers.Enemy, LocalPosition = place };
        token.Add<FacePlayer>();
        var area = token.Add<BoxCollider>();
        area.Size = new Vector3(Radius * 2, Radius * 2, 1);
        var body = token.Add<Body>();
        // Kinematic and without gravity, the token stays where the board puts it, whatever hits
        // it.
        body.Kinematic = true;
        body.UseGravity = false;
        // Callers ask for the target as HitTarget, whatever T is, and hang their action on its
        // onDamaged. The flash on damage is off because the icon has a click flash of its own.
        token.Add<T>().flashDamage = false;
        Halo.AddTo(token, Glow);

        // One reads what looks away from him.
        var face = new GameObject("Face", token) { LocalRotation = Maths.Euler(0, 180, 0) };
        var icon = token.Add<SpawnTargetIcon>();
        icon.clickFlashGradient = Flash;
        icon.clickFlashSpeed = 0.25f;
        icon.hoveredAnimationSpeed = 0.15f;
        icon.tokenRenderer = new GameObject("Rim", face).Add<MeshRenderer>().Show(Rim, Metal);
        icon.icon = new GameObject("Icon", face);
        var pane = new GameObject("Pane", icon.icon);
        icon.iconBackgroundRenderer = pane.Add<MeshRenderer>().Show(Pane, Disc);
        icon.iconLocked = AddLock(face, Vector3.Zero);
        // The lock starts hidden; a token shows its icon until something switches iconLocked on.
        icon.iconLocked.SetActive(false);
        return icon;
    }

    /// <summary>Stands for what the player has not met yet.</summary>
    public static GameObject AddLock(GameObject on, Vector3 place)
    {
        var shown = new GameObject("Lock", on) { LocalPosition = place };
        shown.Add<MeshRenderer>().Show(Lock, Metal);
        return shown;
    }

    /// <summary>
    /// Needs a token from Add, since the sign hangs on its pane. At z -0.4 it stands clear of the
    /// pane's front at 0.1. The renderer is returned so that a caller can recolour the sign later,
    /// as the endless token does.
    /// </summary>
    public static TextRenderer Show(SpawnTargetIcon icon, Icon sign)
    {
        var shown = Write(new GameObject("Sign", icon.iconBackgroundRenderer!.Object) { LocalPosition = new(0, 0, -0.4f) }, 4);
        shown.Text = sign.ToString();
        return shown;
    }

    /// <summary>Puts what a template looks like before the disc, whatever its size.</summary>
    public static void Show(SpawnTargetIcon icon, Template template)
    {
        // A template without a visible body leaves the disc bare.
        if (Portrait.BodyOf(template) is not { } body)
            return;
        // Two objects share the work: this one turns, and the one inside shifts the mesh so that
        // its middle lies on the axis. With a single object an off-centre model would swing around
        // instead of spinning in place.
        var turning = new GameObject("Model", icon.iconBackgroundRenderer!.Object) { LocalPosition = new(0, 0, -2.4f) };
        turning.Add<RotationalMovement>().rotationRate = new Vector3(0, 45, 0);
        var size = body.Mesh!.Bounds.Size;
        // The longest side becomes 5.4. A mesh of 2 by 3 by 1 is scaled by 1.8, and if its centre
        // lies at y 1.5 it moves down by 2.7. Only the body's own mesh is measured and shown,
        // without the specimen's other parts, its scale or its rotation.
        var shown = new GameObject("Look", turning) { LocalScale = new Vector3(ShownSize / Math.Max(size.X, Math.Max(size.Y, size.Z))) };
        shown.LocalPosition = -body.Mesh.Bounds.Center * shown.LocalScale.X;
        shown.Add<MeshRenderer>().Show(body.Mesh, [.. body.Materials]);
    }

    /// <summary>How many are out, below the token.</summary>
    public static TextRenderer AddCount(SpawnTargetIcon icon)
    {
        // Hangs on Face rather than on Icon, so hiding or moving Icon leaves the number alone. The
        // object goes into countText for the icon, the renderer back to the caller, who writes the
        // number.
        icon.countText = new GameObject("Count", icon.icon.Parent) { LocalPosition = new(0, -Radius - 1.1f, 0) };
        return Write(icon.countText, 1.7f);
    }

    /// <summary>A text of the table, below the token.</summary>
    public static void AddTitle(SpawnTargetIcon icon, string id)
    {
        var title = new GameObject("Title", icon.icon.Parent) { LocalPosition = new(0, -Radius - 1.2f, 0) };
        Write(title, 1.5f);
        // Sits on the same object as the text that Write has just added, and supplies its words by
        // id; that is why the renderer is not returned here.
        title.Add<TextLocalizationController>().localizableString = new LocalizableString(id);
    }

    /// <summary>
    /// Sets only the style. The words are left to the caller, and the object must not be shared
    /// with another text.
    /// </summary>
    private static TextRenderer Write(GameObject on, float size)
    {
        var text = on.Add<TextRenderer>();
        text.Style = new TextStyle(size, MenuColors.Ink.Lit(1.4f)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        return text;
    }
}
