namespace Vorax.Scenarios;

/// <summary>Gets somebody about, by whatever means.</summary>
internal interface IPilot
{
    Vector3 Goal { get; set; }

    /// <summary>What he looks at while he has a hand free.</summary>
    Vector3? Watched { get; set; }

    /// <summary>Degrees between his view and what he looks at.</summary>
    float AimError { get; }

    /// <summary>Call it once a frame.</summary>
    void Play();
}
