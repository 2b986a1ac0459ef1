namespace Vorax;

/// <summary>Brakes, and goes on looking where it looks.</summary>
public sealed class ComeToRest : LookingState
{
    protected override Vector3? AimPoint => null;
}
