namespace Vorax.Weapons;

/// <summary>The streak of a bullet: a shape one unit long, stretched from the barrel to where the bullet ended.</summary>
public sealed class BulletTrail : Component, IPoolable
{
    private static readonly ValueName StartTime = "_StartTime";

    private Material? material;

    /// <summary>Width and height.</summary>
    public float scale = 1;

    protected override void OnCreate() => material = Object.GetInChildren<MeshRenderer>(includeInactive: true)?.OwnMaterial();

    public void SetStartEnd(Vector3 start, Vector3 end)
    {
        Object.SetPose(start, Maths.LookRotation(end - start));
        Object.LocalScale = new Vector3(scale, scale, Vector3.Distance(start, end));
    }

    /// <summary>The trail fades from this moment on.</summary>
    public void Initialize() => material?.Values.Set(StartTime, Clock.TimeSinceSceneLoad);

    public void Cleanup() { }

    public void Unload() { }
}
