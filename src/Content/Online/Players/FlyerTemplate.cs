/*
 * Puts together the objects and components of a remote player's figure and wires them to each
 * other. AddTo expects a body that already has its PlayerAvatar and RemotePlayer, and hangs the
 * visible parts below one object, "Look", which it returns so that the caller can hide them
 * together. The helpers fill the FlyerFigure as they go, and later steps read what earlier ones
 * put there.
 */
namespace Vorax.Content.Online;

/// <summary>Builds the figure that others see of a player.</summary>
internal static class FlyerTemplate
{
    /// <summary>Whoever is hit is white for a moment, on all screens.</summary>
    private static readonly RendererColorData HitFlash = new()
    {
        damageFlashOverlayGradient = new ColorGradient(Color.White, Color.White.WithAlpha(0)),
        damageFlashDuration = 0.16f,
    };

    /// <param name="body">His avatar, with its life.</param>
    public static GameObject AddTo(GameObject body)
    {
        var limbs = body.Add<AvatarLimbs>();
        limbs.avatar = body.Get<PlayerAvatar>()!;
        // Eyes and hands hang on the body and not on the look, so they stay active while the look
        // is hidden.
        limbs.headTransform = new GameObject("Eyes", body);
        limbs.leftHandTransform = new GameObject("Left hand", body);
        limbs.rightHandTransform = new GameObject("Right hand", body);

        var look = new GameObject("Look", body);
        var figure = look.Add<FlyerFigure>();
        figure.limbs = limbs;
        figure.body = body.Get<RemotePlayer>()!;
        BuildHead(figure);
        BuildTrunk(figure);
        figure.arms = [AddArm(figure), AddArm(figure)];
        figure.guns = [AddGun(look), AddGun(look)];
        // Must exist before AddLeg runs, which hangs thigh and shin on it.
        figure.legs = new GameObject("Legs", look);
        figure.shanks = [AddLeg(figure), AddLeg(figure)];
        figure.halo = Halo(look);
        figure.tag = PlayerTag.AddTo(look);
        OpponentMark.AddTo(body);
        var painter = body.Add<RendererColorManager>();
        painter.rendererColorData = HitFlash;
        // Copies the list as it is now, so whatever is dressed must be added before. Visor, jets,
        // wings, beam, flame and guns are not in it and do not flash.
        painter.renderers.AddRange(figure.dressed);
        // Comes after the parts are built, so that it finds them all below the look.
        look.SetLayerBelow(Layers.RemotePlayer);
        return look;
    }

    private static void BuildHead(FlyerFigure figure)
    {
        figure.head = AddDressed(figure, figure.Object, FlyerMeshes.Head);
        figure.lit.Add(AddForm(figure.head, FlyerMeshes.Visor));
        figure.beam = AddForm(figure.head, FlyerMeshes.Beam);
    }

    private static void BuildTrunk(FlyerFigure figure)
    {
        figure.trunk = AddDressed(figure, figure.Object, FlyerMeshes.Trunk);
        figure.stiffLegs = AddDressed(figure, figure.trunk, FlyerMeshes.StiffLegs);
        figure.lit.Add(AddForm(figure.trunk, FlyerMeshes.Jets));
        figure.cloth = AddForm(figure.trunk, FlyerMeshes.Wings);
        figure.wings = figure.cloth.Object;
        figure.flame = AddForm(figure.trunk, FlyerMeshes.Flame).Object;
        figure.trail = Trails.AddTo(new GameObject("Trail", figure.trunk) { LocalPosition = new(0, 0.1f, -0.3f) });
    }

    /// <summary>
    /// Both pieces hang side by side on the look, since FlyerLimb poses them in one common space.
    /// Were the lower a child of the upper, it would take on the upper's turn and stretch as well.
    /// </summary>
    private static FlyerLimb AddArm(FlyerFigure figure) => new(
        AddDressed(figure, figure.Object, FlyerMeshes.UpperArmMesh), FlyerMeshes.UpperArm,
        AddDressed(figure, figure.Object, FlyerMeshes.LowerArmMesh), FlyerMeshes.LowerArm);

    private static FlyerLimb AddLeg(FlyerFigure figure) => new(
        AddDressed(figure, figure.legs, FlyerMeshes.ThighMesh), FlyerMeshes.Thigh,
        AddDressed(figure, figure.legs, FlyerMeshes.ShinMesh), FlyerMeshes.Shin);

    /// <summary>
    /// Both renderers begin without a mesh; the FlyerGun is given them together with the object
    /// that holds them.
    /// </summary>
    private static FlyerGun AddGun(GameObject look)
    {
        var held = new GameObject("Gun", look) { LocalScale = new Vector3(FlyerGun.Size) };
        var form = held.Add<MeshRenderer>().Show(null, PlayerMaterials.Solid);
        return new FlyerGun(held, form, AddForm(held, null));
    }

    private static MeshRenderer Halo(GameObject look)
    {
        Style.Halo.AddTo(look, FlyerSuit.Of(null).Halo);
        // Relies on the halo being the last child of the look, so nothing may be added between
        // these two lines.
        return look.Children[^1].Get<MeshRenderer>()!;
    }

    private static GameObject AddDressed(FlyerFigure figure, GameObject to, Mesh form)
    {
        var part = AddForm(to, form);
        figure.dressed.Add(part);
        return part.Object;
    }

    private static MeshRenderer AddForm(GameObject to, Mesh? form) => new GameObject(form?.Name ?? "Form", to).Add<MeshRenderer>().Show(form);
}
