namespace Vorax.Scenarios;

/// <summary>A crystal that everybody sees losing its light as it is hurt.</summary>
internal sealed class Beacon : PlayerEntity
{
    public const float Health = 1000;

    private static readonly Mesh Crystal = new MeshBuilder().Crystal(new(0, -5, 0), new(0, 5, 0), 2.2f).Build("Beacon");
    private static readonly Color Full = Color.Hex("#FFC46B").Lit(2);
    private static readonly Color Empty = Color.Hex("#3A2C4F");

    public static readonly Template Template = new("Beacon", static root =>
    {
        root.Add<NetworkIdentity>();
        root.Add<NetworkedEntityData>();
        var beacon = root.Add<Beacon>();
        beacon.healthMax = Health;
        var material = new Material(Shaders.Unlit, "Beacon").With(Shaders.BaseColor, Full);
        root.Add<MeshRenderer>().Show(Crystal, material);
        beacon.onHealthNormalizedChanged.Add(share => material.With(Shaders.BaseColor, Color.Lerp(Empty, Full, share)));
    });

    // It comes from no pool, so it begins its life itself.
    protected override void OnCreate()
    {
        base.OnCreate();
        Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    protected override void RegisterSelf() { }

    protected override void UnregisterSelf() { }
}
