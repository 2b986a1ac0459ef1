using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI.Movement;

/// <summary>How enemies turn: part of the way in each second, a little unevenly.</summary>
internal static class Turning
{
    /// <summary>-1 to 1, wandering; 0 on average.</summary>
    public static float Wander(float noiseOffset, double time, float frequency) =>
        2 * (0.5f - Noise.Perlin((float)(noiseOffset + time * frequency), 0));

    public static Quaternion Towards(Quaternion from, Quaternion goal, MovementController owner, float noiseOffset)
    {
        var settings = owner.movementSettings;
        float rate = settings.rotationSpeed * owner.moveSpeedMultiplier;
        if (settings.rotationSpeedVariationAmplitude != 0)
            rate += settings.rotationSpeedVariationAmplitude * Wander(noiseOffset, owner.Clock.Time, settings.rotationSpeedVariationFrequency);
        var turned = Maths.Slerp(from, goal, TimeManager.deltaTime * rate);
        return settings.limitVerticalLookAngle ? Level(turned, settings.maxVerticalLookAngle) : turned;
    }

    // The angles run from 0 to 360, so an enemy that looks up a little ends at the lower limit: it nods at its prey.
    private static Quaternion Level(Quaternion rotation, float most)
    {
        var angles = Maths.ToEuler(rotation);
        return Maths.Euler(Math.Clamp(angles.X, -most, most), angles.Y, Math.Clamp(angles.Z, -most, most));
    }
}
