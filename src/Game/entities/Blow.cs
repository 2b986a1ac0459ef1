namespace Vorax.Entities;

/// <summary>One harm on its way.</summary>
/// <param name="By">Who gets the credit; none: nobody did it.</param>
public readonly record struct Blow(PlayerEntity Whom, PlayerEntity? By, DamageTypes Type, float Amount)
{
    /// <summary>Where it struck, if somebody knows.</summary>
    public Vector3? point { get; init; }

    /// <summary>Part of a harm that goes on, as in fire or in a beam: what protects after a hit has no say in it.</summary>
    public bool isSteady { get; init; }

    /// <summary>Without the sound of a hit.</summary>
    public bool isSilent { get; init; }

    /// <summary>For whoever counts blows: how much of one it is. Its amount has been weighed already.</summary>
    public float weight { get; init; } = 1;
}
