namespace Vorax.Enemies;

/// <summary>Drives the gun of an enemy of the campaign.</summary>
public abstract class RangedAttackController : BurstController<Gun>
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Enabled = IsDecidedHere;
    }
}
