namespace Vorax;

/// <summary>Turns a mark towards whoever looks and, when asked, keeps it equally large at any distance.</summary>
public sealed class FacesEye : Component
{
    /// <summary>Scale at a distance of one metre; 0 leaves the scale alone.</summary>
    public float sizePerMetre;

    protected override void OnLateFrame()
    {
        if (World.Drawing.MainCamera is not { } eye)
            return;
        Rotation = eye.Rotation;
        if (sizePerMetre > 0)
            Object.LocalScale = new Vector3(sizePerMetre * Vector3.Distance(eye.Position, Position));
    }
}
