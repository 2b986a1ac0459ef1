namespace Vorax;

/// <summary>Hovers and turns towards a place.</summary>
public sealed class LookAtPosition : LookingState
{
    private Vector3 positionTarget;

    public LookAtPosition At(Vector3 position)
    {
        positionTarget = position;
        return this;
    }

    protected override Vector3? AimPoint => positionTarget;
}
