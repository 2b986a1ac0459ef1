namespace Vorax.Scenarios;

/// <summary>Somebody who has practised and does what a lesson asks: fetches, fights, and zips where that is what is taught.</summary>
internal sealed class LessonPlayer(GrapplePlayer rig, ScriptedActions keys)
{
    private const float AimedWell = 2.5f;
    private const float PauseBetweenZips = 0.5f;
    private const float DegreesPerSecond = 900;

    private readonly PractisedPlayer usual = new(rig, keys);
    private readonly Gaze gaze = new(rig, keys, DegreesPerSecond);
    private double zippedAt;

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (rig is { isStarted: true, zipEnabled: true, hasZip: true } && FindZip() is { } goal && rig.Clock.Time > zippedAt + PauseBetweenZips)
            Zip(goal);
        else
            usual.Play();
    }

    private void Zip(Vector3 goal)
    {
        keys.ReleaseAll();
        if (gaze.LookAt(goal) > AimedWell)
            return;
        keys.Tap(PlayerAction.Zip);
        zippedAt = rig.Clock.Time;
    }

    // To the lantern beside what is to be fetched; into an enemy where there is no other way to strike him.
    private Vector3? FindZip()
    {
        var registry = EntityManager.Instance!;
        if (registry.collectionTokens.Count > 0)
        {
            var token = registry.collectionTokens.MinBy(token => Vector3.DistanceSquared(token.Position, rig.Position))!;
            return registry.hookPoints.Where(static point => point.isHookActive).MinBy(point => Vector3.DistanceSquared(point.Position, token.Position))?.Position;
        }
        return rig.shootingAllowed ? null : registry.enemies.Where(static enemy => enemy.canBeTargeted).MinBy(enemy => Vector3.DistanceSquared(enemy.Position, rig.Position))?.Position;
    }
}
