namespace Vorax.Places;

/// <summary>Tells the shader of its particles where the sphere is and how it is turned.</summary>
public sealed class SlowdownSphere : Component
{
    private static readonly ValueName SphereOrigin = "_SphereOrigin";
    private static readonly ValueName SphereRotation = "_SphereRotation";

    private Material? slowdownSphereMaterial;

    protected override void OnCreate() => slowdownSphereMaterial = Get<MeshRenderer>()?.OwnMaterial();

    protected override void OnFrame()
    {
        var turn = Rotation;
        slowdownSphereMaterial?.Values.Set(SphereOrigin, new Vector4(Position, 0));
        slowdownSphereMaterial?.Values.Set(SphereRotation, new Vector4(turn.X, turn.Y, turn.Z, turn.W));
    }
}
