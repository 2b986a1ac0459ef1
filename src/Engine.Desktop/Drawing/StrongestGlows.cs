namespace Vorax.Engine.Desktop;

/// <summary>The few glows that matter most where the camera is; shaders know no others.</summary>
internal sealed class StrongestGlows
{
    private const int Most = 4;

    private readonly (float Strength, Light Light)[] chosen = new (float, Light)[Most];

    public int Count { get; private set; }

    /// <summary>Place and 1 / squared range in each row.</summary>
    public Matrix4x4 Places { get; private set; }

    public Matrix4x4 Colors { get; private set; }

    public void Choose(List<Light> lights, Vector3 eye)
    {
        Array.Clear(chosen);
        Count = 0;
        foreach (var light in lights)
        {
            if (light.Kind == LightKind.Glow)
                Consider(light, StrengthOf(light, eye));
        }
        var places = default(Matrix4x4);
        var colors = default(Matrix4x4);
        for (int i = 0; i < Most && chosen[i].Light is { } light; i++)
        {
            places[i] = new Vector4(light.Position, 1 / (light.Range * light.Range));
            colors[i] = light.Color;
            Count = i + 1;
        }
        (Places, Colors) = (places, colors);
    }

    private void Consider(Light light, float strength)
    {
        for (int i = 0; i < Most; i++)
        {
            if (strength <= chosen[i].Strength)
                continue;
            // The weaker ones move down and the last one goes.
            Array.Copy(chosen, i, chosen, i + 1, Most - i - 1);
            chosen[i] = (strength, light);
            return;
        }
    }

    // How large and bright it is in the picture.
    private static float StrengthOf(Light light, Vector3 eye)
    {
        float brightness = Math.Max(light.Color.R, Math.Max(light.Color.G, light.Color.B));
        return brightness * light.Range / Math.Max(Vector3.Distance(light.Position, eye), light.Range);
    }
}
