namespace Vorax.UI;

/// <summary>A row of pips, of which as many shine as there is health.</summary>
public sealed class HealthBarController : Component
{
    private const float GradientScale = 0.01f;
    private const float LastPip = 9;

    private static readonly ValueName GradientScaleOffset = "_GradientScaleOffset";

    public List<PlayerHealthBarPip> healthBarPips = [];

    /// <summary>Each takes its colour from another place of the gradient.</summary>
    public List<MeshRenderer> healthBarPipInnerRenderers = [];

    public float health
    {
        set
        {
            for (int i = 0; i < healthBarPips.Count; i++)
                healthBarPips[i].SetPipActive(i < value);
        }
    }

    /// <summary>The same as a share of all pips, for those whose health is not counted in pips.</summary>
    public float normalizedHealth
    {
        set => health = MathF.Round(healthBarPips.Count * value);
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < healthBarPipInnerRenderers.Count; i++)
        {
            var values = new ValueBlock();
            values.Set(GradientScaleOffset, new Vector4(GradientScale, i / LastPip, 0, 0));
            healthBarPipInnerRenderers[i].Push(values);
        }
    }
}
