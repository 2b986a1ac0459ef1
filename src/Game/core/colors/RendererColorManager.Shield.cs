namespace Vorax;

public sealed partial class RendererColorManager
{
    private static readonly Engine.ValueName ShieldHealthName = "_ShieldHealth";
    private static readonly Engine.ValueName RecentImpactsName = "_RecentImpacts";
    private static readonly Engine.ValueName ShieldKeyword = "_MATERIAL_SHIELD";

    private readonly RecentImpacts recentImpacts = new();
    private float frameShieldHealth;
    private bool isShieldShown;

    /// <summary>Shows the shield in this frame, 0 to 1 full.</summary>
    public void SetShieldHealth(float value)
    {
        if (!IsReady())
            return;
        ShowShield(true);
        frameShieldHealth = value;
        isAsked = true;
    }

    /// <summary>Remembers a hit for the shield to ripple from.</summary>
    public void Impact(Vector3 hitPoint) => recentImpacts.Add(hitPoint, Clock.TimeSinceSceneLoad);

    public void DestroyShield()
    {
        ShowShield(false);
        ShieldDestroyFlash();
    }

    private void ShowShield(bool shown)
    {
        if (isShieldShown == shown)
            return;
        isShieldShown = shown;
        foreach (var renderer in renderers)
            renderer.OwnMaterial().Values.SetKeyword(ShieldKeyword, shown);
    }

    private void ApplyShield()
    {
        if (frameShieldHealth <= 0)
            return;
        values.Set(ShieldHealthName, frameShieldHealth);
        values.Set(RecentImpactsName, recentImpacts.Rows);
        PushToBodies();
        SetOutlineColor(Data.shieldOutlineHealthGradient.Evaluate(1 - frameShieldHealth), StatePriority);
        frameShieldHealth = 0;
    }
}
