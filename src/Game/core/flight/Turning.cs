namespace Vorax;

/// <summary>How enemies turn: part of the way in each second, a little unevenly.</summary>
internal static class Turning
{
    /// <summary>-1 to 1, wandering; 0 on average.</summary>
    public static float Wander(float noiseOffset, double time, float frequency) =>
        2 * (0.5f - Noise.Perlin((float)(noiseOffset + time * frequency), 0));

    public static Quaternion Towards(Quaternion from, Quaternion goal, FlightController owner, float noiseOffset)
    {
        var settings = owner.movementSettings;
        float rate = settings.rotationSpeed * owner.moveSpeedMultiplier;
        if (settings.rotationSpeedVariationAmplitude != 0)
            rate += settings.rotationSpeedVariationAmplitude * Wander(noiseOffset, owner.Clock.Time, settings.rotationSpeedVariationFrequency);
        var turned = Maths.Slerp(from, goal, TimeManager.deltaTime * rate);
        return settings.limitVerticalLookAngle ? Level(turned, settings.maxVerticalLookAngle, owner.Rules) : turned;
    }

    private static Quaternion Level(Quaternion rotation, float most, FlightRules rules)
    {
        var angles = Maths.ToEuler(rotation);
        return Maths.Euler(Limit(angles.X), angles.Y, Limit(angles.Z));

        // The angles run from 0 to 360.
        float Limit(float angle) => Math.Clamp(rules.LooksUpAndDownAlike ? Maths.DeltaAngle(0, angle) : angle, -most, most);
    }
}
