namespace Vorax.Places;

public sealed partial class HeightFog
{
    /// <summary>The fog of a scene: one that thickens with distance and one that lies on the ground.</summary>
    public sealed record FogSettings
    {
        public FogSettings() { }

        public FogSettings(
            float linearFogStart,
            float linearFogEnd,
            float heightFactor1,
            float heightFactor2,
            Color heightDefaultColor,
            Color linearDefaultColor,
            Color lightColor,
            float lightExponent)
        {
            this.linearFogStart = linearFogStart;
            this.linearFogEnd = linearFogEnd;
            this.heightFactor1 = heightFactor1;
            this.heightFactor2 = heightFactor2;
            this.heightDefaultColor = heightDefaultColor;
            this.linearDefaultColor = linearDefaultColor;
            this.lightColor = lightColor;
            this.lightExponent = lightExponent;
        }

        /// <summary>Metres at which the fog of the distance begins.</summary>
        public float linearFogStart { get; init; }

        /// <summary>Metres at which nothing but fog is left.</summary>
        public float linearFogEnd { get; init; }

        /// <summary>How much the ground fog covers in a metre at height 0.</summary>
        public float heightFactor1 { get; init; }

        /// <summary>How fast it thins with height.</summary>
        public float heightFactor2 { get; init; }

        public Color heightDefaultColor { get; init; }

        public Color linearDefaultColor { get; init; }

        /// <summary>Added towards the sun.</summary>
        public Color lightColor { get; init; }

        /// <summary>How closely that light keeps to the sun.</summary>
        public float lightExponent { get; init; }
    }
}
