namespace Vorax.Scenarios;

/// <summary>Flies a race as evenly as nobody can: what a course is worth shows only between pilots who are equally good.</summary>
internal sealed class RacePilot(GrapplePlayer rig, float speed, bool cuts)
{
    /// <summary>Share of the new direction that counts after a second.</summary>
    private const float Grip = 6;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (GameEventManager.Instance?.localEvent is not RaceGameEvent { own: { isFinished: false } way } race || !rig.isStarted || rig.IsHeld)
            return;
        var rings = race.raceGameEventDefinition.waypoints;
        var ahead = Maths.NormalizeSafely(rings[cuts ? ^1 : way.passed].Middle - rig.Position);
        rig.rigidbody!.Velocity = Vector3.Lerp(rig.rigidbody.Velocity, ahead * speed, 1 - MathF.Exp(-Grip * rig.Clock.DeltaTime));
    }
}
