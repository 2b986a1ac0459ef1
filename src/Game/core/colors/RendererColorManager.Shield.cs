using System.Numerics;

namespace Vorax;

public sealed partial class RendererColorManager
{
    private const int ImpactsShown = 4;
    private const float ImpactDuration = 2;

    private static readonly Engine.ValueName ShieldHealthName = "_ShieldHealth";
    private static readonly Engine.ValueName RecentImpactsName = "_RecentImpacts";
    private static readonly Engine.ValueName ShieldKeyword = "_MATERIAL_SHIELD";

    // Place and game time, the newest first.
    private readonly List<Vector4> recentImpactsList = [];
    private Matrix4x4 recentImpactsMatrix;
    private float frameShieldHealth;
    private bool isShieldShown;

    /// <summary>Shows the shield in this frame, 0 to 1 full.</summary>
    public void SetShieldHealth(float value)
    {
        if (!IsReady())
            return;
        ShowShield(true);
        frameShieldHealth = value;
    }

    /// <summary>Remembers a hit for the shield to ripple from.</summary>
    public void Impact(Vector3 hitPoint) => recentImpactsList.Insert(0, new Vector4(hitPoint, (float)Clock.Time));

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
        for (int i = 0; i < Math.Min(recentImpactsList.Count, ImpactsShown); i++)
            SetRow(ref recentImpactsMatrix, i, recentImpactsList[i]);
        values.Set(RecentImpactsName, recentImpactsMatrix);
        while (recentImpactsList.Count > 0 && Clock.Time - recentImpactsList[^1].W > ImpactDuration)
            recentImpactsList.RemoveAt(recentImpactsList.Count - 1);
        PushToBodies();
        SetOutlineColor(Data.shieldOutlineHealthGradient.Evaluate(1 - frameShieldHealth), StatePriority);
        frameShieldHealth = 0;
    }

    private static void SetRow(ref Matrix4x4 matrix, int row, Vector4 value)
    {
        matrix[row, 0] = value.X;
        matrix[row, 1] = value.Y;
        matrix[row, 2] = value.Z;
        matrix[row, 3] = value.W;
    }
}
