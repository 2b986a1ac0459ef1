using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A lantern to swing from: a crystal of light held by three claws.</summary>
public static class HookPointTemplate
{
    private const float Radius = 1.5f;

    public static readonly Template Template = new("Hook point", Build);

    private static readonly RendererColorData Colors = new()
    {
        defaultOutlineMaterial = new Material(Shaders.Outline, "Hook point outline"),
        blackColor = TrainingColors.Night,
        hookTargetedOutlineColor = TrainingColors.Mint.Lit(4),
        hookZipTargetedOutlineColor = TrainingColors.Gold.Lit(5),
        hookZipInRangeOutlineGradient = new ColorGradient(TrainingColors.Gold.Lit(1.5f), TrainingColors.Gold),
    };

    private static readonly Material Light = new Material(Shaders.Unlit, "Hook light").With(Shaders.BaseColor, TrainingColors.Mint.Lit(3));
    private static readonly Material Frame = new(Shaders.Lit, "Hook frame");

    private static readonly Mesh Crystal = new MeshBuilder()
        .Crystal(new(0, -1.1f, 0), new(0, 1.1f, 0), 0.62f, 6)
        .Build("Hook crystal");

    private static readonly Mesh Claws = BuildClaws();

    private static Mesh BuildClaws()
    {
        var mesh = new MeshBuilder().Paint(TrainingColors.Dusk);
        mesh.Torus(Vector3.Zero, Vector3.UnitY, 1.25f, 0.1f, 18, 5);
        mesh.Around(Vector3.UnitY, 3, static claw => claw
            .Cone(new(0, 0, 1.25f), new(0, 1.5f, 0.7f), 0.16f, 0.03f, 5)
            .Cone(new(0, 0, 1.25f), new(0, -1.5f, 0.7f), 0.16f, 0.03f, 5));
        return mesh.Build("Hook claws");
    }

    private static void Build(GameObject root)
    {
        root.Layer = Layers.HookPoint;
        root.Add<Body>().Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;

        var swinging = new GameObject("Swinging", root);
        var response = swinging.Add<Body>();
        response.UseGravity = false;
        response.FreezeRotation = true;
        response.DetectCollisions = false;
        swinging.Add<SpringBack>();
        var shown = new GameObject("Mesh", swinging);
        var claws = new GameObject("Claws", shown).Add<MeshRenderer>().Show(Claws, Frame);
        new GameObject("Crystal", shown).Add<MeshRenderer>().Show(Crystal, Light);

        var colors = root.Add<RendererColorManager>();
        colors.renderers.Add(claws);
        colors.rendererColorData = Colors;
        var point = root.Add<HookPoint>();
        point.hookPointCollider = collider;
        point.physicsResponseRigidbody = response;
        point.meshParent = shown;
    }
}
